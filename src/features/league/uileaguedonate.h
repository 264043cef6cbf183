// Donating several times at once. The slider stands at the day's number of donations after these.
#pragma once

#include "league/uileaguedonateauto.h"

namespace zq {

class uileaguedonate final : public uileaguedonateauto<uileaguedonate> {
 public:
  void refresh();
  void refreshDonateTimes(int count);
  void onCallbackLockGold(int answer, int count);
  void onShow() override { refresh(); }

 private:
  void onInit() override;
  int chosenCount() const;
  void donate(int count);
  void onslider_donate() { refreshDonateTimes(chosenCount()); }
  void onbutton_donate(const UIObject&) override;
};

}  // namespace zq
