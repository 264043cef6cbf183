// Leads a new player through the game, one step at a time. A step is a row of novicehelp and mostly points at
// a control, its anchor. While that can't be seen the step waits; it starts from its beginning when the
// anchor's dialog is back, or its button on the hub.
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "host/Dialogs.h"
#include "protocol/task_protocol_fwd.h"

namespace zq {

class uibase;
struct ZQCsvNovicehelp;

// With an arrow or a hand.
bool isPointing(const ZQCsvNovicehelp& step);

class ZQNoviceManager final : public Singleton<ZQNoviceManager> {
 public:
  void reset();
  void forgetRole() { nHelpID = 0; }
  void update();

  // It takes the place of the current step; an id without a row is ignored.
  void showHelp(int id);
  // The player has done what the step asks.
  void closeHelp(bool goOn) { closeHelpEX({.goOn = goOn, .report = true}); }
  void skipHelp() { closeHelpEX({.skipped = true}); }
  // The dialog has changed: the anchor that was missing in it may be there now.
  void tryRestore(uibase& dialog);

  void onUIDlgShow(uibase& dialog) { tryRestore(dialog); }
  void onUIObjectEvent(const std::string& path, int event);
  void onMapChangeFinish();
  void onCallNoviceHelpNtfG2C(const CallNoviceHelpNtfG2C& msg);

  int nHelpID = 0;                           // also while the step waits
  const ZQCsvNovicehelp* csvHelp = nullptr;  // the step on screen
  uibase* dlgHelp = nullptr;                 // holds its anchor
  UIObject uiobjHelp;

 private:
  struct Ending {
    bool goOn = false, report = false, skipped = false;
  };
  void realShowHelp();
  void doSPFunc(int func);
  // False when the step has to wait for it.
  bool _findAnchor(const ZQCsvNovicehelp& step);
  UIObject _findListItem(const ZQCsvNovicehelp& step, const UIObject& list) const;
  void _startTimers(const ZQCsvNovicehelp& step);
  void autoExit() { closeHelpEX({}); }
  void autoNext() { closeHelp(true); }
  void closeHelpEX(const Ending& ending);
  void _resetHelpState();
  void updateIdleAuto();
  void setNotIdle();

  std::optional<int> _mainButton;  // of the hub, which the step points at or waits for
  std::string uiobjPath;
  UIObject uiobjGroupNovice;
  uibase* _lastTryOpenDlg = nullptr;  // that the step waits for
  bool _bWaitsForUnhide = false;      // it is only fake-hidden, so the host won't tell when it is back
  bool _bHelpWork = false;
  Timer _showTimerID, _exitTimerID, _nextTimerID;
  double _fLastIdleTime = 0;
  std::optional<int> _soundID;
};
extern template class Singleton<ZQNoviceManager>;

}  // namespace zq
