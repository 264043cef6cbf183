/*
 * One shared object; save reports by bool, while load reports nothing.
 */
#pragma once

#include "common/Singleton.h"

class ZQUserConfig final : public Singleton<ZQUserConfig> {
 public:
  void load();
  bool save();
  void setLastPlayedTime(double seconds);
};
