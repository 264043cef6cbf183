// A panel of the special dungeon. Nothing opens it: no table names it. What it shows comes with its layout.
#pragma once

#include "ectype/uispecfbchallengerauto.h"

namespace zq {

class uispecfbchallenger final : public uispecfbchallengerauto<uispecfbchallenger> {};

}  // namespace zq
