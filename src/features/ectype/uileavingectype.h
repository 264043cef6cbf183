// A fixed notice for the UI modes in which a dungeon is left.
#pragma once

#include "ectype/uileavingectypeauto.h"

class uileavingectype final : public uileavingectypeauto<uileavingectype> {};
