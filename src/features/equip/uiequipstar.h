// The former star page, which tables may still name. Stars are raised in uiequipstarnew.
#pragma once

#include "equip/uiequipstarauto.h"

class uiequipstar final : public uiequipstarauto<uiequipstar> {};
