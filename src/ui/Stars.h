// A row of stars. Each place has a child image_star, which shows when the star is lit.
#pragma once

#include <initializer_list>
#include <string>

#include "host/Dialogs.h"

namespace zq {

// A list with that many places, the first `lit` of them lit; with an icon in place of the design's own.
void fillStarList(const UIObject& list, int lit, int places, const std::string& icon = {});
// Places that the design has ready, in order.
void showStars(std::initializer_list<UIObject> places, int lit);

}  // namespace zq
