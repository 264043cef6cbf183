#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQNoviceManager final : public Singleton<ZQNoviceManager> {
 public:
  void reset();
  void update();
  void closeHelp(bool byPlayer);

  void onCallNoviceHelpNtfG2C(const CallNoviceHelpNtfG2C& msg);
};
