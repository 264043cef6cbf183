// A short timed script after a step of a task. Its rows are results of a dungeon's flow, and work on any map.
// One plays at a time.
#pragma once

#include <vector>

#include "common/Singleton.h"

namespace zq {

struct ZQCsvTaskplay;

class ZQTaskPlay final : public Singleton<ZQTaskPlay> {
 public:
  // What has no delay happens at once.
  void play(int id);
  void update();
  void reset();

 private:
  std::vector<const ZQCsvTaskplay*> _listTaskPlayCsv;  // the rows still to come
  double _fStartTime = 0;
  int _nDepth = 0, _nNestedStarts = 0;  // of plays that plays start
  unsigned _nSerial = 0;
};

}  // namespace zq
