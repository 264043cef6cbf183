/*
 * Draws one or two panels about equipment and runs the buttons under them. showInfo decides
 * between a single piece and a comparison and stores, for each side, the piece, its table data and
 * its part; refresh, the marks and the button handlers all work from that stored state. In a
 * comparison the left side always holds the worn piece and the right side the one asked about.
 * Buttons act on the record as it is when pressed, so a piece that has gone in the meantime is not
 * acted on.
 */
#include "equip/uiitemequipinfo.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvEquipfake.h"
#include "equip/uiequiprandompro.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiiteminfo.h"
#include "shared/ZQRPManager.h"
#include "task/ZQNoviceManager.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

// Where the panels stand in a comparison.
constexpr double kLeftX = -369, kRightX = 392, kAreaHeight = 1071;
// Below this level a player who has just identified a piece is not offered to take it off.
constexpr int kTakeOffAfterCheckupLevel = 40;
constexpr int kRecastHelp = 694;

// What the table shows of a piece that nobody holds.
ItemData previewRecord(int itemId) {
  // An item without a row here gives noRecord, so it is shown from its table data alone.
  const auto* row = ZQCsvEquipfakeManager::Instance().getDataByEquipID(itemId);
  if (!row) return noRecord;
  ItemData record;
  record.set_itemid(itemId);
  record.set_itemnum(1);
  // Entries are counted from 1, and the first id not above zero ends the list: ids 5, 7, 0, 9 give
  // two skills.
  for (int n = 1; entryOf(row->listISkill, n) > 0; ++n) {
    EquipSkill skill = record.add_skill();
    skill.set_skillid(entryOf(row->listISkill, n));
    skill.set_skilllevel(entryOf(row->listISkillLv, n));
  }
  // The only way out is a name that maps to CharAttr_Invalid, so entryOf must give such a name
  // once n is past the end of the list.
  for (int n = 1;; ++n) {
    const int type = ZQCommon::getCharAttrByName(entryOf(row->listStrPro, n));
    if (type == ECharAttr::CharAttr_Invalid) return record;
    EquipAttr line = record.add_attr();
    line.set_attrtype(type);
    line.set_attrvalue(entryOf(row->listIValue, n));
    line.set_equipqulity(entryOf(row->listIQuality, n));
  }
}

// The bag is searched before the worn pieces; a guid found in neither gives an empty record.
ItemData findOwn(const UInt64& guid) {
  const ItemData inBag = ZQPackageMain::Instance().getItemByOnlyId(guid);
  return inBag ? inBag : ZQEquipMain::Instance().getEquipByOnlyId(guid);
}

// The result may point into the given optional, so that must outlive its use. refresh passes
// members, not temporaries.
const PartInfo* partFor(const ZQItem& item, const std::optional<PartInfo>& given) {
  return given ? &*given : ZQEquipMain::Instance().getPartInfo(item.getPart());
}

bool hasRandomLines(const ZQItem& item) {
  return item.itemCsv->iQuality >= EquipQualityType::EquipQuality_Blue;
}

// Only switches buttons on; _refreshButtons has hidden them before. The second stays hidden for an
// item without a function, and for a bound piece whose function is the auction.
void showBagButtons(const EquipTipPanel& panel, const ZQItem& item, const ItemData& record) {
  panel.first.show(gameText("Equip_PutOn"));
  const int function = item.getSubFunc();
  if (function != EItemFunction::None && !(function == EItemFunction::Auction && isBound(record)))
    panel.second.show(ZQCommon::getItemFunctionText(function));
}

}  // namespace

// A record counts as the player's own only if looking up its guid gives an equal record. Then just
// the guid is kept and record() sees later changes; a preview or another player's piece is kept as
// it was given.
uiitemequipinfo::Piece::Piece(const ItemData& record) {
  if (record && findOwn(record.guid()) == record)
    _ownGuid = record.guid();
  else
    _foreign = record;
}

// For an own piece this is empty once it is neither in the bag nor worn, so callers must test the
// result.
ItemData uiitemequipinfo::Piece::record() const { return _ownGuid ? findOwn(*_ownGuid) : _foreign; }

void uiitemequipinfo::onInit() {
// The controls of the right panel have the names of the left one's, with "contrast" behind them.
#define PANEL(side)                                                                               \
  EquipTipPanel{                                                                                  \
      .background = _iteminfo_bg##side,                                                           \
      .content = _uilist_equipcontent##side,                                                      \
      .name = _text_itemname##side,                                                               \
      .qualityFrame = _image_icon_qualitybg##side,                                                \
      .icon = _image_icon##side,                                                                  \
      .bound = _image_bind##side,                                                                 \
      .score = _text_score##side,                                                                 \
      .profession = _text_pro##side,                                                              \
      .level = _text_level##side,                                                                 \
      .type = _text_type##side,                                                                   \
      .baseLines = {_text_baseattr1##side, _text_baseattr2##side, _text_baseattr3##side},         \
      .randomLines = {_group_randomattr##side, _uilist_randomattr##side, _text_randomattr##side}, \
      .skills = {_group_addskill##side, _uilist_addskill##side},                                  \
      .gems = {_group_gem##side, _uilist_gem##side},                                              \
      .set = {_group_set##side, _uilist_setattr##side, _text_set##side},                          \
      .randomScore = _text_randomattrscore##side,                                                 \
      .better = _image_up##side,                                                                  \
      .worse = _image_down##side,                                                                 \
      .first = {_button_1##side, _text_button1##side},                                            \
      .second = {_button_2##side, _text_button2##side},                                           \
  }
  // With an empty argument the pasted names stay as they are, as in _button_1; with contrast they
  // become _button_1contrast. A control added to the macro must therefore exist under both names.
  _left = PANEL();
  _right = PANEL(contrast);
#undef PANEL
}

void uiitemequipinfo::showInfo(const ZQItem& item, const ItemData& record, const EquipPartInfo& part,
                               int showType, const UIObject& anchor, bool quickUse) {
  // Anything but equipment with a table row is ignored, and a tooltip already open stays
  // unchanged.
  if (!item.isEquip() || !item.equipCsv) return;
  _iShowType = showType;
  _showByQuickUse = quickUse;
  const WornPiece& worn = ZQEquipMain::Instance().getWornPiece(item.getPart());
  // Comparing needs a real record, not a preview, and a piece worn on the same part. The three
  // show types named here always get the single panel.
  bShowContrast = record && worn && showType != uiiteminfo::CSVData && showType != uiiteminfo::EquipOnPart &&
                  showType != uiiteminfo::ItemWithNoButton;

  // Left empty, this makes partFor fall back to the player's own part.
  std::optional<PartInfo> given;
  if (part) given.emplace(PartInfo{}).merge(part);
  const Piece piece(record ? record : previewRecord(item.itemCsv->iItemID));
  // In a comparison the worn piece takes the left side and pushes the requested one to the right.
  // The given part goes with the requested piece, while the left gets nullopt and so the player's
  // own part.
  _item = bShowContrast ? Piece(worn.record) : piece;
  _itemData = bShowContrast ? worn.item : &item;
  _partInfo = bShowContrast ? std::nullopt : given;
  _itemContrast = bShowContrast ? piece : Piece();
  // Null outside a comparison, so code that reads it must check bShowContrast first.
  _itemDataContrast = bShowContrast ? &item : nullptr;
  _partInfoContrast = given;

  // Only a single panel is placed beside the anchor; for a comparison refresh sets fixed
  // positions.
  if (!bShowContrast) UIManager::Instance().addPopup(*this, anchor);
  showOrRedraw();
}

void uiitemequipinfo::showTransfer(const UInt64& wornGuid, const UInt64& newGuid) {
  const ItemData worn = ZQEquipMain::Instance().getEquipByOnlyId(wornGuid);
  const ZQItem* item = ZQItemManager::Instance().getItem(worn);
  // The new guid is only tested against zero; the tooltip itself is about the worn piece.
  if (item && newGuid != UInt64::zero) showInfo(*item, worn, noRecord, uiiteminfo::EquipTransfer, {});
}

void uiitemequipinfo::showCheckupResult(const ItemData& record) {
  const ItemData shown = _item.record();
  // The answer may come after the tooltip was closed or turned to another piece; it is then
  // dropped.
  if (!IsShow() || !shown || !record || shown.guid() != record.guid()) return;
  // The piece is built again from the new record, because the buttons below decide by its
  // attributes.
  _item = Piece(record);
  _left.fillRandomLines(*_itemData->equipCsv, record);
  _left.randomLines.list->PlayFlyIn();
  _refreshButtons(true);
}

// The popup is moved after refresh, since only then is the panel laid out with its new content.
void uiitemequipinfo::onShow() {
  refresh();
  if (!bShowContrast) UIManager::Instance().onPopupReposition(*this);
}

void uiitemequipinfo::refresh() {
  if (!_itemData) return SetShow(false);
  _left.fill(*_itemData, _item.record(), partFor(*_itemData, _partInfo));
  const double leftHeight = _left.layOut();
  _right.background->SetActive(bShowContrast);
  if (bShowContrast) {
    _right.fill(*_itemDataContrast, _itemContrast.record(), partFor(*_itemDataContrast, _partInfoContrast));
    // Centres each panel by its own height: one of 471 in the area of 1071 starts at (1071 - 471)
    // / 2 = 300. The height is known only after fill and layOut.
    _left.background->SetPos(kLeftX, (kAreaHeight - leftHeight) / 2);
    _right.background->SetPos(kRightX, (kAreaHeight - _right.layOut()) / 2);
  }
  _refreshMarks();
  _refreshButtons(false);
}

void uiitemequipinfo::_refreshMarks() {
  _image_equiped->SetActive(_isStillWorn());
  const ItemData worn = _item.record(), offered = _itemContrast.record();
  // The order is that of the offered piece against the worn one. With 1200 offered and 1000 worn
  // it is greater, so the right panel is marked better and the left worse. If either record is
  // missing it counts as equal and all four marks are hidden.
  const auto order = worn && offered ? ZQEquipMain::getEquipQuickUseScore(offered) <=>
                                           ZQEquipMain::getEquipQuickUseScore(worn)
                                     : std::strong_ordering::equal;
  _left.better->SetActive(order < 0);
  _left.worse->SetActive(order > 0);
  _right.better->SetActive(order > 0);
  _right.worse->SetActive(order < 0);

  // Outside a comparison the offered record is empty, so there is no skill to announce.
  const bool newSkill = _showByQuickUse && !offered.skill().empty();
  _fx_newskill->SetActive(newSkill);
  if (newSkill) _fx_newskill->ReplayParticle();
  const bool highlight = _showByQuickUse && bShowContrast && _isBagPiece();
  _group_kuang->SetActive(highlight);
  if (highlight) _group_kuang->PlayAnimator("");
}

bool uiitemequipinfo::_isBagPiece() const { return _iShowType == uiiteminfo::ItemInBag; }

bool uiitemequipinfo::_offersWornActions() const {
  return _iShowType == uiiteminfo::EquipOnPart || (bShowContrast && _isBagPiece());
}

// Looks among the worn pieces only; a piece that has been moved to the bag no longer counts.
bool uiitemequipinfo::_isStillWorn() const {
  const ItemData shown = _item.record();
  return shown && ZQEquipMain::Instance().getEquipByOnlyId(shown.guid());
}

void uiitemequipinfo::_refreshButtons(bool afterCheckup) {
  // Everything is hidden first, because the code below only shows buttons. A button left from the
  // previous piece would otherwise remain.
  for (const UIObject& control : {_button_1, _button_2, _button_1contrast, _button_2contrast, _group_kuang_2})
    control->SetActive(false);
  _image_redpoint2->SetActive(
      ZQRPManager::Instance().checkCondition(RPSystem::EquipRecast, _itemData->getPart(), true));
  // Both groups can apply at once: comparing a bag piece gives the left panel the worn actions and
  // the right one the bag actions.
  if (_offersWornActions()) _showWornButtons(afterCheckup);
  if (!_isBagPiece()) return;
  if (bShowContrast)
    showBagButtons(_right, *_itemDataContrast, _itemContrast.record());
  else
    showBagButtons(_left, *_itemData, _item.record());
}

void uiitemequipinfo::_showWornButtons(bool afterCheckup) {
  // After an identification a player at level 39 gets no button to take the piece off, one at
  // level 40 does. On an ordinary refresh the level does not matter.
  if (!afterCheckup || ZQActorMain::Instance().getLevel() >= kTakeOffAfterCheckupLevel)
    _left.first.show(gameText("Equip_TakeOff"));
  if (!hasRandomLines(*_itemData)) return;
  // A piece of blue quality or better without attributes is not yet identified, so it offers that
  // first. Recasting needs attributes and a level strictly above MinRecastLevel.
  if (_item.record().attr().empty()) {
    _left.second.show(gameText("uiitemequipinfo_checkup"));
    _group_kuang_2->SetActive(true);
  } else if (_itemData->equipCsv->iEquipLevel > ZQEquipMain::MinRecastLevel) {
    _left.second.show(gameText("Equip_Recast"));
    _checkRecastGuide();
  }
}

void uiitemequipinfo::_checkRecastGuide() {
  ZQActorMain& role = ZQActorMain::Instance();
  // The help is shown once: the variable is set here at once and also sent to be saved, so later
  // calls stop at this line.
  if (role.getPlayerVariable(EActorMainVarIndex::EquipRecastPreGuide) > 0) return;
  ZQNoviceManager::Instance().showHelp(kRecastHelp);
  role.setPlayerVariable(EActorMainVarIndex::EquipRecastPreGuide, 1);
  role.reqSaveVar(EActorMainVarIndex::EquipRecastPreGuide, 1);
}

void uiitemequipinfo::_run(const Piece& piece, int function) {
  // Without a function the tooltip stays open.
  if (function == EItemFunction::None) return;
  // First, as the function may open a tooltip of its own.
  const ItemData record = piece.record();
  SetShow(false);
  if (record) ZQPackageMain::Instance().doItemFunction(record.guid(), function);
}

// The left button takes off a worn piece or equips one from the bag; for other show types it does
// nothing.
void uiitemequipinfo::onbutton_1(const UIObject&) {
  if (!_offersWornActions()) return _run(_item, _isBagPiece() ? EItemFunction::Equip : EItemFunction::None);
  // The request names the part, which may hold another piece by now.
  if (_isStillWorn()) ZQEquipMain::Instance().unEquipByPart(_itemData->getPart());
  SetShow(false);
}

void uiitemequipinfo::onbutton_2(const UIObject&) {
  if (!_offersWornActions())
    return _run(_item, _isBagPiece() ? _itemData->getSubFunc() : EItemFunction::None);
  if (_isStillWorn()) {
    // The same test as in _showWornButtons, so that the button does what its text says. This
    // branch returns without closing, because showCheckupResult draws its answer only into an open
    // tooltip.
    if (const ItemData worn = _item.record(); hasRandomLines(*_itemData) && worn.attr().empty())
      return ZQPackageMain::Instance().reqCheckup(worn.guid());
    uiequiprandompro::Instance().showPart(_itemData->getPart());
  }
  SetShow(false);
}

// The right buttons work only where _refreshButtons shows them, in a comparison with a bag piece.
void uiitemequipinfo::onbutton_1contrast(const UIObject&) {
  if (bShowContrast && _isBagPiece()) _run(_itemContrast, EItemFunction::Equip);
}

void uiitemequipinfo::onbutton_2contrast(const UIObject&) {
  if (bShowContrast && _isBagPiece()) _run(_itemContrast, _itemDataContrast->getSubFunc());
}

}  // namespace zq
