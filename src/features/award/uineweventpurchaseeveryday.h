// The hub's page of the three packs that can each be bought once a day.
#pragma once

#include "award/uineweventpurchaseeverydayauto.h"

namespace zq {

class uineweventpurchaseeveryday final : public uineweventpurchaseeverydayauto<uineweventpurchaseeveryday> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  bool getIsLock() const override;
};

}  // namespace zq
