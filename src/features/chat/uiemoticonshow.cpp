/*
 * Draws one stored emoticon, with the guid deciding which group of buttons shows: _group_mine with
 * one, _group_other without. The buttons send their request to ZQChat and then close the dialog.
 */
#include "chat/uiemoticonshow.h"

#include "chat/ChatRows.h"
#include "ui/UIManager.h"

namespace zq {

void uiemoticonshow::show(const Emoticon& entry) {
  // onShow draws from this copy, so it is set before the dialog shows.
  _data = entry;
  showOrRedraw();
}

void uiemoticonshow::onShow() {
  showEmoticon(_image_emoticonpicture, _text_string, _data);
  _group_other->SetActive(!_data.guid);
  _group_mine->SetActive(_data.guid.has_value());
}

void uiemoticonshow::onbutton_save(const UIObject&) {
  ZQChat::Instance().reqStoreExpressionBag(_data.id, _data.word);
  UIManager::Instance().onDlgClose(*this);
}

void uiemoticonshow::operate(ZQChat::EBagOperation operation) {
  if (_data.guid) ZQChat::Instance().reqOperateExpressionBag(*_data.guid, operation);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq
