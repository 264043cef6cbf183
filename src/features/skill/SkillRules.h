// What the texts of a skill row mean, worked out once for the row.
#pragma once

#include <optional>
#include <vector>

namespace zq {

struct ZQCsvSkill;

struct FollowSkill {
  int skill;
  double chance;  // percent
  int time;       // EFollowSkillTime
};

struct SkillRules {
  explicit SkillRules(const ZQCsvSkill& row);

  struct Requirement {
    int kind = 0;  // ENextSkillRequirement
    int id = 0;    // of a status or a passive skill
    std::optional<int> stacks;
  };
  struct Theft {
    int status;
    double chance;
  };

  // Nothing for an empty text, which is not the same as a text without a usable entry.
  std::optional<std::vector<FollowSkill>> next, extraNext;
  // The first of a known kind: it alone decides.
  std::optional<Requirement> requirement;
  std::vector<Theft> thefts;
};

}  // namespace zq
