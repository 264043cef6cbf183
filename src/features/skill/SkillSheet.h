// What the screens tell of one of the profession's skills.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace zq {

class UIObject;
struct ZQCsvMartialArtLevel;
struct ZQCsvProSkillAdvance;
struct ZQCsvSkill;

struct SkillSheet {
  static constexpr int MaxAdvanceLv = 4;

  // Nothing when a row is missing, which is logged under the caller's name.
  static std::optional<SkillSheet> find(int skillID, std::string_view caller);

  // With the values of the martial art's level.
  std::string description() const;
  // What a star adds, counting from 1; faint until it is reached.
  void showAdvanceText(const UIObject& text, int star) const;

  const ZQCsvProSkillAdvance& advanceCsv;
  const ZQCsvSkill& skillCsv;
  const ZQCsvMartialArtLevel& maCsv;  // of the level that the player has
};

}  // namespace zq
