// The mall's try-on in a window of its own. Nothing opens it.
#pragma once

#include "trade/FashionTryOn.h"
#include "trade/uimallfashionpreviewauto.h"

namespace zq {

class uimallfashionpreview final : public uimallfashionpreviewauto<uimallfashionpreview> {
 public:
  void show(std::string_view pieces) {
    SetShow(true);
    _tryOn.forgetModel();
    _tryOn.showFashion(_uiactor_fashionpreview, pieces);
  }

 private:
  void onbutton_default(const UIObject&) override { _tryOn.revert(_uiactor_fashionpreview); }

  FashionTryOn _tryOn;
};

}  // namespace zq
