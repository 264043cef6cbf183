/*
 * Shows the goods of the gold or the bond gold shop under five sub tabs, with details, count and
 * total for the one chosen. refresh settles the sub tab and then refreshList rebuilds _listShow,
 * applies a waiting jump and ends in setChosen, which draws what depends on the choice. The choice
 * is kept as a mallid and looked up in ZQMall again, so it outlives a new list from the server.
 * Purchases leave through sendBuy, after the checks in onbutton_buy.
 */
#include "trade/uimallshop.h"

#include "core/Calendar.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "trade/Price.h"
#include "trade/ZQMall.h"
#include "trade/ZQShop.h"
#include "trade/uimallbuydone.h"
#include "trade/uimallmain.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uiinputnumber.h"

namespace zq {
namespace {

constexpr int kMostAtOnce = 99;

ZQMall& mall() { return ZQMall::Instance(); }
Price priceOf(const MallGoods& goods, int count) {
  return Price::inMall(goods.currencytype, goods.price, count);
}
// Whole tens only: 80 and 85 both read as 8.
std::string rebateText(const MallGoods& goods) { return std::to_string(goods.rebate / 10); }

// The question mark covers both cases, nothing chosen and a currency for which owned() gives no
// amount. The count of 1 merely serves to build a Price.
std::string ownedText(const MallGoods* goods) {
  const auto owned = goods ? priceOf(*goods, 1).owned() : std::nullopt;
  if (!owned) return "?";
  if (goods->currencytype == MallItemCurrencyType::CurrencyType_Gold) return std::to_string(*owned);
  return ZQCommon::getMoneyText(Int64(*owned));
}

// Goods with a positive purchaseid are bought through ZQShop, the others from the mall by mallid.
void sendBuy(const MallGoods& goods, int count) {
  if (goods.purchaseid > 0)
    ZQShop::Instance().reqPurchaseBuy(goods.purchaseid, count, &goods);
  else
    mall().reqMallBuy(goods.mallid, count);
}

// Compares what makes up the deal: the item, its price, its currency and the way it is bought.
// Goods that are gone from the mall count as no longer offered.
bool isStillOffered(const MallGoods& shown) {
  const MallGoods* now = mall().getItem(shown.mallid);
  return now && now->itemid == shown.itemid && now->price == shown.price &&
         now->currencytype == shown.currencytype && now->purchaseid == shown.purchaseid;
}

}  // namespace

// Recharge also reads as BondGold, so callers get one of the two shops whatever the frame's tab
// is.
int uimallshop::getMainType() const {
  return uimallmain::Instance().emallmain == EMallMain::Gold ? EMallMain::Gold : EMallMain::BondGold;
}

void uimallshop::showMainType() {
  if (mall().isNeedReq(getMainType())) mall().reqMallGetList(getMainType());
  // Back to the first sub tab with nothing chosen. A jump set beforehand isn't lost: refreshToggle
  // applies it over this.
  nSubType = 1;
  _chosenMallItem.reset();
  showOrRedraw([this] { refresh(); });
}

void uimallshop::setJump(int subType, std::optional<int> mallId) {
  // A sub tab outside 1 to 5 drops the whole request, goods included, and leaves an earlier jump
  // as it was.
  if (subType < 1 || subType > std::ssize(subTypeToggles())) return;
  nAutoJumpSubType = subType;
  nAutoJumpMallID = mallId;
}

void uimallshop::onInit() {
  int subType = 0;
  // The toggles are numbered from 1 in the order of subTypeToggles, and onSubType reads the number
  // back.
  for (const UIObject& toggle : subTypeToggles()) toggle->SetUserDataNumber(++subType);
  // The list counts rows from 0, fillCell from 1.
  onFillRow(_uilist_goodslist, [this](const UIObject& row, int index) { fillCell(row, index + 1); });
  Price::listenToPurse(_onPurse);
}

void uimallshop::onShow() {
  _tryOn.forgetModel();
  if (mall().isNeedReq(getMainType())) mall().reqMallGetList(getMainType());
  _updateRemainTimer.repeat(1, [this] { refreshRemainTime(); });
  refresh();
}

void uimallshop::onHide() {
  // An unfinished jump ends with the window, or it would take effect at some later opening.
  nAutoJumpSubType.reset();
  nAutoJumpMallID.reset();
  _chosenMallItem.reset();
  _updateRemainTimer.stop();
}

void uimallshop::refresh() {
  if (!IsShow()) return;
  refreshToggle();
  refreshList();
}

std::array<UIObject, 5> uimallshop::subTypeToggles() const {
  return {_toggle_type1, _toggle_type2, _toggle_type3, _toggle_type4, _toggle_type5};
}

void uimallshop::refreshToggle() {
  const int mainType = getMainType();
  _image_poster1->SetActive(mainType == EMallMain::Gold);
  _image_poster2->SetActive(mainType != EMallMain::Gold);
  // The jump's sub tab is used up here even if it is already open. Its goods wait in
  // nAutoJumpMallID for refreshList, and a choice made on another sub tab is dropped to let them
  // in.
  if (const auto jump = std::exchange(nAutoJumpSubType, std::nullopt); jump && jump != nSubType) {
    nSubType = *jump;
    _chosenMallItem.reset();
  }
  int subType = 0;
  for (const UIObject& toggle : subTypeToggles()) {
    const bool offered = mall().isShowType(mainType, ++subType);
    toggle->SetActive(offered);
    // nSubType is settled by now, so an event from this toggle ends at the first check of
    // onSubType.
    if (offered) toggle->SetToggleOn(subType == nSubType);
  }
  _group_toggle->SetListReposition(false);
}

void uimallshop::onSubType(const UIObject& toggle) {
  const int subType = numberOf(toggle);
  if (!toggle->GetToggleOn() || subType == nSubType) return;
  nSubType = subType;
  // Without this the old id would stay, and refreshList would not fall back to the first goods of
  // the new sub tab.
  _chosenMallItem.reset();
  refreshList();
}

void uimallshop::refreshList() {
  if (!IsShow()) return;
  _listShow.clear();
  // Ids are kept instead of pointers, because cells are filled and clicked after this call, when
  // the mall may hold a newer list.
  for (const MallGoods* goods : mall().getItemListByType(getMainType(), nSubType))
    _listShow.push_back(goods->mallid);
  // Once something is chosen, a jump's goods that are listed late don't take its place.
  const auto target =
      nAutoJumpMallID && !chosen() ? std::ranges::find(_listShow, *nAutoJumpMallID) : _listShow.end();
  const bool jumps = target != _listShow.end();
  // Goods that aren't listed yet leave the jump waiting for the next refresh. Once found it is
  // cleared, so that later refreshes don't scroll the list back.
  if (jumps) _chosenMallItem = std::exchange(nAutoJumpMallID, std::nullopt);
  // The first goods are taken only when no id is held. An id missing from the list stays, chosen()
  // is then null and the details go blank.
  if (!_chosenMallItem && !_listShow.empty()) _chosenMallItem = _listShow.front();

  // The length comes first, since the index to be centered refers to the new list.
  _uilist_goodslist->SetListLoopModeCount(static_cast<int>(_listShow.size()));
  if (jumps) {
    _uilist_goodslist->SetListReposition(true);
    _uilist_goodslist->SetListItemInMaskCenter(static_cast<int>(target - _listShow.begin()));
  }
  refreshRemainTime();
  setChosen(chosen());
}

void uimallshop::fillCell(const UIObject& cell, int position) {
  const MallGoods* goods = mall().getItem(entryOf(_listShow, position));
  if (!goods) return;
  cell->FindChild("group_animation")->StopAnimation("fx_ui_icon_commonzoom_01", true);
  UIManager::Instance().quickSetItemByItemID(cell->FindChild("group_item"), goods->itemid);
  // Cells are used again: an unknown item must not go by the name of the one before.
  cell->FindChild("text_itemname")->SetPureText(ZQItemManager::Instance().getItemName(goods->itemid));
  cell->FindChild("text_itemprice")->SetPureText(std::to_string(goods->price));
  cell->FindChild("group_rebatemaker")->SetActive(goods->hasRebate());
  cell->FindChild("text_rebate")->SetPureText(rebateText(*goods));
  cell->FindChild("image_moneytypeicon")->SetUIImage(ZQCommon::getMallCurrencyIcon(goods->currencytype));
  cell->FindChild("image_sex_illegal")->SetActive(FashionTryOn::isForOtherSex(goods->fashionid));

  const UIObject left = cell->FindChild("text_limitnumvalue");
  left->SetActive(goods->isLimited());
  left->SetPureText(std::to_string(goods->validnum));
  cell->FindChild("text_limitnum")->SetActive(goods->isLimited());
  // Both tests are needed: goods without a limit aren't sold out at a validnum of 0.
  cell->FindChild("group_soldout")->SetActive(goods->isLimited() && goods->validnum == 0);

  const UIObject info = cell->FindChild("button_fashion");
  info->SetActive(true);
  info->SetUserDataNumber(goods->itemid);
  onClick(info, [info] { UIManager::Instance().onControlItemID(info); });

  // The callback keeps the id and looks the goods up when it runs, since the pointer may not
  // outlast the mall's next list.
  setChoice(cell->FindChild("toggle_chosen"), goods->mallid == _chosenMallItem, position,
            [this, id = goods->mallid](const UIObject& toggle) {
              if (toggle->GetToggleOn()) setChosen(mall().getItem(id));
            });
}

// An id counts as chosen only while it is in the list shown, so one left from elsewhere gives null
// and can't be bought.
const MallGoods* uimallshop::chosen() const {
  if (!_chosenMallItem || std::ranges::find(_listShow, *_chosenMallItem) == _listShow.end()) return nullptr;
  return mall().getItem(*_chosenMallItem);
}

// Without goods the id stays: they are chosen again when the server's next list has them.
void uimallshop::setChosen(const MallGoods* goods) {
  if (goods) _chosenMallItem = goods->mallid;
  // The cap starts at 99 for any goods, and limited ones then set their own: with 3 left it
  // becomes 3. The reset has to come first, as it sets the cap anew.
  nChosenCount.reset(kMostAtOnce);
  if (goods && goods->isLimited()) nChosenCount.setMax(goods->validnum);

  // With null goods both are false, which leads to the last branch below, where the texts of the
  // goods before are emptied.
  const bool fashion = goods && goods->isFashion(), ordinary = goods && !fashion;
  _group_checkout->SetActive(!fashion);
  _group_fashionpreview->SetActive(fashion);
  _group_iteminfodetail->SetActive(ordinary);
  _group_rebateinfo->SetActive(ordinary && goods->hasRebate());
  if (fashion) {
    for (const UIObject& image : {_image_havemoney_fashion, _image_needmoney_fashion})
      image->SetUIImage(ZQCommon::getMallCurrencyIcon(goods->currencytype));
    _tryOn.showFashion(_uiactor_fashionpreview, goods->fashionid);
  } else if (ordinary) {
    showDetails(*goods);
  } else {
    for (const UIObject& text :
         {_text_iteminfoname, _text_iteminfodescription, _text_oldpricevalue, _text_newpricevalue})
      text->SetPureText("");
  }
  // These two ask chosen() again instead of taking goods, so _chosenMallItem and the count must be
  // settled by now.
  refreshMyPrice();
  refreshPrice();
}

void uimallshop::showDetails(const MallGoods& goods) {
  _text_rebate->SetPureText(rebateText(goods));
  _text_iteminfoname->SetPureText(ZQItemManager::Instance().getItemName(goods.itemid));
  _text_iteminfodescription->SetText(goods.description);
  // Puts the text back to its top, or a description scrolled earlier would leave the next one out
  // of place.
  _text_iteminfodescription->SetPos(_text_iteminfodescription->GetPosX(), 0);
  for (const UIObject& image :
       {_image_moneytypeicon_old, _image_moneytypeicon_new, _image_havemoney, _image_needmoney})
    image->SetUIImage(ZQCommon::getMallCurrencyIcon(goods.currencytype));
  _text_oldpricevalue->SetPureText(std::to_string(goods.oldprice));
  _text_newpricevalue->SetPureText(std::to_string(goods.price));
}

void uimallshop::refreshMyPrice() {
  const std::string owned = ownedText(chosen());
  _text_havemoney->SetPureText(owned);
  _text_havemoney_fashion->SetPureText(owned);
}

void uimallshop::refreshPrice() {
  const MallGoods* goods = chosen();
  // Without goods the count reads 0 whatever the stepper holds, in step with the total below.
  _text_inputnum->SetPureText(std::to_string(goods ? nChosenCount.count() : 0));
  const std::string total = goods ? priceOf(*goods, nChosenCount.count()).text() : "0";
  _text_needmoney->SetText(total);
  _text_needmoney_fashion->SetText(total);
}

void uimallshop::refreshRemainTime() {
  if (!IsShow()) return;
  // Read once and used for both the reset and the span up to it, so the two agree.
  const double now = serverTime();
  const std::string left = ZQCommon::getTimeShortStr(Calendar::nextWeeklyReset(now) - now);
  _text_remaintime1->SetPureText(left);
  _text_remaintime2->SetPureText(left);
}

void uimallshop::onbutton_plus(const UIObject&) {
  const MallGoods* goods = chosen();
  if (!goods) return;
  // At the limit the player is told why the count stays; the cap from setChosen is what holds it.
  if (goods->isLimited() && nChosenCount.count() >= goods->validnum) notify("uimallshop_validnummax");
  nChosenCount.add();
}

void uimallshop::onbutton_reduce(const UIObject&) {
  if (chosen()) nChosenCount.sub();
}

void uimallshop::onbutton_inputnum(const UIObject&) {
  if (chosen()) nChosenCount.input(EUIInputNumberPos::MallShop);
}

void uimallshop::onbutton_buy(const UIObject&) {
  const MallGoods* goods = chosen();
  const int count = nChosenCount.count();
  // Nothing chosen, a count of 0 or a negative price ends the press without a notice.
  if (!goods || count == 0 || goods->price < 0) return;
  if (FashionTryOn::isForOtherSex(goods->fashionid)) return notify("uimallshop_sexerror");
  if (goods->isLimited() && goods->validnum < count) return notify("uimallshop_countlimit");

  const Price price = priceOf(*goods, count);
  // Gold is tested against the purse here, while LockGold goes through the exchange question
  // below.
  if (goods->currencytype == MallItemCurrencyType::CurrencyType_Gold && !price.canPay())
    return notify("uimallshop_not_enough_gold");
  if (goods->currencytype == MallItemCurrencyType::CurrencyType_LockGold) {
    // The answer may come after the window or the list has changed. It therefore carries copies of
    // the goods and the count, and buys only if the shop is still open and the offer is the same.
    const auto onAnswer = [this, shown = *goods, count](int result) {
      if (result == UIConstants::Answer_OK && IsShow() && isStillOffered(shown)) sendBuy(shown, count);
    };
    // On true the sending is left to onAnswer; going on would send the purchase a second time.
    if (ZQPackageMain::Instance().checkExchangeLockGold(price.total(), onAnswer)) return;
  }
  sendBuy(*goods, count);
}

void uimallshop::showBuySuccess(int itemId, int count) {
  // A success that arrives after the shop was hidden brings up no toast.
  if (!IsShow()) return;
  uimallbuydone::Instance().show(formatText("%s x%d", ZQItemManager::Instance().getItemName(itemId), count));
}

}  // namespace zq
