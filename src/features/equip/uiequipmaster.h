// The bonus of the strengthen or gem master level, and what the next one needs.
#pragma once

#include "equip/MasterLevel.h"
#include "equip/uiequipmasterauto.h"

namespace zq {

class uiequipmaster final : public uiequipmasterauto<uiequipmaster> {
 public:
  using ShowType = MasterKind;

  void show(ShowType type, bool byPackage = false);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  ShowType _type = ShowType::Strengthen;
  bool _bShowByPackage = false;
};

}  // namespace zq
