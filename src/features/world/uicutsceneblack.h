// Covers the end of a cut scene.
#pragma once

#include "world/uicutsceneblackauto.h"

namespace zq {

class uicutsceneblack final : public uicutsceneblackauto<uicutsceneblack> {};

}  // namespace zq
