// The page that strengthens a part. The server decides: only a break-through is checked for materials first.
#pragma once

#include <array>

#include "equip/EquipPage.h"
#include "equip/uiequipstrengthenauto.h"

namespace zq {

// Declarations are enough here, as the class takes these types only by reference or pointer.
struct PartInfo;
struct ZQCsvEquip;
struct ZQCsvStrengthencost;

class uiequipstrengthen final : public EquipPage<uiequipstrengthenauto<uiequipstrengthen>> {
 public:
  void showSuccess(int part);
  void onShow() override;

 private:
  void onbutton_item(const UIObject& button) override;
  void onbutton_source(const UIObject&) override {}
  void onbutton_auto(const UIObject&) override;
  void onbutton_strengthen(const UIObject&) override;
  void onbutton_breakthrough(const UIObject&) override;
  void onbutton_masterstrengthen(const UIObject&) override;
  void onbutton_material(const UIObject&) {}

  void _refreshPart() override;
  void _refreshAttributes(const ZQCsvEquip& equip, const PartInfo& info);
  void _refreshMaterials(const ZQCsvStrengthencost& cost);
  // Unlike _refreshMaterials this takes a pointer, so a null cost can be passed.
  void _refreshLimit(const ZQCsvStrengthencost* cost, int level);
  // The cells come in the order of their numbers: index 0 is _group_itemcost1, index 1 is
  // _group_itemcost2. They are gathered anew at each call, so nothing here has to be kept in step
  // with the controls.
  std::array<UIObject, 2> _materialCells() const { return {_group_itemcost1, _group_itemcost2}; }
  std::array<UIObject, 5> _attributeEffects() const;
};

}  // namespace zq
