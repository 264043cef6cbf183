// A design that nothing opens or fills yet.
#pragma once

#include "league/uicityweaponauto.h"

namespace zq {

class uicityweapon final : public uicityweaponauto<uicityweapon> {};

}  // namespace zq
