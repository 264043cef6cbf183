// A picture of the screen, which the host draws anew on every map.
#pragma once

#include "core/ZQEventManager.h"
#include "ui/uifakescreenauto.h"

namespace zq {

class uifakescreen final : public uifakescreenauto<uifakescreen> {
 public:
  bool IsPersist() const override { return true; }
  void onDestroy() override { _mapChangeFinish.remove(); }

 private:
  void onInit() override;
  void render(const ZQEvent&);

  EventListener _mapChangeFinish{this, &uifakescreen::render};
};

}  // namespace zq
