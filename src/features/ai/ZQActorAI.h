#pragma once

class ZQActor;

// What every AI of an actor answers to. Monsters, partners and pets have one of their own kind.
class ZQActorAI {
 public:
  virtual ~ZQActorAI() = default;
  virtual void reset() {}
  // False when the AI can't run: it stays off then.
  virtual bool init() { return false; }
  virtual void update() {}
  virtual void setEnabled(bool enabled) {}
  virtual void addAggro(ZQActor& actor, double amount) {}
  struct AggroTarget {
    ZQActor* actor = nullptr;
    double value = 0;
  };
  virtual AggroTarget getAggroTarget() const { return {}; }
  virtual void setAggro(ZQActor& actor, double value) {}
  virtual void onSkillResult() {}
  virtual void onCutEvent() {}
  virtual void onHurtEvent() {}
  virtual void onMasterSkill(int skill) {}
};
