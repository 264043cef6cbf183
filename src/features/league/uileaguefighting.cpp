/*
 * Shows both sides' resources, the player's points and the time left while a fight runs. refresh()
 * draws these from ZQLeagueWar and restarts the countdown, while refreshOccupy() is told
 * separately who holds the goal and for how long. Both do nothing while the window is hidden.
 */
#include "league/uileaguefighting.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "league/LeagueFightViews.h"
#include "league/ZQLeagueWar.h"
#include "ui/UIManager.h"

namespace zq {
namespace {
constexpr double kTick = 0.5;
constexpr int kMostMarks = 100;
}  // namespace

void uileaguefighting::refresh() {
  if (!IsShow()) return;
  const ZQLeagueWar& war = ZQLeagueWar::Instance();
  showMyLeague(_text_myleague, _image_myleaguefaction);
  _text_myresoucenow->SetPureText(std::to_string(war.getResource(ZQActorMain::Instance().getPvpFaction())));
  _text_enemyname->SetPureText(defuse(war.strEnemyName));
  _image_enemyleaguefaction->SetActive(war.iEnemyFaction != 0);
  if (war.iEnemyFaction != 0)
    _image_enemyleaguefaction->SetUIImage(ZQCommon::getFactionIcon(war.iEnemyFaction));
  _text_enemyresoucenow->SetPureText(std::to_string(war.getResource(war.iEnemyFaction)));
  _text_myscore->SetPureText(std::to_string(war.iPoint));
  _timer.start(
      war.getLeftTime(),
      [this](double left) {
        // Cut to whole seconds: 125.5 gives 2 and 5. There are no hours, so 3700 gives 61 and 40.
        _text_count_min->SetPureText(std::to_string(static_cast<int>(left) / 60));
        _text_count_second->SetPureText(std::to_string(static_cast<int>(left) % 60));
      },
      nullptr, kTick);
}

void uileaguefighting::refreshOccupy(bool grabbing, int side, int grab) {
  if (!IsShow()) return;
  _group_goaloccupy->SetActive(grabbing);
  // With the group hidden, its marks need no update.
  if (!grabbing) return;
  const bool mine = side == ZQActorMain::Instance().getPvpFaction();
  _group_my->SetActive(mine);
  _group_enemy->SetActive(!mine);
  // The clamp bounds the number of list items: 130 shows 100 marks, and a negative number shows
  // none.
  UIManager::Instance().quickSetListCount(mine ? _uilist_occupytime_my : _uilist_occupytime_enemy,
                                          std::clamp(grab, 0, kMostMarks));
}

}  // namespace zq
