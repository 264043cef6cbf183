// A panel of the special dungeon that only tables name. What it shows comes with its layout.
#pragma once

#include "ectype/uispecfbchallengerauto.h"

namespace zq {

class uispecfbchallenger final : public uispecfbchallengerauto<uispecfbchallenger> {};

}  // namespace zq
