// The host's scenes: a scene model with its floors, the ground under the feet, and the physics of movement.
// Loading ends with a call of ZQSceneManager from the host's tick, never from inside one of these.
#pragma once

#include <string>

#include "common/ZQVector2.h"

namespace zq {

// What is loaded, by the names that CS_ChangeScene and CS_ChangeFloor were given, letter for letter, and set
// before the end of the loading is reported; empty before anything is.
std::string CS_GetSceneName();
std::string CS_GetFloorName();
// Comes right before the CS_ChangeScene of a change of map, and not of one that the host asked for.
void CS_SetSceneLoadFlag();
void CS_ChangeScene(const std::string& model);
// False when the floor can't be loaded: no report follows then.
bool CS_ChangeFloor(const std::string& floor);
void CS_SetFloorShow(const std::string& floor, bool show);
bool CS_IsFloorLoaded();
double CS_GetSceneLoadingProgress();  // from 0 to 1
bool CS_IsAssetLoading();
// Where the player is: 1 at the login, 2 creating or choosing a role, 3 on a map; 0 before all that.
void CS_SyncSceneState(int state);
bool CS_IsPosSafe(double x, double y);
bool CS_IsWalkablePosition(double x, double y);
// Whether the cell carries the mask value; 16 marks those at which a dropping push stops.
bool CS_IsMaskByPos(double x, double y, int mask);

// Channels, ladders and carriers of the floor.
void CS_ChannelSetOff();
void CS_ChannelReset();
void CS_ChannelSetOpen(int channel, bool open);
void CS_ChannelPlayOpen(int channel, bool open);
bool CS_IsChannelOpen(int channel);
void CS_LadderSetOff();
void CS_LadderSetOpen(int ladder, bool open);
void CS_CarrierSetOpen(int carrier, bool run);
void CS_CarrierSetTime(int carrier, double seconds);

// The height of the ground as the map's editor has it, and of the terrain as it stands.
double CS_GetEditPosHeight(double x, double y);
double CS_GetTerrainY(double x, double y);
// Told of every tap on a map's picture: the offsets in the world from the picture's zero point, and how the
// picture was taken.
ZQVector2 CS_GetMiniMapHit(double x, double y, double height, double cameraRotX, double cameraRotY);

void CS_SetTerrainVisible(bool visible);
// Stops the host's own update, and resumes it.
void CS_StopUpdate(bool stop);

void CS_SetGravity(double value);
void CS_SetJumpSpeed(double value);
void CS_SetClimbSpeed(double value);
void CS_MaxDropDownSpeed(double value);
void CS_JumpHeightThreshold(double value);
void CS_JumpHorizontalSpeedFactor(double value);

}  // namespace zq
