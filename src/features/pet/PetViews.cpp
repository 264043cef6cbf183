/*
 * Turns pet records and table rows into what the dialogs show: models, stars, names, quality and
 * skill sockets. The functions keep no state and write straight into the objects that they are
 * given. For sockets, socketOf reads one from the record, petSkillLook finds its name and icon,
 * and showPetSocket draws it; showPetSockets does this for a whole row of buttons.
 */
#include "pet/PetViews.h"

#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "pet/PetConstant.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetSkill.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetskilltip.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "skill/ZQCsvSkill.h"
#include "ui/ModelPreview.h"
#include "ui/Stars.h"
#include "ui/UIManager.h"

namespace zq {

void showPetModel(const UIObject& model, const ZQCsvPet& kind) {
  showModel(model, kind.strModel, {.scale = kind.fUIScale, .offset = {{0, kind.fUIOffsetY, 0}}});
}

void showPetHead(const UIObject& head, const UIObject& starIcon, const ZQCsvPet& kind) {
  head->SetSprite(kind.strPetHeadIcon);
  starIcon->SetUIImage(kind.strStarIcon);
}

void showPetAttackType(const UIObject& physical, const UIObject& magic, const ZQCsvPet& kind) {
  physical->SetActive(kind.iAttackType == 0);
  magic->SetActive(kind.iAttackType == 1);
}

void showPetSeniority(const UIObject& image, const ZQPetData& pet) {
  // Seniority 2 gives "ui:localization_seniority2", so each grade needs an image of that name.
  image->SetUIImage(std::string(PetConstant::SeniorityImage) + std::to_string(pet.clientPetData.seniority()));
}

void showPetStars(const UIObject& list, const ZQPetData* pet) {
  if (!pet) return fillStarList(list, 0, 0);
  const ClientPetData& record = pet->clientPetData;
  // The length of the row depends on the seniority: 3 stars at seniority 1 are shown as 3 of 5, at
  // others as 3 of 10.
  fillStarList(list, record.star(), ZQPetManager::getMaxStarNum(record.seniority()));
}

bool hasStarGlow(const ZQPetData& pet) { return pet.clientPetData.star() >= PetConstant::ShowEffectStarNum; }

// getName gives the name raw, so labels should take it from here.
std::string petName(const ZQPetData& pet) { return defuse(pet.getName()); }

std::string petTitle(const ZQPetData& pet) { return petTitle(pet.clientPetData.seniority(), petName(pet)); }

std::string petTitle(int seniority, std::string_view name) {
  // The number is a text too: seniority 2 looks up "CN_Num2". The name goes in as it comes, so a
  // caller with a raw one must defuse it first.
  return gameText("PetNameFormat", gameText("CN_Num" + std::to_string(seniority)), name);
}

std::string petQualityText(int quality) {
  // Quality 3 needs both the text "PetQuality3" and the config entry "PetQualityColor3".
  return UIManager::getColorString(gameText(formatText("PetQuality%d", quality)),
                                   ZQConfig::Instance().getString(formatText("PetQualityColor%d", quality)));
}

std::string petNatureText(int nature) { return gameText(formatText("PetCharacter%d", nature)); }

// The result refers to the strings in the table row and copies nothing, so it must not outlive the
// row. The level matters for passive skills alone, which have a row per level; the others are
// found by their id.
std::optional<PetSkillLook> petSkillLook(int skill, int level) {
  const auto lookOf = [](const auto* row) -> std::optional<PetSkillLook> {
    if (!row) return std::nullopt;
    return PetSkillLook{row->strName, row->strIcon};
  };
  const auto* row = ZQCsvPetSkillManager::Instance().getDataByID(skill);
  if (!row) return std::nullopt;
  return row->bIsPassive ? lookOf(ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skill, level))
                         : lookOf(ZQCsvSkillManager::Instance().getDataBySkillID(skill));
}

void showPetSocket(const UIObject& button, const PetSocket& socket) {
  // A closed socket, an empty one and one whose skill has no row all look the same: no icon and no
  // level.
  const auto look = socket.open ? petSkillLook(socket.skill, socket.level) : std::nullopt;
  const UIObject icon = button->FindChild("image_petskill_icon"),
                 level = button->FindChild("text_skilllevel");
  icon->SetSprite(look ? look->icon : "");
  icon->SetActive(look.has_value());
  level->SetActive(look.has_value());
  if (look) level->SetPureText(std::to_string(socket.level));
}

void showPetSockets(std::span<const UIObject> buttons, const ZQPetData& pet) {
  int index = 0;
  // Sockets count from 1, hence the increment before the call. Buttons beyond the record's sockets
  // get an empty socket, which clears what an earlier pet left there.
  for (const UIObject& button : buttons) showPetSocket(button, socketOf(pet.clientPetData, ++index));
}

void showPetSocketTip(const PetSocket& socket) { uipetskilltip::Instance().show(socket.skill, socket.level); }

}  // namespace zq
