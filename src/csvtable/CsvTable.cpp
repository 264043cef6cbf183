/*
 * Decodes configuration tables from a big-endian payload into typed rows, as the schema describes
 * them. unpack walks the records in batches and notes where each begins; it decodes them at once
 * unless the table is lazy, whose rows wait until they are asked for. Keyed lookups go through
 * candidates, which builds an index of hashes from the raw records, and the caller then compares
 * the real values. The payload and positions must stay unchanged after loading, as late decodes
 * and index builds read them again.
 */
#include "csvtable/CsvTable.h"

#include "common/Log.h"
#include "common/Text.h"
#include "common/ZQStreamData.h"
#include "common/ZQStringFile.h"

namespace zq {
namespace {

constexpr int kBatch = 200;
// A record begins with its size, which counts these bytes too.
constexpr std::size_t kSizeBytes = 4;

std::size_t sizeOf(CsvKind number) {
  switch (number) {
    case CsvKind::Flag:
      return 1;
    case CsvKind::Unsigned64:
    case CsvKind::Signed64:
      return 8;
    // From skip only Int and Float arrive here, since it handles texts and lists itself.
    default:
      return 4;
  }
}

// The cells of one record. Reading past its end, or what is no Base64, gives empty values and is remembered.
class Cells {
 public:
  explicit Cells(std::string_view bytes) : _bytes(bytes) {}

  template <class T>
  T number() {
    // A read past the end gets an empty view from take and so becomes 0.
    const auto value = ZQStreamUnpacker::unpack<T>(take(sizeof(T)), Endian::Big);
    return value.value_or(T{});
  }
  // A 16-bit length comes before the bytes: 00 03 61 62 63 gives "abc".
  std::string_view bytes() { return take(number<std::uint16_t>()); }
  std::string literal() {
    const auto decoded = ZQBase64::decode(bytes());
    _legible &= decoded.has_value();
    return decoded.value_or(std::string());
  }
  template <class T, class Read>
  std::vector<T> list(Read read) {
    const int count = number<std::uint16_t>();
    std::vector<T> values;
    // Stopping at the first short read keeps a wrong count from filling the list with up to 65535
    // empty values.
    for (int i = 0; i < count && _whole; ++i) values.push_back(read());
    return values;
  }
  // Must consume exactly the bytes that decode would read for the same kind, or the key columns
  // behind it would be read from the wrong place. Ints with 3 numbers take 2 + 12 bytes.
  void skip(CsvKind kind) {
    if (kind == CsvKind::Text || kind == CsvKind::Literal)
      bytes();
    else if (kind == CsvKind::Ints || kind == CsvKind::Floats)
      take(std::size_t{4} * number<std::uint16_t>());
    else if (kind == CsvKind::Texts || kind == CsvKind::Literals)
      list<std::string_view>([this] { return bytes(); });
    else
      take(sizeOf(kind));
  }
  // True only when the record stops exactly between two cells. After a read past the end it stays
  // false, so that decode doesn't mistake a cut record for an older table.
  bool ended() const { return _whole && _bytes.empty(); }
  bool sound() const { return _whole && _legible; }

 private:
  std::string_view take(std::size_t count) {
    if (count > _bytes.size()) {
      _whole = false;
      // Dropping the rest makes later reads come out empty too, instead of taking bytes from the
      // middle of a cell.
      _bytes = {};
      return {};
    }
    const auto taken = _bytes.substr(0, count);
    _bytes.remove_prefix(count);
    return taken;
  }
  std::string_view _bytes;
  bool _whole = true, _legible = true;
};

template <class T>
T& field(void* row, std::size_t offset) {
  // Nothing checks the type: T must be the type of the field at that offset, so a column's kind
  // and offset have to match the row class.
  return *reinterpret_cast<T*>(static_cast<char*>(row) + offset);
}

}  // namespace

std::uint32_t csvHash(std::uint32_t before, std::int64_t value) {
  // The earlier hash goes into the mix, so the order of the parts matters. csvKeyHash and
  // buildIndex both start at 0 and must take the key's columns in the same order.
  const std::uint64_t mixed = (before ^ static_cast<std::uint64_t>(value)) * 0x9e3779b97f4a7c15u;
  return static_cast<std::uint32_t>(mixed >> 32);
}

std::uint32_t csvHash(std::uint32_t before, std::string_view value) {
  // std::hash promises equal results only within one run, which is enough for indexes that exist
  // only in memory.
  return csvHash(before, static_cast<std::int64_t>(std::hash<std::string_view>()(value)));
}

CsvTable::CsvTable(const CsvSchema& schema) : _schema(schema), _indexes(schema.keys.size()) {}

CsvTable::~CsvTable() = default;

CsvTable::Progress CsvTable::unpack(std::string& payload, std::size_t start) {
  // Only the first call uses the arguments; it moves the payload out of the caller's string, and
  // later calls go on from _next.
  if (!_started) {
    _started = true;
    _payload = std::move(payload);
    _total = ZQStreamUnpacker::unpack<std::uint16_t>(_payload, Endian::Big, start).value_or(0);
    // The record count takes two bytes: with start at 10 it fills bytes 10 and 11, and the first
    // record begins at 12.
    _next = start + 2;
    // No payload holds more records than this, whatever its count says.
    _positions.reserve(std::min(_total, _payload.size() / kSizeBytes));
  }
  const char* bytes = _payload.data();
  // A table of 450 records reaches 200, 400 and 450, answering More, More and Done.
  const std::size_t end = std::min(_positions.size() + kBatch, _total);
  while (_positions.size() < end) {
    if (_next + kSizeBytes > _payload.size()) return Progress::Broken;
    const std::size_t size =
        *ZQStreamUnpacker::unpack<std::uint32_t>({bytes + _next, kSizeBytes}, Endian::Big);
    // A size below 4 couldn't cover its own bytes, and 0 would keep _next in place. Comparing with
    // what remains avoids adding an unchecked size to the offset.
    if (size < kSizeBytes || size > _payload.size() - _next) return Progress::Broken;
    // Has to come before decode, which finds the record through its position.
    _positions.push_back(static_cast<std::uint32_t>(_next));
    _next += size;
    if (_schema.load != CsvLoad::Lazy && !decode(getDatasCount() - 1)) return Progress::Broken;
  }
  return end == _total ? Progress::Done : Progress::More;
}

// The old rows stay owned here for those who hold pointers. The indexes must go as well, as they
// name rows by number and would mix the old file with the next. The texts remain.
void CsvTable::forget(std::shared_ptr<void> rows) {
  _forgotten.push_back(std::move(rows));
  _started = false;
  _positions.clear();
  for (auto& index : _indexes) index.clear();
}

void CsvTable::importText(const std::string& path) {
  auto texts = std::make_unique<ZQStringFile>();
  // A failed load keeps the texts that were there before.
  if (texts->load(path)) _texts = std::move(texts);
}

bool CsvTable::decode(int row) const {
  const std::uint32_t position = _positions[row];
  // unpack has already checked this size against the payload, so the value is there and the cut
  // below stays within bounds.
  const std::size_t size = *ZQStreamUnpacker::unpack<std::uint32_t>(_payload, Endian::Big, position);
  Cells cells(std::string_view(_payload).substr(position + kSizeBytes, size - kSizeBytes));
  // The row exists before its cells are read, so a broken record still leaves a row with what
  // could be read, and row() doesn't decode it again on each request.
  void* made = created(row);
  const auto text = [&] {
    const std::string_view key = cells.bytes();
    // Text cells hold keys into the text file; without one the key itself is shown.
    return _texts ? _texts->getString(key) : std::string(key);
  };
  for (const auto& [name, kind, offset] : _schema.columns) {
    // A table may be older than its newest columns.
    if (cells.ended()) break;
    switch (kind) {
      case CsvKind::Int:
        field<int>(made, offset) = cells.number<std::int32_t>();
        break;
      case CsvKind::Float:
        field<float>(made, offset) = cells.number<float>();
        break;
      case CsvKind::Flag:
        field<bool>(made, offset) = cells.number<std::uint8_t>() != 0;
        break;
      case CsvKind::Text:
        field<std::string>(made, offset) = text();
        break;
      case CsvKind::Literal:
        field<std::string>(made, offset) = cells.literal();
        break;
      case CsvKind::Unsigned64:
        field<UInt64>(made, offset) = UInt64(cells.number<std::uint64_t>());
        break;
      case CsvKind::Signed64:
        field<Int64>(made, offset) = Int64(cells.number<std::int64_t>());
        break;
      case CsvKind::Ints:
        field<std::vector<int>>(made, offset) = cells.list<int>([&] { return cells.number<std::int32_t>(); });
        break;
      case CsvKind::Floats:
        field<std::vector<float>>(made, offset) = cells.list<float>([&] { return cells.number<float>(); });
        break;
      case CsvKind::Texts:
        field<std::vector<std::string>>(made, offset) = cells.list<std::string>(text);
        break;
      case CsvKind::Literals:
        field<std::vector<std::string>>(made, offset) =
            cells.list<std::string>([&] { return cells.literal(); });
        break;
    }
  }
  if (!cells.sound())
    printLog("ERR", "table %s: record %d is too short or has broken Base64", _schema.logicalName, row + 1);
  return cells.sound();
}

// Different keys can share a hash, so callers must still compare the values of each row.
std::span<const std::pair<std::uint32_t, std::uint32_t>> CsvTable::candidates(int key,
                                                                              std::uint32_t hash) const {
  auto& index = _indexes[key];
  if (index.empty() && !_positions.empty()) buildIndex(key);
  // Compares hashes alone; the 0 only fills the pair.
  const auto [first, last] = std::equal_range(index.begin(), index.end(), std::pair(hash, std::uint32_t{0}),
                                              [](const auto& a, const auto& b) { return a.first < b.first; });
  return {first, last};
}

// On the first lookup, not at load: most tables of a session are never searched by most of their keys.
void CsvTable::buildIndex(int key) const {
  auto& index = _indexes[key];
  const auto& columns = _schema.keys[key].columns;
  // Reading stops at the last column of the key. For columns 0 and 3, cells 1 and 2 are skipped
  // and nothing after 3 is touched.
  const int last = *std::max_element(columns.begin(), columns.end());
  index.reserve(_positions.size());
  std::vector<std::pair<std::int64_t, std::string>> values(last + 1);
  for (std::uint32_t row = 0; row < _positions.size(); ++row) {
    const std::size_t size = *ZQStreamUnpacker::unpack<std::uint32_t>(_payload, Endian::Big, _positions[row]);
    Cells cells(std::string_view(_payload).substr(_positions[row] + kSizeBytes, size - kSizeBytes));
    for (int column = 0; column <= last; ++column) {
      const CsvKind kind = _schema.columns[column].kind;
      // Key columns are read either as Int or as Base64, so a key may only consist of Int and
      // Literal columns.
      if (std::find(columns.begin(), columns.end(), column) == columns.end())
        cells.skip(kind);
      else if (kind == CsvKind::Int)
        values[column].first = cells.number<std::int32_t>();
      else
        values[column].second = cells.literal();
    }
    // Under an empty key it would pass for the row of "none".
    if (!cells.sound()) continue;
    std::uint32_t hash = 0;
    for (int column : columns)
      hash = _schema.columns[column].kind == CsvKind::Int
                 ? csvHash(hash, values[column].first)
                 : csvHash(hash, std::string_view(values[column].second));
    index.emplace_back(hash, row);
  }
  // Sorting by hash and then by row keeps rows with the same hash in file order, which lets find
  // walk backwards to the last one.
  std::sort(index.begin(), index.end());
}

std::string CsvTable::cellText(int number, int column) const {
  // field takes a plain pointer, hence the cast; the row is only read here. In a lazy table this
  // call may decode it first.
  void* made = const_cast<void*>(row(number));
  const auto& [name, kind, offset] = _schema.columns[column];
  const auto joined = [](const auto& values, auto text) {
    std::string all;
    for (const auto& value : values) all += (all.empty() ? "" : ";") + text(value);
    return all;
  };
  const auto same = [](const std::string& value) { return value; };
  switch (kind) {
    case CsvKind::Int:
      return std::to_string(field<int>(made, offset));
    case CsvKind::Float:
      return numberText(field<float>(made, offset));
    case CsvKind::Flag:
      return field<bool>(made, offset) ? "true" : "false";
    case CsvKind::Text:
    case CsvKind::Literal:
      return field<std::string>(made, offset);
    case CsvKind::Unsigned64:
      return field<UInt64>(made, offset).toString();
    case CsvKind::Signed64:
      return field<Int64>(made, offset).toString();
    case CsvKind::Ints:
      return joined(field<std::vector<int>>(made, offset), [](int v) { return std::to_string(v); });
    case CsvKind::Floats:
      return joined(field<std::vector<float>>(made, offset), [](float v) { return numberText(v); });
    case CsvKind::Texts:
    case CsvKind::Literals:
      return joined(field<std::vector<std::string>>(made, offset), same);
  }
  return {};
}

std::string CsvTable::rowText(int row) const {
  std::string text;
  for (std::size_t column = 0; column < _schema.columns.size(); ++column)
    text.append(column ? "\n" : "")
        .append(_schema.columns[column].name)
        .append(" = ")
        .append(cellText(row, column));
  return text;
}

std::optional<std::vector<int>> CsvTable::search(std::string_view lookup,
                                                 std::span<const std::string> values) const {
  // Positions count from 1, so "3" gives row 2. A position that is out of range or no number gives
  // an empty list, as the lookup itself exists.
  if (lookup == "getDataByCsvIndex" && values.size() == 1) {
    const auto position = toInteger(values[0]);
    if (!position || *position < 1 || *position > getDatasCount()) return std::vector<int>();
    return std::vector{static_cast<int>(*position) - 1};
  }
  const bool one = lookup.starts_with("getDataBy");
  if (!one && !lookup.starts_with("getDataListBy")) return std::nullopt;
  // The lengths of the two prefixes: "getDataById" leaves "Id", the name of the key.
  lookup.remove_prefix(one ? 9 : 13);
  const bool scanned = _schema.load == CsvLoad::Scanned;
  for (const auto& key : _schema.keys) {
    // A scanned table answers both forms for any of its keys; elsewhere the form has to fit
    // whether the key is unique.
    if (key.name != lookup || (!scanned && key.unique != one) || key.columns.size() != values.size())
      continue;
    std::vector<int> rows;
    for (int row = 0; row < getDatasCount(); ++row) {
      bool same = true;
      // Compares texts, not numbers, so "01" doesn't find an Int of 1. It goes through every row
      // without the index, which decodes a lazy table completely.
      for (std::size_t i = 0; same && i < values.size(); ++i)
        same = cellText(row, key.columns[i]) == values[i];
      if (same) rows.push_back(row);
    }
    // A unique key answers with its last row, a scan with its first.
    if (one && rows.size() > 1) rows = {scanned ? rows.front() : rows.back()};
    return rows;
  }
  // Tells an unknown lookup apart from a known one without matches, which gives an empty list.
  return std::nullopt;
}

}  // namespace zq
