// A design that nothing opens or fills yet.
#pragma once

#include "league/uicityweaponauto.h"

class uicityweapon final : public uicityweaponauto<uicityweapon> {};
