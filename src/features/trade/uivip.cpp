/*
 * Lists the VIP levels whenever the window is shown, one cell for each table row with its
 * privileges, its awards and a button that fetches them. The current VIP info is requested too,
 * but the cells come from the table and don't wait for it.
 */
#include "trade/uivip.h"

#include "core/ZQGameString.h"
#include "trade/ZQCsvVip.h"
#include "trade/ZQVip.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"

namespace zq {
namespace {

void fillLevel(const UIObject& cell, const ZQCsvVip& row) {
  cell->FindChild("text_level")->SetPureText(gameText("uivip_text", row.iVipLv));
  const UIObject privileges = cell->FindChild("uilist_privilege");
  for (const std::string& line : row.listStrInfoText)
    if (!line.empty()) privileges->TryAddListItem()->FindChild("text_privilege")->SetText(line);
  privileges->EndTryAddListItem();

  const int awards =
      fillItemCells(cell->FindChild("uilist_award"), row.listIRewardItem, row.listIRewardItemNum);
  const UIObject fetch = cell->FindChild("button_fetch");
  // A level without awards has nothing to fetch, so its button is hidden.
  fetch->SetActive(awards > 0);
  onClick(fetch, [level = row.iVipLv] { ZQVip::Instance().reqFetchVIPAward(level); });
}

}  // namespace

void uivip::onShow() {
  ZQVip::Instance().reqVIPInfo();
  for (const ZQCsvVip* row : ZQCsvVipManager::Instance().getDatas())
    fillLevel(_uilist_level->TryAddListItem(), *row);
  _uilist_level->EndTryAddListItem();
}

}  // namespace zq
