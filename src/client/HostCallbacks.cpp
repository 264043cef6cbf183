// What the host reports of the player and the store, and two notices of the servers.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQCsvCollection.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQNewEvent.h"
#include "chat/ZQChat.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "host/Effects.h"
#include "host/Platform.h"
#include "login/ZQLogin.h"
#include "login/uilogin.h"
#include "login/uinotice.h"
#include "login/uisetting.h"
#include "mainscreen/uiserverlevelinfo.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/other_protocol.h"
#include "protocol/player_protocol.h"
#include "relation/ZQPhotoManager.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/skill.enums.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQTask.h"
#include "task/task.enums.h"
#include "team/ZQTeamFollow.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"
#include "world/uiphoto.h"

namespace zq {
namespace {
constexpr int kClickGroundEffect = 10014;
}  // namespace

// Steering by hand overrides what else may be moving or holding the player, so the path, the
// collecting and the auto combat are cut before photo mode hears of it.
void ZQGameManager::onJoystick() {
  ZQActorMain::Instance().cutPathFind();
  ZQTask::Instance().stopCollect();
  // A help that waits for some other input stays open.
  if (const auto* help = ZQNoviceManager::Instance().csvHelp; help && help->iHelpType == EHelpType::eJoystick)
    ZQNoviceManager::Instance().closeHelp(true);
  ZQAutoCombat::Instance().cut(ECutAutoReason::MoveByJoyStick);
  uiphoto::Instance().onJoystick();
}

// Actor 0 means the ground was hit. An id that finds no actor does nothing, and the ground moves
// the player only with nScreenClickMove at 1, but setKickOffStartTime is reached in all these
// cases. The height of the point isn't used.
void ZQGameManager::onGameWorldClick(std::int64_t actor, double x, double, double z) {
  if (actor != 0) {
    if (ZQActor* clicked = findActor(actor)) onActorClick(*clicked);
  } else if (ZQConfig::Instance().nScreenClickMove == 1) {
    // Someone following a team gets a notice instead of a path. Auto combat is cut either way.
    if (ZQTeamFollow::Instance().isWork()) {
      notify("teamfollow_noclick");
    } else {
      ZQTask::Instance().stopCollect();
      ZQActorMain::Instance().cutPathFind();
      ZQActorMain::Instance().findPathPos(x, z);
      // The old effect has to be stopped before its id is overwritten, as the id is what
      // CS_StopEffect needs to find it.
      if (_nClickGroundEffectID > 0) CS_StopEffect(_nClickGroundEffectID);
      _nClickGroundEffectID = CS_PlayEffectOnGround(kClickGroundEffect, x, z, 1);
    }
    ZQAutoCombat::Instance().cut(ECutAutoReason::MoveByClickScreen);
  }
  ZQDrovNetwork::Instance().setKickOffStartTime();
}

// The early returns leave the selection as it was: for the player himself, for a dead monster, and
// for one that has no row or whose row turns the selection effect off. An actor that is neither
// monster nor NPC is just selected.
void ZQGameManager::onActorClick(ZQActor& actor) {
  if (actor.isMain()) return;
  if (actor.isMonster()) {
    const auto& monster = static_cast<const ZQActorMonster&>(actor);
    const auto* row = monster.getDataCsv();
    if (!row || !row->bIsSelectionEffectShow || monster.isDead()) return;
    // Collecting needs both: a monster of the collection kind and a collection row for its id.
    // Without the row it is still selected.
    if (monster.isCollection() && ZQCsvCollectionManager::Instance().getDataByMonsterID(monster.getCsvID()))
      ZQPlayerSkill::Instance().doCollection(actor.getID());
  } else if (actor.isNpc()) {
    ZQActorMain::Instance().cutPathFind();
    ZQActorMain::Instance().findPathCsv(actor.getCsvID(), EDstCharType::NPC, true);
  }
  ZQActorMain::Instance().setSelectActorID(actor.getID());
}

void ZQGameManager::onKeyEvent(int key, bool pressed) {
  // Letting go of the key does nothing, so one stroke gives one jump.
  if (key == ZQConstants::KeyCodeSpace && pressed) ZQActorMain::Instance().jump();
}

void ZQGameManager::onVoiceEvent(int result, const std::string& value1, const std::string& value2) {
  ZQChat::Instance().onVoiceEvent(result, value1, value2);
}
void ZQGameManager::onVoiceVolume(double volume) { print("onVoiceVolume " + numberText(volume)); }

void ZQGameManager::onApplicationPause(bool paused) {
  if (paused) ZQChat::Instance().onAppLeave();
  const bool inWorld = ZQLogin::Instance().isEnterWorld();
  // The exchange hands out the stored time and puts in the new one, which is 0 unless this is a
  // pause in the world. Paused at 1000 and resumed at 1400, since is 1000 and 400 is held against
  // the limit.
  const double now = serverTime(), since = std::exchange(fPausedTime, paused && inWorld ? now : 0);
  // A since of 0 means no pause in the world came before, so a resume on its own never leads to
  // the login. An absence of exactly the limit is still allowed.
  if (paused || !inWorld || since <= 0 || now - since <= ZQConstants::PausedQuitToLoginTime) return;
  ZQLogin::Instance().quitToLogin();
  // The login screen opens with the announcement, which this player has seen.
  uinotice::Instance().SetShow(false);
}

// The text is a code with an optional argument behind a semicolon: "7;abc" gives the code 7 and
// the argument "abc", and further pieces are ignored. A text that doesn't start with a whole
// number is printed and dropped, and a code without a case below does nothing.
void ZQGameManager::onEventFromSdk(const std::string& text) {
  // What follows the code may be a token.
  print("onEventFromSdk " + text.substr(0, text.find(';')));
  const auto parts = split(text, ";");
  const auto code = parts.empty() ? std::nullopt : toInteger(parts[0]);
  if (!code) return;
  const auto argument = parts.size() > 1 ? std::optional(parts[1]) : std::nullopt;
  const int platform = CS_GetPlatformId();
  ZQLogin& login = ZQLogin::Instance();
  switch (*code) {
    case ESdkEventFromSdk::LoginSuccess:
      CS_OnTalkingDataEvent("DrovSdkLoginSuccess");
      if (platform == EPlatformType::EPlatformType_Velmara) CS_TrackEventAppsFlyer("af_login", "");
      // Kept before connectServer is called below, so that the login already has it by then.
      if (platform == EPlatformType::EPlatformType_HUAWEI) login.huawei_ts = argument;
      // On this platform the login screen is only refreshed and no connection is started here; all
      // others connect at once.
      if (platform == EPlatformType::EPlatformType_YYB)
        uilogin::Instance().refresh();
      else
        login.connectServer();
      break;
    case ESdkEventFromSdk::LoginFailed:
      login.quitToLogin();
      break;
    case ESdkEventFromSdk::LoginOut:
      login.onLogoutSDK();
      break;
    case ESdkEventFromSdk::PaySuccess: {
      // The event's own argument isn't used for a payment. The order and the tracking text are the
      // last ones that ZQAwardRecharge holds.
      const ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
      CS_OnChargeSuccess(recharge.nLastPayOrderid);
      if (platform == EPlatformType::EPlatformType_Velmara)
        CS_TrackEventAppsFlyer("af_purchase", recharge.strLastAppsFlyer);
      notify("recharge_paysuccess");
      break;
    }
    case ESdkEventFromSdk::PayFailed:
      notify("recharge_payfailed");
      break;
    case ESdkEventFromSdk::PayCancel:
      notify("recharge_paycancel");
      break;
    case ESdkEventFromSdk::PayOrderError:
      notify("recharge_payordererror");
      break;
    case ESdkEventFromSdk::PhotoCropped:
      ZQPhotoManager::Instance().onPhotoCropped(argument.value_or(""));
      break;
    case ESdkEventFromSdk::PhotoUplaoded:
      ZQPhotoManager::Instance().onPhotoUpload();
      break;
    case ESdkEventFromSdk::BindSuccess:
      // The type is read anew from the host and set before the refresh, so the settings screen can
      // draw the new one.
      login.setSdkAccountType(CS_GetSdkAccountType());
      uisetting::Instance().refresh();
      break;
    case ESdkEventFromSdk::TokenInvalid:
      // Nothing is logged out yet; that waits for the player's answer, which arrives in
      // callbackTokenInvalid.
      uimessagebox::Instance().show(gameText("login_token_invalid"),
                                    [this](int answer) { callbackTokenInvalid(answer); });
      break;
  }
}

void ZQGameManager::callbackTokenInvalid(int answer) {
  // Any other answer leaves the player logged in as he was.
  if (answer == UIConstants::Answer_OK) CS_Logout();
}

void ZQGameManager::doSdkCommand(int command, const std::string& argument) {
  CS_SdkCommand(command, argument);
}

void ZQGameManager::reqServerLevel() { send(ServerlevelReqC2G()); }

void ZQGameManager::onErrorNtfM2C(const ErrorNtfM2C& msg) {
  // A text sent by the server wins over the one looked up by the result code.
  uinotification::Instance().addText(msg.has_text() ? msg.text() : ZQCommon::getSysErrorText(msg.result()));
}

void ZQGameManager::onServerlevelNtfG2C(const ServerlevelNtfG2C& msg) {
  // Level and day are both set before the screen is redrawn and the two checks run, so that none
  // of these works with the values of before.
  ZQGameClient::Instance().setServerLevel(msg.serverlevel());
  ZQGameClient::Instance().setServerDay(msg.serverday());
  uiserverlevelinfo::Instance().showOrRedraw();
  ZQAwardRecharge::Instance().checkWork();
  ZQNewEvent::Instance().checkRedpoint();
}

}  // namespace zq
