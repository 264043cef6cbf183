// Offers a player without a league to join one at a touch.
#pragma once

#include "league/uileaguequickjoinauto.h"

namespace zq {

class uileaguequickjoin final : public uileaguequickjoinauto<uileaguequickjoin> {
 private:
  void onbutton_join(const UIObject&) override;
};

}  // namespace zq
