// After the battles for the white boss: the way to the auction.
#pragma once

#include "activity/uiwhitemapbossresultauto.h"

namespace zq {

class uiwhitemapbossresult final : public uiwhitemapbossresultauto<uiwhitemapbossresult> {
 public:
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_auction(const UIObject&) override;
};

}  // namespace zq
