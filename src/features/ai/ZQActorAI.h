// The state machine of every AI: idle, taking up a target, fighting. An AI lives as long as its actor's
// object and is reset with it.
#pragma once

#include <cstdint>

#include "ai/ai.enums.h"

namespace zq {

class ZQActor;

class ZQActorAI {
 public:
  explicit ZQActorAI(ZQActor& actor) : _actor(actor) {}
  virtual ~ZQActorAI() = default;
  ZQActorAI(const ZQActorAI&) = delete;
  ZQActorAI& operator=(const ZQActorAI&) = delete;

  virtual void reset();
  // Reads the actor's table row. False when the AI can't run: it stays off then.
  virtual bool init() { return false; }
  virtual void update();

  // Fought before anybody else; null ends that.
  void setForcedFightTarget(const ZQActor* target);
  virtual ZQActor* getFightTarget() { return nullptr; }
  int getAIState() const { return _aiState; }  // of EAIStateType
  void setAIState(int state) { _aiState = state; }
  // A disabled AI keeps its state, and goes on from it.
  void setEnabled(bool enabled) { _bAIEnabled = enabled; }

 protected:
  virtual void updateIdle() {}
  virtual void updateFindTarget() {}
  virtual void updateDoSkill() {}
  ZQActor* getForcedFightTarget() const;

  ZQActor& _actor;

 private:
  int _aiState = EAIStateType::Idle;
  bool _bAIEnabled = true;
  std::int64_t _forcedFightTarget = 0;
};

}  // namespace zq
