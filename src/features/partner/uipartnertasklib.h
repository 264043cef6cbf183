// The libraries of expeditions, each of which can be activated once its progress is complete.
#pragma once

#include "partner/uipartnertasklibauto.h"

namespace zq {

class uipartnertasklib final : public uipartnertasklibauto<uipartnertasklib> {
 public:
  void refresh();
  void onShow() override;
};

}  // namespace zq
