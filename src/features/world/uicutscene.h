// Over a camera animation. The way out shows after a moment, but never in a dungeon for one.
#pragma once

#include "common/Timer.h"
#include "world/uicutsceneauto.h"

namespace zq {

class uicutscene final : public uicutsceneauto<uicutscene> {
 public:
  void onShow() override;
  void onHide() override;

 private:
  void onbutton_white(const UIObject&) override;

  Timer _skipTimer;
};

}  // namespace zq
