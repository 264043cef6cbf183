// What the phase award is, and the button that obtains it.
#pragma once

#include "award/uiphaseawardinfoauto.h"

namespace zq {

class uiphaseawardinfo final : public uiphaseawardinfoauto<uiphaseawardinfo> {
 public:
  // Or hides, without an award.
  void show();
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_obtain(const UIObject&) override;
};

}  // namespace zq
