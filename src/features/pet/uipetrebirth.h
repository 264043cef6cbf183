#pragma once

#include "pet/PetPage.h"

class uipetrebirth final : public PetPage<uibase>, public Singleton<uipetrebirth> {
 public:
  uipetrebirth() : PetPage("uipetrebirth") {}
  void refreshLockGold();
  void refreshRebirthData();
  void refreshRebirthEffect();

 private:
  void _refresh() override;
};
