/*
 * Lists the newest inputs from the send history, latest first, and gives the one clicked to the
 * setter passed to show.
 */
#include "chat/uichathistoricalinput.h"

#include "chat/ZQChat.h"
#include "common/Text.h"
#include "ui/listen.h"

namespace zq {
namespace {
constexpr int kShown = 5, kWidth = 15, kCutWidth = 13;
}

void uichathistoricalinput::show(Setter setter) {
  _funcCallback = std::move(setter);
  showOrRedraw();
}

void uichathistoricalinput::refresh() {
  if (!IsShow()) return;
  const auto& history = ZQChat::Instance().getSendHistory();
  // Stops after kShown entries or at the start of a shorter history.
  for (auto entry = history.rbegin(); entry != history.rend() && entry - history.rbegin() < kShown; ++entry) {
    const UIObject item = _uilist_historicalinput->TryAddListItem();
    item->FindChild("text")->SetPureText(shortName(entry->content, kWidth, kCutWidth));
    // The whole entry is copied, so the click returns the full text and its links even though the
    // label is shortened.
    onClick(item->FindChild("button_void"), [this, input = *entry] { onButton(input.content, input.links); });
  }
  _uilist_historicalinput->EndTryAddListItem();
}

void uichathistoricalinput::onButton(const std::string& content, const std::vector<ChatLink>& links) {
  if (_funcCallback) _funcCallback(content, links);
  SetShow(false);
}

}  // namespace zq
