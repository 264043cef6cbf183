// The horn: a short line for everybody.
#pragma once

#include "chat/ChatInput.h"
#include "chat/uibroadcastchatauto.h"

namespace zq {

class uibroadcastchat final : public uibroadcastchatauto<uibroadcastchat> {
 public:
  // It takes expressions only.
  bool addInputLink(const ChatPick& pick) {
    return std::holds_alternative<ChatLink>(pick) || _input.add(pick);
  }

 private:
  void onInit() override { _input.bind(_inputfield_type); }
  void oninputfield_type(const UIObject&) override;
  void onbutton_send(const UIObject&) override;
  void onbutton_emoji(const UIObject&) override;

  int charactersLeft() const;
  void refreshCount();

  ChatInput _input;
};

}  // namespace zq
