// Another player in a row of a list.
#pragma once

#include "host/Dialogs.h"
#include "ui/PlayerCard.h"

namespace zq {

// The ornament hides when the frame has none.
void showHeadFrame(const UIObject& frame, const UIObject& ornament, int headFrame);
// The row's image_icon, image_headbg and image_upperhead, grey for a player who is offline.
void showPlayerHead(const UIObject& row, const PlayerCard& player, bool online = true);
// With text_name and text_level too.
void showPlayer(const UIObject& row, const PlayerCard& player, bool online = true);

}  // namespace zq
