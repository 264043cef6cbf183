// A design that nothing opens or fills yet.
#pragma once

#include "league/uicityfarmplantsauto.h"

class uicityfarmplants final : public uicityfarmplantsauto<uicityfarmplants> {};
