// The black cover between two scenes of a story.
#pragma once

#include "ectype/uiectypeblackauto.h"

class uiectypeblack final : public uiectypeblackauto<uiectypeblack> {};
