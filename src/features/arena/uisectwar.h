// The player's place in their profession's sect war, alone or with the whole list.
#pragma once

#include "arena/uisectwarauto.h"

namespace zq {

class uisectwar final : public uisectwarauto<uisectwar> {
 public:
  void show() { showOrRedraw(); }
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_switch(const UIObject&) override;

  bool _bCompleteMode = false;
};

}  // namespace zq
