#pragma once

#include "ui/uibase.h"

class uitaskarea final : public uibase, public Singleton<uitaskarea> {
 public:
  uitaskarea() : uibase("uitaskarea") {}
  enum class SelectType { Task = 1, Team = 2 };
  void setSelectType(SelectType type);
  void refreshTeam();
  void refreshTeamEffect();
  void refreshTeamFollow();
  void refreshEctypeInfo();
  void refreshSingleEctypeTeam();
  void onMonsterDead(int monster);
  void showType(SelectType type);
  bool isSelectedTask();
  void refreshTeamNum();
  void refreshTowerTeam();
  void showDrinkButton(bool show);
  void refreshDrinkTime();
  void refreshBlindDate();
  void onbutton_leader();
  void refreshEctypeTaskGuideInfo(int flow);
};
