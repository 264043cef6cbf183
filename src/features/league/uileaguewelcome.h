// Welcomes a new member.
#pragma once

#include <string>

#include "league/uileaguewelcomeauto.h"

namespace zq {

// Keeps the name given to show until onShow draws it. Both buttons do no more than hide the
// dialog.
class uileaguewelcome final : public uileaguewelcomeauto<uileaguewelcome> {
 public:
  void show(const std::string& leagueName);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_ok(const UIObject&) override { SetShow(false); }

  std::string _leagueName;
};

}  // namespace zq
