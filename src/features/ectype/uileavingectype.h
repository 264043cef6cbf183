// A fixed notice for the UI modes in which a dungeon is left.
#pragma once

#include "ectype/uileavingectypeauto.h"

namespace zq {

class uileavingectype final : public uileavingectypeauto<uileavingectype> {};

}  // namespace zq
