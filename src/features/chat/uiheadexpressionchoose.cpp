/*
 * Offers the head expressions in a looping list. onShow collects the rows and sets the count, the
 * list then has fill draw them by index, and pick either requests the clicked row and closes or,
 * if it is locked, shows its access text.
 */
#include "chat/uiheadexpressionchoose.h"

#include "chat/ZQChat.h"
#include "chat/ZQCsvChatexhibition.h"
#include "network/protocol.enums.h"
#include "ui/listen.h"

namespace zq {

void uiheadexpressionchoose::onInit() {
  onFillRow(_uilist_expression, [this](const UIObject& row, int index) {
    // Leaves a row undrawn when its index lies outside the present _rows.
    if (index >= 0 && index < std::ssize(_rows)) fill(row, *_rows[index]);
  });
}

void uiheadexpressionchoose::onShow() {
  _group_info->SetActive(false);
  const auto rows = ZQCsvChatexhibitionManager::Instance().getDataListByType(
      EChatExhibitionType::eChatExhibitionType_headexpressionbubble);
  _rows.assign(rows.begin(), rows.end());
  _uilist_expression->SetListLoopModeCount(static_cast<int>(_rows.size()));
}

void uiheadexpressionchoose::fill(const UIObject& item, const ZQCsvChatexhibition& row) {
  const UIObject button = item->FindChild("button_icon");
  button->SetUIImage(row.strImage);
  button->SetImageGray(!ZQChat::Instance().getUnlockedChatExhibitById(row.iId));
  // row refers to the table's entry, not to a local copy, so the click can use it after fill has
  // returned.
  onClick(button, [this, &row] { pick(row); });
  item->FindChild("text_validity")->SetPureText(ZQChat::Instance().getValidityText(row.iId));
}

void uiheadexpressionchoose::pick(const ZQCsvChatexhibition& row) {
  if (ZQChat::Instance().getUnlockedChatExhibitById(row.iId)) {
    ZQChat::Instance().reqShowHeadBubble(row.iId);
    return SetShow(false);
  }
  _group_info->SetActive(true);
  _text_info->SetText(row.strAccess);
}

}  // namespace zq
