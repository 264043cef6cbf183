// The star balls. Beside them stands the chosen ball's panel, or the break-through once all five wait for it.
#pragma once

#include "common/Timer.h"
#include "equip/uiequipstarnewauto.h"

namespace zq {

struct ZQCsvStarballtopart;

class uiequipstarnew final : public uiequipstarnewauto<uiequipstarnew> {
 public:
  void show();
  void refresh();
  void playUpStarEffectByIndex(int ball);

  void onShow() override;
  void onHide() override { _delateArrowTimer.stop(); }

 private:
  void onbutton_star(const UIObject&) override;
  void onbutton_starset(const UIObject&) override;
  void onbutton_effectshow(const UIObject&) override;
  void onToggleBall(int ball);

  // Empty for what is no ball.
  UIObject ballGroup(int ball) const;
  void drawBall(int ball);
  void drawChoice();
  void drawRaisePanel(const ZQCsvStarballtopart& ball, int level);
  void drawBreakPanel();

  int _iCurChoseIndex = 1;
  std::optional<int> _raisedBall;  // while its arrow shows
  Timer _delateArrowTimer;
};

}  // namespace zq
