/*
 * Shows another player's figure, equipment, partners and pet from the two messages that
 * ZQLinkManager holds. onShow draws everything from what is there, and each refresh method can
 * redraw its part alone while the window is shown. A slot is put together from two lists: wornOn
 * finds the item by its kind, stateOf finds the strengthening and gems by position. Controls of a
 * slot are found by name, and clicks look the data up again instead of keeping it.
 */
#include "relation/uiwatching.h"

#include "actor/ZQActorManager.h"
#include "actor/ZQActorPlayer.h"
#include "chat/ZQLinkManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvGemset.h"
#include "equip/ZQCsvStrengthenset.h"
#include "equip/ZQEquipMain.h"
#include "fashion/showTitleImage.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerData.h"
#include "pet/ZQCsvPet.h"
#include "ui/PlayerHead.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

// From the first part on.
constexpr const char* kPartNames[] = {"weapon", "armour", "trousers", "helmet", "glove",
                                      "shoe",   "ring",   "bracelet", "neck",   "amulet"};
// Parts count from 1, so names are read at part - 1: part 1 is "weapon" and part 10 "amulet". The
// check ties the array's length to the last part.
static_assert(std::size(kPartNames) == ZQEquipMain::EquipEndPart);

// Both return references to the manager's own messages, so every call sees what they hold at that
// moment.
const PlayerBaseInfo& baseInfo() { return ZQLinkManager::Instance().msgCatPlayerBaseInfo; }
const CatPlayerEquipInfoAckG2C& equipInfo() { return ZQLinkManager::Instance().msgCatPlayerEquipInfo; }

ItemData wornOn(int part) {
  // The worn items are searched by the part type in their table row, not by place in the list; the
  // first match wins. Items without a row or equipment data are passed over.
  for (const ItemData& worn : equipInfo().equip().EquipItems()) {
    const ZQItem* item = ZQItemManager::Instance().getItem(worn.itemid());
    if (item && item->getEquip() && item->getEquip()->strPartType == kPartNames[part - 1]) return worn;
  }
  return noRecord;
}

EquipPartInfo stateOf(int part) {
  const auto parts = equipInfo().parts().PartData();
  // The list may be shorter than the number of slots: with 8 entries, parts 9 and 10 get an empty
  // state.
  if (part > parts.size()) return noRecord;
  const WatchedPart data = parts[part - 1];
  // Copied field by field into the type that the item window takes in onButtonEquip.
  EquipPartInfo state;
  state.set_part(data.PartType());
  state.set_starlv(data.StarLv());
  state.set_starpoint(data.StarPoint());
  state.set_strengthen(data.Strengthen());
  for (const int gem : data.Gems()) state.add_gems(gem);
  return state;
}

}  // namespace

UIObject uiwatching::slotControl(const char* prefix, int part) {
  // The prefix "image_" with part 3 gives "image_trousers".
  return GetUIObject(std::string(prefix) + kPartNames[part - 1]);
}

void uiwatching::onInit() {
  // Bound once for the window's life. Only the part number is captured, so the same handlers serve
  // whichever player is watched later.
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part)
    onClick(slotControl("button_equip_", part), [part] { onButtonEquip(part); });
}

void uiwatching::onShow() {
  refreshBaseInfo();
  refreshEquipInfo();
  refreshActor();
}

// Whatever an answer lacks is blanked: the window still shows the player before.
void uiwatching::refreshBaseInfo() {
  const PlayerBaseInfo& info = baseInfo();
  // Without an answer nothing is touched, not even blanked.
  if (!IsShow() || !info) return;
  _text_battlepoint->SetPureText(std::to_string(info.fightpower()));
  _text_hero_level->SetPureText(std::to_string(info.level()));
  _text_hero_name->SetPureText(defuse(info.name()));
  _image_hero_head->SetUIImage(
      UIManager::Instance().getImageHeadExpression(info.profession(), info.sex(), info.headexpression()));
  showHeadFrame(_image_headbg, _image_upperhead, info.headframe());
  _text_hero_guild->SetActive(!isNullorEmpty(info.leaguename()));
  _text_hero_guild->SetPureText(defuse(info.leaguename()));
  showTitleImage(_image_honorarytitle, info.titleid());
  showMasters(info);
  showCompanions(info);
}

void uiwatching::showMasters(const PlayerBaseInfo& info) {
  // A strength of 0 or less skips the lookup and ends with 0 and the default icon.
  const auto* strengthen =
      info.equipstrength() > 0
          ? ZQCsvStrengthensetManager::Instance().getDataByNeedLevel(info.equipstrength())
          : nullptr;
  // This is the level of the row that was found, which need not equal the strength looked up.
  _text_masterstrengthen->SetPureText(std::to_string(strengthen ? strengthen->iLevel : 0));
  _button_masterstrengthen->SetUIImage(strengthen ? strengthen->strIcon
                                                  : gameText("uipackage_masterstrengthen_default_icon"));
  const auto* gem = info.gem() > 0 ? ZQCsvGemsetManager::Instance().getDataByLevel(info.gem()) : nullptr;
  // Here the number comes straight from the message; the row decides only the icon.
  _text_mastergem->SetPureText(std::to_string(info.gem()));
  _button_mastergem->SetUIImage(gem ? gem->strIcon : gameText("uipackage_mastergem_default_icon"));
}

void uiwatching::showCompanions(const PlayerBaseInfo& info) {
  _uilist_partner->RemoveAllListItem();
  for (const WatchedPartner& watched : info.partner()) {
    // The message has only an id and stars for a partner, so a small record is made of them to
    // build the ZQPartnerData that the cell is filled from.
    ClientPartnerData record;
    record.set_partnerid(watched.partnerid());
    record.set_star(watched.starnum());
    const auto* row = ZQCsvPartnerManager::Instance().getDataByPartnerID(watched.partnerid());
    // Checked before a cell is added, so an unknown partner leaves no empty one.
    if (!row) continue;
    const ZQPartnerData partner(record);
    const UIObject cell = _uilist_partner->AddListItem();
    // partner lives only for this pass of the loop, so its address must not be kept beyond the
    // call.
    UIManager::Instance().quickSetPartnerData(cell, &partner, row);
    onClick(cell->FindChild("button_partner"), [id = watched.partnerid()] { onButtonPartner(id); });
  }

  // A missing pet and one without a table row are treated alike: the group is hidden.
  const auto* pet = info.has_pet() ? ZQCsvPetManager::Instance().getDataByPetID(info.pet().petid()) : nullptr;
  _group_pet->SetActive(pet != nullptr);
  if (!pet) return;
  _image_icon->SetSprite(pet->strPetHeadIcon);
  _image_talent_pet->SetUIImage(pet->strStarIcon);
}

void uiwatching::refreshEquipInfo() {
  if (!IsShow()) return;
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part) showSlot(part);
}

// Visibility is set for an empty slot too, so nothing of the former player's item remains. Images
// of hidden controls are left alone.
void uiwatching::showSlot(int part) {
  const ItemData worn = wornOn(part);
  const ZQItem* item = worn ? ZQItemManager::Instance().getItem(worn.itemid()) : nullptr;
  slotControl("image_", part)->SetSprite(item ? item->itemCsv->strIcon : ZQCommon::getEquipDefaultIcon(part));
  const UIObject quality = slotControl("image_qualitybg_", part),
                 frames = slotControl("image_sequence_", part);
  quality->SetActive(item != nullptr);
  if (item) quality->SetUIImage(ZQCommon::getQualityIcon(item->itemCsv->iQuality));
  // getEquip() needs no check here, because wornOn returns only items that have it.
  const bool animated = item && !isNullorEmpty(item->getEquip()->strIconEffect);
  frames->SetActive(animated);
  if (animated) frames->SetUIFrame(item->getEquip()->strIconEffect);
  slotControl("group_effect_", part)->SetActive(item && ZQEquipMain::isEquipEternal(worn));
  // Strengthening belongs to the part, not the item, so an empty slot is shown with 0 whatever its
  // state says.
  const int strengthen = item ? stateOf(part).strengthen() : 0;
  slotControl("group_strengthen_", part)->SetActive(strengthen > 0);
  slotControl("text_num_", part)->SetPureText(std::to_string(strengthen));
}

void uiwatching::refreshActor() {
  if (!IsShow()) return;
  const PlayerBaseInfo& info = baseInfo();
  _uiactor_main->SetActive(static_cast<bool>(info));
  if (!info) return;
  // If the player is present as an actor, his own avatar is used; otherwise the figure is built
  // from the messages.
  if (const auto* actor = asPlayer(findActor(info.playerid())))
    return actor->flushAvatarUIActor(_uiactor_main);
  // Without fashion in the answer a default PlayerAvatar is passed.
  ZQActorPlayer::flushAvatarDataUIActor(_uiactor_main, info.profession(), info.sex(),
                                        equipInfo().has_fashion() ? equipInfo().fashion() : PlayerAvatar(),
                                        info.equiphonorid());
}

void uiwatching::onButtonEquip(int part) {
  // Both are looked up at the click; for an empty slot the first is noRecord.
  UIManager::Instance().showInfoByMsgItem(wornOn(part), stateOf(part));
}

void uiwatching::onButtonPartner(int partner) {
  if (baseInfo()) ZQLinkManager::Instance().reqCatPlayerPartner(baseInfo().playerid().value(), partner);
}

}  // namespace zq
