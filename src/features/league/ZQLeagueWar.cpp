/*
 * Carries the league fight from enlisting to its award, with the server deciding each step.
 * Requests go out without parameters; the handlers store what comes back in the ToldLeagueWar
 * fields and then redraw the window concerned. Before the fight that is the enlisting window,
 * during it the fighting screen, and at its end the result window. A full time notice sets the
 * whole state of a running fight, and the later resource and score notices change parts of it.
 */
#include "league/ZQLeagueWar.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "league/uileaguefight.h"
#include "league/uileaguefightend.h"
#include "league/uileaguefighting.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/war_protocol.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {

namespace {
constexpr int kSignUpNews = 18;
}  // namespace

// ---- enlisting

void ZQLeagueWar::reqWarInfo() { send(LeagueFightReqC2M()); }
void ZQLeagueWar::reqEnlist() { send(LeagueFightEnlistReqC2M()); }
void ZQLeagueWar::reqLeagueApply() { send(LeagueFightAllInReqC2M()); }

void ZQLeagueWar::onLeagueFightAckM2C(const LeagueFightAckM2C& msg) {
  iEnlistNum = msg.enlistnum();
  // An absent match becomes noRecord, so that a record from an earlier answer doesn't linger.
  firstMatch = msg.has_first() ? msg.first() : noRecord;
  secondMatch = msg.has_second() ? msg.second() : noRecord;
  iEnlistState = msg.enliststate();
  // The state is stored before this exit, so it is up to date even though the window isn't opened.
  if (iEnlistState == LeagueFightEnlistState::LeagueFightEnlist_Null) return notify("leaguewar_cantmatch");
  uileaguefight::Instance().show();
}

void ZQLeagueWar::onLeagueFightEnlistAckG2C(const LeagueFightEnlistAckG2C& msg) {
  if (refused(msg.ret())) return;
  iEnlistState = LeagueFightEnlistState::LeagueFightEnlist_In;
  // The count isn't read from this message, so the new enlistment is added to the last told
  // number: 7 becomes 8. The next LeagueFightAckM2C replaces it with the server's own count.
  ++iEnlistNum;
  notify("leaguewar_enlistsuccess");
  uileaguefight::Instance().refresh();
}

void ZQLeagueWar::onLeagueFightAllInAckM2C(const LeagueFightAllInAckM2C& msg) {
  if (refused(msg.ret())) return;
  iEnlistState = LeagueFightEnlistState::LeagueFightEnlist_AllIn;
  notify("leaguewar_leagueapplysuccess");
  uileaguefight::Instance().refresh();
}

void ZQLeagueWar::onLeagueFightAllInNtfM2C(const LeagueFightAllInNtfM2C&) {
  notify("leaguewar_leagueapplyed");
}

void ZQLeagueWar::onLeagueFightTimeApplyNtfG2C(const LeagueFightTimeApplyNtfG2C&) {
  // Builds a notice here and hands it to the handler for activity notices, so that the sign-up
  // news takes the same path as one received from the server.
  NoticeActivityNtfG2C news;
  news.set_newsid(kSignUpNews);
  ZQActivity::Instance().onNoticeActivityNtfG2C(news);
}

// ---- the fight

void ZQLeagueWar::reqFlyIn() { send(LeagueFightFlyToMapReqC2M()); }
bool ZQLeagueWar::reqExit() { return send(LeagueFightExitReqC2G()); }

// Worked out from the span the server told and the local time at which it arrived, so the two
// fields must always be set together.
double ZQLeagueWar::getLeftTime() const { return secondsLeft(iLeftTime, iStartTime); }

void ZQLeagueWar::onLeagueFightFlyToMapNtfG2C(const LeagueFightFlyToMapNtfG2C&) {
  // The flight is requested only after the player agrees; any other result of the box sends
  // nothing.
  uimessagebox::Instance().show(gameText("leaguewar_flyin"),
                                [this](int result) { flyToMapCallback(result); });
}

void ZQLeagueWar::flyToMapCallback(int result) {
  if (result == UIConstants::Answer_OK) reqFlyIn();
}

void ZQLeagueWar::onLeagueFightTimeNtfG2C(const LeagueFightTimeNtfG2C& msg) {
  iLeftTime = msg.sec_time();
  iStartTime = playTime();
  strEnemyName = msg.enemy_name();
  iEnemyFaction = msg.enemy_faction();
  iResourceA = msg.resourcea();
  iResourceB = msg.resourceb();
  iPoint = msg.score();
  // The message names only the enemy's side, and the player gets the other: enemy 2 gives 3, enemy
  // 3 gives 2. Any value other than kSideA also gives 2.
  ZQActorMain::Instance().setPvpFaction(iEnemyFaction == kSideA ? kSideB : kSideA);
  // The map may have shown the screen before this came.
  uileaguefighting::Instance().refresh();
}

void ZQLeagueWar::onLeagueFightResourceNtfG2C(const LeagueFightResourceNtfG2C& msg) {
  // Either side may come alone; the one left out keeps its last value.
  if (msg.has_resourcea()) iResourceA = msg.resourcea();
  if (msg.has_resourceb()) iResourceB = msg.resourceb();
  uileaguefighting::Instance().refresh();
}

void ZQLeagueWar::onLeagueFightScoreNtfG2C(const LeagueFightScoreNtfG2C& msg) {
  if (msg.has_score()) iPoint = msg.score();
  uileaguefighting::Instance().refresh();
}

void ZQLeagueWar::onLeagueFightGrabNtfG2C(const LeagueFightGrabNtfG2C& msg) {
  // Both values are needed to draw the grab, so a message with just one of them changes nothing.
  if (msg.has_pvpfaction() && msg.has_grab())
    uileaguefighting::Instance().refreshOccupy(true, msg.pvpfaction(), msg.grab());
}

void ZQLeagueWar::onLeagueFightGrabGiveUpNtfG2C(const LeagueFightGrabGiveUpNtfG2C&) {
  uileaguefighting::Instance().refreshOccupy(false, 0, 0);
}

void ZQLeagueWar::onLeagueFightEndNtfG2C(const LeagueFightEndNtfG2C& msg) {
  // The fighting screen goes first, so that it doesn't stay up along with the result.
  uileaguefighting::Instance().SetShow(false);
  uileaguefightend::Instance().show(msg);
}

void ZQLeagueWar::onLeagueFightAwardNtfM2C(const LeagueFightAwardNtfM2C&) {
  ZQChat::Instance().addChatData(gameText("leaguewar_award"), EChatChannel::EChatChannel_League);
}

}  // namespace zq
