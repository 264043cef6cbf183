// The screen of the house state: in the player's own house and courtyard the editor's panel and the manor's
// menu, elsewhere only the way out.
#pragma once

#include "manor/uihouseauto.h"

namespace zq {

class ZQItem;

class uihouse final : public uihouseauto<uihouse> {
 public:
  bool IsCache() const override { return false; }
  void onShow() override;
  void onHide() override;

  // Enters the house state from the own courtyard.
  void openForCourtyard();
  void refreshItems();
  void refreshRP();
  // An object is in the player's hand, or none is any more.
  void onSelectEditObject() { showLayout(true); }
  void onDropEditObject() { showLayout(false); }

 private:
  static void onbutton_item(int itemId);
  void onbutton_design(const UIObject&) override;
  void onbutton_yes(const UIObject&) override;
  void onbutton_no(const UIObject&) override;
  void onbutton_turn(const UIObject&) override;
  void onbutton_dismantle(const UIObject&) override;
  void ontoggle_furniture(const UIObject&) override { refreshItems(); }
  void ontoggle_floor(const UIObject&) override { refreshItems(); }
  void ontoggle_wall(const UIObject&) override { refreshItems(); }
  void ontoggle_furnitureoutside(const UIObject&) override { refreshItems(); }
  void ontoggle_house(const UIObject&) override { refreshItems(); }
  void onbutton_goback(const UIObject&) override;
  void onbutton_goback_other(const UIObject&) override { leave(); }
  void onbutton_jump(const UIObject&) override;
  void onbutton_jump_other(const UIObject& button) override { onbutton_jump(button); }
  void onbutton_callteamer(const UIObject&) override;
  void onbutton_shop(const UIObject&) override;
  void onbutton_reset(const UIObject&) override;
  void onbutton_drink(const UIObject&) override;
  void onbutton_manoraward(const UIObject&) override;
  void onbutton_levelup(const UIObject&) override;
  void onbutton_pettrain(const UIObject&) override;

  void showLayout(bool holding);
  const ZQItem* itemInUse() const;
  bool isInCategory(const ZQItem& item) const;
  void addCell(int itemId, int count, bool inUse);
  void leave();

  bool _ownPlace = false;  // as of its showing
};

}  // namespace zq
