// The strip of a running battle, laid out for the player's own side.
#pragma once

#include "arena/uipvpbattleinfoauto.h"

namespace zq {

class uipvpbattleinfo final : public uipvpbattleinfoauto<uipvpbattleinfo> {
 public:
  void refresh();
  void onShow() override { refresh(); }
};

}  // namespace zq
