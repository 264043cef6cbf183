#pragma once

#include "protocol/item_define.h"
#include "ui/uibase.h"

class uidrug final : public uibase, public Singleton<uidrug> {
 public:
  uidrug() : uibase("uidrug") {}
  void showSetting(const AutoRestoreItemSetting& setting);
  void setHPCD1(int seconds);
  void setHPCD2(int seconds);
};
