// What the dialogs of a lost fight share: the way home, the statistics, and three ways to grow stronger.
#pragma once

#include "ectype/uiectypestatistics.h"
#include "ui/Countdown.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {

template <class Controls>
class FailedDialog : public Controls {
 public:
  bool IsNeeded() const override { return true; }

 protected:
  virtual void doLeave() = 0;

  Countdown _countdown{*this};

 private:
  void onbutton_home(const UIObject&) override { doLeave(); }
  void onbutton_detail(const UIObject&) override { uiectypestatistics::Instance().SetShow(true); }
  void onbutton_equipstrengthen(const UIObject&) override { grow(&ZQOpenUIAction::open_uiequipstrengthen); }
  void onbutton_partner(const UIObject&) override { grow(&ZQOpenUIAction::open_uipartnermain); }
  void onbutton_petstrengthen(const UIObject&) override { grow(&ZQOpenUIAction::open_uipetstrengthen); }

  void grow(void (ZQOpenUIAction::*open)()) {
    ZQOpenUIAction::Instance().setMapChangeFinishFunc([open] { (ZQOpenUIAction::Instance().*open)(); });
    doLeave();
  }
};

}  // namespace zq
