/*
 * Shows the dungeon's remaining time as four digits, redrawn every second.
 */
#include "ectype/uiectypecount.h"

#include "core/ZQCommon.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"

namespace zq {

void uiectypecount::onShow() {
  _updateTimer.repeat(1, [this] { onUpdate(); });
  // Draws at once instead of waiting for the first tick.
  onUpdate();
}

void uiectypecount::onUpdate() {
  if (!IsShow()) return;
  const ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  const double left =
      dungeon.isSingle() ? dungeon.getLeftCountTime() : ZQActorEctype::Instance().getServerLeftCountTime();
  // Time overrun shows as 00:00. For example, 754 seconds are 12 minutes and 34 seconds, so the
  // digits are 1, 2, 3 and 4.
  const ZQCommon::TimeDetail time = ZQCommon::getTimeDetail(std::max(0.0, left));
  _text1->SetPureText(std::to_string(time.minutes / 10));
  _text2->SetPureText(std::to_string(time.minutes % 10));
  _text4->SetPureText(std::to_string(time.seconds / 10));
  _text5->SetPureText(std::to_string(time.seconds % 10));
}

}  // namespace zq
