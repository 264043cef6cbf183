/*
 * Decides whether a buff takes hold on an actor, and what becomes of those already there. A status
 * row is looked up first, then the target's resistance may refuse it, and only then is a running
 * buff of that status stacked, replaced or turned into another. The manager also holds the row and
 * caster that hits currently belong to, which ResultData sets and restores, and a cache of the
 * rules made from each row.
 */
#include "skill/ZQBuffManager.h"

#include "actor/ZQActor.h"
#include "common/Log.h"
#include "core/Random.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ZQCsvResistanceDecay.h"
#include "skill/ZQCsvStatus.h"

namespace zq {
namespace {

constexpr double kImmune = 100;  // this very value: the others only shorten a buff

struct Resistance {
  int type, resistance, penetration;
};
// A type that is not listed here counts as zero on both sides.
constexpr Resistance kResistances[] = {
    {EResistType::Dizzy, ECharAttr::CharAttr_DizzyResistance, ECharAttr::CharAttr_DizzyPenetrate},
    {EResistType::Sleep, ECharAttr::CharAttr_KnockdownResistance, ECharAttr::CharAttr_KnockdownPenetrate},
    {EResistType::Silent, ECharAttr::CharAttr_SilenceResistance, ECharAttr::CharAttr_SilencePenetrate},
    {EResistType::Frozen, ECharAttr::CharAttr_FrozenResistance, ECharAttr::CharAttr_FrozenPenetrate}};

// The member pointer picks the column, so both getters share one search. A null actor gives 0.
double attributeFor(const ZQActor* actor, int type, int Resistance::*side) {
  const auto* kind = std::ranges::find(kResistances, type, &Resistance::type);
  return actor && kind != std::end(kResistances) ? actor->getAttr(kind->*side) : 0;
}

bool failsByLevelGap(int gap) {
  if (gap <= 0) return false;
  const auto& table = ZQCsvResistanceDecayManager::Instance();
  const auto* decay = table.getDataByLevelDiff(gap);
  // A gap that has no row of its own takes the row at the index of the table's count.
  if (!decay) decay = table.getDataByCsvIndex(table.getDatasCount());
  // An iChance of 7000 becomes 0.7, and a random fraction above that refuses the buff.
  return decay && randomFraction() > decay->iChance * 0.0001;
}

}  // namespace

// Each object keeps the values it displaced, so nested ones must end in reverse order, as scopes
// make them do.
ZQBuffManager::ResultData::ResultData(const ZQCsvStatus& row, ZQActor* caster)
    : _outerRow(std::exchange(Instance()._resultBuffCsv, &row)),
      _outerCaster(std::exchange(Instance()._resultCaster, caster)) {}

ZQBuffManager::ResultData::~ResultData() {
  Instance()._resultBuffCsv = _outerRow;
  Instance()._resultCaster = _outerCaster;
}

double ZQBuffManager::getResistanceValue(const ZQActor* actor, int resistType) const {
  return attributeFor(actor, resistType, &Resistance::resistance);
}

double ZQBuffManager::getAntiResistValue(const ZQActor* actor, int resistType) const {
  return attributeFor(actor, resistType, &Resistance::penetration);
}

// The key is the row's address, so rows must stay in place. References handed out survive later
// insertions.
const StatusRules& ZQBuffManager::getRules(const ZQCsvStatus& row) {
  return _rules.try_emplace(&row, row).first->second;
}

bool ZQBuffManager::isRefused(const ZQCsvStatus& row, const ZQActor& target) const {
  return getResistanceValue(&target, row.iResistType) == kImmune ||
         target.getActorBuff().isResisted(row.iResistType) ||
         (row.bLevelReduce && failsByLevelGap(target.getLevel() - row.iLv));
}

bool ZQBuffManager::addBuff(ZQActor& caster, int status, int level, ZQActor& target) {
  const auto& table = ZQCsvStatusManager::Instance();
  const auto* row = table.getDataByStatusID_Lv(status, level);
  if (!row && level > 1) row = table.getDataByStatusID_Lv(status, 1);
  if (!row) {
    printError("addBuff: status %d has no row for level %d", status, level);
    return false;
  }
  if (isRefused(*row, target)) return false;

  ActorBuff& buffs = target.getActorBuff();
  if (ActorBuffData* present = buffs.getRunningBuff(status)) {
    // A weaker buff never displaces a stronger one.
    if (present->buffCsv->iLv > row->iLv) return false;
    const bool stacks = present->buffCsv->iLv == row->iLv && row->iMaxNum > 1;
    // With iChangeAfterCount 5 and four stacks present, 4 + 1 reaches 5, and the status turns
    // instead of stacking.
    const bool turns =
        stacks && row->iChangeAfterCount > 0 && present->getCount() + 1 >= row->iChangeAfterCount;
    if (stacks && !turns) {
      present->start(true);
      return true;
    }
    buffs.removeBuff(status);
    if (turns) {
      addBuff(caster, row->iChangeToStatusID, row->iLv, target);
      return true;
    }
  } else if (buffs.hasBuffByStatusGroup(row->iStatusGroup)) {
    buffs.removeBuffByStatusGroup(row->iStatusGroup);
  }
  // The row's own level is used, since the search may have fallen back to level 1.
  buffs.addLocalBuff(status, row->iLv, &caster)->start();
  return true;
}

void ZQBuffManager::removeBuff(ZQActor& actor, int status) { actor.getActorBuff().removeBuff(status); }

}  // namespace zq
