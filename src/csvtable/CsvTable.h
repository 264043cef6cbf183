// Configuration tables. Each table is a list of columns; the classes that come out of it (ZQCsv<Name>, a row,
// and ZQCsv<Name>Manager, its lookups) stand on what is here. A row is decoded at load, or in a lazy table
// when it is first asked for, and then kept: a pointer to it is valid for the whole run, and null when there
// is none.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"

namespace zq {

enum class CsvKind : char {
  Int,
  Float,
  Flag,
  Text,
  Literal,
  Unsigned64,
  Signed64,
  Ints,
  Floats,
  Texts,
  Literals,
};
struct CsvColumn {
  const char* name;
  CsvKind kind;
  std::size_t offset;  // of the field in the row
};
// A lookup: getDataBy<name>, or getDataListBy<name> for one that several rows may answer.
struct CsvKey {
  const char* name;
  bool unique;
  std::span<const int> columns;
};
enum class CsvLoad { Lazy, Keyed, Scanned };
struct CsvSchema {
  const char* logicalName;
  const char* textName;
  CsvLoad load;
  std::span<const CsvColumn> columns;
  std::span<const CsvKey> keys;
};

class ZQStringFile;

class CsvTable {
 public:
  enum class Progress { More, Done, Broken };

  explicit CsvTable(const CsvSchema& schema);
  virtual ~CsvTable();

  const CsvSchema& schema() const { return _schema; }
  bool isStarted() const { return _started; }
  int getDatasCount() const { return static_cast<int>(_positions.size()); }

  // Before the first unpack: rows that are decoded while loading need their texts.
  void importText(const std::string& path);
  // Takes the table's bytes, with its records from `start` on. Each call reads up to 200 of them.
  Progress unpack(std::string& payload, std::size_t start);

  // For the debug console: the columns of a row as text, a line each, and rows by the name of a lookup and
  // its values. Nothing for a lookup that the table doesn't have. Rows count from 0.
  std::string rowText(int row) const;
  std::optional<std::vector<int>> search(std::string_view lookup, std::span<const std::string> values) const;

 protected:
  // As before the first unpack; `rows` are kept for those who still point at them.
  void forget(std::shared_ptr<void> rows);
  // Rows count from 0 here.
  virtual void* storage(int row) const = 0;
  virtual void* created(int row) const = 0;
  const void* row(int row) const {
    const void* kept = storage(row);
    if (!kept) {
      decode(row);
      kept = storage(row);
    }
    return kept;
  }
  // The rows whose key may be the one with this hash, in file order.
  std::span<const std::pair<std::uint32_t, std::uint32_t>> candidates(int key, std::uint32_t hash) const;

 private:
  // False when the record is shorter than its columns or has broken Base64; what it lacks stays empty.
  bool decode(int row) const;
  void buildIndex(int key) const;
  std::string cellText(int row, int column) const;

  const CsvSchema _schema;
  std::string _payload;
  std::size_t _next = 0;
  std::size_t _total = 0;
  bool _started = false;
  std::vector<std::uint32_t> _positions;
  std::unique_ptr<ZQStringFile> _texts;
  std::vector<std::shared_ptr<void>> _forgotten;
  mutable std::vector<std::vector<std::pair<std::uint32_t, std::uint32_t>>> _indexes;
};

std::uint32_t csvHash(std::uint32_t before, std::int64_t value);
std::uint32_t csvHash(std::uint32_t before, std::string_view value);
template <class... Parts>
std::uint32_t csvKeyHash(const Parts&... parts) {
  std::uint32_t hash = 0;
  ((hash = csvHash(hash, parts)), ...);
  return hash;
}

template <class Row>
class CsvRows : public CsvTable {
 public:
  using CsvTable::CsvTable;

  // By position, from 1 to the count.
  const Row* getDataByCsvIndex(int position) const {
    return position >= 1 && position <= getDatasCount() ? at(position - 1) : nullptr;
  }
  // Every row, in file order.
  const std::vector<const Row*>& getDatas() const {
    while (_datas.size() < static_cast<std::size_t>(getDatasCount()))
      _datas.push_back(at(static_cast<int>(_datas.size())));
    return _datas;
  }
  // Makes room for another file of the table. Rows that were handed out stay valid.
  void forget() {
    _datas.clear();
    CsvTable::forget(std::make_shared<decltype(_rows)>(std::move(_rows)));
    _rows.clear();
  }

 protected:
  const Row* at(int row) const { return static_cast<const Row*>(this->row(row)); }

  // Of several rows with the same unique key, the last one counts.
  template <class Same>
  const Row* find(int key, std::uint32_t hash, Same same) const {
    const auto found = candidates(key, hash);
    for (auto it = found.rbegin(); it != found.rend(); ++it)
      if (const Row* row = at(static_cast<int>(it->second)); same(*row)) return row;
    return nullptr;
  }
  template <class Same>
  std::vector<const Row*> findAll(int key, std::uint32_t hash, Same same) const {
    std::vector<const Row*> rows;
    for (const auto& candidate : candidates(key, hash))
      if (const Row* row = at(static_cast<int>(candidate.second)); same(*row)) rows.push_back(row);
    return rows;
  }
  template <class Same>
  const Row* first(Same same) const {
    for (const Row* row : getDatas())
      if (same(*row)) return row;
    return nullptr;
  }
  template <class Same>
  std::vector<const Row*> every(Same same) const {
    std::vector<const Row*> rows;
    for (const Row* row : getDatas())
      if (same(*row)) rows.push_back(row);
    return rows;
  }

 private:
  void* storage(int row) const override {
    return static_cast<std::size_t>(row) < _rows.size() ? _rows[row].get() : nullptr;
  }
  void* created(int row) const override {
    if (static_cast<std::size_t>(row) >= _rows.size()) _rows.resize(getDatasCount());
    _rows[row] = std::make_unique<Row>();
    return _rows[row].get();
  }
  mutable std::vector<std::unique_ptr<Row>> _rows;
  mutable std::vector<const Row*> _datas;
};

// Every table that has a list, for the loader and the debug console.
struct CsvEntry {
  const char* logicalName;
  const char* managerName;
  CsvTable& (*table)();
};
std::span<const CsvEntry> csvEntries();

}  // namespace zq
