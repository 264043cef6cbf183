#pragma once

#include <string>

#include "chat/ZQChat.h"
#include "host/Dialogs.h"

// Masks what was typed and gives it. Ask before sending too: a button can be tapped while the edit goes on.
inline std::string maskInput(const UIObject& input) {
  std::string text = ZQChat::Instance().maskWord(input->GetText());
  input->SetPureText(text);
  return text;
}
