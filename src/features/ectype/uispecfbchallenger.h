// A panel of the special dungeon that only tables name. What it shows comes with its layout.
#pragma once

#include "ectype/uispecfbchallengerauto.h"

class uispecfbchallenger final : public uispecfbchallengerauto<uispecfbchallenger> {};
