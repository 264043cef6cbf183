// Loads every configuration table at start-up, a slice a call, so that the start-up bar goes on moving.
#pragma once

#include "common/Singleton.h"
#include "common/ZQStreamFile.h"

namespace zq {

class CsvTable;

class ZQCsvTableManager final : public Singleton<ZQCsvTableManager> {
 public:
  // False until the task has ended, whichever way it ended.
  bool load();

  int iLoadedCsvCount = 0;
  static constexpr int iTotalCsvCount = 247;

 private:
  enum class State { New, Running, Ended };
  void open();
  void run();
  // False when the task has ended.
  bool openTable();
  void end(const std::string& file, const std::string& reason);

  State _state = State::New;
  ZQStreamFile _index;
  std::string _indexPath;
  int _tablesLeft = 0;
  int _sincePause = 0;
  // The table in work, and its bytes until it takes them.
  CsvTable* _table = nullptr;
  std::string _path;
  std::string _payload;
  std::size_t _start = 0;
};

}  // namespace zq
