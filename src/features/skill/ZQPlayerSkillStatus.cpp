// Mirrors the buffs and passive skills that the game server gives to actors in sight.
#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "protocol/character_protocol.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorBuff.h"
#include "skill/ActorBuffData.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ZQPlayerSkill.h"

namespace zq {
namespace {

// Copies the server's word on buffs and passive skills onto the local actors. Each handler finds
// the actor by the ID in its message and drops the message if that actor is not found. A full list
// replaces all buffs the actor had, while the other messages add, remove or change single entries.
// Full lists and single additions share addStatus, so a buff is set up the same way by both.
ActorBuff* buffsOf(const Int64& id) {
  const ZQActor* actor = findActor(id);
  return actor ? &actor->getActorBuff() : nullptr;
}

// Gives up without a word when addBuff returns null. The start comes last, so that the buff begins
// with its count, duration and shield already filled in.
void addStatus(ActorBuff& buffs, const StatusData& status) {
  ActorBuffData* buff = buffs.addBuff(status.statusid(), status.level());
  if (!buff) return;
  buff->setCount(status.count());
  // The message counts in thousandths: 1500 becomes 1.5.
  buff->setDuration(status.remaintime() * 0.001);
  buff->setShieldHit(status.numshield());
  buff->setShieldHurt(status.damageshield());
  buff->start();
}

}  // namespace

void ZQPlayerSkill::onStatusDataNtfG2C(const StatusDataNtfG2C& msg) {
  ActorBuff* buffs = buffsOf(msg.charid());
  if (!buffs) return;
  // Must come before the loop, or buffs missing from the new list would stay on the actor.
  buffs->removeAllBuffs();
  for (const StatusData& status : msg.statusdata()) addStatus(*buffs, status);
}

void ZQPlayerSkill::onAddStatusAckG2C(const AddStatusAckG2C& msg) {
  if (ActorBuff* buffs = buffsOf(msg.charid())) addStatus(*buffs, msg.statusinfo());
}

void ZQPlayerSkill::onRemoveStatusAckG2C(const RemoveStatusAckG2C& msg) {
  if (ActorBuff* buffs = buffsOf(msg.charid())) buffs->removeBuff(msg.statusid());
}

// Changes a buff by its status ID. The level is not passed on, and start is not called here.
void ZQPlayerSkill::onUpdateStatusNtfG2C(const UpdateStatusNtfG2C& msg) {
  const StatusData status = msg.statusdata();
  if (ActorBuff* buffs = buffsOf(msg.charid()))
    buffs->updateBuffData(status.statusid(), status.count(), status.remaintime(), status.numshield(),
                          status.damageshield());
}

void ZQPlayerSkill::onCharEffectFlagNtfG2C(const CharEffectFlagNtfG2C& msg) {
  if (ActorBuff* buffs = buffsOf(msg.charid())) buffs->setEffectMask(msg.effectmask());
}

void ZQPlayerSkill::onUpdatePassiveSkillNtfG2C(const UpdatePassiveSkillNtfG2C& msg) {
  const ZQActor* actor = findActor(msg.charid());
  if (!actor) return;
  ActorPassiveSkill& passives = actor->getActorPassiveSkill();
  for (const IDLevelData& skill : msg.add()) passives.addPassiveSkill(skill.id(), skill.level());
  for (const IDLevelData& skill : msg.update()) passives.updatePassiveSkill(skill.id(), skill.level());
  for (const int skill : msg.remove()) passives.removePassiveSkill(skill);
}

}  // namespace zq
