#include "arena/ZQArena.h"

#include "common/NotBuilt.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/arena_protocol.h"

void ZQArena::reqSetMyPet(const UInt64& dbid) {
  SetMyArenaPetReqC2G req;
  req.set_petdbid(dbid);
  ZQDrovNetwork::Instance().send(req);
}

void ZQArena::reqSetMyPartnerList(const std::vector<int>& partners) {
  SetMyArenaPartnerListReqC2G req;
  for (const int partner : partners) req.add_partnerlist(partner);
  ZQDrovNetwork::Instance().send(req);
}

void ZQArena::reset() { NOT_BUILT; }
void ZQArena::onArenaInfoAckG2C(const ArenaInfoAckG2C&) { NOT_BUILT; }
void ZQArena::onRefreshArenaOpponentsAckG2C(const RefreshArenaOpponentsAckG2C&) { NOT_BUILT; }
void ZQArena::onMyArenaTeamInfoAckG2C(const MyArenaTeamInfoAckG2C&) { NOT_BUILT; }
void ZQArena::onSetMyArenaPetAckG2C(const SetMyArenaPetAckG2C&) { NOT_BUILT; }
void ZQArena::onArenaRankListAckM2C(const ArenaRankListAckM2C&) { NOT_BUILT; }
void ZQArena::onArenaRecordAckG2C(const ArenaRecordAckG2C&) { NOT_BUILT; }
void ZQArena::onUpdateFeatNtfG2C(const UpdateFeatNtfG2C&) { NOT_BUILT; }
void ZQArena::onArenaChallengeAckG2C(const ArenaChallengeAckG2C&) { NOT_BUILT; }
void ZQArena::onArenaEndNtfG2C(const ArenaEndNtfG2C&) { NOT_BUILT; }
void ZQArena::onArenaFeatBuyAckG2C(const ArenaFeatBuyAckG2C&) { NOT_BUILT; }
void ZQArena::onArenaGroupRaiseNtfG2C(const ArenaGroupRaiseNtfG2C&) { NOT_BUILT; }
void ZQArena::onArenaSetFightPositionAckG2C(const ArenaSetFightPositionAckG2C&) { NOT_BUILT; }
void ZQArena::reqInfo() { NOT_BUILT; }
void ZQArena::onActorEnter(ZQActor& actor) { NOT_BUILT; }
bool ZQArena::isRunning() { NOT_BUILT; }
void ZQArena::onMapChangeStart() { NOT_BUILT; }
void ZQArena::onMapChangeFinish() { NOT_BUILT; }
