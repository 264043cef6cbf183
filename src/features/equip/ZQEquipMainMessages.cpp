// What the server tells. An answer only says how a request went: the changes come as part notices and item
// changes, before it or after it.
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "equip/ZQEquipStarNew.h"
#include "equip/uibatchesofpromotion.h"
#include "equip/uiequipchangeskill.h"
#include "equip/uiequipgemcompose.h"
#include "equip/uiequipmain.h"
#include "equip/uiequipmastershow.h"
#include "equip/uiequiprandompro.h"
#include "equip/uiequipstarnew.h"
#include "equip/uiequipstrengthen.h"
#include "equip/uiitemequipinfo.h"
#include "host/Effects.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "item/ZQRecycle.h"
#include "item/uipackage.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "protocol/item_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

void playStarMasterEffect() {
  ZQActorMain::Instance().playStarMasterEffect(ZQConfig::Instance().fStarEffectCDTime);
}

// Used for every line of the promotion popup in _applyPartChanges, so that a part bears the same
// label whether it was raised or is only listed as being at a break-through level.
std::string promotionLabel(int part) {
  return gameText("equip_quickstrengthen", ZQCommon::getEquipTypeText(part));
}

void showPiecesMoved() {
  if (uipackage& bag = uipackage::Instance(); bag.IsShow()) {
    bag.refreshItems();
    bag.refreshEquip();
  }
  uiequipmain::Instance().refresh();
}

// The player may have chosen another piece since.
void showRecast(bool flyIn) {
  // A fly-in is forced before the refresh, so that the refresh already finds the request. Callers
  // pass false when lines merely changed, which leaves the choice to the page.
  uiequiprandompro& page = uiequiprandompro::Instance();
  if (flyIn) page.forceFlyIn();
  page.refresh();
  uipackage::Instance().refreshEquipRecastRP();
}

// `to` comes by value and nothing is returned, so the new lines reach the worn piece only through
// the record that the copy shares with it. The comparison has to come first: if both stand for one
// record, clearing `to` would also empty `from` before it is read.
void copyLines(const ItemData& from, ItemData to) {
  if (from == to) return;
  to.clear_attr();
  for (const EquipAttr& line : from.attr()) to.add_attr(line);
}

// Same rules as copyLines, but for the skills alone. The piece's random lines stay as they are.
void copySkills(const ItemData& from, ItemData to) {
  if (from == to) return;
  to.clear_skill();
  for (const EquipSkill& skill : from.skill()) to.add_skill(skill);
}

}  // namespace

// Rebuilds the whole equipment state from a full notice. The reset comes first, so nothing of the
// former state may be read after it and everything set below survives. The avatar and the red
// point conditions come last, because both depend on the parts and pieces filled in above.
void ZQEquipMain::onEquipInfoNtfG2C(const EquipInfoNtfG2C& msg) {
  reset();
  iStarPoint = msg.star();
  ZQActorMain& role = ZQActorMain::Instance();
  role.setStarMaster(msg.starmaster());
  if (msg.starmaster() != 0) {
    playStarMasterEffect();
    ZQEquipStarNew::Instance().reqSyncClientEffectTime(serverTime());
  }
  // Each part starts from a fresh PartInfo, unlike in _applyPartChanges, which merges into the one
  // that is there. Records with a part number out of range are dropped.
  for (const EquipPartInfo& record : msg.parts())
    if (isPart(record.part())) _equipParts[record.part()].emplace(PartInfo{}).merge(record);
  // The piece that _exchangePiece hands back is ignored here: this is a first filling, and nothing
  // goes to the bag as it does in _wear.
  for (const ItemData& record : msg.equis())
    if (const WornPiece piece = _asPiece(record)) _exchangePiece(piece.item->getPart(), piece);
  role.updateAvatar();
  initRPCondition();
}

void ZQEquipMain::onPartChangeNtfG2C(const PartChangeNtfG2C& msg) {
  if (msg.has_star()) {
    // Widened to 64 bits so that the subtraction can't overflow. Only a gain is told: going from
    // 120 to 150 announces 30, while paying and falling from 150 to 90 announces nothing. The old
    // value must still be in iStarPoint here.
    if (const auto gain = std::int64_t{msg.star()} - iStarPoint; gain > 0) notify("equip_starpointadd", gain);
    iStarPoint = msg.star();
  }
  if (msg.has_starmaster()) {
    ZQActorMain& role = ZQActorMain::Instance();
    role.setStarMaster(msg.starmaster());
    // A start time other than 0 means that the effect already runs, and it isn't started again.
    if (role.getStarEffectStartTime() == 0) playStarMasterEffect();
  }
  if (!msg.parts().empty()) {
    // Both master levels are worked out from the parts as they stand, so they must be read before
    // _applyPartChanges alters them. Comparing afterwards shows a master only when it has risen,
    // not when gems were taken out and it fell.
    const int strengthenMaster = getStrengthenSetLevel(), gemMaster = getGemSetLevel();
    _applyPartChanges(msg);
    CS_PlaySound("audio/audio_ui_common_xiangqianbaoshi.bundle");
    std::vector<MasterKind> risen;
    if (getStrengthenSetLevel() > strengthenMaster) risen.push_back(MasterKind::Strengthen);
    if (getGemSetLevel() > gemMaster) risen.push_back(MasterKind::Gem);
    uiequipmastershow::Instance().show(risen);
    uiequipmain::Instance().refresh();
  }
  // A raise's answer may have come first, and star points come without one.
  uiequipstarnew::Instance().refresh();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::BreakStar);
}

// Merges each changed part and fills the promotion popup. The first pass lists the parts whose
// strengthen level changed. The second adds the other parts that stand at a break-through level,
// but only when something was strengthened.
void ZQEquipMain::_applyPartChanges(const PartChangeNtfG2C& msg) {
  auto& popup = uibatchesofpromotion::Instance();
  ByPart<bool> strengthened{};
  std::optional<int> breakPart;
  for (const EquipPartInfo& record : msg.parts()) {
    const int part = record.part();
    // A part without info yet is skipped: this notice changes parts but doesn't create them.
    if (!getPartInfo(part)) continue;
    PartInfo& info = *_equipParts[part];
    // Taken before the merge, which overwrites the level in place.
    const int before = info.strengthen;
    info.merge(record);
    if (info.strengthen != before) {
      strengthened[part] = true;
      popup.addCommon(promotionLabel(part), std::to_string(before), std::to_string(info.strengthen));
      // The first changed part to land on a break-through level wins, in the order of the message.
      // Only if there is none does the second pass choose, and then it takes the lowest part
      // number.
      if (!breakPart && ZQEquipData::isBreakThroughLevel(info.strengthen)) breakPart = part;
    }
    _updateCondition(part);
  }
  // A notice about gems or stars alone ends here and leaves the popup untouched.
  if (std::ranges::count(strengthened, true) == 0) return;

  for (int part = EquipStartPart; part <= EquipEndPart; ++part) {
    const PartInfo* info = getPartInfo(part);
    if (strengthened[part] || !info || !ZQEquipData::isBreakThroughLevel(info->strengthen)) continue;
    popup.addStrength(promotionLabel(part), std::to_string(info->strengthen));
    if (!breakPart) breakPart = part;
  }
  if (breakPart) popup.showBreak(*breakPart);
}

// Sorts item changes by their reason. Recast, skill transfer and check-up share _changeWornPieces,
// and its result decides on the screens: when none of the changed items is worn, no page is
// refreshed. Other reasons return before the avatar is updated.
void ZQEquipMain::onItemChangeAckG2C(int reason, const std::vector<ItemData>& changed) {
  if (changed.empty()) return;
  switch (reason) {
    case EItemChange::EItemChange_Equip:
      _wear(changed);
      break;
    case EItemChange::EItemChange_UnEquip:
      _takeOff(changed);
      break;
    case EItemChange::EItemChange_EquipRecast:
      if (isPart(_changeWornPieces(reason, changed))) showRecast(false);
      break;
    case EItemChange::EItemChange_EquipTransSkill:
      if (const int part = _changeWornPieces(reason, changed); isPart(part))
        uiequipmain::Instance().onEquipOptResult(uiequipmain::Transfer, part);
      break;
    case EItemChange::EItemChange_CheckUp:
      if (const int part = _changeWornPieces(reason, changed); isPart(part)) {
        uipackage::Instance().refreshEquipRecastRP();
        if (auto& tip = uiitemequipinfo::Instance(); tip.IsShow()) tip.showCheckupResult(getEquipInfo(part));
      }
      break;
    default:
      return;
  }
  ZQActorMain::Instance().updateAvatar();
}

// Puts a piece, or an empty one to clear the place, at `part` and returns what was there, so the
// caller decides where the old piece goes. `part` must be a valid part, as it indexes the lists
// unchecked. The weapon id is read before the piece is moved away.
WornPiece ZQEquipMain::_exchangePiece(int part, WornPiece piece) {
  if (part == EquipPart::Equip_Weapon) ZQActorMain::Instance().setWeaponID(piece.record.itemid());
  // Saving it would give the new piece the lines rolled for the old one.
  _listRecastEquipInfos[part].reset();
  return std::exchange(_equipItems[part], std::move(piece));
}

void ZQEquipMain::_wear(const std::vector<ItemData>& changed) {
  ZQPackageMain& bag = ZQPackageMain::Instance();
  for (const ItemData& record : changed) {
    const WornPiece piece = _asPiece(record);
    // A piece already worn is skipped. Without this, a repeated notice would exchange the piece
    // for itself and put a copy in the bag.
    if (!piece || getEquipByOnlyId(record.guid())) continue;
    const int part = piece.item->getPart();
    if (const WornPiece replaced = _exchangePiece(part, piece)) {
      // Added to the bag before the request below, which names the piece by its guid. It is broken
      // down only if the new piece scores strictly higher and the old one is below purple; at
      // equal scores it stays.
      bag.addItem(replaced.record);
      if (getEquipQuickUseScore(record) > getEquipQuickUseScore(replaced.record) &&
          replaced.item->itemCsv->iQuality < EquipQualityType::EquipQuality_Purple)
        ZQRecycle::Instance().reqDecomposeItem(replaced.record.guid(), 1);
    }
    _updateCondition(part);
  }
  showPiecesMoved();
  CS_PlaySound("audio/audio_ui_common_chuanshangzhuangbei.bundle");
}

void ZQEquipMain::_takeOff(const std::vector<ItemData>& changed) {
  for (const ItemData& record : changed) {
    const int part = _findPart(record.guid());
    if (!isPart(part)) continue;
    // The record kept at the place goes to the bag, not the one in the message. A guid that isn't
    // worn was skipped above, so a repeated notice adds nothing twice.
    ZQPackageMain::Instance().addItem(_exchangePiece(part, {}).record);
    _updateCondition(part);
  }
  showPiecesMoved();
}

// Copies the changed lines or skills onto the worn pieces with the same guid. Returns the last
// part changed, or Equip_ErrorPart when none of the items is worn, so callers must test the result
// with isPart.
int ZQEquipMain::_changeWornPieces(int reason, const std::vector<ItemData>& changed) {
  int last = EquipPart::Equip_ErrorPart;
  for (const ItemData& record : changed) {
    const int part = _findPart(record.guid());
    if (!isPart(part)) continue;
    if (reason == EItemChange::EItemChange_EquipTransSkill)
      copySkills(record, getEquipInfo(part));
    else
      copyLines(record, getEquipInfo(part));
    // Only a recast uses up the pending result. A check-up changes the lines too, but leaves it
    // waiting.
    if (reason == EItemChange::EItemChange_EquipRecast) _listRecastEquipInfos[part].reset();
    _updateCondition(part);
    last = part;
  }
  return last;
}

void ZQEquipMain::onStrengthenAckG2C(const StrengthenAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  uiequipmain::Instance().onEquipOptResult(uiequipmain::Strengthen, msg.partid());
  uiequipstrengthen::Instance().showSuccess(msg.partid());
}

void ZQEquipMain::onStarAckG2C(const StarAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  notify("EquipStar_Success");
  uiequipstarnew& balls = uiequipstarnew::Instance();
  if (!balls.IsShow()) return;
  // Refreshed before the effect plays, so that the effect runs over the balls as they are now.
  balls.refresh();
  balls.playUpStarEffectByIndex(msg.partid());
  uimainsystembutton::Instance().refreshRedpoint();
}

void ZQEquipMain::onGemUpAckG2C(const GemUpAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  notify("EquipGem_Insert");
  uiequipmain::Instance().onEquipOptResult(uiequipmain::Gem, msg.partid());
}

void ZQEquipMain::onGemDownAckG2C(const GemDownAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  notify("EquipGem_Remove");
  uiequipmain::Instance().onEquipOptResult(uiequipmain::Gem, msg.partid());
}

void ZQEquipMain::onSmartUpgradeGemAckG2C(const SmartUpgradeGemAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  notify("smartupgradegem_success");
  if (auto& popup = uiequipgemcompose::Instance(); popup.IsShow()) popup.SetShow(false);
}

// Files a recast result under the part that wears the piece with its guid, replacing an earlier
// result for that part. A result for a piece that isn't worn is dropped, and the invalid part
// returned tells the caller so.
int ZQEquipMain::_keepRecast(const ItemData& result) {
  const int part = _findPart(result.guid());
  if (!isPart(part)) return part;
  // With its item id it scores like any piece.
  ItemData& pending = _listRecastEquipInfos[part].emplace();
  pending.copy(result);
  pending.set_itemid(getEquipInfo(part).itemid());
  return part;
}

void ZQEquipMain::onEquipRecastAckG2C(const EquipRecastAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  notify("EquipRecast_Success");
  if (!msg.has_newattr()) return;
  const int part = _keepRecast(msg.newattr());
  if (!isPart(part)) return;
  ZQRPManager::Instance().checkCondition(RPSystem::EquipRecast, part, true);
  // The result flies in only when the page shows the very part that was recast.
  showRecast(part == uiequiprandompro::Instance().getPart());
}

void ZQEquipMain::onEquipRecastOldDataAckG2C(const EquipRecastOldDataAckG2C& msg) {
  // The answer holds the full set of unsaved results, so all older ones are dropped first.
  _listRecastEquipInfos = {};
  for (const ItemData& result : msg.oldAttr()) _keepRecast(result);
  showRecast(true);
}

// The return value is left unused on purpose: on success the new lines arrive as an item change
// with the recast reason, and _changeWornPieces then clears the pending result.
void ZQEquipMain::onEquipRecastSaveAckG2C(const EquipRecastSaveAckG2C& msg) { refused(msg.errorcode()); }

void ZQEquipMain::onEquipTransSkillAckG2C(const EquipTransSkillAckG2C& msg) {
  uiequipchangeskill& page = uiequipchangeskill::Instance();
  // A refusal must end the transfer on the page too, since no item change will follow to do it.
  if (refused(msg.errorcode())) return page.endTransfer();
  page.showSuccess();
}

}  // namespace zq
