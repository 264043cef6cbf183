// What a dungeon does to its actors.
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQEctypeManager.h"
#include "task/ZQTask.h"
#include "task/task.enums.h"

namespace {

// A dungeon row's iAddMonsterLevelType.
constexpr int kDungeonLevel = 1, kPlayerLevel = 2;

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

}  // namespace

void ZQEctypeManager::addMonster(int monster, double x, double y, std::optional<double> direction, int rate,
                                 bool noAI, std::int64_t owner) {
  _listAddMonsterEvent.push_back({monster, {x, y}, direction, rate, noAI, owner});
}

ZQActorMonster* ZQEctypeManager::addMonsterEX(const MonsterRequest& request) {
  const ZQCsvMonster* row = monsterRow(request.monster, "AddMonster");
  if (!row) return nullptr;
  ZQActorMonster* monster = ZQActorManager::Instance().addEctypeMonster(request.monster, request.pos);
  if (row->iCountdownTime > 0) {
    monster->setCountdownTimeStamp(ZQGameClient::Instance().getServerTime());
    monster->setLeftTime(row->iCountdownTime);
  }
  monster->setOwnerID(request.owner);
  monster->initAI();
  monster->getActorAI()->setEnabled(!request.noAI);
  if (request.direction) monster->setDir(*request.direction, true);

  if (request.rate == 0) {
    if (row->iMonsterLevelRate > 0) setLevel(*monster, row->iMonsterLevel, row->iMonsterLevelRate);
  } else if (_csvEctypeBaseInfo->iAddMonsterLevelType == kDungeonLevel) {
    setLevel(*monster, _csvEctypeBaseInfo->iAddMonsterLevel, request.rate);
  } else if (_csvEctypeBaseInfo->iAddMonsterLevelType == kPlayerLevel) {
    setLevel(*monster, _nPlayerAverageLevel, request.rate);
  }
  monster->refreshStrengthen();
  monster->setHP(monster->getHPMax());
  return monster;
}

ZQActorMonster* ZQEctypeManager::addLevelMonster(int id, int level, int rate, double x, double y,
                                                 std::optional<double> direction, std::int64_t owner) {
  if (!monsterRow(id, "AddLevelMonster")) return nullptr;
  ZQActorMonster* monster = ZQActorManager::Instance().addLevelMonster(id, level, rate, {x, y});
  monster->setOwnerID(owner);
  monster->initAI();
  if (direction) monster->setDir(*direction);
  return monster;
}

void ZQEctypeManager::playDialog(int plot) {
  bPlayDialog = ZQTask::Instance().showDialog(plot) == TaskConstant::FullScreen;
}
