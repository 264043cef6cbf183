#pragma once

#include <cstdint>
#include <optional>

class ZQActor;

// The skills of one actor.
class ActorSkill {
 public:
  explicit ActorSkill(ZQActor& owner);
  void reset();
  void update();
  bool isExistForbidBehaviour(int behaviour);
  void removeSummonObject(int type, std::int64_t id);
  void cutSkill(int skill);
  void cutAllSkill();
  void resetCD(std::optional<int> skill);
  int getSingSkillID();
  bool isMainSkill(int skill);
  void addMainSkill(int skill, int level);
  void onMapChangeStart();
};
