#include "ectype/ZQWildKillMonster.h"

#include "actor/ZQActorMain.h"
#include "common/NotBuilt.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvWildkillmonster.h"
#include "world/ZQSceneManager.h"

void ZQWildKillMonster::reset() { NOT_BUILT; }
void ZQWildKillMonster::onMultipleExpNtfG2C(const MultipleExpNtfG2C&) { NOT_BUILT; }
void ZQWildKillMonster::onAddMultipleExpAckG2C(const AddMultipleExpAckG2C&) { NOT_BUILT; }
void ZQWildKillMonster::onFrozenMultipleExpAckG2C(const FrozenMultipleExpAckG2C&) { NOT_BUILT; }

double ZQWildKillMonster::getLeftOpenTime() const {
  return std::max(0.0, iLeftOpenTime - ZQGameClient::Instance().getTime());
}

bool ZQWildKillMonster::isShowButton() const {
  return getLeftOpenTime() > 0 && ZQSceneManager::Instance().getMapID() != ZQConstants::GuildFbMapID;
}

std::pair<int, int> ZQWildKillMonster::getTeamLevelRange() {
  const int level = ZQActorMain::Instance().getLevel();
  for (const ZQCsvWildkillmonster* row : ZQCsvWildkillmonsterManager::Instance().getDatas()) {
    const std::vector<int>& band = row->listILevelRange;
    if (band.size() >= 2 && level >= band[0] && level <= band[1]) return {band[0], band[1]};
  }
  return {0, 0};
}
