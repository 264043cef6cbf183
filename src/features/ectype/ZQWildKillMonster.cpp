#include "ectype/ZQWildKillMonster.h"

#include "common/NotBuilt.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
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
