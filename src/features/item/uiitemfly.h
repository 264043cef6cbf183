// Gains that fly into the bag, one after the other. The flight is the design's: icons are only added, and
// taken away once they have landed.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "item/uiitemflyauto.h"

namespace zq {

class uiitemfly final : public uiitemflyauto<uiitemfly> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override;
  void onHide() override;

 private:
  void launch();
  void sweep();

  // Each is there only while it has work.
  std::optional<Timer> _updateTimer, _updateDeleteTimer;
};

}  // namespace zq
