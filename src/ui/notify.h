// Telling the player in the notification strip.
#pragma once

#include "common/EnumMembers.h"
#include "core/ZQGameString.h"
#include "ui/uinotification.h"

namespace zq {

// The text of a key, its placeholders filled.
template <class... Args>
void notify(std::string_view key, const Args&... args) {
  uinotification::Instance().addText(gameText(key, args...));
}

// A server's result code. One that has no text here is told as the general error: a refusal never passes in
// silence. The text's key is the name of the code's member, or the code's number, behind a prefix.
void notifyResult(EnumMembers members, int code, std::string_view prefix = {});
void notifyResult(std::string_view prefix, int code);
void notifySysError(int code);

// Whether a code of ESysErrorType is a refusal, which is then told: if (refused(msg.result())) return;
bool refused(int code);

}  // namespace zq
