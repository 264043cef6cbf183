/*
 * Stands in for the camera by writing down what the logic asks of it. Settings go by name into the
 * values of HeadlessCamera and are read back from there, while larger moves leave a line of text
 * in lastMove, each replacing the one before. Only animations take time: they end through
 * HeadlessHost::later() and then report to ZQCameraManager.
 */
#include "headless/HeadlessCamera.h"

#include "common/Format.h"
#include "core/core.enums.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessHost.h"
#include "host/Camera.h"
#include "world/ZQCameraManager.h"

namespace zq {
namespace {
void set(const char* name, double value) { HeadlessCamera::Instance().values[name] = value; }
double get(const char* name) { return HeadlessCamera::Instance().values[name]; }
}  // namespace

void CS_SetCamDistance(double value) { set("distance", value); }
void CS_SetCamDistanceMin(double value) { set("distancemin", value); }
void CS_SetCamDistanceMax(double value) { set("distancemax", value); }
void CS_SetCamFov(double value) { set("fov", value); }
void CS_SetCamFar(double value) { set("far", value); }
void CS_SetCamHeight(double value) { set("height", value); }
void CS_SetCamPitch(double value) { set("pitch", value); }
void CS_SetCamYaw(double value) { set("yaw", value); }
void CS_SetCamZoom(double value) { set("zoom", value); }
void CS_SetCamZoomMin(double value) { set("zoommin", value); }
void CS_SetCamZoomMax(double value) { set("zoommax", value); }
double CS_GetCamZoom() { return get("zoom"); }
double CS_GetCamZoomMin() { return get("zoommin"); }
double CS_GetCamZoomMax() { return get("zoommax"); }
void CS_SetCamSmooth(double value) { set("smoothspeed", value); }
void CS_SetOutsideViewDist(double value) { set("outsideviewdist", value); }
// Nothing is drawn, so there is nothing to refresh or cull.
void CS_RefreshCamera() {}
void CS_SetCamRefreshInstant() {}
void CS_SetCamCullDistance(int, double) {}

// Only the pitch is kept, and a move without one writes 0.
void CS_BeginSmooth(const CameraMove& move) { set("smoothpitch", move.pitch.value_or(0)); }
void CS_BeginEasyFlyPos(const CameraMove& move, double moveTime, double stayTime) {
  HeadlessCamera::Instance().lastMove =
      formatText("fly to %s %s %s in %s for %s", move.targetX.value_or(0), move.targetY.value_or(0),
                 move.targetZ.value_or(0), moveTime, stayTime);
}
void CS_SetFixedCamera(double a, double b, double c, double d, double e, double f) {
  HeadlessCamera::Instance().lastMove = formatText("fixed %s %s %s %s %s %s", a, b, c, d, e, f);
  set("mode", ECameraMode::Fixed);
}
void CS_SetCameraMode(int mode) { set("mode", mode); }
void CS_SetDistanceTween(double a, double b) {
  HeadlessCamera::Instance().lastMove = formatText("tween %s %s", a, b);
}
void CS_SetCameraHideModel(bool hide) { set("hidemodel", hide); }

bool CS_PlayCamAnim(const std::string& name) {
  if (name.empty()) return false;
  HeadlessCamera& camera = HeadlessCamera::Instance();
  camera.animation = name;
  // The number tells this play from later ones. If a second animation starts before the first has
  // run out, the first report carries 1, finds plays at 2 and does nothing.
  HeadlessHost::Instance().later(camera.animationTime, [play = ++camera.plays] {
    HeadlessCamera& camera = HeadlessCamera::Instance();
    if (play != camera.plays || camera.animation.empty()) return;
    // Cleared before the report, so that an animation started from within onAnimationFinish()
    // keeps its name.
    camera.animation.clear();
    ZQCameraManager::Instance().onAnimationFinish();
  });
  return true;
}
// The empty name makes the waiting report do nothing, so a stopped animation never counts as
// finished.
void CS_StopCamAnim() { HeadlessCamera::Instance().animation.clear(); }
std::string CS_ScreenShotCapture() { return "screenshot.png"; }

// Seen from above, north up, with the player in the middle.
ViewPos CS_GetViewPosByWorldPos(double x, double y) {
  constexpr double kScale = 20;
  const HeadlessActor* main = HeadlessActors::Instance().main();
  // With the player at (10, 10), the place (12, 9) gives (40, -20). Without a main actor the
  // world's origin is the middle.
  return {.point = (ZQVector2{x, y} - (main ? main->pos : ZQVector2{})) * kScale};
}

}  // namespace zq
