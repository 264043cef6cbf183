/*
 * Pages through the emoticon bag held by ZQChat: onShow goes back to the first page, turn moves
 * the pager, and refresh redraws the cells, page number and capacity. A click on a cell hands its
 * entry to uiemoticonshow.
 */
#include "chat/uiemoticonbag.h"

#include "chat/ChatRows.h"
#include "chat/uichatexpression.h"
#include "chat/uiemoticoncreate.h"
#include "chat/uiemoticonshow.h"
#include "common/Format.h"
#include "trade/ZQVip.h"
#include "ui/UIManager.h"

namespace zq {

void uiemoticonbag::onShow() {
  _pager.turnToEntry(0);
  refresh();
}

void uiemoticonbag::refresh() {
  if (!IsShow()) return;
  const int count = ZQChat::Instance().nExpressionBagDataCount;
  // An empty bag has its one page too.
  _pager.setCount(std::max(count, 1));
  // begin() counts from zero but the cells are asked for from one, so the first page starts at
  // entry 1.
  fillEmoticonCells(_uilist_emoticon, _pager.begin() + 1, ZQChat::kBagPageSize,
                    [](const Emoticon& entry) { uiemoticonshow::Instance().show(entry); });
  _text_page->SetPureText(_pager.text());
  _text_capacity->SetPureText(formatText("%d/%d", count, ZQVip::Instance().getEmoticonStorage()));
}

void uiemoticonbag::turn(int pages) {
  if (_pager.turn(pages)) refresh();
}

void uiemoticonbag::onbutton_create(const UIObject&) {
  uiemoticoncreate::Instance().SetShow(true);
  SetShow(false);
}

void uiemoticonbag::onbutton_close(const UIObject&) {
  uichatexpression::Instance().SetShow(true);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq
