/*
 * Keeps the buffs of one actor and answers what they add up to: attribute changes, status effects,
 * resistance and shields. addBuff() puts a buff in, its start() sets it going, and update() runs a
 * sweep when one is due, which lets buffs act and takes out those that are over. Finishing and
 * leaving the set are separate steps, so a finished buff can still be found for a while. Changes
 * that matter to sums or timing go through touch(), which drops the cached sums and makes the next
 * update() sweep.
 */
#include "skill/ActorBuff.h"

#include "actor/ZQActorMain.h"
#include "actor/uitargetmonster.h"
#include "common/Log.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainrole.h"
#include "skill/ZQCsvStatus.h"
#include "skill/uibattle.h"
#include "skill/uidebuff.h"

namespace zq {
namespace {

constexpr int kQuickRunStatus = 922;
constexpr int kPositive = 1, kNegative = 2;  // of iStatusType
// The sweep wakes a little early, so that rounding never makes a buff late.
constexpr double kEarly = 0.001;
// As _quietUntil it means that no sweep is due; with a minus sign, that one is due at once.
constexpr double kNever = std::numeric_limits<double>::infinity();

}  // namespace

void ActorBuff::reset() {
  _dicBuffs.clear();
  _listShowBuff.clear();
  _nShieldHurtProgress = 0;
  _effectMask = 0;
  touch();
}

void ActorBuff::touch() {
  _summed = false;
  _quietUntil = -kNever;
}

void ActorBuff::update() {
  if (_quietUntil == kNever) return;
  const bool single = isSingleMode();
  // A change of mode forces a sweep too, because the due times count the intervals in single mode
  // only.
  if (playTime() >= _quietUntil || single != _quietSingle) sweep(single);
}

void ActorBuff::sweep(bool single) {
  // What changes during the sweep brings this back to now, and is seen by the next one.
  _quietUntil = kNever;
  _quietSingle = single;
  UpdateShieldHurtProgress();
  for (ActorBuffData& buff : _dicBuffs) {
    if (buff.isFinished() || buff.getDuration() <= 0) {
      buff.finish(EBuffFinishReason::Normal);
      // Announced only if remove() says that it took the buff out, since the end actions just run
      // can remove buffs themselves.
      if (_dicBuffs.remove(&buff)) onBuffsChanged();
      continue;
    }
    if (single) buff.update();
    // With 5 seconds set at time 10 this gives 14.999. The minimum also keeps the minus infinity
    // of a touch() during the loop, so the next update() sweeps again.
    _quietUntil = std::min(_quietUntil, buff.getDueTime(single) - kEarly);
  }
}

void ActorBuff::onMapChangeStart() {
  if (isSingleMode()) return;
  removeLocalBuffs();
  // onBuffsChanged() syncs the speed in single mode only, so online it is done here.
  syncMoveSpeed();
}

void ActorBuff::onMapChangeFinish() { _refreshShowBuffs(); }

void ActorBuff::refreshCSClass(bool full) {
  if (hasBuff(kQuickRunStatus)) _actor.SetQuickRun(true);
  for (ActorBuffData& buff : _dicBuffs) {
    if (full)
      buff.showAgain();
    else
      buff.stopEffect();
  }
}

void ActorBuff::syncMoveSpeed() { _actor.syncMoveSpeed(_actor.getMoveSpeed()); }

ActorBuffData* ActorBuff::addBuff(int status, int level, const ZQActor* caster, bool local) {
  const auto* row = ZQCsvStatusManager::Instance().getDataByStatusID_Lv(status, level);
  if (!row) {
    printError("addBuff: status %d has no row for level %d", status, level);
    return nullptr;
  }
  // Forced, so the old buff runs no end actions. It leaves the icon list now, because that holds
  // plain pointers into the set.
  if (ActorBuffData* old = getBuff(status)) {
    old->finish(EBuffFinishReason::Forced);
    std::erase(_listShowBuff, old);
  }
  // Without a duration it counts as over, and the next sweep would finish it. start() works one
  // out in single mode; online updateBuffData() has to bring it.
  ActorBuffData& buff = _dicBuffs.add(status, *row, _actor, caster, local);
  touch();
  if (status == kQuickRunStatus) _actor.SetQuickRun(true);
  return &buff;
}

ActorBuffData* ActorBuff::addLocalBuff(int status, int level, const ZQActor* caster) {
  return addBuff(status, level, caster, true);
}

void ActorBuff::updateBuffData(int status, int count, double remainMilliseconds, int shieldHit,
                               int shieldHurt) {
  ActorBuffData* buff = getBuff(status);
  if (!buff) return;
  buff->setCount(count);
  buff->setDuration(remainMilliseconds * 0.001);
  buff->setShieldHit(shieldHit);
  buff->setShieldHurt(shieldHurt);
}

// Finishes and removes the matches in one pass and announces the change once, after the loop, so
// icons and speed are worked out from the final set.
template <class Matches>
bool ActorBuff::removeWhere(int reason, Matches matches) {
  bool any = false;
  for (ActorBuffData& buff : _dicBuffs) {
    if (!matches(buff)) continue;
    buff.finish(reason);
    any |= _dicBuffs.remove(&buff);
  }
  if (any) onBuffsChanged();
  return any;
}

void ActorBuff::removeBuff(int status) {
  removeWhere(EBuffFinishReason::BeReplaced,
              [status](const auto& buff) { return buff.getCsvID() == status; });
}

void ActorBuff::removeBuffByStatusGroup(int group) {
  removeWhere(EBuffFinishReason::BeReplaced,
              [group](const auto& buff) { return buff.buffCsv->iStatusGroup == group; });
}

void ActorBuff::removeAllBuffs() {
  if (_dicBuffs.empty()) return onBuffsChanged();
  removeWhere(EBuffFinishReason::Forced, [](const auto&) { return true; });
}

void ActorBuff::removeBuffsOnDead() {
  removeWhere(EBuffFinishReason::Forced, [](const auto& buff) {
    return std::ranges::count(buff.buffCsv->listIBreakType, ECutEventType::Dead) > 0;
  });
}

bool ActorBuff::removeLocalBuffs() {
  return removeWhere(EBuffFinishReason::Forced, [](const auto& buff) { return buff.isLocal(); });
}

void ActorBuff::cutBuff(int status) {
  ActorBuffData* buff = getRunningBuff(status);
  if (!buff) return;
  // BeCut lets the end actions run in single mode. The buff stays in the set until the next
  // update() sweeps it out.
  buff->finish(EBuffFinishReason::BeCut);
  onBuffsChanged();
}

// A starting buff may call this and be of the type itself, so it can be finished here in the
// middle of its own start.
void ActorBuff::purge(int statusType) {
  bool any = false;
  for (ActorBuffData& buff : _dicBuffs) {
    if (buff.buffCsv->iStatusType != statusType || buff.isFinished()) continue;
    buff.finish(EBuffFinishReason::RemovedByBuff);
    any = true;
  }
  if (any) onBuffsChanged();
}

void ActorBuff::removePositiveBuffs() { purge(kPositive); }
void ActorBuff::removeNegativeBuffs() { purge(kNegative); }

void ActorBuff::checkCutEvent(int event) {
  if (!_summed) sumUp();
  if (!(_cutEvents & StatusRules::bit(event))) return;
  for (ActorBuffData& buff : _dicBuffs) buff.checkCutEvent(event);
}

ActorBuffData* ActorBuff::getRunningBuff(int status) const {
  ActorBuffData* buff = getBuff(status);
  return buff && !buff->isFinished() ? buff : nullptr;
}

int ActorBuff::getStackCount(int status) const {
  const ActorBuffData* buff = getRunningBuff(status);
  return buff ? buff->getCount() : 0;
}

// A kind of resistance and the kind that withstands it have the same number.
bool ActorBuff::isResisted(int resistType) const {
  if (resistType < EResistType::Dizzy || resistType > EResistType::Frozen) return false;
  for (const ActorBuffData& buff : _dicBuffs)
    if (!buff.isFinished() && buff.buffCsv->iAntiResistType == resistType) return true;
  return false;
}

// Group 0 matches nothing. Unlike in isResisted(), a finished buff counts here until it leaves the
// set.
bool ActorBuff::hasBuffByStatusGroup(int group) const {
  if (group == 0) return false;
  for (const ActorBuffData& buff : _dicBuffs)
    if (buff.buffCsv->iStatusGroup == group) return true;
  return false;
}

// Flat and percent changes grow with the stack count, so 5 percent at 3 stacks adds 15. Of the
// fixed values the first above 0 wins: 100 from the oldest buff hides 300 from a later one.
void ActorBuff::sumUp() const {
  _sums.clear();
  _ownEffects = _cutEvents = 0;
  for (const ActorBuffData& buff : _dicBuffs) {
    _ownEffects |= buff._rules->effects;
    _cutEvents |= buff._rules->cutEvents;
    if (!buff._bChangesAttrs) continue;
    for (const AttrChange& change : buff._rules->attrs) {
      auto sum = std::ranges::find(_sums, change.attribute, &AttrChange::attribute);
      if (sum == _sums.end()) sum = _sums.insert(sum, {.attribute = change.attribute});
      sum->absolute += change.absolute * buff.getCount();
      sum->percent += change.percent * buff.getCount();
      if (sum->set <= 0 && change.set > 0) sum->set = change.set;
    }
  }
  _summed = true;
}

AttrChange ActorBuff::getSum(int attribute) const {
  if (!_summed) sumUp();
  const auto sum = std::ranges::find(_sums, attribute, &AttrChange::attribute);
  return sum == _sums.end() ? AttrChange{} : *sum;
}

bool ActorBuff::isExistEffect(int statusEffect) const {
  if (!_summed) sumUp();
  const std::uint64_t bit = StatusRules::bit(statusEffect);
  // Asked for every actor in every frame, and nearly always in vain: the mode is looked up last.
  if (!((_ownEffects | _effectMask) & bit)) return false;
  return (isSingleMode() ? _ownEffects : _effectMask) & bit;
}

// The set is in the order of arrival, so the oldest shield comes first.
int ActorBuff::absorbDamage(int change) {
  if (change >= 0) return change;
  // A shield that counts hits takes the whole damage and spares the damage shields. Without one,
  // -100 against damage shields of 30 and 50 becomes -70, then -20, which is returned.
  for (ActorBuffData& buff : _dicBuffs)
    if (buff.getShieldHit() > 0) return buff.absorbDamage(change);
  for (ActorBuffData& buff : _dicBuffs)
    if (change < 0) change = buff.absorbDamage(change);
  return change;
}

void ActorBuff::UpdateShieldHurtProgress() {
  double left = 0, total = 0;
  for (const ActorBuffData& buff : _dicBuffs) {
    left += buff.getShieldHurt();
    total += buff.getTotalShieldHurt();
  }
  // Shields with 20 of 50 and 50 of 50 left give 0.7.
  const double progress = total > 0 ? left / total : 0;
  if (std::exchange(_nShieldHurtProgress, progress) != progress)
    ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorUpdateShield, _actor);
}

void ActorBuff::onBuffsChanged() {
  touch();
  _refreshShowBuffs();
  const ActorBuffData* quickRun = getBuff(kQuickRunStatus);
  // finish() sets the duration to 0, so a finished buff that still waits in the set switches the
  // quick run off too.
  if (!quickRun || quickRun->_fDuration <= 0) _actor.SetQuickRun(false);
  if (isSingleMode()) syncMoveSpeed();
}

void ActorBuff::_refreshShowBuffs() {
  _listShowBuff.clear();
  // Each goes before the earlier ones of its order.
  for (const ActorBuffData& buff : _dicBuffs) {
    const int order = buff.buffCsv->iShowOrder;
    if (order <= 0) continue;
    // The order falls from the front: buffs arriving with 2, 5 and 2 end up as 5, the later 2, the
    // earlier 2.
    const auto place = std::ranges::find_if(
        _listShowBuff, [order](const ActorBuffData* shown) { return shown->buffCsv->iShowOrder <= order; });
    _listShowBuff.insert(place, &buff);
  }
  if (_actor.isMain()) {
    uimainrole::Instance().refreshBuffList();
    uibattle::Instance().refreshBuff();
    uidebuff::Instance().show();
  } else if (_actor.isMonster() && _actor.getID() == ZQActorMain::Instance().getSelectActorID()) {
    uitargetmonster::Instance().refreshBuffList();
  }
}

}  // namespace zq
