// Draws the novice guide's step over the screen.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "task/uinovicehelpauto.h"

namespace zq {

struct ZQCsvNovicehelp;

class uinovicehelp final : public uinovicehelpauto<uinovicehelp> {
 public:
  void show();
  void refresh();
  void onTouchMiss();
  // The step's own picture, or else its icon.
  static void showPicture(const UIObject& image, const ZQCsvNovicehelp& step);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  static constexpr double ACTIVITYGO_INTERVAL = 4;

  void onInit() override;
  void onbutton_r(const UIObject&) override { onButtonLock(); }
  void onbutton_b(const UIObject&) override { onButtonLock(); }
  void onbutton_l(const UIObject&) override { onButtonLock(); }
  void onbutton_t(const UIObject&) override { onButtonLock(); }
  void onbutton_go(const UIObject&) override;

  void hideAll();
  void update();
  void _showArrow();
  void _showActivity(const UIObject& anchor);
  void delayActivity();
  void _pointAt(const UIObject& anchor);
  void setLock(const UIObject& anchor, const ZQCsvNovicehelp& step);
  void onButtonLock();
  // Only the step that the question was about.
  static void callbackSkip(int step);

  const ZQCsvNovicehelp* _csv = nullptr;
  int _nLockClickCount = 0;
  // By iArrowType, from 1.
  std::vector<UIObject> _listSmallArrow, _listBigArrow;
  Timer _updateTimer, _timerActivity;
};

}  // namespace zq
