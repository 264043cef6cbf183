#include "common/NotBuilt.h"
#include "pet/ZQPetManager.h"

void ZQPetManager::reqSinglePetBreed(const UInt64& dbid1, const UInt64& dbid2) { NOT_BUILT; }
void ZQPetManager::reqMultiPetBreedLock(const UInt64& dbid) { NOT_BUILT; }
void ZQPetManager::reqMultiPetBreedUnlock() { NOT_BUILT; }
void ZQPetManager::reqMultiPetBreedCommit(const UInt64& dbid) { NOT_BUILT; }
void ZQPetManager::reqMultiPetBreedUncommit() { NOT_BUILT; }
void ZQPetManager::reqPetBreedCancel() { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedLockAckG2C(const MultiPetBreedLockAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedUnlockAckG2C(const MultiPetBreedUnlockAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedCommitAckG2C(const MultiPetBreedCommitAckG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedUncommitNtfG2C(const MultiPetBreedUncommitNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetLockNtfG2C(const MultiPetBreedTargetLockNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetUnlockNtfG2C(const MultiPetBreedTargetUnlockNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetCommitNtfG2C(const MultiPetBreedTargetCommitNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onMultiPetBreedTargetUncommitNtfG2C(const MultiPetBreedTargetUncommitNtfG2C&) {
  NOT_BUILT;
}
void ZQPetManager::onMultiPetBreedCancelNtfG2C(const MultiPetBreedCancelNtfG2C&) { NOT_BUILT; }
void ZQPetManager::onPetBreedAckG2C(const PetBreedAckG2C&) { NOT_BUILT; }
