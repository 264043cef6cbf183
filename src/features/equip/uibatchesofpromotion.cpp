/*
 * Queues lines of text and shows them in batches on a timer. Adding a line opens the dialog, whose
 * tick draws as many as MAX_COUNT allows and then holds the next batch back until SHOW_TIME has
 * passed. A part that waits for its break-through bypasses the queue: it goes to a button, or is
 * kept aside while the dialog is hidden. Hiding drops whatever has not been drawn yet.
 */
#include "equip/uibatchesofpromotion.h"

#include "core/ZQGameClient.h"
#include "equip/uiequipmain.h"
#include "equip/uiequipmastershow.h"
#include "ui/listen.h"

namespace zq {

void uibatchesofpromotion::addCommon(const std::string& text, const std::string& oldText,
                                     const std::string& newText) {
  _add({text, oldText, newText});
}

void uibatchesofpromotion::addStrength(const std::string& text, const std::string& valueText) {
  _add({.text = text, .oldtext = valueText, .isstrength = true});
}

void uibatchesofpromotion::_add(Line line) {
  if (uiequipmastershow::Instance().IsShow()) return;
  _listContent.push_back(std::move(line));
  SetShow(true);
}

void uibatchesofpromotion::showBreak(int part) {
  if (!IsShow()) {
    _breakPart = part;
    return;
  }
  _group_break->SetActive(true);
  _button_gotobreak->SetUserDataNumber(part);
}

void uibatchesofpromotion::onShow() {
  _timer.repeat(UPDATE_INTERVAL, [this] { _update(); });
  _bFree = true;
  _uilist_info->SetActive(false);
  _group_break->SetActive(false);
  // Comes after the group is switched off above, or the button would vanish again. The exchange
  // empties the field, so the next opening does not offer the same part twice.
  if (const auto part = std::exchange(_breakPart, std::nullopt)) showBreak(*part);
}

void uibatchesofpromotion::onHide() {
  _timer.stop();
  _listContent.clear();
  _breakPart.reset();
}

void uibatchesofpromotion::_update() {
  const double now = playTime();
  if (!_bFree) {
    // The tick that ends the wait draws nothing itself. For a batch drawn at 10.0, the first tick
    // after 13.0 sets the flag and the one after that draws.
    _bFree = now - _fShowTime > SHOW_TIME;
    return;
  }
  if (_listContent.empty()) return;
  _uilist_info->SetActive(true);
  // With 23 lines queued, three batches of 10, 10 and 3 are drawn.
  for (int i = 0; i < MAX_COUNT && !_listContent.empty(); ++i) {
    _fill(_uilist_info->TryAddListItem(), _listContent.front());
    _listContent.pop_front();
  }
  _uilist_info->EndTryAddListItem();
  _uilist_info->PlayFlyIn();
  _fShowTime = now;
  _bFree = false;
}

void uibatchesofpromotion::_fill(const UIObject& row, const Line& line) {
  const UIObject change = row->FindChild("group_common"), hint = row->FindChild("group_strength");
  change->SetActive(!line.isstrength);
  hint->SetActive(line.isstrength);
  if (line.isstrength) {
    hint->FindChild("text_info_strength")->SetPureText(line.text);
    hint->FindChild("text_oldvalue_strength")->SetPureText(line.oldtext);
  } else {
    change->FindChild("text_info")->SetPureText(line.text);
    change->FindChild("text_oldvalue")->SetPureText(line.oldtext);
    change->FindChild("text_newvalue")->SetPureText(line.newtext);
  }
}

void uibatchesofpromotion::onbutton_gotobreak(const UIObject& button) {
  uiequipmain::Instance().showUI(uiequipmain::Strengthen, numberOf(button));
  SetShow(false);
}

}  // namespace zq
