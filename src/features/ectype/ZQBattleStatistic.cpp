/*
 * Sums amounts by actor and kind, next to a list of the player's own fighters that is fixed at
 * reset. Amounts are taken for any actor, listed or not. reset has to come before the first amount
 * of a dungeon, since it wipes the sums.
 */
#include "ectype/ZQBattleStatistic.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"

namespace zq {

void ZQBattleStatistic::reset() {
  _dicStatistic.clear();
  _listFighters.clear();
  const auto add = [this](const ZQActor* actor) {
    // Copies id, type and table id instead of keeping the pointer, so an entry outlasts its actor.
    // Absent companions are skipped.
    if (actor) _listFighters.push_back({actor->getID(), actor->getType(), actor->getCsvID()});
  };
  add(&ZQActorMain::Instance());
  add(ZQPetManager::Instance().getOfflinePet());
  for (const std::int64_t id : ZQPartnerManager::Instance().getOfflinePartner()) add(findActor(id));
}

void ZQBattleStatistic::addStat(std::int64_t actor, int kind, double amount) {
  // Both lookups create what is missing, and a new sum starts at 0.
  _dicStatistic[actor][kind] += amount;
}

double ZQBattleStatistic::getStatValue(std::int64_t actor, int kind) const {
  const Counters* counters = getStatData(actor);
  return counters && counters->contains(kind) ? counters->at(kind) : 0;
}

const ZQBattleStatistic::Counters* ZQBattleStatistic::getStatData(std::int64_t actor) const {
  const auto at = _dicStatistic.find(actor);
  return at == _dicStatistic.end() ? nullptr : &at->second;
}

}  // namespace zq
