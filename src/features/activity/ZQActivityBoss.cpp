// The manager's life cycle, and the white boss.
#include "activity/ZQActivityBoss.h"

#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "activity/ZQCsvWhiteBossGateInfo.h"
#include "activity/activity.enums.h"
#include "activity/uigreenbossdpslist.h"
#include "activity/uigreenmapboss.h"
#include "activity/uiwhitebossmatching.h"
#include "activity/uiwhitebossscoreboard.h"
#include "activity/uiwhitebossversus.h"
#include "activity/uiwhitemapboss.h"
#include "activity/uiwhitemapbossdead.h"
#include "actor/ZQActorMain.h"
#include "core/Calendar.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/boss_protocol.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// The least time between two requests for the personal ranking.
constexpr double kPersonalRankInterval = 20;

void hide(uibase& dialog) {
  if (dialog.IsShow()) dialog.SetShow(false);
}

std::vector<WhiteBossRank> ranksOf(const RecordList<WhiteBossRankData>& list) {
  std::vector<WhiteBossRank> ranks;
  for (const WhiteBossRankData entry : list) ranks.push_back({entry.name(), entry.score()});
  return ranks;
}

}  // namespace

// Clears what the servers told but keeps the OwnBosses part, which only forgetRole() clears. The
// boss's state, its moment and the battle's start therefore survive a new entry into the world.
void ZQActivityBoss::reset() {
  static_cast<ToldBosses&>(*this) = {};
  _whiteBossActivityCsv = ZQCsvDayactivityManager::Instance().getDataByActivityID(ZQActivityID::WhiteBoss);
  // Must come before the check below. Without this row lootEnd() gives 0, which has always passed,
  // and an Over state would be dropped.
  cfgCsv = ZQCsvWhiteBossCfgManager::Instance().getDataByCsvIndex(1);
  // The end of a hunt is told once. All else the clock knows as well.
  if (_nWhiteBossState != EActiveStatus::eActiveStatus_Over || serverTime() >= lootEnd())
    _nWhiteBossState = EActiveStatus::eActiveStatus_Null;
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ActorUpdateFaction, _onEvent);
}

// The battle's start and the scoreboard are kept while isWhiteBossMap() holds. The 0 matters: it
// lets the next battle's first statistics set a new start.
void ZQActivityBoss::onMapChangeStart() {
  hide(uigreenbossdpslist::Instance());
  if (!ZQSceneManager::Instance().isWhiteBossMap()) {
    fStartWhiteBossTime = 0;
    hide(uiwhitebossscoreboard::Instance());
  }
  hide(uiwhitebossmatching::Instance());
}

void ZQActivityBoss::onMapChangeFinish() {
  // Set by onGreenBossFlyResNtfG2C() before the change of line. It belongs to OwnBosses, so
  // reset() can't lose it on the way, and the exchange makes the panel open once.
  if (std::exchange(_bShowGreenBossUI, false)) uigreenmapboss::Instance().show();
}

void ZQActivityBoss::onEvent(const ZQEvent& event) {
  // Other actors' changes of faction come through the same event and don't concern the button.
  if (event.actorID == ZQActorMain::Instance().getID()) uimainsystembutton::Instance().refreshWhiteBoss();
}

void ZQActivityBoss::setWhiteBossState(int status) {
  // The moment is taken only when the status really changes. If Over comes at 1000 and again at
  // 1300, lootEnd() still counts from 1000; otherwise each repeat would prolong the sale.
  if (std::exchange(_nWhiteBossState, status) != status) _whiteBossStateTime = serverTime();
  uimainsystembutton::Instance().refreshWhiteBoss();
}

// Also the null check for both rows: canShowMainButton() dereferences them once this has returned
// true.
bool ZQActivityBoss::isWhiteBossOffered() const {
  return _whiteBossActivityCsv && cfgCsv && ZQActivity::Instance().isOffered(*_whiteBossActivityCsv);
}

// Adds the wait and the two sales to the moment of the last change of state, so it means something
// only while that state is Over. With a change at 1000 and spans of 60, 300 and 300 it gives 1660.
double ZQActivityBoss::lootEnd() const {
  return cfgCsv ? _whiteBossStateTime + cfgCsv->iAuctionWaitTime + cfgCsv->iLeagueAuctionSaleTime +
                      cfgCsv->iFactionAuctionSaleTime
                : 0;
}

// While the state is Over, either the clock or an auction still listed as alive is enough.
bool ZQActivityBoss::isLootOnSale() const {
  if (!isWhiteBossOffered() || _nWhiteBossState != EActiveStatus::eActiveStatus_Over) return false;
  // Late bids prolong a sale.
  return serverTime() < lootEnd() || !listAliveLeagueAuction.empty() || !listAliveCampAuction.empty();
}

bool ZQActivityBoss::canShowMainButton() {
  if (!isWhiteBossOffered()) return false;
  // Asking for the main button also refreshes the auction's button, so this method isn't a mere
  // query.
  if (isLootOnSale()) uimainsystembutton::Instance().refreshFactionAuction(true);
  // Once the server has reported a state it outweighs the clock, and only Start shows the button.
  if (_nWhiteBossState != EActiveStatus::eActiveStatus_Null)
    return _nWhiteBossState == EActiveStatus::eActiveStatus_Start;
  // Without a word from the server, the clock decides.
  const auto slot = ZQActivity::getCurTimeSlot(*_whiteBossActivityCsv);
  // Both sides are minutes, and the end is excluded. For a start at 1200 and a duration of 30,
  // minute 1229 gives 29 and shows the button, minute 1230 gives 30 and hides it. A missing slot
  // ends the test before it is dereferenced.
  return slot && ZQActivity::Instance().getActivityState(*_whiteBossActivityCsv).joinable() &&
         Calendar::secondOfDay(serverTime()) / 60 - slot->start < cfgCsv->iDurationTime;
}

// Converts the table's clock texts from seconds to minutes, so 73800 becomes 1230. A text that
// can't be parsed is left out, so the result may be shorter than the table's list.
std::vector<int> ZQActivityBoss::getStartMinutes() const {
  std::vector<int> minutes;
  if (!cfgCsv) return minutes;
  for (const std::string& text : cfgCsv->listStrWhiteMapBossTime)
    if (const auto second = Calendar::parseClock(text)) minutes.push_back(*second / 60);
  return minutes;
}

// Empty for an npc that the last info answer didn't name, which differs from a reported state of
// 0.
std::optional<int> ZQActivityBoss::getWhiteBossNpcState(int npc) const {
  const auto found = _dicWhiteBossNpcState.find(npc);
  return found == _dicWhiteBossNpcState.end() ? std::nullopt : std::optional(found->second);
}

int ZQActivityBoss::getActiveNpcCount(int map) const {
  return static_cast<int>(std::ranges::count_if(
      ZQCsvWhiteBossGateInfoManager::Instance().getDataListByMapID(map), [this](const auto* gate) {
        // An empty optional equals no state, so gates the server hasn't reported aren't counted.
        return getWhiteBossNpcState(gate->iNPCID) == EWhiteBossState::eWhiteBossState_Activity;
      }));
}

// ---- requests

void ZQActivityBoss::reqWhiteBossInfo() { send(WhiteBossInfoReqC2M()); }
void ZQActivityBoss::reqWhiteBossState() { send(WhiteBossStateReqC2M()); }
void ZQActivityBoss::reqCancelMatching() { send(WhiteBossCancelReqC2M()); }
void ZQActivityBoss::reqBossRecord() { send(WhiteBossRecordReqC2G()); }

void ZQActivityBoss::reqWhiteBossRankList(int type) {
  WhiteBossRankListReqC2M req;
  req.set_requiretype(type);
  send(req);
}

void ZQActivityBoss::reqWhiteBossPersonalRankList() {
  // A request that comes too early is dropped without a word, and the list received last stays in
  // place.
  if (_fReqPersonalRankTime.atLeast(kPersonalRankInterval)) send(WhiteBossPersonalRankListReqC2M());
}

// ---- answers and notices

template <class Message>
void ZQActivityBoss::takeRanks(const Message& msg) {
  // Serves two messages that carry these fields under the same names, so a field renamed in one of
  // them stops this from compiling.
  nLeagueScore = msg.selfleaguescore();
  nLeagueRank = msg.selfleaguerank();
  nPersonScore = msg.selfscore();
  nPersonRank = msg.selfrank();
  // Faction A fills the list numbered 2, and B the one numbered 3.
  Faction2RankList = ranksOf(msg.factionaranklist());
  Faction3RankList = ranksOf(msg.factionbranklist());
}

void ZQActivityBoss::onWhiteBossInfoAckG2C(const WhiteBossInfoAckG2C& msg) {
  takeRanks(msg);
  nFactionAScore = msg.factiona();
  nFactionBScore = msg.factionb();
  nDailyChallengeCount = msg.dailychallengecount();
  eAuctionState = msg.auctionstate();
  nSelfLeagueMemberCount = msg.selfleaguemembercount();
  // The answer replaces all gates. Without the clear, one that is no longer reported would keep
  // its old state and still be counted by getActiveNpcCount().
  _dicWhiteBossNpcState.clear();
  for (const WhiteBossGateData gate : msg.bossinfo()) _dicWhiteBossNpcState[gate.bossid()] = gate.state();
  uiwhitemapboss& panel = uiwhitemapboss::Instance();
  // Comes after all fields are stored, because the panel is redrawn from them.
  panel.showAnswer([&] { panel.refresh(); });
  uimainsystembutton::Instance().refreshFactionAuction();
}

void ZQActivityBoss::onWhiteBossStateAckM2C(const WhiteBossStateAckM2C& msg) {
  eAuctionState = msg.state();
  uiwhitemapboss::Instance().refresh();
}

void ZQActivityBoss::onWhiteBossRankListAckM2C(const WhiteBossRankListAckM2C& msg) {
  takeRanks(msg);
  uiwhitemapboss::Instance().refreshRankList();
}

void ZQActivityBoss::onWhiteBossPersonalRankListAckM2C(const WhiteBossPersonalRankListAckM2C& msg) {
  // Only this list changes here; the role's own score and rank come with the other two answers.
  PersonalRankList = ranksOf(msg.selfranklist());
  uiwhitemapboss::Instance().refreshRankList();
}

void ZQActivityBoss::onWhiteBossEnterAckG2C(const WhiteBossEnterAckG2C&) {
  // With the panel closed its data may be old, so it is asked for anew. The matching dialog
  // doesn't wait for that answer.
  if (!uiwhitemapboss::Instance().IsShow()) reqWhiteBossInfo();
  uiwhitebossmatching::Instance().showOrRedraw();
}

void ZQActivityBoss::onWhiteBossCancelNtfM2C(const WhiteBossCancelNtfM2C& msg) {
  notifyResult("EWhiteBossOverResult_", msg.result());
  hide(uiwhitebossmatching::Instance());
}

void ZQActivityBoss::onWhiteBossStartNtfG2C(const WhiteBossStartNtfG2C& msg) {
  // Each notice brings a whole team; without the clear it would be added to the one before.
  OpponentTeamMembers.clear();
  for (const WhiteBossOpponentData other : msg.opponents())
    OpponentTeamMembers.push_back({other.name(), other.level(), other.prof(), other.sex()});
  uiwhitebossversus::Instance().showOrRedraw();
}

void ZQActivityBoss::onWhiteBossStatisticsNtfG2C(const WhiteBossStatisticsNtfG2C& msg) {
  // These notices repeat during a battle, and only the first one starts its clock. The rest find a
  // value other than 0 and just update the scoreboard.
  if (fStartWhiteBossTime == 0) fStartWhiteBossTime = playTime();
  uiwhitebossscoreboard::Instance().show(msg.score1(), msg.score2(), msg.killmonsterscore1(),
                                         msg.killmonsterscore2(), msg.killplayerscore1(),
                                         msg.killplayerscore2());
}

void ZQActivityBoss::onWhiteBossBattleBalanceNtfG2C(const WhiteBossBattleBalanceNtfG2C& msg) {
  // Any value above 0 counts as a win.
  uiwhitemapbossdead::Instance().show(msg.iswin() > 0, msg.leaguescore());
}

}  // namespace zq
