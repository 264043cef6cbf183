// Tells how decomposing works. All of it lies in the design.
#pragma once

#include "item/uiitemdecomposenoviceauto.h"

namespace zq {

class uiitemdecomposenovice final : public uiitemdecomposenoviceauto<uiitemdecomposenovice> {};

}  // namespace zq
