/*
 * Looks up the row for a dialog's name and keeps it, so that onShow() can fill title and text from
 * it.
 */
#include "ui/uiinquiry.h"

#include "ui/ZQCsvUIInquiry.h"

namespace zq {

void uiinquiry::show(std::string_view dialog, const UIObject&) {
  const auto* row = ZQCsvUIInquiryManager::Instance().getDataByUIName(dialog);
  if (!row) return;
  _csv = row;
  showOrRedraw();
}

void uiinquiry::onShow() {
  if (!_csv) return;
  _text_title->SetText(_csv->strTitle);
  _text_info->SetText(_csv->strContent);
}

}  // namespace zq
