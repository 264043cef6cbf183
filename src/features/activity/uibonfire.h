// The panel at the league's bonfire: who sits there, how long it burns, and how the league's quiz stands.
#pragma once

#include <optional>

#include "activity/uibonfireauto.h"
#include "common/Timer.h"

namespace zq {

class uibonfire final : public uibonfireauto<uibonfire> {
 public:
  // Outside the fire's hours the figures are only kept.
  void show(int players, int expAdd, int rolls);
  void refreshQuestionProgress();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_add(const UIObject&) override;
  void onbutton_answer(const UIObject&) override;
  void refresh();
  void update();

  int _nPlayerNum = 0, _nExpAdd = 0, _nRollerNum = 0;
  std::optional<int> _nEndTime;  // a second of the day
  std::optional<int> _shownSecond;
  Timer _updateTimer;
};

}  // namespace zq
