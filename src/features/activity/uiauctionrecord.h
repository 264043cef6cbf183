// What one auction has sold. It lies over the auction's dialog, which shows and hides it.
#pragma once

#include "activity/ZQActivityBoss.h"
#include "activity/uiauctionrecordauto.h"
#include "ui/Pager.h"

namespace zq {

class uiauctionrecord final : public uiauctionrecordauto<uiauctionrecord> {
 public:
  // It opens with the server's answer.
  void show(BossAuction auction);
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_previouspage(const UIObject&) override { turn(-1); }
  void onbutton_nextpage(const UIObject&) override { turn(1); }
  void turn(int pages);
  void tryToGetRecord();

  BossAuction _auction;
  Pager _pager{BossAuctionRecord::kPerPage};
};

}  // namespace zq
