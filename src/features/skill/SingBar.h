// The behaviour of a dialog whose bar fills while the player sings a skill or collects.
#pragma once

#include <optional>
#include <string>

#include "common/Timer.h"
#include "host/Dialogs.h"

namespace zq {

class uibase;
struct ZQCsvSkill;

class SingBar {
 public:
  // For the skill's own time, unless `seconds` says otherwise.
  void show(const ZQCsvSkill* skill, std::optional<double> seconds = std::nullopt);
  void finish();
  void interrupt();

 protected:
  // The dialog's own members, which it binds anew at each load.
  struct Controls {
    const UIObject &bar, &seconds, &action;
  };
  // The keys of the texts begin with the dialog's name.
  SingBar(uibase& dialog, const Controls& controls) : _dialog(dialog), _controls(controls) {}
  ~SingBar() = default;

  void onBarShow();
  void onBarHide() { _timerID.stop(); }
  virtual void showRunningText();
  // At each step, for a text that changes while the bar runs.
  virtual void updateRunningText() {}
  // The key with one of its wordings, drawn by chance.
  static std::string anyWording(const std::string& key);
  void showAction(const std::string& text, const std::string& color);

  const ZQCsvSkill* _skillCsv = nullptr;

 private:
  enum class State { None, Interrupt };
  static constexpr double _fCloseDelay = 0.5;

  void refresh();
  void update();
  void _fadeout();
  void showFinishText();
  void showProgress(double seconds);
  std::string key(const char* ending) const;

  uibase& _dialog;
  Controls _controls;
  double _duration = 0, _fStartTime = 0;
  State _nState = State::None;
  std::optional<double> _fStartCloseTime;  // the host may go on showing it for a closing animation
  Timer _timerID;
};

}  // namespace zq
