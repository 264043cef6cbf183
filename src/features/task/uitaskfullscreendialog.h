#pragma once

#include "ui/uibase.h"

class uitaskfullscreendialog final : public uibase, public Singleton<uitaskfullscreendialog> {
 public:
  uitaskfullscreendialog() : uibase("uitaskfullscreendialog") {}
  void show(int dialogue);
};
