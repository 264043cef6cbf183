// The black cover between two scenes of a story.
#pragma once

#include "ectype/uiectypeblackauto.h"

namespace zq {

class uiectypeblack final : public uiectypeblackauto<uiectypeblack> {};

}  // namespace zq
