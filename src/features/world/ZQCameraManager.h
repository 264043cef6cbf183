// Camera animations, flights and smooth moves. While one plays, the screen shows nothing but the scene.
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "common/Timer.h"

namespace zq {

class ZQCameraManager final : public Singleton<ZQCameraManager> {
 public:
  // Whether it plays.
  bool playAnimation(const std::string& name, bool hideOverlay = false);
  // A flight goes on.
  void stopAnimation();
  // Ends whichever plays.
  void skip();
  // Called by the host.
  void onAnimationFinish();
  void onMapChangeStart();

  void setFixedCamera(double a, double b, double c, double d, double e, double f);
  void setFollowCamera();
  void setDistanceTween(double a, double b);
  // While the animation plays.
  void setHideModel(bool hide);
  // To where the settings say; without any, back to the player.
  void smoothCamera(const std::optional<std::string>& settings = std::nullopt);
  // There, a while, and back.
  void easyFlyPos(const std::string& settings);
  std::string screenShotChapture();

 private:
  Timer _flight;
  bool _flying = false, _fixed = false;
};

}  // namespace zq
