/*
 * Answers the client's requests about the role's bag and potions, and reports changes of the bag
 * and the purse. The handlers set up in serve() find a stack by its guid, look its item up in the
 * csv tables, then take and give through role(). Stacks and money belong to the role, while the
 * number of places, the cool-downs and the potion setting are kept here. onBagChange and
 * onPurseChange carry the new stacks and sums to the client, so choose, compose and split need
 * only return a result.
 */
#include "sample/servers/SampleItems.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "headless/HeadlessHost.h"
#include "item/ZQCsvItem.h"
#include "item/ZQCsvItemchoose.h"
#include "item/ZQCsvItemcompose.h"
#include "item/ZQCsvItemsplit.h"
#include "item/ZQCsvRestore.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/player_protocol.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleItems>("item");

constexpr double kCoolDown = 10;

const ZQCsvItem* itemRow(int item) { return ZQCsvItemManager::Instance().getDataByItemID(item); }
double now() { return HeadlessHost::Instance().getTime(); }

// These servers don't keep the role's HP: they take the client's word for it.
void heal(const ZQCsvRestore& potion) {
  const ZQActorMain& player = ZQActorMain::Instance();
  const int most = player.getHPMax();
  // The percentage is of the full HP, not of the present HP, and the sum is capped. With 900 of
  // 1000 HP, a potion of 50 plus 20 percent gives 900 + 50 + 200 = 1150, cut to 1000.
  const int hp = std::min(most, player.getHP() + potion.iHP + most * potion.iHPPercent / 100);
  HPChangeNtfG2C ntf;
  ntf.set_charid(Int64(player.getID()));
  // The change is what the cap left over, 100 in that case, so that it agrees with the current HP
  // sent beside it.
  ntf.set_changehp(hp - player.getHP());
  ntf.set_curhp(hp);
  HeadlessServer::Instance().send(ntf);
}

template <class Ack>
Ack resultOf(int result) {
  Ack ack;
  ack.set_result(result);
  return ack;
}

}  // namespace

void SampleItems::serve() {
  // No potion is chosen yet, so nobody is reminded of one.
  _potions.mutable_setting().set_hprestorepercent1(70);
  _potions.mutable_setting().set_hprestorepercent2(30);
  on([this](const ChangeAutoRestoreItemSettingReqC2G& req) { _potions.set_setting(req.setting()); });
  on([this](const UseItemReqC2G& req) { use(req); });
  on([this](const UseClientSelectItemReqC2G& req) {
    send(resultOf<UseClientSelectItemAckG2C>(choose(req) ? ESysErrorType::ESuccess : kRefused));
  });
  on([this](const ComposeItemReqC2G& req) { send(resultOf<ComposeItemAckG2C>(compose(req))); });
  on([this](const SplitItemReqC2G& req) { send(resultOf<SplitItemAckG2C>(split(req))); });
  on([this](const ItemCDReqC2G& req) {
    ItemCDAckG2C ack;
    ack.set_itemtype(req.itemtype());
    // Rounded up, so 3.2 left is told as 4 and the client never hears 0 while some time remains.
    // For a type that was never used the map creates an end of 0, which the maximum turns into no
    // cool-down.
    ack.set_cd(static_cast<int>(std::ceil(std::max(0.0, _coolDownEnds[req.itemtype()] - now()))));
    send(ack);
  });
}

void SampleItems::addLines(Terminal& terminal) {
  terminal.add("places COUNT", "the bag has so many", [this](int count) {
    if (count < 0) return refuse("that is no count");
    AddBagPlaceNtfG2C ntf;
    // Stores the count and sends it in one go. A count below the number of stacks removes none of
    // them; it only makes hasRoomFor refuse items that are new to the bag.
    ntf.set_bagsize(places = count);
    send(ntf);
    return true;
  });
}

void SampleItems::onEnterWorld() {
  AllBagItemAckG2C bag;
  bag.set_playerenabled(places);
  for (const ItemData& stack : role().bag) bag.add_item(stack);
  send(bag);
  send(_potions);
}

void SampleItems::onBagChange(const std::vector<ItemData>& stacks, int reason) {
  ItemChangeAckG2C ack;
  ack.set_reason(reason);
  for (const ItemData& stack : stacks) ack.add_changeitem(stack);
  send(ack);
}

// Sends the new total, not the difference. Whatever is neither money nor gold is told as locked
// gold, so another currency would need a branch of its own.
void SampleItems::onPurseChange(int currency, int reason) {
  if (currency == ZQConstants::MoneyItemID) {
    MoneyNtfG2C ntf;
    ntf.set_money(Int64(role().money));
    ntf.set_reason(reason);
    send(ntf);
  } else if (currency == ZQConstants::GoldItemID) {
    GoldChangeNtfG2C ntf;
    ntf.set_gold(static_cast<int>(role().gold));
    send(ntf);
  } else {
    LockGoldChangeNtfG2C ntf;
    ntf.set_lockgold(static_cast<int>(role().lockGold));
    send(ntf);
  }
}

// Currencies take no place, and an item that the bag already holds needs no new one. Only a new
// item is measured against `places`.
bool SampleItems::hasRoomFor(int item) const {
  return SampleRole::isCurrency(item) || role().count(item) > 0 || std::ssize(role().bag) < places;
}

void SampleItems::use(const UseItemReqC2G& req) {
  // The item must be looked up before takeFrom, which may use up the stack that the guid names.
  const ZQCsvItem* item = itemRow(role().find(req.guid()).itemid());
  if (!item || !role().takeFrom(req.guid(), req.usecount())) return;
  if (item->iCDType != 0) _coolDownEnds[item->iCDType] = now() + kCoolDown;
  if (const auto* potion = ZQCsvRestoreManager::Instance().getDataByID(item->iItemID)) heal(*potion);
  // Contents are counted per item used: three of item 311, at 500 each, give 1500 of item 1.
  if (const auto gain = contents.find(item->iItemID); gain != contents.end())
    role().give(gain->second.item, gain->second.count * req.usecount());
}

bool SampleItems::choose(const UseClientSelectItemReqC2G& req) {
  const auto options =
      ZQCsvItemchooseManager::Instance().getDataListByItemID(role().find(req.guid()).itemid());
  std::vector<const ZQCsvItemchoose*> chosen;
  for (const int index : req.index()) {
    const auto option = std::ranges::find(options, index, &ZQCsvItemchoose::iIndex);
    // Refuses an index that the item doesn't offer, one that is named twice, and a reward without
    // room. Nothing has been taken yet, so returning here leaves the bag as it was.
    if (option == options.end() || std::ranges::count(chosen, *option) || !hasRoomFor((*option)->iRewardID))
      return false;
    chosen.push_back(*option);
  }
  // The emptiness test must come first, because front() of an empty list is undefined. The number
  // chosen has to match exactly: with an iMax of 2, one choice is refused just as three are.
  if (options.empty() || std::ssize(chosen) != options.front()->iMax) return false;
  role().takeFrom(req.guid(), 1);
  for (const ZQCsvItemchoose* option : chosen) role().give(option->iRewardID, option->iNum);
  return true;
}

int SampleItems::compose(const ComposeItemReqC2G& req) {
  const auto* recipe = ZQCsvItemcomposeManager::Instance().getDataByID(req.formulaid());
  // Held in 64 bits so that the costs and the product multiplied by it below are not computed in
  // int.
  const std::int64_t times = req.composenum();
  if (!recipe || times <= 0) return EComposeSplit_Result::EComposeSplit_Invalid;
  if (!hasRoomFor(recipe->iProduct)) return EComposeSplit_Result::EComposeSplit_LackBagPlace;
  // Money is tested alone first, so that a later failure of pay(), which gets money and materials
  // in one list, can be answered as a lack of material.
  std::vector<SampleCost> costs = {{ZQConstants::MoneyItemID, Int64(recipe->n64NeedMoney).value() * times}};
  if (!role().has(costs)) return EComposeSplit_Result::EComposeSplit_LackMoney;
  // entryOf counts from 1, hence the loop up to and including the size. A material needed twice,
  // composed three times, costs 6.
  for (int n = 1; n <= std::ssize(recipe->listINeedItems); ++n)
    costs.push_back({entryOf(recipe->listINeedItems, n), entryOf(recipe->listINeedItemCounts, n) * times});
  if (!role().pay(costs)) return EComposeSplit_Result::EComposeSplit_LackMaterial;
  role().give(recipe->iProduct, recipe->iProductCount * times);
  return EComposeSplit_Result::EComposeSplit_Success;
}

std::vector<SampleCost> SampleItems::partsOf(int item, int count) {
  const ZQCsvItem* row = itemRow(item);
  // The item's row leads to its split row through iResolveID. A missing row, or an item that can't
  // be resolved, leaves this null and the result empty, which split() answers as invalid.
  const auto* split =
      row && row->bCanResolve ? ZQCsvItemsplitManager::Instance().getDataByID(row->iResolveID) : nullptr;
  std::vector<SampleCost> parts;
  for (int n = 1; split && n <= std::ssize(split->listIOutItemID); ++n)
    parts.push_back(
        {entryOf(split->listIOutItemID, n), std::int64_t{entryOf(split->listIOutItemNum, n)} * count});
  return parts;
}

int SampleItems::split(const SplitItemReqC2G& req) {
  // Worked out before the stack is taken, since its item id is read from that stack.
  const auto parts = partsOf(role().find(req.onlyint()).itemid(), req.splitnum());
  if (parts.empty()) return EComposeSplit_Result::EComposeSplit_Invalid;
  if (!role().takeFrom(req.onlyint(), req.splitnum()))
    return EComposeSplit_Result::EComposeSplit_LackMaterial;
  for (const SampleCost& part : parts) role().give(part.item, part.count);
  return EComposeSplit_Result::EComposeSplit_Success;
}

}  // namespace zq
