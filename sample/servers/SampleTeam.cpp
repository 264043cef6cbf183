/*
 * Plays the server's side of teams for the sample role, with Linnet and Rook as the other players.
 * Client requests arrive through the handlers that serve() sets up, and terminal lines make the
 * two others act. Changes that leave a team go through form(), which replaces _members and sends
 * the client the whole list, leader first; leaving clears the list instead. Linnet's map, line and
 * position are kept apart from the member list, and tellPlace() reports them. An empty _members
 * means that the role has no team, and form() must not be called with an empty list.
 */
#include "sample/servers/SampleTeam.h"

#include <algorithm>

#include "actor/actor.enums.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "world/ZQCsvWorldMap.h"

namespace zq {
namespace {

// Short names for the world's ids, so that a team member and the figure shown on the map share one
// id.
constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
constexpr int kTeamID = 70;
// The shift binds tighter than the |, so this is 5 * 2^54 + 1. Doubles of that size are 16 apart:
// the sums with 2001 and 2002 end up 2002 and 2003 above 5 * 2^54, and both would round to 2000
// above it. An answer whose cbd went through a double therefore matches neither comparison in
// serveMembership().
constexpr std::int64_t kToken = std::int64_t{5} << 54 | 1;  // more than a double holds

// Nothing reads this constant; it exists for its initializer, which enters the feature under its
// name during static initialization.
const SampleFeature::Entry entry = SampleFeature::enter<SampleTeam>("team");

// Works for an answer type that has set_result(bool). It goes to HeadlessServer directly because
// it stands outside the class.
template <class Answer>
void grant() {
  Answer answer;
  answer.set_result(true);
  HeadlessServer::Instance().send(answer);
}

// Takes name, level, profession and sex from describe(), so that a player looks the same in a team
// list and on the map. The parameter stands for an entry inside the caller's message: callers pass
// add_playerinfo() and then send the message around it.
void describePlayer(SnapShotPlayerData player, std::int64_t id) {
  TeamMemberData member;
  SampleTeam::describe(member, id);
  player.mutable_fighterdata().mutable_characterdata().set_id(Int64(id));
  player.mutable_fighterdata().mutable_characterdata().set_name(member.name());
  player.mutable_fighterdata().set_level(member.level());
  player.set_profession(member.profession());
  player.set_sex(member.sex());
}

}  // namespace

// Knows three cases: the role's own id takes the live data of role(), kLinnet gives Linnet, and
// any other id is described as Rook, level 12. The values are written through to the caller's
// object, which serveNearby() reads back after the call.
void SampleTeam::describe(TeamMemberData member, std::int64_t id) {
  const bool own = id == role().id, linnet = id == kLinnet;
  member.set_playerid(Int64(id));
  member.set_name(own ? role().name : linnet ? "Linnet" : "Rook");
  member.set_level(own ? role().level : 12);
  member.set_profession(own      ? role().profession
                        : linnet ? int{EProfessionID::EProfessionID_Swordman}
                                 : int{EProfessionID::EProfessionID_Performer});
  member.set_sex(own ? role().sex : linnet ? int{EActorSex::EActorSex_Female} : 0);
  member.set_online(true);
  member.set_csvmapid(SampleWorld::kTown);
}

// The list comes by value because join(), onEnterWorld() and others pass _members itself; with a
// reference, the move below would assign the vector to itself. The front element becomes the
// leader, so the list needs at least one id.
void SampleTeam::form(std::vector<std::int64_t> members) {
  _members = std::move(members);
  TeamInfoSyncG2C sync;
  sync.set_teamid(kTeamID);
  sync.set_headerid(Int64(_members.front()));
  for (const std::int64_t id : _members) describe(sync.add_members(), id);
  send(sync);
  // Follows the sync, so that the client knows who leads before it hears where the leader is.
  if (_members.front() == kLinnet) tellPlace<SynLeaderPositionNtfG2C>();
}

void SampleTeam::join(std::int64_t player) {
  // Without a team there is nothing to join, and a second entry for one player would break the
  // expel handler, which counts on distinct ids.
  if (_members.empty() || std::ranges::count(_members, player) > 0) return;
  _members.push_back(player);
  form(_members);
}

// Replaces whatever team the role had. With Linnet in front, form() also sends her position.
void SampleTeam::joinLinnet() { form({kLinnet, role().id}); }

template <class Answer>
void SampleTeam::leave() {
  // Once the list is empty, onEnterWorld() sends no team, and join() does nothing until form() has
  // run again.
  _members.clear();
  grant<Answer>();
}

// Serves both SynLeaderPositionNtfG2C and SynJumpNtfG2C, which share these four setters. It reads
// the stored place, so walk() and jump() update that first.
template <class Notice>
void SampleTeam::tellPlace() {
  Notice ntf;
  ntf.set_refmapid(_map);
  ntf.set_lineid(_line);
  ntf.set_posx(_pos.fX);
  ntf.set_posy(_pos.fY);
  send(ntf);
}

void SampleTeam::serve() {
  serveMembership();
  serveMatching();
  serveNearby();
  // Follows to the map that the client names, but on Linnet's line, so that the role arrives on
  // the same one as she.
  on([this](const ChangeMapByFollowReqC2G& req) { SampleWorld::Instance().changeMap(req.mapid(), _line); });
}

void SampleTeam::serveMembership() {
  on([this](const CreateTeamReqC2G&) {
    form({role().id});
    grant<CreateTeamAckG2C>();
  });
  // The invited player accepts at once. The request has no effect before a team has been created,
  // as join() refuses an empty list.
  on([this](const InviteTeamReqC2G& req) { join(req.targetid().value()); });
  on([this](const ApplyTeamReqC2G& req) {
    if (req.targetid().value() == kLinnet) joinLinnet();
  });
  on([this](const AcceptInviteTeamAckC2G& answer) {
    // The cbd must be the very number that invite() sent, which ties the answer to Linnet's
    // invitation. A refusal changes nothing.
    if (answer.result() && answer.cbd().value() == kToken + kLinnet) joinLinnet();
  });
  on([this](const AcceptApplyTeamAckC2G& answer) {
    // The counterpart of apply(). Rook gets in only if the role has a team by then.
    if (answer.result() && answer.cbd().value() == kToken + kRook) join(kRook);
  });
  on([this](const QuitTeamReqC2G&) { leave<QuitTeamAckG2C>(); });
  on([this](const DisbandTeamReqC2G&) { leave<DisbandTeamAckG2C>(); });
  on([this](const ExpelTeamReqC2G& req) {
    // The size check keeps the last member in, since form() needs a leader. With distinct ids,
    // erase takes out one at most: expelling Rook from {role, Rook} leaves {role}, and a second
    // expulsion is ignored. If the front one goes, the next in the list leads.
    if (_members.size() > 1 && std::erase(_members, req.target_player_id().value()) > 0) form(_members);
  });
  on([this](const TransferTeamReqC2G& req) {
    const auto heir = std::ranges::find(_members, req.team_leader_id().value());
    if (heir == _members.end()) return;
    // Only the two change places: {role, Linnet, Rook} with Rook as heir becomes {Rook, Linnet,
    // role}. A player outside the team has been turned away above.
    std::iter_swap(_members.begin(), heir);
    form(_members);
  });
}

// The matching requests are just acknowledged and leave _members alone, except for joining by id,
// which puts the role in Linnet's team whatever id was asked for.
void SampleTeam::serveMatching() {
  on([](const AutoTeamStateReqC2G&) { send(AutoTeamStateAckG2C()); });
  on([](const AutoCreateTeamReqC2M&) { grant<AutoCreateTeamAckM2C>(); });
  on([](const AutoJoinTeamReqC2M&) { grant<AutoJoinTeamAckM2C>(); });
  on([](const AutoTeamCancelReqC2M&) { grant<AutoTeamCancelAckM2C>(); });
  on([](const GetAutoTeamCountReqC2M&) { send(GetAutoTeamCountAckM2C()); });
  on([this](const AutoJoinTeamByIDReqC2M&) {
    // The success notice goes out ahead of the team list that joinLinnet() sends.
    send(AutoJionTeamSuccessAckM2C());
    joinLinnet();
  });
}

void SampleTeam::serveNearby() {
  on([](const GetNearbySinglePlayerReqC2G&) {
    GetNearbySinglePlayerAckG2C ack;
    for (const std::int64_t id : {role().id, kRook}) describePlayer(ack.add_playerinfo(), id);
    send(ack);
  });
  on([](const GetNearbyTeamReqC2G&) {
    // A scratch object, filled once and copied into the leader's fields, so that the list agrees
    // with what her invitation shows.
    TeamMemberData linnet;
    describe(linnet, kLinnet);
    GetNearbyTeamAckG2C ack;
    NearbyTeamData team = ack.add_teaminfo();
    team.set_leaderid(linnet.playerid());
    team.set_leadername(linnet.name());
    team.set_leaderlv(linnet.level());
    team.set_leaderprof(linnet.profession());
    team.set_leadersex(linnet.sex());
    team.set_membercount(1);
    send(ack);
  });
}

// The lines stand for what the other players or the server do unasked. Those that can be turned
// down return a bool.
void SampleTeam::addLines(Terminal& terminal) {
  terminal.add("teaminvite", "Linnet invites you to her team", [this] { invite(); });
  terminal.add("teamapply", "Rook asks to join your team", [this] { apply(); });
  terminal.add("teamcall", "Linnet calls her team", [this] { call(); });
  // The Z of the ground plane is stored as the vector's second component, fY.
  terminal.add("teamwalk X Z", "Linnet walks there", [this](double x, double z) { walk({x, z}); });
  terminal.add("teamjump MAP", "Linnet goes to that map", [this](int map) {
    // Checked here because jump() stores the map even without a row, and would then keep a
    // position that belongs to the old map.
    if (!ZQCsvWorldMapManager::Instance().getDataByMapID(map)) return refuse("there is no such map");
    jump(map);
    return true;
  });
  terminal.add("teamadvert", "Linnet's team recruits for bounty", [] {
    AutoTeamInfoNtfM2C ntf;
    ntf.set_leaderid(Int64(kLinnet));
    ntf.mutable_setting().set_optiontwo(1);
    ntf.set_teamcurmembernum(1);
    ntf.set_minlevel(10);
    ntf.set_maxlevel(45);
    send(ntf);
  });
  terminal.add("teamopen", "the server opens the team's screens", [] { send(OpenAutoTeamNtfG2C()); });
}

void SampleTeam::invite() {
  AcceptInviteTeamReqG2C req;
  req.set_cbd(Int64(kToken + kLinnet));
  describe(req.mutable_sourcemember(), kLinnet);
  send(req);
}

void SampleTeam::apply() {
  AcceptApplyTeamReqG2C req;
  req.set_cbd(Int64(kToken + kRook));
  describe(req.mutable_sourcemember(), kRook);
  send(req);
}

void SampleTeam::call() {
  CallTeamMemberNtfG2C ntf;
  ntf.set_leaderid(Int64(kLinnet));
  ntf.set_mapid(_map);
  ntf.set_posx(_pos.fX);
  ntf.set_posy(_pos.fY);
  send(ntf);
}

// Moves her figure for those who see it and also reports the leader's position. The role needn't
// be in her team.
void SampleTeam::walk(const ZQVector2& pos) {
  _pos = pos;
  CharMoveNtfG2C move;
  move.set_charid(Int64(kLinnet));
  move.set_posx(pos.fX);
  move.set_posy(pos.fY);
  send(move);
  tellPlace<SynLeaderPositionNtfG2C>();
}

void SampleTeam::jump(int map, int line) {
  // Compares with the old _map, so it must run before the assignment below. She lands 3 beside the
  // entry point, for example at 13 when fFlyInX is 10; a jump within the same map keeps her
  // position.
  if (const auto* row = ZQCsvWorldMapManager::Instance().getDataByMapID(map); row && map != _map)
    _pos = {row->fFlyInX + 3, row->fFlyInY};
  _map = map;
  _line = line;
  // Takes her figure out of sight before the jump is announced. onEnterMap() shows her again when
  // the role comes to her map.
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(kLinnet));
  send(exit);
  tellPlace<SynJumpNtfG2C>();
}

void SampleTeam::onEnterWorld() {
  // The members stay in this object between visits, so the client gets its team back here. The
  // check keeps an empty list from form().
  if (!_members.empty()) form(_members);
}

// In the town the world shows her.
void SampleTeam::onEnterMap(int map) {
  // Runs after SampleWorld has sent the map's inhabitants, so sending her in the town too would
  // show her twice.
  if (map != _map || map == SampleWorld::kTown) return;
  EnterSightNtfG2C sight;
  SnapShotPlayerData linnet = sight.add_playerinfo();
  describePlayer(linnet, kLinnet);
  SnapShotFighterData fighter = linnet.mutable_fighterdata();
  // describePlayer() sets no position, so it is filled in from where she last walked or jumped.
  fighter.mutable_characterdata().set_posx(_pos.fX);
  fighter.mutable_characterdata().set_posy(_pos.fY);
  fighter.set_hp(400);
  fighter.set_hpmax(400);
  fighter.set_movespeed(300);
  fighter.set_factionid(EFactionID::EFaction_PlayerA);
  send(sight);
}

}  // namespace zq
