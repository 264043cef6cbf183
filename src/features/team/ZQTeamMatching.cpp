// Automatic matching: a leader recruits for one goal, a player without a team seeks one for several.
#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/activity.enums.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "common/Log.h"
#include "login/ZQUserConfig.h"
#include "network/ZQDrovNetwork.h"
#include "task/uitaskarea.h"
#include "team/ZQCsvEctypeequip.h"
#include "team/ZQTeam.h"
#include "team/uiteam.h"
#include "team/uiteamfinder.h"
#include "team/uiteamnearby.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

// These two goals carry an id that is picked separately: kDungeon keeps it in
// _autoTeamEctypeEquipID, kActivity in _autoTeamActivityID.
constexpr int kDungeon = eTeamAutoOption::eTeamAutoDragon, kActivity = eTeamAutoOption::eTeamAutoActive;

// The create and the join request take the same fields, so one body fills either. The log gets the
// goals as pairs: {3, 1} and {5, 20} with range 2 end as "goals 3=1 5=20, range 2".
template <class Request>
void sendGoals(const std::vector<TeamGoal>& goals, int range) {
  Request req;
  AutoTeamSettings setting = req.mutable_setting();
  std::string told;
  for (const TeamGoal& goal : goals) {
    writeGoal(setting, goal);
    told += formatText(" %d=%d", goal.option, goal.value);
  }
  req.set_optionlevel(range);
  print(formatText("%s: goals%s, range %d", req.name(), told, range));
  send(req);
}

// The answer is logged before it is judged, so a refusal leaves a trace too. Zero is a refusal, on
// which the callers leave the matching state as it was.
bool granted(const auto& answer) {
  print(formatText("%s: result %d", answer.name(), answer.result()));
  return answer.result();
}

void refreshScreens() {
  uiteam::Instance().refreshAutoTeam();
  uiteamfinder::Instance().refreshAutoTeam();
  uitaskarea::Instance().refreshTeam();
}

}  // namespace

// ---- what is chosen

bool ZQTeam::getAutoTeamOption(int goal) const { return std::ranges::count(_autoTeamOptions, goal) > 0; }

// A goal is kept once, in the order of choosing. The order matters, for _recruit takes the front
// one only.
void ZQTeam::addAutoTeamOption(int goal) {
  if (!getAutoTeamOption(goal)) _autoTeamOptions.push_back(goal);
}

// A goal that needs no pick gets the value 1. For the others 0 means that nothing is picked yet:
// {kDungeon, 0} makes _recruit refuse, and _seek leaves it out.
TeamGoal ZQTeam::getGoal(int goal) const {
  if (!needsPick(goal)) return {goal, 1};
  return {goal, goal == kDungeon ? _autoTeamEctypeEquipID : _autoTeamActivityID};
}

// Empty only when no goal is chosen at all. A goal whose pick is still lacking is returned with
// the value 0, so callers test both.
std::optional<TeamGoal> ZQTeam::getFirstGoal() const {
  if (_autoTeamOptions.empty()) return std::nullopt;
  return getGoal(_autoTeamOptions.front());
}

// Goals other than these two have no pick to store, and their value is dropped. Neither pick
// touches the other.
void ZQTeam::setPick(const TeamGoal& goal) {
  if (goal.option == kDungeon) _autoTeamEctypeEquipID = goal.value;
  if (goal.option == kActivity) _autoTeamActivityID = goal.value;
}

// Replaces the whole choice by one goal. Both picks are cleared before the new one is set, or an
// id from an earlier choice would come back as soon as its goal is added again.
void ZQTeam::_preset(const TeamGoal& goal) {
  _autoTeamOptions = {goal.option};
  _autoTeamActivityID = _autoTeamEctypeEquipID = 0;
  setPick(goal);
}

void ZQTeam::resetAllAutoTeamInfo() {
  _autoTeamState = eAutoTeamState::eTeamAutoNone;
  // The cast limits the assignment to the OwnMatching part, which returns to its defaults, while
  // the rest of the team's data stays.
  static_cast<OwnMatching&>(*this) = {};
}

std::optional<int> ZQTeam::getOptionID(const AutoTeamSettings& settings) {
  const std::vector<TeamGoal> goals = readGoals(settings);
  return goals.empty() ? std::nullopt : std::optional(goals.front().option);
}

// An id without a row falls through to the goal's general name. No goal is looked up as 0, and a
// number that has no name gives uiteam_notarget.
std::string ZQTeam::getAutoTeamActivityTitle(std::optional<int> goal, int value) {
  if (goal == kDungeon)
    if (const auto* row = ZQCsvEctypeequipManager::Instance().getDataByID(value))
      return row->strName + gameText("uiectypeequip_difficulty" + std::to_string(row->iDifficulty));
  if (goal == kActivity)
    if (const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(value))
      return ZQActivity::getActivityName(row);
  return gameText(eTeamAutoOption::members().name(goal.value_or(0)).value_or("uiteam_notarget"));
}

// Stricter than the list below: an activity without time slots is refused, and the level has an
// upper bound too. Both bounds are included: for 30 to 50 a player of level 50 passes, one of 51
// doesn't.
bool ZQTeam::checkActivityIsAvailable(int activity) {
  const ZQCsvDayactivity* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  if (!row || ZQActivity::getTimeSlot(*row).empty() || !ZQActivity::meetTimeSlot(*row)) return false;
  const int level = ZQActorMain::Instance().getLevel();
  return level >= row->iActivityLv && level <= row->iMaxActivityLv;
}

std::vector<ZQTeam::OpenActivity> ZQTeam::getActivityListByTimeSpan() {
  std::vector<OpenActivity> open;
  for (const auto* row :
       ZQCsvDayactivityManager::Instance().getDataListByActivityTeamType(kTeamActivityType)) {
    // Without weekdays and slots there is no time to meet, so such an activity is listed at any
    // hour. The highest level isn't tested here.
    const bool always = row->listIWeekDay.empty() && ZQActivity::getTimeSlot(*row).empty();
    if (row->iActivityLv <= ZQActorMain::Instance().getLevel() && (always || ZQActivity::meetTimeSlot(*row)))
      open.push_back({row->iActivityID, row->iSortIndex});
  }
  std::ranges::stable_sort(open, {}, &OpenActivity::SORT);
  // This must follow the sort, and both must be stable, so that each half keeps the order of SORT.
  // With 1 unavailable and 2 and 3 available the list becomes 2, 3, 1.
  std::ranges::stable_partition(open, checkActivityIsAvailable, &OpenActivity::ID);
  return open;
}

// ---- starting and stopping

void ZQTeam::releaseAutoTeam(bool force) {
  // The same call starts and stops: while matching runs it only asks for the end, whatever `force`
  // says.
  if (isMatching()) return reqAutoTeamCancel();
  // With `force` one who isn't the leader recruits as well, so this stands before the refusal of
  // members.
  if (force || isLeader()) return _recruit();
  if (inTeam()) return notify("uiteam_member_autoteamfail");
  _seek();
}

void ZQTeam::_recruit() {
  const std::optional<TeamGoal> goal = getFirstGoal();
  // True without a goal too, so a lacking level range is reported before a lacking goal.
  const bool needsRange = !goal || goal->option != eTeamAutoOption::eTeamAutoFairylandTraining;
  if (needsRange && _autoTeamLevelRange == eTeamAutoLevel::eTeamAutoLevelNone)
    return notify("uiteam_noleveloption");
  if (!goal || goal->value == 0) return notify("uiteam_nooption");
  // The setting is switched on before the request goes out, and a refusal by the server doesn't
  // switch it back.
  if (goal->option == kActivity && goal->value == ZQActivityID::AutoFarming)
    ZQUserConfig::Instance().setTeamAutoAccept(true);
  reqAutoCreateTeam({*goal}, _autoTeamLevelRange);
}

void ZQTeam::_seek() {
  std::vector<TeamGoal> goals;
  for (const int option : _autoTeamOptions)
    if (const TeamGoal goal = getGoal(option); goal.value != 0) goals.push_back(goal);
  // Goals without a pick have been dropped by now, so a choice made up of such goals alone counts
  // as none.
  if (goals.empty()) return notify("uiteam_nooption");
  // A novice who would wait for nobody is offered a team of his own.
  if (ZQActorMain::Instance().isNoobPlayer() && std::ranges::count(goals, kDungeon, &TeamGoal::option) > 0)
    send(GetAutoTeamCountReqC2M());
  // A seeker sends no level range, whatever _autoTeamLevelRange holds. This request doesn't wait
  // for the count asked for above, whose answer comes to onGetAutoTeamCountAckM2C.
  reqAutoJoinTeam(goals, eTeamAutoLevel::eTeamAutoLevelNone);
}

void ZQTeam::_showPreset() {
  inTeam() ? show() : uiteamfinder::Instance().showPreset();
  // The team's window may have been open already, and the finder over it.
  refreshScreens();
}

void ZQTeam::showUI(std::optional<int> goal, std::optional<int> value) {
  // A preset would overwrite the goals that are being matched, so then the window just opens.
  if (isMatching() || !goal) return show();
  _preset({*goal, value.value_or(0)});
  if (goal == eTeamAutoOption::eTeamAutoBounty && !inTeam()) return releaseAutoTeam();
  _showPreset();
}

void ZQTeam::showEctypeEquip(int id) {
  if (isMatching()) return show();
  _preset({kDungeon, id});
  // In a team the dungeon is only shown as the choice, and someone has to start the matching.
  // Without a team the search begins at once.
  inTeam() ? _showPreset() : releaseAutoTeam();
}

void ZQTeam::reqAutoCreateTeam(const std::vector<TeamGoal>& goals, int range) {
  sendGoals<AutoCreateTeamReqC2M>(goals, range);
}

void ZQTeam::reqAutoJoinTeam(const std::vector<TeamGoal>& goals, int range) {
  sendGoals<AutoJoinTeamReqC2M>(goals, range);
}

void ZQTeam::reqAutoJoinTeamByID(std::int64_t leader) {
  if (inTeam()) return;
  AutoJoinTeamByIDReqC2M req;
  req.set_leaderid(Int64(leader));
  send(req);
}

// These three only ask. _autoTeamState changes when the answer arrives, not here.
void ZQTeam::reqAutoTeamCancel() { send(AutoTeamCancelReqC2M()); }
void ZQTeam::reqAutoTeamState() { send(AutoTeamStateReqC2G()); }
void ZQTeam::reqAutoTeamInfo() { send(AutoTeamInfoReqC2M()); }

// ---- what the matching server says

void ZQTeam::_setAutoTeamState(int state) {
  // Stored before the refresh, since the screens read it while they draw.
  _autoTeamState = state;
  refreshScreens();
}

void ZQTeam::onAutoCreateTeamAckM2C(const AutoCreateTeamAckM2C& msg) {
  if (!granted(msg)) return;
  notify("uiteam_autoteam_success");
  _setAutoTeamState(eAutoTeamState::eTeamAutoCreate);
}

void ZQTeam::onAutoJoinTeamAckM2C(const AutoJoinTeamAckM2C& msg) {
  if (!granted(msg)) return;
  notify("uiteam_autoteam_success");
  _setAutoTeamState(eAutoTeamState::eTeamAutoJoin);
}

void ZQTeam::onAutoTeamCancelAckM2C(const AutoTeamCancelAckM2C& msg) {
  // The goals, the picks and the level range stay, so that matching can be started again with the
  // same choice.
  if (granted(msg)) _setAutoTeamState(eAutoTeamState::eTeamAutoNone);
}

void ZQTeam::onAutoJionTeamSuccessAckM2C(const AutoJionTeamSuccessAckM2C& msg) {
  print(msg.name());
  uiteamfinder::Instance().SetShow(false);
  uiteamnearby::Instance().SetShow(false);
}

void ZQTeam::onAutoTeamInfoAckM2C(const AutoTeamInfoAckM2C& msg) {
  print(formatText("%s: %d teams, %d players", msg.name(), msg.teamnum(), msg.playernum()));
  _msgAutoTeamInfo = msg;
  refreshScreens();
}

void ZQTeam::onAutoTeamStateAckG2C(const AutoTeamStateAckG2C& msg) {
  if (msg.state() == eAutoTeamState::eTeamAutoCreate || msg.state() == eAutoTeamState::eTeamAutoJoin) {
    // Cleared first, because addAutoTeamOption only appends and an old pick would outlive its
    // goal. For any other state the server's settings are ignored and the player's own choice
    // stays.
    resetAllAutoTeamInfo();
    for (const TeamGoal& goal : readGoals(msg.setting())) {
      if (goal.value <= 0) continue;
      addAutoTeamOption(goal.option);
      setPick(goal);
    }
    _autoTeamLevelRange = msg.optionlevel();
  }
  // Last, as it draws the screens, which need the goals and the range in place.
  _setAutoTeamState(msg.state());
}

void ZQTeam::onOpenAutoTeamNtfG2C(const OpenAutoTeamNtfG2C& msg) {
  const std::optional<int> goal = getOptionID(msg.setting());
  _preset({goal.value_or(0), msg.optionvalue()});
  // _preset has put a 0 into the list for the lacking goal. Taking it out leaves no goal, with
  // both picks cleared.
  if (!goal) _autoTeamOptions.clear();
  _autoTeamLevelRange = msg.optionlevel();
  _showPreset();
}

void ZQTeam::onAutoTeamInfoNtfM2C(const AutoTeamInfoNtfM2C& msg) {
  const int level = ZQActorMain::Instance().getLevel();
  const std::int64_t leader = msg.leaderid().value();
  // Only for players who could join: without a team and of a fitting level, both bounds included.
  if (inTeam() || level < msg.minlevel() || level > msg.maxlevel()) return;
  if (msg.teamcurmembernum() <= 0 || leader == 0) return;
  const std::vector<TeamGoal> goals = readGoals(msg.setting());
  const std::string title =
      getAutoTeamActivityTitle(getOptionID(msg.setting()), goals.empty() ? 0 : goals.front().value);
  ZQChat::Instance().addMaketeamChatData(
      gameText("uichat_autoteaminfo", title, msg.minlevel(), msg.maxlevel(), msg.teamcurmembernum()) +
      ZQLinkManager::createAutoteam(leader, msg.minlevel(), msg.maxlevel()).richtext);
}

void ZQTeam::onGetAutoTeamCountAckM2C(const GetAutoTeamCountAckM2C& msg) {
  print(formatText("%s: %d teams", msg.name(), msg.teamnum()));
  // One recruiting team is enough to wait for, so the offer is made only when there is none.
  if (msg.teamnum() != 0) return;
  uimessagebox::Instance().show(gameText("uiteam_autoteam_newteam"),
                                [this, dungeon = _autoTeamEctypeEquipID](int answer) {
                                  // The dungeon is the one picked when the box opened, even if the
                                  // choice changes meanwhile. The old id goes first, so that
                                  // neither a refusal nor a failed attempt leaves it behind.
                                  _autoEquipID.reset();
                                  if (answer == UIConstants::Answer_OK && _tryCreateTeam())
                                    _autoEquipID = dungeon;
                                });
}

}  // namespace zq
