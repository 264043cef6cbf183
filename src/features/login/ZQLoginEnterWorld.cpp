// The answer that puts the role into the world, and leaving it again.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "arena/ZQArena.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/core.enums.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Actors.h"
#include "host/Platform.h"
#include "item/ZQPackageMain.h"
#include "league/ZQLeague.h"
#include "login/ZQGameSetting.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "relation/ZQMarriage.h"
#include "shared/ZQRPManager.h"
#include "skill/ZQAutoCombat.h"
#include "task/uitaskarea.h"
#include "team/ZQTeamFollow.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"
#include "ui/uinotification.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

namespace zq {

// A refusal shows its reason and sends the player back to the choice of a role, unless he is still
// on that screen. A success sets the phase, then either goes on with a running dungeon or builds
// the world anew, and after that starts the services that need a role in place.
void ZQLogin::onEnterWorldAckA2C(const EnterWorldAckA2C& msg) {
  if (msg.result() != EMsgResult::ZQ_MSG_RESULT_SUCCESS) {
    uinotification::Instance().addText(ZQCommon::getMsgResultText(msg.result()));
    // A new role's screen has closed, and a reconnect has none.
    if (UIManager::Instance().getUIState() != UIConstants::UISTATE_SELECT) quitToRoleChose();
    return uitaskarea::Instance().setSelectType(uitaskarea::SelectType::Task);
  }
  CS_OnTalkingDataEvent("DrovEnterWorld");
  _phase = Phase::World;
  const RoleData role = msg.roledata();
  ZQSceneManager::Instance().iLineID = role.lineid();
  ZQGameClient::Instance().setServerLevel(role.serverlevel());
  ZQGameClient::Instance().setServerDay(msg.serverday());
  // Both sides must agree: the server still counts the role in a single dungeon, and the client's
  // own dungeon is ahead. With only the first true, enterMap ends the dungeon instead.
  const bool resume = role.insingleectype() && ZQEctypeManager::Instance().isSingleAhead();
  resume ? resumeDungeon() : enterMap(role);
  ZQPackageMain& bag = ZQPackageMain::Instance();
  // Set here and not in fillWorld, because a resumed dungeon skips fillWorld and its money would
  // stay as it was before the loss.
  bag.setMoney(role.money());
  bag.setGold(role.gold());
  bag.setLockGold(role.lockgold());
  ZQGameManager::Instance().sendMsgWhileNewEnterWorld(msg.logintype());
  // Stops the timer that retries and awaitAnswer share, so the thirty-second limit can't report a
  // lost connection to a player who has arrived. The count must go back to 0 as well, since
  // callbackPingReconnect calls doReconnect without passing through tryReconnect.
  endReconnect();
  ZQRPManager::Instance().init();
  ZQDrovNetwork::Instance().startPing();
  ZQDrovNetwork::Instance().setKickOffStartTime();
  // Reads name, level and ID from ZQActorMain, so it has to follow enterMap, which fills them.
  setSdkRoleInfo();
  sdkEnterWorld();
  ZQGameManager::Instance().doSdkCommand(ESdkCommand::OnEnterServer);
  ZQActorMain::Instance().reqGetVar(EActorMainVarIndex::EquipRecastPreGuide);
  uitaskarea::Instance().setSelectType(uitaskarea::SelectType::Task);
}

// Does none of the clearing in enterMap and doesn't call fillWorld, so the dungeon goes on with
// the actors and values that the client holds.
void ZQLogin::resumeDungeon() {
  ZQSceneManager::Instance().tellArrival();
  ZQEctypeManager::Instance().onReconnect();
  ZQGameSetting::Instance().onReconnect();
}

// Clears what belongs to the last map, creates and fills the main actor, and only then changes the
// map.
void ZQLogin::enterMap(const RoleData& role) {
  ZQEctypeManager::Instance().reset();
  const std::int64_t id = role.roleid().value();
  // An empty _role takes the new ID as its own old value, so a first entry forgets nothing. With 7
  // stored, a return of 7 keeps the role's data, while 9 makes 7 != 9 true and drops it. relogin
  // leaves _role alone, so this also works after a visit to the role list.
  if (std::exchange(_role, id).value_or(id) != id) ZQGameManager::Instance().forgetRole();
  ZQGameManager::Instance().resetWhenLogin();
  ZQActorManager::Instance().removeAll();
  ZQActorManager::Instance().createMain(id);
  nLastSelectRoleID = id;
  // It may have been recommended, and the next run recommends another.
  ZQUserConfig::Instance().addLastServer(strServerName);
  fillWorld(role);
  // Gets here only when the client had nothing to resume, so the server is asked to close the
  // dungeon that it still counts.
  if (role.insingleectype()) ZQActorEctype::Instance().reqEndSingleEctype(-1, 0, false);

  // Read before changeMap below, while the scene still names the map that the player was on.
  const int lastMap = ZQSceneManager::Instance().getMapID();
  const bool stays = role.mapid() == lastMap;
  // He doesn't walk back to the map that he has been taken from. A way out of it may have led him here.
  if (!stays && player().getPathDestMapID() == lastMap) player().cutPathFind();
  // Taken before changeMap, so the loop below compares the dialogs with the count from before this
  // entry.
  const int mapChange = UIManager::Instance().getMapChange();
  // The manor's server sends the player to a house by itself.
  if (role.mapid() != ZQManor::HouseMap && role.mapid() != ZQManor::HouseDefendMap)
    ZQSceneManager::Instance().changeMap(role.mapid());
  // These can't be opened again, so they come along, but not to another map, where they might never close.
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (stays && dialog.IsNeeded() && dialog.IsShow() && dialog.getMapChange() == mapChange)
      dialog.SetShow(true);
  });
  ZQGameSetting::Instance().reqGameSetting();
}

void ZQLogin::fillWorld(const RoleData& role) {
  ZQActorMain& actor = ZQActorMain::Instance();
  actor.setName(role.name());
  actor.setProfession(role.profession());
  actor.setSex(role.sex());
  actor.setFactionID(role.factionid());
  actor.setLevel(role.level());
  actor.setPopularity(role.popularity());
  actor.setGenerous(role.generous());
  actor.syncPos({role.posx(), role.posy()});
  actor.setExp(role.exp());
  actor.setSkillExp(role.skillexp());
  const BattleInfo battle = role.battleinfo();
  for (const AttributeData& attr : battle.attrdata()) actor.setAttr(attr.attrtype(), attr.attrvalue());
  // Reads back an attribute that the loop above has just set; earlier it would still get the old
  // speed.
  actor.syncMoveSpeed(actor.getAttr(ECharAttr::CharAttr_MoveSpeed));
  actor.setHP(battle.curhp());
  actor.setMP(battle.curmp());
  actor.setFightPower(battle.fightpower());
  actor.setPrestige(role.prestige());
  actor.setDayPrestige(role.dayprestige());
  actor.setVIPLevel(role.viplevel());
  actor.setReliveTimes(role.relivetimes());
  actor.setHonorID(role.honor().honorid());
  actor.setHonorWeaponEffectID(role.honor().honorequipid());
  actor.refreshProperty();
  actor.setNewCharFlag(role.newchar());
  actor.setDir(role.dir());
  actor.setFactionCoin(role.factioncoin());
  actor.setLeagueTitle(role.leaguetitle());
  actor.setHeadFrame(role.headframe());
  actor.setHeadExpression(role.headexpression());
  actor.setStatusTitleID(role.statustitle());
  actor.setSpouseName(role.marriagedata().spousename());

  ZQMarriage::Instance().marriageData = role.marriagedata();
  actor.setTotalRecharge(role.totalrecharge());
  ZQLeague& league = ZQLeague::Instance();
  // The league's ID comes inside the title, while its state and offer are fields of their own.
  league.iLeagueID = role.leaguetitle().leagueid();
  league.iLeagueState = role.leaguestate();
  league.setOffer(role.leagueoffer());
  ZQArena::Instance().nArenaFeat = role.arentfeat();
  actor.iRegisterDay = role.registerday();
}

// Takes the role out of the world, and does nothing when there is none, so both ways of quitting
// can call it without asking. quitToLogin has to call it before endSession, which changes the
// phase that the first line depends on.
void ZQLogin::relogin() {
  if (!isEnterWorld() && !ZQConfig::Instance().bIsOffline) return;
  // Only a lost connection leaves these for the return.
  if (ZQTeamFollow::Instance().isWork()) ZQTeamFollow::Instance().stop();
  ZQAutoCombat::Instance().stop();
  ZQCameraManager::Instance().skip();
  ZQCutSceneManager::Instance().skipCS();
  // Some windows save as they close, and what they save is still this role's.
  UIManager::Instance().hideAllUIDlg();
  ZQEctypeManager::Instance().reset();
  ZQSceneManager::Instance().reset();
  ZQActorMain::Instance().stopSkillAction();
  ZQActorMain::Instance().cutPathFind();
  ZQActorMain::Instance().forgetRole();
  CS_ActorMainStopAllAction();
  _phase = Phase::Left;
  ZQGameManager::Instance().resetAtRoleList();
  // Comes after the skill, the path and the actions have been stopped, as those steps still deal
  // with the main actor.
  ZQActorManager::Instance().removeAll();
  ZQActorMain::Instance().reset();
}

}  // namespace zq
