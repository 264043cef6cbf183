// A design that nothing opens or fills yet.
#pragma once

#include "league/uicitywishauto.h"

namespace zq {

class uicitywish final : public uicitywishauto<uicitywish> {};

}  // namespace zq
