/*
 * Turns camera settings written as text into calls to the host's camera, and runs animations,
 * flights and fixed views. Animations and flights share the UI's video state: starting either one
 * enters it, and onAnimationFinish leaves it unless a flight is still going. setFollowCamera is
 * the common way back, which ends a flight and a fixed view alike.
 */
#include "world/ZQCameraManager.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/core.enums.h"
#include "host/Camera.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/CameraSettings.h"
#include "world/ZQSceneManager.h"
#include "world/uicutscene.h"
#include "world/uiphoto.h"

namespace zq {
namespace {
struct Key {
  std::string_view name;
  void (*set)(double);
};
// The keys that setupCamera applies. Others, such as targetx or movetime, are passed over there
// and count only for moves and flights.
constexpr Key kKeys[] = {
    {"distance", CS_SetCamDistance},
    {"distancemin", CS_SetCamDistanceMin},
    {"distancemax", CS_SetCamDistanceMax},
    {"fov", CS_SetCamFov},
    {"far", CS_SetCamFar},
    {"height", CS_SetCamHeight},
    {"pitch", CS_SetCamPitch},
    {"yaw", CS_SetCamYaw},
    {"zoom", CS_SetCamZoom},
    {"zoommin", CS_SetCamZoomMin},
    {"zoommax", CS_SetCamZoomMax},
    {"smoothspeed", CS_SetCamSmooth},
    {"outsideviewdist", CS_SetOutsideViewDist},
};

// Filled by position, so the order here must follow the fields of CameraMove. A key that isn't in
// the text is handed on as empty.
CameraMove moveOf(const CameraSettings& settings) {
  return {settings["targetx"], settings["targety"],  settings["targetz"], settings["pitch"],
          settings["yaw"],     settings["distance"], settings["height"]};
}
}  // namespace

void ZQSceneManager::setupCamera(const std::string& text, bool instant) {
  if (isNullorEmpty(text)) return;
  // The map's own, at its end, would undo it.
  if (!bLoadFinished) _newCamera += ';' + text;
  const CameraSettings settings(text);
  // Applied in the order of the text, so a later value overrides an earlier one: a map's "yaw=10"
  // with ";yaw=30" added from _newCamera ends at 30.
  for (const auto& [name, value] : settings.all())
    for (const Key& key : kKeys)
      if (key.name == name && value) key.set(*value);
  if (settings["zoom"]) uiphoto::Instance().keepZoom();
  CS_RefreshCamera();
  if (instant) setCamRefreshInstant();
}

void ZQSceneManager::setCamRefreshInstant() { CS_SetCamRefreshInstant(); }

bool ZQCameraManager::playAnimation(const std::string& name, bool hideOverlay) {
  // The video state is entered only once the animation plays. After a failure no end would come to
  // leave it.
  if (!CS_PlayCamAnim(name)) return false;
  UIManager::Instance().enterTemporaryState(UIConstants::UISTATE_VIDEO);
  if (hideOverlay) uicutscene::Instance().SetShow(false);
  return true;
}

void ZQCameraManager::stopAnimation() {
  CS_StopCamAnim();
  onAnimationFinish();
}

void ZQCameraManager::skip() {
  stopAnimation();
  // Without its end, a flight would leave the camera where it is.
  if (_flying) setFollowCamera();
}

void ZQCameraManager::onAnimationFinish() {
  setHideModel(false);
  // A flight keeps the video state for itself. Its own end comes back here through
  // setFollowCamera, with _flying already false.
  if (!_flying) UIManager::Instance().leaveTemporaryState(UIConstants::UISTATE_VIDEO);
}

void ZQCameraManager::onMapChangeStart() {
  skip();
  // If a flight was on, skip has already returned to following and cleared _fixed.
  if (_fixed) setFollowCamera();
}

void ZQCameraManager::setFixedCamera(double a, double b, double c, double d, double e, double f) {
  _fixed = true;
  CS_SetFixedCamera(a, b, c, d, e, f);
}

void ZQCameraManager::setFollowCamera() {
  // The timer stops first, so an abandoned flight can't call back later. _flying must be false
  // before onAnimationFinish, or the UI would stay in the video state.
  _flight.stop();
  _flying = _fixed = false;
  onAnimationFinish();
  CS_SetCameraMode(ECameraMode::Follow);
}

void ZQCameraManager::setDistanceTween(double a, double b) { CS_SetDistanceTween(a, b); }
void ZQCameraManager::setHideModel(bool hide) { CS_SetCameraHideModel(hide); }

void ZQCameraManager::smoothCamera(const std::optional<std::string>& settings) {
  if (settings) return CS_BeginSmooth(moveOf(CameraSettings(*settings)));
  const std::string map = ZQSceneManager::Instance().getMapCameraMode();
  CameraMove move = moveOf(CameraSettings(map));
  const ZQActorMain& main = ZQActorMain::Instance();
  // Positions on the ground are flat: their fY is the target's Z, while the height comes from
  // getPosY.
  move.targetX = main.getPos().fX;
  move.targetY = main.getPosY();
  move.targetZ = main.getPos().fY;
  CS_BeginSmooth(move);
}

void ZQCameraManager::easyFlyPos(const std::string& text) {
  const CameraSettings settings(text);
  // A missing time counts as 0. The flight lasts for the way there, the stay and the way back:
  // movetime=2 and staytime=3 make 2 * 2 + 3 = 7.
  const double moveTime = settings["movetime"].value_or(0), stayTime = settings["staytime"].value_or(0);
  CS_BeginEasyFlyPos(moveOf(settings), moveTime, stayTime);
  UIManager::Instance().enterTemporaryState(UIConstants::UISTATE_VIDEO);
  if (settings["hidecutscene"] == 1) uicutscene::Instance().SetShow(false);
  _flying = true;
  // One flight at a time: a newer one isn't brought back by the end of an older.
  _flight.once(2 * moveTime + stayTime, [this] { setFollowCamera(); });
}

std::string ZQCameraManager::screenShotChapture() { return CS_ScreenShotCapture(); }

}  // namespace zq
