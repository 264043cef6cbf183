// The tracker of the main screen. One tab lists the player's tasks under a pinned main task, the other his
// team or the partners in its place. While it is hidden features may tell it anything: it draws all when it
// shows.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "task/uitaskareaauto.h"

namespace zq {

struct TeamMember;
struct ZQCsvEctypeFlowPath;

class uitaskarea final : public uitaskareaauto<uitaskarea> {
 public:
  enum class SelectType { Task = 1, Team = 2 };

  // ---- tabs
  // While it is hidden, too.
  void setSelectType(SelectType type);
  // It unfolds the panel too.
  void showType(SelectType type);
  bool isSelectedTask() { return isOnTab(SelectType::Task); }
  // To the tab that the maps of a change ask for.
  void doSwitchTaskArea();
  void onMapChangeFinish();

  // ---- tasks
  // In place, no line comes or goes.
  void refreshTaskList(bool inPlace = false);
  void refreshTaskInfo() { refreshTaskList(true); }
  void refreshCompleteImage();
  void refreshTaskScroll();
  void selectTask(int task);
  void onMainTaskDone();

  // ---- in a dungeon that the client runs: the lines offer to fight, and a row of its flow may turn one of
  // them into a count of kills, until the map changes
  void refreshEctypeInfo();
  void refreshEctypeTaskGuideInfo(int flow);
  void onMonsterDead(int monster);
  void recoverTaskGuideUI();

  // ---- the team
  void refreshTeam();
  void refreshTeamNum();
  void refreshTeamEffect();
  void refreshTeamFollow();
  void refreshSingleEctypeTeam();
  // Calls the members.
  void onbutton_leader(const UIObject& = {}) override;

  // ---- shortcuts
  void showDrinkButton(bool show);
  void refreshDrinkTime();
  void refreshBlindDate();

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }
  void onDestroy() override;

 private:
  // The controls of a task's line, the pinned one's or a row's.
  struct Line {
    UIObject self, name, description, type, complete, toggle, effect, autoFight, reward;
    int task = 0;
  };

  void onInit() override;
  bool isOnTab(SelectType type) { return _nSelectType == type && IsShow(); }
  void switchTab(SelectType type);
  void refreshToggleGroup();
  void fold(bool folded);
  void update();

  Line& addLine();
  void fillLine(Line& line);
  void highlight();
  void resetGuide();
  void refreshGuideText();
  static void onButtonEctypeAuto();
  void onClicktoggle_tasklistitem(int task);
  void ontoggle_taskclick();
  void ontoggle_task(const UIObject&) override {}
  void ontoggle_team(const UIObject&) override {}
  void ontoggle_maintask(const UIObject&) override {}
  void onbutton_hide(const UIObject&) override { fold(!_bHide); }
  void onbutton_taskscroll(const UIObject&) override;
  void onbutton_mainectypeauto(const UIObject&) override { onButtonEctypeAuto(); }

  UIObject findChild(const UIObject& parent, const char* name);
  // `state` is the group of the row that shows.
  UIObject addTeamRow(const std::string& name, const char* state = "group_online");
  void showVitals(const UIObject& row, int hp, int hpMax, int level, const char* state = "group_online");
  void offerRevival(const UIObject& row, std::function<void()> revive);
  void addMemberRow(const TeamMember& member);
  void addDungeonPartners(bool alone);
  void addLockedSlot(int level);
  void addLockedSlotsFrom(int slot);
  void refreshTeamButtons(bool offerTeams);
  void refreshTowerTeam();
  void showPartnerActor(const UIObject& row);
  void updatePartnerTeam();
  void ontoggle_teamclick();
  void onbutton_create(const UIObject&) override;
  void onbutton_lookfor(const UIObject&) override;
  void onbutton_nearby(const UIObject&) override;
  void onbutton_follow(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void onbutton_unfollow(const UIObject&) override;
  void onbutton_drinkscroll(const UIObject&) override;
  void onbutton_blinddatescroll(const UIObject&) override;

  SelectType _nSelectType = SelectType::Task;
  bool _bHide = false;  // folded
  Line _mainLine;
  std::unordered_map<int, Line> _dicCachedUIObj;  // of the list's items, by their unique ids
  std::vector<Line*> _lines;                      // those that show a task, in the order of the tasks
  bool _bNeedUpdateTask = false;                  // a line counts down
  std::optional<double> _fPlayMainEffectTime;

  // The line that counts a dungeon's kills.
  int _nEctypeTaskID = 0;
  const ZQCsvEctypeFlowPath* _ectypeFlowPathCsv = nullptr;
  int _iKillCount = 0, _iMaxMonsterCount = 0;
  std::unordered_set<int> _dicMonsterID;

  Timer _updateTimer, _timerPartnerTeam;
  EventListener _onTeamInfo{[this](const ZQEvent&) { refreshTeam(); }};
};

}  // namespace zq
