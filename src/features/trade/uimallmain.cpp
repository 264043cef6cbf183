/*
 * Frames the mall and decides which of its pages is open. The ways in by source, goods or recharge
 * end in show, which stores the tab in emallmain, leaves a jump with uimallshop and redraws.
 * refresh sets the toggles, and refreshSubUI opens the shop or the recharge page and hides the
 * other.
 */
#include "trade/uimallmain.h"

#include "actor/ZQActorMain.h"
#include "award/uimallrecharge.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "trade/ZQCsvMall.h"
#include "trade/uimallbuydone.h"
#include "trade/uimallshop.h"

namespace zq {
namespace {

void printNoRow(int id) { print("not found mallid " + std::to_string(id)); }

void printRefusal(const std::string& reason, int source) {
  if (ZQConfig::Instance().bIsDebug) print(reason + std::to_string(source));
}

}  // namespace

void uimallmain::show(std::optional<int> tab, std::optional<int> subType, std::optional<int> mallId) {
  // The tab is set before the redraw, since the shop reads its main type from emallmain.
  if (tab) emallmain = *tab;
  if (subType) uimallshop::Instance().setJump(*subType, mallId);
  showOrRedraw();
}

void uimallmain::showByID(int source) {
  const auto* row = ZQCsvMallManager::Instance().getDataBySourceID(source);
  if (!row) return printNoRow(source);
  if (ZQGameClient::Instance().getServerLevel() < row->iServerLevel)
    return printRefusal(" mallid serverlevel lower ", source);
  const int level = ZQActorMain::Instance().getLevel();
  // Both ends belong to the range: with 10 and 20 in the list, levels 10 and 20 pass and 21 is
  // refused.
  if (level < entryOf(row->listILevelRange, 1) || level > entryOf(row->listILevelRange, 2))
    return printRefusal(" mallid level not match ", source);
  show(row->iMainTab, row->iSubTab, row->iGoodsID);
}

void uimallmain::jumpToMoney(uibase&) { jumpToGoods(ZQConfig::Instance().iMallMoneyMallID); }
void uimallmain::jumpToLockgold(uibase&) { jumpToGoods(ZQConfig::Instance().iMallLockgoldMallID); }

void uimallmain::jumpToGoods(int mallId) {
  const auto* row = ZQCsvMallManager::Instance().getDataByGoodsID(mallId);
  if (!row) return printNoRow(mallId);
  show(row->iMainTab, row->iSubTab, mallId);
}

void uimallmain::jumpToRecharge() {
  // Set before show, so that the page is already right when the frame draws it.
  uimallrecharge::Instance().emallrecharge = EMallRecharge::Recharge;
  show(EMallMain::Recharge);
}

void uimallmain::refresh() {
  if (!IsShow()) return;
  if (emallmain == EMallMain::Gold) _toggle_goldmall->SetToggleOn(true);
  if (emallmain == EMallMain::BondGold) _toggle_bondgoldmall->SetToggleOn(true);
  if (emallmain == EMallMain::Recharge) _toggle_recharge->SetToggleOn(true);
  refreshSubUI();
}

void uimallmain::refreshSubUI() {
  uimallrecharge& recharge = uimallrecharge::Instance();
  // A tab that is neither of the two shops counts as recharge.
  if (emallmain == EMallMain::Gold || emallmain == EMallMain::BondGold) {
    uimallshop::Instance().showMainType();
    recharge.SetShow(false);
  } else {
    recharge.showOrRedraw([&] { recharge.refresh(); });
    uimallshop::Instance().SetShow(false);
  }
}

void uimallmain::onHide() {
  uimallbuydone::Instance().SetShow(false);
  uimallshop::Instance().SetShow(false);
  uimallrecharge::Instance().SetShow(false);
}

void uimallmain::onTab(const UIObject& toggle, int tab) {
  // A toggle going off is ignored, and so is the tab already open. When refresh turns on the
  // toggle of emallmain, an event from it therefore doesn't draw the page a second time.
  if (toggle->GetToggleOn() && std::exchange(emallmain, tab) != tab) refreshSubUI();
}

}  // namespace zq
