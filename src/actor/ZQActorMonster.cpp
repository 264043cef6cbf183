/*
 * Holds the monster's reset and its tie to a ZQMonsterAI, which is made together with the actor
 * and then reused. reset clears the base class and after it the monster's own fields, so that the
 * object can serve for another monster. The other functions here consist of the NOT_BUILT macro.
 */
#include "actor/ZQActorMonster.h"

#include "common/NotBuilt.h"
void ZQActorMonster::reset() {
  ZQActor::reset();
  setLevel(0);
  _csv = nullptr;
  // Clears the AI object in place; the pointer from the constructor stays as it is. _hasInitAI is
  // lowered along with it.
  _ai->reset();
  _hasInitAI = false;
  _monsterType = EMonsterType::NormalMonster;
  _rateID = 0;
  _bornPos = {};
  _ownerName.clear();
  _needBorn = false;
  _bornTime = _bornIdleTime = 0;
  _exclusiveType = EMonsterExclusiveType::None;
  _exclusiveID = 0;
  _countdownTimeStamp = _leftTime = 0;
  _replicationID = 0;
  _mutated = false;
  _strengthenType.reset();
  _avatarData = noRecord;
}
void ZQActorMonster::update() { NOT_BUILT; }
void ZQActorMonster::setCsvID(int id) { NOT_BUILT; }
void ZQActorMonster::refreshProperty(bool force) { NOT_BUILT; }
void ZQActorMonster::initAttrs() { NOT_BUILT; }
void ZQActorMonster::setFightingStatus(bool fighting) { NOT_BUILT; }
bool ZQActorMonster::canBeAttacked(const ZQActor* attacker) const { NOT_BUILT; }
bool ZQActorMonster::canBeSelected() const { NOT_BUILT; }
void ZQActorMonster::setDir(double angle, bool force) { NOT_BUILT; }
void ZQActorMonster::syncLookAt(const ZQVector2& point) { NOT_BUILT; }
bool ZQActorMonster::dieEvent(std::optional<std::int64_t> caster, std::optional<int> skill) { NOT_BUILT; }
void ZQActorMonster::setMonsterType(int type) { NOT_BUILT; }
bool ZQActorMonster::isBorning() const { NOT_BUILT; }
void ZQActorMonster::setIdleAnim2(bool on) { NOT_BUILT; }
void ZQActorMonster::refreshLevel() { NOT_BUILT; }
void ZQActorMonster::refreshStrengthen() { NOT_BUILT; }
void ZQActorMonster::setStrengthen(int group) { NOT_BUILT; }
void ZQActorMonster::setStrengthenType(std::optional<int> type) { NOT_BUILT; }
void ZQActorMonster::initAI() { NOT_BUILT; }
void ZQActorMonster::setAvatarData(const MonsterAvatarData& data, bool force) { NOT_BUILT; }
void ZQActorMonster::refreshReplication() { NOT_BUILT; }
void ZQActorMonster::dropItem() { NOT_BUILT; }

// The AI gets its reference while the actor is still being built: the ZQActor part is ready, but
// members declared after _ai are not.
ZQActorMonster::ZQActorMonster() : _ai(std::make_unique<ZQMonsterAI>(*this)) {}
