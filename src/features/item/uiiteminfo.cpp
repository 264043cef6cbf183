/*
 * Fills the tip of one item and carries out what its two buttons ask for. showInfo notes which
 * item and record are meant and opens or redraws the tip; refresh then draws it from those fields.
 * A stack of the bag is held by guid and looked up at each use, so its state is current, while any
 * other record is kept in _item. The cool-down text waits for refreshCD to answer the request sent
 * by refresh. The buttons end in carryOut, unless the first one hands over to the chooser.
 */
#include "item/uiiteminfo.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/core.enums.h"
#include "item/ZQItem.h"
#include "item/ZQItemChoose.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "protocol/item_protocol.h"
#include "relation/ZQPresent.h"
#include "ui/Amounts.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kHeightWithoutText = 430;
constexpr double kCoolDownStep = 0.5;

// None hides the button and leaves its old text in place, unseen.
void showFunction(const UIObject& button, const UIObject& text, int function) {
  button->SetActive(function != EItemFunction::None);
  if (function != EItemFunction::None) text->SetPureText(ZQCommon::getItemFunctionText(function));
}

}  // namespace

void uiiteminfo::showInfo(const ZQItem& item, const ItemData& record, int showType) {
  _itemData = &item;
  _iShowType = showType;
  _guid = record.guid();
  _own = record && (showType == ItemInBag || showType == ItemWithNoButton);
  _item = _own ? ItemData(noRecord) : record;
  showOrRedraw();
}

ItemData uiiteminfo::record() const {
  return _own ? ZQPackageMain::Instance().getItemByOnlyId(_guid) : _item;
}

bool uiiteminfo::isBound() const { return record().status() == EItemStatus::ZQ_ITEM_STATE_CANTDEAL; }

void uiiteminfo::refresh() {
  if (!_itemData) return SetShow(false);
  const ZQCsvItem& row = *_itemData->itemCsv;
  // The countdown of the item shown before must stop first, or it would go on writing into this
  // item's tip.
  _timer.stop();
  _text_cooldown->SetActive(false);
  ZQPackageMain::Instance().reqItemCD(*_itemData);

  _text_itemname->SetPureText(ZQCommon::getQualityColoredText(row.iQuality, row.strName));
  _image_icon_qualitybg->SetUIImage(ZQCommon::getQualityIcon(row.iQuality));
  _image_icon->SetSprite(row.strIcon);
  _image_bind->SetActive(isBound());
  _text_pro_type->SetPureText(colorIfShort(gameText("uiiteminfo_level", row.iLimitLevel),
                                           ZQActorMain::Instance().getLevel() < row.iLimitLevel,
                                           ShortColor::Quality));
  _text_equip_type->SetPureText(ZQItemManager::Instance().getItemTypeText(row.iItemID));
  _text_iteminfo->SetText(row.strTips);
  showButtons();
  // The text must be set before its height is read: a text 70 high makes a tip of 500.
  _iteminfo_bg->SetHeight(kHeightWithoutText + _text_iteminfo->GetTextHeight());
  refreshCount();
  UIManager::Instance().onPopupReposition(*this);
}

void uiiteminfo::showButtons() {
  int main = EItemFunction::None, sub = EItemFunction::None;
  if (_iShowType == ItemInBag) {
    main = _itemData->getMainFunc();
    sub = _itemData->getSubFunc();
    // A bound stack loses only its auction button, a present item any second button. Outside the
    // bag both functions stay None.
    if ((sub == EItemFunction::Auction && isBound()) || ZQPresent::isPresentItem(_itemData->itemCsv->iItemID))
      sub = EItemFunction::None;
  }
  showFunction(_button_1, _text_button1, main);
  showFunction(_button_2, _text_button2, sub);
}

void uiiteminfo::refreshCount() {
  if (!IsShow() || !_itemData) return;
  if (_own && !record()) return SetShow(false);
  const ZQPackageMain& bag = ZQPackageMain::Instance();
  const ZQCsvItem& row = *_itemData->itemCsv;
  _text_number->SetActive(row.bShowLeftCount);
  // Counted by item id, so the number is not that of this stack alone.
  if (row.bShowLeftCount) _text_number->SetPureText(std::to_string(bag.getItemNumber(row.iItemID)));
  _iUseCount = bag.getUseCount(_guid);
}

void uiiteminfo::refreshCD(const ItemCDAckG2C& msg) {
  // Answers go by cool-down type, not by item: one for another type, or with no time left, is
  // dropped.
  if (!IsShow() || !_itemData || msg.itemtype() != _itemData->itemCsv->iCDType || msg.cd() <= 0) return;
  _text_cooldown->SetActive(true);
  _timer.start(
      msg.cd(), [this](double left) { _text_cooldown->SetPureText(ZQCommon::getTimeVeryShortStr(left)); },
      [this] { _text_cooldown->SetActive(false); }, kCoolDownStep);
}

void uiiteminfo::onbutton_1(const UIObject&) {
  if (!_itemData || _iShowType != ItemInBag) return;
  const int itemId = _itemData->itemCsv->iItemID;
  // If the chooser has entries for this item, it opens with the guid and the tip closes without
  // acting itself.
  if (ZQItemChoose::Instance().getItemListById(itemId).empty()) return carryOut(_itemData->getMainFunc());
  ZQItemChoose::Instance().show(itemId, ItemInBag, _guid);
  SetShow(false);
}

void uiiteminfo::onbutton_2(const UIObject&) {
  if (_itemData && _iShowType == ItemInBag) carryOut(_itemData->getSubFunc());
}

void uiiteminfo::carryOut(int function) {
  if (function == EItemFunction::None) return;
  const bool use = function == EItemFunction::Use;
  // Only a use can leave the tip open, and only if the row says so.
  const bool stays = use && _itemData->itemCsv->bNotAutoCloseTip;
  // A warning only: the cool-down is the server's to judge.
  if (use && _timer.left() > 0) notify("uiiteminfo_errorcd");
  ZQPackageMain::Instance().doItemFunction(_guid, function, _iUseCount);
  if (!stays) SetShow(false);
}

}  // namespace zq
