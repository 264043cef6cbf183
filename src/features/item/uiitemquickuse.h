// A design that nothing fills or opens: the offers are uiquickuse's.
#pragma once

#include "item/uiitemquickuseauto.h"

namespace zq {

class uiitemquickuse final : public uiitemquickuseauto<uiitemquickuse> {
  void onbutton_close(const UIObject&) override;
};

}  // namespace zq
