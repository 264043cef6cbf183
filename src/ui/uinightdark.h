// The darkness over maps at night.
#pragma once

#include "ui/uinightdarkauto.h"

class uinightdark final : public uinightdarkauto<uinightdark> {};
