// The bag screen's attribute and currency pages, and what the role wears.
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipmaster.h"
#include "item/ZQCsvShoptoken.h"
#include "item/ZQItem.h"
#include "item/uipackage.h"
#include "item/uispecialattrtip.h"
#include "shared/ZQRPManager.h"
#include "trade/ZQShop.h"
#include "trade/uishop.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

// Parts are numbered from kFirstPart but _slots from 0, so each access subtracts kFirstPart. The
// range must not be longer than the ten slots.
constexpr int kFirstPart = ZQEquipMain::EquipStartPart, kLastPart = ZQEquipMain::EquipEndPart;

void addAttribute(const UIObject& list, int attribute, double value) {
  const UIObject row = list->TryAddListItem();
  row->FindChild("image_attricon")->SetUIImage(ZQCommon::getAttrIcon(attribute));
  row->FindChild("text_attrname")->SetPureText(ZQCommon::getCharAttrText(attribute));
  row->FindChild("text_attrvalue")->SetPureText(ZQCommon::getAttrValueText(attribute, value));
}

void showSpecial(int penetration, int resistance) {
  uispecialattrtip::Instance().show(penetration, player().getAttr(penetration), resistance,
                                    player().getAttr(resistance));
}

}  // namespace

void uipackage::refreshAttr() {
  if (!IsShow() || !_toggle_attribute->GetToggleOn()) return;
  // The maximum of health has its own getter and stands outside the range below, so it is added by
  // itself as the first row.
  addAttribute(_uilist_attrlist, ECharAttr::CharAttr_MaxHP, player().getHPMax());
  // Relies on these enum values following one another: a value put between the two ends gets a row
  // here without further work.
  for (int attribute = ECharAttr::CharAttr_PhysicalAttack; attribute <= ECharAttr::CharAttr_MagicResistance;
       ++attribute)
    addAttribute(_uilist_attrlist, attribute, player().getAttr(attribute));
  _uilist_attrlist->EndTryAddListItem();
}

void uipackage::refreshCurrency() {
  if (!IsShow() || !_toggle_token->GetToggleOn()) return;
  // This vector is the function's own, so erasing and sorting leave the table's list as it is.
  std::vector<const ZQCsvShoptoken*> tokens = ZQCsvShoptokenManager::Instance().getDatas();
  std::erase_if(tokens, [](const ZQCsvShoptoken* token) { return !token->bShowInPackage; });
  // Stable, so tokens of equal order keep their order from the table: with 2, 1, 1 the two ones
  // come first, in their former sequence.
  std::ranges::stable_sort(tokens, {}, &ZQCsvShoptoken::iShowOrder);
  for (const ZQCsvShoptoken* token : tokens) {
    const UIObject row = _uilist_token->TryAddListItem();
    fillItemCell(row->FindChild("group_item"), token->iItemID, 1);
    row->FindChild("text_name")->SetPureText(token->strName);
    row->FindChild("text_num")->SetPureText(std::to_string(ZQShop::Instance().getCurrencyNum(token->iID)));
    // The button is bound to the shop's number, not to the row's position, so the click needs no
    // look into the sorted list. A number of zero or less makes it do nothing.
    bindButton(row->FindChild("button_tokenshop"), token->iOpenShop, onbutton_tokenshop);
  }
  _uilist_token->EndTryAddListItem();
}

void uipackage::onbutton_tokenshop(int shop) {
  if (shop > 0) uishop::Instance().show(shop);
}

void uipackage::bindSlots() {
// Joins the part to each control's prefix, so SLOT(weapon) begins with _button_equip_weapon. The
// controls fill Slot by position and must stand in the order of its fields.
#define SLOT(part)                                                               \
  Slot{_button_equip_##part,   _image_##part,          _image_qualitybg_##part,  \
       _image_sequence_##part, _image_redpoint_##part, _group_strengthen_##part, \
       _text_num_##part,       _group_effect_##part}
  // Must follow the numbering of the parts from kFirstPart on. With two entries swapped, each of
  // the two pieces would be drawn in the other's place.
  _slots = {SLOT(weapon), SLOT(armour), SLOT(trousers), SLOT(helmet), SLOT(glove),
            SLOT(shoe),   SLOT(ring),   SLOT(bracelet), SLOT(neck),   SLOT(amulet)};
#undef SLOT
  for (int part = kFirstPart; part <= kLastPart; ++part)
    onClick(_slots[part - kFirstPart].button, [this, part] { onButtonEquip(part); });
}

void uipackage::refreshEquip() {
  if (!IsShow()) return;
  for (int part = kFirstPart; part <= kLastPart; ++part) showWorn(part);
  const ZQEquipData& data = ZQEquipData::Instance();
  // Without an icon the button keeps the picture it has; the same holds for the gem button.
  if (const auto icon = data.getStrengthenMasterIcon()) _button_masterstrengthen->SetUIImage(*icon);
  if (const auto icon = data.getGemMasterIcon()) _button_mastergem->SetUIImage(*icon);
  // Kept apart from showWorn, so that the badges can be renewed without drawing the pieces again.
  refreshEquipRecastRP();
  player().flushAvatarUIActor(_uiactor_main);
  _text_masterstrengthen->SetPureText(std::to_string(ZQEquipMain::Instance().getStrengthenSetLevel()));
  _text_mastergem->SetPureText(std::to_string(ZQEquipMain::Instance().getGemSetLevel()));
}

void uipackage::showWorn(int part) {
  const Slot& slot = _slots[part - kFirstPart];
  const WornPiece& piece = ZQEquipMain::Instance().getWornPiece(part);
  const PartInfo* growth = ZQEquipMain::Instance().getPartInfo(part);
  // piece is tested first, because its item is read only when something is worn.
  const bool framed = piece && !piece.item->equipCsv->strIconEffect.empty();
  // The strengthening is looked up by part, not by piece: an empty part at level 5 shows no
  // number.
  const bool strengthened = piece && growth && growth->strengthen > 0;
  slot.quality->SetActive(static_cast<bool>(piece));
  slot.frames->SetActive(framed);
  slot.strengthen->SetActive(strengthened);
  // The quality, frame and level groups are switched before this return, so nothing of a piece
  // taken off stays visible; only the default icon is left to set.
  if (!piece) return slot.icon->SetUIImage(ZQCommon::getEquipDefaultIcon(part));
  slot.icon->SetSprite(piece.item->itemCsv->strIcon);
  slot.quality->SetUIImage(ZQCommon::getQualityIcon(piece.item->itemCsv->iQuality));
  if (framed) slot.frames->SetUIFrame(piece.item->equipCsv->strIconEffect);
  if (strengthened) slot.level->SetPureText(std::to_string(growth->strengthen));
}

void uipackage::refreshEquipRecastRP() {
  if (!IsShow()) return;
  ZQRPManager& badges = ZQRPManager::Instance();
  for (int part = kFirstPart; part <= kLastPart; ++part) {
    const Slot& slot = _slots[part - kFirstPart];
    // Either condition alone lights the red point.
    slot.redPoint->SetActive(badges.checkCondition(RPSystem::EquipRecast, part, true) ||
                             badges.checkCondition(RPSystem::EquipCheckup, part, true));
    // Asked for every part, worn or not, so isEquipEternal must accept an empty record.
    slot.eternal->SetActive(ZQEquipMain::isEquipEternal(ZQEquipMain::Instance().getEquipInfo(part)));
  }
}

void uipackage::onButtonEquip(int part) {
  // An empty part gives an empty record, and the click then does nothing.
  if (const ItemData worn = ZQEquipMain::Instance().getEquipInfo(part))
    UIManager::Instance().showInfo(UInt64(worn.guid()), _slots[part - kFirstPart].button);
}

void uipackage::onbutton_masterstrengthen(const UIObject&) {
  uiequipmaster::Instance().show(uiequipmaster::ShowType::Strengthen, true);
}

void uipackage::onbutton_mastergem(const UIObject&) {
  uiequipmaster::Instance().show(uiequipmaster::ShowType::Gem, true);
}

// This handler and the next three differ only in their pair of attributes. The penetration comes
// first and the resistance to the same effect second, the order showSpecial expects; it reads the
// player's values at the click.
void uipackage::onbutton_specialattr1(const UIObject&) {
  showSpecial(ECharAttr::CharAttr_KnockdownPenetrate, ECharAttr::CharAttr_KnockdownResistance);
}

void uipackage::onbutton_specialattr2(const UIObject&) {
  showSpecial(ECharAttr::CharAttr_FrozenPenetrate, ECharAttr::CharAttr_FrozenResistance);
}

void uipackage::onbutton_specialattr3(const UIObject&) {
  showSpecial(ECharAttr::CharAttr_DizzyPenetrate, ECharAttr::CharAttr_DizzyResistance);
}

void uipackage::onbutton_specialattr4(const UIObject&) {
  showSpecial(ECharAttr::CharAttr_SilencePenetrate, ECharAttr::CharAttr_SilenceResistance);
}

}  // namespace zq
