#pragma once

#include "ui/uibase.h"

class uitaskdialog final : public uibase, public Singleton<uitaskdialog> {
 public:
  uitaskdialog() : uibase("uitaskdialog") {}
  void close();
  void autoShow();
};
