#include "headless/HeadlessPhone.h"

#include "core/ZQGameManager.h"
#include "core/core.enums.h"
#include "headless/HeadlessHost.h"
#include "host/Effects.h"
#include "host/Graphics.h"
#include "host/Platform.h"

namespace {
HeadlessPhone& phone() { return HeadlessPhone::Instance(); }
void report(int event) {
  HeadlessHost::Instance().later(
      0, [event] { ZQGameManager::Instance().onEventFromSdk(std::to_string(event)); });
}
}  // namespace

int CS_GetSubPlatformId() { return 0; }
bool CS_IsLoginSDK() { return phone().loggedIn; }
void CS_LoginSDK(int kind) {
  phone().loginKind = kind;
  phone().loggedIn = phone().acceptLogin;
  report(phone().acceptLogin ? ESdkEventFromSdk::LoginSuccess : ESdkEventFromSdk::LoginFailed);
}
void CS_Logout() {
  HeadlessHost::Instance().store.push_back("Logout");
  if (std::exchange(phone().loggedIn, false)) report(ESdkEventFromSdk::LoginOut);
}
std::string CS_GetSdkUserId() { return phone().userId; }
std::string CS_GetSdkUserName() { return phone().userName; }
std::string CS_GetSdkToken() { return phone().token; }
void CS_SetRoleGameInfo(const std::string& text) { phone().roleInfo.push_back(text); }
void CS_CreateRole(const std::string&) {}
void CS_EnterWorld(const std::string&) {}

std::string CS_GetCurrentVersion() { return "1.0.0"; }
std::string CS_GetDeviceInfo(int kind) {
  if (kind == EDeviceInfo::NETSTATE) return phone().network ? "1" : "-1";
  return "device" + std::to_string(kind);
}
std::string CS_GetDeviceDesc() { return "terminal client"; }
std::string CS_GetDeviceModel() { return phone().model; }
double CS_GetBatteryPercent() { return phone().battery; }
void CS_ShareMsg(const std::string&, const std::string&, const std::string&, const std::string& picture) {
  phone().shared.push_back(picture);
}
void CS_OpenFacebook(const std::string& address) { phone().opened.push_back(address); }

void CS_SetMusicOn(bool on) { phone().music = on; }
void CS_SetSoundOn(bool on) { phone().sound = on; }
void CS_SetSceneGraphic(int level) { phone().sceneLevel = level; }
void CS_SetUIGraphicLevel(int) {}
void CS_SetUIActorGraphic(int) {}
std::pair<int, int> CS_GetScreenSize() { return {phone().screenWidth, phone().screenHeight}; }
void CS_SetScreenResolution(int width, int height, bool) {
  phone().width = width;
  phone().height = height;
}
