/*
 * Loads the tables that an index file names, a few for each call of load(). The first call opens
 * and checks the index; a call then unpacks tables until six are through since the last pause, one
 * needs another call, or the task ends. The table in work, its payload and the number left stay in
 * members between calls. load() gives true only from the call after the one that ended the task,
 * on failure as well as success.
 */
#include "csvtable/ZQCsvTableManager.h"

#include "common/Files.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "csvtable/CsvTable.h"

namespace zq {
namespace {
constexpr int kVersion = 13;
constexpr int kTablesBetweenPauses = 6;
constexpr std::size_t kPayloadAt = 20;

std::string tablePath(std::string_view name, std::string_view ending) {
  return ZQGameClient::Instance().getPath("gameconfig/table/" + std::string(name) + std::string(ending));
}
}  // namespace

bool ZQCsvTableManager::load() {
  if (_state == State::Ended) return true;
  if (_state == State::New) open();
  if (_state == State::Running) run();
  return false;
}

void ZQCsvTableManager::open() {
  _state = State::Running;
  _indexPath = tablePath("table", ".data");
  if (!_index.load(_indexPath, Endian::Big)) return end(_indexPath, "can't be read");
  // Reads go through the index in file order, so unused values must be read too: without them the
  // version and the table count would come from the wrong bytes.
  _index.unpackUint8();
  if (_index.unpackBytes(7) != "csv ver") return end(_indexPath, "is no table index");
  if (const auto version = _index.unpackInt32(); version != kVersion)
    return end(_indexPath, "has version " + std::to_string(version.value_or(0)));
  _index.unpackBytes(12);
  _index.unpackInt32();
  _tablesLeft = _index.unpackInt32().value_or(0);
}

void ZQCsvTableManager::run() {
  while (_state == State::Running) {
    if (!_table) {
      if (_tablesLeft <= 0) return end("", "");
      if (!openTable()) return;
    }
    if (_table) {
      const auto progress = _table->unpack(_payload, _start);
      // _table stays set, so the next load() goes on with this table instead of opening another.
      if (progress == CsvTable::Progress::More) return;
      if (progress == CsvTable::Progress::Broken) return end(_path, "has a broken record");
      _table = nullptr;
    }
    // A file that matched no entry, or whose table was loaded already, counts here too.
    --_tablesLeft;
    ++iLoadedCsvCount;
    if (++_sincePause == kTablesBetweenPauses) {
      _sincePause = 0;
      return;
    }
  }
}

bool ZQCsvTableManager::openTable() {
  const auto broken = [this](const std::string& file, const std::string& reason) {
    end(file, reason);
    return false;
  };
  const auto name = _index.unpackBytes(_index.unpackUint16().value_or(0));
  if (!name || name->empty()) return broken(_indexPath, "ends before its last table");
  _path = tablePath(*name, ".data");
  auto content = readFile(_path);
  if (!content) {
    print("not found : " + _path);
    return broken("", "");
  }
  // The length fills the 4 bytes before the payload, 16 to 19. A length of 100 keeps 120 bytes of
  // the file.
  const auto length = ZQStreamUnpacker::unpack<std::int32_t>(*content, Endian::Big, kPayloadAt - 4);
  if (!length || *length < 0) return broken(_path, "has no payload");
  // What stands behind the payload isn't read.
  if (content->size() > kPayloadAt + static_cast<std::size_t>(*length)) content->resize(kPayloadAt + *length);
  ZQStreamData stream(*content, Endian::Big);
  stream.setCurIndex(kPayloadAt);
  const auto logicalName = stream.unpackStringBase64();
  if (!logicalName || logicalName->empty()) return broken(_path, "has no table name");
  print(*logicalName);
  for (const CsvEntry& entry : csvEntries())
    if (entry.logicalName == *logicalName) _table = &entry.table();
  if (!_table) {
    print("No code match the file: " + *logicalName);
  } else if (_table->isStarted()) {
    printLog("ERR", "tables: %s holds %s, which is loaded already", _path, *logicalName);
    _table = nullptr;
  } else {
    _table->importText(tablePath(_table->schema().textName, ".text"));
  }
  // Taken before content is moved away. It counts from the start of the file, header included, so
  // it fits _payload as well.
  _start = stream.getCurIndex();
  _payload = *std::move(content);
  return true;
}

// An empty reason ends the task without a log line.
void ZQCsvTableManager::end(const std::string& file, const std::string& reason) {
  _state = State::Ended;
  _index.close();
  if (!reason.empty()) printLog("ERR", "tables: loading ends at %s: it %s", file, reason);
}

}  // namespace zq
