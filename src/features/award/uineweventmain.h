#pragma once

#include <optional>

#include "ui/uibase.h"

class uineweventmain final : public uibase, public Singleton<uineweventmain> {
 public:
  uineweventmain() : uibase("uineweventmain") {}
  void show(std::optional<int> page = std::nullopt);
  enum EShowType { Event = 1, Award };
  void showByType(int type);
};
