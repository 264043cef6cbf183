#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/messages.h"

class ZQPlayerSkill final : public Singleton<ZQPlayerSkill> {
 public:
  void loadSkillSetUserConfig();

  void onCharEffectFlagNtfG2C(const CharEffectFlagNtfG2C& msg);
  void onSkillReplyAckG2C(const SkillReplyAckG2C& msg);
  void onSkillCallActionAckG2C(const SkillCallActionAckG2C& msg);
  void onSkillCallCutAckG2C(const SkillCallCutAckG2C& msg);
  void onAddStatusAckG2C(const AddStatusAckG2C& msg);
  void onRemoveStatusAckG2C(const RemoveStatusAckG2C& msg);
  void onSkillErrorAckG2C(const SkillErrorAckG2C& msg);
  void onLevelupMartialartAckG2C(const LevelupMartialartAckG2C& msg);
  void onForgetSkillAckG2C(const ForgetSkillAckG2C& msg);
  void onSkillDataNtfG2C(const SkillDataNtfG2C& msg);
  void onStatusDataNtfG2C(const StatusDataNtfG2C& msg);
  void onSkillCDNtfG2C(const SkillCDNtfG2C& msg);
  void onUpdateStatusNtfG2C(const UpdateStatusNtfG2C& msg);
  void onAdvanceSkillAckG2C(const AdvanceSkillAckG2C& msg);
  void onLevelUpTalentAckG2C(const LevelUpTalentAckG2C& msg);
  void onCollectStartNtfG2C(const CollectStartNtfG2C& msg);
  void onCollectFinishNtfG2C(const CollectFinishNtfG2C& msg);
  void onUpdatePassiveSkillNtfG2C(const UpdatePassiveSkillNtfG2C& msg);
  void onSimplifySkillReplyAckG2C(const SimplifySkillReplyAckG2C& msg);
  void onSelectSkillAckG2C(const SelectSkillAckG2C& msg);
  void onResetSkillAckG2C(const ResetSkillAckG2C& msg);
  void setAutoNormalAttack(bool on);
  void autoNormalAttack();
  void reqSelectActor(std::int64_t id);
  void onActorMainCutPath();
  void doCollection(std::int64_t id);
  void initSkillData();
  void reqStopEmotionSkill();
  void reset();
  void doSkill(int skill, std::int64_t target, const ZQVector2& pos);
};
