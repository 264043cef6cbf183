#pragma once

#include "ui/uibase.h"

class uilegendweapon final : public uibase, public Singleton<uilegendweapon> {
 public:
  uilegendweapon() : uibase("uilegendweapon") {}
  void show();
  void refresh();
  void showHelp();
};
