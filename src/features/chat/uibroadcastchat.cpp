/*
 * Runs the window for a horn message, from typing to sending. Typing and sending both mask the
 * text before they count it, so the limit applies to the masked text. A send that succeeds
 * refreshes the count and closes the window.
 */
#include "chat/uibroadcastchat.h"

#include "chat/uichatexpression.h"
#include "common/Text.h"
#include "core/ZQConstants.h"
#include "network/protocol.enums.h"
#include "ui/notify.h"

namespace zq {

// Below zero once the text is too long, which is what the callers test.
int uibroadcastchat::charactersLeft() const {
  return ZQConstants::ChatInputLength - utf8len(_input.getText());
}

void uibroadcastchat::refreshCount() {
  _text_count->SetPureText(gameText("uichat_countlimit", ZQConstants::ChatInputLength, charactersLeft()));
}

void uibroadcastchat::oninputfield_type(const UIObject&) {
  _input.mask();
  if (charactersLeft() < 0) notify("uichat_counttoomuch");
  refreshCount();
}

void uibroadcastchat::onbutton_send(const UIObject&) {
  _input.mask();
  if (charactersLeft() < 0) return notify("uichat_counttoomuch");
  // If sending fails, the window stays open for another try.
  if (!_input.send({EChatChannel::EChatChannel_Horn}, ChatInput::History::Skip)) return;
  refreshCount();
  SetShow(false);
}

void uibroadcastchat::onbutton_emoji(const UIObject&) {
  uichatexpression::Instance().show([this](const ChatPick& pick) { return addInputLink(pick); }, true);
}

}  // namespace zq
