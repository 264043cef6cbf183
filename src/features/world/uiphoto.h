// Photo mode: the joystick, postures, frames and a zoom in place of the HUD, and a picture to save or share.
#pragma once

#include <cstdint>
#include <optional>

#include "common/Timer.h"
#include "world/uiphotoauto.h"

namespace zq {

class uiphoto final : public uiphotoauto<uiphoto> {
 public:
  void enterPhotoMode();
  void leavePhotoMode();
  // What a dungeon sets meanwhile stays.
  void keepZoom() { _oldZoom.reset(); }
  // Walking ends a posture.
  void onJoystick();

  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void onbutton_back(const UIObject&) override { leavePhotoMode(); }
  void onbutton_takephoto(const UIObject&) override;
  void onbutton_giveup(const UIObject&) override { showTaking(); }
  void onbutton_save(const UIObject&) override;
  void onbutton_share_android(const UIObject&) override;
  void onbutton_sharewechatfriend(const UIObject&) override { refuseShare(); }
  void onbutton_sharewechatmoments(const UIObject&) override { refuseShare(); }
  void onbutton_shareqq(const UIObject&) override { refuseShare(); }
  void ontoggle_mode(const UIObject&) override;

  void showTaking();
  void choosePosture(int skill);
  void chooseFrame(int position);
  void zoom();
  void endShot();
  void refuseShare();

  bool _bInit = false;  // the dialog itself changes its controls
  bool _oldHiddenPlayer = false;
  std::optional<double> _oldZoom;  // before the player's first change
  // Whom the player had selected, while the picture is taken.
  std::optional<std::int64_t> _lastSelectActorID;
  Timer _shotTimer;
};

}  // namespace zq
