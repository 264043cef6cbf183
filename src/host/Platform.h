// The phone and its store: input options, accounts, device, analytics.
#pragma once

#include <string>

void CS_SetJoystickHideOnRelease(bool hide);
void CS_SetVoiceChs2Cht(bool convert);

// The distribution channel, a value of EPlatformType.
int CS_GetPlatformId();

void CS_OnTalkingDataEvent(const std::string& event);
void CS_TrackEventAppsFlyer(const std::string& event, const std::string& values);

// ---- the store
int CS_GetSdkAccountType();
void CS_Logout();
void CS_OnChargeSuccess(const std::string& order);
// `command` is of ESdkCommand.
void CS_SdkCommand(int command, const std::string& argument);
