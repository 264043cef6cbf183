/*
 * Refills the bag list from the partner item manager while the dialog is shown, leaving out items
 * without a positive count.
 */
#include "partner/uipartnerbag.h"

#include "partner/ZQPartnerItemManager.h"
#include "ui/ItemCells.h"

namespace zq {

void uipartnerbag::refresh() {
  if (!IsShow()) return;
  for (const auto& [itemid, itemnum] : ZQPartnerItemManager::Instance().getItemList())
    if (itemnum > 0) fillItemCell(_uilist_bag->TryAddListItem(), itemid, itemnum);
  _uilist_bag->EndTryAddListItem();
}

}  // namespace zq
