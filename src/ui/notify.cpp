/*
 * Turns result codes into texts in the notification strip. Both forms of notifyResult build a key
 * and pass it through notifyIfKnown, which falls back to the general error when the key has no
 * text.
 */
#include "ui/notify.h"

#include "core/ZQCommon.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {
constexpr std::string_view kGeneralError = "Unknown_Error";

void notifyIfKnown(const std::string& key) {
  notify(ZQGameString::Instance().has(key) ? std::string_view(key) : kGeneralError);
}
}  // namespace

void notifyResult(EnumMembers members, int code, std::string_view prefix) {
  const auto name = members.name(code);
  // A code that no member has can't make a key, so it goes straight to the general error.
  name ? notifyIfKnown(std::string(prefix).append(*name)) : notify(kGeneralError);
}

// The prefix "Buy_" and the code 3 make the key "Buy_3".
void notifyResult(std::string_view prefix, int code) {
  notifyIfKnown(std::string(prefix) + std::to_string(code));
}

void notifySysError(int code) { uinotification::Instance().addText(ZQCommon::getSysErrorText(code)); }

bool refused(int code) {
  if (code == ESysErrorType::ESuccess) return false;
  notifySysError(code);
  return true;
}

}  // namespace zq
