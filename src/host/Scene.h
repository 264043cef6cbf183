// The host's scenes: loading, terrain, and the physics of movement.
#pragma once

void CS_SetGravity(double value);
void CS_SetJumpSpeed(double value);
void CS_SetClimbSpeed(double value);
void CS_MaxDropDownSpeed(double value);
void CS_JumpHeightThreshold(double value);
void CS_JumpHorizontalSpeedFactor(double value);
