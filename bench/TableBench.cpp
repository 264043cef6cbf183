#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "Bench.h"
#include "common/Files.h"
#include "common/ZQBase64.h"
#include "common/ZQStreamData.h"
#include "csvtable/CsvTable.h"

namespace zq {
namespace {

constexpr int kTables = 247;
constexpr int kRecords = 2000;

struct Row {
  int iID;
  std::string strName;
  std::vector<int> listIItem;
  float fScale;
};
constexpr CsvColumn kColumns[] = {{"iID", CsvKind::Int, offsetof(Row, iID)},
                                  {"strName", CsvKind::Literal, offsetof(Row, strName)},
                                  {"listIItem", CsvKind::Ints, offsetof(Row, listIItem)},
                                  {"fScale", CsvKind::Float, offsetof(Row, fScale)}};
constexpr int kKeyColumns[] = {0};
constexpr CsvKey kKeys[] = {{"ID", true, kKeyColumns}};

class Rows : public CsvRows<Row> {
 public:
  Rows() : CsvRows({"bench", "bench", CsvLoad::Lazy, kColumns, kKeys}) {}
  const Row* getDataByID(int id) const {
    return find(0, csvKeyHash(id), [&](const Row& row) { return row.iID == id; });
  }
};

std::string big(std::uint32_t value, int width) {
  std::string bytes;
  for (int i = width; i-- > 0;) bytes += static_cast<char>(value >> 8 * i);
  return bytes;
}

const std::vector<std::string>& files() {
  static const std::vector<std::string> paths = [] {
    const std::string name = ZQBase64::encode("a name of common length");
    std::string bytes = big(kRecords, 2);
    for (int i = 1; i <= kRecords; ++i) {
      const std::string record =
          big(i, 4) + big(name.size(), 2) + name + big(3, 2) + big(1, 4) + big(2, 4) + big(3, 4) + big(0, 4);
      bytes += big(record.size() + 4, 4) + record;
    }
    std::vector<std::string> made;
    const std::string folder = kFolder + "tables/";
    std::filesystem::create_directories(folder);
    for (int i = 0; i < kTables; ++i) {
      made.push_back(folder + std::to_string(i));
      std::ofstream(made.back(), std::ios::binary) << bytes;
    }
    return made;
  }();
  return paths;
}

void BM_ReadTheFiles(benchmark::State& state) {
  files();
  for (auto _ : state) {
    std::vector<std::string> contents;
    for (const auto& path : files()) contents.push_back(*readFile(path));
    benchmark::DoNotOptimize(contents.data());
  }
}
BENCHMARK(BM_ReadTheFiles)->Unit(benchmark::kMillisecond);

void BM_LoadTheTables(benchmark::State& state) {
  files();
  for (auto _ : state) {
    std::vector<std::unique_ptr<Rows>> tables;
    for (const auto& path : files()) {
      std::string content = *readFile(path);
      tables.push_back(std::make_unique<Rows>());
      while (tables.back()->unpack(content, 0) == CsvTable::Progress::More) continue;
    }
    benchmark::DoNotOptimize(tables.data());
  }
}
BENCHMARK(BM_LoadTheTables)->Unit(benchmark::kMillisecond);

std::unique_ptr<Rows> loaded() {
  std::string content = *readFile(files()[0]);
  auto rows = std::make_unique<Rows>();
  while (rows->unpack(content, 0) == CsvTable::Progress::More) continue;
  rows->getDataByID(1);  // the index is there
  return rows;
}

void BM_LookupCached(benchmark::State& state) {
  const auto rows = loaded();
  for (int id = 1; id <= kRecords; ++id) rows->getDataByID(id);
  int id = 0;
  for (auto _ : state) benchmark::DoNotOptimize(rows->getDataByID(id = id % kRecords + 1));
}
BENCHMARK(BM_LookupCached);

// Each row for the first time.
void BM_LookupUncached(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    auto rows = loaded();
    state.ResumeTiming();
    for (int id = 2; id <= kRecords; ++id) benchmark::DoNotOptimize(rows->getDataByID(id));
    state.PauseTiming();
    rows.reset();
    state.ResumeTiming();
  }
  state.SetItemsProcessed(state.iterations() * (kRecords - 1));
}
BENCHMARK(BM_LookupUncached);

}  // namespace
}  // namespace zq
