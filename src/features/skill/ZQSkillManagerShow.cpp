// What the host is told so that it can play a cast.
#include "actor/ZQActor.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "csvtable/Columns.h"
#include "host/Skills.h"
#include "network/protocol.enums.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

constexpr int kVoiceLines = 5;  // to choose from, when the row doesn't say
// Of iCastChainType.
constexpr int kChainFromCaster = 1, kChainAmongTargets = 2, kFan = 3;

// The first entry is the chance in percent, the second the number of lines to draw from. A number
// above the lines that exist leaves room for silence: with 3 lines and a choice of 5, draws of 4
// and 5 say nothing. The view points at the row's own text, so the row has to outlive it.
std::string_view drawVoice(const ZQCsvSkill& row, bool female) {
  const int chance = entryOf(row.listIVoiceChance, 1);
  if (chance <= 0 || randomInt(1, 100) > chance) return {};
  const int choice = row.listIVoiceChance.size() > 1 ? row.listIVoiceChance[1] : kVoiceLines;
  if (choice < 1) return {};
  const auto& lines = female ? row.listStrVoiceFemale : row.listStrVoiceMale;
  const int line = randomInt(1, choice);
  return line <= std::ssize(lines) ? std::string_view(lines[line - 1]) : std::string_view();
}

// The range is filled in only for rows that show it. A circle is drawn at its first range value;
// other shapes get size 1.
HostSkillEvent makeEvent(const ZQCsvSkill& row, std::int64_t target, const ZQVector2& pos) {
  HostSkillEvent event{row.iSkillID, row.iSkillType, target, pos};
  if (!row.bShowRange) return event;
  event.rangeEffect = row.iRangeEffect;
  if (row.iRangeEffect > 0)
    event.rangeSize = row.iAOETargetShapeType == ETargetRangeType::Circle ? entryOf(row.listFAOERange, 1) : 1;
  return event;
}

}  // namespace

// Hands the host the part of the row that one kind of event needs. An unknown id above 0 is
// reported, while 0 or less passes silently as no skill. Voices are drawn only for the player's
// own actor, and only the two Skill events carry them.
void ZQSkillManager::refreshCSSkillCsv(const ZQActor& actor, int eventKind, int skill, bool intonate) {
  const auto* row = ZQCsvSkillManager::Instance().getDataBySkillID(skill);
  if (!row) {
    if (skill > 0) printError("refreshCSSkillCsv error : %d", skill);
    return;
  }
  const bool female = actor.getSex() == EActorSex::EActorSex_Female;
  const int casterEffect = female ? row->iCasterEffectFemale : row->iCasterEffect;
  const int moveEffect = female ? row->iCasterMoveEffectFemale : row->iCasterMoveEffect;
  const int skillEffect = female ? row->iSkillEffectFemale : row->iSkillEffect;
  const std::string_view voice = actor.isMain() ? drawVoice(*row, female) : std::string_view();

  // The order of the tests matters for the two Skill branches: the one for intonation has to come
  // first, as the plain one would accept both.
  if (eventKind == EEventType::Move) {
    CS_RefreshSkillCsvByEventMove({skill, row->fRangeForClient, row->iForceMoveTargetType, row->iMeMoveType,
                                   row->strImmediateCastAction, row->strEndAction, row->iEndEffect});
  } else if (eventKind == EEventType::Skill && intonate) {
    CS_RefreshSkillCsvByEventIntonateSkill(
        {skill, row->bNormalAttack, row->iMeMoveType, row->iCenterPosChoseType, row->strKeepCastAction,
         row->bCutActionOnEnd, casterEffect, skillEffect, row->iEffectDelayTime, row->bTurnFace,
         row->bCanLegMove, voice, row->strEndAction, row->iEndEffect});
  } else if (eventKind == EEventType::Skill) {
    CS_RefreshSkillCsvByEventSkill({skill, row->bNormalAttack, row->iMeMoveType, row->iCenterPosChoseType,
                                    row->strImmediateCastAction, casterEffect, moveEffect, skillEffect,
                                    row->iEffectDelayTime, row->bTurnFace, row->bCanLegMove, voice});
  } else if (eventKind == EEventType::Hurt) {
    CS_RefreshSkillCsvByEventHurt({skill, row->bHitPointDelay, row->strImmediateCastAction,
                                   row->strTargetHitAction, row->iTargetHitActionRate,
                                   row->iTargetAsideEffect, row->iTargetEffect, row->iCasterEffect,
                                   skillEffect, row->iEffectDelayTime});
  } else if (eventKind == EEventType::Dead) {
    CS_RefreshSkillCsvByEventDead({skill, row->fDeadTargetFlyDist, row->fDeadTargetFlySpeed});
  }
}

// Without a target and a point there is nothing to play towards, so no event is sent.
void ZQSkillManager::pushSkillNormalEvent(ZQActor& actor, const ZQCsvSkill& skill, const ZQActor* target,
                                          const std::optional<ZQVector2>& pos) {
  if (!target && !pos) return;
  // A given point wins over the target's position. The return above makes sure that the target
  // exists when it is asked for its place.
  HostSkillEvent event = makeEvent(skill, target ? target->getID() : 0, pos ? *pos : target->getPos());
  const double baseSpeed = ZQConfig::Instance().fNormalAttackBaseSpeed;
  // Play speed follows attack speed for normal attacks of players: with a base of 100, an attack
  // speed of 150 plays at 1.5. A base of 0 or less leaves the event's own rate and avoids the
  // division.
  if (skill.bNormalAttack && (actor.isMain() || actor.isPlayer()) && baseSpeed > 0)
    event.speedRate = actor.getAttr(ECharAttr::CharAttr_AttackSpeed) / baseSpeed;
  event.attackChain = skill.bNormalAttack && actor.isMain() && actor.getActorSkill().isNormalAttackRunning();
  actor.pushSkillNormalEvent(event);
}

void ZQSkillManager::pushSkillSingingStartEvent(ZQActor& actor, const ZQCsvSkill& skill, std::int64_t target,
                                                const ZQVector2& pos) {
  actor.pushSkillSingingStartEvent(makeEvent(skill, target, pos));
}

void ZQSkillManager::pushSkillSingingCutEvent(ZQActor& actor, const ZQCsvSkill& skill) {
  actor.pushSkillSingingCutEvent(skill.iSkillID, skill.iSkillType);
}

void ZQSkillManager::pushSkillSingingEndEvent(ZQActor& actor, const ZQCsvSkill& skill) {
  actor.pushSkillSingingEndEvent(skill.iSkillID, skill.iSkillType);
}

// Plays the effect that links the struck actors. A fan runs from the origin to each target and
// works with a single one. The two chains need at least two targets, and differ only in whether
// the origin is linked to the first.
void ZQSkillManager::castChainEffect(const SkillOrigin& origin, std::span<ZQActor* const> targets,
                                     const ZQCsvSkill& skill) {
  const int type = skill.iCastChainType, effect = skill.iCastChainEffect;
  if (type == kFan)
    for (const ZQActor* target : targets) origin.playEffect(effect, target->getID());
  const int count = static_cast<int>(targets.size());
  if ((type != kChainFromCaster && type != kChainAmongTargets) || count < 2) return;

  // From a target drawn by chance outwards, by turns to either side.
  const int start = randomInt(1, count) - 1;
  ZQActor* last = targets[start];
  if (type == kChainFromCaster) origin.playEffect(effect, last->getID());
  // Running up to count reaches both ends from any start; steps that fall outside the list are
  // skipped, so each target is visited once.
  for (int step = 1; step < count; ++step) {
    for (const int next : {start - step, start + step}) {
      if (next < 0 || next >= count) continue;
      last->playEffect(effect, targets[next]->getID());
      last = targets[next];
    }
  }
}

}  // namespace zq
