// One buff on one actor. Online it only shows what the server says; in single mode it also times itself,
// changes attributes and acts at its start, at its intervals and at its end.
#pragma once

#include <cstdint>
#include <vector>

#include "ai/BuffFormula.h"

namespace zq {

class ZQActor;
struct StateChange;
struct StatusRules;
struct ZQCsvStatus;

class ActorBuffData {
 public:
  void reset(const ZQCsvStatus& row, ZQActor& actor, const ZQActor* caster, bool local);

  const ZQCsvStatus* buffCsv = nullptr;  // never null in a set
  int getCsvID() const { return _nCsvID; }
  // Put on by the client, not by the server.
  bool isLocal() const { return _bIsLocal; }
  int getCount() const { return _nCount; }
  void setCount(int count);
  double getAddTime() const { return _fAddTime; }
  // Seconds left; 0 or less when it is over.
  double getDuration() const;
  void setDuration(double seconds);
  double getTotalDuration() const { return _fTotalDuration; }
  // A finished buff may stay in its set until the next sweep.
  bool isFinished() const { return _bIsFinished; }

  // How many hits the shield still swallows, and how much damage.
  int getShieldHit() const { return _nShieldHit; }
  void setShieldHit(int hits) { _nShieldHit = hits; }
  int getShieldHurt() const { return _nShieldHurt; }
  void setShieldHurt(int damage);
  int getTotalShieldHit() const { return _nTotalShieldHit; }
  int getTotalShieldHurt() const { return _nTotalShieldHurt; }
  // What this buff's shield leaves of a damage, which is a negative number.
  int absorbDamage(int change);

  bool isExistEffect(int statusEffect) const;
  int getPlayEffectID(int count) const;

  void start(bool restack = false);
  void update();
  void checkCutEvent(int event);
  // `reason` is of EBuffFinishReason. Only the first call does anything.
  void finish(int reason);

 private:
  friend class ActorBuff;

  bool startActing(bool restack);
  void startLooks();
  void addStatusEffect(int statusEffect);
  void showAgain();
  void playEffect();
  void stopEffect();
  bool disguises() const;
  void executeAttributeChange();
  void act(const std::vector<StateChange>& changes, const std::vector<int>& skillAndChance,
           const BuffFormula::Formula* formula);
  void processStateChange(const std::vector<StateChange>& changes);
  void processSkill(const std::vector<int>& skillAndChance);
  void processResult(const BuffFormula::Formula* formula);
  // The frame time at which the sweep has something to do for it.
  double getDueTime(bool single) const;

  std::int64_t _caster = 0;
  ZQActor* _actor = nullptr;
  const StatusRules* _rules = nullptr;
  bool _bIsLocal = false, _bIsFinished = false, _bChangesAttrs = false;
  int _nCsvID = 0;
  int _nShieldHit = 0, _nShieldHurt = 0, _nTotalShieldHit = 0, _nTotalShieldHurt = 0;
  int _iEffectInstanceID = -1;
  int _nCount = 0;
  double _fDuration = 0, _fTotalDuration = 0;
  double _fAddTime = 0, _fLastIntervalTime = 0, _fStartTime = 0;
  int _iStartHP = 0;
};

}  // namespace zq
