// What the pages of the equipment screen share. Each is a dialog of its own that shows one part.
#pragma once

#include <optional>

#include "network/protocol.enums.h"

namespace zq {

template <class Dialog>
class EquipPage : public Dialog {
 public:
  // Opens the page on a part, the weapon without one, or redraws it there.
  void showPart(std::optional<int> part = std::nullopt) {
    onChoosePart(part);
    _iCurSelectPart = part.value_or(EquipPart::Equip_Weapon);
    if (!this->IsShow()) return this->SetShow(true);
    _refreshPart();
  }
  int getPart() const { return _iCurSelectPart; }

 protected:
  // Before the part changes.
  virtual void onChoosePart(std::optional<int> part) {}
  virtual void _refreshPart() = 0;

  int _iCurSelectPart = EquipPart::Equip_ErrorPart;
};

}  // namespace zq
