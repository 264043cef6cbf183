/*
 * Shows the player's own rank and damage against the green boss, in a small form or with the full
 * ranking. Everything drawn is read from ZQActivityBoss at each refresh, and a timer hides the
 * list once its last news is too old.
 */
#include "activity/uigreenbossdpslist.h"

#include "activity/ZQActivityBoss.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "ui/Medals.h"

namespace zq {
namespace {
// In seconds, compared with the play time of the last notice.
constexpr double kSilence = 10;
}

void uigreenbossdpslist::onShow() {
  _bCompleteMode = false;
  // The age is tested once a second, so the list goes about 10 to 11 seconds after the last
  // notice.
  _updateTimer.repeat(1, [this] {
    if (playTime() - ZQActivityBoss::Instance().fGreenBossDpsNtfTime > kSilence) SetShow(false);
  });
  refresh();
}

void uigreenbossdpslist::onbutton_switch(const UIObject&) {
  _bCompleteMode = !_bCompleteMode;
  refresh();
}

void uigreenbossdpslist::refresh() {
  if (!IsShow()) return;
  const ZQActivityBoss& boss = ZQActivityBoss::Instance();
  _group_complete->SetActive(_bCompleteMode);
  _group_thumbnail->SetActive(!_bCompleteMode);
  (_bCompleteMode ? _text_rank_complete : _text_rank_thumbnail)
      ->SetPureText(std::to_string(boss.iMyGreenBossRank));
  (_bCompleteMode ? _text_damage_complete : _text_damage_thumbnail)
      ->SetPureText(std::to_string(boss.iMyGreenBossDps));
  // The small form has no ranking, so its rows are filled only in the full form.
  if (!_bCompleteMode) return;
  int place = 0;
  for (const GreenBossRank& entry : boss.listGreenBossRank) {
    const UIObject row = _uilist_rank->TryAddListItem();
    // The medals go by the row, the number is the server's.
    showPlace(row, ++place);
    row->FindChild("text_rank")->SetPureText(std::to_string(entry.iRank));
    row->FindChild("text_name")->SetPureText(defuse(entry.strName));
    row->FindChild("text_damage")->SetPureText(std::to_string(entry.iHurt));
  }
  _uilist_rank->EndTryAddListItem();
}

}  // namespace zq
