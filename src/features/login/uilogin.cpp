/*
 * Prepares ZQLogin for a login and passes the buttons on to it. refresh copies the remembered
 * account, server and platform from ZQUserConfig into ZQLogin's fields and decides which group of
 * controls shows. The text fields write into those same ZQLogin fields. When bIsOffline is set,
 * the windows login button skips the login and enters a map directly through startOffline.
 */
#include "login/uilogin.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "common/Text.h"
#include "common/TimerManager.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "host/Platform.h"
#include "login/ZQCreateRole.h"
#include "login/ZQLogin.h"
#include "login/ZQServerList.h"
#include "login/ZQUserConfig.h"
#include "login/uinotice.h"
#include "login/uiserverlist.h"
#include "login/uiupdate.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uinotification.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kDelayLogicTime = 0.5;
constexpr int kOfflineRoleID = 1111111;
constexpr int kOfflineMap = 1;
}  // namespace

void uilogin::show() { showOrRedraw(); }

void uilogin::refresh() {
  ZQLogin& login = ZQLogin::Instance();
  const ZQUserConfig& settings = ZQUserConfig::Instance();
  login.strTestUser = settings.getLastAccountName();
  // A recommended one stays for the run: a role may have been made there that never entered the world.
  if (const std::string last = settings.getLastServerName(); !isNullorEmpty(last)) login.strServerName = last;
  login.iWindowsDummyPlatformID = settings.getLastWindowsDummyPlatformID();
  const auto& recommended = ZQServerList::Instance().listRecommend;
  // Draws a server only if neither the settings nor this run has named one. With three recommended
  // the call is randomInt(0, 2); with none the name stays empty.
  if (isNullorEmpty(login.strServerName) && !recommended.empty())
    login.strServerName = recommended[randomInt(0, static_cast<int>(recommended.size()) - 1)];
  // The callback holds this screen, which must therefore still exist half a second later.
  TimerManager::Instance().addTimer([this] { delayLogic(); }, kDelayLogicTime);
  if (uiupdate::Instance().IsShow()) uiupdate::Instance().close();

  const bool developer = ZQLogin::isDeveloperClient();
  const bool chooseLogin = !developer && CS_GetPlatformId() == EPlatformType::EPlatformType_YYB;
  // Exactly one of the three groups shows. A developer client has chooseLogin false and so
  // loggedIn true, which leaves the windows group. On YYB without an SDK login, loggedIn is false
  // and the choice of login type shows. Otherwise it is the phone group. The back button follows
  // chooseLogin alone, so on YYB it shows before and after the SDK login.
  const bool loggedIn = !chooseLogin || CS_IsLoginSDK();
  _button_back->SetActive(chooseLogin);
  _group_loginwindows->SetActive(developer);
  _group_loginphone->SetActive(!developer && loggedIn);
  _group_logintype->SetActive(!loggedIn);
  if (developer) {
    _inputfield_testaccount->SetText(login.strTestUser);
    _inputfield_platform->SetText(std::to_string(login.iWindowsDummyPlatformID));
  }
  refreshServerName();
  _text_versionnew->SetPureText(CS_GetCurrentVersion());
}

void uilogin::refreshServerName() {
  if (!IsShow()) return;
  // Both labels are set whichever group is showing, so this does not depend on the choice made in
  // refresh.
  _text_serverwindows->SetPureText(ZQLogin::Instance().strServerName);
  _text_serverphone->SetPureText(ZQLogin::Instance().strServerName);
}

void uilogin::delayLogic() { ZQCreateRole::Instance().resetState(); }

void uilogin::onbutton_notice(const UIObject&) { uinotice::Instance().SetShow(true); }

void uilogin::onbutton_loginwindows(const UIObject&) {
  // Reads both fields again at the press, so the login does not depend on their own handlers
  // having run since the last edit.
  oninputfield_testaccount(_inputfield_testaccount);
  oninputfield_platform(_inputfield_platform);
  if (ZQConfig::Instance().bIsOffline) return startOffline();
  ZQLogin::Instance().loginSDK();
}

void uilogin::startOffline() {
  // The main screen draws the role as soon as it shows.
  ZQActorManager::Instance().createActorMain(kOfflineRoleID);
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  // Comes after createActorMain, since the position is set on the main actor.
  ZQActorMain::Instance().syncPos({6, 22});
  ZQSceneManager::Instance().changeMap(kOfflineMap);
  uinotification::Instance().addText("Offline Mode Offline Mode Offline Mode Offline Mode Offline Mode ");
}

void uilogin::onbutton_serverwindows(const UIObject&) { uiserverlist::Instance().SetShow(true); }
void uilogin::onbutton_serverphone(const UIObject&) { uiserverlist::Instance().SetShow(true); }
void uilogin::onbutton_loginphone(const UIObject&) { ZQLogin::Instance().loginSDK(); }

void uilogin::onbutton_back(const UIObject&) {
  print("uilogin.onbutton_back");
  ZQLogin::Instance().logoutSDK();
}
void uilogin::onbutton_typetourist(const UIObject&) { ZQLogin::Instance().loginSDKOnly(3); }
void uilogin::onbutton_typewebchat(const UIObject&) { ZQLogin::Instance().loginSDKOnly(2); }
void uilogin::onbutton_typeqq(const UIObject&) { ZQLogin::Instance().loginSDKOnly(1); }

void uilogin::oninputfield_testaccount(const UIObject& field) {
  ZQLogin::Instance().strTestUser = field->GetText();
}
// A text that is no number leaves the platform as it was.
void uilogin::oninputfield_platform(const UIObject& field) {
  int& platform = ZQLogin::Instance().iWindowsDummyPlatformID;
  // With the platform at 3, the text 12 makes it 12 and the text abc leaves it at 3.
  platform = toInteger(field->GetText()).value_or(platform);
}

}  // namespace zq
