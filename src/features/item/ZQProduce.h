// The role's living skills: some turn activity energy into items, the others raise a passive skill.
#pragma once

#include <unordered_map>

#include "common/Singleton.h"
#include "protocol/livingskill_protocol_fwd.h"

namespace zq {

class ZQProduce final : public Singleton<ZQProduce> {
 public:
  void reset();

  int getLivingSkillLevel(int skill) const;
  // What a level costs beside money.
  int getCurrency() const;

  // The reminder of unspent energy, which the player can switch off.
  void addRPCondition();
  void removeRPCondition();
  bool getRedPoint();

  // Opens the screen as soon as the levels are known.
  void reqLivingSkillInfo();
  void reqDoLivingSkill(int output);
  void reqLevelUpLivingSkill(int skill);

  void onLivingSkillInfoAckG2C(const LivingSkillInfoAckG2C& msg);
  void onDoLivingSkillAckG2C(const DoLivingSkillAckG2C& msg);
  void onLevelUpLivingSkillAckG2C(const LevelUpLivingSkillAckG2C& msg);

 private:
  static bool _isShowRedPoint();

  std::unordered_map<int, int> _dicLivingSkill;
  bool _bHasReqLivingSkillInfo = false;
};

}  // namespace zq
