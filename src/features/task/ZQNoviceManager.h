#pragma once

#include <string>

#include "common/Singleton.h"
#include "host/Dialogs.h"
#include "protocol/messages.h"

struct ZQCsvNovicehelp;

class uibase;

class ZQNoviceManager final : public Singleton<ZQNoviceManager> {
 public:
  void onUIDlgShow(uibase& dialog);
  void onUIObjectEvent(const std::string& path, int event);
  void reset();
  void update();
  void closeHelp(bool byPlayer);
  void showHelp(int help);

  const ZQCsvNovicehelp* csvHelp = nullptr;  // the step on screen
  UIObject uiobjHelp;                        // the control that it points at

  void onCallNoviceHelpNtfG2C(const CallNoviceHelpNtfG2C& msg);
  void onMapChangeFinish();
  void tryRestore(uibase& dialog);
};
