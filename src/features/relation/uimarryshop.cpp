/*
 * Fills up to three offers from the shop rows of the gift type and lets the player buy one of
 * each. Each offer's button carries its own shop id, asks first, then sends the request and closes
 * the window.
 */
#include "relation/uimarryshop.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "relation/ZQMarriage.h"
#include "trade/ZQCsvShopcenter.h"
#include "trade/ZQShop.h"
#include "ui/ItemCells.h"
#include "ui/ask.h"
#include "ui/listen.h"

namespace zq {

void uimarryshop::refresh() {
  const std::array groups = {_group_gift1, _group_gift2, _group_gift3};
  const auto& rows = ZQCsvShopcenterManager::Instance().getDataListByShopType(ZQMarriage::GiftShopType);
  // The shorter of the two bounds the loop, so rows past the third are ignored.
  for (std::size_t i = 0; i < std::min(groups.size(), rows.size()); ++i) fillOffer(groups[i], *rows[i]);
}

void uimarryshop::fillOffer(const UIObject& group, const ZQCsvShopcenter& row) {
  fillItemCell(group->FindChild("group_item"), row.iItem, 1);
  const ZQItem* item = ZQItemManager::Instance().getItem(row.iItem);
  group->FindChild("text_tips")->SetText(item ? item->itemCsv->strTips : "");
  group->FindChild("image_moneyprice")->SetUIImage(ZQCommon::getCurrencyIcon(row.iCurrency));
  group->FindChild("text_moneyprice")->SetPureText(std::to_string(row.iNum));
  // A gift already in the bag shows a note in place of the button, so it can't be bought twice
  // from here.
  const bool held = ZQPackageMain::Instance().getItemNumber(row.iItem) > 0;
  group->FindChild("text_haveget")->SetActive(held);
  const UIObject buy = group->FindChild("button_buy");
  buy->SetActive(!held);
  onClick(buy, [this, shopID = row.iShopID] {
    ask(gameText("uimarryshop_buytip"), [this, shopID] {
      // The window closes as soon as the request is sent, without waiting for the answer.
      ZQShop::Instance().reqBuy(shopID, 1);
      SetShow(false);
    });
  });
}

}  // namespace zq
