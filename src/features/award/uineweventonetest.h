// The hub's page for those who played, or paid, in the test. Only some servers have it.
#pragma once

#include "award/uineweventonetestauto.h"

namespace zq {

class uineweventonetest final : public uineweventonetestauto<uineweventonetest> {
 public:
  void onShow() override;
  bool getIsLock() const override;

 private:
  void onbutton_1(const UIObject&) override;
  void onbutton_2(const UIObject&) override;
};

}  // namespace zq
