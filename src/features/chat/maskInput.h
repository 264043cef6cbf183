#pragma once

#include <string>

#include "chat/ZQChat.h"
#include "host/Dialogs.h"

namespace zq {

// Masks what was typed and gives it. Whatever sends a field's text gets it here: its button can be touched
// while the edit goes on.
inline std::string maskInput(const UIObject& input) {
  std::string text = ZQChat::Instance().maskWord(input->GetText());
  input->SetPureText(text);
  return text;
}

}  // namespace zq
