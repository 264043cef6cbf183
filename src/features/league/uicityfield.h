// A design that nothing opens or fills yet.
#pragma once

#include "league/uicityfieldauto.h"

namespace zq {

class uicityfield final : public uicityfieldauto<uicityfield> {};

}  // namespace zq
