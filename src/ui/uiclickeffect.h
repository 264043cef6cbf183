// A short effect where the player touches the screen.
#pragma once

#include "ui/uiclickeffectauto.h"

namespace zq {

class uiclickeffect final : public uiclickeffectauto<uiclickeffect> {
 public:
  void show(double x, double y);

  bool IsPersist() const override { return true; }

 private:
  void onInit() override { _group_effect->SetActive(false); }
};

}  // namespace zq
