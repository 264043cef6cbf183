// What gifts play over the screen: the first at once, the next ones spaced. It closes when nothing shows.
#pragma once

#include <deque>
#include <vector>

#include "common/Timer.h"
#include "relation/uipresenteffectauto.h"

namespace zq {

class uipresenteffect final : public uipresenteffectauto<uipresenteffect> {
 public:
  // `group` is of EGroupType.
  void show(int group);
  int getTotalListCount() const { return static_cast<int>(_dicShowTime.size()); }
  void onShow() override;
  void onHide() override;

 private:
  struct Shown {
    UIObject list, item;
    double secondsLeft;
  };
  void _addEffectItem();
  void _delayAddItem();
  void onCutDownTimer();
  void onUpdate();

  int _eGroupType = 0;
  std::deque<int> _listShowType;
  std::vector<Shown> _dicShowTime;
  Timer _updateTimer, _cutDownTimer, _delayTimer;
  bool _sweeping = false, _spacing = false;
};

}  // namespace zq
