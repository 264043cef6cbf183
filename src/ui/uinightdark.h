// The darkness over maps at night.
#pragma once

#include "ui/uinightdarkauto.h"

namespace zq {

class uinightdark final : public uinightdarkauto<uinightdark> {};

}  // namespace zq
