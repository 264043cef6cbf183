// Fixed numbers of the skill rules.
#pragma once

namespace zq {

struct SkillConstants {
  static constexpr int FindRange = 5;
  static constexpr int MinButtonID = 1;
  static constexpr int MaxButtonID = 6;
  static constexpr int MinSkillButtonID = 2;
  static constexpr int NormalButtonID = 1;
  static constexpr int MaxBuffShowCount = 7;
  static constexpr int DefaultSkillLevel = 1;
  static constexpr int MinTalentLv = 1;
  static constexpr int MinAdvanceID = 2;
  static constexpr int MaxAdvanceID = 9;
};

struct SkillConst {
  static constexpr double CommonCD = 0.5;  // seconds
  static constexpr int TreasureMapSkillID = 1000;
  static constexpr int CollectionSkillID = 998;
  static constexpr int SeekPosSkillID = 994;
  static constexpr double RangeCorrect = 0.35;
  // The assassin gathers stacks of this status for the skill of this button.
  static constexpr int StackStatusID = 2006;
  static constexpr int StackButtonID = 4;
};

}  // namespace zq
