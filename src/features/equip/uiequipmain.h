#pragma once

#include <optional>

#include "ui/uibase.h"

class uiequipmain final : public uibase, public Singleton<uiequipmain> {
 public:
  enum EquipUI { None, Strengthen, Star, Gem, Recast, Transfer };

  uiequipmain() : uibase("uiequipmain") {}
  void showUI(int page, std::optional<int> part = std::nullopt);
  void refresh();
};
