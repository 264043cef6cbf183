/*
 * Keeps the last shipping list that the server sent and turns the player's wishes into requests.
 * Opening the screen only asks for a list; the screen is shown once the answer has been stored. A
 * submit changes nothing until its own answer arrives, which either patches a status in the stored
 * list or asks for the whole list again. Counts, rewards and the time left are worked out from
 * that list at each call.
 */
#include "task/ZQPrayTask.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "item/ZQCsvItem.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "task/ZQCsvPraytask.h"
#include "task/ZQCsvPraytaskreward.h"
#include "task/uishipping.h"
#include "ui/notify.h"

namespace zq {
namespace {

using Status = PrayTaskStatusType;

std::vector<PrayTaskEntry> entriesOf(const PrayTaskAckG2C& list) {
  std::vector<PrayTaskEntry> entries;
  for (const PrayTaskEntry& entry : list.praytasklist()) entries.push_back(entry);
  return entries;
}

// The New bit marks a list that hasn't been started; other bits of the status play no part.
// Without a list the answer is false.
bool isInProgress(const PrayTaskAckG2C& list) {
  return list && !(list.status() & PrayTaskProgress::PrayTaskProgress_New);
}

}  // namespace

void ZQPrayTask::openUI(std::optional<std::int64_t> player, std::optional<int> prayTask) {
  reqPrayTaskList(player.value_or(ZQActorMain::Instance().getID()));
  // Kept until the next list arrives. Opening the screen without a task clears an earlier wish, so
  // that the answer doesn't jump to a stale one.
  autojumppraytaskid = prayTask;
}

void ZQPrayTask::reqPrayTaskList(std::int64_t player) {
  print(formatText("reqPrayTaskList %d", player));
  PrayTaskListReqC2G req;
  req.set_playerid(Int64(player));
  send(req);
}

void ZQPrayTask::reqPrayTaskDoIt() {
  print("reqPrayTaskDoIt");
  send(PrayTaskDoItReqC2G());
}

void ZQPrayTask::reqPrayTaskSubmit(int prayTask, int submitType) {
  print(formatText("reqPrayTaskSubmit %d submittype %d", prayTask, submitType));
  PrayTaskSubmitReqC2G req;
  req.set_playerid(Int64(getPrayTaskOwnerID()));
  req.set_submittype(submitType);
  req.set_praytaskid(prayTask);
  send(req);
}

// With a limit of 30 seconds, a call sent at 100 blocks unforced ones until 130; at 110.5 the
// notice says 20, as 19.5 is rounded up. A forced call skips the test but still starts the wait
// anew.
void ZQPrayTask::sendMyPraytaskHelp(int prayTask, bool force) {
  if (!force && playTime() < _fLastSendHelpTime)
    return notify("uishipping_helptoofast", ZQCommon::getTimeStr(std::ceil(_fLastSendHelpTime - playTime())));
  const auto* row = ZQCsvPraytaskManager::Instance().getDataByID(prayTask);
  const auto* item = row ? ZQCsvItemManager::Instance().getDataByItemID(row->iItemID) : nullptr;
  if (!item) return;
  const std::string text = gameText(
      "uishipping_help", ZQCommon::getQualityColoredText(item->iQuality, item->strName, true), row->iItemNum);
  // The wait starts only when the chat has taken the message, so a failed attempt can be repeated
  // at once.
  if (ZQChat::Instance().sendMsgUserChat(
          EChatChannel::EChatChannel_League,
          ZQLinkManager::createPrayTask(ZQActorMain::Instance().getID(), prayTask, text).richtext))
    _fLastSendHelpTime = playTime() + ZQConfig::Instance().fShippingHelpTimeLimit;
}

bool ZQPrayTask::isFinished(const PrayTaskEntry& entry) {
  return entry.praytaskstatus() == Status::PrayTaskStatus_Full ||
         entry.praytaskstatus() == Status::PrayTaskStatus_HelpFull;
}

bool ZQPrayTask::hasAskedHelp(const PrayTaskEntry& entry) {
  return entry.praytaskstatus() == Status::PrayTaskStatus_Help ||
         entry.praytaskstatus() == Status::PrayTaskStatus_HelpFull;
}

bool ZQPrayTask::isOwnList() const { return getPrayTaskOwnerID() == ZQActorMain::Instance().getID(); }
std::vector<PrayTaskEntry> ZQPrayTask::getPrayTaskList() const { return entriesOf(_msgPrayTask); }
std::vector<PrayTaskEntry> ZQPrayTask::getMyPrayTaskList() const { return entriesOf(_msgMyPrayTask); }
bool ZQPrayTask::getPrayTaskInProgress() const { return isInProgress(_msgPrayTask); }
bool ZQPrayTask::getMyPrayTaskInProgress() const { return isInProgress(_msgMyPrayTask); }

PrayTaskEntry ZQPrayTask::getPrayTaskByID(int prayTask) const {
  for (const PrayTaskEntry& entry : _msgPrayTask.praytasklist())
    if (entry.praytaskid() == prayTask) return entry;
  return noRecord;
}

// The entry is held by value but refers to the record inside the list, which is why setting it
// here changes what the getters return. An id that isn't in the list does nothing.
void ZQPrayTask::setPrayTaskStatus(int prayTask, int status) {
  if (PrayTaskEntry entry = getPrayTaskByID(prayTask)) entry.set_praytaskstatus(status);
}

double ZQPrayTask::getCurPrayTaskLeftTime() const {
  return secondsLeft(_msgPrayTask.lefttime(), _fLastMsgTime);
}

// A list that holds no tasks counts as finished, but no list at all doesn't.
bool ZQPrayTask::getIsAllFinishedPrayTask() const {
  return _msgPrayTask && std::ranges::all_of(getPrayTaskList(), isFinished);
}

int ZQPrayTask::getFinishedPrayTaskCount() const {
  return static_cast<int>(std::ranges::count_if(getPrayTaskList(), isFinished));
}

int ZQPrayTask::getHelpPrayTaskCount() const {
  return static_cast<int>(std::ranges::count_if(getPrayTaskList(), hasAskedHelp));
}

// Adds up the scores and takes the first row whose level and score ranges, both ends included,
// fit. With filled tasks of 10 and 20 and an open one of 30, the score is 30 for the filled ones
// and 60 for all.
const ZQCsvPraytaskreward* ZQPrayTask::_rewardFor(bool finishedOnly) const {
  std::int64_t score = 0;
  for (const PrayTaskEntry& entry : _msgPrayTask.praytasklist())
    if (const auto* row = ZQCsvPraytaskManager::Instance().getDataByID(entry.praytaskid()))
      if (!finishedOnly || isFinished(entry)) score += row->iScore;
  // The level is the player's own, also while another member's list is shown.
  const int level = ZQActorMain::Instance().getLevel();
  for (const auto* row : ZQCsvPraytaskrewardManager::Instance().getDatas())
    if (row->iLevMin <= level && level <= row->iLevMax && row->iScoreMin <= score && score <= row->iScoreMax)
      return row;
  return nullptr;
}

void ZQPrayTask::onPrayTaskAckG2C(const PrayTaskAckG2C& msg) {
  print(formatText("onPrayTaskAckG2C %d errorcode %d tasks %d", msg.playerid().value(), msg.errorcode(),
                   msg.praytasklist().size()));
  // Taken out before the refusal is tested, so that a refused request leaves no jump behind for a
  // later list.
  const auto prayTask = std::exchange(autojumppraytaskid, std::nullopt);
  if (refused(msg.errorcode())) return;
  _msgPrayTask = msg;
  _fLastMsgTime = playTime();
  // isOwnList reads the owner from _msgPrayTask, so the new list must be stored first.
  if (isOwnList()) _msgMyPrayTask = msg;
  uishipping::Instance().show(prayTask);
}

void ZQPrayTask::onPrayTaskSubmitAckG2C(const PrayTaskSubmitAckG2C& msg) {
  const int prayTask = msg.praytaskid();
  print(formatText("onPrayTaskSubmitAckG2C %d submittype %d errorcode %d", prayTask, msg.submittype(),
                   msg.errorcode()));
  if (refused(msg.errorcode())) return;
  switch (msg.submittype()) {
    case PrayTaskSubmitType::PrayTaskSubmit_Put:
      // Filling a task keeps the fact that help was asked for: Help becomes HelpFull, anything
      // else Full.
      setPrayTaskStatus(prayTask, hasAskedHelp(getPrayTaskByID(prayTask)) ? Status::PrayTaskStatus_HelpFull
                                                                          : Status::PrayTaskStatus_Full);
      break;
    case PrayTaskSubmitType::PrayTaskSubmit_Help:
      setPrayTaskStatus(prayTask, Status::PrayTaskStatus_Help);
      sendMyPraytaskHelp(prayTask, true);
      break;
    case PrayTaskSubmitType::PrayTaskSubmit_Finish:
      // The new state isn't guessed here; it comes with the list, through onPrayTaskAckG2C.
      reqPrayTaskList(getPrayTaskOwnerID());
      break;
  }
  uishipping::Instance().refresh();
}

void ZQPrayTask::onPunlishPrayTaskNtfG2C(const PunlishPrayTaskNtfG2C&) { print("onPunlishPrayTaskNtfG2C"); }

}  // namespace zq
