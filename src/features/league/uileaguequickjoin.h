#pragma once

#include "league/uileaguequickjoinauto.h"

class uileaguequickjoin final : public uileaguequickjoinauto<uileaguequickjoin> {
 private:
  void onbutton_join(const UIObject&) override;
};
