// The bar that fills while the player sings a skill or collects.
#pragma once

#include <optional>
#include <string>

#include "common/Timer.h"
#include "skill/uisingauto.h"

struct ZQCsvSkill;

class uising final : public uisingauto<uising> {
 public:
  // For the skill's own time, unless `seconds` says otherwise.
  void show(const ZQCsvSkill* skill, std::optional<double> seconds = std::nullopt);
  // The end of another skill leaves the bar alone.
  void finish(int skill);
  void interrupt(int skill);

  void onShow() override;
  void onHide() override { _timerID.stop(); }

 private:
  enum class State { None, Interrupt };
  static constexpr double _fCloseDelay = 0.5;

  void refresh();
  void update();
  void _fadeout() { SetShow(false); }
  bool beginClosing(int skill);
  void showProgress(double seconds);

  const ZQCsvSkill* _skillCsv = nullptr;
  double _duration = 0, _fStartTime = 0, _fRefreshSingTextTime = 0;
  State _nState = State::None;
  std::optional<double> _fStartCloseTime;  // the host may go on showing it for a closing animation
  Timer _timerID;
};
