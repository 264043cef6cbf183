/*
 * Shows either the kill or the assist picture, as the flag given to show says, and closes the
 * dialog by a two-second timer.
 */
#include "arena/uipvpkill.h"

#include "ui/UIManager.h"

namespace zq {
namespace {
constexpr double kSeconds = 2;
}

void uipvpkill::show(bool killed) {
  bShowKill = killed;
  showOrRedraw();
}

void uipvpkill::refresh() {
  _timer.once(kSeconds, [this] { delayClose(); });
  _anchor_kill->SetActive(bShowKill);
  _anchor_assistkill->SetActive(!bShowKill);
}

void uipvpkill::delayClose() { UIManager::Instance().onDlgClose(*this); }

}  // namespace zq
