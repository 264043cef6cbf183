/*
 * Shows the player's rank and damage in the sect war in one of two layouts, and in the complete
 * one also the list of entries. The data comes from ZQRanking under the type that
 * getSectWarRankType gives; nothing is requested here. The switch button flips the mode and draws
 * again.
 */
#include "arena/uisectwar.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQRanking.h"
#include "common/Text.h"
#include "ui/Medals.h"

namespace zq {

void uisectwar::refresh() {
  if (!IsShow()) return;
  _group_complete->SetActive(_bCompleteMode);
  _group_thumbnail->SetActive(!_bCompleteMode);
  const std::string name = defuse(ZQActorMain::Instance().getName());
  _text_name_thumbnail->SetPureText(name);
  _text_name_complete->SetPureText(name);

  const std::optional<int> kind = ZQRanking::getSectWarRankType();
  // Without a record of the player, rank and damage are blank.
  const RankData mine = ZQRanking::Instance().getMine(kind);
  (_bCompleteMode ? _text_rank_complete : _text_rank_thumbnail)
      ->SetPureText(mine ? std::to_string(mine.rank()) : "");
  (_bCompleteMode ? _text_damage_complete : _text_damage_thumbnail)
      ->SetPureText(mine ? mine.value1().toString() : "");
  // The thumbnail has no list, so the rows are built only in complete mode.
  if (!_bCompleteMode) return;
  for (const auto& [rank, entry] : ZQRanking::Instance().getEntries(kind)) {
    const UIObject row = _uilist_rank->TryAddListItem();
    showPlace(row, rank);
    row->FindChild("text_name")->SetPureText(defuse(entry.text1()));
    row->FindChild("text_damage")->SetPureText(entry.value1().toString());
  }
  _uilist_rank->EndTryAddListItem();
}

void uisectwar::onbutton_switch(const UIObject&) {
  _bCompleteMode = !_bCompleteMode;
  refresh();
}

}  // namespace zq
