// The phone and its store: input options, accounts, device, analytics.
#pragma once

#include <string>

void CS_SetJoystickHideOnRelease(bool hide);
void CS_SetVoiceChs2Cht(bool convert);

// The distribution channel, a value of EPlatformType.
int CS_GetPlatformId();

void CS_OnTalkingDataEvent(const std::string& event);
