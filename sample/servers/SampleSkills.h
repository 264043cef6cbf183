// What the role has learnt, and its growth by the sample game's tables. Every attempt that is paid for
// succeeds.
#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <vector>

#include "protocol/login_protocol_fwd.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class LevelupMartialartAckG2C;
struct ZQCsvProSkillAdvance;

class SampleSkills final : public SampleFeature, public Singleton<SampleSkills> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void fillRole(RoleData& data) override;
  void onEnterWorld() override;
  void onLevelChange() override;

  // Of a skill that the role holds; 1 for one that belongs to no martial art.
  int levelOf(int skill) const;
  void setSkillExp(std::int64_t exp);

  // What the next entry into the world tells the client.
  std::int64_t skillExp = 0;

 private:
  // Martial arts come with the role's level, and skills with theirs. True when anything came.
  bool learn(LevelupMartialartAckG2C& news);
  void levelUp(int martialart, bool oneKey);
  void advance(int skill);
  void resetLine(int skill);
  void raiseTalent(int talent);
  void select(int skill, int oldSkill);
  // Experience covers what skill experience doesn't.
  bool pay(std::vector<SampleCost> costs, std::int64_t exp);
  const ZQCsvProSkillAdvance* held(int skill) const;
  void exchange(int skill, int newSkill);

  std::int64_t _role = 0;  // whose skills these are
  std::map<int, int> _martialarts, _talents, _tries;
  std::set<int> _installed, _spare;
  bool _opened = false;
};

}  // namespace zq
