// A design that nothing opens or fills yet.
#pragma once

#include "manor/uihousewishtreeauto.h"

namespace zq {

class uihousewishtree final : public uihousewishtreeauto<uihousewishtree> {};

}  // namespace zq
