// Shows how to touch and move. A dungeon's flow shows and hides it.
#pragma once

#include "task/uinovicehelpmoveauto.h"

namespace zq {

class uinovicehelpmove final : public uinovicehelpmoveauto<uinovicehelpmove> {};

}  // namespace zq
