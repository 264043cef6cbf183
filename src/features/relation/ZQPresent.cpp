/*
 * Supplies the gift window with its pages, receivers and texts, and carries a gift from the
 * request to the whisper that follows it. A page is built from the gift table and the bag's
 * counts, then greyed for the chosen receiver; the best entry is picked from listCurItems, and
 * receivers are looked up in listPlayer, so both have to be filled first. reqSendGift notes name
 * and words, which onGiftAckG2C takes back. reset clears the choice, the strangers and the counts,
 * but leaves listPlayer and the pending notes.
 */
#include "relation/ZQPresent.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvPlayeffect.h"
#include "common/Text.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/friendspace_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "relation/ZQCsvFriendlinesslevel.h"
#include "relation/ZQCsvGift.h"
#include "relation/ZQFriend.h"
#include "relation/relation.enums.h"
#include "relation/uipresent.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Null for an item that is no gift, which is what isPresentItem tests.
const ZQCsvGift* giftRow(int item) { return ZQCsvGiftManager::Instance().getDataByID(item); }

}  // namespace

bool ZQPresent::isPresentItem(int item) { return giftRow(item) != nullptr; }

int ZQPresent::getGiftTotalNumById(int item) {
  // Summed in 64 bits, so that many large stacks can't overflow: two of 2000000000 make
  // 4000000000, which is returned as 2147483647.
  std::int64_t total = 0;
  for (const ItemData& stack : ZQPackageMain::Instance().getItemsByItemID(item))
    if (!(stack.status() & EItemStatus::ZQ_ITEM_STATE_CANTDEAL)) total += stack.itemnum();
  return static_cast<int>(std::clamp<std::int64_t>(total, 0, std::numeric_limits<int>::max()));
}

int ZQPresent::getItemNumById(int item) {
  const ItemData stack = ZQPackageMain::Instance().getItemByItemID(item);
  return stack ? stack.itemnum() : 1;
}

std::vector<ZQPresent::Entry> ZQPresent::getItemListByType(int page) {
  std::vector<Entry> entries;
  for (const auto* row : ZQCsvGiftManager::Instance().getDatas()) {
    const int count = getGiftTotalNumById(row->iID);
    const ZQItem* item = ZQItemManager::Instance().getItem(row->iID);
    // An item the player has none of still gets an entry, with a count of 0; sortListItem ranks it
    // behind those he owns.
    if (item && item->isCanGift() && row->iType == page) entries.push_back({row->iID, count});
  }
  return entries;
}

std::vector<ZQPresent::Entry> ZQPresent::getItemListByPlayerIdAndType(std::optional<std::int64_t> player,
                                                                      int page) {
  std::vector<Entry> entries = getItemListByType(page);
  // Without a receiver there is nothing to compare with, and iGray keeps its default of 0.
  if (player)
    for (Entry& entry : entries) entry.iGray = _greyKind(entry.itemid, *player);
  return entries;
}

int ZQPresent::_greyKind(int item, std::int64_t player) const {
  // The item must have a row in the gift table. Entries from getItemListByType do, as they are
  // made from those rows.
  const ZQCsvGift& row = *giftRow(item);
  // The first reason found wins. Friendliness is asked of friends alone, and 0 in the table means
  // no demand; with a demand of 500, a friend at 499 gets NotEnough.
  if (!ZQFriend::Instance().isFriend(player)) {
    if (!row.bCanStranger) return EZQPresentGreyType::Stranger;
  } else if (row.iNeedFriendliness != 0 && getFriendlinessById(player) < row.iNeedFriendliness) {
    return EZQPresentGreyType::NotEnough;
  }
  const Receiver* receiver = getPlayerById(player);
  // The table counts the sexes from 1 and the card from 0, so iSex 2 fits a card with 1, and iSex
  // 0 fits everybody. A receiver who isn't in listPlayer is not tested for it.
  return row.iSex != 0 && receiver && row.iSex - 1 != receiver->card.sex ? EZQPresentGreyType::UnSex
                                                                         : EZQPresentGreyType::None;
}

int ZQPresent::getMostFriendlinessId() const {
  // An explicit choice is returned as it stands, even if its entry is greyed or on another page.
  if (iCurChoseItemId != 0) return iCurChoseItemId;
  const Entry* best = nullptr;
  // One pass for the maximum, so listCurItems needn't be sorted.
  for (const Entry& entry : listCurItems)
    if (entry.iGray == EZQPresentGreyType::None && (!best || sortListItem(entry, *best))) best = &entry;
  return best ? best->itemid : 0;
}

bool ZQPresent::sortListItem(const Entry& a, const Entry& b) {
  const auto worth = [](const Entry& entry) {
    const ZQCsvGift* row = giftRow(entry.itemid);
    // Compared from left to right: owned before not owned, then more friendliness, then the higher
    // id. A gift in the bag worth 10 comes before a missing one worth 500. Equal entries compare
    // as false, which sorting requires.
    return std::tuple(entry.itemnum > 0, row ? row->iFriendliness : 0, entry.itemid);
  };
  return worth(a) > worth(b);
}

// Points into listCurItems, so it must not be kept once that list is refilled.
ZQPresent::Entry* ZQPresent::getNewItemById(int item) {
  const auto at = std::ranges::find(listCurItems, item, &Entry::itemid);
  return at == listCurItems.end() ? nullptr : &*at;
}

int ZQPresent::getChoseItemList(int item) const {
  const auto at = _dicChoseItem.find(item);
  return at == _dicChoseItem.end() ? 1 : std::max(at->second, 1);
}

ZQPresent::GiftList ZQPresent::getGiftList() const {
  GiftList gifts;
  // In ascending order of item id, as the map keeps them, with the counts as they were stored.
  for (const auto& [item, count] : _dicChoseItem) gifts.push_back({item, count});
  return gifts;
}

void ZQPresent::addStrangerList(const PlayerCard& player) {
  // A card without an id or a name serves as the signal to forget all strangers.
  if (player.id == 0 || isNullorEmpty(player.name)) return _listStanger.clear();
  // Removing the old entry first moves a known stranger to the front instead of listing him twice.
  std::erase_if(_listStanger, [&](const Receiver& one) { return one.card.id == player.id; });
  _listStanger.insert(_listStanger.begin(), {player});
}

std::vector<ZQPresent::Receiver> ZQPresent::getPlayerList(std::optional<std::int64_t> target) const {
  std::vector<Receiver> players;
  for (const Relation& one : ZQFriend::Instance().getFriendList())
    players.push_back({one.card(), one.online, one.frienddegree});
  const auto at = std::ranges::find_if(players, [&](const Receiver& one) { return one.card.id == target; });
  const bool isFriend = at != players.end();
  // Brings the target to the front and leaves the order of the others: with C as the target, A B C
  // D becomes C A B D.
  if (isFriend) std::rotate(players.begin(), at, at + 1);
  // Strangers follow the friends when the target is a friend; otherwise they lead, since the
  // target may be one of them.
  players.insert(isFriend ? players.end() : players.begin(), _listStanger.begin(), _listStanger.end());
  return players;
}

// Points into listPlayer and is valid until that list changes. An empty optional equals no id, so
// it finds nobody.
const ZQPresent::Receiver* ZQPresent::getPlayerById(std::optional<std::int64_t> player) const {
  const auto at =
      std::ranges::find_if(listPlayer, [&](const Receiver& one) { return one.card.id == player; });
  return at == listPlayer.end() ? nullptr : &*at;
}

int ZQPresent::getFriendlinessById(std::int64_t player) {
  const Relation* known = ZQFriend::Instance().getReallyFriendData(player);
  return known ? known->frienddegree : 0;
}

std::string ZQPresent::getLvByFriendliness(int friendliness) {
  for (const auto* row : ZQCsvFriendlinesslevelManager::Instance().getDatas()) {
    const auto& range = row->listIRange;
    // Both ends belong to the range, and the first row that fits wins. With 0 to 99 and 100 to
    // 199, a value of 100 gets the second row's name.
    if (range.size() >= 2 && range[0] <= friendliness && friendliness <= range[1]) return row->strText;
  }
  return "1";
}

void ZQPresent::showFriendliness(const UIObject& level, const UIObject& value, int friendliness) {
  level->SetPureText(getLvByFriendliness(friendliness));
  value->SetPureText(formatText("(%d)", friendliness));
}

std::string ZQPresent::getTipsByGiftList(const GiftList& gifts, std::string_view key,
                                         bool withoutName) const {
  if (gifts.empty()) return {};
  std::string named;
  for (const Gift& gift : gifts) {
    const ZQItem* item = ZQItemManager::Instance().getItem(gift.id);
    named += gameText("uipresent_confirmItem", gift.num, item ? item->itemCsv->strName : "");
  }
  // The text under the key gets the gifts alone here, but the receiver's name and then the gifts
  // below, so the key has to suit the flag.
  if (withoutName) return gameText(key, named);
  const Receiver* receiver = getPlayerById(iCurChosePlayerId);
  return gameText(key, receiver ? defuse(receiver->card.name) : "", named);
}

void ZQPresent::reqSendGift(const GiftList& gifts, std::int64_t receiver, const std::string& words) {
  GiftReqC2G req;
  for (const Gift& gift : gifts) {
    GiftData data = req.add_gifts();
    data.set_id(gift.id);
    data.set_num(gift.num);
  }
  req.set_targetid(Int64(receiver));
  req.set_words(words);
  const Receiver* known = getPlayerById(receiver);
  // Noted by name because the answer is matched by its target name. A receiver missing from
  // listPlayer is noted with an empty name.
  _listPending.add(send(req), {known ? known->card.name : "", words});
}

void ZQPresent::onGiftAckG2C(const GiftAckG2C& msg) {
  if (msg.result() != EGiftResult::eGiftResult_Success) {
    // A refused gift gives up its note too, so its words can't go out with a later one.
    _listPending.take();
    return notifyResult("EGiftResult_", msg.result());
  }
  GiftList gifts;
  for (const GiftData& gift : msg.gifts()) gifts.push_back({gift.id(), gift.num()});
  // Words go only to whom they were written.
  const std::string receiver = msg.targetname();
  const auto sent = _listPending.take([&](const Pending& one) { return one.receiver == receiver; });
  std::string words = sent ? sent->strWords : "";
  // If the player wrote nothing, or no note matches the name, a standard sentence about the gifts
  // takes the place of his words.
  if (words.empty()) words = getTipsByGiftList(gifts, "uipresent_saywords", true);
  if (!words.empty()) ZQChat::Instance().sendMsgUserChat(EChatChannel::EChatChannel_Whisper, words, receiver);
}

void ZQPresent::onGiftAckM2C(const GiftAckM2C& msg) {
  // The page is refreshed after success and failure alike.
  uipresent::Instance().refreshItemList(iCurChosePlayerId, ePresentItemType, iCurChoseItemId);
  notifyResult("EGiftResult_", msg.result());
}

void ZQPresent::onShowEffectNtfG2C(const ShowEffectNtfG2C& msg) {
  const auto* row = ZQCsvPlayeffectManager::Instance().getDataByID(msg.id());
  if (!row) return;
  if (row->iType == EPresentEffectType::UI) {
    // A window effect opens only on a map that allows it by iServerEffect; a scene effect has no
    // such condition and plays on the player's own role.
    const auto* map = ZQSceneManager::Instance().csvWorldMap;
    if (map && map->iServerEffect != 0 && row->iUiid != 0)
      ZQOpenUIAction::Instance().openUI(row->iUiid, {msg.param()});
  } else if (row->iType == EPresentEffectType::Scene && row->iEffect != 0) {
    ZQActorMain& role = ZQActorMain::Instance();
    role.playEffect(row->iEffect, role.getID());
  }
}

void ZQPresent::onPopularityNtfG2C(const PopularityNtfG2C& msg) {
  ZQActorMain::Instance().setPopularity(msg.value());
}

void ZQPresent::onGenerousNtfG2C(const GenerousNtfG2C& msg) {
  ZQActorMain::Instance().setGenerous(msg.value());
}

}  // namespace zq
