/*
 * Runs the league from inside: members, texts, settings and the choice of leader. Some requests
 * test the player's right first while CheckCondition is on, and the server's answer decides the
 * outcome. Few answers change the held state themselves: quitting empties it, the notice list and
 * merge status are replaced, and recommendInfo records the candidate and whether this player has
 * voted. That record should be current before a vote, since reqRecommendVote stops on voted.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "chat/ZQChat.h"
#include "common/Text.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "league/LeagueCityScene.h"
#include "league/ZQLeague.h"
#include "league/requests.h"
#include "league/uileagueleaderup.h"
#include "league/uileaguemain.h"
#include "league/uileaguemerge.h"
#include "league/uileaguenameedit.h"
#include "league/uileaguenotice.h"
#include "league/uileaguetrans.h"
#include "league/uileaguevoice.h"
#include "network/protocol.enums.h"
#include "network/sendAbout.h"
#include "protocol/league_protocol.h"
#include "ui/notify.h"

namespace zq {

// ---- members

void ZQLeague::reqMemberDetail(std::int64_t player) { sendAbout<LeagueMemberDetailReqC2M>(player); }

void ZQLeague::onLeagueMemberDetailNtfG2C(const LeagueMemberDetailNtfG2C& msg) {
  // The detail goes straight to the window and is not kept here.
  uileaguemain::Instance().refreshMemberDetail(msg);
}

void ZQLeague::reqAppoint(std::int64_t player, int position) {
  LeagueAppointReqC2M req;
  req.set_playerid(Int64(player));
  req.set_position(position);
  send(req);
}

void ZQLeague::onLeagueAppointAckM2C(const LeagueAppointAckM2C& msg) { refused(msg.errorcode()); }

void ZQLeague::reqKickMember(std::int64_t player) { sendAbout<LeagueMemberKickReqC2M>(player); }

void ZQLeague::onLeagueMemberKickAckM2C(const LeagueMemberKickAckM2C& msg) { refused(msg.errorcode()); }

void ZQLeague::reqBanedMember(std::int64_t player) {
  // The held record decides which message goes out: silence above 0 sends LeagueBanedReqC2M, 0 or
  // less sends LeagueSilenceReqC2M. For a player not in the list there is nothing to decide by, so
  // neither is sent.
  const league::Member* member = getMemberInfo(player);
  if (!member) return;
  if (member->silence > 0)
    sendAbout<LeagueBanedReqC2M>(player);
  else
    sendAbout<LeagueSilenceReqC2M>(player);
}

void ZQLeague::onLeagueBanedAckM2C(const LeagueBanedAckM2C& msg) { refused(msg.errorcode()); }

void ZQLeague::reqQuit() {
  // An iLeagueID of 0 means no league; onLeagueMemberQuitAckM2C sets it, so a second quit ends
  // here.
  if (ZQConstants::CheckCondition && iLeagueID == 0) return;
  send(LeagueMemberQuitReqC2M());
}

// The rest goes with the status notice that follows.
void ZQLeague::onLeagueMemberQuitAckM2C(const LeagueMemberQuitAckM2C& msg) {
  if (refused(msg.errorcode())) return;
  // The state is emptied before the dialogs are hidden and the channels refreshed, so that neither
  // works from a league the player has left.
  iLeagueID = 0;
  LeagueInfo.reset();
  listLeagueMembers.clear();
  listLeagueNotices.clear();
  listApplyMembers.clear();
  // Lets the list of a next league be asked for at once, without the wait left from this one.
  _lastReqApplyListTime.clear();
  listLeagueBuildings.clear();
  listLeagueManors.clear();
  LeagueCityScene::Instance().clear();
  notify("league_quitsuccess");
  hideLeagueDialogs();
  ZQChat::Instance().refreshChannels();
}

void ZQLeague::onLeagueTitleChangeNtfG2C(const LeagueTitleChangeNtfG2C& msg) {
  if (auto* player = asPlayer(findActor(msg.playerid()))) player->setLeagueTitle(msg.title());
}

// ---- words and settings

void ZQLeague::reqLeagueDeclaration(const std::string& text) {
  LeagueReDeclarationReqC2M req;
  req.set_declaration(text);
  send(req);
}

void ZQLeague::onLeagueReDeclarationAckM2C(const LeagueReDeclarationAckM2C& msg) {
  if (!refused(msg.errorcode())) notify("league_declaresuccess");
}

void ZQLeague::reqLeagueNotice(const std::string& text) {
  LeagueNoticePublishReqC2M req;
  req.set_notice(text);
  send(req);
}

void ZQLeague::onLeagueNoticePublishAckM2C(const LeagueNoticePublishAckM2C& msg) {
  // The text isn't added here; the whole list is asked for again, and its answer also shows the
  // notice window.
  if (!refused(msg.errorcode())) reqLeagueNoticeList();
}

void ZQLeague::reqLeagueNoticeList() { send(LeagueNoticePublishListReqC2G()); }

void ZQLeague::onLeagueNoticePublishListAckG2C(const LeagueNoticePublishListAckG2C& msg) {
  listLeagueNotices.clear();
  for (const LeagueNoticeData& notice : msg.noticepublishs())
    listLeagueNotices.push_back({notice.noticemember(), notice.publishtm().value(), notice.noticepublish()});
  uileaguenotice::Instance().show();
}

void ZQLeague::reqRename(const std::string& name) {
  if (ZQConstants::CheckCondition) {
    // The tests run in this order and the first failure ends them, so the player gets one notice.
    // A name of exactly MaxNameLength passes.
    if (name.empty()) return notify("league_renamenoname");
    if (!haveRight(ELeagueRight::Member_Right_NameEdit)) return notify("league_noright_rename");
    if (utf8len(name) > ZQConstants::MaxNameLength) return notify("league_renameerror");
  }
  LeagueReNameReqC2M req;
  req.set_name(name);
  send(req);
}

void ZQLeague::onLeagueReNameAckM2C(const LeagueReNameAckM2C& msg) {
  // After a refusal this handler leaves the edit window as it is, so the player can try another
  // name.
  if (refused(msg.errorcode())) return;
  notify("league_renamesuccess");
  uileaguenameedit::Instance().SetShow(false);
}

void ZQLeague::reqSetStudentLevel(int level) {
  LeagueSetStudentsLevelReqC2M req;
  req.set_level(level);
  send(req);
}

void ZQLeague::reqMergeStatus() { send(LeagueGetMergeStatusReqC2G()); }

void ZQLeague::onLeagueGetMergeStatusAckG2C(const LeagueGetMergeStatusAckG2C& msg) {
  // Stored before showAnswer, so the window finds the new status.
  iMergeStatus = msg.merge();
  uileaguemerge::Instance().showAnswer();
}

void ZQLeague::reqSetMergeStatus(int merge) {
  LeagueSetMergeStatusReqC2M req;
  req.set_merge(merge);
  send(req);
}

void ZQLeague::reqVoiceManager(int open) {
  // Returns without a notice, unlike the rename and the vote.
  if (ZQConstants::CheckCondition && !haveRight(ELeagueRight::Member_Right_ManageVoise)) return;
  LeagueVoiceReqC2M req;
  req.set_open(open);
  send(req);
}

void ZQLeague::onLeagueVoiceAckM2C(const LeagueVoiceAckM2C& msg) {
  if (refused(msg.errorcode())) return;
  uileaguevoice::Instance().refresh();
  // LeagueInfo can be empty, as after quitting, so it is tested before voicetm is read.
  if (LeagueInfo && LeagueInfo->voicetm > 0) notify("league_openvoicemanager");
}

// ---- the leadership

void ZQLeague::reqRecommendInfo() { send(LeagueRecommendInfoReqC2G()); }

void ZQLeague::onLeagueRecommendInfoAckG2C(const LeagueRecommendInfoAckG2C& msg) {
  // startTime is taken on arrival because lefttime counts from then; the two must be set together.
  recommendInfo = {.playerid = msg.playerid().value(),
                   .lefttime = msg.lefttime(),
                   .voted = msg.voted(),
                   .startTime = playTime()};
  uileagueleaderup::Instance().show();
}

void ZQLeague::reqSelfRecommend() {
  if (ZQConstants::CheckCondition && !haveRight(ELeagueRight::Member_Right_ChairRecommend))
    return notify("league_noright_recommendself");
  send(LeagueSelfRecommendReqC2M());
}

void ZQLeague::onLeagueSelfRecommendAckM2C(const LeagueSelfRecommendAckM2C& msg) {
  if (refused(msg.errorcode())) return;
  // Fills the record without asking for it: this player is the candidate, and voted at 1 makes
  // reqRecommendVote return early for them while CheckCondition is on.
  recommendInfo = {.playerid = ZQActorMain::Instance().getID(),
                   .lefttime = msg.lefttime(),
                   .voted = 1,
                   .startTime = playTime()};
  notify("league_recommendself_success");
  uileagueleaderup::Instance().SetShow(false);
}

void ZQLeague::reqRecommendVote(int votetype) {
  // A second vote is dropped in silence; a missing right gets a notice.
  if (ZQConstants::CheckCondition) {
    if (recommendInfo.voted > 0) return;
    if (!haveRight(ELeagueRight::Member_Right_RecommendVote)) return notify("league_noright_vote");
  }
  LeagueRecommendVoteReqC2M req;
  req.set_votetype(votetype);
  send(req);
}

void ZQLeague::onLeagueRecommendVoteAckM2C(const LeagueRecommendVoteAckM2C& msg) {
  if (refused(msg.errorcode())) return;
  recommendInfo.voted = 1;
  notify("league_votesuccess");
}

bool ZQLeague::reqTransLeader(std::int64_t player) {
  if (ZQConstants::CheckCondition && !haveRight(ELeagueRight::Member_Right_ChairTransfer)) return false;
  return sendAbout<LeagueTransferLeaderReqC2M>(player);
}

void ZQLeague::onLeagueTransferLeaderAckM2C(const LeagueTransferLeaderAckM2C& msg) {
  // Closed before the error is looked at, so a refused transfer closes the window too.
  uileaguetrans::Instance().SetShow(false);
  if (refused(msg.errorcode())) return;
  notify(msg.accrptinvit() ? "league_transaccept" : "league_transreject", defuse(msg.playername()));
}

void ZQLeague::onLeagueLeaderTransferAckM2C(const LeagueLeaderTransferAckM2C& msg) {
  // reqTransReply needs the session id, so without one the question is not put.
  if (msg.has_sessionid())
    uileaguetrans::Instance().show(uileaguetrans::showtype::ViceLeader, msg.sessionid().value());
}

void ZQLeague::reqTransReply(std::int64_t session, bool accept) {
  league::answerOffer<LeagueLeaderTransferReqC2M>(session, accept);
}

}  // namespace zq
