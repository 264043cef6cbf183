// A design that nothing opens or fills yet.
#pragma once

#include "league/uicityfieldauto.h"

class uicityfield final : public uicityfieldauto<uicityfield> {};
