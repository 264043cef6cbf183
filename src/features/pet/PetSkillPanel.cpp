/*
 * Looks up a pet skill at a level and fills a panel with it and its next level. Callers get their
 * row from findPetSkillLevel, which vouches for both the level row and the skill's name and icon,
 * and pass it to fillPetSkillPanel. That one finds the next level through nextPetSkillLevel.
 */
#include "pet/PetSkillPanel.h"

#include "common/Log.h"
#include "core/ZQGameString.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPetSkillLevelUp.h"
#include "pet/ZQPetManager.h"
#include "ui/UIManager.h"

namespace zq {

const ZQCsvPetSkillLevelUp* findPetSkillLevel(std::string_view dialog, int skill, int level) {
  if (skill <= 0 || level <= 0) return nullptr;
  const auto* row = ZQCsvPetSkillLevelUpManager::Instance().getDataBySkillID_SkillLevel(skill, level);
  // Both tables must know the skill. Past this line, a row in hand means that the look was
  // missing, which picks the message.
  if (row && petSkillLook(skill, level)) return row;
  print(row ? formatText("%s skillCsv not found : %d", dialog, skill)
            : formatText("%s skillLevelUpCsv not found : %d, %d", dialog, skill, level));
  return nullptr;
}

const ZQCsvPetSkillLevelUp* nextPetSkillLevel(const ZQCsvPetSkillLevelUp& level) {
  return ZQCsvPetSkillLevelUpManager::Instance().getDataBySkillID_SkillLevel(level.iSkillID,
                                                                             level.iSkillLevel + 1);
}

void fillPetSkillPanel(const PetSkillPanel& panel, const ZQCsvPetSkillLevelUp& level,
                       std::string_view color) {
  const auto look = petSkillLook(level.iSkillID, level.iSkillLevel);
  // Leaves before anything is touched, so the panel keeps what it showed.
  if (!look) return;
  const auto describe = [](const ZQCsvPetSkillLevelUp& row) -> std::string {
    return ZQPetManager::getPetSkillDescription(row.iSkillID, row.iSkillLevel);
  };
  const auto* next = nextPetSkillLevel(level);
  panel.name->SetPureText(look->name);
  panel.icon->SetSprite(look->icon);
  panel.level->SetPureText(std::to_string(level.iSkillLevel));
  panel.description->SetText(UIManager::getColorString(describe(level), color));
  // At the top there is no next row, and the text for the highest level stands in its place, in
  // the same colour.
  panel.nextDescription->SetText(
      UIManager::getColorString(next ? describe(*next) : gameText("PetMaxSkillLevel"), color));
}

}  // namespace zq
