/*
 * Keeps a whole file in memory between load and close and serves it from one cursor, which stays
 * within the content.
 */
#include "common/ZQStreamFile.h"

#include "common/Files.h"

namespace zq {

bool ZQStreamFile::load(const std::string& path, std::optional<Endian> endian) {
  // Without an argument the byte order of the load before stays.
  if (endian) _endian = *endian;
  _position = 0;
  _content = readFile(path);
  return _content.has_value();
}

void ZQStreamFile::close() { _content.reset(); }

std::optional<std::string> ZQStreamFile::readAll() {
  if (!_content) return std::nullopt;
  std::string rest = _content->substr(_position);
  _position = _content->size();
  return rest;
}

std::optional<std::string> ZQStreamFile::unpackBytes(int count) {
  // A count of 0 still gives an empty text at the end, so only a real shortage reads as nothing.
  if (!_content || count < 0 || (_position == _content->size() && count > 0)) return std::nullopt;
  std::string bytes = _content->substr(_position, count);
  _position += bytes.size();
  return bytes;
}

}  // namespace zq
