/*
 * Shows whether the white boss's battle is open, with a countdown, scores, rankings and the team's
 * heads. _showWorldMap derives the opening state from the configured start times, and the
 * half-second update uses that state for the countdown and the background. Rankings are drawn from
 * lists held by ZQActivityBoss, which requests renew; refresh and refreshRankList redraw from
 * there. Joining goes straight to the server for a team, but through a confirmation for a lone
 * player.
 */
#include "activity/uiwhitemapboss.h"

#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "activity/activity.enums.h"
#include "activity/uiauction.h"
#include "activity/uiwhitebosssingleconfirm.h"
#include "actor/ZQActorMain.h"
#include "chat/uichatmain.h"
#include "common/Text.h"
#include "core/Calendar.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "core/dateText.h"
#include "csvtable/Columns.h"
#include "network/protocol.enums.h"
#include "team/ZQTeam.h"
#include "ui/Medals.h"

namespace zq {
namespace {

// What the server's script knows the battle by; not the activity's id.
constexpr int Level1 = 10001;
// In seconds, as the least wait between repeated requests.
constexpr double kStateInterval = 2, kRankInterval = 10;
constexpr int kStageSeconds = 300;

ZQActivityBoss& boss() { return ZQActivityBoss::Instance(); }
int secondOfDay() { return Calendar::secondOfDay(serverTime()); }
bool isMine(int faction) { return ZQActorMain::Instance().getFactionID() == faction; }

// Resets one faction's tabs to the league ranking. The personal tab and the own entry appear just
// on the side of the player's faction.
void showTabs(int faction, const UIObject& league, const UIObject& person, const UIObject& ownEntry) {
  league->SetInteractable(isMine(faction));
  league->SetToggleOn(true);
  person->SetToggleOn(false);
  person->SetActive(isMine(faction));
  ownEntry->SetActive(isMine(faction));
}

void fillRanks(const UIObject& list, const std::vector<WhiteBossRank>& ranks) {
  int place = 0;
  for (const WhiteBossRank& entry : ranks) {
    const UIObject row = list->TryAddListItem();
    // The place is the position in the list, from 1, so the ranks must arrive already sorted.
    showPlace(row, ++place);
    row->FindChild("text_name")->SetPureText(defuse(entry.name));
    row->FindChild("text_score")->SetPureText(std::to_string(entry.score));
  }
  list->EndTryAddListItem();
}

}  // namespace

void uiwhitemapboss::onShow() {
  _fReqAuctionStateTime.clear();
  _fReqRankListTime.stamp();
  // Zero lies outside the stages 1 to 3, so the next _autoChangeBg is sure to set the images.
  _bActiveBgIndex = 0;
  // Set before the tabs are touched: should that reach onRankTab with Guild, it finds the type
  // unchanged and returns.
  _nMyRankType = Guild;
  showTabs(EFactionID::EFaction_PlayerA, _toggle_changelist_faction2, _toggle_changelist_person2,
           _image_mine_faction2);
  showTabs(EFactionID::EFaction_PlayerB, _toggle_changelist_faction3, _toggle_changelist_person3,
           _image_mine_faction3);
  _updateTimer.repeat(0.5, [this] { update(); });
  // Must precede _autoChangeBg, which reads the opening state and target time computed here.
  _showWorldMap();
  _autoChangeBg();
  refreshTeam();
}

void uiwhitemapboss::refresh() {
  if (IsShow()) _showWorldMap();
}

void uiwhitemapboss::_showWorldMap() {
  // Cleared before the configuration is tested. Without one the battle thus counts as closed, and
  // _autoChangeBg does not reach for the configuration.
  _bActivityOpen = false;
  _iNextOpenTime = _iTargetTime = 0;
  const ZQCsvWhiteBossCfg* cfg = boss().cfgCsv;
  if (!cfg) return;
  const int now = secondOfDay();
  // Takes the first battle in the list that is not over, in minutes of the day. With a start at
  // 720 and a duration of 30, minute 730 is open with target 750, while at 750 the battle is
  // skipped. If all are over, both times stay 0 and the text falls back to tomorrow's.
  for (const int start : boss().getStartMinutes()) {
    if (now / 60 >= start + cfg->iDurationTime) continue;
    _bActivityOpen = now / 60 >= start;
    if (_bActivityOpen)
      _iTargetTime = start + cfg->iDurationTime;
    else
      _iNextOpenTime = start;
    break;
  }
  _text_bossstatus->SetText(
      gameText(_bActivityOpen ? "uiwhitemapboss_statusopen" : "uiwhitemapboss_statusnexttimetitle"));
  if (_bActivityOpen)
    _text_countdown->SetText(ZQCommon::getTimeMiniStr(_iTargetTime * 60 - now));
  else if (_iNextOpenTime > 0)
    _text_countdown->SetText(minutesText(_iNextOpenTime));
  else
    _text_countdown->SetText(
        gameText("uiwhitemapboss_statusnexttimetomorrow", entryOf(cfg->listStrWhiteMapBossTime, 1)));
  _text_count->SetPureText(formatText("%d/%d", boss().nDailyChallengeCount, cfg->iPlayerMaxCount));
  _text_factionscore1->SetPureText(std::to_string(boss().nFactionAScore));
  _text_factionscore2->SetPureText(std::to_string(boss().nFactionBScore));
  _text_leaguemembernum->SetPureText(std::to_string(boss().nSelfLeagueMemberCount));
  _group_active->SetActive(_bActivityOpen);
  _group_auction->SetActive(boss().eAuctionState != KBossAuctionState::kBossAuctionState_Idle);
  refreshRankList();
}

void uiwhitemapboss::update() {
  if (_bActivityOpen) {
    // The target is in minutes and the clock in seconds: target 750 at 12:10:00 gives 45000 -
    // 43800 = 1200 seconds left.
    const int left = std::max(_iTargetTime * 60 - secondOfDay(), 0);
    // At zero the panel does not close the battle itself but keeps asking for the state, at
    // intervals. _bActivityOpen changes when _showWorldMap runs again.
    if (left == 0 && _fReqAuctionStateTime.moreThan(kStateInterval)) boss().reqWhiteBossState();
    _text_countdown->SetText(ZQCommon::getTimeMiniStr(left));
  }
  _autoChangeBg();
  if (_fReqRankListTime.moreThan(kRankInterval)) boss().reqWhiteBossRankList(Guild);
}

void uiwhitemapboss::_autoChangeBg() {
  const int passed = _bActivityOpen ? secondOfDay() - (_iTargetTime - boss().cfgCsv->iDurationTime) * 60 : 0;
  // Division rounded up into stages of 300 seconds, then clamped. Second 300 is still stage 1, 301
  // is stage 2, 601 is stage 3, and later ones stay there. Zero seconds, as when closed, would
  // give 0 and is raised to 1.
  const int stage = std::clamp((passed + kStageSeconds - 1) / kStageSeconds, 1, 3);
  // Runs twice a second, so the images are touched only when the stage differs from the last one.
  if (std::exchange(_bActiveBgIndex, stage) == stage) return;
  _image_1->SetActive(stage == 1);
  _image_2->SetActive(stage == 2);
  _image_3->SetActive(stage == 3);
}

void uiwhitemapboss::refreshRankList() {
  if (!IsShow()) return;
  _refreshFaction2RankList();
  _refreshFaction3RankList();
}

// Faction 2 in the control names is player faction A, and faction 3 is B. The personal ranking can
// replace the league's only on the player's own side; the other side keeps its league list.
void uiwhitemapboss::_refreshFaction2RankList() {
  const bool mine = isMine(EFactionID::EFaction_PlayerA);
  fillRanks(_uilist_rank_faction2,
            mine && _nMyRankType == Person ? boss().PersonalRankList : boss().Faction2RankList);
  if (mine) showOwnEntry(_text_rank_faction2, _text_name_faction2, _text_score_faction2);
}

void uiwhitemapboss::_refreshFaction3RankList() {
  const bool mine = isMine(EFactionID::EFaction_PlayerB);
  fillRanks(_uilist_rank_faction3,
            mine && _nMyRankType == Person ? boss().PersonalRankList : boss().Faction3RankList);
  if (mine) showOwnEntry(_text_rank_faction3, _text_name_faction3, _text_score_faction3);
}

void uiwhitemapboss::showOwnEntry(const UIObject& rank, const UIObject& name, const UIObject& score) {
  const ZQActorMain& player = ZQActorMain::Instance();
  const bool personal = _nMyRankType == Person;
  rank->SetPureText(std::to_string(personal ? boss().nPersonRank : boss().nLeagueRank));
  name->SetPureText(defuse(personal ? player.getName() : player.getLeagueName()));
  score->SetPureText(std::to_string(personal ? boss().nPersonScore : boss().nLeagueScore));
}

void uiwhitemapboss::onRankTab(const UIObject& toggle, RankType type) {
  // The toggle that goes off is ignored first, so it cannot overwrite the type. The exchange then
  // stores the new type and stops a repeated choice from asking again.
  if (!toggle->GetToggleOn() || std::exchange(_nMyRankType, type) == type) return;
  if (type == Person) boss().reqWhiteBossPersonalRankList();
  // Draws at once with the list at hand; the answer to a request needs another refreshRankList to
  // appear.
  refreshRankList();
}

void uiwhitemapboss::refreshTeam() {
  if (!IsShow()) return;
  std::vector<std::string> heads;
  for (const TeamMember& member : ZQTeam::Instance().getMembers())
    heads.push_back(ZQCommon::getPlayerHeadIcon(member.profession, member.sex));
  // Without any team members the player's own head fills the first slot.
  if (const ZQActorMain& player = ZQActorMain::Instance(); heads.empty())
    heads.push_back(ZQCommon::getPlayerHeadIcon(player.getProfession(), player.getSex()));
  std::size_t index = 0;
  for (const UIObject& slot : {_image_member1, _image_member2, _image_member3, _image_member4}) {
    // Slots past the last head are hidden, and heads past the fourth are not drawn.
    slot->SetActive(index < heads.size());
    if (index < heads.size()) slot->SetUIImage(heads[index++]);
  }
}

void uiwhitemapboss::onbutton_join(const UIObject&) {
  // A count of 0 or 1 both mean that he is alone. The dialog receives the same id and sends the
  // same request if he goes on.
  if (ZQTeam::Instance().getMemberCount() <= 1) return uiwhitebosssingleconfirm::Instance().show(Level1);
  ZQActivity::Instance().reqOnJoinActivityForScript(Level1);
}

void uiwhitemapboss::onbutton_teamplatform_mainui(const UIObject&) {
  ZQTeam::Instance().showUI(eTeamAutoOption::eTeamAutoActive, ZQActivityID::WhiteBoss);
  SetShow(false);
}

void uiwhitemapboss::onbutton_leaguechat(const UIObject&) {
  uichatmain::Instance().show(EChatChannel::EChatChannel_League);
}

void uiwhitemapboss::onbutton_openauction(const UIObject&) {
  uiauction::Instance().SetShow(true);
  SetShow(false);
}

}  // namespace zq
