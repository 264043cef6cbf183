// The page that rolls a worn piece's random lines anew. The result waits beside the old lines until it is
// saved or rolled over. The tooltip opens the page too, without the equipment screen.
#pragma once

#include <optional>
#include <vector>

#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "equip/EquipPage.h"
#include "equip/uiequiprandomproauto.h"
#include "protocol/item_define.h"

namespace zq {

struct WornPiece;

class uiequiprandompro final : public EquipPage<uiequiprandomproauto<uiequiprandompro>> {
 public:
  void refresh();
  // The next redraw lets the new lines fly in, even if they are the same as before.
  void forceFlyIn() { _force = true; }

  void onShow() override;
  void onHide() override { _timer.stop(); }

 private:
  void onInit() override { forceFlyIn(); }
  void onbutton_recast(const UIObject&) override;
  void onbutton_save(const UIObject&) override;
  void ontoggle_lock(const UIObject& toggle);
  static void recastCallback(int result, int part, const UInt64& guid, const std::vector<int>& locked);

  void onChoosePart(std::optional<int> part) override;
  void _refreshPart() override;
  void _refreshOldLines(const WornPiece& piece);
  void _refreshNewLines(const ItemData& worn, const ItemData& pending);
  void _refreshPowerNew();
  void _refreshCost();
  bool _isRecastChange(const ItemData& pending) const;
  bool _isLocked(int line) const;
  std::optional<int> _getGuide();

  std::vector<int> _listLockIndex;  // lines from 1, in the order of locking
  UInt64 _lockedPiece;
  // What the new lines were last drawn from.
  int _iOldSelectPart = 0;
  ItemData _oldEquipRecast = noRecord;
  bool _force = false;
  Timer _timer;
};

}  // namespace zq
