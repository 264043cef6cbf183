// The developers' console. Desktop builds always show it; phones once the access code of the settings has
// been typed on controls of the package screen.
#pragma once

#include "client/uidebugauto.h"

namespace zq {

class uidebug final : public uidebugauto<uidebug> {
 public:
  // Shows the console where it may be seen.
  void show();
  // The next digit of the access code.
  void addpassword(int digit);

  bool IsPersist() const override { return true; }
  void onShow() override;

 private:
  void onInit() override;
  void onbutton_showhide(const UIObject&) override;
  void onbutton_fps(const UIObject&) override;
  void onbutton_switch(const UIObject&) override;
  void onbutton_run(const UIObject&) override;
  void oninputfield_command(const UIObject& control) override { onbutton_run(control); }
  void onbutton_perf(const UIObject&) override;
  bool isUnlocked() const;

  int _password = 0;  // the last eight digits typed
};

}  // namespace zq
