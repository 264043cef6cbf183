// A design that nothing opens or fills yet.
#pragma once

#include "league/uicitywishauto.h"

class uicitywish final : public uicitywishauto<uicitywish> {};
