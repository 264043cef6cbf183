// Over a cut scene, or the dance's show. Some dungeons are nothing but one: there, skipping it ends the
// dungeon.
#pragma once

#include "world/uicutscene2auto.h"

namespace zq {

class uicutscene2 final : public uicutscene2auto<uicutscene2> {
 public:
  bool IsCover() const override { return true; }
  void onShow() override;

 private:
  void onbutton_white(const UIObject&) override;
};

}  // namespace zq
