// The hub's page of the lucky cat: lock gold is paid, and a reel of amounts stops on what the server pays
// back. The reel runs downwards: the item that leaves at the bottom comes in again at the top.
#pragma once

#include <array>
#include <optional>

#include "award/uineweventluckycatauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"

namespace zq {

struct ZQCsvLuckycat;

class uineweventluckycat final : public uineweventluckycatauto<uineweventluckycat> {
 public:
  // Lays the reel out for the next roll, unless it runs.
  void refresh();
  // The server's answer to a roll.
  void onMsgMoney(int amount);
  void onRollRefused();

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onLockGold.remove(); }
  bool getIsLock() const override;
  bool getRedpoint(int = 0) const override;

 private:
  enum class State { Idle, SpeedingUp, Waiting, RunningOut, Braking };
  // The list's units, and seconds.
  static constexpr double ITEMHEIGHT = 113.5, MAXSPEED = 1000, START_INTERVAL = 1.5, STOP_INTERVAL = 3;

  void onInit() override;
  void refreshMoney();
  void refreshTime();
  void refreshRedpoint();
  void refreshNextRoll();
  void _setListItem(const UIObject& item, const ZQCsvLuckycat& row, int position);
  void placeItems();
  void onbutton_yellow(const UIObject&) override;
  void _doStart(const ZQCsvLuckycat* row);
  void onUpdate();
  // Where the reel is now; the state follows.
  double advance();
  void moveTo(double pos);
  // Onto a position of the roll's amounts, from 1.
  void stop(int position);
  void setIdle();
  void finish();
  void tellWin(int amount);

  std::array<UIObject, 6> _listItems;  // from the top
  State _state = State::Idle;
  const ZQCsvLuckycat* _csv = nullptr;  // of the roll that runs
  int _nCurIndex = 0;                   // the position that the top item shows
  int _nAwardNum = 0;
  double _fOffset = 0, _fCurPos = 0, _fStartPos = 0, _fStopStart = 0;
  double _fASpeed = 0, _fTimeStart = 0, _fStopInterval = 0;
  std::optional<double> _secondsShown;
  Timer _updateTimer, _layoutTimer;
  EventListener _onLockGold{[this](const ZQEvent&) { refreshMoney(); }};
};

}  // namespace zq
