/*
 * Combines a picked picture with typed words. A click on a cell stores the picture's id and typing
 * masks the field, both redrawing the preview; saving sends the two to ZQChat. Opening returns to
 * the first page but keeps the picture chosen before.
 */
#include "chat/uiemoticoncreate.h"

#include "chat/ZQChat.h"
#include "chat/ZQCsvEmoticonpicture.h"
#include "chat/maskInput.h"
#include "chat/uiemoticonbag.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {

void uiemoticoncreate::onShow() {
  _pager.turnToEntry(0);
  refreshPictures();
  refreshPreview();
}

void uiemoticoncreate::turn(int pages) {
  if (_pager.turn(pages)) refreshPictures();
}

void uiemoticoncreate::refreshPictures() {
  const auto& rows = ZQCsvEmoticonpictureManager::Instance().getDatas();
  _pager.setCount(static_cast<int>(rows.size()));
  // The count has to be set before this, since begin() and end() index rows directly: with 20
  // pictures and nine to a page, the third page covers 18 and 19.
  for (int i = _pager.begin(); i < _pager.end(); ++i) {
    const UIObject cell = _uilist_emoticon->TryAddListItem();
    cell->FindChild("image_emoticonpicture")->SetSprite(rows[i]->strImagePath);
    const UIObject toggle = cell->FindChild("toggle_chosen");
    toggle->SetToggleOn(rows[i]->iID == _nSelectCsvID);
    // The id is copied, as the loop's i is gone when the click comes.
    toggle->RegListener(UIConstants::EVENT_PointerClick, [this, id = rows[i]->iID](const UIEvent&) {
      _nSelectCsvID = id;
      refreshPreview();
    });
  }
  _uilist_emoticon->EndTryAddListItem();
  _text_page->SetPureText(_pager.text());
}

void uiemoticoncreate::refreshPreview() {
  const auto* row =
      _nSelectCsvID ? ZQCsvEmoticonpictureManager::Instance().getDataByID(*_nSelectCsvID) : nullptr;
  _image_emoticonpicture->SetActive(row != nullptr);
  if (row) _image_emoticonpicture->SetSprite(row->strImagePath);
  _text_string->SetPureText(_inputfield_string->GetText());
}

void uiemoticoncreate::oninputfield_string(const UIObject& field) {
  maskInput(field);
  refreshPreview();
}

void uiemoticoncreate::onbutton_save(const UIObject&) {
  // Without a chosen picture nothing is sent.
  if (_nSelectCsvID) ZQChat::Instance().reqStoreExpressionBag(*_nSelectCsvID, maskInput(_inputfield_string));
}

void uiemoticoncreate::onbutton_close(const UIObject&) {
  UIManager::Instance().onDlgClose(*this);
  uiemoticonbag::Instance().SetShow(true);
}

}  // namespace zq
