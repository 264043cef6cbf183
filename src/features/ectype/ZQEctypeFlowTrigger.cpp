#include "ectype/ZQEctypeFlowTrigger.h"

#include "common/Log.h"
#include "core/ZQConfig.h"
#include "ectype/ZQEctypeCondition.h"
#include "ectype/ZQEctypeManager.h"

namespace zq {

bool ZQEctypeFlowTrigger::update(double delta) {
  if (!_bIsWork) return false;
  // Every one is asked: an interval gathers its time whatever the others say.
  bool holds = true;
  for (const auto& condition : _listConditions) holds &= condition->check(delta);
  if (!holds) return false;

  _bIsWork = false;
  if (ZQConfig::Instance().bIsDebug) printInfo("EctypeStart:%d", _nID);
  for (const EctypeResult& result : _results) ZQEctypeManager::Instance().runResult(result);
  _bIsWork = _bIsLoop;
  _bIsFinish = !_bIsLoop;
  if (_bIsLoop)
    for (const auto& condition : _listConditions) condition->reset();
  return true;
}

}  // namespace zq
