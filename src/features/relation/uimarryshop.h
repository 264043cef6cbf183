// The gifts that go with a proposal.
#pragma once

#include "relation/uimarryshopauto.h"

namespace zq {

struct ZQCsvShopcenter;

class uimarryshop final : public uimarryshopauto<uimarryshop> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  // Only the buttons inside the offers know what they buy.
  void onbutton_buy(const UIObject&) override {}
  void onbutton_item(const UIObject&) override {}
  void fillOffer(const UIObject& group, const ZQCsvShopcenter& row);
};

}  // namespace zq
