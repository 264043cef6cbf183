// The mall's third tab: the packs of gold, the awards for the sum of a period, and the VIP levels. While paid
// features are hidden only the packs remain.
#pragma once

#include "award/uimallrechargeauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"

namespace zq {

struct ZQCsvVip;

struct EMallRecharge {
  enum Value { Recharge = 1, AwardRecharge, Vip };
};

class uimallrecharge final : public uimallrechargeauto<uimallrecharge> {
 public:
  void refresh();
  void refreshRecharge();
  void refreshAwardRecharge();
  void refreshRedpoint();

  void onShow() override;
  void onHide() override { _timer.stop(); }
  void onDestroy() override;

  int emallrecharge = EMallRecharge::Recharge;  // the view that shows next

 private:
  static bool isAwardRechargeWork();

  void onInit() override;
  void setView(int view);
  void onVipLevel(const ZQEvent& event);
  void refreshVip();
  void refreshVipGroup();
  void refreshVipCsv();
  void onLoopSetDataAward(const UIObject& item, int index);
  void onUpdate();
  void onToggleVipChosen(int level);
  void ontoggle_recharge(const UIObject& toggle) override;
  void ontoggle_rechargegift(const UIObject& toggle) override;
  void onbutton_recharge(const UIObject&) override { setView(EMallRecharge::Recharge); }
  void onbutton_viprecharge(const UIObject&) override { setView(EMallRecharge::Recharge); }
  void onbutton_vip(const UIObject&) override;
  void onbutton_vipreceived(const UIObject&) override;

  const ZQCsvVip* _vipCsv = nullptr;  // the level chosen
  bool _bJump = false;                // to the player's own level
  bool _bRefresh = false;
  Timer _timer;
  EventListener _onTotalRecharge{[this](const ZQEvent&) { refreshVip(); }};
  EventListener _onVipLevel{[this](const ZQEvent& event) { onVipLevel(event); }};
};

}  // namespace zq
