#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "ui/uibase.h"

class uipetmain final : public uibase, public Singleton<uipetmain> {
 public:
  enum UIType { None, Attr, Rebirth, Strengthen, Skill };

  uipetmain() : uibase("uipetmain") {}
  void show(int page = None, std::optional<UInt64> dbid = std::nullopt);
  std::optional<UInt64> getSelectedPetDBID() const;
  void refresh();
  void refreshPetList(std::optional<UInt64> dbid = std::nullopt);
  void refreshPetListItem(const UInt64& dbid);
  void refreshToggleGroup();
  void refreshRP(bool recheck = false);
};
