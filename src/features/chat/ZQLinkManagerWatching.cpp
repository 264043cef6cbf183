/*
 * Requests details about another player and hands the answers to the windows that show them. For
 * the profile the answers are kept in members, and it fills in two steps: the base info answer of
 * the game server opens the window and sets off the request for the equipment. The M2C answer
 * stops after the first step. Items, pets and partners go from the answer straight to their
 * windows.
 */
#include "chat/ZQLinkManager.h"
#include "common/Log.h"
#include "equip/uiitemequipinfo.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/uiiteminfo.h"
#include "network/ZQDrovNetwork.h"
#include "partner/uipartnerwatching.h"
#include "pet/uipetwatching.h"
#include "relation/uiwatching.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {

// The equipment goes too: it is the last player's, and an answer of the global server brings none.
void ZQLinkManager::reqCatPlayerBaseInfo(std::int64_t player) {
  msgCatPlayerBaseInfo = noRecord;
  msgCatPlayerEquipInfo = noRecord;
  CatPlayerBaseInfoReqC2G req;
  req.set_playerid(Int64(player));
  send(req);
}

void ZQLinkManager::reqCatPlayerEquipInfo(std::int64_t player) {
  // Cleared at once, so old equipment isn't taken for the answer while the new one is on its way.
  msgCatPlayerEquipInfo = noRecord;
  CatPlayerEquipInfoReqC2G req;
  req.set_playerid(Int64(player));
  send(req);
}

void ZQLinkManager::reqCatPlayerItem(std::int64_t owner, const UInt64& guid) {
  CatPlayerItemReqC2G req;
  req.set_playerid(Int64(owner));
  req.set_itemguid(guid);
  send(req);
}

void ZQLinkManager::reqCatPlayerPet(std::int64_t owner, const UInt64& dbid) {
  CatPlayerPetReqC2G req;
  req.set_playerid(Int64(owner));
  req.set_petguid(dbid);
  send(req);
}

void ZQLinkManager::reqCatPlayerPartner(std::int64_t player, int partner) {
  print(formatText("reqCatPlayerPartner %d partnerid %d", player, partner));
  CatPlayerPartnerReqC2G req;
  req.set_playerid(Int64(player));
  req.set_partnerid(partner);
  send(req);
}

void ZQLinkManager::onCatPlayerBaseInfoAckG2C(const CatPlayerBaseInfoAckG2C& msg) {
  if (!msg.has_baseinfo()) return;
  _watch(msg.baseinfo());
  // Uses the id from the answer, so the equipment requested is that of the player just stored. It
  // comes after _watch, which clears the equipment.
  reqCatPlayerEquipInfo(msg.baseinfo().playerid().value());
}

void ZQLinkManager::onCatPlayerBaseInfoAckM2C(const CatPlayerBaseInfoAckM2C& msg) {
  if (msg.has_baseinfo()) _watch(msg.baseinfo());
}

// The last player's equipment may have arrived since this one was asked for.
void ZQLinkManager::_watch(const PlayerBaseInfo& player) {
  // Both members are set before show(), or the window could pair the new player with the equipment
  // of the last.
  msgCatPlayerBaseInfo = player;
  msgCatPlayerEquipInfo = noRecord;
  uiwatching::Instance().show();
}

void ZQLinkManager::onCatPlayerEquipInfoAckG2C(const CatPlayerEquipInfoAckG2C& msg) {
  msgCatPlayerEquipInfo = msg;
  // Shows the window a second time, now that the equipment is there.
  uiwatching::Instance().show();
}

// The item's kind decides which window is asked whether it still awaits an answer. If it doesn't,
// or the item is unknown, the answer is dropped.
void ZQLinkManager::onCatPlayerItemAckG2C(const CatPlayerItemAckG2C& msg) {
  const ItemData record = msg.itemdetail();
  const ZQItem* item = ZQItemManager::Instance().getItem(record);
  if (!item) return;
  // The cast gives both branches the common base, since a conditional expression can't join two
  // different window types by itself.
  const uibase& tip =
      item->isEquip() ? static_cast<uibase&>(uiitemequipinfo::Instance()) : uiiteminfo::Instance();
  if (tip.isAwaited()) UIManager::Instance().showInfoByMsgItem(record, noRecord, {}, uiiteminfo::CSVData);
}

void ZQLinkManager::onCatPlayerItemNtfG2C(const CatPlayerItemNtfG2C& msg) { refused(msg.errorcode()); }

void ZQLinkManager::onCatPlayerPetAckG2C(const CatPlayerPetAckG2C& msg) {
  // An answer without details opens nothing.
  if (msg.has_petdetail()) uipetwatching::Instance().show(msg.petdetail());
}

void ZQLinkManager::onCatPlayerPartnerAckG2C(const CatPlayerPartnerAckG2C& msg) {
  print("onCatPlayerPartnerAckG2C");
  if (msg.has_partnerdetail()) uipartnerwatching::Instance().show(msg.partnerdetail());
}

}  // namespace zq
