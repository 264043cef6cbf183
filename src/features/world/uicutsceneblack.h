// Covers the end of a cut scene.
#pragma once

#include "world/uicutsceneblackauto.h"

class uicutsceneblack final : public uicutsceneblackauto<uicutsceneblack> {};
