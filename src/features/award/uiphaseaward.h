// The small button of the main screen for the timed activity that is near, or for the phase award.
#pragma once

#include "award/uiphaseawardauto.h"

namespace zq {

class uiphaseaward final : public uiphaseawardauto<uiphaseaward> {
 public:
  // Or hides, when there is neither.
  void show();
  void onShow() override { refresh(); }

 private:
  void refresh();
  void draw(const std::string& icon, const std::string& text, bool glow);
  void onbutton_openinfoui(const UIObject&) override;
};

}  // namespace zq
