// Announces a master level that was just reached, with the bonus before and after.
#pragma once

#include "equip/MasterLevel.h"
#include "equip/uiequipmastershowauto.h"

namespace zq {

class uiequipmastershow final : public uiequipmastershowauto<uiequipmastershow> {
 public:
  using ShowType = MasterKind;

  void show(ShowType type);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  ShowType _type = ShowType::Strengthen;
};

}  // namespace zq
