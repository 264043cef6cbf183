#include "ectype/ZQEctypeManager.h"

#include "common/NotBuilt.h"

void ZQEctypeManager::update(double delta) { NOT_BUILT; }
bool ZQEctypeManager::isSingle() { NOT_BUILT; }
bool ZQEctypeManager::isRun() { NOT_BUILT; }
bool ZQEctypeManager::isAIWork() { NOT_BUILT; }
void ZQEctypeManager::addStat(const std::string& key, double amount) { NOT_BUILT; }
void ZQEctypeManager::onMapChangeStart() { NOT_BUILT; }
void ZQEctypeManager::onMapChangeFinish() { NOT_BUILT; }
void ZQEctypeManager::onActorMainDead() { NOT_BUILT; }
void ZQEctypeManager::addMonster(int, double, double, std::optional<double>, int, bool, std::int64_t) {
  NOT_BUILT;
}
ZQActorMonster* ZQEctypeManager::addLevelMonster(int, int, int, double, double, std::optional<double>,
                                                 std::int64_t) {
  NOT_BUILT;
}
std::optional<ZQVector2> ZQEctypeManager::getNowSeekPos() { NOT_BUILT; }
int ZQEctypeManager::getAddMonsterCount() { NOT_BUILT; }
const ZQCsvEctypeChapter* ZQEctypeManager::getEctypeChapter() { NOT_BUILT; }
void ZQEctypeManager::start(int dungeon) { NOT_BUILT; }
void ZQEctypeManager::finishWithoutUI() { NOT_BUILT; }
void ZQEctypeManager::finish() { NOT_BUILT; }
void ZQEctypeManager::reloadEctypeFlowPath() { NOT_BUILT; }
void ZQEctypeManager::reset() { NOT_BUILT; }
void ZQEctypeManager::onReconnect() { NOT_BUILT; }
void ZQEctypeManager::onConditionEvent(int condition, std::vector<std::int64_t> arguments) { NOT_BUILT; }
