/*
 * Shows the player's ladder standing beside a list of opponents, the challengeable ones followed
 * by the ladder's top. refreshInfo draws the standing, refreshLeftTime the cooldown on the refresh
 * button, and refreshOpps gathers both opponent lists into _listDatas. From there the rows appear
 * one for each timer tick, with _nCurOppIndex marking the progress, or all at once when a rebuild
 * is asked for. The refresh button does nothing until update() has found the list complete.
 */
#include "arena/uiarena.h"

#include "actor/ZQActorMain.h"
#include "arena/ArenaViews.h"
#include "arena/ZQArena.h"
#include "arena/ZQCsvArenagroup.h"
#include "arena/uiaddtimes.h"
#include "arena/uiarenaenter.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "fashion/showTitleImage.h"
#include "network/ZQProtoDefine.h"
#include "network/protocol.enums.h"
#include "pet/ZQCsvPet.h"
#include "trade/uishop.h"
#include "ui/ItemCells.h"
#include "ui/Medals.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kStep = 0.05;
constexpr int kPartnerHeads = 3, kMedals = 5;

ZQArena& arena() { return ZQArena::Instance(); }

// Each number group of the award text becomes one cell, its entry 1 passed as the item and its
// entry 2 as the amount. A null group adds no cells, but the list's pass is still closed.
void showDailyAward(const UIObject& list, const ZQCsvArenagroup* group) {
  if (group)
    for (const std::vector<double>& award : numberGroups(group->strDailyAward))
      fillItemCell(list->TryAddListItem()->FindChild("group_item_award"), static_cast<int>(entryOf(award, 1)),
                   static_cast<std::int64_t>(entryOf(award, 2)));
  list->EndTryAddListItem();
}

}  // namespace

void uiarena::show() {
  // The callback asks for a rebuild, because a plain refresh would leave rows of earlier opponents
  // standing.
  showAnswer([this] { refresh(true); });
}

void uiarena::onShow() {
  _nCurOppIndex = 0;
  _bCanRefresh = false;
  // Forgetting the last value makes refreshLeftTime write the caption even if the seconds equal
  // those of the previous showing.
  _shownSeconds.reset();
  _uilist_enemy->EndTryAddListItem();
  _toggle_moremyself->SetToggleOn(true);
  // This only gathers the opponents. Their rows come from update(), called once below and then by
  // the timer, starting at index 0.
  refresh();
  _updateTimer.repeat(kStep, [this] { update(); });
  _showMore(false);
  update();
}

void uiarena::onHide() {
  _updateTimer.stop();
  // Hiding in the middle of a gradual fill leaves the list's pass open, since _addNextOpponent
  // closes it only with the last row.
  if (_nCurOppIndex < _listDatas.size()) _uilist_enemy->EndTryAddListItem();
}

void uiarena::update() {
  if (!IsShow()) return;
  refreshLeftTime();
  if (_nCurOppIndex < _listDatas.size())
    _addNextOpponent();
  else
    _bCanRefresh = true;
}

void uiarena::refresh(bool rebuild) {
  refreshInfo();
  refreshLeftTime();
  refreshOpps(rebuild);
}

// ---- the player's standing

void uiarena::refreshInfo() {
  if (!IsShow()) return;
  const ZQCsvArenagroup* group = arenaGroup(arena().nArenaGroup);
  _text_power->SetPureText(std::to_string(ZQActorMain::Instance().getFightPower()));
  _text_score->SetPureText(std::to_string(arena().nArenaScore));
  _text_now_rank->SetPureText(std::to_string(arena().nArenaRank));
  _text_rank->SetPureText(group ? group->strName : "");
  showTier(_group_rank, arena().nArenaGroup);
  _text_lefttime->SetPureText(
      formatText("%d/%d", arena().nArenaChallengeCount, ZQProtoDefine::ARENA_DAY_CHALLENGE_COUNT));
  showDailyAward(_uilist_item_award, group);
  _showRequirement(group);
}

// Shows what still separates the player from the next tier, the score first and the rank only once
// the score suffices. With tiers starting at 1000 and 1200 and a score of 1100, the label reads
// 1200 and the bar stands at 0.5. When neither is lacking, or there is no next tier, label and bar
// are hidden.
void uiarena::_showRequirement(const ZQCsvArenagroup* group) {
  const ZQCsvArenagroup* next = nextArenaGroup(group);
  const double score = arena().nArenaScore;
  std::optional<std::string> requirement;
  std::optional<double> progress;
  if (next && score < next->iScoreMin) {
    requirement = std::to_string(next->iScoreMin);
    // A score below the current tier's own minimum gets no bar instead of a negative one. Together
    // with the test above, this also keeps the divisor greater than zero.
    if (next->iScoreMin > 0 && score >= group->iScoreMin)
      progress = (score - group->iScoreMin) / (next->iScoreMin - group->iScoreMin);
  } else if (next && next->iRankMin > 0 && arena().nArenaRank > next->iRankMin) {
    requirement = gameText("uiarena_rankneed", next->iRankMin);
  }
  _text_nextrank->SetActive(requirement.has_value());
  _text_pointnext->SetActive(requirement.has_value());
  if (requirement) _text_pointnext->SetPureText(*requirement);
  _slider_barnext->SetActive(progress.has_value());
  if (progress) _slider_barnext->SetSliderValue(*progress);
}

void uiarena::_showMore(bool show) {
  const ZQCsvArenagroup* group = arenaGroup(arena().nArenaGroup);
  const ZQCsvArenagroup* next = nextArenaGroup(group);
  _group_more->SetActive(show && next);
  // Closing the panel ends here, so the notice for the highest tier appears only when the player
  // asked to see more.
  if (!show || !group) return;
  if (!next) return notify("uiarena_maxgroup");
  _text_rank_next->SetPureText(next->strName);
  _text_randneed->SetPureText(next->iRankMin > 0 ? gameText("uiarena_rankneed", next->iRankMin) : "");
  _text_pointneed->SetPureText(std::to_string(next->iScoreMin));
  showTier(_group_rank_next, next->iGroup);
  showDailyAward(_uilist_item_award_next, next);
}

void uiarena::onbutton_shop(const UIObject&) {
  if (const ZQCsvArenagroup* group = arenaGroup(arena().nArenaGroup))
    uishop::Instance().show(EShopType::EShopType_Arena, group->listIShopId);
}

void uiarena::onbutton_addtimes(const UIObject&) { uiaddtimes::Instance().SetShow(true); }
void uiarena::onbutton_history(const UIObject&) { arena().reqRecord(); }

// ---- opponents

void uiarena::refreshLeftTime() {
  if (!IsShow()) return;
  const double left = arena().getRefreshTimeLeft();
  // The -1 keeps "no cooldown" apart from the last partial second: 0.4 left becomes 0 and still
  // shows "(0s)".
  const int seconds = left > 0 ? static_cast<int>(left) : -1;
  // Stores the new value and stops if it is the one on display, so the many ticks within one
  // second do not rewrite the text.
  if (std::exchange(_shownSeconds, seconds) == seconds) return;
  const std::string caption = gameText("uiarena_refresh");
  _text_refresh->SetPureText(left > 0 ? formatText("%s(%ds)", caption, seconds) : caption);
}

void uiarena::onbutton_refresh(const UIObject&) {
  if (!_bCanRefresh) return;
  if (arena().getRefreshTimeLeft() > 0) return notify("uiarena_refreshcd");
  arena().reqUpdateOpponents();
}

void uiarena::refreshOpps(bool rebuild) {
  if (!IsShow()) return;
  _listDatas.clear();
  // Both lists are walked backwards, the matched one first: matched A, B and top X, Y end up as B,
  // A, Y, X.
  for (auto team = arena().listMatchOpps.rbegin(); team != arena().listMatchOpps.rend(); ++team)
    _listDatas.push_back({*team, true});
  for (auto team = arena().listTopOpps.rbegin(); team != arena().listTopOpps.rend(); ++team)
    _listDatas.push_back({*team, false});
  // Without a rebuild the index stays as it is, so a gradual fill under way continues from there
  // with the new data.
  if (!rebuild) return;
  // A gradual fill may have left its pass open.
  _uilist_enemy->EndTryAddListItem();
  // With no opponents the loop below adds nothing, so the old rows have to be removed here.
  if (_listDatas.empty()) _uilist_enemy->RemoveAllListItem();
  _nCurOppIndex = 0;
  while (_nCurOppIndex < _listDatas.size()) _addNextOpponent();
}

void uiarena::_addNextOpponent() {
  // The index moves on before the next line compares it, so the pass closes right after the last
  // row.
  _fillOpponent(_uilist_enemy->TryAddListItem(), _listDatas[_nCurOppIndex++]);
  if (_nCurOppIndex == _listDatas.size()) _uilist_enemy->EndTryAddListItem();
  _uilist_enemy->SetListReposition(true);
}

void uiarena::_fillOpponent(const UIObject& row, const Opponent& opponent) {
  const auto& [team, matched] = opponent;
  const ArenaPlayerInfo player = team.playerdata().playerinfo();
  row->FindChild("image_bg1")->SetActive(matched);
  row->FindChild("image_bg2")->SetActive(!matched);
  row->FindChild("text_name")->SetPureText(defuse(player.name()));
  row->FindChild("text_score")->SetPureText(std::to_string(player.arenascore()));
  row->FindChild("text_power")->SetPureText(std::to_string(player.fightpower()));
  const UIObject rank = row->FindChild("text_playerrank");
  rank->SetActive(matched);
  rank->SetPureText(std::to_string(player.rank()));
  row->FindChildEX("group_head/image_icon")
      ->SetUIImage(ZQCommon::getPlayerHeadIcon(player.profession(), player.sex()));
  showTitleImage(row->FindChild("image_title"), player.honorid());

  const UIObject heads = row->FindChild("uilist_partner");
  const auto partners = team.partnerlist();
  for (int i = 0; i < kPartnerHeads; ++i) {
    // Three cells are drawn whatever the team's size: with one partner, the other two are filled
    // from noRecord.
    const ArenaPartnerData partner = i < partners.size() ? partners[i] : noRecord;
    UIManager::Instance().quickSetPartnerByStar(heads->TryAddListItem()->FindChild("group_partnerhead"),
                                                partner.partnerid(), partner.starnum());
  }
  heads->EndTryAddListItem();
  showPetCell(row->FindChild("group_pet"),
              ZQCsvPetManager::Instance().getDataByPetID(team.petdata().petid()));

  const UIObject start = row->FindChild("button_start");
  start->SetActive(matched);
  // The id is captured by value, so the click does not depend on the entry in _listDatas, which
  // refreshOpps clears.
  onClick(start, [id = player.dbid().value()] { uiarenaenter::Instance().show(id); });
  const UIObject medals = row->FindChild("group_rank");
  medals->SetActive(!matched);
  showNumbered(medals, "image_r", player.rank(), kMedals);
}

}  // namespace zq
