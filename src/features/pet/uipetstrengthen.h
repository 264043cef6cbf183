#pragma once

#include "pet/PetPage.h"

class uipetstrengthen final : public PetPage<uibase>, public Singleton<uipetstrengthen> {
 public:
  uipetstrengthen() : PetPage("uipetstrengthen") {}
  void refreshEffect(bool success);

 private:
  void _refresh() override;
};
