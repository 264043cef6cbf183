// The label over the building of the city that the player stands near. It is told what to show in every
// frame, and redraws only when that has changed.
#pragma once

#include "league/uicityinfoauto.h"

namespace zq {

class uicityinfo final : public uicityinfoauto<uicityinfo> {
 public:
  void show(int building);
  void hide();
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onbutton_check(const UIObject&) override;

  int _id = 0, _position = 0;
};

}  // namespace zq
