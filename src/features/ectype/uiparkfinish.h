// The ranking at the end of a parkour race.
#pragma once

#include "ectype/uiparkfinishauto.h"

namespace zq {

class uiparkfinish final : public uiparkfinishauto<uiparkfinish> {
 public:
  void onShow() override { _refresh(); }

 private:
  void _refresh();
};

}  // namespace zq
