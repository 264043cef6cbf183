// The recycle projects with their slots: filling them with material, and collecting what has finished.
#pragma once

#include "common/Timer.h"
#include "item/uirecycleauto.h"

namespace zq {

class uirecycle final : public uirecycleauto<uirecycle> {
 public:
  void show();
  void refresh();

  void onShow() override;
  void onHide() override;

 private:
  void onbutton_getreward(const UIObject&) override;
  void onbutton_auto(const UIObject&) override;
  void onbutton_add(const UIObject&) override;
  void update();

  Timer _updateTimer;
};

}  // namespace zq
