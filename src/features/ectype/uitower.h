// Where a climb of the tower is prepared: its team, pet and buff, the sweep of known floors, and the way in.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "ectype/uitowerauto.h"
#include "protocol/tower_protocol_fwd.h"

namespace zq {

// Declares the dialog from which a tower climb is started. Showing it is a plain SetShow, while
// hiding it stops _timerDelaySweep, so what that timer was set to do can't happen once the dialog
// is gone. The confirm and yellow buttons only switch off a group inside the dialog, which itself
// stays open. onEnterCallback and onTeamCallback are static and have no object of their own, so
// they must reach the dialog's state some other way.
class uitower final : public uitowerauto<uitower> {
 public:
  void show() { SetShow(true); }
  void refresh();
  void refreshLevel();
  void refreshEnter();
  void refreshBuffadd();
  void onMsgSweepTower(const SweepTowerAckG2C& msg);

  void onShow() override;
  void onHide() override { _timerDelaySweep.stop(); }

 private:
  void onbutton_enter(const UIObject&) override;
  void onbutton_buff(const UIObject&) override;
  void onbutton_confirm(const UIObject&) override { _group_buffadd->SetActive(false); }
  void onbutton_sweep(const UIObject&) override;
  void onbutton_stop(const UIObject&) override;
  void onbutton_yellow(const UIObject&) override { _group_restart->SetActive(false); }
  void onbutton_shop(const UIObject&) override;
  void onbutton_ranklist(const UIObject&) override;
  void onbutton_changepet(const UIObject&) override;
  void onButtonSelectbuff(int buff) const;
  static void onEnterCallback();
  static void onTeamCallback(int result);

  void refreshFloors();
  void refreshTeam();
  void refreshReward();
  void refreshSweep();
  void delayReqSweepTower();

  std::vector<int> _listPartner;
  int _nSelectBuffID = 0;
  Timer _timerDelaySweep;
};

}  // namespace zq
