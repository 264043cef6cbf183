/*
 * Plays the transition effect on opening and closes after 1.5 seconds.
 */
#include "world/uitrans.h"

namespace zq {
namespace {
constexpr double kSeconds = 1.5;
}

void uitrans::onShow() {
  _fx_ui_trans->PlayAnimation("", 0);
  _closeTimer.once(kSeconds, [this] { SetShow(false); });
}

}  // namespace zq
