// Over a cut scene. Some dungeons are nothing but one: there, skipping it ends the dungeon.
#pragma once

#include "world/uicutscene2auto.h"

namespace zq {

class uicutscene2 final : public uicutscene2auto<uicutscene2> {
 public:
  void onShow() override;

 private:
  void onbutton_white(const UIObject&) override;
};

}  // namespace zq
