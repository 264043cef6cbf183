// The player's pets. The server owns every value of them: this holds what it sent, and asks it for changes.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "pet/ZQPetData.h"
#include "protocol/other_define_fwd.h"
#include "protocol/pet_protocol_fwd.h"

namespace zq {

class ZQActor;
class ZQActorPet;

// As the servers tell it to whoever enters the world.
struct ToldPets {
  int iAvailableHoleNum = 0;

 protected:
  std::vector<ZQPetData> _listPetData;
  std::optional<UInt64> _battlePetDBID, _offlinePetDBID;
  std::optional<std::int64_t> _battlePetActorID, _offlinePet;
  mutable std::int64_t _nPetInSight = 0;  // what the last search found
  std::optional<UInt64> _rebirthDBID;
  std::optional<ClientPetData> _rebirthData;
};

// What only this client knows.
struct OwnPets {
  // A fallen pet's way back.
  std::optional<UInt64> _lastBattleDBID;
  double _fPetDeadTime = 0;
  std::vector<UInt64> _listCostGoldPetIDs;  // chosen since the hub opened
  std::optional<UInt64> _breedPetDBID;
};

class ZQPetManager final : public Singleton<ZQPetManager>, public ToldPets, OwnPets {
 public:
  void reset();
  void forgetRole() { static_cast<OwnPets&>(*this) = {}; }

  // ---- the roster. Its pets are valid until the next message: keep their dbid.
  std::vector<const ZQPetData*> getPetDataList() const;
  int getPetCount() const { return static_cast<int>(_listPetData.size()); }
  // Null for one that the player doesn't have.
  const ZQPetData* getPetByDBID(const std::optional<UInt64>& dbid) const;
  // By the id of the kind.
  bool hasPet(int petId) const;
  int getMaxFightPower() const;
  static int getMaxStarNum(int seniority);
  // No message carries such a score.
  int getSmashEggScore() const { return 0; }

  void reqRemovePet(const UInt64& dbid);
  void reqChangeName(const UInt64& dbid, const std::string& name);
  void reqOpenPetHole();
  void onPetListAckG2C(const PetListAckG2C& msg);
  void onAddPetAckG2C(const AddPetAckG2C& msg);
  void onUpdatePetAckG2C(const UpdatePetAckG2C& msg);
  void onRemovePetAckG2C(const RemovePetAckG2C& msg);
  void onOpenPetHoleResG2C(const OpenPetHoleResG2C& msg);
  void onPetChangeNameAckG2C(const PetChangeNameAckG2C& msg);
  void onBattlePetChangeNameAckG2C(const BattlePetChangeNameAckG2C& msg);
  void onPetChangeNtfG2C(const PetChangeNtfG2C& msg);

  // ---- badges. A condition of RPSystem::PetSetFree has the id Int64(dbid).value().
  void initRPCondition();
  void refreshRPSkillLevelup(bool refreshDialog = false);
  void refreshRPSetFree(bool refreshDialog = false);
  void refreshRPBattlePet() { refreshRPSkillLevelup(true); }
  // These two systems hold no conditions.
  void refreshRPStrengthen(bool refreshDialog = false) {}
  void refreshRPAddExp(bool refreshDialog = false) {}
  // The pets' badges reach the main screen through ZQRPManager.
  bool getRedPoint() const { return false; }

  // ---- the battle pet
  std::optional<UInt64> getBattlePetDBID() const { return _battlePetDBID; }
  // It outlasts a call-back and a death.
  std::optional<UInt64> getLastBattleDBID() const { return _lastBattleDBID; }
  // 0 when there is none.
  std::int64_t getBattlePetActorID() const;
  // Null for a pet that doesn't fight in sight. In a dungeon that the client runs, the one that came along
  // fights on, whichever has been called since.
  const ZQActor* getActorOf(const UInt64& dbid) const;
  // The frame time of the battle pet's death, and its wait from 1 down to 0. Only reading the progress ends
  // the wait, so that is what tells whether the pet may fight.
  double getPetDeadTime() const { return _fPetDeadTime; }
  double getPetDeadProgress();

  void reqSetBattle(const std::optional<UInt64>& dbid);
  void reqCallBack();
  void onSetBattleAckG2C(const SetBattleAckG2C& msg);
  void onCallBackAckG2C(const CallBackAckG2C& msg);

  // The battle pet's actor in a dungeon that the client runs.
  void createOfflinePet();
  void removeOfflinePet();
  ZQActorPet* getOfflinePet() const;

  // ---- growth
  // What the last rebirth rolled; the server holds it, for one pet, until it is applied.
  std::optional<UInt64> getRebirthDBID() const { return _rebirthDBID; }
  const std::optional<ClientPetData>& getRebirthData() const { return _rebirthData; }
  static int getSumFruitGrowth(const ZQPetData* pet);
  static std::string getPetSkillDescription(int skillId, int skillLevel);

  void reqUsePetExpItem(const UInt64& dbid, int itemId);
  void reqAutoUsePetExpItem(const UInt64& dbid);
  void reqStrengthenPet(const UInt64& dbid);
  // For the pet selected in the hub.
  void reqLearnPetSkill(const UInt64& itemDbid);
  // Sockets count from 1.
  void reqLevelUpPetSkill(const UInt64& dbid, int index);
  void reqUsePetFruit(const UInt64& dbid);
  void reqPetStarUp(const UInt64& dbid);
  void reqRebirthPet(const UInt64& dbid, bool isAutoBuy);
  void reqSetPetRebirthData();
  bool reqGetFirstPet();
  void onAddPetExpAckG2C(const AddPetExpAckG2C& msg);
  void onStrengthenPetAckG2C(const StrengthenPetAckG2C& msg);
  void onLearnPetSkillAckG2C(const LearnPetSkillAckG2C& msg);
  void onLevelUpPetSkillAckG2C(const LevelUpPetSkillAckG2C& msg);
  void onUsePetFruitAckG2C(const UsePetFruitAckG2C& msg);
  void onPetStarUpAckG2C(const PetStarUpAckG2C& msg);
  void onRebirthPetAckG2C(const RebirthPetAckG2C& msg);
  void onSetPetRebirthDataAckG2C(const SetPetRebirthDataAckG2C& msg);
  void onFirstPetNtfG2C(const FirstPetNtfG2C& msg);

  // ---- the pets whose rebirth may buy missing items with lock gold. The hub reads the choices when it
  // opens, judges every pet that it draws and saves when it closes, so those of pets that are gone fall away.
  void deserializeCostGoldPetIDs();
  void beginJudgeCostPetID() {}
  void judgeCostGoldPetID(const UInt64& dbid);
  bool containJudgeCostPetID(const std::optional<UInt64>& dbid) const;
  void addJudgeCostPetID(const UInt64& dbid);
  void removeJudgeCostPetID(const UInt64& dbid);
  void serializeCostGoldPetIDs();

  // ---- breeding
  void reqSinglePetBreed(const UInt64& dbid1, const UInt64& dbid2);
  void reqMultiPetBreedLock(const UInt64& dbid);
  void reqMultiPetBreedUnlock();
  void reqMultiPetBreedCommit(const UInt64& dbid);
  void reqMultiPetBreedUncommit();
  void reqPetBreedCancel();
  void onMultiPetBreedLockAckG2C(const MultiPetBreedLockAckG2C& msg);
  void onMultiPetBreedUnlockAckG2C(const MultiPetBreedUnlockAckG2C& msg);
  void onMultiPetBreedCommitAckG2C(const MultiPetBreedCommitAckG2C& msg);
  void onMultiPetBreedUncommitNtfG2C(const MultiPetBreedUncommitNtfG2C& msg);
  void onMultiPetBreedTargetLockNtfG2C(const MultiPetBreedTargetLockNtfG2C& msg);
  void onMultiPetBreedTargetUnlockNtfG2C(const MultiPetBreedTargetUnlockNtfG2C& msg);
  void onMultiPetBreedTargetCommitNtfG2C(const MultiPetBreedTargetCommitNtfG2C& msg);
  void onMultiPetBreedTargetUncommitNtfG2C(const MultiPetBreedTargetUncommitNtfG2C& msg);
  void onMultiPetBreedCancelNtfG2C(const MultiPetBreedCancelNtfG2C& msg);
  void onPetBreedAckG2C(const PetBreedAckG2C& msg);

 private:
  using PetsByRole = std::map<std::int64_t, std::vector<UInt64>>;

  ZQPetData* findPet(const std::optional<UInt64>& dbid);
  // Null unless the actor is in sight and a pet.
  static ZQActorPet* findPetActor(std::int64_t id);
  // True, and told, for a pet that trains in the manor.
  static bool refuseTraining(const UInt64& dbid);
  std::int64_t findOwnPetInSight() const;
  PetsByRole& savedChoices();

  std::optional<PetsByRole> _dicConfigCostGoldPetIDs;  // as the device keeps them
};
extern template class Singleton<ZQPetManager>;

}  // namespace zq
