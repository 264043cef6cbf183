#pragma once

#include <cstdint>
#include <map>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "manor/PetTrainSlot.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/messages.h"

class ZQManor final : public Singleton<ZQManor> {
 public:
  static constexpr int HouseMap = 1000;
  static constexpr int HouseDefendMap = 1001;

  void reset();
  void update();
  void initRPCondition();
  // A house on the client alone.
  void testHouse(int level);
  void reqEnter(std::int64_t player);
  // The host tells which edit object the player selected.
  void onNotifyEdit(int object);

  int iMyHouseLevel = 1;
  std::map<int, PetTrainSlot> listPetTrain;  // by slot, from 1
  bool isPetTraining(const UInt64& dbid) const;
  void reqTrainPet(const UInt64& dbid, int index);
  void reqGetBackPet(const UInt64& dbid);

  void onManorInfoAckG2C(const ManorInfoAckG2C& msg);
  void onManorBidAckG2C(const ManorBidAckG2C& msg);
  void onManorShowPetsAckG2C(const ManorShowPetsAckG2C& msg);
  void onManorOnEnterNtfG2C(const ManorOnEnterNtfG2C& msg);
  void onManorCallTeamAckG2C(const ManorCallTeamAckG2C& msg);
  void onManorLevelUpAckG2C(const ManorLevelUpAckG2C& msg);
  void onManorPutDecorationAckG2C(const ManorPutDecorationAckG2C& msg);
  void onManorDrinkAckG2C(const ManorDrinkAckG2C& msg);
  void onManorCallTeamateNtfG2C(const ManorCallTeamateNtfG2C& msg);
  void onManorBagItemAckG2C(const ManorBagItemAckG2C& msg);
  void onManorTrainPetAckG2C(const ManorTrainPetAckG2C& msg);
  void onManorGetBackPetAckG2C(const ManorGetBackPetAckG2C& msg);
  void onManorDecorationGetBackAckG2C(const ManorDecorationGetBackAckG2C& msg);
  void onManorItemChangeAckG2C(const ManorItemChangeAckG2C& msg);
  void onManorBidAckM2C(const ManorBidAckM2C& msg);
  void onManorMyManorIDNtfG2C(const ManorMyManorIDNtfG2C& msg);
  void onManorInfoListAckG2C(const ManorInfoListAckG2C& msg);
  void onManorDrinkExpAddAckG2C(const ManorDrinkExpAddAckG2C& msg);
  void onManorDrinkEndNtfG2C(const ManorDrinkEndNtfG2C& msg);
  void onFetchManorItemAwardAckG2C(const FetchManorItemAwardAckG2C& msg);
  void onManorAwardInfoAckG2C(const ManorAwardInfoAckG2C& msg);
  void onDrinkLeftTimeNtfG2C(const DrinkLeftTimeNtfG2C& msg);
  void onShowManorAwardNoticeNtfG2C(const ShowManorAwardNoticeNtfG2C& msg);
  void onManorComfortNtfG2C(const ManorComfortNtfG2C& msg);
  void leave();
  void resetForChangeMap();
  void onManorEnterSight(const RecordList<SnapShotManorData>& manors);
  void onExitSightNtfG2C(const ExitSightNtfG2C& msg);
  bool isDrinking();
  int iCurDrinkSkillCount = 0;  // the cups begun at this sitting
};
