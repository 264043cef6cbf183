// A monster: run by the server, or by the client in single mode, where it takes its attributes from the
// tables, runs its AI and drops its treasure.
#pragma once

#include "actor/ZQActor.h"
#include "actor/ZQCsvMonster.h"
#include "ai/ZQMonsterAI.h"
#include "protocol/gameworld_protocol.h"

class ZQActorMonster final : public ZQActor {
 public:
  ZQActorMonster();
  void reset() override;
  int getType() const override { return EActorType::Monster; }
  ZQMonsterAI* getActorAI() const override { return _ai.get(); }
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

  const ZQCsvMonster* getDataCsv() const { return _csv; }
  const ZQVector2& getBornPos() const { return _bornPos; }
  void setBornPos(const ZQVector2& pos) { _bornPos = pos; }
  const std::string& getOwnerName() const { return _ownerName; }
  void setOwnerName(const std::string& name) { _ownerName = name; }
  int getMonsterType() const { return _monsterType; }
  void setMonsterType(int type);
  bool isBoss() const { return _monsterType == EMonsterType::BossMonster; }
  bool isCollection() const { return _monsterType == EMonsterType::Collection; }
  // To whom it belongs, by EMonsterExclusiveType: an actor's id or a team's.
  int getExclusiveType() const { return _exclusiveType; }
  void setExclusiveType(int type) { _exclusiveType = type; }
  std::int64_t getExclusiveID() const { return _exclusiveID; }
  void setExclusiveID(std::int64_t id) { _exclusiveID = id; }
  void setNeedBorn(bool need) { _needBorn = need; }
  bool isBorning() const;
  double getCountdownTimeStamp() const { return _countdownTimeStamp; }
  void setCountdownTimeStamp(double time) { _countdownTimeStamp = time; }
  double getLeftTime() const { return _leftTime; }
  void setLeftTime(double seconds) { _leftTime = seconds; }
  void setIdleAnim2(bool on);

  // Client-run attributes by level, and the chance of a mutation.
  void setRateID(int id) { _rateID = id; }
  void refreshLevel();
  void refreshStrengthen();
  void setStrengthen(int group);
  std::optional<int> getStrengthenType() const { return _strengthenType; }
  void setStrengthenType(std::optional<int> type);
  bool isMutated() const { return _mutated; }
  void initAI();

  // The look of a player that it wears, or of the actor that it copies.
  const MonsterAvatarData& getAvatarData() const { return _avatarData; }
  void setAvatarData(const MonsterAvatarData& data, bool force = false);
  void setReplicationID(std::int64_t actor) { _replicationID = actor; }
  void refreshReplication();
  void dropItem() { dropItem(getRemains()); }

 protected:
  bool canSlipFloor() const override { return _csv && _csv->bIsSlipFloor; }

 private:
  bool canTurn() const { return _csv && _csv->bCanTurnAround; }
  void presentToHost(bool born);

  // What a death goes on with when the monster itself has gone.
  struct Remains {
    const ZQCsvMonster* row;
    int table, type;
    ZQVector2 pos;
  };
  Remains getRemains() const { return {_csv, getCsvID(), _monsterType, getPos()}; }
  static void dropItem(const Remains& remains);

  const ZQCsvMonster* _csv = nullptr;
  std::unique_ptr<ZQMonsterAI> _ai;
  bool _hasInitAI = false;
  int _monsterType = EMonsterType::NormalMonster;
  int _rateID = 0;
  ZQVector2 _bornPos;
  std::string _ownerName;
  bool _needBorn = false;  // until a model has shown it
  double _bornTime = 0, _bornIdleTime = 0;
  int _exclusiveType = 0;
  std::int64_t _exclusiveID = 0;
  double _countdownTimeStamp = 0, _leftTime = 0;
  std::int64_t _replicationID = 0;
  bool _mutated = false;
  std::string _tint;
  std::optional<int> _strengthenType;
  MonsterAvatarData _avatarData = noRecord;
};
