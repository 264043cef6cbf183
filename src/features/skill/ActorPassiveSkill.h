#pragma once

class ZQActor;

// The passive skills of one actor.
class ActorPassiveSkill {
 public:
  explicit ActorPassiveSkill(ZQActor& owner);
  void reset();
  void update();
  int getPassiveSkillLevel(int passiveSkill);
  void onMapChangeFinish();
};
