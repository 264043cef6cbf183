#pragma once

#include "ui/uibase.h"

class uipetstrengthen final : public uibase, public Singleton<uipetstrengthen> {
 public:
  uipetstrengthen() : uibase("uipetstrengthen") {}
  void refreshEffect(bool success);
};
