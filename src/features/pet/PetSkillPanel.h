// A pet skill at one level beside its next, as the skill page and the tip show it.
#pragma once

#include <string_view>

#include "host/Dialogs.h"

namespace zq {

struct ZQCsvPetSkillLevelUp;

// Null for an empty socket, and when a table lacks the skill, which is logged under the dialog's name.
const ZQCsvPetSkillLevelUp* findPetSkillLevel(std::string_view dialog, int skill, int level);
// Null at the top.
const ZQCsvPetSkillLevelUp* nextPetSkillLevel(const ZQCsvPetSkillLevelUp& level);

struct PetSkillPanel {
  UIObject name, level, description, nextDescription;
  UIObject icon = {};
};
void fillPetSkillPanel(const PetSkillPanel& panel, const ZQCsvPetSkillLevelUp& level, std::string_view color);

}  // namespace zq
