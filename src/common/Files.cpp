#include "common/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdio>

namespace {
struct File {
  explicit File(int handle) : handle(handle) {}
  ~File() {
    if (handle >= 0) ::close(handle);
  }
  int handle;
};
}  // namespace

std::optional<std::string> readFile(const std::string& path) {
  const File file(::open(path.c_str(), O_RDONLY | O_CLOEXEC));
  struct stat info;
  if (file.handle < 0 || ::fstat(file.handle, &info) != 0 || !S_ISREG(info.st_mode)) return std::nullopt;
  std::string content(static_cast<std::size_t>(info.st_size), '\0');
  std::size_t done = 0;
  while (done < content.size()) {
    const auto got = ::read(file.handle, content.data() + done, content.size() - done);
    if (got < 0) return std::nullopt;
    if (got == 0) break;
    done += static_cast<std::size_t>(got);
  }
  content.resize(done);
  return content;
}

bool replaceFile(const std::string& path, std::string_view content) {
  if (path.empty()) return false;
  const std::string fresh = path + ".new";
  std::FILE* file = std::fopen(fresh.c_str(), "wb");
  if (!file) return false;
  bool written = std::fwrite(content.data(), 1, content.size(), file) == content.size();
  written &= std::fflush(file) == 0 && ::fsync(::fileno(file)) == 0;
  written &= std::fclose(file) == 0;
  if (written && std::rename(fresh.c_str(), path.c_str()) == 0) return true;
  std::remove(fresh.c_str());
  return false;
}
