// The hub's rebirth page: what the pet is, beside what the last roll would make of it.
#pragma once

#include "pet/PetCostCell.h"
#include "pet/PetPage.h"
#include "pet/uipetrebirthauto.h"

namespace zq {

class ClientPetData;

class uipetrebirth final : public PetPage<uipetrebirthauto<uipetrebirth>> {
 public:
  // All of these do nothing while it is hidden.
  void refreshRebirthData();
  void refreshRebirthEffect();
  void refreshItem();
  void refreshLockGold();

 private:
  struct Column {
    UIObject growth, quality, nature, growthRange, skills;
  };

  void onbutton_rebirth(const UIObject&) override;
  void onbutton_replace(const UIObject&) override;
  void ontoggle_buy(const UIObject&) override;
  void _refresh() override;

  static void drawColumn(const Column& column, const ZQPetData& pet, const ClientPetData& values);
  // None for 0.
  void showRollEffect(int quality);

  PetCostCell _cost;
};

}  // namespace zq
