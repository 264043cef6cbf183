// Getting into the sample league, and running it.
#include "core/ZQConstants.h"
#include "league/leagueRules.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SampleServer.h"

namespace zq {
namespace {

using Position = ELeaguePosition;
constexpr int kElectionTime = 24 * ZQConstants::OneHourSceond, kVoiceTime = 2 * ZQConstants::OneHourSceond;
// The lowest bit tests precision. Doubles of this size lie 8 apart, so an id carried through one
// comes back as 54043195528445952 instead of 54043195528445953 and fails the comparisons with
// kSession below.
constexpr std::int64_t kSession = std::int64_t{3} << 54 | 1;  // more than a double holds

std::int64_t now() { return static_cast<std::int64_t>(SampleServer::Instance().now()); }

// Sends an acknowledgement with nothing but its error code set and hands the verdict back, so a
// handler can write its condition, its reply and its change as one if. The condition is an
// argument and is therefore evaluated first: where it contains payLockGold(), the gold is gone
// before the reply is sent, while the change itself comes after the reply.
template <class Answer>
bool answer(bool granted) {
  Answer ack;
  ack.set_errorcode(granted ? ESysErrorType::ESuccess : SampleItems::kRefused);
  HeadlessServer::Instance().send(ack);
  return granted;
}

// The listing is taken by value and not returned, so this relies on LeagueListData being a handle
// that writes into the message it was added to.
void describe(LeagueListData listing, int id, const std::string& name, const std::string& leader, int players,
              const std::string& declaration) {
  listing.set_leagueid(id);
  listing.set_name(name);
  listing.set_leadername(leader);
  listing.set_memnum(players);
  listing.set_convokernum(players);
  // The capacity is the same for all listings, so Thorns with its 30 players shows as full.
  listing.set_memtotal(30);
  listing.set_declaration(declaration);
}

}  // namespace

void SampleLeague::serveJoining() {
  // Done once at registration and not per request: _founding outlives the handlers' calls, and a
  // second call of serveJoining() would list Embers twice.
  describe(_founding.add_leagues(), 40, "Embers", "Sorrel", 2, "A small fire, for now.");
  on([this](const LeagueCanApplyListReqC2G&) {
    // Read when the request arrives, so a new name, declaration or member count shows in the next
    // list.
    const LeagueData data = state.data();
    LeagueCanApplyListNtfG2C ntf;
    describe(ntf.add_leagues(), 17, "Thorns", "Briar", 30, "No room for the idle.");
    describe(ntf.add_leagues(), kLeagueID, data.leaguename(), data.leadername(), data.memnum(),
             data.declaration());
    send(ntf);
  });
  on([this](const LeagueApplyReqC2M& req) {
    // An application is granted at once, without waiting for an officer. Id 0 is taken as the
    // sample league too, while Thorns, listed above with 17, is refused.
    if (answer<LeagueApplyAckM2C>(!isMember() && (req.leagueid() == 0 || req.leagueid() == kLeagueID)))
      join(Position::ELeaguePosition_People, true);
  });
  on([this](const LeagueFriendInvitReqC2M& req) {
    // The session must be the one that the leagueoffer line sent. A declined, mismatched or
    // outdated invitation is dropped without a reply.
    if (req.accrptinvit() && req.sessionid().value() == kSession && !isMember())
      join(Position::ELeaguePosition_People, true);
  });
  on([this](const LeagueCanReplyListReqC2G&) { send(_founding); });
  on([](const LeagueReplyReqC2M&) { answer<LeagueReplyAckM2C>(true); });
  on([this](const LeagueCreateReqC2G& req) {
    // Founding only adds a league to the list of those still seeking support; the role does not
    // become a member of anything here.
    if (answer<LeagueCreateAckG2C>(payLockGold(leagueRules()->iCreateGoldNeed)))
      describe(_founding.add_leagues(), 40 + _founding.leagues().size(), req.name(), role().name, 1,
               req.declaration());
  });
  on([](const JoinFactionReqC2G& req) {
    JoinFactionAckG2C ack;
    // Whatever is not PlayerB, an unknown id included, ends up as PlayerA.
    ack.set_factionid(req.factionid() == EFactionID::EFaction_PlayerB ? EFactionID::EFaction_PlayerB
                                                                      : EFactionID::EFaction_PlayerA);
    send(ack);
  });

  on([this](const LeagueApplyListReqC2G&) {
    LeagueApplyListAckG2C ack;
    if (_pipitApplies) {
      LeagueApplyerData pipit = ack.add_players();
      pipit.set_playerid(Int64(kPipit));
      pipit.set_name("Pipit");
      pipit.set_level(19);
      pipit.set_profession(EProfessionIdx::EProfessionIdx_Doctor);
      pipit.set_offername("Rook");
    }
    send(ack);
  });
  on([this](const LeagueMemberAgreeReqC2M& req) {
    // The order of the tests matters. A request for someone else stops at the first one and leaves
    // Pipit's application pending; a request for Pipit uses the application up, even if it is then
    // refused because he is a member already.
    const bool admitted =
        req.playerid().value() == kPipit && std::exchange(_pipitApplies, false) && !find(kPipit);
    LeagueMemberAgreeAckM2C ack;
    ack.set_playerid(req.playerid());
    ack.set_errorcode(admitted ? ESysErrorType::ESuccess : SampleItems::kRefused);
    send(ack);
    if (admitted) admitPipit();
  });
  on([this](const LeagueApplyerClearReqC2M&) {
    _pipitApplies = false;
    answer<LeagueApplyerClearAckM2C>(true);
  });
}

void SampleLeague::serveMembers() {
  on([](const LeagueMemberDetailReqC2M& req) {
    LeagueMemberDetailNtfG2C detail;
    detail.set_playerid(req.playerid());
    send(detail);
  });
  on([this](const LeagueAppointReqC2M& req) {
    LeagueMemberData member = find(req.playerid().value());
    // A larger position value is a lower rank, so only members strictly below the role can be
    // appointed; an equal is refused. The lookup can come back empty, hence the test of the record
    // before its position is read.
    if (!answer<LeagueAppointAckM2C>(member && member.position() > _position)) return;
    member.set_position(req.position());
    report(member);
  });
  on([this](const LeagueMemberKickReqC2M& req) {
    if (answer<LeagueMemberKickAckM2C>(find(req.playerid().value()).position() > _position))
      remove(req.playerid().value());
  });
  // Shared by silencing and its undoing, which both answer with LeagueBanedAckM2C. The handlers
  // below capture this lambda by value because it is a local that is gone when serveMembers()
  // returns, long before the first request.
  const auto silence = [this](const Int64& player, int on) {
    LeagueMemberData member = find(player.value());
    if (!answer<LeagueBanedAckM2C>(bool(member))) return;
    member.set_silence(on);
    report(member);
  };
  on([silence](const LeagueSilenceReqC2M& req) { silence(req.playerid(), 1); });
  on([silence](const LeagueBanedReqC2M& req) { silence(req.playerid(), 0); });
  on([this](const LeagueMemberQuitReqC2M&) {
    if (answer<LeagueMemberQuitAckM2C>(isMember())) leave();
  });

  on([this](const LeagueRecommendInfoReqC2G&) { send(_election); });
  on([this](const LeagueSelfRecommendReqC2M&) {
    _election.set_playerid(Int64(role().id));
    // Stored as a length and not as an end time, so the info request above repeats the same figure
    // until something sets it again.
    _election.set_lefttime(kElectionTime);
    _election.set_voted(1);
    LeagueSelfRecommendAckM2C ack;
    ack.set_lefttime(kElectionTime);
    send(ack);
  });
  on([this](const LeagueTransferLeaderReqC2M& req) {
    LeagueTransferLeaderAckM2C ack;
    ack.set_playername(find(req.playerid().value()).name());
    // The reply comes two seconds later and carries only the name; no position changes here.
    send(ack, 2);
  });
  on([this](const LeagueLeaderTransferReqC2M& req) {
    // The mirror of the invitation in serveJoining(): the same session id, but this time the role
    // has to be a member, and becomes the leader.
    if (req.accrptinvit() && req.sessionid().value() == kSession && isMember())
      join(Position::ELeaguePosition_Leader);
  });
}

void SampleLeague::serveSettings() {
  on([this](const LeagueNoticePublishListReqC2G&) { send(_notices); });
  on([this](const LeagueNoticePublishReqC2M& req) {
    // An empty notice is refused and not stored. The reply does not contain the new notice, which
    // the client sees when it asks for the list.
    if (!answer<LeagueNoticePublishAckM2C>(!req.notice().empty())) return;
    LeagueNoticeData notice = _notices.add_noticepublishs();
    notice.set_noticemember(role().name);
    notice.set_publishtm(Int64(now()));
    notice.set_noticepublish(req.notice());
  });
  on([this](const LeagueReDeclarationReqC2M& req) {
    // In this function each change to the state is followed by refresh(); keep the two together
    // when adding a setting.
    state.mutable_data().set_declaration(req.declaration());
    refresh();
    answer<LeagueReDeclarationAckM2C>(true);
  });
  on([this](const LeagueReNameReqC2M& req) {
    // Paid for before anything changes, so a role that can't afford it keeps the old name.
    if (!answer<LeagueReNameAckM2C>(payLockGold(leagueRules()->iChangeNameCost))) return;
    state.mutable_data().set_leaguename(req.name());
    refresh();
    sendTitle();
  });
  on([this](const LeagueSetStudentsLevelReqC2M& req) {
    state.mutable_data().set_studentslevel(req.level());
    refresh();
  });
  on([this](const LeagueGetMergeStatusReqC2G&) { send(_merge); });
  on([this](const LeagueSetMergeStatusReqC2M& req) { _merge.set_merge(req.merge()); });
  on([this](const LeagueVoiceReqC2M& req) {
    // The moment at which the voice channel closes, not a duration: two hours from now, or 0 when
    // it is switched off.
    state.mutable_data().set_voicetm(Int64(req.open() ? now() + kVoiceTime : 0));
    refresh();
    answer<LeagueVoiceAckM2C>(true);
  });
}

void SampleLeague::addOfficeLines(Terminal& terminal) {
  terminal.add("applicant", "Pipit applies to your league", [this] {
    // Set before the notice goes out, so that a client which asks for the applicants in response
    // finds Pipit among them.
    _pipitApplies = true;
    SystemStateNtfM2C ntf;
    ntf.add_systemtype(ESystemType::eSystemType_LeagueAppler);
    send(ntf);
  });
  // Both offers carry kSession. Membership picks the message here and is checked again when the
  // answer arrives, so an invitation accepted after joining elsewhere has no effect.
  terminal.add("leagueoffer", "Alder offers you a place in his league, or his own when you have one", [this] {
    if (isMember()) {
      LeagueLeaderTransferAckM2C offer;
      offer.set_sessionid(Int64(kSession));
      return send(offer);
    }
    LeagueFriendInvitAckM2C offer;
    offer.set_playername("Alder");
    offer.set_leaguename(state.data().leaguename());
    offer.set_sessionid(Int64(kSession));
    send(offer);
  });
}

}  // namespace zq
