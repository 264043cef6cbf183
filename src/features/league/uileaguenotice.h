// The league's notice board.
#pragma once

#include "league/uileaguenoticeauto.h"

namespace zq {

// Shows the notice with a separate group for editing it. Cancel hides only that group, while close
// hides the whole dialog, and each showing runs refresh again.
class uileaguenotice final : public uileaguenoticeauto<uileaguenotice> {
 public:
  void show() { showAnswer(); }
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_edit(const UIObject&) override;
  void onbutton_notice(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { _group_edit->SetActive(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
