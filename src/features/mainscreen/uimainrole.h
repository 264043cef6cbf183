// The player's own portrait on the main screen: health, mana, level, power, buffs and the battle pet.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "mainscreen/uimainroleauto.h"

namespace zq {

class uimainrole final : public uimainroleauto<uimainrole> {
 public:
  // The player's shown buffs have changed.
  void refreshBuffList();
  void refreshPet();

  void onShow() override;
  void onHide() override { _timer.stop(); }
  void onDestroy() override { _onEvent.remove(); }

 private:
  // What each frame needs of an icon, so that it asks the host for nothing.
  struct BuffIcon {
    int status;
    UIObject twinkle;
    bool twinkling = false;
  };

  void onInit() override;
  void onEvent(const ZQEvent& event);
  void refreshHP();
  void refreshMP();
  void refreshLevel();
  void refreshFightPower();
  void refreshVIP();
  void update();
  void updateBuffs();
  void updatePetCD();
  void onbutton_myself_head(const UIObject&) override;
  void onbutton_recovery(const UIObject&) override;
  void onbutton_pet_head(const UIObject&) override;
  void onbutton_buff();

  std::vector<BuffIcon> _listBuffIcons;
  Timer _timer;
  EventListener _onEvent{this, &uimainrole::onEvent};
};

}  // namespace zq
