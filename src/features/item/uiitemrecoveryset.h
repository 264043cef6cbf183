// A toggle for each quality, which nothing reads. Only a row of the openui table can open it.
#pragma once

#include "item/uiitemrecoverysetauto.h"

namespace zq {

class uiitemrecoveryset final : public uiitemrecoverysetauto<uiitemrecoveryset> {
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
