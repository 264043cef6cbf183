// The gift for the first charge. Once it has been seen, the main screen stops pointing at it for the day.
#pragma once

#include "award/uichargefirsttimeauto.h"

namespace zq {

class uichargefirsttime final : public uichargefirsttimeauto<uichargefirsttime> {
 public:
  void refresh();
  void onShow() override;

 private:
  void onbutton_recharge(const UIObject&) override;
};

}  // namespace zq
