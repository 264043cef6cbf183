#pragma once

#include <optional>

#include "ui/uibase.h"

class uiactivitylist final : public uibase, public Singleton<uiactivitylist> {
 public:
  uiactivitylist() : uibase("uiactivitylist") {}
  void show(std::optional<int> category = std::nullopt, std::optional<int> activity = std::nullopt);
  void refreshActivityEnergy();
  // The position of its row in the list, from 1.
  std::optional<int> findListLoopIndexByID(const UIObject& list, int activity);
};
