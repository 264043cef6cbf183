// Asks a dead player where to rise: on the spot, for bound gold once the free times are used, or in the city.
// The server's notice of the revival closes it; when its time runs out it closes without asking for anything.
#pragma once

#include "skill/uireviveauto.h"
#include "ui/Countdown.h"

namespace zq {

struct ZQCsvWorldMap;

class uirevive final : public uireviveauto<uirevive> {
 public:
  bool IsNeeded() const override { return true; }
  void onShow() override { _refresh(); }

 private:
  void _refresh();
  void showTerms(const ZQCsvWorldMap& map);
  void callbackLockGold(int answer);
  void _doSendRelive();
  void onbutton_revive(const UIObject&) override;
  void onbutton_backcity(const UIObject&) override;

  Countdown _timerDelay{*this, Countdown::Keeper::Server}, _timerButton{*this, Countdown::Keeper::Server};
};

}  // namespace zq
