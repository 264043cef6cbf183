// One skill of an actor: its level, its own cool-down and its cast phase. Online a cast is a request; in
// single mode it is worked out here.
#pragma once

#include <cstdint>
#include <optional>

#include "common/ZQVector2.h"

namespace zq {

class ZQActor;
struct ZQCsvSkill;

class ActorSkillData {
 public:
  void reset(ZQActor& actor, int skill, int level);

  int getSkillLevel() const { return _nSkillLevel; }
  void setSkillLevel(int level) { _nSkillLevel = level; }
  // Along the chain of normal attacks the row changes; level, martial art and button stay.
  const ZQCsvSkill* getSkillCsv() const { return _skillCsv; }
  void updateSkillCsv(int skill);
  // Only the player's own skills have these.
  int getMartialartID() const { return _nMartialartID; }
  int getButtonID() const { return _nButton; }
  void setTriggerSkill(bool trigger) { _bIsTriggerSkill = trigger; }
  void setPassiveSkill(bool passive) { _bIsPassiveSkill = passive; }

  // Milliseconds.
  bool isCD() const { return _fLeftCD > 0; }
  double getLeftCD() const { return _fLeftCD; }
  void setSkillCD(double left) { _fLeftCD = left; }
  // From 1 down to 0, when it is ready.
  double getCDProgress() const;
  void startCD();

  // Seconds: the whole skill, and what is left of a timed phase.
  double getSkillTotalTime() const;
  double getSkillTime() const { return _fSkillTime; }
  bool isSinging() const;

  void cast(ZQActor* target, const std::optional<ZQVector2>& pos);
  void update();
  void checkCutEvent(int event);
  // Whether there was a phase to cut.
  bool cutSinging();

 private:
  void request(const ZQActor* target, const std::optional<ZQVector2>& pos);
  void castAtOnce(ZQActor* target, const std::optional<ZQVector2>& pos);
  void stealStatuses(const ZQCsvSkill& row, const ZQActor& target);
  void startSinging(ZQActor* target, const std::optional<ZQVector2>& pos);
  void onSkillStart();
  void onSkillEnd();
  void updateCD();
  void updateSinging();
  void updateRemote();
  void endSinging(bool mayTurn);
  bool hasLost(const ZQActor* target) const;
  bool hasSingBar() const;

  ZQActor* _actor = nullptr;
  const ZQCsvSkill* _skillCsv = nullptr;
  int _nSkillLevel = 0, _nMartialartID = 0, _nButton = 0;
  bool _bIsTriggerSkill = false, _bIsPassiveSkill = false;
  int _nSingState = 0;  // ESingState
  double _fSkillTime = -1, _fLeftCD = 0;
  ZQVector2 _curPos;  // of the missile that nobody sees
  double _triggerTime = 0, _updateTime = 0;
  std::int64_t _intonateTargetID = 0;
  std::optional<ZQVector2> _intonateTargetPos;
};

}  // namespace zq
