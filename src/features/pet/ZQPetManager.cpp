#include "pet/ZQPetManager.h"

#include "common/NotBuilt.h"

void ZQPetManager::reset() { NOT_BUILT; }
void ZQPetManager::createOfflinePet() { NOT_BUILT; }
void ZQPetManager::onPetListAckG2C(const PetListAckG2C&) { NOT_BUILT; }
void ZQPetManager::onAddPetAckG2C(const AddPetAckG2C&) { NOT_BUILT; }
void ZQPetManager::onSetBattleAckG2C(const SetBattleAckG2C&) { NOT_BUILT; }
void ZQPetManager::onCallBackAckG2C(const CallBackAckG2C&) { NOT_BUILT; }
void ZQPetManager::onRemovePetAckG2C(const RemovePetAckG2C&) { NOT_BUILT; }
void ZQPetManager::onUpdatePetAckG2C(const UpdatePetAckG2C&) { NOT_BUILT; }
void ZQPetManager::onStrengthenPetAckG2C(const StrengthenPetAckG2C&) { NOT_BUILT; }
void ZQPetManager::onRebirthPetAckG2C(const RebirthPetAckG2C&) { NOT_BUILT; }
void ZQPetManager::onLearnPetSkillAckG2C(const LearnPetSkillAckG2C&) { NOT_BUILT; }
void ZQPetManager::onSetPetRebirthDataAckG2C(const SetPetRebirthDataAckG2C&) { NOT_BUILT; }
void ZQPetManager::onPetChangeNameAckG2C(const PetChangeNameAckG2C&) { NOT_BUILT; }
void ZQPetManager::onBattlePetChangeNameAckG2C(const BattlePetChangeNameAckG2C&) { NOT_BUILT; }
void ZQPetManager::onLevelUpPetSkillAckG2C(const LevelUpPetSkillAckG2C&) { NOT_BUILT; }
void ZQPetManager::onAddPetExpAckG2C(const AddPetExpAckG2C&) { NOT_BUILT; }
void ZQPetManager::onOpenPetHoleResG2C(const OpenPetHoleResG2C&) { NOT_BUILT; }
void ZQPetManager::onPetChangeNtfG2C(const PetChangeNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onFirstPetNtfG2C(const FirstPetNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onUsePetFruitAckG2C(const UsePetFruitAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetLockNtfG2C(const MultiPetBreedTargetLockNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetCommitNtfG2C(const MultiPetBreedTargetCommitNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetUnlockNtfG2C(const MultiPetBreedTargetUnlockNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onPetBreedAckG2C(const PetBreedAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedCancelNtfG2C(const MultiPetBreedCancelNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedLockAckG2C(const MultiPetBreedLockAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedCommitAckG2C(const MultiPetBreedCommitAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedUnlockAckG2C(const MultiPetBreedUnlockAckG2C&) { NOT_BUILT; }
void ZQPetManager::onPetStarUpAckG2C(const PetStarUpAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedUncommitNtfG2C(const MultiPetBreedUncommitNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetUncommitNtfG2C(const MultiPetBreedTargetUncommitNtfG2C&) {
  NOT_BUILT;
}
const ZQPetData* ZQPetManager::getPetByDBID(const std::optional<UInt64>& dbid) { NOT_BUILT; }
std::optional<UInt64> ZQPetManager::getLastBattleDBID() { NOT_BUILT; }
void ZQPetManager::reqSetBattle(const std::optional<UInt64>& dbid) { NOT_BUILT; }
double ZQPetManager::getPetDeadTime() { NOT_BUILT; }
double ZQPetManager::getPetDeadProgress() { NOT_BUILT; }
int ZQPetManager::getMaxFightPower() { NOT_BUILT; }
int ZQPetManager::getPetCount() { NOT_BUILT; }
int ZQPetManager::getSmashEggScore() { NOT_BUILT; }
void ZQPetManager::reqLearnPetSkill(const UInt64& book) { NOT_BUILT; }
std::int64_t ZQPetManager::getBattlePetActorID() { NOT_BUILT; }
std::vector<const ZQPetData*> ZQPetManager::getPetDataList() { NOT_BUILT; }
