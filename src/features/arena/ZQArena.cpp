/*
 * Sends the player's arena requests and copies the server's answers into the fields of OwnArena,
 * then has the dialogs redraw from them. A request changes no field itself; the state moves when
 * an answer or notice arrives. A fight is pieced together from three sources that may come in
 * varying order: the map change, the actors entering and the granted challenge. Times are kept as
 * a duration with the play time at which it began, so the two must be set together.
 */
#include "arena/ZQArena.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "arena/uiarena.h"
#include "arena/uiarenaend.h"
#include "arena/uiarenaenter.h"
#include "arena/uiarenahistory.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoDefine.h"
#include "network/protocol.enums.h"
#include "protocol/arena_protocol.h"
#include "trade/ZQShop.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"
#include "world/uiloading.h"

namespace zq {

// The header declares this instantiation extern, so it has to be made here once for the program to
// link.
template class Singleton<ZQArena>;

namespace {

constexpr double kCameraDelay = 0.3;

Int64 playerOf(const ArenaTeamData& team) { return team.playerdata().playerinfo().dbid(); }

template <class T>
std::vector<T> listOf(const RecordList<T>& records) {
  return {records.begin(), records.end()};
}

std::vector<std::int64_t> idsOf(const RecordValues<Int64>& values) {
  std::vector<std::int64_t> ids;
  for (const Int64& id : values) ids.push_back(id.value());
  return ids;
}

}  // namespace

// ---- the ladder

void ZQArena::reqInfo() { send(ArenaInfoReqC2G()); }
void ZQArena::reqUpdateOpponents() { send(RefreshArenaOpponentsReqC2G()); }
void ZQArena::reqRankList() { send(ArenaRankListReqC2M()); }
void ZQArena::reqRecord() { send(ArenaRecordReqC2G()); }

void ZQArena::reqBuyFeat(int itemid) {
  ArenaFeatBuyReqC2G req;
  req.set_itemid(itemid);
  send(req);
}

double ZQArena::getRefreshTimeLeft() const { return secondsLeft(fArenaRefreshTime, fArenaStartRefreshTime); }

void ZQArena::_setFeat(int feat) {
  // Only a gain is announced: from 100 to 130 tells of 30, from 130 to 80 of nothing. The old
  // amount is needed for this, so nArenaFeat is stored afterwards. The difference is taken in 64
  // bits and cannot overflow.
  if (const std::int64_t gain = std::int64_t{feat} - nArenaFeat; gain > 0)
    uinotification::Instance().addText(gameText("zqarena_addarenafeat", gain), ZQArenaConstants::ArenaItemID);
  nArenaFeat = feat;
  ZQShop::onCurrencyChange();
}

void ZQArena::onArenaInfoAckG2C(const ArenaInfoAckG2C& msg) {
  // Both are set alike, so that no change of group from an earlier fight remains as a difference
  // between them.
  nArenaGroup = nPreGroup = msg.group();
  nArenaRank = msg.rank();
  _setFeat(msg.feat());
  nArenaScore = msg.arenascore();
  nArenaChallengeCount = msg.leftchallengecount();
  fArenaRefreshTime = msg.leftrefreshtime();
  fArenaStartRefreshTime = playTime();
  _setFormation(msg.arenaposition());
  listTopOpps = listOf(msg.ranklist());
  listMatchOpps = listOf(msg.opponentlist());
  // This comes last, when all the fields hold the new answer.
  uiarena::Instance().show();
}

void ZQArena::onUpdateFeatNtfG2C(const UpdateFeatNtfG2C& msg) {
  _setFeat(msg.feat());
  uiarena::Instance().refreshInfo();
}

void ZQArena::onRefreshArenaOpponentsAckG2C(const RefreshArenaOpponentsAckG2C& msg) {
  notifyResult(ERefreshArenaResult::members(), msg.result());
  // A refusal leaves the opponents and the running wait as they were.
  if (msg.result() != ERefreshArenaResult::ERefreshArena_Success) return;
  listMatchOpps = listOf(msg.opponentlist());
  // A player may stand in both lists. Without this the top list would keep the older data beside
  // the new.
  for (const ArenaTeamData& matched : listMatchOpps)
    for (ArenaTeamData& top : listTopOpps)
      if (playerOf(top) == playerOf(matched)) top = matched;
  // A full wait starts here. The constant is in minutes and the field in seconds, so 10 would
  // become 600.
  fArenaRefreshTime = ZQProtoDefine::ARENA_REFRESH_TIME_BY_MIN * 60;
  fArenaStartRefreshTime = playTime();
  uiarena::Instance().refreshOpps(true);
  uiarena::Instance().refreshLeftTime();
}

void ZQArena::onArenaRankListAckM2C(const ArenaRankListAckM2C& msg) {
  listArenaRank = listOf(msg.playerlist());
}

void ZQArena::onArenaRecordAckG2C(const ArenaRecordAckG2C& msg) {
  listArenaRecord = listOf(msg.recordlist());
  uiarenahistory::Instance().showAnswer();
}

void ZQArena::onArenaFeatBuyAckG2C(const ArenaFeatBuyAckG2C& msg) {
  // Only the result is told here; nArenaFeat stays as it is until a message brings the new amount
  // to _setFeat.
  notifyResult(EArenaFeatBuyResult::members(), msg.result());
}

// ---- the formation

void ZQArena::reqTeamInfo() { send(MyArenaTeamInfoReqC2G()); }

void ZQArena::reqSetMyPet(const UInt64& dbid) {
  SetMyArenaPetReqC2G req;
  req.set_petdbid(dbid);
  send(req);
}

void ZQArena::reqSetMyPartnerList(const std::vector<int>& partners) {
  SetMyArenaPartnerListReqC2G req;
  for (const int partner : partners) req.add_partnerlist(partner);
  send(req);
}

void ZQArena::reqSetFightPosition(const ArenaFormation& formation) {
  ArenaSetFightPositionReqC2G req;
  for (const ArenaFighter& fighter : formation) {
    ClientArenaFightPosition position = req.add_arenafighters();
    position.set_chartype(fighter.chartype);
    // An id that the fighter lacks stays absent from the message, just as _setFormation reads only
    // the ids that are present.
    if (fighter.avatarid) position.set_avatarid(*fighter.avatarid);
    if (fighter.dbid) position.set_dbid(*fighter.dbid);
  }
  send(req);
}

void ZQArena::_setFormation(const RecordList<ClientArenaFightPosition>& positions) {
  // The pet and the partners are derived from the positions, so all three are emptied first;
  // otherwise a formation without a pet would leave the earlier one in myPetDBID.
  listArenaPosition.clear();
  myPetDBID.reset();
  myPartnerList.clear();
  for (const ClientArenaFightPosition& position : positions) {
    ArenaFighter fighter{position.chartype()};
    if (position.has_avatarid()) fighter.avatarid = position.avatarid();
    if (position.has_dbid()) fighter.dbid = position.dbid();
    listArenaPosition.push_back(fighter);
    if (fighter.chartype == eServerCharType::eCharType_Pet) myPetDBID = fighter.dbid;
    // A partner without an avatarid keeps the position but does not get into the partner list.
    if (fighter.chartype == eServerCharType::eCharType_Partner && fighter.avatarid)
      myPartnerList.push_back(*fighter.avatarid);
  }
}

void ZQArena::onArenaSetFightPositionAckG2C(const ArenaSetFightPositionAckG2C& msg) {
  if (refused(msg.result())) return;
  _setFormation(msg.arenafighters());
  uiarenaenter::Instance().refreshSquare();
}

void ZQArena::onSetMyArenaPetAckG2C(const SetMyArenaPetAckG2C& msg) {
  myPetDBID = msg.petdbid() == UInt64::zero ? std::nullopt : std::optional(msg.petdbid());
  // Positions count from 1 and the vector from 0, so position 3 writes index 2. A position outside
  // the list, such as 0, changes myPetDBID alone. Without a pet the place becomes a character's
  // with no id.
  if (msg.position() >= 1 && msg.position() <= std::ssize(listArenaPosition))
    listArenaPosition[msg.position() - 1] = {
        .chartype = myPetDBID ? eServerCharType::eCharType_Pet : eServerCharType::eCharType_Character,
        .dbid = myPetDBID};
  uiarenaenter::Instance().refreshSquare();
}

void ZQArena::onMyArenaTeamInfoAckG2C(const MyArenaTeamInfoAckG2C& msg) {
  // Unlike _setFormation, this leaves listArenaPosition untouched.
  myPetDBID = msg.has_petdbid() ? std::optional(msg.petdbid()) : std::nullopt;
  const auto partners = msg.mypartnerlist();
  myPartnerList.assign(partners.begin(), partners.end());
  uiarenaenter::Instance().SetShow(true);
}

// ---- a fight

void ZQArena::reqChallenge(std::int64_t playerid) {
  ArenaChallengeReqC2G req;
  req.set_playerid(Int64(playerid));
  send(req);
}

void ZQArena::reqExit() { send(ExitArenaReqC2G()); }

bool ZQArena::isRunning() const {
  // The flag alone is not enough, since a granted challenge sets it on whatever map the player is;
  // the map's UI mode must agree.
  if (!_bIsRunning) return false;
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  return map && map->iUIMode == UIConstants::UIMode_ARENA;
}

// With 90 seconds left at play time 1000, it gives 60 at 1030 and -10 at 1100.
double ZQArena::getFightTimeLeft() const { return fLeftFightDuration - (playTime() - fStartFightTime); }

void ZQArena::onArenaChallengeAckG2C(const ArenaChallengeAckG2C& msg) {
  if (msg.result() != EArenaChallengeResult::EArenaChallenge_Success)
    return notifyResult("EArenaChallengeResult_", msg.result());
  nArenaChallengeCount = msg.leftchallengecount();
  fLeftFightDuration = msg.lefttime();
  fStartFightTime = playTime();
  // Both lists must be filled before the loop below, because _turnToOpponents reads them.
  listTeammateID = idsOf(msg.chanllengerteammateid());
  listEnemyID = idsOf(msg.targetteammateid());
  // The fighters may have come into sight before this answer.
  for (const std::int64_t id : _dicEnterActorID)
    if (ZQActor* actor = findActor(id)) _turnToOpponents(*actor);
  _bIsRunning = true;
}

void ZQArena::onActorEnter(ZQActor& actor) {
  if (!_bIsRunning) return;
  // The id is kept even if neither team list holds it yet: onArenaChallengeAckG2C goes through
  // these ids once it knows the teams.
  _dicEnterActorID.insert(actor.getID());
  _turnToOpponents(actor);
}

void ZQArena::_turnToOpponents(ZQActor& actor) const {
  if (std::ranges::count(listTeammateID, actor.getID())) actor.setDir(ZQArenaConstants::TeammateDir);
  if (std::ranges::count(listEnemyID, actor.getID())) actor.setDir(ZQArenaConstants::EnemyDir);
}

void ZQArena::onArenaEndNtfG2C(const ArenaEndNtfG2C& msg) {
  const int scoreBefore = nArenaScore;
  // A smaller rank is the better one: from 120 to 100 is a gain of 20, while from 100 to 120
  // counts as 0.
  const std::int64_t rankGain =
      std::max<std::int64_t>(0, std::int64_t{msg.challengelastrank()} - msg.challengerank());
  nArenaRank = msg.challengerank();
  nArenaScore = msg.arenascore();
  // The group is saved before a new one overwrites it. A notice without a new group leaves the two
  // equal.
  nPreGroup = nArenaGroup;
  if (msg.has_newgroup()) nArenaGroup = msg.newgroup();
  for (ArenaTeamData& team : listMatchOpps)
    if (playerOf(team) == msg.targetid())
      team.mutable_playerdata().mutable_playerinfo().set_arenascore(msg.targetarenascore());
  uiarenaend::Instance().show(msg.challengersuccess(), scoreBefore, std::int64_t{nArenaScore} - scoreBefore,
                              rankGain);
}

void ZQArena::onMapChangeStart() {
  // This comes before the early return, so that a wait begun on the arena's map cannot move the
  // camera on the next one.
  _stopWatching();
  _bIsRunning = ZQSceneManager::Instance().getMapID() == ZQProtoDefine::ARENA_MAP_ID;
  if (!_bIsRunning) return;
  ZQActorMain::Instance().setDir(ZQArenaConstants::TeammateDir);
  // Ids from an earlier fight must not mix with those who enter now.
  _dicEnterActorID.clear();
}

void ZQArena::onMapChangeFinish() {
  if (!_bIsRunning) {
    // The player has just come from the arena, and the answer to this opens the ladder again.
    if (ZQSceneManager::Instance().getOldMapID() == ZQProtoDefine::ARENA_MAP_ID) reqInfo();
  } else if (uiloading::Instance().IsShow()) {
    ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, _onLoaded);
  } else {
    // As for who comes back after a lost connection.
    _onLoadingFinish();
  }
}

void ZQArena::_onLoadingFinish() {
  // The configured view is read when the timer fires, and an empty one leaves the camera as it is.
  _cameraTimer.once(kCameraDelay, [] {
    const std::string& view = ZQConfig::Instance().strArenaCamera;
    if (!view.empty()) ZQCameraManager::Instance().smoothCamera(view);
  });
}

void ZQArena::_stopWatching() {
  _onLoaded.remove();
  _cameraTimer.stop();
}

}  // namespace zq
