// The partners' own bag.
#pragma once

#include "partner/uipartnerbagauto.h"

namespace zq {

class uipartnerbag final : public uipartnerbagauto<uipartnerbag> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
