/*
 * Draws a card for each row of the library table, with its rewards and progress and a button to
 * activate it. onShow() asks the manager for the state of the libraries and has the task panel
 * refresh before the cards are filled.
 */
#include "partner/uipartnertasklib.h"

#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "partner/PartnerViews.h"
#include "partner/TaskCard.h"
#include "partner/ZQCsvPartnertasklibunlock.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/uipartnertask.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

void showLibrary(const TaskCard& card, const ZQCsvPartnertasklibunlock& row) {
  card.showTitle(row.strLibName, row.iRare);
  card.child("text_unlockcondition")->SetText(row.strDescription);
  for (int reward = 1; reward <= TaskCard::kRewards; ++reward)
    card.showReward(reward, entryOf(row.listIItem, reward), "");
  // The state comes from the manager and the target from the table row, and both are needed for
  // the text, the slider and the button.
  const auto [activated, progress] = ZQPartnerTaskManager::Instance().getTaskLibInfo(row.iTaskLib);
  card.child("text_tasktime")
      ->SetPureText(gameText("uipartnertasklib_taskprogress", progress, row.iTargetValue));
  showShare(card.child("slider_progress"), progress, row.iTargetValue);
  const UIObject button = card.child("button_active");
  // With a target of 10, the button is absent at 9, appears at 10 and goes again once the library
  // is activated.
  button->SetActive(!activated && progress >= row.iTargetValue);
  bindButton(button, row.iTaskLib,
             [](int library) { ZQPartnerTaskManager::Instance().reqPartnerTaskLibActive(library); });
}

}  // namespace

void uipartnertasklib::onShow() {
  ZQPartnerTaskManager::Instance().reqPartnerUnlockTaskLib();
  // That refresh() also sets whether this panel is shown, by the task panel's current tab; if it
  // is not the library tab, this panel is hidden and the refresh() below does nothing.
  uipartnertask::Instance().refresh();
  refresh();
}

void uipartnertasklib::refresh() {
  if (!IsShow()) return;
  const auto& rows = ZQCsvPartnertasklibunlockManager::Instance().getDatas();
  // The items have to exist before the loop fetches them by index, from 0 to one less than the
  // number of rows.
  UIManager::Instance().quickSetListCount(_uilist_tasklib, static_cast<int>(rows.size()));
  int index = 0;
  for (const ZQCsvPartnertasklibunlock* row : rows)
    showLibrary(TaskCard(_uilist_tasklib->GetListItemByIndex(index++)), *row);
}

}  // namespace zq
