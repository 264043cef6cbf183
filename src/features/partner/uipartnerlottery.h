// Three cards, one for each lottery. The one tapped comes forward, shakes and bursts before the draw is sent.
#pragma once

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "partner/uipartnerlotteryauto.h"

namespace zq {

class uipartnerlottery final : public uipartnerlotteryauto<uipartnerlottery> {
 public:
  void refresh();
  void refreshLockgold();
  // Whether a draw can be paid; if not, the player is told.
  bool canPlay(int lottery) const;
  int getSelectIndex() const { return _curSelectIndex; }
  void setSelectIndex(int lottery);
  // For the card that is forward: another draw, or back to its place.
  void goAgain();
  void onbutton_return();

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onLockGold.remove(); }

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override;
  void onbutton_card1(const UIObject&) override { setSelectIndex(1); }
  void onbutton_card2(const UIObject&) override { setSelectIndex(2); }
  void onbutton_card3(const UIObject&) override { setSelectIndex(3); }
  void onUpdate();
  void drawCard(int lottery);
  UIObject ofCard(const char* control, int lottery);
  void onbutton_open();
  void playBaozha();
  void reqLottery();

  int _curSelectIndex = 0;
  // How each card says that its next draw is paid, the dearer the higher; and how the tapped one did.
  std::array<int, 4> _shownMeans{};
  int _agreedMeans = 0;
  Timer _updateTimer, _doudongTimer;
  EventListener _onLockGold{[this](const ZQEvent&) { refreshLockgold(); }};
};

}  // namespace zq
