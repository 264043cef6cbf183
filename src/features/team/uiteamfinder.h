// What matching is to look for: several goals for a player without a team, one goal and a range of levels
// for a leader. The choices are ZQTeam's.
#pragma once

#include <array>
#include <map>
#include <vector>

#include "team/TeamGoals.h"
#include "team/uiteamfinderauto.h"

namespace zq {

class uiteamfinder final : public uiteamfinderauto<uiteamfinder> {
 public:
  // It opens with nothing chosen, unless matching runs.
  void show();
  // With the goal that has just been set for it.
  void showPreset();
  void refresh();
  void refreshAutoTeam();

  void onShow() override;

 private:
  struct GoalToggle {
    int goal = 0;
    UIObject toggle, text;
  };

  void onInit() override;
  void initAutoTeamToggle();
  bool isUnlocked(int goal) const;
  // Without its handler's acting on it.
  void setToggle(const UIObject& toggle, bool on);
  void refreshToggle();
  void refreshToggleLevel();
  void refreshToggleText();

  void ontoggle_goal(int goal, bool on);
  void showTeamAutoDragonList();
  void showTeamAutoActiveList();
  void showPicker(const std::vector<TeamGoal>& offers, const char* keyForNone);
  void onPick(const TeamGoal& goal);
  void onbutton_closetarget(const UIObject&) override;

  void chooseRange(const UIObject& toggle, int range);
  void ontoggle_level1(const UIObject& toggle) override;
  void ontoggle_level2(const UIObject& toggle) override;
  void onbutton_create(const UIObject&) override;
  void onbutton_auto(const UIObject&) override;
  void onbutton_autoing(const UIObject&) override;
  void onbutton_nearby(const UIObject&) override;

  std::array<GoalToggle, 5> _goals;
  std::map<int, int> _dicAutoTeamLockLevel;  // a goal whose rows are missing has none, and never shows
  bool _bFilling = false, _bPreset = false;
};

}  // namespace zq
