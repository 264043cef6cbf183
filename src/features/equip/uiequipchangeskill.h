// The page that moves the skills of a piece in the bag onto the worn piece of the same kind, which uses it
// up.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "equip/EquipPage.h"
#include "equip/uiequipchangeskillauto.h"

namespace zq {

class ItemData;

class uiequipchangeskill final : public EquipPage<uiequipchangeskillauto<uiequipchangeskill>> {
 public:
  // An empty record takes the material away.
  void refreshMaterialEquip(const ItemData& record);
  // Not if the player has chosen another piece since.
  void showSuccess();
  // Ready for the next one.
  void endTransfer();

  void onShow() override;

 private:
  void onInit() override { _iOldSelectPart = 0; }
  void onbutton_item(const UIObject& button) override;
  void onbutton_equipmat(const UIObject&) override;
  void onbutton_change(const UIObject&) override;
  void onbutton_void(const UIObject&) override { endTransfer(); }

  void _refreshPart() override;

  int _iOldSelectPart = 0;
  std::optional<UInt64> _materialEquip;
  bool _bAwaitsAnswer = false;
  Timer _timer;
};

}  // namespace zq
