// What the logic last told of each skill's presentation, by skill id.
#pragma once

#include <set>
#include <string>
#include <unordered_map>

#include "common/Singleton.h"
#include "host/Skills.h"

class HeadlessSkills final : public Singleton<HeadlessSkills> {
 public:
  // A text that outlives the call that brought it.
  std::string_view keep(std::string_view text);

  std::unordered_map<int, HostSkillMove> moves;
  std::unordered_map<int, HostSkillCast> casts;
  std::unordered_map<int, HostSkillSing> sings;
  std::unordered_map<int, HostSkillHurt> hurts;
  std::unordered_map<int, HostSkillDead> deaths;

 private:
  std::set<std::string, std::less<>> _texts;
};
