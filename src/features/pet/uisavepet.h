// The rescue of the first pet: it heals by itself, and faster for every tap.
#pragma once

#include <optional>
#include <string>

#include "common/Timer.h"
#include "pet/uisavepetauto.h"

namespace zq {

class uisavepet final : public uisavepetauto<uisavepet> {
 public:
  bool IsNeeded() const override { return true; }
  void onShow() override;
  void onHide() override;
  // After a break, a list without the pet that was asked for means that the request was lost.
  void onPetsTold();

 private:
  void onbutton_interact(const UIObject&) override;
  void onbutton_received(const UIObject&) override;

  void update();
  void heal();
  // The creature speaks when the healing passes one of its marks.
  void setProgress(double progress);
  void delayFadein();
  void playHealEffect();
  bool askForPet();
  void setCured(bool cured);

  double _fCurProgress = 0, _fOldProgress = -1;
  bool _bCureDone = false;
  std::optional<double> _fStartCDTime;
  double _fPlayEffectTime = 0;
  std::string _strDialog;
  // When the pet was asked for; without a value once it has come.
  std::optional<int> _petsBefore;
  double _askTime = 0;
  Timer _updateTimer, _fadeinTimer;
};

}  // namespace zq
