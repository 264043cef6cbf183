// A tip on mana. Once the player has closed it, it stays away for this session.
#pragma once

#include "task/uimptipsauto.h"

namespace zq {

class uimptips final : public uimptipsauto<uimptips> {
 public:
  void show();

 private:
  void onbutton_close(const UIObject&) override;
};

}  // namespace zq
