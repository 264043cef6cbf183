// Shows how to zoom. Hiding it ends its step of the novice guide.
#pragma once

#include "task/uiscreenzoomauto.h"

namespace zq {

class uiscreenzoom final : public uiscreenzoomauto<uiscreenzoom> {
 public:
  void onHide() override;
};

}  // namespace zq
