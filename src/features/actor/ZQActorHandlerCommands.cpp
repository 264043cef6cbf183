// Carriers, revival, looks and names, hugs and kisses, and what the server tells the client to do.
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPlayer.h"
#include "actor/uihug.h"
#include "arena/uipvpkill.h"
#include "chat/ZQChat.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "equip/ZQLegendWeapon.h"
#include "equip/uilegendweapon.h"
#include "host/Scene.h"
#include "item/ZQRecycle.h"
#include "item/uidrug.h"
#include "login/uiplayerchangename.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartnerstar.h"
#include "protocol/common_define.h"
#include "protocol/common_protocol.h"
#include "protocol/ectype_protocol.h"
#include "protocol/fashion_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/player_protocol.h"
#include "skill/ZQAutoCombat.h"
#include "skill/uirevive.h"
#include "task/ZQNoviceManager.h"
#include "team/ZQTeamFollow.h"
#include "ui/ZQCloseUIAction.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uiboardleft.h"
#include "ui/uimessageboxcountdown.h"
#include "ui/uinotification.h"
#include "ui/uinotificationboard.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kInvitationTime = 10;
constexpr int kPartnerStarHelp = 680;

}  // namespace

void ZQActorHandler::onEnterVehiclePlayerG2C(const EnterVehiclePlayerG2C& msg) {
  const std::int64_t id = msg.playerinfo().fighterdata().characterdata().id().value();
  // The actor has to exist before it can be put on the carrier. A player already known is not
  // entered a second time.
  if (!findActor(id)) onPlayerEnter(msg.playerinfo());
  CS_SetActorOnCarrier(id, msg.vehicleid());
}

// Entering a stage and a later status change hand over the same two things, the vehicle list and
// the server time, so both end in the same call.
void ZQActorHandler::onEnterStageVehicleInfoG2C(const EnterStageVehicleInfoG2C& msg) {
  ZQSceneManager::Instance().setCarrierData(msg.vehiclelist(), msg.servertime().toNumber());
}

void ZQActorHandler::onVehicleStatusNtfG2C(const VehicleStatusNtfG2C& msg) {
  ZQSceneManager::Instance().setCarrierData(msg.vehiclelist(), msg.servertime().toNumber());
}

void ZQActorHandler::onResetAllChannelNtfG2C(const ResetAllChannelNtfG2C&) { CS_ChannelReset(); }

void ZQActorHandler::onCharReliveNtfG2C(const CharReliveNtfG2C& msg) {
  ZQActor* actor = findActor(msg.charid());
  // An actor the client doesn't hold has nothing to revive, and the revive dialog stays as it is.
  if (!actor) return;
  if (actor->isMain()) uirevive::Instance().SetShow(false);
  // No HP is read from the message: the actor gets the maximum it holds on the client, and gets it
  // before relive runs.
  actor->setHP(actor->getHPMax());
  actor->relive();
}

void ZQActorHandler::onReliveCostNtfG2C(const ReliveCostNtfG2C& msg) {
  player().setReliveCost(msg.relivecost());
}

void ZQActorHandler::onChangeReliveTimesNtfG2C(const ChangeReliveTimesNtfG2C& msg) {
  player().setReliveTimes(msg.relivetimes());
}

void ZQActorHandler::onPlayerAvatarChangeNtfG2C(const PlayerAvatarChangeNtfG2C& msg) {
  // The cast takes the result of the search as it is, so an id that leads to no player changes
  // nothing.
  if (ZQActorPlayer* actor = asPlayer(findActor(msg.playerid()))) actor->setFashionByPlayerAvatar(msg.data());
}

void ZQActorHandler::onRoleAvatarNtfG2C(const RoleAvatarNtfG2C& msg) {
  player().setFashionByPlayerAvatar(msg.data());
}

void ZQActorHandler::onStatusTitleNtfG2C(const StatusTitleNtfG2C& msg) {
  if (ZQActorPlayer* actor = asPlayer(findActor(msg.playerid()))) actor->setStatusTitleID(msg.id());
}

void ZQActorHandler::onPvpPlayerFactionNtfG2C(const PvpPlayerFactionNtfG2C& msg) {
  player().setPvpFaction(msg.faction());
}

void ZQActorHandler::onChangeNameAckG2C(const ChangeNameAckG2C& msg) {
  if (msg.result() != EMsgResult::ZQ_MSG_RESULT_SUCCESS)
    return uinotification::Instance().addText(ZQCommon::getMsgResultText(msg.result()));
  // The id decides whose name changes, and it may be another player's. Only the main player's own
  // change closes the rename dialog and shows the success text.
  ZQActor* actor = findActor(msg.playerid());
  if (!actor) return;
  actor->setName(msg.name());
  if (actor->isMain()) {
    if (uiplayerchangename::Instance().IsShow()) uiplayerchangename::Instance().SetShow(false);
    notify("actormain_changenamesuccess");
  }
}

// Only shows the text for the result. The actor's name changes in onChangeNameAckG2C.
void ZQActorHandler::onChangeNameAckA2C(const ChangeNameAckA2C& msg) {
  uinotification::Instance().addText(ZQCommon::getMsgResultText(msg.result()));
}

void ZQActorHandler::onChangeNameCostNtfG2C(const ChangeNameCostNtfG2C& msg) {
  // Stored before the dialog is told, so that a cost it reads from the player is the new one.
  player().iRenameCost = msg.cost();
  uiplayerchangename::Instance().showAnswer();
}

void ZQActorHandler::onInteractReqG2C(const InteractReqG2C& msg) {
  const bool hug = msg.action() == EPlayerInteractType::EPlayerInteractType_Hug;
  // Only a hug or a kiss can be asked for. Another action opens no box, and no answer is sent for
  // it.
  if (!hug && msg.action() != EPlayerInteractType::EPlayerInteractType_Kiss) return;
  // The first part of the text keys: a hug reads interact_hug_title and interact_hug_content, a
  // kiss the same two with interact_kiss_.
  const std::string key = hug ? "interact_hug_" : "interact_kiss_";
  // The box answers after this method has returned, so the callback keeps copies of the id and the
  // action and nothing that points into the message. It also keeps this, so the handler has to
  // outlive the box.
  const std::int64_t inviter = msg.inviterid().value();
  uimessageboxcountdown::Instance().showContent(
      gameText(key + "title"), gameText(key + "content", defuse(msg.invitername())), kInvitationTime,
      [this, inviter, action = msg.action()](int answer) { onCallbackInteract(answer, inviter, action); },
      false);
}

void ZQActorHandler::onCallbackInteract(int answer, std::int64_t inviter, int action) {
  // Whatever isn't OK counts as a refusal and is sent as one, with the action that was asked for.
  if (answer != UIConstants::Answer_OK)
    return player().reqInteractRes(inviter, EPlayerInteractResult::EPlayerInteractResult_Reject, action);
  // Climbing is checked when the answer comes, since either of the two may have started while the
  // box was open. An inviter who isn't found doesn't stand in the way of agreeing.
  const ZQActor* other = findActor(inviter);
  if (player().isClimbing() || (other && other->isClimbing())) return notify("uicheckfriend_isclimbing");
  player().reqInteractRes(inviter, EPlayerInteractResult::EPlayerInteractResult_Agree, action);
}

// Three cases share this notice: a hug ties the two together, a kiss leaves the hug state alone,
// and any other action ends a hug. Either of the two may be unknown here, so each is checked on
// its own.
void ZQActorHandler::onInteractNtfG2C(const InteractNtfG2C& msg) {
  ZQActor* inviter = findActor(msg.inviterid());
  ZQActor* target = findActor(msg.targetid());
  const bool mine = (inviter && inviter->isMain()) || (target && target->isMain());
  const bool hug = msg.action() == EPlayerInteractType::EPlayerInteractType_Hug;
  const bool kiss = msg.action() == EPlayerInteractType::EPlayerInteractType_Kiss;
  if (hug) {
    // Each side stores the other's id, taken from the message, so the one who is here is set even
    // if the other isn't found.
    if (inviter) inviter->setHugging(msg.targetid().value());
    if (target) target->setHugged(msg.inviterid().value());
  } else if (!kiss) {
    if (inviter) inviter->stopHug();
    if (target) target->stopHug();
  }
  // Has to come after the hug state was set or ended above, because isInteracting decides whether
  // the dialog opens or closes. The return also keeps the player's own hug out of the chat lines
  // below; the player's own kiss goes on to them.
  if (mine && !kiss)
    return player().isInteracting() ? uihug::Instance().show() : uihug::Instance().SetShow(false);

  // The distance is measured to the inviter alone, so the target may stand farther away. Both must
  // be found, since the line names both.
  const double range = ZQConfig::Instance().fInteractNoticeDist;
  if ((hug || kiss) && inviter && target && (player().getPos() - inviter->getPos()).length() <= range)
    ZQChat::Instance().addChatData(
        gameText(hug ? "interact_hug_notice" : "interact_kiss_notice", ZQChat::plainName(inviter->getName()),
                 ZQChat::plainName(target->getName())),
        EChatChannel::EChatChannel_Stage);
}

void ZQActorHandler::onInteractResG2C(const InteractResG2C& msg) {
  if (msg.result() == EPlayerInteractResult::EPlayerInteractResult_Success) return;
  // The name of the result doubles as the key of its text. A value without a name shows nothing,
  // and success was sorted out before.
  if (const auto key = EPlayerInteractResult::members().name(msg.result())) notify(*key);
}

void ZQActorHandler::onOpenUINtfG2C(const OpenUINtfG2C& msg) {
  // Screens tell a parameter that is missing from one that is 0.
  ZQOpenUIAction::Arguments arguments;
  // The screen tells the arguments apart by place, so param is added even when only param1 was
  // sent. With param1 = 5 alone the list holds the default of param and then 5; with neither it
  // stays empty.
  if (msg.has_param() || msg.has_param1()) arguments.push_back(msg.param());
  if (msg.has_param1()) arguments.push_back(msg.param1());
  ZQOpenUIAction::Instance().openUI(msg.id(), arguments);
}

void ZQActorHandler::onCloseUINtfG2C(const CloseUINtfG2C& msg) {
  ZQCloseUIAction::Instance().closeUI(msg.id());
}

void ZQActorHandler::onCloseNoticeBoardNtfG2C(const CloseNoticeBoardNtfG2C&) {
  uinotificationboard::Instance().SetShow(false);
  uiboardleft::Instance().SetShow(false);
}

// Kills and assists share one dialog, and the flag tells it which of them to show: true here,
// false for the assist below.
void ZQActorHandler::onCharHoldKillAckG2C(const CharHoldKillAckG2C&) { uipvpkill::Instance().show(true); }
void ZQActorHandler::onCharHoldAssistAckG2C(const CharHoldAssistAckG2C&) {
  uipvpkill::Instance().show(false);
}

void ZQActorHandler::onAutoAttackSwitchNtfG2C(const AutoAttackSwitchNtfG2C& msg) {
  // Only the value 1 starts auto combat. Any other value stops it and tells the team follow that
  // fighting is forbidden.
  if (msg.isopen() == 1) return ZQAutoCombat::Instance().start();
  ZQAutoCombat::Instance().stop();
  ZQTeamFollow::Instance().onFightForbidden();
}

void ZQActorHandler::onChangeMapByFollowAckM2C(const ChangeMapByFollowAckM2C& msg) {
  notifySysError(msg.ret());
  // The follow ends whatever the result was, not only after an error.
  ZQTeamFollow::Instance().stop();
}

void ZQActorHandler::onSectWarShowPlayerNtfG2C(const SectWarShowPlayerNtfG2C& msg) {
  // The ids are added to those already there; this notice takes none out.
  for (const Int64& id : msg.playerid()) ZQActorManager::Instance().addDontShieldActor(id.value());
}

void ZQActorHandler::onRoleSettingsNtfG2C(const RoleSettingsNtfG2C& msg) {
  // The list may hold any number of settings in any order, and types not tested here pass without
  // effect. A test for a new type belongs above the continue, which skips the rest of the round.
  for (const RoleSettingsData& setting : msg.settingsinfo()) {
    if (setting.type() == ERoleSettings::eRoleSettings_AutoDecompose)
      ZQRecycle::Instance().bAutoDecompose = setting.value() > 0;
    if (setting.type() == ERoleSettings::eRoleSettings_PartnerStarFirstNovice) {
      // This flag runs the other way from the one above: 0 means the help hasn't been seen yet, so
      // 0 gives true and 1 gives false.
      ZQPartnerManager::Instance().bFirstNoviceHelp = setting.value() == 0;
      if (uipartnerstar::Instance().IsShow()) ZQNoviceManager::Instance().showHelp(kPartnerStarHelp);
    }
    // What was seen once doesn't become new again.
    bool& firstOpen = ZQLegendWeapon::Instance().bFirstOpen;
    // While the flag is still true, a value of 1 makes it false and refreshes an open dialog. A 0
    // that arrives later ends here, because the flag is already false.
    if (setting.type() != ERoleSettings::eRoleSettings_LengedWeaponCartoon || !firstOpen) continue;
    firstOpen = setting.value() == 0;
    if (uilegendweapon::Instance().IsShow()) {
      uilegendweapon::Instance().refresh();
      uilegendweapon::Instance().showHelp();
    }
  }
}

// Sends 1, which onRoleSettingsNtfG2C reads as already seen for the settings it compares with 0.
// The flags held on the client don't change here.
void ZQActorHandler::reqSetFirstTimeFlag(int setting) {
  SetRoleSettingsNtfC2G ntf;
  ntf.set_settingstype(setting);
  ntf.set_value(1);
  send(ntf);
}

void ZQActorHandler::onSendAutoRestoreItemSettingAckG2C(const SendAutoRestoreItemSettingAckG2C& msg) {
  // The player keeps only the first HP item, while the dialog gets the whole setting.
  player().setDrugItemID(msg.setting().hprestoreid1());
  uidrug::Instance().showSetting(msg.setting());
}

void ZQActorHandler::onSendAutoRestoreItemColdDownNtfG2C(const SendAutoRestoreItemColdDownNtfG2C& msg) {
  uidrug::Instance().setHPCD1(msg.hp1itemcolddown());
  uidrug::Instance().setHPCD2(msg.hp2itemcolddown());
}

}  // namespace zq
