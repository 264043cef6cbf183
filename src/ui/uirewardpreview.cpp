/*
 * Finds a reward's row, ties the popup to the tapped control and fills the list from the row's
 * parallel columns. The background takes its width from the finished list, and the popup is placed
 * last.
 */
#include "ui/uirewardpreview.h"

#include "ui/UIManager.h"
#include "ui/ZQCsvRewardpreview.h"

namespace zq {

void uirewardpreview::show(int id, const UIObject& anchor) {
  const auto* row = ZQCsvRewardpreviewManager::Instance().getDataByID(id);
  if (!row) return;
  _csv = row;
  UIManager::Instance().addPopup(*this, anchor);
  showOrRedraw();
}

void uirewardpreview::refresh() {
  if (!_csv) return;
  // The count and rarity columns may be shorter than the item column; a missing entry reads as 0,
  // which gives no count text and no rare mark.
  const auto at = [](const std::vector<int>& list, std::size_t i) { return i < list.size() ? list[i] : 0; };
  for (std::size_t i = 0; i < _csv->listIItem.size(); ++i) {
    const int item = _csv->listIItem[i], count = at(_csv->listINum, i);
    // Skipped before a list item is taken, so an empty place leaves no gap.
    if (item == 0) continue;
    ItemCell show;
    if (count != 0) show.countText = std::to_string(count);
    show.rare = at(_csv->listIIsRare, i) == 1;
    UIManager::Instance().quickSetItemByItemID(_uilist_item->TryAddListItem(), item, show);
  }
  _uilist_item->EndTryAddListItem();
  _uilist_item->SetListReposition(true);
  _iteminfo_bg->SetWidth(_uilist_item->GetWidth() + 28);
  UIManager::Instance().onPopupReposition(*this);
}

}  // namespace zq
