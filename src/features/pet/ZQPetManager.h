#pragma once

#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/messages.h"

class ZQPetData;

class ZQPetManager final : public Singleton<ZQPetManager> {
 public:
  void reset();
  void createOfflinePet();
  std::int64_t getBattlePetActorID();
  // Null for one that the player doesn't have.
  const ZQPetData* getPetByDBID(const std::optional<UInt64>& dbid);
  std::vector<const ZQPetData*> getPetDataList();
  std::optional<UInt64> getLastBattleDBID();
  void reqSetBattle(const std::optional<UInt64>& dbid);
  // The frame time of the battle pet's death, and its wait from 1 down to 0. Both are 0 when it may fight.
  double getPetDeadTime();
  double getPetDeadProgress();
  int getMaxFightPower();
  bool getRedPoint() const { return false; }

  void onPetListAckG2C(const PetListAckG2C& msg);
  void onAddPetAckG2C(const AddPetAckG2C& msg);
  void onSetBattleAckG2C(const SetBattleAckG2C& msg);
  void onCallBackAckG2C(const CallBackAckG2C& msg);
  void onRemovePetAckG2C(const RemovePetAckG2C& msg);
  void onUpdatePetAckG2C(const UpdatePetAckG2C& msg);
  void onStrengthenPetAckG2C(const StrengthenPetAckG2C& msg);
  void onRebirthPetAckG2C(const RebirthPetAckG2C& msg);
  void onLearnPetSkillAckG2C(const LearnPetSkillAckG2C& msg);
  void onSetPetRebirthDataAckG2C(const SetPetRebirthDataAckG2C& msg);
  void onPetChangeNameAckG2C(const PetChangeNameAckG2C& msg);
  void onBattlePetChangeNameAckG2C(const BattlePetChangeNameAckG2C& msg);
  void onLevelUpPetSkillAckG2C(const LevelUpPetSkillAckG2C& msg);
  void onAddPetExpAckG2C(const AddPetExpAckG2C& msg);
  void onOpenPetHoleResG2C(const OpenPetHoleResG2C& msg);
  void onPetChangeNtfG2C(const PetChangeNtfG2C& msg);
  void onFirstPetNtfG2C(const FirstPetNtfG2C& msg);
  void onUsePetFruitAckG2C(const UsePetFruitAckG2C& msg);
  void onMultiPetBreedTargetLockNtfG2C(const MultiPetBreedTargetLockNtfG2C& msg);
  void onMultiPetBreedTargetCommitNtfG2C(const MultiPetBreedTargetCommitNtfG2C& msg);
  void onMultiPetBreedTargetUnlockNtfG2C(const MultiPetBreedTargetUnlockNtfG2C& msg);
  void onPetBreedAckG2C(const PetBreedAckG2C& msg);
  void onMultiPetBreedCancelNtfG2C(const MultiPetBreedCancelNtfG2C& msg);
  void onMultiPetBreedLockAckG2C(const MultiPetBreedLockAckG2C& msg);
  void onMultiPetBreedCommitAckG2C(const MultiPetBreedCommitAckG2C& msg);
  void onMultiPetBreedUnlockAckG2C(const MultiPetBreedUnlockAckG2C& msg);
  void onPetStarUpAckG2C(const PetStarUpAckG2C& msg);
  void onMultiPetBreedUncommitNtfG2C(const MultiPetBreedUncommitNtfG2C& msg);
  void onMultiPetBreedTargetUncommitNtfG2C(const MultiPetBreedTargetUncommitNtfG2C& msg);
  int getPetCount();
  int getSmashEggScore();
  // For the pet selected in the pet dialog.
  void reqLearnPetSkill(const UInt64& book);
};
