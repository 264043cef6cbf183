/*
 * Declares the singleton that shows and closes novice help and takes the server's call for it.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQCsvNovicehelp;

class ZQNoviceManager final : public Singleton<ZQNoviceManager> {
 public:
  void reset();
  void update();
  void closeHelp(bool byPlayer);
  void showHelp(int help);

  // Null while no step is set; starts that way.
  const ZQCsvNovicehelp* csvHelp = nullptr;  // the step on screen

  void onCallNoviceHelpNtfG2C(const CallNoviceHelpNtfG2C& msg);
  void onMapChangeFinish();
};
