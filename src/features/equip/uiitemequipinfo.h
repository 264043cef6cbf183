// The tooltip of a piece of equipment: alone beside what was touched, or next to the piece worn on its part.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "equip/EquipTipPanel.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiitemequipinfoauto.h"
#include "protocol/item_define_fwd.h"

namespace zq {

class uiitemequipinfo final : public uiitemequipinfoauto<uiitemequipinfo> {
 public:
  // Both records may be empty; without one for the part, the player's own part counts. The show type is one
  // of uiiteminfo.
  void showInfo(const ZQItem& item, const ItemData& record, const EquipPartInfo& part, int showType,
                const UIObject& anchor, bool quickUse = false);
  void showTransfer(const UInt64& wornGuid, const UInt64& newGuid);
  void showCheckupResult(const ItemData& record);
  void refresh();
  void onShow() override;

  bool bShowContrast = false;

 private:
  // The player's own pieces move between bag and part and get used up, so they are looked up at each use.
  class Piece {
   public:
    Piece() = default;
    explicit Piece(const ItemData& record);
    ItemData record() const;

   private:
    std::optional<UInt64> _ownGuid;
    ItemData _foreign = noRecord;
  };

  void onInit() override;
  void onbutton_1(const UIObject&) override;
  void onbutton_2(const UIObject&) override;
  void onbutton_1contrast(const UIObject&) override;
  void onbutton_2contrast(const UIObject&) override;

  bool _isBagPiece() const;
  // The left panel is about a worn piece and has buttons for it.
  bool _offersWornActions() const;
  bool _isStillWorn() const;
  void _refreshMarks();
  void _refreshButtons(bool afterCheckup);
  void _showWornButtons(bool afterCheckup);
  static void _checkRecastGuide();
  void _run(const Piece& piece, int function);

  std::optional<int> _iShowType;
  bool _showByQuickUse = false;
  // On the left the piece, or the worn one in a comparison; on the right the one compared with it.
  EquipTipPanel _left, _right;
  Piece _item, _itemContrast;
  const ZQItem *_itemData = nullptr, *_itemDataContrast = nullptr;
  std::optional<PartInfo> _partInfo, _partInfoContrast;  // of another player
};

}  // namespace zq
