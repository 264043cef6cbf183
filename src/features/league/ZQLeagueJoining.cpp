/*
 * Brings players and leagues together: league lists, founding, applying, and invitations between
 * players. Each list request passes a throttle of its own, and the answer replaces the held list
 * before the window is told. An applicant leaves listApplyMembers when an agree answer names it or
 * when the list is replaced or cleared. Invitations and offers share one path: askAbout puts the
 * question, the callback turns the player's choice into yes or no, and answerOffer sends it back
 * under the same session id.
 */
#include <algorithm>

#include "common/Text.h"
#include "core/ZQConstants.h"
#include "league/ZQLeague.h"
#include "league/requests.h"
#include "league/uileagueapplytip.h"
#include "league/uileaguecreate.h"
#include "league/uileaguemain.h"
#include "login/ZQUserConfig.h"
#include "network/protocol.enums.h"
#include "network/sendAbout.h"
#include "protocol/league_protocol.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

constexpr double kListInterval = 1;

// Sends the request only if the throttle allows it, and returns false when nothing went out, so
// the caller knows not to wait for an answer to this call. The lists have separate throttles, so
// asking for one doesn't hold up another.
template <class Request>
bool requestList(Throttle& throttle) {
  if (!throttle.atLeast(kListInterval)) return false;
  send(Request());
  return true;
}

std::vector<league::Listing> listingsOf(const RecordList<LeagueListData>& leagues) {
  std::vector<league::Listing> listings;
  for (const LeagueListData& data : leagues)
    listings.push_back({.leagueid = data.leagueid(),
                        .name = data.name(),
                        .leadername = data.leadername(),
                        .memnum = data.memnum(),
                        .memtotal = data.memtotal(),
                        .convokernum = data.convokernum(),
                        .declaration = data.declaration()});
  return listings;
}

// Serves both the invitation and the offer answer, which share the fields read here.
template <class Answer>
void tellInviteResult(const Answer& msg) {
  if (refused(msg.errorcode())) return;
  notify(msg.accrptinvit() ? "zqleague_acceptinvite" : "zqleague_rejectinvite", defuse(msg.playername()));
}

template <class Offer>
void askAbout(const Offer& msg, std::string_view key, void (ZQLeague::*callback)(int, std::int64_t)) {
  // Without a session id the player's reply could not be tied to the offer, so no question is put.
  if (!msg.has_sessionid()) return;
  // The lambda keeps a copy of the session id and not the message, which may be gone by the time
  // the player answers.
  uimessagebox::Instance().show(gameText(key, defuse(msg.playername()), defuse(msg.leaguename())),
                                [callback, session = msg.sessionid().value()](int result) {
                                  (ZQLeague::Instance().*callback)(result, session);
                                });
}

// The answer to a tap may find the panel closed, and doesn't open it again.
void redrawApplicants() {
  if (uileaguemain::Instance().showsApplicants()) uileaguemain::Instance().refreshApplyList();
}

}  // namespace

bool ZQLeague::reqCanApplyList() { return requestList<LeagueCanApplyListReqC2G>(_lastReqCanApplyListTime); }

void ZQLeague::onLeagueCanApplyListNtfG2C(const LeagueCanApplyListNtfG2C& msg) {
  listCanApply = listingsOf(msg.leagues());
  uileaguecreate::Instance().onList(uileaguecreate::Apply);
}

bool ZQLeague::reqCanRelpyList() { return requestList<LeagueCanReplyListReqC2G>(_lastReqCanReplyListTime); }

void ZQLeague::onLeagueCanReplyListAckG2C(const LeagueCanReplyListAckG2C& msg) {
  listCanReply = listingsOf(msg.leagues());
  uileaguecreate::Instance().onList(uileaguecreate::Reply);
}

void ZQLeague::reqCreate(const std::string& name, const std::string& declaration) {
  if (ZQConstants::CheckCondition) {
    if (name.empty()) return notify("league_renamenoname");
    // A name of exactly MaxNameLength passes. The length comes from utf8len and not from size(),
    // which counts bytes.
    if (utf8len(name) > ZQConstants::MaxNameLength) return notify("league_renameerror");
  }
  LeagueCreateReqC2G req;
  req.set_name(name);
  req.set_declaration(declaration);
  send(req);
}

void ZQLeague::onLeagueCreateAckG2C(const LeagueCreateAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  uileaguecreate::Instance().onCreated();
  notify("league_createsuccess");
}

void ZQLeague::reqApply(int league) {
  LeagueApplyReqC2M req;
  req.set_leagueid(league);
  send(req);
}

void ZQLeague::onLeagueApplyAckM2C(const LeagueApplyAckM2C& msg) {
  if (!refused(msg.errorcode())) notify("league_applysuccess");
}

void ZQLeague::reqReply(int league) {
  LeagueReplyReqC2M req;
  req.set_leagueid(league);
  send(req);
}

void ZQLeague::onLeagueReplyAckM2C(const LeagueReplyAckM2C& msg) {
  if (!refused(msg.errorcode())) notify("league_replysuccess");
}

bool ZQLeague::reqApplyList() { return requestList<LeagueApplyListReqC2G>(_lastReqApplyListTime); }

void ZQLeague::onLeagueApplyListAckG2C(const LeagueApplyListAckG2C& msg) {
  listApplyMembers.clear();
  for (const LeagueApplyerData& data : msg.players())
    listApplyMembers.push_back({.playerid = data.playerid().value(),
                                .name = data.name(),
                                .level = data.level(),
                                .profession = data.profession(),
                                .sex = data.sex(),
                                .offername = data.offername()});
  uileaguemain::Instance().onApplyList();
  // With no applicants left there is nothing for the tip to announce.
  if (listApplyMembers.empty()) uileagueapplytip::Instance().SetShow(false);
}

void ZQLeague::reqAgreeApply(std::int64_t player) { sendAbout<LeagueMemberAgreeReqC2M>(player); }

void ZQLeague::onLeagueMemberAgreeAckM2C(const LeagueMemberAgreeAckM2C& msg) {
  // Refused or not, the application is spent.
  const auto applicant =
      std::ranges::find(listApplyMembers, msg.playerid().value(), &league::Applicant::playerid);
  // Erased before the redraw, so that the panel is drawn without the applicant; an id not in the
  // list changes nothing.
  if (applicant != listApplyMembers.end()) listApplyMembers.erase(applicant);
  // The result is dropped because the redraw below is due in both cases.
  refused(msg.errorcode());
  redrawApplicants();
}

void ZQLeague::reqCleanApplyList() {
  if (!listApplyMembers.empty()) send(LeagueApplyerClearReqC2M());
}

void ZQLeague::onLeagueApplyerClearAckM2C(const LeagueApplyerClearAckM2C& msg) {
  // Here a refusal keeps the list, unlike in onLeagueMemberAgreeAckM2C.
  if (refused(msg.errorcode())) return;
  listApplyMembers.clear();
  redrawApplicants();
}

void ZQLeague::setMsgApplyRP(bool on) {
  // The flag is stored in every case, while the tip also needs the player's setting. Turning the
  // flag off doesn't hide an open tip.
  _bShowApplyRP = on;
  if (on && ZQUserConfig::Instance().getLeagueApplyTip()) uileagueapplytip::Instance().SetShow(true);
}

void ZQLeague::invitePlayer(std::int64_t player) {
  const bool mayAdmit = haveRight(ELeagueRight::Member_Right_MemberAplyAgree);
  // Someone who may admit members invites directly; others send an offer. The notice appears only
  // if the chosen request returns true.
  if (mayAdmit ? reqInviteFriend(player) : reqOfferFriend(player)) notify("league_inviteplayer");
}

bool ZQLeague::reqInviteFriend(std::int64_t player) { return sendAbout<LeagueInvitFriendReqC2M>(player); }

bool ZQLeague::reqOfferFriend(std::int64_t player) { return sendAbout<LeagueOfferFriendReqC2M>(player); }

void ZQLeague::onLeagueInvitFriendAckM2C(const LeagueInvitFriendAckM2C& msg) { tellInviteResult(msg); }

void ZQLeague::onLeagueOfferFriendAckM2C(const LeagueOfferFriendAckM2C& msg) { tellInviteResult(msg); }

void ZQLeague::onLeagueFriendInvitAckM2C(const LeagueFriendInvitAckM2C& msg) {
  askAbout(msg, "zqleague_friendinvite", &ZQLeague::friendInviteCallback);
}

void ZQLeague::onLeagueFriendOfferAckM2C(const LeagueFriendOfferAckM2C& msg) {
  askAbout(msg, "zqleague_friendrecommand", &ZQLeague::friendOfferCallback);
}

void ZQLeague::friendInviteCallback(int result, std::int64_t session) {
  // Any result but OK goes out as a refusal, so the session gets an answer either way.
  reqFriendInvite(result == UIConstants::Answer_OK, session);
}

void ZQLeague::friendOfferCallback(int result, std::int64_t session) {
  reqFriendOffer(result == UIConstants::Answer_OK, session);
}

void ZQLeague::reqFriendInvite(bool accept, std::int64_t session) {
  league::answerOffer<LeagueFriendInvitReqC2M>(session, accept);
}

void ZQLeague::reqFriendOffer(bool accept, std::int64_t session) {
  league::answerOffer<LeagueFriendOfferReqC2M>(session, accept);
}

}  // namespace zq
