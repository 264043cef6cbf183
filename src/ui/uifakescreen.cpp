/*
 * Registers for the end of a map change and draws only while shown.
 */
#include "ui/uifakescreen.h"

namespace zq {

void uifakescreen::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, _mapChangeFinish);
}

void uifakescreen::render(const ZQEvent&) {
  if (IsShow()) CS_RenderFakeScreen();
}

}  // namespace zq
