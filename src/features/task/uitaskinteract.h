#pragma once

#include "common/ZQInt64.h"
#include "ui/uibase.h"

class uitaskinteract final : public uibase, public Singleton<uitaskinteract> {
 public:
  uitaskinteract() : uibase("uitaskinteract") {}
  bool isShowRegionItem();
  void showRegionItem(const UInt64& guid);
  // Closes when its item has left the bag, or the player its region.
  void checkItemInRegion();
  void show(int interaction);
};
