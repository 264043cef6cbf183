// A design that nothing opens or fills yet.
#pragma once

#include "league/uicityfarmplantsauto.h"

namespace zq {

class uicityfarmplants final : public uicityfarmplantsauto<uicityfarmplants> {};

}  // namespace zq
