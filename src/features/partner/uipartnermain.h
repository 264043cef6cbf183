#pragma once

#include <optional>

#include "ui/uibase.h"

struct EPartnerMain {
  enum Value { List = 1, Lottery, Story, Level };
};

class uipartnermain final : public uibase, public Singleton<uipartnermain> {
 public:
  uipartnermain() : uibase("uipartnermain") {}
  void show(std::optional<int> page = std::nullopt);
};
