// Plays back the casts that the game server reports, of the player and of everybody in sight.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQCsvCollection.h"
#include "ai/ZQBullet.h"
#include "ai/ZQBulletManager.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQEventManager.h"
#include "host/Effects.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "pet/ZQCsvPetSkill.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "skill/uising.h"
#include "team/ZQTeam.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Plays the casts that the server reports. A cast with a singing phase starts with a call action
// and ends with a reply or a cut; a cast without one is played from its reply, and collecting has
// its own start and finish. A reply moves and animates the caster first, which gives the delay for
// the hits, and then turns its records into hurt events on the targets. For the player's own actor
// the handlers also keep the forbid mask, the singing bar, the selection and the partner of a
// shared skill. Messages with a bullet id leave the caster's animation alone.
const ZQCsvSkill* skillRow(int skill) { return ZQCsvSkillManager::Instance().getDataBySkillID(skill); }
bool sings(const ZQCsvSkill& row) { return row.iIntonateType != EIntonateType::None; }

void selectIfNobodyIs(const Int64& id) {
  if (player().getSelectActorID() == 0) player().setSelectActorID(id.value());
}

void announceFlight(const ZQCsvSkill& row) {
  if (row.iSkillID == SkillConst::SeekPosSkillID)
    ZQEventManager::Instance().postEasyEvent(ZQEventConstants::DoFlyMapSkill);
}

// With whom the player shares a skill for two; 0 at its end.
void setSkillPartner(const ZQCsvSkill& row, std::int64_t partner) {
  if (row.iSkillType == ESkillType::Exptransmit) player().nExpTransActorID = partner;
  if (row.iSkillType == ESkillType::Interact) player().nKissActorID = partner;
}

void showPetBubble(ZQActor& pet, int skill, int level) {
  const auto* row = ZQCsvPetSkillManager::Instance().getDataByID(skill);
  if (row && !isNullorEmpty(row->strChatBubble))
    pet.addChatBubble(gameText("petskillbubble", row->strChatBubble, level), std::nullopt, true);
}

void dash(ZQActor& caster, const ZQCsvSkill& row, const ZQVector2& to) {
  caster.pushFastMoveEvent(row.iSkillID, to.fX, to.fY, row.fMeMoveSpeed);
  caster.syncLookAt(to);
}

enum class SingEnd { Done, Cut };

// Ends the singing state of whichever actor it is, then pushes the event that fits the outcome.
// The mask is lifted only for the player's own actor, as only his was set when the singing began.
void endSing(ZQActor& caster, const ZQCsvSkill& row, SingEnd how) {
  if (caster.isMain()) caster.getActorSkill().clearForbidMask(row.iSkillID);
  caster.getActorSkill().endSkillSing(row);
  ZQSkillManager& rules = ZQSkillManager::Instance();
  how == SingEnd::Done ? rules.pushSkillSingingEndEvent(caster, row)
                       : rules.pushSkillSingingCutEvent(caster, row);
}

// The part of a singing start that concerns the player alone; the start event or dash has already
// been pushed for him as for anyone else. What is set here is undone by the reply or the cut: the
// mask, the bar and the partner.
void beginOwnSing(const ZQCsvSkill& row, const Int64& target) {
  ZQActorMain& main = player();
  announceFlight(row);
  ZQSkillManager::Instance().updateCurNormalSkill(main, row);
  if (ZQAutoCombat::Instance().isRunning()) ZQAutoCombat::Instance().replySkill(row.iSkillID);
  main.getActorSkill().initForbidMask(row.iSkillID);
  // An existing selection is kept, even when the server names another target.
  selectIfNobodyIs(target);
  main.getActorSkill().beginSkillSing(row);
  if (row.bShowTimeLine) uising::Instance().show(&row);
  if (row.iSkillType == ESkillType::Drink) ++ZQManor::Instance().iCurDrinkSkillCount;
  setSkillPartner(row, target.value());
}

template <class Hits>
ZQActor* firstHit(const Hits& hits) {
  return hits.empty() ? nullptr : findActor(hits[0].targetid());
}

void playSingResult(ZQActor& caster, const ZQCsvSkill& row, const SkillReplyAckG2C& msg,
                    const ZQActor* target) {
  if (caster.isMain()) announceFlight(row);
  endSing(caster, row, SingEnd::Done);
  // An area skill around the caster has no direction of its own, so he turns to the named target
  // or, failing that, to the first one hit. Equal positions are left out because they would give a
  // direction of zero length.
  if (row.iSkillType == ESkillType::Range && row.iCenterPosChoseType == ECenterPosChoseType::Self &&
      row.bTurnFace) {
    if (!target) target = firstHit(msg.targetfighter());
    if (!target) target = firstHit(msg.targetfighterwithmove());
    if (target && target->getPos() != caster.getPos()) caster.setDirVec(target->getPos() - caster.getPos());
  }
  if (caster.isMain()) {
    if (row.bShowTimeLine && uising::Instance().IsShow()) uising::Instance().finish(row.iSkillID);
    setSkillPartner(row, 0);
  }
  if (isNullorEmpty(row.strEndAction)) return;
  // Must come after endSing, which clears the mask of this same skill for the player. The new mask
  // lasts as long as the end action, and an action of length 0 sets none.
  if (const double seconds = caster.getAnimationLength(row.strEndAction); seconds > 0)
    caster.getActorSkill().initForbidMask(row.iSkillID, seconds);
}

// The seconds that the caster is under way.
double moveCaster(ZQActor& caster, const ZQCsvSkill& row, const ZQVector2& to) {
  // A dash with a phase of its own has moved the caster at its start.
  if (to == ZQVector2{} || row.iIntonateType == EIntonateType::Assault) return 0;
  if (row.iMeMoveType == EMeMoveType::Teleport) caster.syncPos(to);
  if (row.iMeMoveType != EMeMoveType::Assault) return 0;
  // Measured before the dash is pushed, from where the caster still stands. A way of 6 at a speed
  // of 12 holds the hits back for 0.5 seconds; without a positive speed they don't wait.
  const double seconds = row.fMeMoveSpeed > 0 ? (to - caster.getPos()).length() / row.fMeMoveSpeed : 0;
  dash(caster, row, to);
  return seconds;
}

// The caster's own part of a result; the seconds by which its hits wait for it.
double playCaster(ZQActor& caster, const ZQCsvSkill& row, const SkillReplyAckG2C& msg) {
  ZQActor* target = findActor(msg.targetid());
  if (sings(row)) {
    playSingResult(caster, row, msg, target);
  } else {
    // The player's normal attack may be reported without a target that can be found. The first hit
    // without a push then stands in for it.
    if (!target && caster.isMain() && row.bNormalAttack) target = firstHit(msg.targetfighter());
    ZQSkillManager::Instance().pushSkillNormalEvent(caster, row, target,
                                                    ZQVector2{msg.skillposx(), msg.skillposy()});
  }
  const double seconds = moveCaster(caster, row, {msg.attackermoveposx(), msg.attackermoveposy()});
  if (caster.isMain())
    ZQSkillManager::Instance().updateCurNormalSkill(caster, row);
  else if (caster.isPet() && !sings(row))
    showPetBubble(caster, row.iSkillID, msg.skilllevel());
  return seconds;
}

// The order of the checks decides the style. Players in the team come first and get None, which
// still plays the hit; a monster owned by the player counts as the player himself.
int damageText(const ZQActor& caster, bool critical) {
  if (caster.isPlayer() && ZQTeam::Instance().isPlayerInTeam(caster.getID())) return EFlytextType::None;
  if (caster.isMain() || (caster.isMonster() && caster.getOwnerID() == player().getID()))
    return critical ? EFlytextType::CriticalHurtFromRole : EFlytextType::NormalHurtFromRole;
  if (caster.isPartner())
    return critical ? EFlytextType::CriticalHurtFromPartner : EFlytextType::NormalHurtFromPartner;
  if (caster.isPet()) return critical ? EFlytextType::CriticalHurtFromPet : EFlytextType::NormalHurtFromPet;
  return critical ? EFlytextType::CriticalHurtFromOthers : EFlytextType::NormalHurtFromOthers;
}

// Nothing for a hit that isn't played at all.
std::optional<int> flyText(const ZQActor& caster, int showFlag) {
  switch (showFlag) {
    case EShowFlagType::NormalHurt:
    case EShowFlagType::CriticalHurt:
      return damageText(caster, showFlag == EShowFlagType::CriticalHurt);
    case EShowFlagType::Miss:
      return EFlytextType::Miss;
    case EShowFlagType::HealHP:
      return EFlytextType::HealHP;
    case EShowFlagType::Thorns:
    case EShowFlagType::Eliminate:
    case EShowFlagType::LuckyHurt:
    case EShowFlagType::LuckyCritical:
      return EFlytextType::NormalHurtFromOthers;
    default:
      return std::nullopt;
  }
}

// Only the first hit counts.
template <class Hits>
bool selectFirstSurvivor(const Hits& hits) {
  // With a first hit at 0 HP and a second at 50 the answer is false, and the second isn't
  // selected.
  if (hits.empty() || hits[0].hp() <= 0) return false;
  player().setSelectActorID(hits[0].targetid().value());
  return true;
}

}  // namespace

void ZQPlayerSkill::onSkillCDNtfG2C(const SkillCDNtfG2C& msg) {
  player().getActorSkill().setSkillCD(msg.skillid(), msg.lasttime());
}

void ZQPlayerSkill::onSkillErrorAckG2C(const SkillErrorAckG2C& msg) {
  // Codes outside this list pass without a notice.
  switch (msg.errorinf()) {
    case ESkillErrorInf::eSkillEr_Not_Exist:
    case ESkillErrorInf::eSkillEr_Not_Enough_MP:
    case ESkillErrorInf::eSkillEr_Target_Not_Exist:
    case ESkillErrorInf::eSkillEr_Target_Not_In_Same_Map:
      return notifyResult(ESkillErrorInf::members(), msg.errorinf());
  }
}

void ZQPlayerSkill::onSkillCallActionAckG2C(const SkillCallActionAckG2C& msg) {
  const ZQCsvSkill* row = skillRow(msg.skillid());
  if (!row) return;
  // The call comes from a bullet in flight: both effects are played on it, and the caster isn't
  // even looked up.
  if (msg.has_bulletid()) {
    auto* bullet = ZQBulletManager::Instance().findBulletByID(msg.bulletid().value());
    if (!bullet) return print("onSkillCallActionAckG2C bullet not found : " + msg.bulletid().toString());
    bullet->playEffect(row->iCasterEffect);
    bullet->playEffect(row->iSkillEffect);
    return;
  }
  ZQActor* caster = findActor(msg.srcid());
  if (!caster) return;
  // A dash phase replaces the singing start event. If the message lacks either coordinate, the
  // caster stays where he is and only the steps below follow.
  if (row->iIntonateType != EIntonateType::Assault)
    ZQSkillManager::Instance().pushSkillSingingStartEvent(*caster, *row, msg.dstid().value(),
                                                          {msg.posx(), msg.posy()});
  else if (msg.has_attackermoveposx() && msg.has_attackermoveposy())
    dash(*caster, *row, {msg.attackermoveposx(), msg.attackermoveposy()});

  if (caster->isMain())
    beginOwnSing(*row, msg.dstid());
  else if (caster->isPet() && sings(*row))
    showPetBubble(*caster, row->iSkillID, msg.skilllevel());
}

// Order matters here. The caster's part yields the delay that the hits carry, the hits may clear
// the player's selection, and only then is a new target chosen. A bullet's reply skips the
// caster's part, since the shot was played before.
void ZQPlayerSkill::onSkillReplyAckG2C(const SkillReplyAckG2C& msg) {
  const ZQCsvSkill* row = skillRow(msg.skillid());
  if (!row) return;
  ZQActor* caster = findActor(msg.attacker());
  if (!caster)
    return print(formatText("onSkillReplyAckG2C attacker not found : skill %d, attacker %d, bullet %d",
                            msg.skillid(), msg.attacker().value(), msg.bulletid().value()));

  HostHurtEvent hit{caster->getID(), row->iSkillID, msg.targetid().value()};
  if (!msg.has_bulletid()) {
    // An area that isn't centred on a target has no main target, whatever id the message carries.
    if (row->iSkillType == ESkillType::Range && row->iCenterPosChoseType != ECenterPosChoseType::Target)
      hit.mainTarget = 0;
    hit.delay = playCaster(*caster, *row, msg);
  }

  // Nobody leaves during this: HP falls only when the host has played a hit.
  _hitActors.clear();
  // One event serves all records and is passed on by value, so what is filled in for one target
  // doesn't leak into the next. A target that isn't found is skipped and takes no part in the
  // chain effect either.
  const auto play = [&](const auto& record, const ZQVector2& pushedTo) {
    ZQActor* target = findActor(record.targetid());
    if (!target) return;
    _hitActors.push_back(target);
    hit.changeHP = record.changehp();
    hit.showFlag = record.showflag();
    hit.currentHP = record.hp();
    hit.forceMovePos = pushedTo;
    _postProcessSkillReply(*caster, *row, *target, hit);
  };
  for (const SkillHitData& record : msg.targetfighter()) play(record, {});
  for (const SkillMoveHitData& record : msg.targetfighterwithmove())
    play(record, {record.moveposx(), record.moveposy()});

  // Runs after the hits, so a selection lost through a killing blow can be replaced at once. The
  // pushed targets are tried only if the first list gave nobody.
  if (caster->isMain() && player().getSelectActorID() == 0 && !selectFirstSurvivor(msg.targetfighter()))
    selectFirstSurvivor(msg.targetfighterwithmove());
  ZQSkillManager::Instance().castChainEffect(*caster, _hitActors, *row);
  if (caster->isMonster()) caster->setFightingStatus(true);
}

void ZQPlayerSkill::_postProcessSkillReply(ZQActor& caster, const ZQCsvSkill& row, ZQActor& target,
                                           HostHurtEvent hit) {
  // For a single-target skill, anybody hit besides the main target is a side target. Area skills
  // have none.
  hit.sideTarget = row.iSkillType == ESkillType::Target && target.getID() != hit.mainTarget;
  if (hit.sideTarget && !sings(row) && CS_GetEffectType(row.iSkillEffect) == EEffectType::SpaceLink)
    caster.playEffect(row.iSkillEffect, target.getID());
  // The selection goes as soon as the reported HP is used up, although the hit itself may still be
  // waiting for its delay.
  if (hit.currentHP <= 0 && target.getID() == player().getSelectActorID()) player().clearSelectActorID();
  if (target.isMonster()) {
    const ZQCsvMonster* monster = static_cast<const ZQActorMonster&>(target).getDataCsv();
    hit.monsterFlag = monster && monster->bHitActionFirst;
    target.setFightingStatus(true);
  }
  const std::optional<int> text = flyText(caster, hit.showFlag);
  // By now the selection and a monster's fighting status are updated, so these follow even from a
  // hit that isn't played.
  if (!text) return;
  hit.flyText = *text;
  // A miss must not take HP, whatever amount the record carries.
  if (hit.showFlag == EShowFlagType::Miss) hit.changeHP = 0;
  hit.forceMove = row.iForceMoveTargetType;
  hit.passThrough = true;
  target.pushHurtEvent(hit);
}

// Applies positions, HP and deaths directly, without hurt events, and plays the caster last. The
// dead are handled after the moved, so the last one found among them becomes the caster's target
// if there is one.
void ZQPlayerSkill::onSimplifySkillReplyAckG2C(const SimplifySkillReplyAckG2C& msg) {
  const ZQCsvSkill* row = skillRow(msg.skillid());
  if (!row) return print(formatText("onSimplifySkillReplyAckG2C skill not found : %d", msg.skillid()));

  // By id: a death may take actors away.
  std::optional<Int64> last;
  for (const MoveFighterData& record : msg.movefighter()) {
    ZQActor* actor = findActor(record.fighterid());
    if (!actor) continue;
    last = record.fighterid();
    if (record.has_moveposx() && record.has_moveposy()) {
      const ZQVector2 to{record.moveposx(), record.moveposy()};
      actor->syncLookAt(to);
      // With a positive speed the actor is seen moving to the place; otherwise he is put there at
      // once.
      row->fForceMoveTargetSpeed > 0
          ? actor->pushFastMoveEvent(row->iSkillID, to.fX, to.fY, row->fForceMoveTargetSpeed)
          : actor->syncPos(to);
    }
    if (record.has_curhp()) actor->setHP(record.curhp());
  }
  for (const Int64& id : msg.deadfighter()) {
    ZQActor* actor = findActor(id);
    if (!actor) continue;
    last = id;
    actor->die();
  }

  // When none of the reported actors is in sight, nothing is played on the caster.
  ZQActor* caster = last ? findActor(msg.charid()) : nullptr;
  if (!caster) return;
  if (sings(*row))
    endSing(*caster, *row, SingEnd::Done);
  else if (ZQActor* target = findActor(*last))
    ZQSkillManager::Instance().pushSkillNormalEvent(*caster, *row, target, target->getPos());
}

void ZQPlayerSkill::onSkillCallCutAckG2C(const SkillCallCutAckG2C& msg) {
  const ZQCsvSkill* row = skillRow(msg.skillid());
  ZQActor* caster = findActor(msg.attacker());
  // Cuts of bullets are ignored, because no singing of the caster belongs to them.
  if (!row || msg.has_bulletid() || !caster) return;
  if (caster->isMain()) {
    // Only the player has a bar to interrupt and a partner to release; the end of the singing
    // below holds for every caster.
    if (row->bShowTimeLine && uising::Instance().IsShow()) uising::Instance().interrupt(row->iSkillID);
    setSkillPartner(*row, 0);
  }
  endSing(*caster, *row, SingEnd::Cut);
}

// Needs both actors and the row, since the start event takes the source's position. The steps
// after it are for the player alone.
void ZQPlayerSkill::onCollectStartNtfG2C(const CollectStartNtfG2C& msg) {
  ZQActor* collector = findActor(msg.srcid());
  const ZQActor* source = findActor(msg.dstid());
  const ZQCsvSkill* row = skillRow(msg.skillid());
  if (!collector || !source || !row) return;
  ZQSkillManager::Instance().pushSkillSingingStartEvent(*collector, *row, source->getID(), source->getPos());
  if (!collector->isMain()) return;
  collector->getActorSkill().initForbidMask(row->iSkillID);
  selectIfNobodyIs(msg.dstid());
  if (!source->isMonster()) return;
  // The bar takes its duration from the collection row of the source's monster id. Without such a
  // row the collecting goes on with no bar.
  if (const auto* collection = ZQCsvCollectionManager::Instance().getDataByMonsterID(source->getCsvID()))
    uising::Instance().show(row, collection->fDuration);
}

void ZQPlayerSkill::onCollectFinishNtfG2C(const CollectFinishNtfG2C& msg) {
  ZQActor* collector = findActor(msg.srcid());
  const ZQCsvSkill* row = skillRow(msg.skillid());
  if (!collector || !row) return;
  // The bar belongs to the player's own collecting, so another collector's finish leaves it alone.
  if (collector->isMain() && uising::Instance().IsShow()) uising::Instance().finish(row->iSkillID);
  endSing(*collector, *row, SingEnd::Cut);
  // What can be collected has as much HP as it has helpings left.
  if (ZQActor* source = findActor(msg.dstid()); source && msg.has_leftcollecttimes())
    source->setHP(msg.leftcollecttimes());
}

}  // namespace zq
