// The loops of the material dungeon, with their challengers and rewards.
#pragma once

#include <map>

#include "ectype/uispecfbenterauto.h"

namespace zq {

class ArenaTeamData;

class uispecfbenter final : public uispecfbenterauto<uispecfbenter> {
 public:
  void show() { showOrRedraw(); }
  void refreshGainMoney();
  // The loop's reward has been fetched.
  void refreshChallengeGetState(int loop);
  static void enter();
  void onShow() override;

 private:
  void refresh();
  static void fillPast(const UIObject& group, const ArenaTeamData& challenger, int loop);
  static void fillCurrent(const UIObject& group, const ArenaTeamData& challenger);
  static void onbutton_showreward(int reward, const UIObject& button);
  static void onbutton_getreward(int loop);
  static void onbutton_enter() { enter(); }

  std::map<int, UIObject> dicChallengeItem;  // by loop
};

}  // namespace zq
