// The team's bonus of experience, as a line on the main screen.
#pragma once

#include "team/uiteamexpaddauto.h"

namespace zq {

class uiteamexpadd final : public uiteamexpaddauto<uiteamexpadd> {
 public:
  void refreshExpAdd();
  void onShow() override { refreshExpAdd(); }
};

}  // namespace zq
