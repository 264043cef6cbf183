/*
 * Moves one effect to the touched point and restarts it, but never opens the dialog itself.
 */
#include "ui/uiclickeffect.h"

namespace zq {

void uiclickeffect::show(double x, double y) {
  if (!IsShow()) return;
  _group_effect->SetActive(true);
  _group_effect->SetPos(x, y);
  _group_effect->ReplayParticle();
  _fx_ui_common_press_screen->PlayAnimator("");
}

}  // namespace zq
