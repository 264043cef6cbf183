// One passive skill of an actor. Without a row for its level it does nothing.
#pragma once

#include <optional>

namespace zq {

class ZQActor;
struct ZQCsvPassiveSkill;

class ActorPassiveSkillData {
 public:
  void reset(ZQActor& actor, int id, int level);
  int getPassiveSkillID() const { return _nPassiveSkillID; }
  int getPassiveSkillLevel() const { return _nPassiveSkillLevel; }
  void setPassiveSkillLevel(int level);

  // It triggers only between these two.
  void start();
  void stop();
  void update();
  void checkTriggerEvent(int event);

  int getFormulaID(int button) const;
  int getReduceCD(int button) const;
  int getReduceCostMP(int button) const;
  int getLuckyNum() const;

 private:
  void trigger(int event);
  bool changes(int button) const;

  ZQActor* _actor = nullptr;
  int _nPassiveSkillID = 0, _nPassiveSkillLevel = 0;
  const ZQCsvPassiveSkill* _dataCsv = nullptr;
  bool _bStart = false;
  std::optional<double> _fTriggerTime;  // while it cools down
};

}  // namespace zq
