/*
 * Shows the goals and level ranges for matching and writes each choice straight to ZQTeam, so a
 * redraw always starts from there. refreshAutoTeam leads to refreshToggle, which first mends the
 * stored choice, then sets the toggles, ranges and labels, and at last has uiteam redraw its own
 * view. Dungeons and activities take two steps: the toggle opens a picker, and the goal counts
 * only once a row gives it a value. Since drawing moves the same toggles that the player clicks,
 * _bFilling keeps their handlers quiet meanwhile.
 */
#include "team/uiteamfinder.h"

#include <algorithm>

#include "activity/ZQCsvDayactivity.h"
#include "activity/activity.enums.h"
#include "actor/ZQActorMain.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "team/ZQCsvEctypeequip.h"
#include "team/ZQTeam.h"
#include "team/uiteam.h"
#include "team/uiteamnearby.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kDungeon = eTeamAutoOption::eTeamAutoDragon, kBounty = eTeamAutoOption::eTeamAutoBounty,
              kTraining = eTeamAutoOption::eTeamAutoFairylandTraining,
              kActivity = eTeamAutoOption::eTeamAutoActive, kDrink = eTeamAutoOption::eTeamAutoDrink;
constexpr int kNoRange = eTeamAutoLevel::eTeamAutoLevelNone, kNarrow = eTeamAutoLevel::eTeamAutoLevelOne,
              kWide = eTeamAutoLevel::eTeamAutoLevelTwo;
constexpr int kMatchingLevel = 20;

ZQTeam& team() { return ZQTeam::Instance(); }
int playerLevel() { return ZQActorMain::Instance().getLevel(); }

// Gives nothing for a null row or a dungeon that isn't in the table; lockLevels then sets no level
// from it, and the picker leaves that dungeon out.
std::optional<int> enterLevel(const ZQCsvEctypeequip* row) {
  const auto* dungeon =
      row ? ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(row->iEctypeID) : nullptr;
  return dungeon ? std::optional(dungeon->iEnterLevel) : std::nullopt;
}

// Keeps the lowest level found for each goal: activities at 30, 25 and 40 unlock theirs at 25. The
// test with contains comes first because reading a missing key with [] would insert a 0.
std::map<int, int> lockLevels() {
  std::map<int, int> levels;
  const auto lower = [&levels](int goal, std::optional<int> level) {
    if (level && (!levels.contains(goal) || *level < levels[goal])) levels[goal] = *level;
  };
  // The dungeon goal unlocks by this one row, not by the lowest of all dungeons.
  lower(kDungeon, enterLevel(ZQCsvEctypeequipManager::Instance().getDataByCsvIndex(1)));
  lower(kBounty, activityLevel(ZQActivityID::Bounty));
  lower(kTraining, activityLevel(ZQActivityID::AutoFarming));
  lower(kDrink, activityLevel(ZQActivityID::Drink));
  for (const auto* row : ZQCsvDayactivityManager::Instance().getDataListByActivityTeamType(kTeamActivityType))
    lower(kActivity, row->iActivityLv);
  return levels;
}

// Clears both halves of a choice, the option and its value, because refreshToggle shows a goal as
// on only if it has both.
void drop(int goal) {
  team().removeAutoTeamOption(goal);
  team().setPick({goal, 0});
}

}  // namespace

void uiteamfinder::show() {
  showOrRedraw([this] { refresh(); });
}

// The flag holds only during the call, so onShow has to run inside show() to see it and spare the
// goal that was set. Later openings reset the choices as usual.
void uiteamfinder::showPreset() {
  _bPreset = true;
  show();
  _bPreset = false;
}

void uiteamfinder::onInit() {
  initAutoTeamToggle();
  if (_dicAutoTeamLockLevel.empty()) _dicAutoTeamLockLevel = lockLevels();
}

void uiteamfinder::initAutoTeamToggle() {
  _goals = {{{kDungeon, _toggle_goal1, _text_goal1},
             {kBounty, _toggle_goal2, _text_goal2},
             {kTraining, _toggle_goal3, _text_goal3},
             {kActivity, _toggle_goal4, _text_goal4},
             {kDrink, _toggle_goal5, _text_goal5}}};
  for (const GoalToggle& one : _goals)
    one.toggle->RegListener(UIConstants::EVENT_ToggleValueChanged,
                            [this, goal = one.goal](const UIEvent& event) {
                              if (!_bFilling) ontoggle_goal(goal, event.control->GetToggleOn());
                            });
  // No goal belongs to the sixth toggle.
  _toggle_goal6->SetActive(false);
}

void uiteamfinder::onShow() {
  _group_targetselect->SetActive(false);
  if (!team().isMatching() && !_bPreset) team().resetAllAutoTeamInfo();
  refresh();
}

void uiteamfinder::refresh() {
  if (!IsShow()) return;
  _button_create->SetActive(!team().inTeam());
  refreshAutoTeam();
}

void uiteamfinder::refreshAutoTeam() {
  if (!IsShow()) return;
  // Matching is for leaders and players without a team, from level 20 up: a leader of level 19
  // doesn't see this group, nor does an ordinary member of level 50.
  _group_underlevel->SetActive((!team().inTeam() || team().isLeader()) && playerLevel() >= kMatchingLevel);
  const char* start = team().isLeader() ? "uiteam_autoleader" : "uiteam_auto";
  _text_auto->SetPureText(gameText(team().isMatching() ? "uiteam_autocancel" : start));
  // The goals are fixed while matching runs, so an open picker must go.
  if (team().isMatching()) _group_targetselect->SetActive(false);
  refreshToggle();
}

bool uiteamfinder::isUnlocked(int goal) const {
  const auto lock = _dicAutoTeamLockLevel.find(goal);
  return lock != _dicAutoTeamLockLevel.end() && playerLevel() >= lock->second;
}

void uiteamfinder::setToggle(const UIObject& toggle, bool on) {
  _bFilling = true;
  toggle->SetToggleOn(on);
  _bFilling = false;
}

void uiteamfinder::refreshToggle() {
  const bool leads = team().isLeader();
  // A leader looks for exactly one goal. With none or several, as after leading a team with the
  // goals he had chosen alone, he gets the bounty with the wide range, provided his level unlocks
  // it. This precedes the loop so that the toggles show the result.
  if (leads && team().getAutoTeamOptions().size() != 1 && isUnlocked(kBounty)) {
    team().setAutoTeamOptions({kBounty});
    team().setAutoTeamLevelRange(kWide);
  }
  for (const GoalToggle& one : _goals) {
    // An option without a value is a picker's choice left half done; it is dropped here.
    const bool on = team().getAutoTeamOption(one.goal) && team().getGoal(one.goal).value > 0;
    if (!on) drop(one.goal);
    setToggle(one.toggle, on);
    one.toggle->SetInteractable(!team().isMatching());
    one.toggle->SetActive(isUnlocked(one.goal));
  }
  _button_autoing->SetActive(team().isMatching());
  _group_goal->SetListReposition(true);

  _group_level->SetActive(leads);
  // Only a leader has a range. One who has none yet starts with the wide range for bounties and
  // the narrow one otherwise.
  if (!leads)
    team().setAutoTeamLevelRange(kNoRange);
  else if (team().getAutoTeamLevelRange() == kNoRange)
    team().setAutoTeamLevelRange(team().getAutoTeamOption(kBounty) ? kWide : kNarrow);
  refreshToggleLevel();
  refreshToggleText();
}

void uiteamfinder::refreshToggleLevel() {
  // Relies on refreshToggle having shown or hidden the group before.
  if (!_group_level->IsActive()) return;
  const TeamGoal goal = team().getFirstGoal().value_or(TeamGoal{});
  // Only dungeons and bounties offer two ranges. For training, chosen is the narrow one: the first
  // toggle shows its text, is on and can't be clicked, while the second gets an empty text and is
  // hidden.
  const bool hasChoice = goal.option == kDungeon || goal.option == kBounty;
  if (goal.option != 0 && !hasChoice && !team().isMatching()) team().setAutoTeamLevelRange(kNarrow);
  const int chosen = hasChoice ? team().getAutoTeamLevelRange() : kNarrow;
  const auto fill = [&](const UIObject& toggle, const UIObject& label, int range) {
    const std::string text = hasChoice || range == kNarrow ? levelRangeText(goal, range, playerLevel()) : "";
    label->SetPureText(text);
    toggle->SetActive(!text.empty());
    toggle->SetInteractable(hasChoice && !team().isMatching());
    setToggle(toggle, range == chosen);
  };
  fill(_toggle_level1, _text_level1, kNarrow);
  fill(_toggle_level2, _text_level2, kWide);
}

void uiteamfinder::refreshToggleText() {
  for (const GoalToggle& one : _goals)
    one.text->SetPureText(ZQTeam::getAutoTeamActivityTitle(one.goal, team().getGoal(one.goal).value));
  // It may be open underneath.
  uiteam::Instance().refreshAutoTeam();
}

// ---- choosing

void uiteamfinder::ontoggle_goal(int goal, bool on) {
  _group_targetselect->SetActive(false);
  // A leader's new goal replaces the others: all five are dropped and only the clicked toggle
  // stays on. Without a team, the goal joins those already chosen.
  if (on && team().isLeader())
    for (const GoalToggle& other : _goals) {
      drop(other.goal);
      setToggle(other.toggle, other.goal == goal);
    }
  if (!on)
    drop(goal);
  else if (team().isLeader())
    team().setAutoTeamOptions({goal});
  else
    team().addAutoTeamOption(goal);
  if (on && goal == kBounty) team().setAutoTeamLevelRange(kWide);
  // These two are called instead of refreshToggle, which would drop a dungeon or activity that has
  // no value yet.
  refreshToggleLevel();
  refreshToggleText();
  // The pickers come last: with nothing to offer they close at once, and closing has to find the
  // goal already added to take it back.
  if (on && goal == kDungeon) showTeamAutoDragonList();
  if (on && goal == kActivity) showTeamAutoActiveList();
}

void uiteamfinder::showTeamAutoDragonList() {
  std::vector<TeamGoal> offers;
  for (const ZQCsvEctypeequip* row : ZQCsvEctypeequipManager::Instance().getDatas())
    if (const std::optional<int> level = enterLevel(row); level && *level <= playerLevel())
      offers.push_back({kDungeon, row->iID});
  showPicker(offers, "uiteam_nofind_dragon");
}

void uiteamfinder::showTeamAutoActiveList() {
  std::vector<TeamGoal> offers;
  for (const ZQTeam::OpenActivity& activity : ZQTeam::getActivityListByTimeSpan())
    offers.push_back({kActivity, activity.ID});
  showPicker(offers, "uiteam_nofind_active");
}

void uiteamfinder::showPicker(const std::vector<TeamGoal>& offers, const char* keyForNone) {
  for (const TeamGoal& offer : offers) {
    const UIObject row = _uilist_target->TryAddListItem();
    row->FindChild("text_goal")->SetPureText(ZQTeam::getAutoTeamActivityTitle(offer.option, offer.value));
    const UIObject toggle = row->FindChild("toggle_target");
    // Turned off before the listener is attached, so that this can't count as a pick. The listener
    // copies the offer, as the vector is gone by the time of the click.
    toggle->SetToggleOn(false);
    onToggleOn(toggle, [this, offer] { onPick(offer); });
  }
  _uilist_target->EndTryAddListItem();
  _group_targetselect->SetActive(true);
  if (!offers.empty()) return;
  notify(keyForNone);
  // Takes back the goal whose toggle asked for the picker.
  onbutton_closetarget({});
}

void uiteamfinder::onPick(const TeamGoal& goal) {
  // The value must be stored before refreshToggle runs. The option is set again because a refresh
  // while the picker was open may have dropped it.
  team().setPick(goal);
  team().isLeader() ? team().setAutoTeamOptions({goal.option}) : team().addAutoTeamOption(goal.option);
  _group_targetselect->SetActive(false);
  refreshToggle();
}

// Closing without a pick drops every goal whose value is still 0; one that was picked earlier
// keeps its value and stays on.
void uiteamfinder::onbutton_closetarget(const UIObject&) {
  for (const GoalToggle& one : _goals)
    if (team().getGoal(one.goal).value <= 0) {
      drop(one.goal);
      setToggle(one.toggle, false);
    }
  _group_targetselect->SetActive(false);
  refreshToggleText();
}

void uiteamfinder::chooseRange(const UIObject& toggle, int range) {
  // These handlers don't pass through the listener that checks _bFilling for the goals, so the
  // check is made here.
  if (_bFilling || !toggle->GetToggleOn()) return;
  team().setAutoTeamLevelRange(range);
  refreshToggleText();
}

void uiteamfinder::ontoggle_level1(const UIObject& toggle) { chooseRange(toggle, kNarrow); }
void uiteamfinder::ontoggle_level2(const UIObject& toggle) { chooseRange(toggle, kWide); }
void uiteamfinder::onbutton_create(const UIObject&) { team().reqCreateTeam(); }
// Called for starting as well as for cancelling; refreshAutoTeam changes only the button's text.
void uiteamfinder::onbutton_auto(const UIObject&) { team().releaseAutoTeam(); }
void uiteamfinder::onbutton_autoing(const UIObject&) { notify("uiteam_autoing"); }
void uiteamfinder::onbutton_nearby(const UIObject&) { uiteamnearby::Instance().SetShow(true); }

}  // namespace zq
