/*
 * Keeps the partners' item bag in step with the server. A bag message rebuilds it, a change
 * message sets new counts and notes the gains, and both end in refreshRedpoint, which redraws the
 * screens that read the bag. _itemList holds the items in order and _places maps an id to its
 * index there, so the two have to change together.
 */
#include "partner/ZQPartnerItemManager.h"

#include "item/uiitemfly.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerbag.h"
#include "partner/uipartnerequip.h"
#include "partner/uipartnerlevelup.h"
#include "protocol/item_protocol.h"
#include "protocol/partner_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {

void ZQPartnerItemManager::reset() {
  clear();
  _bInitReq = false;
}

void ZQPartnerItemManager::clear() {
  _itemList.clear();
  _places.clear();
}

void ZQPartnerItemManager::initReq() {
  // The flag is set as it is read, so a second call before the answer arrives sends nothing. Only
  // reset allows another request from here.
  if (!std::exchange(_bInitReq, true)) reqPartnerItemBag();
}

void ZQPartnerItemManager::reqPartnerItemBag() { send(PartnerItemBagReqC2G()); }

int ZQPartnerItemManager::getItemNum(int itemID) const {
  const auto at = _places.find(itemID);
  // The stored index stays right because items are appended or cleared all together. Erasing a
  // single one would shift those behind it.
  return at == _places.end() ? 0 : _itemList[at->second].itemnum;
}

void ZQPartnerItemManager::refreshRedpoint() {
  ZQPartnerManager::Instance().refreshRedTip();
  uipartnerlevelup::Instance().refreshItem();
  uipartnerbag::Instance().refresh();
  uipartneradvance::Instance().refreshDynamic();
  uipartnerequip::Instance().refresh();
  ZQRPManager::Instance().onPartnerItem();
}

void ZQPartnerItemManager::onPartnerItemBagAckG2C(const PartnerItemBagAckG2C& msg) {
  clear();
  for (const PartnerItemData& item : msg.itemlist()) {
    // The size before push_back is the index that the new item is about to get.
    _places.try_emplace(item.itemid(), _itemList.size());
    _itemList.push_back({item.itemid(), item.itemnum()});
  }
  refreshRedpoint();
}

void ZQPartnerItemManager::onPartnerItemChangeAckG2C(const PartnerItemChangeAckG2C& msg) {
  for (const PartnerItemData& change : msg.itemlist()) {
    const auto [place, isNew] = _places.try_emplace(change.itemid(), _itemList.size());
    // A new id starts at 0, so its whole count is noted as a gain.
    if (isNew) _itemList.push_back({change.itemid(), 0});
    // The message carries the new total, not the difference: from 5 to 8 is a gain of 3.
    const int before = std::exchange(_itemList[place->second].itemnum, change.itemnum());
    // Items from the lottery are not announced, but they still fly into the bag.
    noteGain(change.itemid(), before, change.itemnum(),
             msg.reason() != EItemChange::EItemChange_PartnerLottery);
  }
  uiitemfly::Instance().show();
  refreshRedpoint();
}

void ZQPartnerItemManager::reqComposePartnerItem(int formulaid, int composenum) {
  ComposePartnerItemReqC2G req;
  req.set_formulaid(formulaid);
  req.set_composenum(composenum);
  send(req);
}

void ZQPartnerItemManager::onComposePartnerItemAckG2C(const ComposePartnerItemAckG2C& msg) {
  if (msg.result() != EComposeSplit_Result::EComposeSplit_Success) {
    // These texts are keyed without the members' first letter.
    if (const auto name = EComposeSplit_Result::members().name(msg.result())) notify(name->substr(1));
    return;
  }
  uinotification::Instance().addText(gameText("ItemCompose") + gameText("Success"));
  // The money may have changed after the items.
  uipartnerequip::Instance().refreshCompose();
}

}  // namespace zq
