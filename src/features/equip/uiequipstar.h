// The former star page. Nothing opens it: where tables name it, uiequipmain shows its own.
#pragma once

#include "equip/uiequipstarauto.h"

namespace zq {

class uiequipstar final : public uiequipstarauto<uiequipstar> {};

}  // namespace zq
