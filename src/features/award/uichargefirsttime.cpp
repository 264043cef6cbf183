/*
 * Shows the first-charge gift in twelve cells and leads on to the recharge page.
 */
#include "award/uichargefirsttime.h"

#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvChargefirsttime.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "login/ZQUserConfig.h"
#include "mainscreen/uimainsystembutton.h"
#include "trade/uimallmain.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"

namespace zq {
namespace {
constexpr int kCells = 12;
}  // namespace

void uichargefirsttime::onShow() {
  // An effect not yet known counts as on. The first showing turns it off, stores the server time
  // and then redraws the main screen's button, which comes last so that it can see the change.
  if (std::optional<bool>& effect = ZQAwardRecharge::Instance().bChargeFirstEffect; effect.value_or(true)) {
    effect = false;
    ZQUserConfig::Instance().setChargeFirstTime(serverTime());
    uimainsystembutton::Instance().refreshButton(EMainSystemButton::Chargefirst);
  }
  refresh();
}

void uichargefirsttime::refresh() {
  if (!IsShow()) return;
  const auto* gift = ZQCsvChargefirsttimeManager::Instance().getDataByCsvIndex(1);
  for (int n = 1; n <= kCells; ++n) {
    const UIObject cell = controlOf(*this, "group_item", n);
    // Entries count from 1. A missing gift or an item of 0 goes to the other branch, which sets
    // item 0 in place of any earlier content.
    if (const int item = gift ? entryOf(gift->listIItemID, n) : 0; item > 0)
      fillItemCell(cell, item, entryOf(gift->listIItemNum, n));
    else
      UIManager::Instance().quickSetItemByItemID(cell, 0);
  }
}

void uichargefirsttime::onbutton_recharge(const UIObject&) {
  uimallmain::Instance().jumpToRecharge(*this);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq
