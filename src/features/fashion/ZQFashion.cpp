/*
 * Keeps the owned pieces by their only id, with a count of copies per kind beside them, and
 * follows the server's messages. Requests for wearing, dyeing and decomposing just send; the state
 * changes when the answer is handled, which then updates the role, the badges or the window.
 * Pieces come and go through add and remove, which keep the two maps in step. The preview lists
 * are apart from this: load fills them from the table, and reset leaves them alone.
 */
#include "fashion/ZQFashion.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "core/ZQCommand.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "fashion/ZQCsvDyeskinconfig.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQFashionConstants.h"
#include "fashion/uifashion.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/fashion_protocol.h"
#include "shared/ZQRPManager.h"
#include "trade/ZQCsvVip.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The part comes from the table row, so a piece without one can't be placed on the role.
void putOnRole(const ZQFashionData& piece) {
  if (!piece.FashionCsv)
    return printLog("ERR", "piece %d can't be worn: there is no fashion %d", piece.nOnlyID, piece.nItemID);
  ZQActorMain::Instance().setFashion(piece.FashionCsv->iPartType, piece.nItemID, piece.listIColor);
}

void equipFashion() { ZQActorMain::Instance().updateAvatar(/*force=*/false, /*fashionOnly=*/true); }

}  // namespace

// A part without previews still gets an empty list, so that a null from getPreviewCsvList means a
// number that is no part.
void ZQFashion::load() {
  for (int part = 1; part <= FashionPart::Fashion_Max; ++part) {
    auto& rows = _dicPreviewFashionCsv[part] = {};
    for (const auto* row : ZQCsvFashionManager::Instance().getDataListByPartType(part))
      if (row->bIsPreview) rows.push_back(row);
    std::ranges::stable_sort(rows, {}, &ZQCsvFashion::iPriority);
  }
}

void ZQFashion::reset() {
  _dicFashionData.clear();
  _dicCopies.clear();
}

// Ids below 1 are refused because 0 stands for nothing worn, and a duplicate is refused before its
// kind is counted, or the copies would outnumber the pieces. The pointer stays good until the
// piece is removed, since a std::map doesn't move its entries.
const ZQFashionData* ZQFashion::add(const FashionData& record) {
  const int id = record.onlyid();
  if (id <= 0 || _dicFashionData.contains(id)) {
    printLog("ERR", "a new piece of fashion can't have the id %d", id);
    return nullptr;
  }
  ++_dicCopies[record.itemid()];
  return &_dicFashionData.emplace(id, record).first->second;
}

// The piece must be in the map, because the result of find is erased unchecked. It is usually the
// map's own entry and dies with the last line, so nothing may read it after that. A kind at zero
// copies is erased too, as existFashionData and getFashionSumScore go by its mere presence.
void ZQFashion::remove(const ZQFashionData& piece) {
  if (--_dicCopies[piece.nItemID] == 0) _dicCopies.erase(piece.nItemID);
  _dicFashionData.erase(_dicFashionData.find(piece.nOnlyID));
}

ZQFashionData* ZQFashion::owned(int onlyID) {
  const auto at = _dicFashionData.find(onlyID);
  if (at != _dicFashionData.end()) return &at->second;
  printLog("ERR", "the wardrobe holds no piece %d", onlyID);
  return nullptr;
}

const ZQFashionData* ZQFashion::getDataByOnlyID(int onlyID) const {
  const auto at = _dicFashionData.find(onlyID);
  return at == _dicFashionData.end() ? nullptr : &at->second;
}

// A kind that is owned but has no row in the table counts as not existing.
bool ZQFashion::existFashionData(int csvID) const {
  return _dicCopies.contains(csvID) && ZQCsvFashionManager::Instance().getDataByID(csvID);
}

std::vector<const ZQFashionData*> ZQFashion::getDataListByFuncType(int part) {
  std::vector<ZQFashionData*> pieces;
  for (auto& [id, piece] : _dicFashionData)
    if (piece.isListed() && piece.FashionCsv->iPartType == part) pieces.push_back(&piece);
  // Copies stay in the order of their ids, or they would swap pages and marks between two listings.
  std::ranges::stable_sort(pieces, {},
                           [](const ZQFashionData* piece) { return piece->FashionCsv->iPriority; });
  // With a count of 2 and four pieces, the first two are marked and the other two lose any mark
  // they had. A count of 0 marks none.
  std::int64_t counting = getAttrPieceCount();
  for (ZQFashionData* piece : pieces) piece->bAddAttr = counting-- > 0;
  return {pieces.begin(), pieces.end()};
}

// A VIP level without a row still lets one piece count.
int ZQFashion::getAttrPieceCount() {
  const auto* vip = ZQCsvVipManager::Instance().getDataByVipLv(ZQActorMain::Instance().getVIPLevel());
  return vip ? vip->iFashionAttr : 1;
}

// The answer 0 can't be mistaken for a piece, since add takes no such id.
int ZQFashion::getEquipFashion(int part) const {
  for (const auto& [id, piece] : _dicFashionData)
    if (piece.bEquip && piece.FashionCsv && piece.FashionCsv->iPartType == part) return id;
  return 0;
}

std::int64_t ZQFashion::getFashionSumScore() const {
  std::int64_t score = 0;
  for (const auto& [kind, copies] : _dicCopies)
    if (const auto* row = ZQCsvFashionManager::Instance().getDataByID(kind)) score += row->iScore;
  return score;
}

// The lookup by kind can't miss, because add counted the kind of each piece in the map.
bool ZQFashion::canDestroy(int onlyID) const {
  const ZQFashionData* piece = getDataByOnlyID(onlyID);
  return piece && _dicCopies.at(piece->nItemID) > 1;
}

// A piece that isn't listed can't be looked at: its badge would never go out.
bool ZQFashion::getRedPoint(std::optional<int> part) const {
  // isListed must come before the test of the part: it is what rules out a piece without a row.
  return std::ranges::any_of(_dicFashionData, [&](const auto& entry) {
    const ZQFashionData& piece = entry.second;
    return piece.bNew && piece.isListed() && (!part || piece.FashionCsv->iPartType == *part);
  });
}

const std::vector<const ZQCsvFashion*>* ZQFashion::getPreviewCsvList(int part) const {
  const auto at = _dicPreviewFashionCsv.find(part);
  return at == _dicPreviewFashionCsv.end() ? nullptr : &at->second;
}

// A row that names no dyes has 0 parts to dye and is passed over quietly; a name that the dye
// table doesn't know is reported.
int ZQFashion::getDyePartNum(const ZQCsvFashion* row) {
  if (!row) return 0;
  if (const auto* dyes = ZQCsvDyeskinconfigManager::Instance().getDataByName(row->strDscName))
    return dyes->iDyePartNum;
  if (!row->strDscName.empty())
    print(formatText("ZQFashion.getDyePartNum error : %d, %s", row->iID, row->strDscName));
  return 0;
}

// The original colour is answered first, so it works for a piece without dyes and for any slot.
// Otherwise colour 1 is the first entry of the slot's list, and a number past its end is logged.
std::optional<std::string> ZQFashion::getDyeColor(const ZQCsvDyeskinconfig* dyes, int slot, int color) {
  if (color == ZQFashionConstants::OriginColorID) return ZQFashionConstants::OriginColor;
  if (!dyes || slot < 1 || slot > ZQFashionConstants::MaxDyeNum) return std::nullopt;
  const auto& colors = slot == 1   ? dyes->listStrPartColor1
                       : slot == 2 ? dyes->listStrPartColor2
                                   : dyes->listStrPartColor3;
  if (color >= 1 && color <= static_cast<int>(colors.size())) return colors[color - 1];
  printLog("ERR", "dyes %s: slot %d has no colour %d", dyes->strName, slot, color);
  return std::nullopt;
}

// The message replaces the whole wardrobe. The old badge condition is removed before the new one
// is set, and the new one holds a check, not a result, so it looks at the pieces as they are when
// it runs.
void ZQFashion::onFashionDataAckG2C(const FashionDataAckG2C& msg) {
  reset();
  for (const FashionData& record : msg.data()) add(record);
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.removeConditions(RPSystem::Fashion);
  badges.updateCondition(RPSystem::Fashion, 0,
                         {.check = [this](const RPCondition&, bool) { return getRedPoint(); }});
  badges.onFashionChange();
  uifashion::Instance().refresh();
}

// A piece without a row is kept, but there is no name to announce it by.
void ZQFashion::onFashionDataAddNtfG2C(const FashionDataAddNtfG2C& msg) {
  for (const FashionData& record : msg.addlist())
    if (const ZQFashionData* piece = add(record); piece && piece->FashionCsv)
      notify("fashiontip_getnewfashion", piece->FashionCsv->strName);
  ZQRPManager::Instance().onFashionChange();
  uifashion::Instance().refresh();
}

// The exchange clears the mark and tells whether it was set, so a second touch sends nothing. An
// id that isn't owned, such as the negative number of a preview, ends here as well.
bool ZQFashion::reqHitNewFahion(int onlyID) {
  const auto at = _dicFashionData.find(onlyID);
  if (at == _dicFashionData.end() || !std::exchange(at->second.bNew, false)) return false;
  HitOneFashionReqC2G req;
  req.set_onlyid(onlyID);
  send(req);
  ZQRPManager::Instance().onFashionChange();
  return true;
}

void ZQFashion::reqFashionEquip(std::optional<int> cloth, std::optional<int> hair, std::optional<int> face,
                                std::optional<int> emotion) {
  FashionEquipReqC2G req;
  if (cloth) req.set_cloth(*cloth);
  if (hair) req.set_hair(*hair);
  if (face) req.set_face(*face);
  if (emotion) req.set_emotion(*emotion);
  send(req);
}

// The message lists what is worn from now on. The first loop has to compare with the old marks to
// find a part that changed, so they are cleared after it and then set again for the listed pieces;
// whatever isn't listed comes off.
void ZQFashion::onFashionEquipAckG2C(const FashionEquipAckG2C& msg) {
  if (refused(msg.ret())) return;
  notify("fashiontip_equipfashion");
  std::vector<ZQFashionData*> worn;
  int changedPart = 0;
  for (const int id : msg.onlyid()) {
    ZQFashionData* piece = owned(id);
    if (!piece) continue;
    worn.push_back(piece);
    if (!piece->bEquip && piece->FashionCsv) changedPart = piece->FashionCsv->iPartType;
  }
  for (auto& [id, piece] : _dicFashionData) piece.bEquip = false;
  for (ZQFashionData* piece : worn) {
    piece->bEquip = true;
    putOnRole(*piece);
  }
  equipFashion();
  uifashion::Instance().refresh();
  if (changedPart == FashionPart::Fashion_Cloth || changedPart == FashionPart::Fashion_Hair)
    uifashion::Instance().onFashionEquip();
  // The editor counts as this runtime too.
  if (ZQGameClient::Instance().getRuntime() == ZQConstants::OS_Win) ZQCommand::Instance().run("avatar");
}

// Slots count from 0 in the message, so slot 3 goes out as 2. A random colour goes out as 0, other
// colour ids as they are.
void ZQFashion::reqFashionColor(int onlyID, int slot, int color) {
  FashionColorReqC2G req;
  req.set_onlyid(onlyID);
  req.set_colorindex(slot - 1);
  req.set_colorid(color == ZQFashionConstants::RandomColorID ? 0 : color);
  send(req);
}

void ZQFashion::onFashionColorAckG2C(const FashionColorAckG2C& msg) {
  if (refused(msg.ret())) return;
  notify("fashiontip_dyesuccess");
  const FashionData record = msg.data();
  const ZQFashionData* before = owned(record.onlyid());
  if (!before) return;
  // Read before remove, which destroys the piece that the pointer leads to.
  const bool counted = before->bAddAttr;
  remove(*before);
  add(record);
  // This can't be null: the id was owned a moment ago and has just been freed, so add takes the
  // record.
  ZQFashionData& piece = *owned(record.onlyid());
  // The record doesn't carry this mark and a new piece starts without it, so it is handed over
  // from the old one.
  piece.bAddAttr = counted;
  if (piece.bEquip && piece.FashionCsv) {
    putOnRole(piece);
    equipFashion();
  }
  uifashion::Instance().refreshSelectFashionItem(piece.nOnlyID);
}

void ZQFashion::reqFashionDecompose(int onlyID) {
  FashionDecomposeReqC2G req;
  req.set_onlyid(onlyID);
  send(req);
}

// The refresh of the window also drops a choice that still points at the removed piece.
void ZQFashion::onFashionDecomposeAckG2C(const FashionDecomposeAckG2C& msg) {
  if (refused(msg.ret())) return;
  if (const ZQFashionData* piece = owned(msg.onlyid())) remove(*piece);
  ZQRPManager::Instance().onFashionChange();
  uifashion::Instance().refresh();
}

}  // namespace zq
