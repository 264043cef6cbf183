#pragma once

#include "ui/uibase.h"

class uidatebriefdialog final : public uibase, public Singleton<uidatebriefdialog> {
 public:
  uidatebriefdialog() : uibase("uidatebriefdialog") {}
  void showDialog(int dialogue);
};
