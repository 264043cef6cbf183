/*
 * Keeps the role's worn pieces, the growth of its equipment parts, its star points and the recasts
 * that wait to be saved. Requests arrive through serve(), change this state and the role's bag,
 * and are answered by an ack, by report() for changed parts or by tell() for changed items.
 * Strengthening, stars and gems belong to the part and outlast a change of piece. A waiting recast
 * belongs to the piece and is dropped when that piece is replaced or taken off.
 */
#include "sample/servers/SampleEquip.h"

#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvEquipfake.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQCsvRandomattrcost.h"
#include "equip/ZQCsvStar.h"
#include "equip/ZQCsvStarballtopart.h"
#include "equip/ZQCsvStarmat.h"
#include "equip/ZQCsvStarset.h"
#include "equip/ZQCsvStrengthencost.h"
#include "equip/ZQEquipData.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SamplePurse.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleEquip>("equip");

// Rolled in turn, so that a story can be told again.
struct Roll {
  int type, value, quality;
};
constexpr Roll kRolls[] = {
    {ECharAttr::CharAttr_Hit, 6, EquipQualityType::EquipQuality_Green},
    {ECharAttr::CharAttr_PhysicalAttack, 18, EquipQualityType::EquipQuality_Orange},
    {ECharAttr::CharAttr_MaxHP, 90, EquipQualityType::EquipQuality_Blue},
    {ECharAttr::CharAttr_Crit, 40, EquipQualityType::EquipQuality_Purple},
    {ECharAttr::CharAttr_Dodge, 9, EquipQualityType::EquipQuality_Blue},
    {ECharAttr::CharAttr_SpecAttack1, 1, EquipQualityType::EquipQuality_Purple},
    {ECharAttr::CharAttr_PhysicalDefence, 7, EquipQualityType::EquipQuality_Green},
};

const ZQItem* kindOf(const ItemData& stack) { return ZQItemManager::Instance().getItem(stack); }

const ZQCsvGem* gemRow(int item) { return ZQCsvGemManager::Instance().getDataByGemID(item); }

// The record comes by value but refers to the entry just added to a message, so callers can pass
// add_parts() directly and send the message afterwards.
void write(const PartInfo& info, EquipPartInfo record) {
  record.set_part(info.part);
  record.set_strengthen(info.strengthen);
  record.set_starlv(info.starlv);
  for (const int gem : info.gems) record.add_gems(gem);
}

void tell(int reason, std::initializer_list<ItemData> pieces) {
  ItemChangeAckG2C ack;
  ack.set_reason(reason);
  for (const ItemData& piece : pieces) ack.add_changeitem(piece);
  HeadlessServer::Instance().send(ack);
}

template <class Ack>
Ack result(bool granted) {
  Ack ack;
  ack.set_errorcode(granted ? ESysErrorType::ESuccess : SampleItems::kRefused);
  return ack;
}

template <class Ack>
Ack about(int part) {
  Ack ack;
  ack.set_partid(part);
  return ack;
}

// Turns a yes or no into the list that answer() expects, where an empty list means refused.
std::vector<int> changedIf(bool granted, int part) {
  return granted ? std::vector{part} : std::vector<int>();
}

}  // namespace

SampleEquip::SampleEquip() {
  // Both ends are included. With all entries made up front, parts.contains() can serve elsewhere
  // as the test for a valid part number, and the number stored in the entry is what write() sends.
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part)
    parts[part].part = part;
}

// One ack goes out in either case; answerFirst only decides whether it comes before or after the
// report of the changed parts. A refusal sends no report.
template <class Ack>
void SampleEquip::answer(Ack ack, const std::vector<int>& changed) {
  ack.set_errorcode(changed.empty() ? SampleItems::kRefused : ESysErrorType::ESuccess);
  if (answerFirst) send(ack);
  if (!changed.empty()) report(changed);
  if (!answerFirst) send(ack);
}

void SampleEquip::serve() {
  // Enters the star materials into the contents of SampleItems, each with its amount of
  // kStarPointItem, the item that onGive() turns into star points.
  for (const auto* dust : ZQCsvStarmatManager::Instance().getDatas())
    SampleItems::Instance().contents[dust->iItemID] = {kStarPointItem, dust->iStarPoint};

  on([this](const EquipReqC2G& req) { wear(req.itemguid()); });
  on([this](const UnEquipReqC2G& req) { takeOff(req.partpos()); });
  on([this](const ItemCheckUpReqC2G& req) { identify(req.guid()); });
  on([this](const StrengthenReqC2G& req) {
    answer(about<StrengthenAckG2C>(req.partid()),
           changedIf(strengthen(req.partid(), req.times()), req.partid()));
  });
  on([this](const StarReqC2G& req) { answer(about<StarAckG2C>(req.partid()), raiseBall(req.partid())); });
  on([this](const StartStarMasterReqC2G&) {
    // A break-through changes starMaster and no part. The weapon is named only because an empty
    // list would be answered as a refusal; the report it causes carries the new starMaster.
    answer(StartStarMasterAckG2C(), changedIf(breakThrough(), EquipPart::Equip_Weapon));
  });
  on([this](const GemUpReqC2G& req) {
    const int part = req.partid();
    // A zero guid names no gem and asks for the best ones in the bag; any other guid means that
    // one stack.
    answer(about<GemUpAckG2C>(part),
           changedIf(req.guid() == UInt64::zero ? inlayBest(part) : inlay(part, req.guid()), part));
  });
  on([this](const GemDownReqC2G& req) {
    answer(about<GemDownAckG2C>(req.partid()), changedIf(removeGem(req.partid(), req.index()), req.partid()));
  });
  on([this](const SmartUpgradeGemReqC2G& req) {
    answer(SmartUpgradeGemAckG2C(), changedIf(levelUpGem(req.partid(), req.index()), req.partid()));
  });
  on([this](const EquipRecastOldDataReqC2G&) {
    EquipRecastOldDataAckG2C ack;
    for (const auto& [part, lines] : recasts) ack.add_oldAttr(lines);
    send(ack);
  });
  on([this](const EquipRecastReqC2G& req) {
    const bool granted = recast(req);
    auto ack = result<EquipRecastAckG2C>(granted);
    if (granted) ack.set_newattr(recasts[req.partid()]);
    send(ack);
  });
  on([this](const EquipRecastSaveReqC2G& req) {
    send(result<EquipRecastSaveAckG2C>(saveRecast(req.partid())));
  });
  on([this](const EquipTransSkillReqC2G& req) {
    send(result<EquipTransSkillAckG2C>(transfer(req.guid(), req.costguid())));
  });
}

void SampleEquip::addLines(Terminal& terminal) {
  terminal.add("wear ITEM", "dresses the role in a new piece, in place of what it wears there",
               [this](int item) {
                 const int part = ZQItemManager::Instance().getPartByEquipID(item);
                 if (!ZQEquipMain::isPart(part)) return refuse("that is no equipment");
                 // The former piece is overwritten and does not return to the bag. A recast of it
                 // must go too, or saving it would put its lines on the new piece.
                 worn[part] = newPiece(item);
                 recasts.erase(part);
                 onEnterWorld();
                 return true;
               });
  terminal.add("stars LEVEL", "sets the star level of all parts", [this](int level) {
    std::vector<int> all;
    for (auto& [part, info] : parts) {
      info.starlv = level;
      all.push_back(part);
    }
    report(all);
  });
}

void SampleEquip::onEnterWorld() {
  EquipInfoNtfG2C ntf;
  ntf.set_star(starPoints);
  ntf.set_starmaster(starMaster);
  for (const auto& [part, info] : parts) write(info, ntf.add_parts());
  for (const auto& [part, piece] : worn) ntf.add_equis(piece);
  send(ntf);
}

// Star points become a counter and equipment becomes single pieces with their own guids; for any
// other item it returns false and does nothing. Both amounts are capped per call: 250 swords asked
// for give 100. The cap on points also keeps a huge count within the range of int.
bool SampleEquip::onGive(int item, std::int64_t count, int reason) {
  constexpr std::int64_t kMost = 1'000'000, kMostPieces = 100;
  if (item == kStarPointItem) {
    starPoints += static_cast<int>(std::min(count, kMost));
    report();
    return true;
  }
  if (!ZQCsvEquipManager::Instance().getDataByEquipID(item)) return false;
  for (int i = 0; i < std::min(count, kMostPieces); ++i) role().addStack(newPiece(item), reason);
  return true;
}

ItemData SampleEquip::newPiece(int item) {
  ItemData piece = role().newStack(item, 1);
  const auto* preview = ZQCsvEquipfakeManager::Instance().getDataByEquipID(item);
  // Entries count from 1, and the loop ends at the first one that is not a positive skill id.
  // Without a preview row no skill is added.
  for (int n = 1; preview && entryOf(preview->listISkill, n) > 0; ++n) {
    EquipSkill skill = piece.add_skill();
    skill.set_skillid(entryOf(preview->listISkill, n));
    skill.set_skilllevel(entryOf(preview->listISkillLv, n));
  }
  return piece;
}

// The star points and starMaster go along even when no part changed, which is how onGive()
// announces new points.
void SampleEquip::report(const std::vector<int>& changed) {
  PartChangeNtfG2C ntf;
  ntf.set_star(starPoints);
  ntf.set_starmaster(starMaster);
  for (const int part : changed) write(parts[part], ntf.add_parts());
  send(ntf);
}

ItemData SampleEquip::wornByGuid(const UInt64& guid) const {
  for (const auto& [part, piece] : worn)
    if (piece.guid() == guid) return piece;
  return noRecord;
}

void SampleEquip::wear(const UInt64& guid) {
  const ZQItem* kind = kindOf(role().find(guid));
  if (!kind || !kind->equipCsv) return;
  const int part = kind->getPart();
  // The old piece must reach the bag before its place in worn is overwritten, or it would be lost.
  if (worn.contains(part)) role().put(worn[part]);
  worn[part] = role().lift(guid);
  worn[part].set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
  recasts.erase(part);
  tell(EItemChange::EItemChange_Equip, {worn[part]});
}

void SampleEquip::takeOff(int part) {
  // Extracting removes the entry but keeps the piece alive in the node for the lines below. An
  // empty node means that nothing was worn there.
  const auto piece = worn.extract(part);
  if (!piece) return;
  role().put(piece.mapped());
  recasts.erase(part);
  tell(EItemChange::EItemChange_UnEquip, {piece.mapped()});
}

// As many steps as can be paid; a break-through is a step on its own.
bool SampleEquip::strengthen(int part, int times) {
  if (!parts.contains(part)) return false;
  // A reference, so the loop raises the part itself, and each step looks up its cost at the level
  // reached so far. A break skips the increment, so only steps that are on the bill count.
  int& level = parts[part].strengthen;
  std::vector<SampleCost> bill;
  for (int step = 0; step < times; ++step, ++level) {
    const auto* cost = ZQCsvStrengthencostManager::Instance().getDataByLevel(level);
    // A break-through row is accepted only as the first step. From level 8, with the row of level
    // 10 marked, a request for five steps stops at 10, and the next request can begin with it.
    if (!cost || cost->iNeedMoney == 0 || cost->iNeedLevel > role().level ||
        (cost->bIsBreakThroughLevel && step > 0))
      break;
    // The step is tried on a copy that includes the earlier ones, so the whole sum must be
    // affordable and not just the last step. If it is not, bill still matches the levels gained.
    std::vector<SampleCost> more = bill;
    more.push_back({ZQConstants::MoneyItemID, cost->iNeedMoney});
    for (int n = 1; n <= std::ssize(cost->listINeedMaterial); ++n)
      more.push_back({entryOf(cost->listINeedMaterial, n), entryOf(cost->listINeedCount, n)});
    if (!role().has(more)) break;
    bill = std::move(more);
  }
  return !bill.empty() && role().pay(bill);
}

std::vector<int> SampleEquip::raiseBall(int ball) {
  const auto* row = ZQCsvStarballtopartManager::Instance().getDataByCsvIndex(ball);
  // The first part of the ball stands for all of them: its star level picks the row, the cost is
  // paid once, and then all parts of the ball rise by one.
  const auto* step =
      row ? ZQCsvStarManager::Instance().getDataByLevel(parts[row->listIPart[0]].starlv) : nullptr;
  if (!step || starPoints < step->iNeedCost || starMaster < step->iNeedStarSetLevel) return {};
  starPoints -= step->iNeedCost;
  for (const int part : row->listIPart) ++parts[part].starlv;
  return row->listIPart;
}

bool SampleEquip::breakThrough() {
  // No row for the next level means that the highest is reached. Payment comes first, so a refusal
  // leaves starMaster unchanged.
  const auto* next = ZQCsvStarsetManager::Instance().getDataByLevel(starMaster + 1);
  if (!next || !role().pay({{next->iMat, next->iMatNum}})) return false;
  ++starMaster;
  return true;
}

bool SampleEquip::inlay(int part, const UInt64& guid) {
  const ZQItem* gem = kindOf(role().find(guid));
  // The order matters: the gem's row is read only after canInsertPart() has agreed.
  if (!gem || !gem->canInsertPart(part) || gem->gemCsv->iInsertLevel > role().level) return false;
  std::vector<int>& gems = parts[part].gems;
  // Fills the list up with zeros to the full number of slots and never shortens it. A zero is a
  // free slot, so the search below finds the lowest one, or none when the part is full.
  gems.resize(std::max<std::size_t>(gems.size(), ZQEquipMain::getMaxGemSlotCount()));
  const auto slot = std::ranges::find(gems, 0);
  if (slot == gems.end()) return false;
  *slot = gem->gemCsv->iGemID;
  return role().takeFrom(guid, 1);
}

// Into the free slots, the highest first.
bool SampleEquip::inlayBest(int part) {
  // A list of its own, because inlay() takes gems out of the bag while the loop below is still
  // going through the stacks.
  std::vector<ItemData> stacks = role().bag;
  std::ranges::sort(stacks, std::greater(), [](const ItemData& stack) {
    const ZQCsvGem* gem = gemRow(stack.itemid());
    return gem ? gem->iLevel : 0;
  });
  bool any = false;
  // Stays with a stack until inlay() refuses. With three free slots and two gems in the highest
  // stack, that stack fills two and the next one that fits fills the third.
  for (const ItemData& stack : stacks)
    while (inlay(part, stack.guid())) any = true;
  return any;
}

bool SampleEquip::removeGem(int part, int slot) {
  // Slots count from 1, hence the slot - 1 below. A free slot reads as 0 and is refused, so no
  // item 0 is given to the bag.
  if (!parts.contains(part) || entryOf(parts[part].gems, slot) == 0) return false;
  role().give(std::exchange(parts[part].gems[slot - 1], 0), 1);
  return true;
}

// From gems of the same level and, where those are missing, of the levels below; gold makes up for the rest.
bool SampleEquip::levelUpGem(int part, int slot) {
  const ZQCsvGem* gem = parts.contains(part) ? gemRow(entryOf(parts[part].gems, slot)) : nullptr;
  if (!gem || gem->iComposeTarget == 0) return false;
  const auto [materials, lockGold] = *ZQEquipMain::getGemComposeCost(gem->iGemID);
  std::vector<SampleCost> bill{{gem->iItem, materials}};
  // Counts the gems still lacking at the level being looked at, starting with the one to be made.
  // With iGemNum 2 at both levels and one equal gem in the bag, need is 2, held 1 and missing 1;
  // the level below must then supply 1 * (2 + 1) = 3.
  std::int64_t missing = 1;
  for (const auto* kind = gem; kind && missing > 0;
       kind = ZQEquipData::Instance().getLowerGem(kind->iGemID)) {
    // The inlaid gem is one of those that it takes.
    const std::int64_t need = missing * (kind == gem ? gem->iGemNum : kind->iGemNum + 1);
    const std::int64_t held = std::min(role().count(kind->iGemID), need);
    bill.push_back({kind->iGemID, held});
    missing = need - held;
  }
  // Tested before the exchange, so an upgrade that lacks materials fails without touching any
  // currency. The gold joins the bill afterwards, and pay() decides on the whole.
  if (!role().has(bill)) return false;
  exchangeUpTo(lockGold);
  bill.push_back({ZQConstants::LockGoldItemID, lockGold});
  if (!role().pay(bill)) return false;
  parts[part].gems[slot - 1] = gem->iComposeTarget;
  return true;
}

void SampleEquip::rollLine(ItemData piece) {
  // The counter runs on across pieces, for identifying and recasting alike, and the remainder
  // wraps it: after seven rolls the same row comes again.
  const Roll& roll = kRolls[_rolls++ % std::size(kRolls)];
  EquipAttr line = piece.add_attr();
  line.set_attrtype(roll.type);
  line.set_attrvalue(roll.value);
  line.set_equipqulity(roll.quality);
}

void SampleEquip::identify(const UInt64& guid) {
  const ItemData piece = wornByGuid(guid);
  // Only a worn piece without lines passes, so asking again adds nothing.
  if (!piece || !piece.attr().empty()) return;
  // Half of the maximum, rounded up: a maximum of 5 gives 3 lines, one of 4 gives 2. Recasting can
  // add the others.
  for (int i = 0; i < (kindOf(piece)->equipCsv->iRandomAttrMax + 1) / 2; ++i) rollLine(piece);
  tell(EItemChange::EItemChange_CheckUp, {piece});
}

// Each result has a line more than the piece, while there is room.
bool SampleEquip::recast(const EquipRecastReqC2G& req) {
  if (!worn.contains(req.partid())) return false;
  const ItemData piece = worn[req.partid()];
  const auto* cost = ZQEquipMain::getRecastCost({piece, kindOf(piece)});
  const auto sent = req.index();
  const std::vector<int> locked(sent.begin(), sent.end());
  // The number of locked lines picks the price: none locked reads entry 1 of both count lists, two
  // locked read entry 3.
  if (!cost || !role().pay({{ZQConstants::MoneyItemID, cost->iCostMoney},
                            {cost->iCostItem, entryOf(cost->listICostItemCount, std::ssize(locked) + 1)},
                            {cost->iCostItem2, entryOf(cost->listICostItem2Count, std::ssize(locked) + 1)}}))
    return false;
  // The result goes into a record of its own under the piece's guid, so the worn piece keeps its
  // lines until saveRecast(). Another recast replaces the waiting one.
  ItemData lines;
  lines.set_guid(piece.guid());
  const int had = piece.attr().size();
  // With 3 lines and a maximum of 5 the result has 4; with 5 it stays at 5. Locked numbers count
  // from 1, hence i + 1, and the extra line has no old one to keep.
  for (int i = 0; i < std::min(had + 1, kindOf(piece)->equipCsv->iRandomAttrMax); ++i) {
    if (i < had && std::ranges::count(locked, i + 1) > 0)
      lines.add_attr(piece.attr()[i]);
    else
      rollLine(lines);
  }
  recasts[req.partid()] = lines;
  return true;
}

bool SampleEquip::saveRecast(int part) {
  // Taking the entry out makes a second save fail. The piece in worn is still the one that was
  // recast, because wear() and takeOff() drop the entry.
  const auto saved = recasts.extract(part);
  if (!saved) return false;
  worn[part].clear_attr();
  for (const EquipAttr& line : saved.mapped().attr()) worn[part].add_attr(line);
  tell(EItemChange::EItemChange_EquipRecast, {worn[part]});
  return true;
}

bool SampleEquip::transfer(const UInt64& guid, const UInt64& material) {
  ItemData piece = wornByGuid(guid);
  // The material has to be the same item as the worn piece and must lie in the bag.
  if (!piece || role().find(material).itemid() != piece.itemid()) return false;
  ItemData given = role().lift(material);
  // It has already left the bag and stays only as a record, whose skills are read below and which
  // tell() sends with a count of 0.
  given.set_itemnum(0);
  // The worn piece's skills are replaced, not added to. The local record refers to the piece in
  // worn, so the change lasts.
  piece.clear_skill();
  for (const EquipSkill& skill : given.skill()) piece.add_skill(skill);
  tell(EItemChange::EItemChange_EquipTransSkill, {given, piece});
  return true;
}

}  // namespace zq
