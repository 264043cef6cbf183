// The election of a new leader.
#pragma once

#include "league/uileagueleaderupauto.h"

namespace zq {

// Keeps no state of its own: refresh() reads everything from ZQLeague, so it can be called again
// whenever the election changes, and does nothing while hidden.
class uileagueleaderup final : public uileagueleaderupauto<uileagueleaderup> {
 public:
  void show() { showAnswer(); }
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_agree(const UIObject&) override;
  void onbutton_disagree(const UIObject&) override;
  void onbutton_leaderup(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
