// A monster: run by the server, or by the client in single mode, where it takes its attributes from the
// tables, runs its AI and drops its treasure.
#pragma once

#include "actor/ZQActor.h"
#include "actor/ZQCsvMonster.h"
#include "ai/ZQMonsterAI.h"
#include "protocol/gameworld_protocol.h"

namespace zq {

// What the next monster in the same object knows nothing of.
struct MonsterLife {
  const ZQCsvMonster* _dataCsv = nullptr;
  bool _bHasInitAI = false;
  int _eMonsterType = EMonsterType::NormalMonster;
  int _nRateID = 0;
  ZQVector2 _vecBornPos;
  std::string _strOwnerName;
  bool _bNeedBorn = false;  // until a model has shown it
  double _fBornTime = 0, _fBornIdleTime = 0;
  int _eExclusiveType = 0;
  std::int64_t _nExclusiveID = 0;
  double _fCountdownTimeStamp = 0, _fLeftTime = 0;
  std::int64_t _nReplicationID = 0;
  bool _bMutated = false;
  std::string _tint;
  std::optional<int> _strengthenType;
};

class ZQActorMonster final : public ZQActor, MonsterLife {
 public:
  ZQActorMonster();
  void reset() override;
  int getType() const override { return EActorType::Monster; }
  ZQMonsterAI* getActorAI() const override { return _actorAI.get(); }
  void update() override;
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  void initAttrs() override;
  void setFightingStatus(bool fighting) override;
  bool canBeAttacked(const ZQActor* attacker = nullptr) const override;
  bool canBeSelected() const override;
  void setDir(double angle, bool force = false) override;
  void syncLookAt(const ZQVector2& point) override;
  bool dieEvent(std::optional<std::int64_t> caster, std::optional<int> skill) override;
  void refreshCSClass(bool full) override;

  const ZQCsvMonster* getDataCsv() const { return _dataCsv; }
  const ZQVector2& getBornPos() const { return _vecBornPos; }
  void setBornPos(const ZQVector2& pos) { _vecBornPos = pos; }
  const std::string& getOwnerName() const { return _strOwnerName; }
  void setOwnerName(const std::string& name) { _strOwnerName = name; }
  int getMonsterType() const { return _eMonsterType; }
  void setMonsterType(int type);
  bool isBoss() const { return _eMonsterType == EMonsterType::BossMonster; }
  bool isCollection() const { return _eMonsterType == EMonsterType::Collection; }
  // To whom it belongs, by EMonsterExclusiveType: an actor's id or a team's.
  int getExclusiveType() const { return _eExclusiveType; }
  void setExclusiveType(int type) { _eExclusiveType = type; }
  std::int64_t getExclusiveID() const { return _nExclusiveID; }
  void setExclusiveID(std::int64_t id) { _nExclusiveID = id; }
  void setNeedBorn(bool need) { _bNeedBorn = need; }
  bool isBorning() const;
  double getCountdownTimeStamp() const { return _fCountdownTimeStamp; }
  void setCountdownTimeStamp(double time) { _fCountdownTimeStamp = time; }
  double getLeftTime() const { return _fLeftTime; }
  void setLeftTime(double seconds) { _fLeftTime = seconds; }
  void setIdleAnim2(bool on);

  // Client-run attributes by level, and the chance of a mutation.
  void setRateID(int id) { _nRateID = id; }
  void refreshLevel();
  void refreshStrengthen();
  void setStrengthen(int group);
  std::optional<int> getStrengthenType() const { return _strengthenType; }
  void setStrengthenType(int type);
  bool isMutated() const { return _bMutated; }
  void initAI();

  // The look of a player that it wears, or of the actor that it copies.
  void setAvatarData(const MonsterAvatarData& data, bool force = false);
  void setReplicationID(std::int64_t actor) { _nReplicationID = actor; }
  void refreshReplication();
  void dropItem() { dropItem(getRemains()); }

 protected:
  bool canSlipFloor() const override { return _dataCsv && _dataCsv->bIsSlipFloor; }

 private:
  bool canTurn() const { return _dataCsv && _dataCsv->bCanTurnAround; }
  void presentToHost(bool born);

  // What a death goes on with when the monster itself has gone.
  struct Remains {
    const ZQCsvMonster* row;
    int table, type;
    ZQVector2 pos;
  };
  Remains getRemains() const { return {_dataCsv, getCsvID(), _eMonsterType, getPos()}; }
  static void dropItem(const Remains& remains);

  std::unique_ptr<ZQMonsterAI> _actorAI;
};

}  // namespace zq
