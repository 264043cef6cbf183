/*
 * Keeps the id of the player given to show, sends the kiss or hug request for it, and hides right
 * after.
 */
#include "actor/uiinteract.h"

#include "actor/ZQActorMain.h"

namespace zq {

void uiinteract::show(std::optional<std::int64_t> player) {
  if (player) _nPlayerId = *player;
  SetShow(player.has_value());
}

void uiinteract::onbutton_kiss(const UIObject&) {
  ZQActorMain::Instance().reqKiss(_nPlayerId);
  SetShow(false);
}

void uiinteract::onbutton_hug(const UIObject&) {
  ZQActorMain::Instance().reqHug(_nPlayerId);
  SetShow(false);
}

}  // namespace zq
