// The bar that fills while the player sings a skill or collects.
#pragma once

#include "skill/SingBar.h"
#include "skill/uisingauto.h"

namespace zq {

class uising final : public uisingauto<uising>, private SingBar {
 public:
  uising() : SingBar(*this, {_slider_sing, _text_progress, _text_sing}) {}

  using SingBar::show;
  // The end of another skill leaves the bar alone.
  void finish(int skill);
  void interrupt(int skill);

  void onShow() override { onBarShow(); }
  void onHide() override { onBarHide(); }

 private:
  void showRunningText() override;
  void updateRunningText() override;
  bool isSong() const;
  bool isEndedBy(int skill) const;

  double _fRefreshSingTextTime = 0;
};

}  // namespace zq
