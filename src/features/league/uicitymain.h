// The plan of the league's city: a cell for each spot, a menu for what stands there, a mode in which
// buildings are moved, and the panel from which new ones are founded.
#pragma once

#include "common/Timer.h"
#include "league/LeagueRecords.h"
#include "league/uicitymainauto.h"

namespace zq {

struct ZQCsvLeaguebuilding;

class uicitymain final : public uicitymainauto<uicitymain> {
 public:
  void onShow() override;
  void onHide() override { _timer.stop(); }

  void refresh();
  void refreshBuildings();
  void refreshManors();
  // Of the panel, while it is open.
  void refreshBuildingsNew();
  void closeBuildingsNew();

 private:
  // The cells.
  void drawBuilding(const UIObject& cell, const league::Building& building);
  void _refreshLevelUp();
  void drawCountdown();
  void onbutton_choose(int position);
  void onbutton_choosehouse(int position);
  void onbutton_minimap(const UIObject&) override;
  void onbutton_close(const UIObject&) override;
  void clearSelection();

  // Moving.
  void onbutton_changeposition(const UIObject&) override;
  void onbutton_complate(const UIObject&) override { setEdit(false); }
  void setEdit(bool edit);
  void chooseForMove(const league::Building* standing, int position);
  void pick(int building);

  // The menus.
  const league::Building* selectedBuilding() const;
  void onbutton_function(const UIObject&) override;
  void onbutton_goto(const UIObject&) override;
  void onbutton_upgrade(const UIObject&) override;
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { _group_messagebox->SetActive(false); }
  void onbutton_notopen(const UIObject&) override;
  void onbutton_functionhouse(const UIObject&) override;
  void onbutton_gotohouse(const UIObject&) override;

  // The panel.
  void onbutton_buildnew(const UIObject&) override;
  void onbutton_closenewbuilding(const UIObject&) override { closeBuildingsNew(); }
  void _refreshListBuildingNew();
  void listBuilt();
  void listUnfounded();
  static void onbutton_oldbuilding(int building);
  static void onbutton_newbuilding(const ZQCsvLeaguebuilding& row);

  int _selectBuilding = 0, _selectPos = 0;  // buildings move, courtyards don't
  bool _bEdit = false;
  int _iEditMoveBuilding = 0;
  int _stepBuilding = 0;  // the one that the box asks about
  // The one countdown that runs.
  UIObject _uiItemLevelUp;
  league::Building _BuildingLevelupInfo;
  Timer _timer;
};

}  // namespace zq
