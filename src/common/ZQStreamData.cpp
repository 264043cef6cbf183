/*
 * Reads eight-byte numbers and byte runs at the cursor that the fixed-width reads share. Texts go
 * through unpackUint16 and then unpackBytes, so a missing length ends the read with nothing.
 */
#include "common/ZQStreamData.h"

namespace zq {

std::optional<Int64> ZQStreamData::unpackInt64() {
  const auto value = readFixed<std::int64_t>();
  return value ? std::optional(Int64(*value)) : std::nullopt;
}

std::optional<UInt64> ZQStreamData::unpackUint64() {
  const auto value = readFixed<std::uint64_t>();
  return value ? std::optional(UInt64(*value)) : std::nullopt;
}

std::optional<std::string> ZQStreamData::unpackString() {
  const auto length = unpackUint16();
  return length ? unpackBytes(*length) : std::nullopt;
}

std::optional<std::string> ZQStreamData::unpackStringBase64() {
  const auto text = unpackString();
  return text ? ZQBase64::decode(*text) : std::nullopt;
}

std::optional<std::string> ZQStreamData::unpackBytes(int count) {
  if (count < 0) return std::nullopt;
  // A failed fixed-width read can leave the cursor past the end, where substr would throw.
  // Clamped, it gives an empty text.
  const std::size_t start = std::min(_position, _bytes.size());
  std::string bytes(_bytes.substr(start, count));
  _position = start + bytes.size();
  return bytes;
}

}  // namespace zq
