/*
 * Lists the sect war's ranking for the player's profession, with the player's own line above. show
 * requests the entries and opens the window at once, so the first drawing uses what ZQRanking
 * already holds; refresh draws later arrivals.
 */
#include "arena/uisectwarresult.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQRanking.h"
#include "common/Text.h"
#include "core/ZQGameString.h"

namespace zq {
namespace {
constexpr int kFinalists = 16;
}

void uisectwarresult::show() {
  const std::optional<int> kind = ZQRanking::getSectWarRankType();
  // Without a ranking type there is nothing to request, and the window stays closed.
  if (!kind) return;
  // Both ends of the range are places, so 0 to 19 makes 20 entries.
  ZQRanking::Instance().reqRankList(*kind, 0, PAGE_SIZE - 1);
  showOrRedraw();
}

void uisectwarresult::refresh() {
  if (!IsShow()) return;
  const std::optional<int> kind = ZQRanking::getSectWarRankType();
  const RankData mine = ZQRanking::Instance().getMine(kind);
  _text_rank_me->SetPureText(mine ? std::to_string(mine.rank()) : "");
  _text_name_me->SetPureText(mine ? defuse(ZQActorMain::Instance().getName()) : "");
  _text_score_me->SetPureText(mine.rank() != 0 ? mine.value1().toString() : "");

  for (const auto& held : ZQRanking::Instance().getEntries(kind)) {
    const RankData& entry = held.second;
    const auto colored = [&](const std::string& text) {
      // The own color goes before the finalists' one: a player at rank 3 gets the own color,
      // others up to rank 16 the top color, and rank 17 plain text.
      if (mine && entry.rank() == mine.rank()) return gameText("uisectwarresult_selfcolor", text);
      return entry.rank() <= kFinalists ? gameText("uisectwarresult_top16color", text) : text;
    };
    const UIObject row = _uilist_pvp->TryAddListItem();
    row->FindChild("text_rank")->SetPureText(colored(std::to_string(entry.rank())));
    row->FindChild("text_name")->SetPureText(colored(defuse(entry.text1())));
    row->FindChild("text_score")->SetPureText(colored(entry.value1().toString()));
  }
  _uilist_pvp->EndTryAddListItem();
}

}  // namespace zq
