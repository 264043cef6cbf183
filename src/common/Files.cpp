/*
 * Reads a file whole into a string, or replaces one through a neighbour with the suffix ".new".
 * Failure is told by the return value.
 */
#include "common/Files.h"

#include "common/System.h"

namespace zq {

std::optional<std::string> readFile(const std::string& path) {
  std::FILE* file = sys::openForReading(path);
  if (!file) return std::nullopt;
  // A size of -1 marks a failed measurement: nothing is read then and the result is empty.
  const long size = std::fseek(file, 0, SEEK_END) == 0 ? std::ftell(file) : -1;
  std::string content(static_cast<std::size_t>(std::max(size, 0L)), '\0');
  std::rewind(file);
  content.resize(std::fread(content.data(), 1, content.size(), file));
  const bool read = size >= 0 && !std::ferror(file);
  std::fclose(file);
  return read ? std::optional(std::move(content)) : std::nullopt;
}

bool replaceFile(const std::string& path, std::string_view content) {
  if (path.empty()) return false;
  const std::string fresh = path + ".new";
  std::FILE* file = sys::openForWriting(fresh);
  if (!file) return false;
  bool written = std::fwrite(content.data(), 1, content.size(), file) == content.size();
  written &= sys::sync(file);
  // The file is closed even after a failed write, because &= doesn't short-circuit as && would.
  written &= std::fclose(file) == 0;
  if (written && sys::rename(fresh, path)) return true;
  sys::remove(fresh);
  return false;
}

}  // namespace zq
