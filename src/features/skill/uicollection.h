// A plainer sing bar: it knows no songs, and the end of any skill closes it. Nothing opens it; uising does
// its work.
#pragma once

#include "skill/SingBar.h"
#include "skill/uicollectionauto.h"

namespace zq {

class uicollection final : public uicollectionauto<uicollection>, public SingBar {
 public:
  uicollection() : SingBar(*this, {_slider_sing, _text_progress, _text_sing}) {}

  void onShow() override { onBarShow(); }
  void onHide() override { onBarHide(); }
};

}  // namespace zq
