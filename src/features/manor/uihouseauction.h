// One courtyard with its renter and the highest bid: where it is rented, or bid for.
#pragma once

#include "manor/uihouseauctionauto.h"
#include "protocol/manor_protocol.h"

namespace zq {

struct ZQCsvCourtyard;

class uihouseauction final : public uihouseauctionauto<uihouseauction> {
 public:
  void show(const ManorInfoAckG2C& msg);
  void onShow() override { refresh(); }
  void refresh();
  void onBidAnswered(bool taken);

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_enter(const UIObject&) override;
  void onbutton_edit(const UIObject&) override;
  void onbutton_auctionpriceplus(const UIObject&) override;
  void onbutton_auctionpriceminus(const UIObject&) override;
  void onbutton_auction(const UIObject&) override;
  void onbutton_checkallhouseinfo(const UIObject&) override;

  const ZQCsvCourtyard* courtyard() const;
  void propose(std::int64_t bid);
  void drawRenter();
  void drawHouse(int level);

  ManorInfoAckG2C _msg = noRecord;
  int _bid = 0;
  double _offerUnseenUntil = 0;  // a tap before then is meant for the last one
};

}  // namespace zq
