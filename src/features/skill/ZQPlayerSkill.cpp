#include "skill/ZQPlayerSkill.h"

#include "common/NotBuilt.h"

void ZQPlayerSkill::reset() { NOT_BUILT; }
int ZQPlayerSkill::getMartialartLevel(int martialart) const { NOT_BUILT; }
int ZQPlayerSkill::getSkillLevel(int skill) const { NOT_BUILT; }
bool ZQPlayerSkill::hasMartialart(int martialart) const { NOT_BUILT; }
int ZQPlayerSkill::getSkillIDByButton(int button) const { NOT_BUILT; }
const ZQCsvSkill* ZQPlayerSkill::getSkillCsvByButton(int button) const { NOT_BUILT; }
int ZQPlayerSkill::getUninstallSkillID(int button) const { NOT_BUILT; }
bool ZQPlayerSkill::hasUninstallSkill(int skill) const { NOT_BUILT; }
int ZQPlayerSkill::getTalentLevel(int talent) const { NOT_BUILT; }
int ZQPlayerSkill::getAdvanceTime(int advance) const { NOT_BUILT; }
double ZQPlayerSkill::getFightPower() const { NOT_BUILT; }
void ZQPlayerSkill::initSkillData() { NOT_BUILT; }
bool ZQPlayerSkill::getRedPoint() { NOT_BUILT; }
void ZQPlayerSkill::refreshRPSkillLevelup() { NOT_BUILT; }
void ZQPlayerSkill::refreshRPAdvance() { NOT_BUILT; }
void ZQPlayerSkill::refreshRPSet() { NOT_BUILT; }
bool ZQPlayerSkill::checkSkillLevelupCond(const RPCondition& condition, bool first) { NOT_BUILT; }
bool ZQPlayerSkill::checkSkillLevelupCondWithoutServerLevel(const RPCondition& condition, bool first) { NOT_BUILT; }
bool ZQPlayerSkill::hasSkillSetUserConfig(int button) const { NOT_BUILT; }
void ZQPlayerSkill::addSkillSetUserConfig(int button) { NOT_BUILT; }
void ZQPlayerSkill::removeSkillSetUserConfig(int button) { NOT_BUILT; }
void ZQPlayerSkill::loadSkillSetUserConfig() { NOT_BUILT; }
void ZQPlayerSkill::saveSkillSetUserConfig() const { NOT_BUILT; }
bool ZQPlayerSkill::doSkillByButton(int button, std::optional<std::int64_t> target,
                       std::optional<ZQVector2> pos, bool noRetry) { NOT_BUILT; }
bool ZQPlayerSkill::doSkill(int skill, std::optional<std::int64_t> target,
               std::optional<ZQVector2> pos, bool noRetry) { NOT_BUILT; }
bool ZQPlayerSkill::doCollection(std::int64_t target) { NOT_BUILT; }
void ZQPlayerSkill::autoNormalAttack() { NOT_BUILT; }
void ZQPlayerSkill::reqDoSkill_TargetPos(int skill, const ZQVector2& pos, std::int64_t target) { NOT_BUILT; }
void ZQPlayerSkill::reqSelectActor(std::int64_t id) { NOT_BUILT; }
void ZQPlayerSkill::reqStopEmotionSkill() { NOT_BUILT; }
void ZQPlayerSkill::reqLevelupMartialart(int martialart, bool oneKey) { NOT_BUILT; }
void ZQPlayerSkill::reqAdvanceSkill(int skill) { NOT_BUILT; }
void ZQPlayerSkill::reqResetSkill(int skill) { NOT_BUILT; }
void ZQPlayerSkill::reqLevelupTalent(int talent) { NOT_BUILT; }
void ZQPlayerSkill::reqSelectSkill(int skill, std::optional<int> oldSkill) { NOT_BUILT; }
void ZQPlayerSkill::reqSkillUIOpen() { NOT_BUILT; }
void ZQPlayerSkill::onSkillCDNtfG2C(const SkillCDNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSkillErrorAckG2C(const SkillErrorAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSkillCallActionAckG2C(const SkillCallActionAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSkillReplyAckG2C(const SkillReplyAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSimplifySkillReplyAckG2C(const SimplifySkillReplyAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSkillCallCutAckG2C(const SkillCallCutAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onCollectStartNtfG2C(const CollectStartNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onCollectFinishNtfG2C(const CollectFinishNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onStatusDataNtfG2C(const StatusDataNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onAddStatusAckG2C(const AddStatusAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onRemoveStatusAckG2C(const RemoveStatusAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onUpdateStatusNtfG2C(const UpdateStatusNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onCharEffectFlagNtfG2C(const CharEffectFlagNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onUpdatePassiveSkillNtfG2C(const UpdatePassiveSkillNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSkillDataNtfG2C(const SkillDataNtfG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onForgetSkillAckG2C(const ForgetSkillAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onLevelupMartialartAckG2C(const LevelupMartialartAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onAdvanceSkillAckG2C(const AdvanceSkillAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onLevelUpTalentAckG2C(const LevelUpTalentAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onSelectSkillAckG2C(const SelectSkillAckG2C& msg) { NOT_BUILT; }
void ZQPlayerSkill::onResetSkillAckG2C(const ResetSkillAckG2C& msg) { NOT_BUILT; }
