/*
 * Shows which achievements count for a league position and what the reached ones award. refresh()
 * sorts the model's list, checks the player's right, fills the tabs and sums the award;
 * ontoggle_function() then takes the chosen position's share into _listAchievements, from which
 * the loop list asks for its rows by index.
 */
#include "league/uileagueachievement.h"

#include <algorithm>

#include "common/Format.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "league/ZQCsvLeagueachievement.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "ui/listen.h"

namespace zq {
namespace {

const ZQCsvLeagueachievement* rowOf(const league::Achievement& achievement) {
  return ZQCsvLeagueachievementManager::Instance().getDataByAchievementID(achievement.achievementID);
}

// An achievement without a row is never reached, so a true result means that rowOf() can be
// dereferenced.
bool isReached(const league::Achievement& achievement) {
  const auto* row = rowOf(achievement);
  return row && achievement.currentvalue >= row->iConditionValue;
}

// Each has a row.
std::vector<league::Achievement> achievementsOf(int position) {
  std::vector<league::Achievement> list;
  for (const league::Achievement& achievement : ZQLeague::Instance().listAchievements)
    if (const auto* row = rowOf(achievement); row && entryOf(row->listIPosition, position) >= 1)
      list.push_back(achievement);
  return list;
}

}  // namespace

void uileagueachievement::onInit() {
  onFillRow(_uilist_achievement, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

void uileagueachievement::onShow() {
  // 0 stands for no tab chosen yet; refresh() turns it into the player's own position. Later
  // refreshes keep the tab that is on.
  _position = 0;
  refresh();
}

void uileagueachievement::refresh() {
  // Sorts the model's own list in place. False comes before true, so those with a row come first,
  // among them the unreached before the reached, and then by id.
  std::ranges::sort(ZQLeague::Instance().listAchievements, {}, [](const league::Achievement& achievement) {
    return std::tuple(!rowOf(achievement), isReached(achievement), achievement.achievementID);
  });
  const ZQLeague& league = ZQLeague::Instance();
  if (!league.IsInLeague() || !league.haveRight(ELeagueRight::Member_Right_Bonus)) return SetShow(false);
  const int mine = league._getMyInfo()->position;
  if (_position == 0) _position = mine;
  fillTabs(mine);
  // The sum is for the player's own position, whichever tab is on.
  std::int64_t award = 0;
  for (const league::Achievement& achievement : achievementsOf(mine))
    if (isReached(achievement)) award += rowOf(achievement)->iAwardsLockMoney;
  _text_myaward->SetPureText(std::to_string(award));
  ontoggle_function(_position);
}

void uileagueachievement::fillTabs(int myPosition) {
  const auto addTab = [&](int position) {
    const UIObject tab = _uilist_function->TryAddListItem(), toggle = tab->FindChild("toggle_function");
    tab->FindChild("text_functionname")->SetPureText(ZQCommon::getLeaguePositionText(position));
    onToggleOn(toggle, [this, position] { ontoggle_function(position); });
    toggle->SetToggleOn(position == _position);
  };
  addTab(myPosition);
  // The own tab is there in any case. With the right to check, the positions numbered after it
  // follow, as far as they have a bonus: from 3 the loop starts at 4 and stops before
  // ELeaguePosition_Max.
  if (ZQLeague::Instance().haveRight(ELeagueRight::Member_Right_CheckBonus))
    for (int position = myPosition + 1; position < ELeaguePosition::ELeaguePosition_Max; ++position)
      if (ZQLeague::checkPositionRight(position, ELeagueRight::Member_Right_Bonus)) addTab(position);
  _uilist_function->EndTryAddListItem();
}

void uileagueachievement::ontoggle_function(int position) {
  _position = position;
  // Filled before the count is set, as onLoopSetData() reads from it.
  _listAchievements = achievementsOf(position);
  _uilist_achievement->SetListLoopModeCount(static_cast<int>(_listAchievements.size()));
}

void uileagueachievement::onLoopSetData(const UIObject& item, int index) {
  if (index < 0 || index >= std::ssize(_listAchievements)) return;
  const league::Achievement& achievement = _listAchievements[index];
  // achievementsOf() keeps only achievements with a row, so this is not null.
  const ZQCsvLeagueachievement& row = *rowOf(achievement);
  const int target = row.iConditionValue;
  item->FindChild("image_icon")->SetSprite(row.strIcon);
  item->FindChild("text_achievetitle")->SetPureText(row.strTitle);
  item->FindChild("text_description")->SetText(row.strDescription);
  item->FindChild("text_achieveprogress")->SetPureText(formatText("%d/%d", achievement.currentvalue, target));
  // A target of 0 shows a full bar and avoids dividing by zero; 3 of 12 gives 0.25.
  item->FindChild("slider_achievebar")
      ->SetSliderValue(target == 0 ? 1 : static_cast<double>(achievement.currentvalue) / target);
  item->FindChild("image_state")->SetActive(isReached(achievement));
  item->FindChild("text_awardlockgold")->SetPureText(std::to_string(row.iAwardsLockMoney));
}

}  // namespace zq
