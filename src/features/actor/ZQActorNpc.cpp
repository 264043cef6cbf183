/*
 * Gives an NPC its look, its task mark and its occasional chatter from one table row. setCsvID
 * finds the row, and refreshProperty needs it before it can set model, faction, name and idle
 * animation. The mark over the head is a single effect, followed by an instance ID and an effect
 * ID that showTaskEffect and stopTaskEffect change together. checkShowBubble runs on every update
 * and rolls once for each approach of the player.
 */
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

namespace zq {
namespace {
constexpr double kTalkRange = 1.5;
}  // namespace

void ZQActorNpc::reset() {
  ZQActor::reset();
  _dataCsv = nullptr;
  // This only forgets the effect. It is onRemove that stops it in the host.
  _iTaskEffectInstanceID = _taskEffectID = 0;
  _bShowBubble = false;
}

void ZQActorNpc::setCsvID(int id) {
  ZQActor::setCsvID(id);
  _dataCsv = ZQCsvNpcManager::Instance().getDataByUniqueID(id);
}

void ZQActorNpc::placeByCsv(const ZQCsvNpc& row) {
  setName(row.strNpcName);
  syncPos({row.fMapX, row.fMapY});
  setDir(row.fDirection);
  // The row has to be set before refreshProperty, which changes nothing without one.
  setCsvID(row.iUniqueID);
  refreshProperty();
}

void ZQActorNpc::refreshProperty(bool force) {
  if (!_dataCsv) return printLog("ERR", "not find npc csv %d", getCsvID());
  if (_dataCsv->bChangeAvatar)
    getAvatar().changeByAvatarSetting(_dataCsv->iAvatarID, force);
  else
    setModelFile(_dataCsv->strModel, force);
  setFactionID(_dataCsv->iFaction);
  setName(_dataCsv->strNpcName);
  setScale(_dataCsv->fScale);
  initModel(true);
  setDir(_dataCsv->fDirection);
  if (!_dataCsv->strIdleAnim.empty()) getCSClass().SetIdleAnim(_dataCsv->strIdleAnim);
  // Without a recorded state the present mark stays as it is.
  if (const auto mark = ZQTask::Instance().getNpcState(getID())) setTaskState(mark->state, mark->task);
}

void ZQActorNpc::refreshCSClass(bool full) {
  ZQActor::refreshCSClass(full);
  if (full && _dataCsv && !_dataCsv->strIdleAnim.empty()) getCSClass().SetIdleAnim(_dataCsv->strIdleAnim);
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
  // A finished task outranks one on offer: with both bits set, a main task gives 10025 and not
  // 10024.
  if (state & ENpcTaskState::eCanDoneSuccessTask) return main ? 10025 : 10034;
  if (state & ENpcTaskState::eCanAcceptTask) return main ? 10024 : 10033;
  return 0;
}

void ZQActorNpc::setTaskState(int state, int task) {
  const ZQTaskData* data = ZQTaskManager::Instance().getTaskData(task);
  // An unknown task gives effect 0, which takes the old mark away.
  showTaskEffect(data ? getTaskEffect(state, data->getType()) : 0);
}

void ZQActorNpc::showTaskEffect(int effect) {
  // The effect comes by value, so refreshCSClass can pass _taskEffectID although the stop sets
  // that field to 0.
  stopTaskEffect();
  _taskEffectID = effect;
  if (effect > 0) _iTaskEffectInstanceID = playEffect(effect);
}

void ZQActorNpc::stopTaskEffect() {
  if (_iTaskEffectInstanceID != 0) CS_StopEffect(_iTaskEffectInstanceID);
  _iTaskEffectInstanceID = _taskEffectID = 0;
}

const ZQCsvTalk* ZQActorNpc::getTalk(int group, int roll) {
  // Weights add up to thresholds. With rows of 30 and 50, a roll of 29 takes the first, 30 to 79
  // the second, and 80 or more none.
  int sum = 0;
  for (const auto* row : ZQCsvTalkManager::Instance().getDataListByUniqueID(group))
    if (roll < (sum += row->iProToSet)) return row;
  return nullptr;
}

void ZQActorNpc::checkShowBubble() {
  if (!_dataCsv || _dataCsv->fProbability <= 0) return;
  if ((ZQActorMain::Instance().getCachedPos() - getCachedPos()).lengthSqr() > kTalkRange * kTalkRange) {
    _bShowBubble = false;
    return;
  }
  if (_bShowBubble || uichatbubble::Instance().exist(getID())) return;
  // Set before the roll, so a failed roll uses up the approach too; walking out of range gives a
  // new chance.
  _bShowBubble = true;
  if (randomInt(0, 100) >= _dataCsv->fProbability) return;
  if (const auto* talk = getTalk(_dataCsv->iBubbleTalkID, randomInt(0, 100)))
    uichatbubble::Instance().addBubble(getID(), talk->strWords, talk->fLastTime);
}

}  // namespace zq
