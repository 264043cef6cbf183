// Another player with his equipment, partners and pet. It holds nothing: the link manager has both answers.
#pragma once

#include "relation/uiwatchingauto.h"

namespace zq {

class PlayerBaseInfo;

class uiwatching final : public uiwatchingauto<uiwatching> {
 public:
  void show() { showAnswer(); }
  void onShow() override;
  void refreshBaseInfo();
  void refreshEquipInfo();
  void refreshActor();

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_pet(const UIObject&) override {}
  void onbutton_masterstrengthen(const UIObject&) override {}
  void onbutton_mastergem(const UIObject&) override {}
  void onbutton_masterstar(const UIObject&) override {}
  static void onButtonEquip(int part);
  static void onButtonPartner(int partner);

  UIObject slotControl(const char* prefix, int part);
  void showMasters(const PlayerBaseInfo& info);
  void showCompanions(const PlayerBaseInfo& info);
  void showSlot(int part);
};

}  // namespace zq
