// The search for the one label that hangs in the world near the player: over a courtyard, or a building of
// the league's city.
#pragma once

#include "common/ZQVector2.h"

namespace zq {

class NearestTip {
 public:
  NearestTip();

  // True when the row's tip point is within reach, and strictly nearer than all before it.
  template <class Row>
  bool beats(const Row& row) {
    return beats({row.fTipX, row.fTipY}, row.fTipHeight);
  }

 private:
  bool beats(const ZQVector2& point, double height);

  ZQVector2 _player;
  double _bestSqr;
};

}  // namespace zq
