// Turns off single parts of the client's work, so that their cost can be judged on a device. What is off
// stays off when the panel closes, for the next role too.
#pragma once

#include "client/uiperformanceauto.h"

namespace zq {

class uiperformance final : public uiperformanceauto<uiperformance> {
 public:
  bool IsPersist() const override { return true; }
  void onShow() override;

 private:
  void ontoggle_effect(const UIObject&) override;
  void ontoggle_ui(const UIObject&) override;
  void ontoggle_actorhead(const UIObject&) override;
  void ontoggle_actornumber(const UIObject&) override;
  void ontoggle_player(const UIObject&) override;
  void ontoggle_pet(const UIObject&) override;
  void ontoggle_npc(const UIObject&) override;
  void ontoggle_monster(const UIObject&) override;
  void ontoggle_scene(const UIObject&) override;
  void ontoggle_logic(const UIObject&) override;

  bool _bOffEffect = false, _bOffUI = false, _bOffActorHead = false, _bOffActorNumber = false;
  bool _bOffPlayer = false, _bOffPet = false, _bOffNpc = false, _bOffMonster = false;
  bool _bOffScene = false, _bOffLogic = false;
};

}  // namespace zq
