// The hunting grounds, three at a time, and the player's time of multiple experience.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "ectype/uiwildkillmonsterauto.h"

namespace zq {

struct ZQCsvWildkillmonster;

class uiwildkillmonster final : public uiwildkillmonsterauto<uiwildkillmonster> {
 public:
  void show() {
    showOrRedraw([this] { refresh(); });
  }
  // All but the grounds; nothing while it is hidden.
  void refreshTimes();
  void onShow() override;
  void onHide() override { _updateLeftOpenTimer.stop(); }

 private:
  void onbutton_left(const UIObject&) override;
  void onbutton_right(const UIObject&) override;
  void onbutton_active(const UIObject&) override;
  void onbutton_freeze(const UIObject&) override;
  void onbutton_go(const UIObject& button) override;

  void refresh();
  void fillPage(const std::vector<const ZQCsvWildkillmonster*>& page);
  void fillArea(const UIObject& group, const ZQCsvWildkillmonster& ground);
  void refreshLeftOpenTime();
  void showRunningTime();
  void refreshNotUsedTime();
  void refreshFrozenBtnActive();
  void refreshActiveText();
  void refreshFrozenText();

  Timer _updateLeftOpenTimer;
};

}  // namespace zq
