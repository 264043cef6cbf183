// The host's camera. What isn't set stays as the host had it.
#pragma once

#include <optional>
#include <string>

#include "common/ZQVector2.h"

namespace zq {

void CS_SetCamDistance(double value);
void CS_SetCamDistanceMin(double value);
void CS_SetCamDistanceMax(double value);
void CS_SetCamFov(double value);
void CS_SetCamFar(double value);
void CS_SetCamHeight(double value);
void CS_SetCamPitch(double value);
void CS_SetCamYaw(double value);
void CS_SetCamZoom(double value);
void CS_SetCamZoomMin(double value);
void CS_SetCamZoomMax(double value);
double CS_GetCamZoom();
double CS_GetCamZoomMin();
double CS_GetCamZoomMax();
void CS_SetCamSmooth(double value);
void CS_SetOutsideViewDist(double value);
void CS_RefreshCamera();
// At once where it should be, in place of moving there.
void CS_SetCamRefreshInstant();
// Of a layer of ELayer; 0 shows all.
void CS_SetCamCullDistance(int layer, double distance);

struct CameraMove {
  std::optional<double> targetX, targetY, targetZ, pitch, yaw, distance, height;
};
void CS_BeginSmooth(const CameraMove& move);
void CS_BeginEasyFlyPos(const CameraMove& move, double moveTime, double stayTime);
// The pose as the dungeon data and the role creation write it: numbers for the host alone, passed on in their
// order.
void CS_SetFixedCamera(double first, double second, double third, double fourth, double fifth, double sixth);
void CS_SetCameraMode(int mode);  // ECameraMode
// Moves the distance, by two numbers of the dungeon data that are passed on as they are.
void CS_SetDistanceTween(double first, double second);
void CS_SetCameraHideModel(bool hide);
// False when there is no such animation. Its end is told to ZQCameraManager.
bool CS_PlayCamAnim(const std::string& name);
void CS_StopCamAnim();
std::string CS_ScreenShotCapture();

// In the coordinates of dialogs: where a point of the ground shows, and the centre that arrows point from.
struct ViewPos {
  ZQVector2 point = {}, centre = {};
};
ViewPos CS_GetViewPosByWorldPos(double x, double y);

}  // namespace zq
