// The wheel of ten prizes. It speeds up, asks the server at full speed, and brakes onto the slot that the
// server picks. Beside it stand the activities that earn its stars.
#pragma once

#include "award/uiluckdrawauto.h"
#include "common/Timer.h"

namespace zq {

class uiluckdraw final : public uiluckdrawauto<uiluckdraw> {
 public:
  void refresh();
  void refreshLeft();
  // The server has picked a slot, or refused the turn.
  void stopRoll(int slot);
  void stop();

  void onShow() override;
  void onHide() override;

 private:
  enum class Status { SpeedingUp = 1, Waiting, RunningOut, Braking, Rest };
  // Seconds and degrees.
  static constexpr double ROLL_START_INTERVAL = 1.5, ROLL_STOP_INTERVAL = 5, UPDATE_INTERVAL = 0.02;
  static constexpr double ROLL_SPEED = 360, ROLL_OVER = 360;

  void onInit() override;
  void refreshItem();
  void refreshButton();
  void refreshRedpoint();
  void showSlot(int slot, bool won);
  void setSpinning(bool spinning);
  void startRoll();
  void onUpdate();
  void handOut(int slot);
  void onbutton_draw(const UIObject&) override;
  void onbutton_refresh(const UIObject&) override;
  // Tells the player why not.
  bool mayReset() const;
  void onCallbackReset();
  void onButtonActivity(int activity);

  Status _status = Status::Rest;
  double _fCurAngle = 0, _fStartAngle = 0, _fASpeed = 0, _fTimeStart = 0;
  double _fStopInterval = 0;  // of full speed, before braking
  int _stopRollIndex = 0;
  Timer _updateTimer;
};

}  // namespace zq
