// The player's custom emoticons.
#pragma once

#include "chat/ZQChat.h"
#include "chat/uiemoticonbagauto.h"
#include "ui/Pager.h"

namespace zq {

// Shows the bag one page at a time: the arrow buttons step the pager through turn, refresh redraws
// from ZQChat, and the page position is the only state declared here.
class uiemoticonbag final : public uiemoticonbagauto<uiemoticonbag> {
 public:
  void onShow() override;
  void refresh();

 private:
  void onbutton_close(const UIObject&) override;
  void onbutton_previous(const UIObject&) override { turn(-1); }
  void onbutton_next(const UIObject&) override { turn(1); }
  void onbutton_create(const UIObject&) override;
  void turn(int pages);

  Pager _pager{ZQChat::kBagPageSize};
};

}  // namespace zq
