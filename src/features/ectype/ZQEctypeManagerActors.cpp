// What a dungeon does to its actors.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPet.h"
#include "actor/uiactorhead.h"
#include "ai/ZQPetAI.h"
#include "common/Log.h"
#include "core/Random.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQEctypeManager.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"
#include "skill/ActorBuff.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQSkillManager.h"
#include "task/ZQTask.h"
#include "task/task.enums.h"
#include "task/uinovicehelpmove.h"
#include "ui/uinotification.h"

namespace zq {
namespace {

// A dungeon row's iAddMonsterLevelType.
constexpr int kDungeonLevel = 1, kPlayerLevel = 2;

// Logs a missing row under the name of the operation; the callers then give up before they create
// anything.
const ZQCsvMonster* monsterRow(int monster, const char* operation) {
  const auto* row = ZQCsvMonsterManager::Instance().getDataByMonsterID(monster);
  if (!row) print(formatText("%s %d error check csv", operation, monster));
  return row;
}

void setLevel(ZQActorMonster& monster, int level, int rate) {
  monster.setLevel(level);
  monster.setRateID(rate);
  monster.refreshLevel();
}

double randomDirection() { return randomInt(0, 360); }

// The length is fixed and only the angle is random: length 3 at 180 degrees gives (0, -3).
ZQVector2 randomOffset(double length) {
  return ZQVector2{0, length}.rotate(randomDirection() * ZQConstants::Pi / 180);
}

template <class Command>
void everyMonster(int id, Command command) {
  // Visits dead monsters too. The cast relies on isMonster() having been asked first.
  ZQActorManager::Instance().forEach([&](ZQActor& actor) {
    if (actor.isMonster() && actor.getCsvID() == id) command(static_cast<ZQActorMonster&>(actor));
  });
}

template <class Command>
void everyLiveMonster(int id, Command command) {
  everyMonster(id, [&](ZQActorMonster& monster) {
    if (!monster.isDead()) command(monster);
  });
}

}  // namespace

// Only queues. The table row is looked up when update hands the request to addMonsterEX, so an
// unknown id is noticed there, not here.
void ZQEctypeManager::addMonster(int monster, double x, double y, std::optional<double> direction, int rate,
                                 bool noAI, std::int64_t owner) {
  _listAddMonsterEvent.push_back({monster, {x, y}, direction, rate, noAI, owner});
}

ZQActorMonster* ZQEctypeManager::addMonsterEX(const MonsterRequest& request) {
  const ZQCsvMonster* row = monsterRow(request.monster, "AddMonster");
  if (!row) return nullptr;
  // The lists of living monsters are out of date once one is added.
  _censusTaken = false;
  ZQActorMonster* monster = ZQActorManager::Instance().addEctypeMonster(request.monster, request.pos);
  if (row->iCountdownTime > 0) {
    monster->setCountdownTimeStamp(serverTime());
    monster->setLeftTime(row->iCountdownTime);
  }
  monster->setOwnerID(request.owner);
  monster->initAI();
  // Has to follow initAI, which sets up the AI that is fetched here.
  monster->getActorAI()->setEnabled(!request.noAI);
  if (request.direction) monster->setDir(*request.direction, true);

  // Rate 0 means the monster's own table level, applied only if its row has a rate too. Any other
  // rate takes the level from where the dungeon's row says: with rate 3, kPlayerLevel and a player
  // of level 40 the monster gets level 40 and rate 3. Under a different level type neither is set.
  // The dungeon's row must be there by now; begin stores it before it lifts the pause that holds
  // back the queue.
  if (request.rate == 0) {
    if (row->iMonsterLevelRate > 0) setLevel(*monster, row->iMonsterLevel, row->iMonsterLevelRate);
  } else if (_csvEctypeBaseInfo->iAddMonsterLevelType == kDungeonLevel) {
    setLevel(*monster, _csvEctypeBaseInfo->iAddMonsterLevel, request.rate);
  } else if (_csvEctypeBaseInfo->iAddMonsterLevelType == kPlayerLevel) {
    setLevel(*monster, _nPlayerAverageLevel, request.rate);
  }
  monster->refreshStrengthen();
  // Health is filled last, from the maximum that holds after the level and the strengthening.
  monster->setHP(monster->getHPMax());
  return monster;
}

// Skips the queue and the dungeon's row: level and rate count as given, and the caller gets the
// actor straight away.
ZQActorMonster* ZQEctypeManager::addLevelMonster(int id, int level, int rate, double x, double y,
                                                 std::optional<double> direction, std::int64_t owner) {
  if (!monsterRow(id, "AddLevelMonster")) return nullptr;
  _censusTaken = false;
  ZQActorMonster* monster = ZQActorManager::Instance().addLevelMonster(id, level, rate, {x, y});
  monster->setOwnerID(owner);
  monster->initAI();
  if (direction) monster->setDir(*direction);
  return monster;
}

void ZQEctypeManager::addMonsterRound(int monster, double x, double y, double radius, int rate, int count,
                                      std::optional<double> direction) {
  const ZQVector2 centre{x, y};
  for (int i = 1; i <= count; ++i) {
    // Distances grow by radius / count: radius 6 with three monsters gives 2, 4 and 6. The monster
    // goes to the position in the answer, not to the point asked for. If none is found it is left
    // out, so fewer than count may come.
    const WalkableAnswer line = CS_TryGetWalkableLine(centre, centre + randomOffset(radius / count * i));
    if (line.found)
      addMonster(monster, line.pos.fX, line.pos.fY, direction ? *direction : randomDirection(), rate);
    else
      print("addLevelMonsterRound not found the right position");
  }
}

void ZQEctypeManager::addMonsterRandomRound(double x, double y, double radius,
                                            std::span<const MonsterGroup> groups) {
  // One entry for each monster to place, in the order of the groups: {5, 2} and {7, 1} become 5,
  // 5, 7, so the first group stands nearest the centre. Groups with id 0 or without a positive
  // count are dropped; a negative count would turn into a huge size in insert.
  std::vector<int> monsters;
  for (const auto& [monster, count] : groups)
    if (monster != 0 && count > 0) monsters.insert(monsters.end(), count, monster);
  const ZQVector2 centre{x, y};
  const int total = static_cast<int>(monsters.size());
  for (int i = 0; i < total; ++i) {
    // Counts from 0, unlike addMonsterRound: radius 6 with three monsters gives 0, 2 and 4, so the
    // first stands on the centre itself.
    const ZQVector2 point = centre + randomOffset(radius / total * i);
    if (CS_TryGetWalkableLine(centre, point).found)
      addMonster(monsters[i], point.fX, point.fY, randomDirection());
    else
      print("addMonsterRandomRound not found the right position");
  }
}

void ZQEctypeManager::killMonster() {
  ZQActorManager::Instance().forEach([](ZQActor& actor) {
    if (actor.isMonster()) actor.die();
  });
}

void ZQEctypeManager::killMonsterByID(int id) {
  everyMonster(id, [](ZQActor& monster) { monster.die(); });
}

void ZQEctypeManager::removeMonster(int id) {
  // Goes through everyMonster, so the dead of this id are removed as well.
  everyMonster(id, [](ZQActor& monster) { ZQActorManager::Instance().removeActor(monster.getID()); });
}

void ZQEctypeManager::monsterMove(int id, double x, double y) {
  everyLiveMonster(id, [&](ZQActor& monster) { monster.tryMoveTo(x, y); });
}

void ZQEctypeManager::monsterLookPlayer(int id) {
  everyLiveMonster(id, [](ZQActor& monster) { monster.syncLookAt(player().getPos()); });
}

void ZQEctypeManager::playMonsterJump(int id, double x, double y) {
  everyLiveMonster(id, [&](ZQActor& monster) { monster.jumpToPos(x, y); });
}

void ZQEctypeManager::playMonsterSkill(int id, int skill, double dx, double dy) {
  everyLiveMonster(id, [&](ZQActor& monster) {
    // The target is an offset from each monster's own place: with (3, 0) one at (10, 5) aims at
    // (13, 5), and another of the same id aims elsewhere.
    monster.getActorAI()->tryDoSkill(skill, 1, monster, monster.getPos() + ZQVector2{dx, dy});
  });
}

void ZQEctypeManager::playMonsterSpeak(int id, int talk) {
  everyLiveMonster(id, [&](ZQActor& monster) { monster.getActorAI()->doSpeak(talk); });
}

void ZQEctypeManager::playMonsterBehavior(int id, int behavior) {
  everyLiveMonster(id, [&](ZQActor& monster) { monster.getActorAI()->doBehavior(behavior); });
}

void ZQEctypeManager::setMonsterAI(int id, bool on) {
  // The same switch that noAI sets when a monster is added; here it reaches dead ones too.
  everyMonster(id, [&](ZQActor& monster) { monster.getActorAI()->setEnabled(on); });
}

void ZQEctypeManager::setMonsterType(int id, int type) {
  everyMonster(id, [&](ZQActorMonster& monster) { monster.setMonsterType(type); });
}

void ZQEctypeManager::setMonsterIdleAnim2(int id, bool on) {
  everyMonster(id, [&](ZQActorMonster& monster) { monster.setIdleAnim2(on); });
}

void ZQEctypeManager::removeNpc(int npc) {
  ZQActorManager& actors = ZQActorManager::Instance();
  actors.forEach([&](const ZQActor& actor) {
    if (actor.isNpc() && actor.getCsvID() == npc) actors.removeActor(actor.getID());
  });
}

void ZQEctypeManager::playPlayerEffect(int effect) { player().playEffect(effect, player().getID()); }

void ZQEctypeManager::playRoleSkill(int skill) {
  // The player's own id is passed both times, along with its own position, so no other actor is
  // involved.
  ZQSkillManager::Instance().doSkill(player().getID(), skill, 1, player().getID(), player().getPos());
}

void ZQEctypeManager::removeActorBuff(int buff) { player().getActorBuff().removeBuff(buff); }

void ZQEctypeManager::setActorMainHead(bool show) {
  // Remembered outside EctypeRun, so that reset can bring back a head that a dungeon has hidden.
  _bActorMainHeadShow = show;
  uiactorhead& heads = uiactorhead::Instance();
  show ? heads.addActor(player().getID()) : heads.removeActor(player().getID());
}

void ZQEctypeManager::setPetPartnerAIWork(bool on) {
  const auto set = [on](ZQActor* companion) {
    // There may be no pet, and a partner's id may no longer lead to an actor.
    if (!companion) return;
    companion->getActorAI()->setEnabled(on);
    // Otherwise a companion could walk on to where its AI had last sent it.
    if (!on) companion->stopMove();
  };
  set(ZQPetManager::Instance().getOfflinePet());
  for (const std::int64_t id : ZQPartnerManager::Instance().getOfflinePartner()) set(findActor(id));
}

void ZQEctypeManager::setPetPartnerTransport() {
  ZQPartnerManager::Instance().transportPartner();
  // The cast holds only as long as the offline pet's AI is a ZQPetAI.
  if (ZQActorPet* pet = ZQPetManager::Instance().getOfflinePet())
    static_cast<ZQPetAI*>(pet->getActorAI())->transport();
}

void ZQEctypeManager::setAutoFightPause(bool pause) {
  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  if (pause) {
    // Has to be noted before stop(), or it would read false every time. Resuming starts the combat
    // only if it was running at the pause; without a pause in this run the state is empty and
    // nothing starts.
    _autoFightState = combat.isRunning();
    if (combat.isRunning()) player().stopMove();
    combat.stop();
  } else if (_autoFightState.value_or(false)) {
    combat.start();
  }
}

void ZQEctypeManager::setAutoFightStart() { ZQAutoCombat::Instance().start(); }

// Only 1 shows it; every other value hides it.
void ZQEctypeManager::showUITouch(int value) { uinovicehelpmove::Instance().SetShow(value == 1); }

void ZQEctypeManager::addSystemTextWithVal(const std::string& format, const std::string& variable) {
  // The value reaches formatText as a double, and as 0 when the variable is unset.
  uinotification::Instance().addText(formatText(format, getVar(variable)));
}

void ZQEctypeManager::playDialog(int plot) {
  // Only a full-screen dialog makes isRun() false, which halts the clock, the flow and the
  // monsters' AI. Any other answer clears the flag, even one that an earlier dialog had set.
  bPlayDialog = ZQTask::Instance().showDialog(plot) == TaskConstant::FullScreen;
}

}  // namespace zq
