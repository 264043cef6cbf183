// The state, and what the player asks of the server.
#include "equip/ZQEquipMain.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/core.enums.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvStar.h"
#include "equip/ZQCsvStarballtopart.h"
#include "equip/ZQEquipStarNew.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/item_protocol.h"
#include "ui/notify.h"

namespace zq {

template class Singleton<ZQEquipMain>;

namespace {

// Taking off a gem and levelling one up carry the same two fields, so one template serves both
// messages.
template <class Request>
void sendForSlot(int part, int slot) {
  Request req;
  req.set_partid(part);
  req.set_index(slot);
  send(req);
}

}  // namespace

// A field that the record leaves out keeps its known value, so a message about the star level
// doesn't reset the strengthening. An empty gem list also counts as left out; a list that is sent
// replaces the old one as a whole.
void PartInfo::merge(const EquipPartInfo& record) {
  part = record.part();
  if (record.has_strengthen()) strengthen = record.strengthen();
  if (record.has_starlv()) starlv = record.starlv();
  if (const auto sent = record.gems(); !sent.empty()) gems.assign(sent.begin(), sent.end());
}

// Assigning a fresh base object clears everything that the servers have told, including any field
// added to ToldEquipment later.
void ZQEquipMain::reset() { static_cast<ToldEquipment&>(*this) = {}; }

// The pointer leads into the stored state, so it shouldn't be kept past a message that may change
// the part.
const PartInfo* ZQEquipMain::getPartInfo(int part) const {
  return isPart(part) && _equipParts[part] ? &*_equipParts[part] : nullptr;
}

const WornPiece& ZQEquipMain::getWornPiece(int part) const {
  return _equipItems[isPart(part) ? part : 0];  // which nothing is worn on
}

ItemData ZQEquipMain::getRecastEquipInfoByPart(int part) const {
  return isPart(part) ? _listRecastEquipInfos[part].value_or(noRecord) : ItemData(noRecord);
}

// Compares ids part by part. getEquipByOnlyId() passes the result straight to getEquipInfo(),
// which answers an invalid part with an empty record.
int ZQEquipMain::_findPart(const UInt64& guid) const {
  for (int part = EquipStartPart; part <= EquipEndPart; ++part)
    if (_equipItems[part] && _equipItems[part].record.guid() == guid) return part;
  return EquipPart::Equip_ErrorPart;
}

// A piece that passes has an equip row and a valid part, so code that has tested a WornPiece may
// use item->equipCsv without another check.
WornPiece ZQEquipMain::_asPiece(const ItemData& record) {
  const ZQItem* item = ZQItemManager::Instance().getItem(record);
  return item && item->equipCsv && isPart(item->getPart()) ? WornPiece{record, item} : WornPiece{};
}

bool ZQEquipMain::isEquipEternal(const ItemData& record) {
  return record.skill().size() >= EternalSkillCount;
}

// The first demand that fails is the one reported, with the value its message needs: a piece for
// level 50 gives a role of level 49 {LevelNotReach, 50}. A profession or level of 0 or less in the
// tables asks for nothing.
ZQEquipMain::Check ZQEquipMain::checkCanEquip(const UInt64& guid) const {
  const WornPiece piece = _asPiece(ZQPackageMain::Instance().getItemByOnlyId(guid));
  if (!piece) return {ECheckEquipResult::NoEquip};
  const ZQActorMain& role = ZQActorMain::Instance();
  if (const int profession = piece.item->equipCsv->iProfessional;
      profession > 0 && profession != role.getProfession())
    return {ECheckEquipResult::ProfessionMismatch, profession};
  if (const int level = piece.item->itemCsv->iLimitLevel; level > 0 && role.getLevel() < level)
    return {ECheckEquipResult::LevelNotReach, level};
  return {ECheckEquipResult::CheckPass};
}

ZQEquipMain::Check ZQEquipMain::checkCanUnEquip(const UInt64& guid) const {
  if (!getEquipByOnlyId(guid)) return {ECheckEquipResult::NoEquip};
  // Package slots count from 1 here; index 0 says that none is free.
  if (ZQPackageMain::Instance().getFirstEmptySlotIndex() == 0) return {ECheckEquipResult::PackageIsFull};
  return {ECheckEquipResult::CheckPass};
}

// CheckPass has no case and so shows no message.
void ZQEquipMain::printErrorInfo(int result, int value) {
  switch (result) {
    case ECheckEquipResult::NoEquip:
      return notify("EquipCheckResult_NoEquip");
    case ECheckEquipResult::ProfessionMismatch:
      return notify("EquipCheckResult_ProfessionMismatch", ZQCommon::getActorProfessionText(value));
    case ECheckEquipResult::LevelNotReach:
      return notify("EquipCheckResult_LevelNotReach", value);
    case ECheckEquipResult::PackageIsFull:
      return notify("EquipCheckResult_PackageIsFull");
  }
}

void ZQEquipMain::equip(const UInt64& guid) {
  if (const auto [result, value] = checkCanEquip(guid); result != ECheckEquipResult::CheckPass)
    return printErrorInfo(result, value);
  EquipReqC2G req;
  req.set_itemguid(guid);
  send(req);
}

void ZQEquipMain::unEquipByPart(int part) {
  // An empty part ends here without a message, before the check could report NoEquip.
  const ItemData worn = getEquipInfo(part);
  if (!worn) return;
  if (const auto [result, value] = checkCanUnEquip(worn.guid()); result != ECheckEquipResult::CheckPass)
    return printErrorInfo(result, value);
  UnEquipReqC2G req;
  req.set_partpos(part);
  send(req);
}

void ZQEquipMain::reqStrengthen(int part, int times) {
  const PartInfo* info = getPartInfo(part);
  if (!info) return;
  // A part at its limit gets the reason as a message, and no request goes out.
  if (const char* limit = _findStrengthenLimit(*info)) return notify(limit);
  StrengthenReqC2G req;
  req.set_partid(part);
  req.set_times(times);
  // Once and ten times together would go further than either button.
  ZQDrovNetwork::Instance().sendAfter(
      req, [part](const StrengthenReqC2G& other) { return other.partid() == part; });
}

// A ball can cover several parts; the first one in its row stands for their star level. An unknown
// ball falls back to the first part.
void ZQEquipMain::reqStar(int ball, int times) {
  const auto* row = ZQEquipStarNew::getBallRow(ball);
  const PartInfo* info = getPartInfo(row ? row->listIPart[0] : EquipStartPart);
  if (!info) return;
  const int level = info->starlv;
  // The test for the largest int comes first because level + 1 would overflow there. Otherwise a
  // missing row for the next level means that the stars are at their end.
  if (level == std::numeric_limits<int>::max() || !ZQCsvStarManager::Instance().getDataByLevel(level + 1))
    return notify("equipmain_starmax");
  if (ZQEquipStarNew::isWaiting(level)) return notify("equipmain_starcurmax");
  StarReqC2G req;
  // The part field of this request carries the number of the ball, not of a part.
  req.set_partid(ball);
  req.set_tims(times);
  send(req);
}

void ZQEquipMain::reqInsertGem(int part, const UInt64& guid) {
  GemUpReqC2G req;
  req.set_partid(part);
  req.set_guid(guid);
  send(req);
}

void ZQEquipMain::reqRemoveGem(int part, int slot) { sendForSlot<GemDownReqC2G>(part, slot); }
void ZQEquipMain::reqPartGemLevelUp(int part, int slot) { sendForSlot<SmartUpgradeGemReqC2G>(part, slot); }
void ZQEquipMain::reqOldRecast() { send(EquipRecastOldDataReqC2G()); }

void ZQEquipMain::reqRecast(int part, const std::vector<int>& locked) {
  // With other locks too, the next result would take the place of one that nobody has seen.
  if (ZQDrovNetwork::Instance().awaitsAnswer<EquipRecastReqC2G>()) return;
  EquipRecastReqC2G req;
  req.set_partid(part);
  // The locked lines go out as they come, counted from 1.
  for (const int line : locked) req.add_index(line);
  send(req);
}

void ZQEquipMain::reqRecastSave(int part) {
  // Nobody has seen a result that is on its way.
  if (ZQDrovNetwork::Instance().awaitsAnswer<EquipRecastReqC2G>()) return;
  // With no rolled lines kept for the part there is nothing to save, and the player is told to
  // recast first.
  if (!getRecastEquipInfoByPart(part)) return notify("equiprecast_needrecast");
  EquipRecastSaveReqC2G req;
  req.set_partid(part);
  send(req);
}

void ZQEquipMain::reqTransfer(const UInt64& guid, const UInt64& costguid) {
  EquipTransSkillReqC2G req;
  req.set_guid(guid);
  req.set_costguid(costguid);
  send(req);
}

}  // namespace zq
