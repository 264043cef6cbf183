// The question before a building of the city is raised by a level.
#pragma once

#include "league/uicityupgradeauto.h"

namespace zq {

class uicityupgrade final : public uicityupgradeauto<uicityupgrade> {
 public:
  // Where the rules don't allow the level, the player is told why instead.
  void show(int building);
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }

  int _id = 0, _level = 0;
};

}  // namespace zq
