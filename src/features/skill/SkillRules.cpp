/*
 * Turns the number groups in a skill row's texts into typed lists when a `SkillRules` is built.
 * Groups that don't fit are left out without a message.
 */
#include "skill/SkillRules.h"

#include "core/ZQGlobals.h"
#include "csvtable/Columns.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"

namespace zq {
namespace {

using ZQGlobals::toInt;

std::optional<std::vector<FollowSkill>> readFollowSkills(const std::string& text) {
  const NumberGroups& groups = numberGroups(text);
  if (groups.empty()) return std::nullopt;
  std::vector<FollowSkill> list;
  // Three numbers are skill, chance and time; a group of another size is dropped.
  for (const auto& group : groups)
    if (group.size() == 3) list.push_back({toInt(group[0]), group[1], toInt(group[2])});
  return list;
}

std::optional<SkillRules::Requirement> getNextSkillRequirements(const ZQCsvSkill& row) {
  for (const auto& group : numberGroups(row.strNextSkillRequirements)) {
    const int kind = toInt(group[0]);
    // Skips a group of no known kind, so that a later one can still decide.
    if (kind == ENextSkillRequirement::None || !ENextSkillRequirement::members().name(kind)) continue;
    // `entryOf` counts from 1, the index from 0: a group of kind, 50 and 3 gives id 50 and 3
    // stacks. Without a third number, `stacks` stays empty.
    return SkillRules::Requirement{kind, toInt(entryOf(group, 2)),
                                   group.size() > 2 ? std::optional(toInt(group[2])) : std::nullopt};
  }
  return std::nullopt;
}

}  // namespace

SkillRules::SkillRules(const ZQCsvSkill& row)
    : next(readFollowSkills(row.strNextSkill)),
      extraNext(readFollowSkills(row.strExtraNextSkill)),
      requirement(getNextSkillRequirements(row)) {
  for (const auto& group : numberGroups(row.strStealStatusIDList))
    if (group.size() == 2) thefts.push_back({toInt(group[0]), group[1]});
}

}  // namespace zq
