#include "item/ZQProduce.h"

#include "common/NotBuilt.h"

void ZQProduce::reset() { NOT_BUILT; }
void ZQProduce::onLivingSkillInfoAckG2C(const LivingSkillInfoAckG2C&) { NOT_BUILT; }
void ZQProduce::onDoLivingSkillAckG2C(const DoLivingSkillAckG2C&) { NOT_BUILT; }
void ZQProduce::onLevelUpLivingSkillAckG2C(const LevelUpLivingSkillAckG2C&) { NOT_BUILT; }
