/*
 * Breaks items down and follows the recycling projects, whose slots finish after a time. Requests
 * change nothing here; the answers do, and then redraw the screen concerned. Projects in an answer
 * pass through store(), which keeps their slot times beside the moment they arrived. The time left
 * and the red point are worked out from those two whenever they are asked for.
 */
#include "item/ZQRecycle.h"

#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "item/uiitemdecompose.h"
#include "item/uipackage.h"
#include "item/uirecycle.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "protocol/item_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The answers carry no result.
void onDecomposed() {
  notify("uiitemdecompose_success");
  uipackage::Instance().refreshItemsByRecycle();
}

}  // namespace

// Assigning a fresh base clears whatever the server told in one go, including fields added to it
// later.
void ZQRecycle::reset() {
  static_cast<ToldRecycling&>(*this) = {};
  initRPCondition();
}

void ZQRecycle::reqDecomposeItem(const UInt64& guid, int count) {
  DecomposeItemReqC2G req;
  req.set_guid(guid);
  req.set_count(count);
  send(req);
}

// Names stacks only, without a count, unlike the request for a single stack.
void ZQRecycle::reqDecomposeItemList(const std::vector<UInt64>& guids) {
  DecomposeItemListReqC2G req;
  for (const UInt64& guid : guids) req.add_itemlist(guid);
  send(req);
}

void ZQRecycle::onDecomposeItemAckG2C(const DecomposeItemAckG2C&) { onDecomposed(); }
void ZQRecycle::onDecomposeItemListAckG2C(const DecomposeItemListAckG2C&) { onDecomposed(); }

// The server takes the switch under this type, and reports it at login as eRoleSettings_AutoDecompose.
void ZQRecycle::reqSetAutoDecomposeItem(bool on) {
  SetAutoDecomposeItemReqC2G req;
  req.set_type(ERoleSettings::eRoleSettings_AutoDecomposeQuality);
  req.set_value(on ? 1 : 0);
  send(req);
}

// The switch follows the value in the answer, not the one asked for. It is set before the window
// applies the rule.
void ZQRecycle::onSetAutoDecomposeItemAckG2C(const SetAutoDecomposeItemAckG2C& msg) {
  notify("SetAutoDecomposeSuccess");
  bAutoDecompose = msg.value() > 0;
  uiitemdecompose::Instance().applyAutoRule();
}

// Counts are replaced, not added up. A quality the message leaves out keeps its last count.
void ZQRecycle::onRoleDecomposeDailyLimitNtfG2C(const RoleDecomposeDailyLimitNtfG2C& msg) {
  for (const auto& limit : msg.decomposelimitinfo()) _dicDailyLimitNum[limit.quality()] = limit.usedcount();
}

// How many have been used, not how many are left; 0 for a quality not reported yet.
int ZQRecycle::getDailyLimitNum(int quality) const {
  const auto at = _dicDailyLimitNum.find(quality);
  return at == _dicDailyLimitNum.end() ? 0 : at->second;
}

// Returns a reference, so an unknown project needs an empty list that outlives the call. For a
// known one, the next store() of that project changes the list under whoever still holds it.
const std::vector<int>& ZQRecycle::getRecycleTimeList(int project) const {
  static const std::vector<int> none;
  const auto at = _dicRecycleTimeList.find(project);
  return at == _dicRecycleTimeList.end() ? none : at->second;
}

std::optional<double> ZQRecycle::getRecycleStartTime(int project) const {
  const auto at = _dicRecycleStartTime.find(project);
  return at == _dicRecycleStartTime.end() ? std::nullopt : std::optional(at->second);
}

std::optional<double> ZQRecycle::getTimeLeft(int project, int slot) const {
  const std::vector<int>& times = getRecycleTimeList(project);
  // This also guards the start time read below. An unknown project has an empty list, so every
  // slot leaves here, and store() writes a start time along with each list.
  if (slot < 0 || slot >= std::ssize(times)) return std::nullopt;
  return secondsLeft(times[slot], *getRecycleStartTime(project));
}

// Slots beyond the project's list yield nullopt, which never equals 0.0, so they don't count as
// finished.
bool ZQRecycle::hasFinishedSlot(int project) const {
  for (int slot = 0; slot < kSlots; ++slot)
    if (getTimeLeft(project, slot) == 0.0) return true;
  return false;
}

bool ZQRecycle::_isShowRedPoint() const {
  return std::ranges::any_of(_dicRecycleTimeList,
                             [this](const auto& project) { return hasFinishedSlot(project.first); });
}

// The condition keeps no result: each check goes through the projects as they are at that moment.
void ZQRecycle::initRPCondition() {
  ZQRPManager::Instance().updateCondition(
      RPSystem::Recycle, 0, {.check = [this](const RPCondition&, bool) { return _isShowRedPoint(); }});
}

bool ZQRecycle::getRedPoint() { return ZQRPManager::Instance().checkRP(RPSystem::Recycle, true); }

// A project without an id has no key to be stored under and is skipped. The times count from its
// arrival by the client's clock: a slot of 60 stored at a play time of 100 is later handed to
// secondsLeft as 60 and 100.
void ZQRecycle::store(const RecycleItemData& project) {
  if (!project.has_recycleid()) return;
  const auto times = project.timelist();
  // Replaces the whole list, so a project that comes back with fewer slots keeps none of the old
  // ones.
  _dicRecycleTimeList[project.recycleid()].assign(times.begin(), times.end());
  _dicRecycleStartTime[project.recycleid()] = playTime();
}

void ZQRecycle::reqRecycleList() { send(GetRecycleItemListReqC2G()); }

// Projects the message doesn't mention stay as they were, since nothing is cleared first.
void ZQRecycle::onGetRecycleItemListAckG2C(const GetRecycleItemListAckG2C& msg) {
  nRecycleNum = msg.recyclenum();
  for (const RecycleItemData& project : msg.recycleitemlist()) store(project);
  uirecycle::Instance().refresh();
}

void ZQRecycle::reqChangeRecycleItem(int project) {
  RecycleItemChangeReqC2G req;
  req.set_recycleid(project);
  send(req);
}

// A refusal leaves before the number and the project are touched, so the screen goes on showing
// what was there.
void ZQRecycle::onRecycleItemChangeAckG2C(const RecycleItemChangeAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  nRecycleNum = msg.leftrecyclenum();
  store(msg.recycle());
  uirecycle::Instance().refresh();
}

void ZQRecycle::reqRecycleChangeOnce() { send(RecycleChangeOnceReqC2G()); }

void ZQRecycle::onRecycleChangeOnceAckG2C(const RecycleChangeOnceAckG2C& msg) {
  nRecycleNum = msg.leftrecyclenum();
  for (const RecycleItemData& project : msg.recycleitemlist()) store(project);
  uirecycle::Instance().refresh();
}

void ZQRecycle::reqRecycleGain(int project) {
  RecycleGainReqC2G req;
  req.set_recycleid(project);
  send(req);
}

// Collecting brings the project's new times but leaves nRecycleNum alone, unlike changing it.
void ZQRecycle::onRecycleGainAckG2C(const RecycleGainAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  store(msg.recycle());
  uirecycle::Instance().refresh();
}

void ZQRecycle::reqRecycleGainOnce() { send(RecycleGainOnceReqC2G()); }

// This answer is read without an error code; an empty list only redraws the screen.
void ZQRecycle::onRecycleGainOnceAckG2C(const RecycleGainOnceAckG2C& msg) {
  for (const RecycleItemData& project : msg.recycleitemlist()) store(project);
  uirecycle::Instance().refresh();
}

}  // namespace zq
