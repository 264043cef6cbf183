/*
 * Merges the items of a reward message into one list and lets it fly in. show keeps the message
 * and asks for a redraw; refresh then works from the kept copy, so the message must be stored
 * before showOrRedraw.
 */
#include "ui/uirewardshow.h"

#include "ui/UIManager.h"

namespace zq {

void uirewardshow::show(const GainItemTableAckG2C& msg) {
  if (!msg) return;
  _msg = msg;
  showOrRedraw();
}

void uirewardshow::refresh() {
  if (!_msg || _msg.itemtable().size() == 0) return;
  std::vector<std::pair<int, std::int64_t>> items;
  for (const auto& gained : _msg.itemtable()) {
    // With split set, nothing is looked up and equal ids keep their own entries. Otherwise ids 5,
    // 7, 5 with counts 1, 2, 3 become 5 with 4 and 7 with 2, in the order of first appearance.
    const auto same =
        _msg.split() ? items.end() : std::find_if(items.begin(), items.end(), [&](const auto& item) {
          return item.first == gained.id();
        });
    if (same != items.end())
      same->second += gained.num();
    else
      items.emplace_back(gained.id(), gained.num());
  }
  // The check comes after merging, so an item is left out when its total, not a single gain, is
  // zero or less.
  for (const auto& [item, count] : items)
    if (count > 0)
      UIManager::Instance().quickSetItemByItemID(_uilist_item->TryAddListItem(), item,
                                                 {.countText = std::to_string(count)});
  _uilist_item->EndTryAddListItem();
  _uilist_item->PlayFlyIn();
}

}  // namespace zq
