/*
 * Shows the given text as a toast and hides it after three seconds.
 */
#include "trade/uimallbuydone.h"

namespace zq {
namespace {
constexpr double kShowTime = 3;
}

void uimallbuydone::show(const std::string& text) {
  _strItemName = text;
  showOrRedraw();
}

void uimallbuydone::onShow() {
  _text_buyitemname->SetPureText(_strItemName);
  _closeTimer.once(kShowTime, [this] { SetShow(false); });
}

}  // namespace zq
