/*
 * Draws partners into controls that the caller passes or that are found by name in a dialog, and
 * keeps no state of its own. Both attribute views run through mainAttributes, which fixes the
 * order of the four attributes and ties each to its growth column in the star row. PartnerAbility
 * turns the id lists of a partner's row into entries whose positions can be compared with the
 * number that a star row unlocks.
 */
#include "partner/PartnerViews.h"

#include "actor/ZQAvatar.h"
#include "common/Format.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerSpeciality.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQPartnerData.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "skill/ZQCsvSkill.h"
#include "ui/ModelPreview.h"
#include "ui/Stars.h"
#include "ui/UIManager.h"
#include "ui/uibase.h"

namespace zq {
namespace {

constexpr int kStarsInRow = 5;

// An attribute with the star column that holds its growth. The member pointer lets one loop read a
// different column for each attribute.
struct MainAttribute {
  int type;
  float ZQCsvPartnerStar::*growth;
};

// The order here gives the group numbers in showMainAttributes and the row order in
// showBeforeAndAfter. The attack's growth column has to follow the attack type, or a physical
// attacker would show magic growth.
std::array<MainAttribute, 4> mainAttributes(const ZQCsvPartner& row) {
  using Star = ZQCsvPartnerStar;
  const int attack = attackAttribute(row);
  return {{{ECharAttr::CharAttr_MaxHP, &Star::fHPMaxIndex},
           {attack, attack == ECharAttr::CharAttr_PhysicalAttack ? &Star::fPhysicsAttackIndex
                                                                 : &Star::fMagicAttackIndex},
           {ECharAttr::CharAttr_PhysicalDefence, &Star::fPhysicsDefIndex},
           {ECharAttr::CharAttr_MagicDefence, &Star::fMagicDefIndex}}};
}

}  // namespace

// A need of 0 or less skips the division and counts as full. Having 30 of 40 gives 0.75, and 50 of
// 40 is cut to 1.
void showShare(const UIObject& slider, double have, double need) {
  slider->SetSliderValue(need > 0 ? std::clamp(have / need, 0.0, 1.0) : 1);
}

void showItem(const UIObject& cell, int itemID) {
  UIManager::Instance().quickSetItemByItemID(cell, itemID, {.countText = ""});
}

// Without a row the name is empty. Advance level 0 adds nothing, while level 3 puts +3 after the
// name.
std::string partnerTitle(const ZQPartnerData& partner) {
  const std::string name = partner.getCsv() ? partner.getCsv()->strPartnerName : "";
  return partner.getAdvanced() > 0 ? formatText("%s +%d", name, partner.getAdvanced()) : name;
}

void dressPartner(const UIObject& model, const ZQCsvPartner& row) {
  if (row.bChangeAvatar)
    ZQAvatar::changeUIActorByAvatarSetting(row.iAvatarId, model);
  else
    showModel(model, row.strModel);
}

void showPartnerModel(const UIObject& model, const ZQCsvPartner& row) {
  dressPartner(model, row);
  model->SetActorScale(row.fUIModelScale);
}

// Only the talent's background depends on the quality. The rest comes from the row, so this also
// works without a partner's record.
void showPartnerKind(uibase& dialog, const ZQCsvPartner& row, int quality) {
  dialog.GetUIObject("image_element")->SetUIImage(ZQCommon::getPartnerElementIcon(row.iPartnerElement));
  dialog.GetUIObject("image_talent")->SetUIImage(ZQCommon::getPartnerTalent(row.iIntelligence));
  dialog.GetUIObject("image_talentquality")->SetUIImage(ZQCommon::getPartnerTalentBg(quality));
}

void showPartnerGrowth(uibase& dialog, const ZQPartnerData& partner) {
  dialog.GetUIObject("text_partnername")->SetPureText(partnerTitle(partner));
  // Power is multiplied by a configured factor and can have a fraction, which is dropped: 1234.9
  // becomes 1234.
  dialog.GetUIObject("text_powernum")->SetPureText(formatText("%d", std::floor(partner.getPower())));
  dialog.GetUIObject("image_namebg")->SetUIImage(ZQCommon::getPartnerNameBgIcon(partner.getQuality()));
}

void showPartnerHead(const UIObject& item, const ZQCsvPartner& row, int quality) {
  item->FindChild("image_head")->SetUIImage(row.strHead);
  item->FindChild("image_quality")->SetUIImage(ZQCommon::getPartnerHeadBgIcon(quality));
  item->FindChild("image_bg1")->SetUIImage(ZQCommon::getPartnerBgIcon(quality));
  item->FindChild("text_partnername")->SetPureText(row.strPartnerName);
}

// The number of stars comes from the record, but the icon's quality goes through getStar, which
// uses the row's starting star for a partner that isn't owned.
void showPartnerStars(const UIObject& list, const ZQPartnerData& partner) {
  fillStarList(list, partner.getShowStar(), kStarsInRow, ZQCommon::getPartnerStarIcon(partner.getQuality()));
}

// A profession that isn't named here counts as a magic attacker, so a new physical one has to be
// added.
int attackAttribute(const ZQCsvPartner& row) {
  const bool armed = row.iPartnerProfession == EProfessionIdx::EProfessionIdx_SwordMan ||
                     row.iPartnerProfession == EProfessionIdx::EProfessionIdx_Assassin;
  return armed ? ECharAttr::CharAttr_PhysicalAttack : ECharAttr::CharAttr_MagicAttack;
}

void showMainAttributes(uibase& dialog, const ZQPartnerData& partner) {
  if (!partner.getCsv()) return;
  // At the top star there is no next row. The current one is then set aside as well, which hides
  // the gain in every group that is drawn.
  const ZQCsvPartnerStar* star = partner.getStarNextCsv() ? partner.getStarCsv() : nullptr;
  int place = 0;
  for (const auto& [type, growth] : mainAttributes(*partner.getCsv())) {
    const UIObject group = dialog.GetUIObject(formatText("group_pro%d", ++place));
    const auto value = partner.getAttr(type);
    // The place has already moved on, so a missing attribute leaves its own group as it was and
    // the next ones keep their numbers.
    if (!value) continue;
    group->FindChild("text_proname")->SetPureText(ZQCommon::getCharAttrText(type));
    group->FindChild("text_proold")->SetPureText(std::to_string(*value));
    group->FindChild("image_pro")->SetUIImage(ZQCommon::getAttrIcon(type));
    const UIObject gain = group->FindChild("text_proadd");
    gain->SetActive(star);
    if (star) gain->SetPureText(formatText("(+%.1f)", star->*growth));
  }
}

// Which attributes are listed, and which attack, follows the row of `after`, so old and new values
// in a line are of the same type.
void showBeforeAndAfter(uibase& dialog, const ZQPartnerData& before, const ZQPartnerData& after) {
  UIManager::Instance().quickSetPartnerData(dialog.GetUIObject("group_head1"), &before, before.getCsv());
  UIManager::Instance().quickSetPartnerData(dialog.GetUIObject("group_head2"), &after, after.getCsv());
  const UIObject list = dialog.GetUIObject("uilist_pro");
  if (after.getCsv())
    for (const MainAttribute& attribute : mainAttributes(*after.getCsv())) {
      const auto value = after.getAttr(attribute.type);
      if (!value) continue;
      const UIObject row = list->TryAddListItem();
      row->FindChild("text_proname")->SetPureText(ZQCommon::getCharAttrText(attribute.type));
      // An attribute that the old record lacks counts as 0. One that the new record lacks gets no
      // line at all.
      row->FindChild("text_proold")->SetPureText(std::to_string(before.getAttr(attribute.type).value_or(0)));
      row->FindChild("text_pronew")->SetPureText(std::to_string(*value));
    }
  list->EndTryAddListItem();
}

// Whatever is neither Skill nor Speciality gets the count of passive skills.
int PartnerAbility::countOf(Kind kind, const ZQCsvPartnerStar& star) {
  return kind == Skill ? star.iSkillNum : kind == Speciality ? star.iSpecialityNum : star.iMasterPassiveNum;
}

std::vector<PartnerAbility> PartnerAbility::listOf(Kind kind, const ZQCsvPartner& row) {
  std::vector<PartnerAbility> abilities;
  // The tables differ in how a row is found and which column describes it, so both are passed in.
  // Each row type must have strName and strIcon.
  const auto collect = [&](const std::vector<int>& ids, auto rowOf, auto description) {
    int position = 0;
    for (const int id : ids) {
      // Counted before the lookup, so that a missing row leaves a gap: if the second of three ids
      // has none, the positions are 1 and 3. They stay comparable with countOf.
      ++position;
      if (const auto* found = rowOf(id))
        abilities.push_back({kind, position, found->strName, found->strIcon, found->*description});
    }
  };
  const auto skill = [](int id) { return ZQCsvSkillManager::Instance().getDataBySkillID(id); };
  const auto speciality = [](int id) { return ZQCsvPartnerSpecialityManager::Instance().getDataByID(id); };
  // These rows are keyed by id and level, and the description is that of level 1.
  const auto passive = [](int id) { return ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(id, 1); };
  if (kind == Skill) collect(row.listISkill, skill, &ZQCsvSkill::strSkillInfo);
  if (kind == Speciality) collect(row.listISpeciality, speciality, &ZQCsvPartnerSpeciality::strTips);
  if (kind == Passive) collect(row.listIMasterPassiveSkill, passive, &ZQCsvPassiveSkill::strSkillInfo);
  return abilities;
}

void PartnerAbility::showIcon(const UIObject& image) const {
  if (kind == Speciality)
    image->SetUIImage(icon);
  else
    image->SetSprite(icon);
}

}  // namespace zq
