// Reading the fields of a task's data file, each by the width of its type.
#pragma once

#include <array>
#include <cstdint>

#include "common/ZQStreamFile.h"

namespace zq {
namespace taskFile {

// Ids and levels are unsigned in the file: one beyond the range of int reads as negative, which is none.
inline void readField(ZQStreamFile& stream, int& field) { field = stream.unpackInt32().value_or(0); }
inline void readField(ZQStreamFile& stream, std::uint32_t& field) {
  field = stream.unpackUint32().value_or(0);
}
inline void readField(ZQStreamFile& stream, std::uint8_t& field) { field = stream.unpackUint8().value_or(0); }
inline void readField(ZQStreamFile& stream, bool& field) { field = stream.unpackBool().value_or(false); }
template <class T, std::size_t N>
void readField(ZQStreamFile& stream, std::array<T, N>& list) {
  for (T& entry : list) readField(stream, entry);
}

template <class... Fields>
void read(ZQStreamFile& stream, Fields&... fields) {
  (readField(stream, fields), ...);
}

// Each id stands with its count of one byte.
template <std::size_t N>
void readItems(ZQStreamFile& stream, std::array<int, N>& ids, std::array<int, N>& counts) {
  for (std::size_t i = 0; i < N; ++i) {
    readField(stream, ids[i]);
    counts[i] = stream.unpackUint8().value_or(0);
  }
}

// 0 when the list has none.
template <std::size_t N>
int firstID(const std::array<int, N>& ids) {
  for (const int id : ids)
    if (id > 0) return id;
  return 0;
}

}  // namespace taskFile
}  // namespace zq
