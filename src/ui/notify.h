#pragma once

#include "core/ZQGameString.h"
#include "ui/uinotification.h"

// Tells the player the text of a key, its placeholders filled.
template <class... Args>
void notify(std::string_view key, const Args&... args) {
  uinotification::Instance().addText(gameText(key, args...));
}
