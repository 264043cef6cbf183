/*
 * Fills cells with the usable task scrolls and remembers one for the compose button. Showing the
 * window forgets that choice, and refresh then takes the first scroll. An item change refreshes
 * too, but keeps a choice already made.
 */
#include "task/uitaskscrollbag.h"

#include "item/ZQPackageMain.h"
#include "item/uiitemcompose.h"
#include "task/ZQTask.h"
#include "ui/UIManager.h"

namespace zq {

void uitaskscrollbag::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uitaskscrollbag::onShow() {
  _nSelectItemID = 0;
  refresh();
}

void uitaskscrollbag::refresh() {
  constexpr std::size_t kLeastCells = 4;
  if (!IsShow()) return;
  std::vector<int> scrolls = ZQTask::getUsableScrolls();
  // Zeros pad the list to four, so one scroll gives three empty cells and front() is valid even
  // with none.
  scrolls.resize(std::max(scrolls.size(), kLeastCells));
  if (_nSelectItemID == 0) _nSelectItemID = scrolls.front();
  for (const int item : scrolls) {
    ItemCell cell;
    if (item != 0) {
      cell.countText = std::to_string(ZQPackageMain::Instance().getItemNumber(item));
      cell.onClick = [this, item](const UIEvent&) {
        // A scroll that useScroll turns down doesn't become the choice.
        if (ZQTask::useScroll(item)) _nSelectItemID = item;
      };
    }
    UIManager::Instance().quickSetItemByItemID(_uilist_item->TryAddListItem()->FindChild("group_item"), item,
                                               cell);
  }
  _uilist_item->EndTryAddListItem();
}

void uitaskscrollbag::onbutton_compose(const UIObject&) { uiitemcompose::Instance().show(_nSelectItemID); }

}  // namespace zq
