// The hub of the adventures.
#pragma once

#include "ectype/uiadventureauto.h"

namespace zq {

class uiadventure final : public uiadventureauto<uiadventure> {
 public:
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  // Of EAdventureButton.
  void open(int kind);
};

}  // namespace zq
