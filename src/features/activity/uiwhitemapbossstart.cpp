/*
 * Counts five seconds down and closes itself from the draw callback once the rounded rest is 0, so
 * no finishing callback is passed.
 */
#include "activity/uiwhitemapbossstart.h"

#include "common/Text.h"
#include "core/ZQGameString.h"

namespace zq {
namespace {
constexpr int kSeconds = 5;
}

void uiwhitemapbossstart::onShow() {
  const auto draw = [this](double left) {
    _text_countdown->SetText(gameText("uiwhitemapbossstart_countdown", roundHalfUp(left)));
    if (roundHalfUp(left) == 0) SetShow(false);
  };
  _countdown.start(kSeconds, draw, nullptr, 0.5);
  _text_countdown->SetText(std::to_string(kSeconds));
}

}  // namespace zq
