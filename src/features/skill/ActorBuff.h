// The buffs of one actor, one for each status at most. Online they mirror the server's; in single mode
// ZQBuffManager puts them on.
#pragma once

#include <cstdint>
#include <vector>

#include "skill/ActorBuffData.h"
#include "skill/StableSet.h"
#include "skill/StatusRules.h"

namespace zq {

class ActorBuff {
 public:
  explicit ActorBuff(ZQActor& owner) : _actor(owner) {}
  // Drops the buffs without finishing them.
  void reset();
  void update();
  void onMapChangeStart();
  void onMapChangeFinish();
  // Another host object has taken the actor over.
  void refreshCSClass(bool full);

  // It takes the place of one of the same status, and the caller starts it. Null when the table has no such
  // row.
  ActorBuffData* addBuff(int status, int level, const ZQActor* caster = nullptr, bool local = false);
  ActorBuffData* addLocalBuff(int status, int level, const ZQActor* caster);
  // What the server says of a buff that is on.
  void updateBuffData(int status, int count, double remainMilliseconds, int shieldHit, int shieldHurt);
  // Bit n - 1 for EStatusEffectType n.
  void setEffectMask(std::uint64_t mask) { _effectMask = mask; }

  // These leave at once.
  void removeBuff(int status);
  void removeBuffByStatusGroup(int group);
  void removeAllBuffs();
  void removeBuffsOnDead();
  bool removeLocalBuffs();  // whether there were any
  // These are finished now and leave with the next sweep.
  void cutBuff(int status);
  void removePositiveBuffs();
  void removeNegativeBuffs();
  void checkCutEvent(int event);

  // Also one that is finished and waits for the sweep. Not to be kept.
  ActorBuffData* getBuff(int status) const { return _dicBuffs.find(status); }
  // For these four a finished buff is gone.
  ActorBuffData* getRunningBuff(int status) const;
  bool hasBuff(int status) const { return getRunningBuff(status); }
  int getStackCount(int status) const;
  bool isResisted(int resistType) const;
  bool hasBuffByStatusGroup(int group) const;
  // Those with a place in the order of icons, the first of them first. Valid until the buffs change.
  const std::vector<const ActorBuffData*>& getShowBuffs() const { return _listShowBuff; }

  double getAttrSet(int attribute) const { return getSum(attribute).set; }
  double getAttrPercent(int attribute) const { return getSum(attribute).percent; }
  double getAttrAbsolute(int attribute) const { return getSum(attribute).absolute; }
  bool isExistEffect(int statusEffect) const;

  // The part of a damage (a negative number) that the shields leave.
  int absorbDamage(int change);
  // The share that is left of all damage shields.
  double getShieldHurtProgress() const { return _nShieldHurtProgress; }

 private:
  friend class ActorBuffData;

  template <class Matches>
  bool removeWhere(int reason, Matches matches);
  void purge(int statusType);
  void syncMoveSpeed();
  void sweep(bool single);
  void onBuffsChanged();
  void _refreshShowBuffs();
  void UpdateShieldHurtProgress();
  // A buff came, went or changed: what was worked out from them no longer holds.
  void touch();
  void sumUp() const;
  AttrChange getSum(int attribute) const;

  ZQActor& _actor;
  StableSet<ActorBuffData> _dicBuffs;
  std::vector<const ActorBuffData*> _listShowBuff;
  double _nShieldHurtProgress = 0;
  std::uint64_t _effectMask = 0;

  // Every actor asks for these several times a frame.
  mutable std::vector<AttrChange> _sums;
  mutable std::uint64_t _ownEffects = 0, _cutEvents = 0;
  mutable bool _summed = true;
  // Until this frame time no buff ends or acts, in the mode that it was worked out for.
  double _quietUntil = 0;
  bool _quietSingle = false;
};

}  // namespace zq
