// The phone and its store: input options, accounts, device, analytics.
#pragma once

#include <string>

namespace zq {

void CS_SetJoystickHideOnRelease(bool hide);
void CS_SetVoiceChs2Cht(bool convert);

// The distribution channel, a value of EPlatformType.
int CS_GetPlatformId();

void CS_OnTalkingDataEvent(const std::string& event);
void CS_TrackEventAppsFlyer(const std::string& event, const std::string& values);

// ---- the store
int CS_GetSdkAccountType();
void CS_Logout();
// An order is recorded, then paid in the store. The outcome comes as a store event.
void CS_OnChargeRequest(const std::string& order, const std::string& rechargeId, double price,
                        const std::string& currency, int gold);
void CS_Pay(const std::string& order, const std::string& price, const std::string& title,
            const std::string& extra);
void CS_OnChargeSuccess(const std::string& order);
// `command` is of ESdkCommand.
void CS_SdkCommand(int command, const std::string& argument);

// ---- the store's account
int CS_GetSubPlatformId();
bool CS_IsLoginSDK();
// 0 for the channel's own way to log in, 1 to 3 for those the player can choose from. The outcome comes as a
// store event.
void CS_LoginSDK(int kind);
std::string CS_GetSdkUserId();
std::string CS_GetSdkUserName();
std::string CS_GetSdkToken();
// The role as a text of eight fields, or as an object where a store takes those.
void CS_SetRoleGameInfo(const std::string& text);
void CS_CreateRole(const std::string& json);
void CS_EnterWorld(const std::string& json);

// ---- the device
std::string CS_GetCurrentVersion();
// A text for a kind of EDeviceInfo; "-1" for the state of a network that isn't there.
std::string CS_GetDeviceInfo(int kind);
std::string CS_GetDeviceDesc();
std::string CS_GetDeviceModel();
double CS_GetBatteryPercent();  // from 0 to 1
// Pauses and vibrations in turn, in milliseconds, joined by ";".
void CS_PhoneVibrate(const std::string& pattern);

// ---- sharing
void CS_ShareMsg(const std::string& appTitle, const std::string& title, const std::string& content,
                 const std::string& picture);
void CS_OpenFacebook(const std::string& address);

}  // namespace zq
