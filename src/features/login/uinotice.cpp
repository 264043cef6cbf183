/*
 * Fills the board from the list that ZQNotice holds, one row per notice, then opens the first.
 * Each button carries its notice's number counted from 1, so the text, the title and the row are
 * all looked up at number - 1.
 */
#include "login/uinotice.h"

#include "login/ZQNotice.h"
#include "ui/listen.h"

namespace zq {

void uinotice::refresh() {
  int number = 0;
  for (const NoticeData& notice : ZQNotice::Instance().listTips) {
    ++number;
    const UIObject item = _uilist_notice->TryAddListItem();
    item->FindChild("text")->SetPureText(notice.strButton);
    item->FindChild("image_status1")->SetActive(notice.iSign == 1);
    item->FindChild("image_status2")->SetActive(notice.iSign == 2);
    const UIObject button = item->FindChild("button_notice");
    button->SetUIImage(notice.strBG);
    bindButton(button, number, [this](int chosen) { showNotice(chosen); });
  }
  _uilist_notice->EndTryAddListItem();
  showNotice(1);
}

void uinotice::showNotice(int number) {
  const auto& notices = ZQNotice::Instance().listTips;
  // refresh() asks for notice 1 even when the list is empty; 1 > 0 then returns before notices[0]
  // is read.
  if (number < 1 || number > static_cast<int>(notices.size())) return;
  _text_title->SetPureText(notices[number - 1].strTitle);
  _text_text->SetText(notices[number - 1].strContent);
  _uilist_notice->GetListItemByIndex(number - 1)->FindChild("toggle_select")->SetToggleOn(true);
}

}  // namespace zq
