/*
 * Keeps the button up until more than kLifetime of play time has passed since the latest refresh,
 * which onShow makes before starting the timer.
 */
#include "relation/uiredpacketbutton.h"

#include "core/ZQGameClient.h"
#include "relation/ZQRedPacket.h"

namespace zq {
namespace {
constexpr double kLifetime = 10, kCheckInterval = 0.5;
}

void uiredpacketbutton::show() {
  showOrRedraw([this] { refresh(); });
}

void uiredpacketbutton::refresh() { _startTime = playTime(); }

void uiredpacketbutton::onShow() {
  refresh();
  _timer.repeat(kCheckInterval, [this] {
    // Looked at once per kCheckInterval, so hiding can lag the limit by about that much.
    if (playTime() - _startTime > kLifetime) SetShow(false);
  });
}

void uiredpacketbutton::onHide() {
  _timer.stop();
  ZQRedPacket::Instance().flushShowRedPacketToHistory();
}

void uiredpacketbutton::onbutton_open(const UIObject&) { ZQRedPacket::Instance().reqPickUp(); }

}  // namespace zq
