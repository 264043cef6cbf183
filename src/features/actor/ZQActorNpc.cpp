#include "actor/ZQActorNpc.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvTalk.h"
#include "chat/uichatbubble.h"
#include "common/Log.h"
#include "core/Random.h"
#include "host/Effects.h"
#include "network/protocol.enums.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/task.enums.h"

namespace {
constexpr double kTalkRange = 1.5;
}  // namespace

void ZQActorNpc::reset() {
  ZQActor::reset();
  _csv = nullptr;
  _taskEffect = _taskEffectID = 0;
  _talked = false;
}

void ZQActorNpc::setCsvID(int id) {
  ZQActor::setCsvID(id);
  _csv = ZQCsvNpcManager::Instance().getDataByUniqueID(id);
}

void ZQActorNpc::placeByCsv(const ZQCsvNpc& row) {
  setName(row.strNpcName);
  syncPos({row.fMapX, row.fMapY});
  setDir(row.fDirection);
  setCsvID(row.iUniqueID);
  refreshProperty();
}

void ZQActorNpc::refreshProperty(bool force) {
  if (!_csv) return printLog("ERR", "not find npc csv %d", getCsvID());
  if (_csv->bChangeAvatar)
    getAvatar().changeByAvatarSetting(_csv->iAvatarID, force);
  else
    setModelFile(_csv->strModel, force);
  setFactionID(_csv->iFaction);
  setName(_csv->strNpcName);
  setScale(_csv->fScale);
  initModel(true);
  setDir(_csv->fDirection);
  if (!_csv->strIdleAnim.empty()) getCSClass().SetIdleAnim(_csv->strIdleAnim);
  if (const auto mark = ZQTask::Instance().getNpcState(getID())) setTaskState(mark->state, mark->task);
}

void ZQActorNpc::refreshCSClass(bool full) {
  ZQActor::refreshCSClass(full);
  if (full && _csv && !_csv->strIdleAnim.empty()) getCSClass().SetIdleAnim(_csv->strIdleAnim);
  // The old host object took its effects with it.
  showTaskEffect(_taskEffectID);
}

void ZQActorNpc::onRemove() {
  ZQActor::onRemove();
  uichatbubble& bubbles = uichatbubble::Instance();
  if (bubbles.exist(getID())) bubbles.removeBubble(getID());
  stopTaskEffect();
}

int ZQActorNpc::getTaskEffect(int state, int taskType) {
  const bool main = taskType == TaskConstant::eTaskTypeMain;
  if (!main && taskType != TaskConstant::eTaskTypeLateral && taskType != TaskConstant::eTaskGuide &&
      taskType != TaskConstant::eTaskGuideSpecial)
    return 0;
  if (state & ENpcTaskState::eCanDoneSuccessTask) return main ? 10025 : 10034;
  if (state & ENpcTaskState::eCanAcceptTask) return main ? 10024 : 10033;
  return 0;
}

void ZQActorNpc::setTaskState(int state, int task) {
  const ZQTaskData* data = ZQTaskManager::Instance().getTaskData(task);
  showTaskEffect(data ? getTaskEffect(state, data->getType()) : 0);
}

void ZQActorNpc::showTaskEffect(int effect) {
  stopTaskEffect();
  _taskEffectID = effect;
  if (effect > 0) _taskEffect = playEffect(effect);
}

void ZQActorNpc::stopTaskEffect() {
  if (_taskEffect != 0) CS_StopEffect(_taskEffect);
  _taskEffect = _taskEffectID = 0;
}

const ZQCsvTalk* ZQActorNpc::getTalk(int group, int roll) {
  int sum = 0;
  for (const auto* row : ZQCsvTalkManager::Instance().getDataListByUniqueID(group))
    if (roll < (sum += row->iProToSet)) return row;
  return nullptr;
}

void ZQActorNpc::checkShowBubble() {
  if (!_csv || _csv->fProbability <= 0) return;
  if ((ZQActorMain::Instance().getCachedPos() - getCachedPos()).lengthSqr() > kTalkRange * kTalkRange) {
    _talked = false;
    return;
  }
  if (_talked || uichatbubble::Instance().exist(getID())) return;
  _talked = true;
  if (randomInt(0, 100) >= _csv->fProbability) return;
  if (const auto* talk = getTalk(_csv->iBubbleTalkID, randomInt(0, 100)))
    uichatbubble::Instance().addBubble(getID(), talk->strWords, talk->fLastTime);
}
