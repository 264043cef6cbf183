// A row of a dungeon's flow: when all its conditions hold, its results run. Meanwhile it is neither working
// nor finished, so the passes that they cause leave it and those behind it alone.
#pragma once

#include <memory>
#include <vector>

#include "ectype/EctypeResult.h"

namespace zq {

class ZQEctypeCondition;
struct ZQCsvEctypeFlowPath;

class ZQEctypeFlowTrigger {
 public:
  int getID() const { return _nID; }
  void setID(int flow) { _nID = flow; }
  bool getLoop() const { return _bIsLoop; }
  void setLoop(bool loop) { _bIsLoop = loop; }
  // The flow that must have finished first; 0 for none.
  int getPreTrigger() const { return _nPreTrigger; }
  void setPreTrigger(int flow) { _nPreTrigger = flow; }
  const ZQCsvEctypeFlowPath* getDataCsv() const { return _csvData; }
  void setDataCsv(const ZQCsvEctypeFlowPath* row) { _csvData = row; }
  void setScript(std::vector<EctypeResult> results) { _results = std::move(results); }
  void addCondition(std::shared_ptr<ZQEctypeCondition> one) { _listConditions.push_back(std::move(one)); }

  bool isWork() const { return _bIsWork; }
  bool isFinish() const { return _bIsFinish; }
  // Whether it fired.
  bool update(double delta);

 private:
  int _nID = 0, _nPreTrigger = 0;
  bool _bIsWork = true, _bIsLoop = false, _bIsFinish = false;
  const ZQCsvEctypeFlowPath* _csvData = nullptr;
  std::vector<std::shared_ptr<ZQEctypeCondition>> _listConditions;
  std::vector<EctypeResult> _results;
};

}  // namespace zq
