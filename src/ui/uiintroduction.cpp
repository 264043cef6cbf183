/*
 * Keeps the row found for an id, ties the popup to the button and fills it in onShow().
 */
#include "ui/uiintroduction.h"

#include "ui/UIManager.h"
#include "ui/ZQCsvUIIntroduction.h"

namespace zq {

void uiintroduction::show(int id, const UIObject& button) {
  const auto* row = ZQCsvUIIntroductionManager::Instance().getDataByID(id);
  if (!row) return;
  _csv = row;
  UIManager::Instance().addPopup(*this, button);
  showOrRedraw();
}

void uiintroduction::onShow() {
  if (!_csv) return;
  _text_title->SetText(_csv->strTitle);
  _text_info->SetText(_csv->strContent);
  // New texts can change the popup's size, so it is placed after they are set.
  UIManager::Instance().onPopupReposition(*this);
}

}  // namespace zq
