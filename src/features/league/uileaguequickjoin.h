#pragma once

#include "league/uileaguequickjoinauto.h"

namespace zq {

class uileaguequickjoin final : public uileaguequickjoinauto<uileaguequickjoin> {
 private:
  void onbutton_join(const UIObject&) override;
};

}  // namespace zq
