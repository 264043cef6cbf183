// Where the server puts actors and moves them, and their HP, MP and rage.
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQSimpleActorManager.h"
#include "common/Log.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Scene.h"
#include "login/ZQLogin.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/player_protocol.h"
#include "task/ZQTask.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Null too for one too far away to be an actor: that one is only a position.
template <class Message>
ZQActor* findOrMove(const Message& msg) {
  // A near actor comes back untouched, and moving it is left to the caller. The distant ones are
  // searched only when there is no actor, so one id is never handled as both.
  ZQActor* actor = findActor(msg.charid());
  ZQSimpleActor* far = actor ? nullptr : ZQSimpleActorManager::Instance().findActorByID(msg.charid().value());
  if (far) {
    far->fPosX = msg.posx();
    // The message's second coordinate is z for a distant actor, not y.
    far->fPosZ = msg.posy();
  }
  return actor;
}

// rotate gets radians, so 180 degrees goes in as pi. An angle of 0 leaves the vector at {1, 0}.
ZQVector2 direction(double degrees) { return ZQVector2{1, 0}.rotate(degrees * std::numbers::pi / 180); }

}  // namespace

void ZQActorHandler::onChangeMapNtfG2C(const ChangeMapNtfG2C& msg) {
  // Sent before the server heard that the player left: it would end in a map without a role.
  if (!ZQLogin::Instance().isEnterWorld()) return;
  ZQActorMain& main = ZQActorMain::Instance();
  if (msg.result() != EMsgResult::ZQ_MSG_RESULT_SUCCESS) {
    // Only a walk that has asked for it ends.
    if (main.isLeaving()) main.cutPathFind();
    return;
  }
  // Its flow would take the empty map for a win.
  ZQEctypeManager::Instance()._setEctypeFinish();
  // The actors of the old map go before the new one is entered; the main player is the one that
  // stays.
  ZQActorManager::Instance().removeAllExceptMain();
  // Another line of the same map is no change of map to the scene.
  main.leaveObject();
  // Set outside the condition below, so the line is also right for the two manor maps, where
  // changeMap isn't called.
  ZQSceneManager::Instance().iLineID = msg.lineid();
  // The manor enters its houses itself.
  if (msg.mapid() != ZQManor::HouseMap && msg.mapid() != ZQManor::HouseDefendMap)
    ZQSceneManager::Instance().changeMap(msg.mapid());
  // The position belongs to the new map, so it is set after the change was started.
  main.syncPos({msg.posx(), msg.posy()});
  main.setDir(msg.dir());
  printInfo("changeMap %d, keepfind %d, line %d", msg.mapid(), msg.keepfind(), msg.lineid());
  // A path that leads through several maps goes on after the change if keepfind is set; otherwise
  // it ends here.
  if (!msg.keepfind()) main.cutPathFind();
}

void ZQActorHandler::onChangePosNtfG2C(const ChangePosNtfG2C& msg) {
  ZQActor* actor = findOrMove(msg);
  if (!actor) return;
  // The main player is placed by setFocusPos alone. The others have both kinds of movement stopped
  // first, or an unfinished move could carry them away from the new position.
  if (actor->isMain()) {
    printInfo("changePos %.2f, %.2f", msg.posx(), msg.posy());
    return ZQActorMain::Instance().setFocusPos(msg.posx(), msg.posy());
  }
  actor->stopMove();
  actor->stopSpecialMove();
  actor->syncPos({msg.posx(), msg.posy()});
}

void ZQActorHandler::onMovingMapIDNtfG2C(const MovingMapIDNtfG2C& msg) {
  ZQActorMain::Instance().setSyncServerMapID(msg.mapid());
}

void ZQActorHandler::onCharMoveNtfG2C(const CharMoveNtfG2C& msg) {
  ZQActor* actor = findOrMove(msg);
  // The main player is left out of this notice, unlike in onCharMoveWithSpeedNtfG2C, which moves
  // him too.
  if (!actor || actor->isMain()) return;
  // This message brings no speed, so the actor's own move speed is put in before the move is
  // queued.
  actor->syncMoveSpeed(actor->getMoveSpeed());
  actor->pushNormalMoveEvent(msg.posx(), msg.posy());
}

void ZQActorHandler::onCharMoveWithSpeedNtfG2C(const CharMoveWithSpeedNtfG2C& msg) {
  ZQActor* actor = findOrMove(msg);
  if (!actor) return;
  actor->syncMoveSpeed(msg.speed());
  actor->pushNormalMoveEvent(msg.posx(), msg.posy());
}

void ZQActorHandler::onCharStopMoveNtfG2C(const CharStopMoveNtfG2C& msg) {
  // Only the id is used here, so there is no position to pass on to an actor that is far away.
  if (ZQActor* actor = findActor(msg.charid())) actor->stopMove();
}

void ZQActorHandler::onCharMoveEndNtfG2C(const CharMoveEndNtfG2C& msg) {
  ZQActor* actor = findOrMove(msg);
  if (!actor) return;
  actor->syncMoveSpeed(actor->getMoveSpeed());
  // The move event takes the facing as two components, while setDir in onChangeDirNtfG2C gets the
  // angle as it was sent.
  const ZQVector2 facing = direction(msg.dir());
  actor->pushDirMoveEvent(msg.posx(), msg.posy(), facing.fX, facing.fY);
}

void ZQActorHandler::onChangeDirNtfG2C(const ChangeDirNtfG2C& msg) {
  if (ZQActor* actor = findActor(msg.charid())) actor->setDir(msg.dir());
}

void ZQActorHandler::onJumpNtfG2C(const JumpNtfG2C& msg) {
  if (ZQActor* actor = findActor(msg.playerid())) actor->netJump(msg.jumptype());
}

void ZQActorHandler::onCarryMovableObjG2C(const CarryMovableObjG2C& msg) {
  if (ZQActor* actor = findActor(msg.playerid())) actor->raiseObject(msg.objid());
}

void ZQActorHandler::onPutMovableObjSuccG2C(const PutMovableObjSuccG2C& msg) {
  // The object has to land even when its carrier isn't known here, so the scene then puts it down
  // without an actor.
  if (ZQActor* actor = findActor(msg.playerid()))
    actor->putDownObject(msg.posx(), msg.posy());
  else
    CS_PutDownObject(msg.posx(), msg.posy());
}

// Decides whether a change of HP is shown or only stored. A loss of 30 is shown on any actor, a
// gain of 50 only on the main player and on those he owns; on others the gain just sets the HP.
void ZQActorHandler::onHPChangeNtfG2C(const HPChangeNtfG2C& msg) {
  ZQActor* actor = findActor(msg.charid());
  if (!actor) return;
  int change = msg.changehp();
  if (actor->isMonster()) {
    const int type = static_cast<ZQActorMonster*>(actor)->getMonsterType();
    // For these two types the change counts as 0, so their HP is stored without a number, even for
    // a loss.
    if (type == EMonsterType::ShowMonster || type == EMonsterType::Trap) change = 0;
  }
  const std::int64_t main = ZQActorMain::Instance().getID();
  // An actor owned by the main player, told by its owner id, shows its healing as he does.
  const bool heals = change > 0 && (actor->isMain() || actor->getOwnerID() == main);
  if (change >= 0 && !heals) return actor->setHP(msg.curhp());

  // On this path setHP isn't called here: the new HP travels in the event together with the
  // change. Healing takes the same way as damage and differs only in the flag and the kind of
  // text.
  HostHurtEvent event;
  event.changeHP = change;
  event.currentHP = msg.curhp();
  event.showFlag = heals ? EShowFlagType::HealHP : EShowFlagType::NormalHurt;
  event.flyText = heals ? EFlytextType::HealHP : EFlytextType::NormalHurtFromOthers;
  event.passThrough = true;
  actor->pushHurtEvent(event, true);
}

void ZQActorHandler::onUpdateHPNtfG2C(const UpdateHPNtfG2C& msg) {
  if (ZQActor* actor = findActor(msg.charid())) actor->setHP(msg.hp());
}

void ZQActorHandler::onMPChangeNtfG2C(const MPChangeNtfG2C& msg) {
  if (ZQActor* actor = findActor(msg.charid())) actor->setMP(msg.curmp());
}

void ZQActorHandler::onRageChangeNtfG2C(const RageChangeNtfG2C& msg) {
  ZQActorMain::Instance().setRage(msg.currage());
}

void ZQActorHandler::onFindPathNtfG2C(const FindPathNtfG2C& msg) {
  ZQActorMain& main = ZQActorMain::Instance();
  printInfo("findPath %d: %.2f, %.2f", msg.mapid(), msg.posx(), msg.posy());
  // With an ectype the target is a position on the map the player is in, and the map id goes
  // unused. Without one the path leads to the given map first.
  const bool leads = msg.ectype() > 0 ? main.findPathPos(msg.posx(), msg.posy())
                                      : main.findPathToMap(msg.mapid(), msg.posx(), msg.posy());
  // The remembered talk is dropped only if a path was really found.
  if (leads) ZQTask::Instance().forgetTalk();
  // After the start, which begins with no way to show.
  main.setShowPath(true);
  if (msg.chartype() == EFindPathCharType::eFindPath_Npc) main.setDestNpcCsvID(msg.cfgid());
}

void ZQActorHandler::onFlyPosNtfG2C(const FlyPosNtfG2C& msg) {
  ZQActor* actor = findActor(msg.charid());
  if (!actor) return;
  if (actor->isMain()) {
    ZQActorMain& main = ZQActorMain::Instance();
    // The flag is up only while the old action is brought to an end, and is down again before the
    // new movement starts. A return added in between would leave it up.
    main.isFlyPos = true;
    CS_ActorMainStopActionByFlyPos();
    main.update();
    // He walks on after a flight.
    if (msg.movetype() != ESpecialMoveType::Fly) main.stopMove();
    main.isFlyPos = false;
  } else {
    actor->stopMove();
  }
  // A negative movetype means no special movement, and without a loaded floor none is started
  // either: both put the actor at the target at once.
  if (msg.movetype() >= 0 && CS_IsFloorLoaded())
    actor->pushSpecialMove(msg.movetype(), msg.posx(), msg.posy(), msg.speed(), msg.height(), msg.speed());
  else
    actor->syncPos({msg.posx(), msg.posy()});
}

void ZQActorHandler::onChangeBattleStatusNtfG2C(const ChangeBattleStatusNtfG2C& msg) {
  for (const BattleStatusData& player : msg.players())
    if (ZQActor* actor = findActor(player.playerid())) actor->setFightingStatus(player.isbattle());
}

}  // namespace zq
