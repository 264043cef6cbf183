/*
 * Shows what the next strengthening of the chosen part brings and costs, and sends the requests
 * for it. _refreshPart() gathers the part's level, the worn piece and the cost row, and hands them
 * to the helpers for attributes, materials and the level limit. Attributes and materials sit in
 * numbered slots counted from 1, which tie table entries, rows and effects together. At a
 * break-through level one button replaces the two usual ones and leads to the source of a lacking
 * material before it sends anything.
 */
#include "equip/uiequipstrengthen.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvStrengthencost.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipmain.h"
#include "equip/uiequipmaster.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQRPManager.h"
#include "task/ZQNoviceManager.h"
#include "ui/Amounts.h"
#include "ui/UIManager.h"
#include "ui/replayEffect.h"

namespace zq {
namespace {

// The count that the auto button sends in one request; the plain button sends 1.
constexpr int kAutoTimes = 10;
constexpr int kLackingMaterialHelp = 780;

}  // namespace

// The order must match the attribute slots, since showSuccess() counts along with it.
std::array<UIObject, 5> uiequipstrengthen::_attributeEffects() const {
  return {_fx_equipstrengthen_shuxing1, _fx_equipstrengthen_shuxing2, _fx_equipstrengthen_shuxing3,
          _fx_equipstrengthen_shuxing4, _fx_equipstrengthen_shuxing5};
}

void uiequipstrengthen::onShow() {
  _refreshPart();
  // Tells the frame that this page is up, so that it hides the other pages.
  uiequipmain::Instance().childUIShowCallback();
  // Effects left from an earlier success must not show when the page opens.
  _fx_equipstrengthen_icon->SetActive(false);
  for (const UIObject& effect : _attributeEffects()) effect->SetActive(false);
}

void uiequipstrengthen::showSuccess(int part) {
  // The success may arrive after the player has closed the page or chosen another part, and must
  // not play there.
  if (!IsShow() || part != _iCurSelectPart) return;
  _fx_equipstrengthen_icon->SetActive(true);
  _fx_equipstrengthen_icon->ReplayParticle();
  const WornPiece& piece = ZQEquipMain::Instance().getWornPiece(_iCurSelectPart);
  if (!piece) return;
  int index = 0;
  for (const UIObject& effect : _attributeEffects()) {
    // An attribute value of 0 marks an empty slot. With values 50, 0, 20 the effects 1 and 3 play
    // and 2 is switched off.
    if (entryOf(piece.item->equipCsv->listIAttrValue, ++index) != 0)
      replayEffect(effect);
    else
      effect->SetActive(false);
  }
}

void uiequipstrengthen::_refreshPart() {
  const ZQEquipMain& equipment = ZQEquipMain::Instance();
  const PartInfo* info = equipment.getPartInfo(_iCurSelectPart);
  const WornPiece& piece = equipment.getWornPiece(_iCurSelectPart);
  if (!info || !piece) return;
  const int level = info->strengthen;

  if (const auto icon = ZQEquipData::Instance().getStrengthenMasterIcon())
    _button_masterstrengthen->SetUIImage(*icon);
  UIManager::Instance().quickSetItemByItemID(
      _group_chosenequip, piece.record.itemid(),
      {.countText = std::to_string(equipment.getEquipAndPartScore(piece.record)),
       .onClick = [this](const UIEvent& event) { onbutton_item(event.control); }});
  // Level 0 adds nothing to the name; level 7 adds +7 after two spaces.
  _group_chosenequip->FindChild("text_name")
      ->SetPureText(piece.item->itemCsv->strName + (level > 0 ? "  +" + std::to_string(level) : ""));
  _refreshAttributes(*piece.item->equipCsv, *info);

  // The row is looked up by the present level, so it holds the price of the step from there. It
  // may be null, and the uses below allow for that: the price becomes a dash and the money is not
  // marked as short.
  const auto* cost = ZQCsvStrengthencostManager::Instance().getDataByLevel(level);
  if (cost) _refreshMaterials(*cost);
  _text_money->SetPureText(cost ? ZQCommon::getMoneyText(cost->iNeedMoney) : "-");
  _text_moneyhave->SetText(colorIfShort(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()),
                                        cost && ZQEquipMain::lacksMoney(cost->iNeedMoney),
                                        ShortColor::Quality));
  _refreshLimit(cost, level);

  const bool ready = ZQRPManager::Instance().checkCondition(RPSystem::EquipStrengthen, _iCurSelectPart);
  // Decides which buttons show: the break-through button alone, or the auto and plain ones
  // together. The break-through red point also needs the part to be ready.
  const bool breakThrough = cost && cost->bIsBreakThroughLevel;
  _image_redpointauto->SetActive(ready);
  _image_redpointbreakthrough->SetActive(ready && breakThrough);
  _button_breakthrough->SetActive(breakThrough);
  _button_auto->SetActive(!breakThrough);
  _button_strengthen->SetActive(!breakThrough);
}

void uiequipstrengthen::_refreshAttributes(const ZQCsvEquip& equip, const PartInfo& info) {
  const ZQEquipData& data = ZQEquipData::Instance();
  // At the top level there is no next value to compute, so the row shows its top mark instead.
  const bool top = info.strengthen >= data.getMaxStrengthenLevel(info.part);
  int index = 0;
  for (const UIObject& row : {_group_pro1, _group_pro2, _group_pro3, _group_pro4, _group_pro5}) {
    // A row missing from the layout ends the loop, and the slots after it are not drawn.
    if (!row) break;
    // The index is raised before the test, so an empty slot still counts and later rows keep their
    // own entries.
    const bool shown = entryOf(equip.listIAttrValue, ++index) != 0;
    row->SetActive(shown);
    if (!shown) continue;
    // Called for the present level and, below the top, for the one after: a part at 7 shows the
    // values for 7 and 8.
    const auto valueAt = [&](int level) {
      return std::to_string(data.getStrengthenedValue(equip, index, info.part, level));
    };
    const int attribute = ZQCommon::getCharAttrByName(entryOf(equip.listStrAttrName, index));
    row->FindChild("image_icon")->SetUIImage(ZQCommon::getAttrIcon(attribute));
    row->FindChild("text_name")->SetPureText(ZQCommon::getCharAttrText(attribute));
    row->FindChild("text_old")->SetPureText(valueAt(info.strengthen));
    row->FindChild("text_top")->SetActive(top);
    const UIObject next = row->FindChild("text_new");
    next->SetActive(!top);
    if (!top) next->SetPureText(valueAt(info.strengthen + 1));
  }
}

void uiequipstrengthen::_refreshMaterials(const ZQCsvStrengthencost& cost) {
  int slot = 0;
  for (const UIObject& cell : _materialCells()) {
    // Raised before the skip below, so that each cell stays with its own material and count.
    ++slot;
    const int material = entryOf(cost.listINeedMaterial, slot), need = entryOf(cost.listINeedCount, slot);
    cell->SetActive(material != 0 && need != 0);
    if (material == 0 || need == 0) continue;
    UIManager::Instance().quickSetItemByItemID(
        cell, material,
        {.countText = cost.iNeedMoney == 0
                          ? "-/-"
                          : ownedOfNeeded(ZQEquipMain::getTotalReplaceableItemCount(material), need),
         .onClick = [this](const UIEvent& event) { onbutton_material(event.control); }});
  }
}

void uiequipstrengthen::_refreshLimit(const ZQCsvStrengthencost* cost, int level) {
  const int cap = ZQEquipMain::getCurMaxStrengthenLevel();
  // The hint is needed only when the part has reached the present cap and the step has a price. In
  // other cases the text is emptied, which also removes a hint left by another part.
  if (!cost || cost->iNeedMoney == 0 || level < cap) return _text_limit->SetPureText("");
  // The row at the cap tells the level to reach: with a cap of 20, it is iNeedLevel of row 20.
  if (const auto* next = ZQCsvStrengthencostManager::Instance().getDataByLevel(cap))
    _text_limit->SetPureText(gameText("uiequipstrengthen_needlevelup", next->iNeedLevel));
}

void uiequipstrengthen::onbutton_item(const UIObject& button) {
  uiequipmain::Instance().onbutton_item_foralluis(button);
}

void uiequipstrengthen::onbutton_strengthen(const UIObject&) {
  ZQEquipMain::Instance().reqStrengthen(_iCurSelectPart, 1);
}

void uiequipstrengthen::onbutton_auto(const UIObject&) {
  ZQEquipMain::Instance().reqStrengthen(_iCurSelectPart, kAutoTimes);
}

void uiequipstrengthen::onbutton_breakthrough(const UIObject&) {
  const PartInfo* info = ZQEquipMain::Instance().getPartInfo(_iCurSelectPart);
  // Tests the level again at the press, since it may have changed after the button was drawn.
  if (!info || !ZQEquipData::isBreakThroughLevel(info->strengthen)) return;
  const auto cells = _materialCells();
  const auto slot = ZQEquipMain::findLackingMaterial(info->strengthen);
  // Sends the request if nothing is lacking, or if the lacking slot has no cell to point at.
  if (!slot || *slot > std::ssize(cells)) return ZQEquipMain::Instance().reqStrengthen(_iCurSelectPart, 1);
  // Slots count from 1 and cells from 0. The source opens only if the cell has such a button,
  // while the help below comes either way and no request is sent.
  if (const UIObject source = cells[*slot - 1]->FindChild("button_source"))
    UIManager::Instance().onSourceItemID(source);
  ZQNoviceManager::Instance().showHelp(kLackingMaterialHelp);
}

void uiequipstrengthen::onbutton_masterstrengthen(const UIObject&) {
  uiequipmaster::Instance().show(uiequipmaster::ShowType::Strengthen);
}

}  // namespace zq
