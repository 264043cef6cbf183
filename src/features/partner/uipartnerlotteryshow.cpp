/*
 * Shows what ZQPartnerLottery holds as the result of the last draw: partners in one list, items
 * and common souls together in the other. Both ways out lead back to the card dialog: closing
 * calls its onbutton_return, while drawing again asks canPlay first, hides this dialog and then
 * calls goAgain through a timer.
 */
#include "partner/uipartnerlotteryshow.h"

#include "partner/ZQCsvItemsoulstone.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerLottery.h"
#include "partner/uipartnerlottery.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {

void uipartnerlotteryshow::refresh() {
  if (!IsShow()) return;
  const ZQPartnerLottery::Result& result = ZQPartnerLottery::Instance().getResult();
  for (const int id : result.partners)
    UIManager::Instance().quickSetPartnerData(_uilist_partner->TryAddListItem(), nullptr,
                                              ZQCsvPartnerManager::Instance().getDataByPartnerID(id));
  for (const auto& [item, num] : result.items) fillItemCell(_uilist_reward->TryAddListItem(), item, num);
  bool souls = false;
  for (const auto& [grade, num] : result.commonSouls) {
    const auto* stone = ZQCsvItemsoulstoneManager::Instance().getDataByStoneLevel(grade);
    // A grade without souls or without a stone row gets no cell and doesn't bring up the notice,
    // which comes once however many grades were added.
    if (num <= 0 || !stone) continue;
    fillItemCell(_uilist_reward->TryAddListItem(), stone->iID, num);
    souls = true;
  }
  if (souls) notify("uipartnerlotteryshow_commonsoul");
  for (const UIObject& list : {_uilist_partner, _uilist_reward}) {
    list->EndTryAddListItem();
    list->SetListReposition(true);
  }
  _image_line->SetActive(!result.partners.empty());
  _group_list->SetListReposition(true);
}

void uipartnerlotteryshow::onbutton_close(const UIObject&) {
  uipartnerlottery::Instance().onbutton_return();
  SetShow(false);
}

void uipartnerlotteryshow::onbutton_again(const UIObject&) {
  uipartnerlottery& cards = uipartnerlottery::Instance();
  // canPlay has told the player why not, so the results just stay open.
  if (!cards.canPlay(cards.getSelectIndex())) return;
  SetShow(false);
  _againTimer.once(0, [] { uipartnerlottery::Instance().goAgain(); });
}

}  // namespace zq
