#include "skill/ZQPlayerSkill.h"

#include "common/NotBuilt.h"

void ZQPlayerSkill::loadSkillSetUserConfig() { NOT_BUILT; }
void ZQPlayerSkill::onCharEffectFlagNtfG2C(const CharEffectFlagNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSkillReplyAckG2C(const SkillReplyAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSkillCallActionAckG2C(const SkillCallActionAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSkillCallCutAckG2C(const SkillCallCutAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onAddStatusAckG2C(const AddStatusAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onRemoveStatusAckG2C(const RemoveStatusAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSkillErrorAckG2C(const SkillErrorAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onLevelupMartialartAckG2C(const LevelupMartialartAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onForgetSkillAckG2C(const ForgetSkillAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSkillDataNtfG2C(const SkillDataNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onStatusDataNtfG2C(const StatusDataNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSkillCDNtfG2C(const SkillCDNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onUpdateStatusNtfG2C(const UpdateStatusNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onAdvanceSkillAckG2C(const AdvanceSkillAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onLevelUpTalentAckG2C(const LevelUpTalentAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onCollectStartNtfG2C(const CollectStartNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onCollectFinishNtfG2C(const CollectFinishNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onUpdatePassiveSkillNtfG2C(const UpdatePassiveSkillNtfG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSimplifySkillReplyAckG2C(const SimplifySkillReplyAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onSelectSkillAckG2C(const SelectSkillAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::onResetSkillAckG2C(const ResetSkillAckG2C&) { NOT_BUILT; }
void ZQPlayerSkill::setAutoNormalAttack(bool on) { NOT_BUILT; }
void ZQPlayerSkill::autoNormalAttack() { NOT_BUILT; }
void ZQPlayerSkill::reqSelectActor(std::int64_t id) { NOT_BUILT; }
void ZQPlayerSkill::onActorMainCutPath() { NOT_BUILT; }
void ZQPlayerSkill::doCollection(std::int64_t id) { NOT_BUILT; }
void ZQPlayerSkill::initSkillData() { NOT_BUILT; }
void ZQPlayerSkill::reqStopEmotionSkill() { NOT_BUILT; }
void ZQPlayerSkill::reset() { NOT_BUILT; }
void ZQPlayerSkill::doSkill(int skill, std::int64_t target, const ZQVector2& pos) { NOT_BUILT; }
