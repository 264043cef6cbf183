/*
 * Presents a fight's result: the outcome, the new rank, the score counting up with its tier bar,
 * and on request the damage of each fighter. show() stores the result and looks up the tiers
 * before anything is drawn, because onShow and the count-up read them. With an animation, a timer
 * drives _countUp until _refresh writes the final state; without one, _refresh runs at once. The
 * player leaves by the confirm button or through the countdown that accompanies the animation.
 */
#include "arena/uiarenaend.h"

#include <algorithm>
#include <cmath>

#include "arena/ArenaViews.h"
#include "arena/ZQArena.h"
#include "arena/ZQCsvArenagroup.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ectype.enums.h"
#include "partner/ZQCsvPartner.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

constexpr double kTick = 0.01, kCountDown = 10, kPointsPerSecond = 20;

ZQArena& arena() { return ZQArena::Instance(); }
bool isScoreGroup(const ZQCsvArenagroup* group) { return group && group->iScoreMax > 0; }
bool isRankGroup(const ZQCsvArenagroup* group) { return group && group->iRankMin > 0; }

// In a tier from 1000 to 1200, a score of 1100 gives 0.5 and 1300 is capped at 1. A tier with
// equal bounds counts as full, which avoids a division by zero.
double shareOf(const ZQCsvArenagroup& group, double score) {
  if (group.iScoreMax == group.iScoreMin) return 1;
  return std::min(1.0, (score - group.iScoreMin) / (group.iScoreMax - group.iScoreMin));
}

}  // namespace

void uiarenaend::show(bool success, int scoreBefore, std::int64_t addScore, std::int64_t addRank) {
  _bSuccess = success;
  _nInitScore = scoreBefore;
  _nAddScore = addScore;
  _nAddRank = addRank;
  _bRaiseGroup = arena().nArenaGroup > arena().nPreGroup;
  _preCsvGroup = arenaGroup(arena().nPreGroup);
  _curCsvGroup = arenaGroup(arena().nArenaGroup);
  _nextCsvGroup = nextArenaGroup(_curCsvGroup);
  _bNeedPlayAnim =
      success && _preCsvGroup && _curCsvGroup && (isScoreGroup(_preCsvGroup) || isScoreGroup(_curCsvGroup));
  // The starting tenth is rounded up, and only a higher one pulses. In a tier from 1000 to 1200, a
  // start at 1030 is 1.5 tenths and is stored as 2, so the first pulse comes at 3 tenths, a score
  // of 1060.
  if (_bNeedPlayAnim) _nPlayAnimValue = std::ceil(10 * shareOf(*_preCsvGroup, scoreBefore));
  showOrRedraw();
}

void uiarenaend::onShow() {
  _bShowStats = false;
  // An empty value makes _showScore write its texts even when the gain equals that of the previous
  // showing.
  _shownGain.reset();
  _group_win->SetActive(_bSuccess);
  _group_lose->SetActive(!_bSuccess);
  _text_now_rank->SetPureText(std::to_string(arena().nArenaRank));
  _text_nowrankadd->SetPureText(std::to_string(_nAddRank));
  _text_ok->SetPureText(gameText("uimessage_normalok"));
  _fStartTime = playTime();
  // Only the animated branch starts the timer again, so a run left from before must not tick on
  // into a still display.
  _updateTimer.stop();
  if (_bNeedPlayAnim) {
    // After a promotion the bar of the old tier fills up first, then that of the new one.
    _ePlayState = _bRaiseGroup ? PlayState::PreGroup : PlayState::CurGroup;
    _updateTimer.repeat(kTick, [this] { update(); });
    update();
    _countdown.start(
        kCountDown,
        [this](double left) {
          _text_ok->SetPureText(formatText("%s(%ds)", gameText("uimessage_normalok"), std::ceil(left)));
        },
        [] { arena().reqExit(); });
  } else {
    _refresh();
  }
  refreshStats();
}

void uiarenaend::update() {
  if (!IsShow()) return;
  // The gain follows the elapsed time and not the number of ticks, so late ticks do not slow it
  // down: after 1.5 seconds it is 30 points.
  if (_ePlayState != PlayState::None) _countUp((playTime() - _fStartTime) * kPointsPerSecond);
}

void uiarenaend::onbutton_ok(const UIObject&) { arena().reqExit(); }

// ---- the standing

void uiarenaend::_countUp(double gained) {
  // _refresh writes the exact gain at the end. A gain of zero or less gets there on the first
  // tick.
  if (gained >= static_cast<double>(_nAddScore)) return _refresh();
  _showScore(static_cast<std::int64_t>(gained));
  const double score = _nInitScore + gained;
  if (_ePlayState == PlayState::PreGroup) {
    _group_toprank->SetActive(false);
    // The old tier stays on display, with the new one as its goal, until its bar is full.
    if (!_fillBar(*_preCsvGroup, score, _showGroup(_preCsvGroup->iGroup, _curCsvGroup))) return;
    // Above the new tier there is no further one to fill a bar towards, so the final state appears
    // even if the count has not finished.
    if (!_nextCsvGroup) return _refresh();
    _ePlayState = PlayState::CurGroup;
  } else {
    _group_toprank->SetActive(!_nextCsvGroup);
    const UIObject emblems = _showGroup(_curCsvGroup->iGroup, _nextCsvGroup);
    if (emblems && !isRankGroup(_curCsvGroup)) _fillBar(*_curCsvGroup, score, emblems);
  }
}

void uiarenaend::_showScore(std::int64_t gained) {
  if (std::exchange(_shownGain, gained) == gained) return;
  // A loss carries its own minus sign, so only the plus has to be added.
  _text_scoreadd->SetPureText(formatText(gained < 0 ? "%d" : "+%d", gained));
  _text_scoreall->SetPureText(std::to_string(_nInitScore + gained));
}

void uiarenaend::_refresh() {
  _ePlayState = PlayState::None;
  _showScore(_nAddScore);
  _showGroup(arena().nArenaGroup, _nextCsvGroup);
  _group_toprank->SetActive(_curCsvGroup && _curCsvGroup->iNextGroup == 0);
  if (isScoreGroup(_curCsvGroup) && !isRankGroup(_curCsvGroup) && _curCsvGroup->iNextGroup > 0)
    _slider_bar->SetSliderValue(shareOf(*_curCsvGroup, static_cast<double>(_nInitScore + _nAddScore)));
}

UIObject uiarenaend::_showGroup(int number, const ZQCsvArenagroup* next) {
  const ZQCsvArenagroup* group = arenaGroup(number);
  _text_rank->SetPureText(group ? group->strName : "");
  showTier(_group_rank, number);
  const bool byRank = next && isRankGroup(group), byScore = next && isScoreGroup(group);
  _group_nextneedranklist->SetActive(byRank);
  _group_nextstatus->SetActive(byScore);
  if (!byRank && !byScore) return {};

  if (byRank)
    _text_ranknextneed->SetPureText(gameText("uiarenaend_ranknextneed", next->iRankMin, arena().nArenaRank));
  // A tier with both a rank and a score requirement has both boxes switched on, but only the rank
  // box gets the name and emblems here.
  const UIObject& box = byRank ? _group_nextneedranklist : _group_nextstatus;
  box->FindChild("text_ranknext")->SetPureText(next->strName);
  const UIObject emblems = box->FindChild("group_ranknext");
  emblems->SetActive(true);
  showTier(emblems, next->iGroup);
  return emblems;
}

bool uiarenaend::_fillBar(const ZQCsvArenagroup& group, double score, const UIObject& emblems) {
  const double share = shareOf(group, score), tenth = std::floor(share * 10);
  _slider_bar->SetSliderValue(share);
  const bool full = share >= 1;
  // Each newly reached tenth pulses once: 0.31 and 0.35 both give 3, so the second stays quiet. A
  // full bar pulses too and sets the mark back to 0, so that the next tier's tenths count afresh.
  if (full || tenth > _nPlayAnimValue) {
    emblems->PlayAnimation("", 1);
    _nPlayAnimValue = full ? 0 : tenth;
  }
  return full;
}

// ---- who dealt what

void uiarenaend::onbutton_detail(const UIObject&) {
  _bShowStats = !_bShowStats;
  // Looking at the details ends the countdown, so it does not take the player away while reading.
  // Returning to the standing does not restart it.
  _countdown.stop();
  _text_ok->SetPureText(gameText("uimessage_normalok"));
  refreshStats();
}

void uiarenaend::refreshStats() {
  if (!IsShow()) return;
  _group_ranknow->SetActive(!_bShowStats);
  _group_bending->SetActive(_bShowStats);
  if (!_bShowStats || !ZQActorEctype::Instance().msgEctypeEnd) return;
  _refreshStatsData();
  for (const DamageEntry& entry : _listMyStats) _flushListItem(_uilist_mydps->TryAddListItem(), entry, false);
  _uilist_mydps->EndTryAddListItem();
  for (const DamageEntry& entry : _listEnemyStats)
    _flushListItem(_uilist_enemydps->TryAddListItem(), entry, true);
  _uilist_enemydps->EndTryAddListItem();
}

void uiarenaend::_refreshStatsData() {
  DamageReport report;
  report.read(ZQActorEctype::Instance().msgEctypeEnd, _bSuccess);
  _listMyStats = std::move(report.listSelfHurtPart);
  _listEnemyStats = std::move(report.listEnemyHurtPart);
  _nMaxDamage = report.iTotalDamage;
  // Unlike a dungeon, the arena names an MVP after a defeat too.
  _nMvpDamage = 0;
  for (const DamageEntry& entry : _listMyStats)
    if (entry.dpstype != DpsType::Player) _nMvpDamage = std::max(_nMvpDamage, entry.damage());
}

void uiarenaend::_flushListItem(const UIObject& row, const DamageEntry& entry, bool enemy) const {
  // This has to come first, because the enemy case below draws over the partner head.
  showFighterHead(row, entry);
  // The stars and the level of the player's own partner say nothing of the enemy's.
  if (enemy && entry.dpstype == DpsType::Partner)
    if (const auto* kind = ZQCsvPartnerManager::Instance().getDataByPartnerID(entry.data.id()))
      UIManager::Instance().quickSetPartnerData(row->FindChild("group_partnerhead"), nullptr, kind);
  // The mark goes by the amount, so rows with equal damage share it. A highest damage of zero
  // marks nobody.
  row->FindChild("group_mvp")->SetActive(_nMvpDamage > 0 && entry.damage() == _nMvpDamage);
  const UIObject bar = row->FindChild("slider_dps");
  const auto most = static_cast<double>(_nMaxDamage);
  // Both lists are scaled by the same number, so bars can be compared across the teams.
  bar->SetSliderValue(most > 0 ? static_cast<double>(entry.damage()) / most : 0);
  bar->FindChild("text_mp")->SetPureText(std::to_string(entry.damage()));
}

}  // namespace zq
