// The host's scenes: loading, terrain, and the physics of movement.
#pragma once

void CS_SetTerrainVisible(bool visible);
// Stops the host's own update, and resumes it.
void CS_StopUpdate(bool stop);

void CS_SetGravity(double value);
void CS_SetJumpSpeed(double value);
void CS_SetClimbSpeed(double value);
void CS_MaxDropDownSpeed(double value);
void CS_JumpHeightThreshold(double value);
void CS_JumpHorizontalSpeedFactor(double value);
