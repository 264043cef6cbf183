#pragma once

#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/messages.h"

class ZQActor;

class ZQArena final : public Singleton<ZQArena> {
 public:
  void reset();
  void reqInfo();
  // The zero id asks for no pet.
  void reqSetMyPet(const UInt64& dbid);

  void reqSetMyPartnerList(const std::vector<int>& partners);
  const std::vector<int>& getPartnerList() const { return myPartnerList; }

  std::vector<int> myPartnerList;
  std::optional<UInt64> myPetDBID;
  int nArenaFeat = 0;
  int nArenaChallengeCount = 0;

  void onArenaInfoAckG2C(const ArenaInfoAckG2C& msg);
  void onRefreshArenaOpponentsAckG2C(const RefreshArenaOpponentsAckG2C& msg);
  void onMyArenaTeamInfoAckG2C(const MyArenaTeamInfoAckG2C& msg);
  void onSetMyArenaPetAckG2C(const SetMyArenaPetAckG2C& msg);
  void onArenaRankListAckM2C(const ArenaRankListAckM2C& msg);
  void onArenaRecordAckG2C(const ArenaRecordAckG2C& msg);
  void onUpdateFeatNtfG2C(const UpdateFeatNtfG2C& msg);
  void onArenaChallengeAckG2C(const ArenaChallengeAckG2C& msg);
  void onArenaEndNtfG2C(const ArenaEndNtfG2C& msg);
  void onArenaFeatBuyAckG2C(const ArenaFeatBuyAckG2C& msg);
  void onArenaGroupRaiseNtfG2C(const ArenaGroupRaiseNtfG2C& msg);
  void onArenaSetFightPositionAckG2C(const ArenaSetFightPositionAckG2C& msg);
  void onActorEnter(ZQActor& actor);
  bool isRunning();
  void onMapChangeStart();
  void onMapChangeFinish();
};
