// The fixed-width reads of ZQStreamData, straight from a file. The file is read once, when it is opened.
#pragma once

#include "common/ZQStreamData.h"

namespace zq {

class ZQStreamFile : public StreamReads<ZQStreamFile> {
 public:
  bool load(const std::string& path, std::optional<Endian> endian = std::nullopt);
  void close();
  std::size_t getLength() const { return _content ? _content->size() : 0; }
  // The rest of the file.
  std::optional<std::string> readAll();
  // Fewer bytes when the file ends first, nothing at its end.
  std::optional<std::string> unpackBytes(int count);

 private:
  friend class StreamReads<ZQStreamFile>;
  template <class T>
  std::optional<T> readFixed() {
    if (!_content) return std::nullopt;
    const auto value = ZQStreamUnpacker::unpack<T>(*_content, _endian, _position);
    _position = std::min(_position + sizeof(T), _content->size());
    return value;
  }

  std::optional<std::string> _content;
  Endian _endian = Endian::Little;
  std::size_t _position = 0;
};

}  // namespace zq
