/*
 * Shows the item for winning and opens the auction panel on request; without a config row the list
 * is given item 0.
 */
#include "activity/uiwhitemapbossresult.h"

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "activity/uiauction.h"
#include "ui/ItemCells.h"

namespace zq {

void uiwhitemapbossresult::onShow() {
  const ZQCsvWhiteBossCfg* cfg = ZQActivityBoss::Instance().cfgCsv;
  const int reward[] = {cfg ? cfg->iWinItemID : 0};
  _text_leaguescore->SetPureText("0");
  fillItemCells(_uilist_item, reward, {}, {.cell = "group_item"});
}

void uiwhitemapbossresult::onbutton_auction(const UIObject&) { uiauction::Instance().SetShow(true); }

}  // namespace zq
