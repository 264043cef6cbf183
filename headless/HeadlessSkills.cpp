/*
 * Plays out hits after a delay and walks the player to a target to cast there, both driven by
 * tick(). playHit() queues a hit, and report() later hands it to ZQSkillManager and, if it has a
 * fly text, to the popup numbers. A chase remembers the count of the actor's orders after its own
 * last one; a different count means that somebody else has ordered since, and ends it. The
 * CS_Refresh functions fill the tables by skill, of which `moves` gives the range that a chase has
 * to reach.
 */
#include "headless/HeadlessSkills.h"

#include "actor/uiactornumber.h"
#include "common/Scratch.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessHost.h"
#include "skill/ZQSkillManager.h"
#include "skill/skill.enums.h"

namespace zq {
namespace {
// Seconds added to each hit's own delay.
constexpr double kHitTime = 0.1;
constexpr double kWellInRange = 0.9;  // of a skill's range
constexpr double kNewWay = 0.5;       // how far a target may stray before the way is sought again

HeadlessSkills& skills() { return HeadlessSkills::Instance(); }

// Replaces the skill's whole entry, then sets each text member named in `texts` to what keep()
// returns, as the entry outlives the call.
template <class Fields>
void record(std::unordered_map<int, Fields>& bySkill, const Fields& fields, auto... texts) {
  Fields& kept = bySkill[fields.skill] = fields;
  ((kept.*texts = skills().keep(fields.*texts)), ...);
}
}  // namespace

// Equal texts share one copy. The elements of a std::set don't move when it grows, so views given
// out earlier stay valid; erasing from _texts would break them.
std::string_view HeadlessSkills::keep(std::string_view text) {
  const auto at = _texts.find(text);
  return at != _texts.end() ? *at : *_texts.emplace(text).first;
}

void HeadlessSkills::tick() {
  if (_chase.target != 0) updateChase();
  const double now = HeadlessHost::Instance().getTime();
  // A report may bring new hits.
  Scratch<Hit> due;
  // Due hits are taken out before any is reported, because playHit() called from a report would
  // change _hits during the loop. A hit added that way waits for a later tick.
  std::erase_if(_hits, [&](const Hit& hit) {
    if (hit.time <= now) due.push_back(hit);
    return hit.time <= now;
  });
  for (const Hit& hit : due) report(hit);
}

void HeadlessSkills::playHit(std::int64_t actor, const HostHurtEvent& event, int hpIndex) {
  note(actor, event.sideTarget ? "takes %d from %d by %d aside" : "takes %d from %d by %d", event.changeHP,
       event.caster, event.skill);
  // At time 10 with a delay of 0.3, the hit is due at 10.4.
  _hits.push_back({HeadlessHost::Instance().getTime() + event.delay + kHitTime, actor, event, hpIndex});
}

void HeadlessSkills::report(const Hit& hit) {
  const HostHurtEvent& event = hit.event;
  ZQSkillManager& rules = ZQSkillManager::Instance();
  // A hit of the client's own doesn't say whether it moves its target: the logic knows from the skill.
  if (event.caster != hit.actor && event.showFlag != EShowFlagType::Miss &&
      event.showFlag != EShowFlagType::HealHP)
    rules.pushTargetMoveEvent(event.caster, hit.actor, event.skill, event.forceMove, event.forceMovePos.fX,
                              event.forceMovePos.fY);
  rules.postProcessHurtEvent(hit.actor, event.changeHP, event.currentHP, hit.hpIndex, event.caster,
                             event.skill);
  if (event.flyText != EFlytextType::None)
    uiactornumber::Instance().addPopupNumberHurt(event.flyText, event.showFlag, event.changeHP, hit.actor,
                                                 event.caster);
}

// Replaces a chase under way. The new one has the order count 0 until walkTo() has found a way.
void HeadlessSkills::chase(std::int64_t target, int skill) {
  const HeadlessActor* other = HeadlessActors::Instance().find(target);
  _chase = {target, skill};
  other ? walkTo(other->pos) : stopChase();
}

void HeadlessSkills::stopChase() {
  HeadlessActor* main = HeadlessActors::Instance().main();
  // Stops the actor only if its last order came from the chase; a newer one, such as the player's
  // own walk, goes on.
  if (_chase.target != 0 && main && main->orders() == _chase.orders) main->StopMove();
  _chase = {};
}

void HeadlessSkills::walkTo(const ZQVector2& goal) {
  if (!CS_ActorMainFindPath(goal.fX, goal.fY)) return stopChase();
  _chase.goal = goal;
  // Read after the path order, so that this order is part of the count and updateChase() doesn't
  // take it for somebody else's.
  _chase.orders = HeadlessActors::Instance().main()->orders();
}

// In turn: give up when an actor is gone or dead or was ordered elsewhere, cast when near enough,
// follow a target that has strayed, and give up when the player stands still out of range.
void HeadlessSkills::updateChase() {
  HeadlessActor* main = HeadlessActors::Instance().main();
  const HeadlessActor* target = HeadlessActors::Instance().find(_chase.target);
  if (!main || main->dead || main->orders() != _chase.orders || !target || target->dead) return stopChase();
  // With a range of 5 the cast comes at a distance of 4.5 or less.
  if ((target->pos - main->pos).length() <= moves[_chase.skill].range * kWellInRange) {
    // Copied because stopChase() clears _chase, while the cast still needs the skill and the
    // target. The walk is stopped before the cast.
    const Chase done = _chase;
    stopChase();
    return ZQSkillManager::Instance().castSkill(main->id, done.skill, 1, done.target);
  }
  // Measured from where the last way led, not from the player, so small steps of the target don't
  // cost a new search each tick.
  if ((target->pos - _chase.goal).length() > kNewWay)
    walkTo(target->pos);
  else if (!main->IsMoving())
    stopChase();
}

void CS_FollowActor(std::int64_t target, int skill) { skills().chase(target, skill); }
void CS_ClearFollowActor() { skills().stopChase(); }

void CS_RefreshSkillCsvByEventMove(const HostSkillMove& fields) {
  record(skills().moves, fields, &HostSkillMove::castAction, &HostSkillMove::endAction);
}
void CS_RefreshSkillCsvByEventSkill(const HostSkillCast& fields) {
  record(skills().casts, fields, &HostSkillCast::castAction, &HostSkillCast::voice);
}
void CS_RefreshSkillCsvByEventIntonateSkill(const HostSkillSing& fields) {
  record(skills().sings, fields, &HostSkillSing::keepAction, &HostSkillSing::voice,
         &HostSkillSing::endAction);
}
void CS_RefreshSkillCsvByEventHurt(const HostSkillHurt& fields) {
  record(skills().hurts, fields, &HostSkillHurt::castAction, &HostSkillHurt::hitAction);
}
// Names no text members, so the fields are stored as they came.
void CS_RefreshSkillCsvByEventDead(const HostSkillDead& fields) { record(skills().deaths, fields); }

}  // namespace zq
