// The best of the player's profession when the sect war is over.
#pragma once

#include "arena/uisectwarresultauto.h"

namespace zq {

class uisectwarresult final : public uisectwarresultauto<uisectwarresult> {
 public:
  static constexpr int PAGE_SIZE = 20;

  void show();
  void refresh();
  bool IsNeeded() const override { return true; }
  void onShow() override { refresh(); }

 private:
  void onbutton_ok(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
