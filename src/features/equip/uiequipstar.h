// The former star page, which tables may still name. Stars are raised in uiequipstarnew.
#pragma once

#include "equip/uiequipstarauto.h"

namespace zq {

class uiequipstar final : public uiequipstarauto<uiequipstar> {};

}  // namespace zq
