/*
 * Shows a worn piece beside a material from the bag and asks for the material's skills to be moved
 * onto it. The change button starts an effect and a timer; when the timer fires, the choice is
 * checked again and the request goes out. _bAwaitsAnswer marks the time between request and
 * answer, and endTransfer brings the page back to rest. Each redraw of the visible page clears the
 * material, so it has to be picked again through uiequipchangeskillsub.
 */
#include "equip/uiequipchangeskill.h"

#include "equip/ZQEquipMain.h"
#include "equip/uiequipchangeskillsub.h"
#include "equip/uiequipmain.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "network/ZQProtoDefine.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "ui/UIManager.h"
#include "ui/notify.h"
#include "ui/replayEffect.h"

namespace zq {
namespace {

// The effect plays before the request goes out.
constexpr double kEffectTime = 2.9;

// The click handler keeps a copy of the guid, because the record is just a reference that may be
// gone when the player taps.
void showPiece(const UIObject& cell, const ItemData& piece) {
  UIManager::Instance().quickSetItemByItemID(
      cell, piece.itemid(),
      {.countText = "1", .onClick = [guid = UInt64(piece.guid())](const UIEvent& event) {
         UIManager::Instance().showInfo(guid, event.control);
       }});
}

void showSkills(const UIObject& group,
                const std::array<UIObject, ZQProtoDefine::EQUIP_MAX_SKILL_COUNT>& places,
                const ItemData& piece, const std::string& format) {
  const auto skills = piece.skill();
  group->SetActive(!skills.empty());
  for (int i = 0; i < std::ssize(places); ++i) {
    // A skill keeps its own place even if one before it is blank: with the ids 5, 0 and 7, the
    // first and third places show and the second is hidden.
    const bool shown = i < skills.size() && skills[i].skillid() > 0;
    places[i]->SetActive(shown);
    if (!shown) continue;
    const auto* row =
        ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skills[i].skillid(), skills[i].skilllevel());
    places[i]->FindChild("text_skillname")->SetText(row ? formatText(format, row->strName) : "");
  }
}

}  // namespace

void uiequipchangeskill::onShow() {
  _refreshPart();
  uiequipmain::Instance().childUIShowCallback();
}

void uiequipchangeskill::_refreshPart() {
  // A redraw of the same part must leave _bAwaitsAnswer alone, or showSuccess would ignore an
  // answer that is still on its way. If the effect is still running, the material cleared below
  // makes the timer callback give up.
  if (_iOldSelectPart != _iCurSelectPart) {
    _timer.stop();
    endTransfer();
  }
  _iOldSelectPart = _iCurSelectPart;
  refreshMaterialEquip(noRecord);
  const WornPiece& piece = ZQEquipMain::Instance().getWornPiece(_iCurSelectPart);
  if (!piece) return;
  const bool possible = piece.item->itemCsv->iQuality >= EquipQualityType::EquipQuality_Purple;
  _group_right->SetActive(possible);
  _group_show->SetActive(possible);
  _group_cantchangeskill->SetActive(!possible);
  if (!possible) return;
  showPiece(_group_equipchosen, piece.record);
  showSkills(_group_skillold, {_group_skillold1, _group_skillold2, _group_skillold3}, piece.record,
             gameText("EquipTransfer_SkillName"));
}

void uiequipchangeskill::refreshMaterialEquip(const ItemData& record) {
  if (!IsShow()) return;
  _materialEquip = record ? std::optional<UInt64>(record.guid()) : std::nullopt;
  if (record)
    showPiece(_group_equipcost, record);
  else
    UIManager::Instance().quickSetItemByItemID(_group_equipcost, 0);
  showSkills(_group_skillnew, {_group_skillnew1, _group_skillnew2, _group_skillnew3}, record, "%s");
}

void uiequipchangeskill::showSuccess() {
  const ItemData worn = ZQEquipMain::Instance().getEquipInfo(_iCurSelectPart);
  // The exchange stands first so that the flag is used up even when nothing is worn. After a
  // change of part, endTransfer has already cleared it and the answer is ignored.
  if (!std::exchange(_bAwaitsAnswer, false) || !worn) return;
  _group_equipshow->SetActive(true);
  showPiece(_group_equipshow, worn);
}

void uiequipchangeskill::endTransfer() {
  _bAwaitsAnswer = false;
  _fx_ui_equipchangeskill->SetActive(false);
  _group_equipshow->SetActive(false);
  _button_change->SetEnabled(true);
}

void uiequipchangeskill::onbutton_item(const UIObject& button) {
  if (const ItemData worn = ZQEquipMain::Instance().getEquipInfo(_iCurSelectPart))
    UIManager::Instance().showInfo(UInt64(worn.guid()), button);
}

void uiequipchangeskill::onbutton_equipmat(const UIObject&) {
  uiequipchangeskillsub::Instance().showItems(ZQEquipMain::Instance().getEquipInfo(_iCurSelectPart).itemid());
}

void uiequipchangeskill::onbutton_change(const UIObject&) {
  if (!_materialEquip) return notify("EquipTransfer_NeedMaterial");
  // Stays disabled until endTransfer, so that a second tap can't start another transfer meanwhile.
  _button_change->SetEnabled(false);
  replayEffect(_fx_ui_equipchangeskill);
  const UInt64 worn = ZQEquipMain::Instance().getEquipInfo(_iCurSelectPart).guid();
  _timer.once(kEffectTime, [this, worn, material = *_materialEquip] {
    ZQEquipMain& equipment = ZQEquipMain::Instance();
    const ItemData wornNow = equipment.getEquipInfo(_iCurSelectPart);
    // The player can act while the effect plays. Another worn piece, another material or a
    // material that has left the bag cancels the transfer before anything is sent.
    const bool asTapped = wornNow && wornNow.guid() == worn && _materialEquip == material &&
                          ZQPackageMain::Instance().getItemByOnlyId(material);
    if (!asTapped) return endTransfer();
    // Set before the request, so that the answer finds it however soon it comes.
    _bAwaitsAnswer = true;
    equipment.reqTransfer(worn, material);
  });
}

}  // namespace zq
