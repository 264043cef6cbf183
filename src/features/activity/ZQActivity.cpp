// The manager's life cycle, joining, and what the server reports of the day: counts, score, energy,
// find-back.
#include "activity/ZQActivity.h"

#include <algorithm>

#include "activity/ZQActivityBlindDate.h"
#include "activity/ZQActivityBoss.h"
#include "activity/ZQActivityDance.h"
#include "activity/ZQActivityDropFloor.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/activity.enums.h"
#include "activity/uiactivityconfirm.h"
#include "activity/uiactivityfindback.h"
#include "activity/uiactivitylist.h"
#include "activity/uibonfire.h"
#include "actor/ZQActorMain.h"
#include "award/uiluckdraw.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "item/uiproduce.h"
#include "league/ZQLeague.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "task/ZQNoviceManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

// The header declares this instantiation extern, so it has to be made here for other files to link
// against.
template class Singleton<ZQActivity>;

namespace {

void refreshRedPoint() { uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Activity); }

// For the handlers that change _dicActivityFindData: getRedPoint() depends on whether that map is
// empty, so the marks must follow each change.
void findBackChanged() {
  uiactivitylist::Instance().refreshFindBackRP();
  refreshRedPoint();
}

// Builds a fresh map, so its callers replace all they knew. A chest that the message leaves out
// then reads as not fetchable in getScoreRewardState().
std::map<int, int> statesOf(const RecordList<ActivityScoreAward>& chests) {
  std::map<int, int> states;
  for (const ActivityScoreAward chest : chests) states[chest.awardid()] = chest.state();
  return states;
}

// 0 stands for no NPC, which makes join() try the row's next way.
int npcOf(const ZQCsvDayactivity& row, int faction) {
  switch (faction) {
    case EFactionID::EFaction_PlayerNone:
      return row.iGotoNPC;
    case EFactionID::EFaction_PlayerA:
      return row.iGotoNPC_Faction2;
    case EFactionID::EFaction_PlayerB:
      return row.iGotoNPC_Faction3;
    default:
      return 0;
  }
}

}  // namespace

void ZQActivity::reset() {
  // Assigns the ToldActivities part alone. The news and the room activity type in OwnActivities
  // stay, and forgetRole() clears those. _bInitReq falls back to false with this, so the next
  // initReq() asks the server again.
  static_cast<ToldActivities&>(*this) = {};
  _timerCheckNewsActivitiy.stop();
}

void ZQActivity::initReq() {
  // exchange() sets the flag and hands back its old value, so the list is requested once until
  // reset().
  if (!std::exchange(_bInitReq, true)) reqActivityList();
}

void ZQActivity::onMapChangeStart() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const auto* dungeon = scene.csvEctypeBaseInfo;
  if (dungeon && dungeon->iEnterPeopleType == EEnterPeopleType::eQueue) uiactivityconfirm::Instance().close();
  ZQActivityDance::Instance().onMapChangeStart();
  // Drop-floor state is kept only while the scene gives the dance's room map.
  if (scene.getMapID() != ZQActivityDance::kRoomMap) ZQActivityDropFloor::Instance().reset();
  ZQActivityBoss::Instance().onMapChangeStart();
}

void ZQActivity::onMapChangeFinish() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const Row* bonfire = ZQCsvDayactivityManager::Instance().getDataByActivityID(ZQActivityID::Bonfire);
  // Needs the city map, a bonfire row and a running slot. getCurTimeSlot() doesn't ask whether
  // today is an opening day, so neither does this.
  const bool burning = scene.getMapID() == ZQLeague::CityMapId && bonfire && getCurTimeSlot(*bonfire);
  // SetShow() is called only on a difference, so a panel that is already right is left alone.
  if (uibonfire& panel = uibonfire::Instance(); panel.IsShow() != burning) panel.SetShow(burning);
  ZQActivityDance::Instance().onMapChangeFinish();
  ZQActivityBoss::Instance().onMapChangeFinish();
  ZQActivityBlindDate::Instance().onMapChangeFinish();
  // Asks to pass on experience may have come in on a map that doesn't allow it; they are taken up
  // on entering one that does.
  if (scene.getWorldMap() && scene.getWorldMap()->bIsTransmitExp) doExptransmitMsg();
}

// Does nothing for an unknown activity. Of the checks, only the league is tested here, with a
// notice to the player.
void ZQActivity::join(int activity) {
  const Row* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  if (!row) return;
  if (row->bNeedLeague && !ZQLeague::Instance().IsInLeague()) return notify("uiactivitylist_needleague");
  ZQActorMain& player = ZQActorMain::Instance();
  const std::vector<int>& place = row->listIGotoPosition;
  // The first way that the row offers wins: server script, the faction's NPC, a dialog, then a
  // position. A row with no NPC but a dialog opens the dialog, even if it has a position too. A
  // position counts only with exactly three numbers.
  if (row->bScript)
    reqOnJoinActivityForScript(activity);
  else if (const int npc = npcOf(*row, player.getFactionID()); npc > 0)
    player.findPathCsv(npc, EDstCharType::NPC);
  else if (row->iUIID > 0)
    ZQOpenUIAction::Instance().openUI(row->iUIID);
  else if (place.size() == 3)
    player.findPathToMap(place[0], place[1], place[2]);
}

// Lights up for find-back that hasn't been looked at, or for at least one score chest that can be
// fetched.
bool ZQActivity::getRedPoint() const {
  return hasUnseenFindBack() || std::ranges::any_of(_dicScoreRewardState, [](const auto& chest) {
           return chest.second == EActivityAwardState::eActivityAward_CanFetch;
         });
}

int ZQActivity::getScoreRewardState(int award) const {
  const auto found = _dicScoreRewardState.find(award);
  // A chest the server hasn't reported counts as not fetchable.
  if (found == _dicScoreRewardState.end()) return EActivityAwardState::eActivityAward_CanNotFetch;
  return found->second;
}

int ZQActivity::getFindBackCount(int activity) const {
  const auto found = _dicActivityFindData.find(activity);
  return found == _dicActivityFindData.end() ? 0 : found->second;
}

// ---- requests

void ZQActivity::reqActivityList() { send(ActivityListReqC2G()); }

void ZQActivity::reqFetchScoreAward(int award) {
  FetchActivityScoreAwardReqC2G req;
  req.set_awardid(award);
  send(req);
}

bool ZQActivity::reqTakeActivityFindAward(int activity, int payType, int times) {
  TakeActivityFindAwardReqC2G req;
  req.set_activityid(activity);
  req.set_paytype(payType);
  req.set_times(times);
  return send(req);
}

void ZQActivity::reqTakeActivityFindAwardAll(int payType) {
  TakeActivityFindAwardAllReqC2G req;
  req.set_paytype(payType);
  send(req);
}

void ZQActivity::reqSetActivityState(int activity) {
  // Remembered before the request goes out, so isClicked() is true at once and doesn't wait for an
  // answer.
  _dicActivityClicked.insert(activity);
  SetActivityStateReqC2G req;
  req.set_activityid(activity);
  send(req);
}

void ZQActivity::reqOnJoinActivityForScript(int activity) {
  OnJoinActivityForScriptReqC2G req;
  req.set_id(activity);
  send(req);
}

// ---- answers and notices

void ZQActivity::onActivityListAckG2C(const ActivityListAckG2C& msg) {
  nActivityScore = msg.activityscore();
  // The message carries the whole list, so old counts go first. _dicTaskActivityIDs isn't cleared:
  // here and in onActivityListSateNtfG2C() it only grows, until reset() empties it.
  _dicActivityData.clear();
  for (const ActivityCount entry : msg.activitylist()) {
    _dicActivityData[entry.activityid()] = {entry.count()};
    _dicTaskActivityIDs.insert(entry.activityid());
  }
  _dicScoreRewardState = statesOf(msg.scoreawardlist());
  uiactivitylist::Instance().refresh();
  uiluckdraw::Instance().refreshLeft();
}

// Replaces the count of one activity and leaves the others. Both lists are redrawn before the
// novice guide gets the dialog to restore itself on.
void ZQActivity::onRefreshActivityDataAckG2C(const RefreshActivityDataAckG2C& msg) {
  if (!msg.has_activitydata()) return;
  _dicActivityData[msg.activitydata().activityid()] = {msg.activitydata().count()};
  uiactivitylist& list = uiactivitylist::Instance();
  list.refreshActivityList();
  list.refreshTimelimitList();
  ZQNoviceManager::Instance().tryRestore(list);
}

void ZQActivity::onRefreshActivityScoreAwardAckG2C(const RefreshActivityScoreAwardAckG2C& msg) {
  if (!msg.has_activityscoreaward()) return;
  const ActivityScoreAward chest = msg.activityscoreaward();
  if (chest.state() == EActivityAwardState::eActivityAward_Fetched) notify("Activity_FetchScoreAwardSuccess");
  // Stored before the refreshes, since getRedPoint() and getScoreRewardState() read this map.
  _dicScoreRewardState[chest.awardid()] = chest.state();
  refreshRedPoint();
  uiactivitylist::Instance().refreshScoreReward();
}

void ZQActivity::OnOnloginActivityScoreAwardAckG2C(const OnloginActivityScoreAwardAckG2C& msg) {
  // Unlike the refresh of a single chest, this replaces every state.
  _dicScoreRewardState = statesOf(msg.activityscoreaward());
  refreshRedPoint();
}

void ZQActivity::onRefreshActivityEnergyAckG2C(const RefreshActivityEnergyAckG2C& msg) {
  nActivityEnergy = msg.activityvalue();
  // Only a gain is announced. An offset of 15 shows a notice with 15; one of -20 just updates the
  // displays.
  if (msg.offset() > 0) notify("ActivityEnergy_add", msg.offset());
  uiactivitylist::Instance().refreshActivityEnergy();
  uiproduce::Instance().refreshActivityEnergy();
}

void ZQActivity::onRefreshActivityTotalScoreNtfG2C(const RefreshActivityTotalScoreNtfG2C& msg) {
  nActivityScore = msg.totalscore();
  uiactivitylist::Instance().refreshScoreReward();
}

void ZQActivity::onActivityFindListAckG2C(const ActivityFindListAckG2C& msg) {
  // Entries are merged into the map: an activity missing from this message keeps the count it had.
  for (const ActivityCount entry : msg.activityfindlist())
    _dicActivityFindData[entry.activityid()] = entry.count();
  // Set before autoShow() is called, as the flag is meant for that dialog.
  bAutoShow = msg.today() == 1;
  uiactivityfindback::Instance().autoShow();
  findBackChanged();
}

void ZQActivity::onTakeActivityFindAwardAckG2C(const TakeActivityFindAwardAckG2C& msg) {
  // The message tells what is left, not what was taken: after making up 1 of 3 it says 2. An
  // activity that isn't in the map is ignored.
  const ActivityCount left = msg.activityfind();
  if (const auto found = _dicActivityFindData.find(left.activityid()); found != _dicActivityFindData.end()) {
    found->second = left.count();
    // A used-up entry must go, because hasUnseenFindBack() asks whether the map is empty and not
    // what the counts are.
    if (left.count() == 0) _dicActivityFindData.erase(found);
  }
  uiactivityfindback::Instance().refresh();
  findBackChanged();
}

void ZQActivity::onTakeActivityFindAwardAllAckG2C(const TakeActivityFindAwardAllAckG2C&) {
  // Everything was taken at once, so the map is emptied without reading the message, and the
  // dialog has nothing more to offer.
  _dicActivityFindData.clear();
  uiactivityfindback::Instance().SetShow(false);
  findBackChanged();
}

void ZQActivity::onActivityListSateNtfG2C(const ActivityListSateNtfG2C& msg) {
  // Both lists are added to what is known; nothing is taken out, and repeated ids do no harm in a
  // set.
  for (const int activity : msg.hited()) _dicActivityClicked.insert(activity);
  for (const int activity : msg.taskcompleteactivity()) _dicTaskActivityIDs.insert(activity);
}

}  // namespace zq
