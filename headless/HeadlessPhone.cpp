/*
 * Answers the platform calls from the fields of HeadlessPhone, which a caller sets beforehand, and
 * records there what the logic asked for. Outcomes of login, logout, payment and photos return
 * through report, which hands them to ZQGameManager from a later tick, so the logic doesn't get
 * them while still inside its own call.
 */
#include "headless/HeadlessPhone.h"

#include "core/ZQGameManager.h"
#include "core/core.enums.h"
#include "headless/HeadlessHost.h"
#include "host/Effects.h"
#include "host/Graphics.h"
#include "host/Photos.h"
#include "host/Platform.h"

namespace zq {
namespace {
HeadlessPhone& phone() { return HeadlessPhone::Instance(); }
// Builds the event text: the number alone, or the number, a semicolon and the argument.
void report(int event, const std::string& argument = {}, double seconds = 0) {
  const std::string text = std::to_string(event) + (argument.empty() ? "" : ";" + argument);
  HeadlessHost::Instance().later(seconds, [text] { ZQGameManager::Instance().onEventFromSdk(text); });
}
}  // namespace

int CS_GetSubPlatformId() { return 0; }
bool CS_IsLoginSDK() { return phone().loggedIn; }
void CS_LoginSDK(int kind) {
  phone().loginKind = kind;
  // Set before the report arrives, so CS_IsLoginSDK already answers with the outcome. A refused
  // login also ends an earlier one.
  phone().loggedIn = phone().acceptLogin;
  report(phone().acceptLogin ? ESdkEventFromSdk::LoginSuccess : ESdkEventFromSdk::LoginFailed);
}
void CS_Logout() {
  HeadlessHost::Instance().store.push_back("Logout");
  // The request is recorded either way, but LoginOut is reported just when somebody was logged in.
  if (std::exchange(phone().loggedIn, false)) report(ESdkEventFromSdk::LoginOut);
}
std::string CS_GetSdkUserId() { return phone().userId; }
std::string CS_GetSdkUserName() { return phone().userName; }
std::string CS_GetSdkToken() { return phone().token; }
void CS_SetRoleGameInfo(const std::string& text) { phone().roleInfo.push_back(text); }
void CS_CreateRole(const std::string&) {}
void CS_EnterWorld(const std::string&) {}

void CS_OnChargeRequest(const std::string& order, const std::string& rechargeId, double price,
                        const std::string& currency, int gold) {
  // Replaces the whole record, so the texts that CS_Pay adds must come after this call.
  phone().orders[order] = {.rechargeId = rechargeId, .currency = currency, .price = price, .gold = gold};
}
void CS_Pay(const std::string& order, const std::string& price, const std::string& title,
            const std::string& extra) {
  // Creates the order if CS_OnChargeRequest hasn't, with price and gold left at 0.
  HeadlessPhone::Order& paid = phone().orders[order];
  paid.priceText = price;
  paid.title = title;
  paid.extra = extra;
  const int outcome = phone().payOutcome.value_or(ESdkEventFromSdk::PaySuccess);
  report(outcome, {}, phone().payDelay);
  // Runs at once, whatever payDelay is, so the servers' side hears of the payment before the
  // client does.
  if (phone().onPay) phone().onPay(order, outcome == ESdkEventFromSdk::PaySuccess);
}

void CS_GenPhoto(int source) {
  phone().photoSource = source;
  // With an empty photo the player gave up, and the logic gets no event.
  if (!phone().photo.empty()) report(ESdkEventFromSdk::PhotoCropped, phone().photo);
}
void CS_UploadPhoto(const std::string& path, const std::string& name, const std::string&) {
  phone().uploads[name] = path;
  report(ESdkEventFromSdk::PhotoUplaoded);
}
// Records the request; no file is written and no event follows.
void CS_DownloadPhoto(const std::string& url, const std::string& path) { phone().downloads[url] = path; }

void CS_PhoneVibrate(const std::string& pattern) { phone().vibrations.push_back(pattern); }
std::string CS_GetCurrentVersion() { return "1.0.0"; }
std::string CS_GetDeviceInfo(int kind) {
  // The network state is text here: "1" for connected, "-1" for not.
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
// Changes the drawn size and leaves the screen size that CS_GetScreenSize gives.
void CS_SetScreenResolution(int width, int height, bool) {
  phone().width = width;
  phone().height = height;
}

}  // namespace zq
