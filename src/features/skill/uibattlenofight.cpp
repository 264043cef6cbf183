/*
 * A press of the jump button starts the click effect there, then makes the player's actor jump.
 */
#include "skill/uibattlenofight.h"

#include "actor/ZQActorMain.h"
#include "skill/uibattle.h"

namespace zq {

void uibattlenofight::onbutton_jump(const UIObject&) {
  playEffectAt(_group_clickeffect, _button_jump);
  ZQActorMain::Instance().jump();
}

}  // namespace zq
