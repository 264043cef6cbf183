// The hint to touch and move, which a dungeon's flow shows and hides.
#pragma once

#include "task/uinovicehelpmoveauto.h"

class uinovicehelpmove final : public uinovicehelpmoveauto<uinovicehelpmove> {};
