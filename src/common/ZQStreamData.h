// A cursor over bytes in memory with typed reads. A read past the end gives nothing, and the cursor moves on
// by the full width all the same.
#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/ZQBase64.h"
#include "common/ZQInt64.h"

namespace zq {

enum class Endian { Little, Big };

namespace ZQStreamUnpacker {
// One value of a fixed width at a position.
template <class T>
std::optional<T> unpack(std::string_view bytes, Endian endian, std::size_t position = 0) {
  if (position > bytes.size() || bytes.size() - position < sizeof(T)) return std::nullopt;
  std::array<char, sizeof(T)> raw;
  std::memcpy(raw.data(), bytes.data() + position, sizeof(T));
  if ((endian == Endian::Big) != (std::endian::native == std::endian::big))
    std::reverse(raw.begin(), raw.end());
  return std::bit_cast<T>(raw);
}
}  // namespace ZQStreamUnpacker

// The reads that a stream in memory and one from a file share.
template <class Stream>
class StreamReads {
 public:
  std::optional<bool> unpackBool() {
    const auto byte = read<std::uint8_t>();
    return byte ? std::optional(*byte != 0) : std::nullopt;
  }
  std::optional<std::int8_t> unpackInt8() { return read<std::int8_t>(); }
  std::optional<std::uint8_t> unpackUint8() { return read<std::uint8_t>(); }
  std::optional<std::int16_t> unpackInt16() { return read<std::int16_t>(); }
  std::optional<std::uint16_t> unpackUint16() { return read<std::uint16_t>(); }
  std::optional<std::int32_t> unpackInt32() { return read<std::int32_t>(); }
  std::optional<std::uint32_t> unpackUint32() { return read<std::uint32_t>(); }
  std::optional<float> unpackFloat() { return read<float>(); }

 private:
  template <class T>
  std::optional<T> read() {
    return static_cast<Stream*>(this)->template readFixed<T>();
  }
};

class ZQStreamData : public StreamReads<ZQStreamData> {
 public:
  // The bytes stay the caller's.
  explicit ZQStreamData(std::string_view bytes = {}, Endian endian = Endian::Little)
      : _bytes(bytes), _endian(endian) {}

  std::size_t getCurIndex() const { return _position; }
  void setCurIndex(std::size_t position) { _position = position; }

  std::optional<Int64> unpackInt64();
  std::optional<UInt64> unpackUint64();
  // A text comes after two bytes with its length. What runs past the end is cut.
  std::optional<std::string> unpackString();
  std::optional<std::string> unpackStringBase64();
  std::optional<std::string> unpackBytes(int count);

  // A count, then that many values read by `one`: unpackList(&ZQStreamData::unpackInt32). It ends with the
  // bytes.
  template <class Reads, class T, class... Defaults>
  std::vector<T> unpackList(std::optional<T> (Reads::*one)(Defaults...)) {
    std::vector<T> list;
    const int count = unpackUint16().value_or(0);
    for (int i = 0; i < count && _position < _bytes.size(); ++i) {
      std::optional<T> value;
      if constexpr (sizeof...(Defaults) == 0)
        value = (this->*one)();
      else
        value = (this->*one)(std::nullopt);
      if (!value && _position > _bytes.size()) break;
      list.push_back(std::move(value).value_or(T{}));
    }
    return list;
  }

 private:
  friend class StreamReads<ZQStreamData>;
  template <class T>
  std::optional<T> readFixed() {
    const auto value = ZQStreamUnpacker::unpack<T>(_bytes, _endian, _position);
    _position += sizeof(T);
    return value;
  }

  std::string_view _bytes;
  Endian _endian;
  std::size_t _position = 0;
};

}  // namespace zq
