// A design that nothing opens or fills yet.
#pragma once

#include "manor/uihousewishtreeauto.h"

class uihousewishtree final : public uihousewishtreeauto<uihousewishtree> {};
