// The ladder in which players challenge each other's teams. The server owns it and runs the fights; this is
// the client's copy.
#pragma once

#include <cstdint>
#include <optional>
#include <unordered_set>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "core/ZQEventManager.h"
#include "protocol/arena_define.h"
#include "protocol/arena_protocol_fwd.h"

namespace zq {

class ZQActor;

struct ZQArenaConstants {
  static constexpr int MaxPositionCount = 6;
  static constexpr int MaxArenaGroup = 6;  // tiers: a group's is its tens digit
  static constexpr int TeammateDir = 90, EnemyDir = 270;
  static constexpr int ArenaItemID = 6;  // feat
};

// Who stands at a position of the formation.
struct ArenaFighter {
  int chartype = 0;             // eServerCharType
  std::optional<int> avatarid;  // of a partner
  std::optional<UInt64> dbid;   // of the pet
};
using ArenaFormation = std::vector<ArenaFighter>;

// The ladder and the last fight. The servers tell them only when asked, so a fight that a lost connection has
// interrupted goes on with them.
struct OwnArena {
  int nArenaGroup = 0, nPreGroup = 0;  // after the last fight, and before it
  int nArenaRank = 0, nArenaScore = 0, nArenaFeat = 0, nArenaChallengeCount = 0;
  double fArenaRefreshTime = 0, fArenaStartRefreshTime = 0;

  ArenaFormation listArenaPosition;
  std::optional<UInt64> myPetDBID;
  std::vector<int> myPartnerList;

  // After a refresh, a player who stands in both is one record.
  std::vector<ArenaTeamData> listTopOpps, listMatchOpps;
  std::vector<ArenaPlayerInfo> listArenaRank;
  std::vector<ArenaRecordData> listArenaRecord;

  // The actors of the last fight that was granted.
  std::vector<std::int64_t> listTeammateID, listEnemyID;
  double fLeftFightDuration = 0, fStartFightTime = 0;
};

class ZQArena final : public Singleton<ZQArena>, public OwnArena {
 public:
  void reset() { _stopWatching(); }
  void forgetRole() { static_cast<OwnArena&>(*this) = {}; }

  // Its answer opens the ladder.
  void reqInfo();
  void reqUpdateOpponents();
  void reqTeamInfo();
  // The zero id asks for no pet.
  void reqSetMyPet(const UInt64& dbid);
  // It has no answer of its own: the list changes with the next formation that the server sends.
  void reqSetMyPartnerList(const std::vector<int>& partners);
  void reqRankList();
  void reqRecord();
  void reqChallenge(std::int64_t playerid);
  void reqBuyFeat(int itemid);
  void reqExit();
  void reqSetFightPosition(const ArenaFormation& formation);

  bool isRunning() const;
  const std::vector<int>& getPartnerList() const { return myPartnerList; }
  ArenaFormation copyFightPos() const { return listArenaPosition; }
  // Seconds. The fight's go below 0.
  double getRefreshTimeLeft() const;
  double getFightTimeLeft() const;

  void onMapChangeStart();
  void onMapChangeFinish();
  void onActorEnter(ZQActor& actor);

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
  // The end notice says the same.
  void onArenaGroupRaiseNtfG2C(const ArenaGroupRaiseNtfG2C&) {}
  void onArenaSetFightPositionAckG2C(const ArenaSetFightPositionAckG2C& msg);

 private:
  void _setFeat(int feat);
  void _setFormation(const RecordList<ClientArenaFightPosition>& positions);
  void _turnToOpponents(ZQActor& actor) const;
  void _onLoadingFinish();
  void _stopWatching();

  bool _bIsRunning = false;
  std::unordered_set<std::int64_t> _dicEnterActorID;
  EventListener _onLoaded{[this](const ZQEvent&) { _onLoadingFinish(); }};
  Timer _cameraTimer;
};
extern template class Singleton<ZQArena>;

}  // namespace zq
