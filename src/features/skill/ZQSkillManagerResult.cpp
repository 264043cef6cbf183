// What a cast does when the client works it out, and what a hit does once the host has played it.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGlobals.h"
#include "csvtable/Columns.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Scene.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

constexpr int kDropMask = 16;
constexpr double kStep = 1;  // of the ground's height: a dash or a push ends before it
constexpr double kTauntFactor = 1.2;
// Far more than any fight needs: beyond it, monsters summon their own kind.
constexpr int kMostSummoned = 200;
// In percent, held against a draw from 1 to 100; the second applies when the passives have the
// whole set of lucky numbers.
constexpr int kLuckyChance = 10, kLuckySetChance = 20;

// Counts monsters with an owner, whoever that is, so the limit is shared by all casters and not
// kept for each.
int countSummoned() {
  int count = 0;
  ZQActorManager::Instance().forEach(
      [&](const ZQActor& actor) { count += actor.isMonster() && actor.getOwnerID() != 0; });
  return count;
}

// A speed of 0 or less means no glide: the target is put at the place at once.
void moveTarget(ZQActor& target, const ZQCsvSkill& skill, const ZQVector2& to) {
  if (skill.fForceMoveTargetSpeed > 0)
    target.pushFastMoveEvent(skill.iSkillID, to.fX, to.fY, skill.fForceMoveTargetSpeed);
  else
    target.syncPos(to);
}

}  // namespace

// One skill's result. Results nest, as a hit makes its target strike back: each has its own targets and hits,
// and puts the context and the hits of the outer one back.
class ZQSkillManager::Resolution {
 public:
  // Makes this skill the current result and picks its formula. A passive skill tied to the button
  // may replace the skill's own formula; only an id above 0 counts as a replacement. A row that
  // has numbers but no function leaves _formula null.
  Resolution(ZQSkillManager& rules, ZQActor& caster, const ZQCsvSkill& skill, int level)
      : _rules(rules),
        _caster(caster),
        _skill(skill),
        _level(level),
        _nested(rules.isInResult()),
        _outer(std::exchange(rules._result, {&caster, &skill, nullptr})) {
    const int button = caster.getActorSkill().getButtonID(skill.iSkillID);
    const int changed = caster.getActorPassiveSkill().getFormulaID(button);
    const auto row = rules._skillParams.find(changed > 0 ? changed : skill.iFormula);
    if (row != rules._skillParams.end() && row->second.formula) _formula = &row->second;
  }
  // Each actor gets back the hit that was set aside, and the manager's context returns to what it
  // was before this result, so the outer result can go on where it stopped.
  ~Resolution() {
    for (const auto& [actor, hit] : _outerHits) actor->giveBackHit(hit);
    _rules._result = _outer;
  }

  // Works in two passes: first the formulas strike the target and the area, then the hits are
  // shown. The caster is shown once and without delay, as it may have been struck too. Without a
  // target of its own the result names the first actor found in the area, if there is one.
  Result run(const SkillOrigin& given, ZQActor* target, const std::optional<ZQVector2>& pos) {
    setHitAside(_caster);
    if (target) setHitAside(*target);
    // A bullet has left its caster, so its hit doesn't move the caster and keeps the origin it
    // came with. For a direct cast the move comes before origin and centre are read, because a
    // dash, a teleport or a swap may change where both actors stand.
    if (!given.bullet) _delay = _rules.processMeMove(_caster, _skill, target, pos).seconds;
    const SkillOrigin origin = given.bullet ? given : SkillOrigin(_caster);
    const ZQVector2 centre = is(ESkillType::Target) && target ? target->getPos()
                             : is(ESkillType::Range) && pos   ? *pos
                                                              : origin.pos;
    // A miss skips the buffs, the cancelled statuses and the cut events of this target only. The
    // area is still struck, and the miss itself is still shown further down.
    if (target && strike(*target, 1)) {
      rollBuff(*target, _skill.iTargetBuffID, _skill.iTargetBuffRandRate);
      for (const int status : _skill.listICancelTargetBuffID)
        ZQBuffManager::Instance().removeBuff(*target, status);
      _rules.doCutEvent(_caster, *target, _skill);
    }
    const bool hasArea = _skill.iAOETargetShapeType == ETargetRangeType::Circle ||
                         _skill.iAOETargetShapeType == ETargetRangeType::Rect;
    if (hasArea) strikeArea(origin, centre, target);

    // A caster that targets itself is left to the show() below; otherwise it would be shown twice.
    if (target && target != &_caster) {
      _rules._result._resultTarget = target;
      show(*target, false, _delay);
    }
    show(_caster, false, 0);
    if (hasArea) showArea(origin, target);
    _rules.summonMonster(_skill, _level, centre, _caster);
    if (!target && !_tempTargetActors.empty()) target = _tempTargetActors.front();
    return {target, _kills};
  }

 private:
  bool is(int skillType) const { return _skill.iSkillType == skillType; }

  // Takes the hit that an outer result has left on the actor, so that it doesn't mix with the hits
  // worked out here. Outside a nested result there is no outer hit to keep, and an empty one isn't
  // worth giving back.
  void setHitAside(ZQActor& actor) {
    if (!_nested) return;
    if (const ZQActor::PendingHit hit = actor.takeHit(); !hit.isEmpty()) _outerHits.emplace_back(&actor, hit);
  }

  // False for a miss.
  bool strike(ZQActor& target, double ratio) {
    // Without a formula, or when a monument's owner can't be found, nothing is worked out, yet the
    // strike still counts unless the target bears the miss flag. That lets a skill without a
    // formula give its buffs.
    if (ZQActor* source = _formula ? getFormulaCaster(_caster) : nullptr)
      (*_formula->formula)(_skill, _level, *source, target, _formula->params, ratio);
    return !target.hasShowFlag(EShowFlagType::Miss);
  }

  // The chance is in percent: with 30, a draw of 0.25 passes and one of 0.31 doesn't. Status 0
  // stands for no buff.
  void rollBuff(ZQActor& target, int status, int chance) {
    if (status != 0 && randomFraction() * 100 <= chance)
      ZQBuffManager::Instance().addBuff(_caster, status, _level, target);
  }

  // The formula gets the distance from the centre as its ratio. In a circle of size 8 a target 2
  // away has 2 / 8 = 0.25; a rectangle, or a circle without a size, divides by 1 and so passes the
  // plain distance. The main target is left out, having been struck in run() with ratio 1.
  void strikeArea(const SkillOrigin& origin, const ZQVector2& centre, const ZQActor* mainTarget) {
    ZQActorManager& actors = ZQActorManager::Instance();
    const bool circle = _skill.iAOETargetShapeType == ETargetRangeType::Circle;
    const double size = entryOf(_skill.listFAOERange, 1);
    _tempTargetActors =
        circle ? actors.findActorsBySkillCircle(origin, centre, size, _skill)
               : actors.findActorsBySkillRect(origin, centre, size, entryOf(_skill.listFAOERange, 2), _skill);
    const double radius = circle && size > 0 ? size : 1;
    // The caster and the main target had their hits set aside in run(). The main target has been
    // struck since, so taking its hit again would store this result's own hit as an outer one.
    for (ZQActor* target : _tempTargetActors)
      if (target != mainTarget && target != &_caster) setHitAside(*target);
    for (ZQActor* target : _tempTargetActors) {
      if (target == mainTarget || !strike(*target, (target->getCachedPos() - centre).length() / radius))
        continue;
      // Beside a main target the others get the buff meant for bystanders. A Range skill has no
      // main target, so everyone it strikes gets the target buff.
      if (is(ESkillType::Target)) rollBuff(*target, _skill.iTargetAsideBuffID, _skill.iTargetAsideBuffRate);
      if (is(ESkillType::Range)) rollBuff(*target, _skill.iTargetBuffID, _skill.iTargetBuffRandRate);
      _rules.doCutEvent(_caster, *target, _skill);
    }
  }

  // hurt() runs whatever _kills already holds, since |= doesn't stop early. isDead() is asked only
  // after it, so an actor that is dead by then adds no kill.
  void show(ZQActor& actor, bool aside, double delay) {
    _kills |= actor.hurt(aside, delay) && !actor.isDead();
  }

  // The caster is skipped because run() shows it in any case. The others count as bystanders only
  // when a Target skill has a main target.
  void showArea(const SkillOrigin& origin, const ZQActor* mainTarget) {
    _rules.castChainEffect(origin, _tempTargetActors, _skill);
    for (ZQActor* target : _tempTargetActors)
      if (target != &_caster) show(*target, is(ESkillType::Target) && mainTarget, _delay);

    // When the player has nothing selected, a direct cast at another actor selects the last one
    // found in the area, or the main target if the area is empty. A bullet's hit leaves the
    // selection alone.
    ZQActorMain& main = ZQActorMain::Instance();
    if (mainTarget && mainTarget != &_caster && !origin.bullet && _caster.isMain() &&
        main.getSelectActorID() == 0)
      main.setSelectActorID((_tempTargetActors.empty() ? mainTarget : _tempTargetActors.back())->getID());
  }

  ZQSkillManager& _rules;
  ZQActor& _caster;
  const ZQCsvSkill& _skill;
  const int _level;
  // Has to stay declared before _outer. Members are initialised in this order, and initialising
  // _outer overwrites the context that isInResult() looks at, so the other way round every result
  // would seem nested.
  const bool _nested;
  const Context _outer;
  const FormulaRow* _formula = nullptr;
  Scratch<ZQActor*> _tempTargetActors;
  Scratch<std::pair<ZQActor*, ZQActor::PendingHit>> _outerHits;
  double _delay = 0;  // hits show when the dash has arrived
  bool _kills = false;
};

void ZQSkillManager::load() {
  reset();
  for (const auto* row : ZQCsvSkillFormulaManager::Instance().getDatas()) {
    // Of two rows with one id the first names the formula and the last gives the numbers.
    const auto [at, first] = _skillParams.try_emplace(row->iFormulaID);
    // The id is already in the map, so setFormula() inserts nothing and the iterator stays good
    // for the line after it.
    if (first) setFormula(row->iFormulaID, FormulaSkill::find(row->strFormulaFunctionName));
    at->second.params.setData(row);
  }
}

// The result of a buff counts as well, so a skill set off by a buff is nested and sets pending
// hits aside.
bool ZQSkillManager::isInResult() const {
  return _result._resultSkillCsv || ZQBuffManager::Instance().getResultBuffCsv();
}

// An id that isn't in the table gets a new entry. Its parameters have no row behind them and read
// as 0.
void ZQSkillManager::setFormula(int formulaID, const FormulaSkill::Formula* formula) {
  _skillParams[formulaID].formula = formula;
}

const ZQSkillParams* ZQSkillManager::getSkillParams(int formulaID) const {
  const auto at = _skillParams.find(formulaID);
  return at == _skillParams.end() ? nullptr : &at->second.params;
}

// A monument strikes with its owner's attributes. The result is null once the owner can't be
// found, so callers have to test it.
ZQActor* ZQSkillManager::getFormulaCaster(ZQActor& caster) {
  return isMonument(caster) ? findActor(caster.getOwnerID()) : &caster;
}

// A Range skill drops its target here, so it can strike only through its area, and its centre
// comes from the point.
ZQSkillManager::Result ZQSkillManager::processResult(const SkillOrigin& origin, const ZQCsvSkill& skill,
                                                     int level, ZQActor* target,
                                                     const std::optional<ZQVector2>& pos) {
  return Resolution(*this, origin.caster, skill, level)
      .run(origin, skill.iSkillType == ESkillType::Range ? nullptr : target, pos);
}

// Moves the caster and tells how long the hits must wait. Only an assault takes time; a swap, a
// teleport or no move gives 0 seconds. A Target skill needs a target and a Range skill a point, or
// the caster stays where it is.
ZQSkillManager::Dash ZQSkillManager::processMeMove(ZQActor& caster, const ZQCsvSkill& skill, ZQActor* target,
                                                   const std::optional<ZQVector2>& pos) {
  const bool atTarget = skill.iSkillType == ESkillType::Target && target;
  if (skill.iMeMoveType == EMeMoveType::None || !(atTarget || (skill.iSkillType == ESkillType::Range && pos)))
    return {};
  const ZQVector2 start = caster.getPos(), goal = atTarget ? target->getPos() : *pos;
  // Both places were copied beforehand, so moving the caster first doesn't spoil the place that
  // the target is sent to.
  if (skill.iMeMoveType == EMeMoveType::SwitchPos && atTarget) {
    caster.syncPos(goal);
    target->syncPos(start);
    return {};
  }

  ZQVector2 way = goal - start;
  // normalize() gives the length and leaves a unit vector, and the dash stops short of the goal by
  // fAssualtParam. With a distance of 10, a gap of 2 and a speed of 16, travel is 8 and the hits
  // wait 0.5 seconds. A caster already within the gap doesn't move.
  const double travel = way.normalize() - ZQConfig::Instance().fAssualtParam;
  if (travel <= 0) return {};
  if (skill.iMeMoveType == EMeMoveType::Teleport) {
    caster.stopMove();
    caster.syncPos(start + way * travel);
  } else if (skill.iMeMoveType == EMeMoveType::Assault && skill.fMeMoveSpeed > 0) {
    const ZQVector2 end = getCrashPoint(start, start + way * travel, false);
    caster.pushFastMoveEvent(skill.iSkillID, end.fX, end.fY, skill.fMeMoveSpeed);
    if (atTarget) caster.syncLookAt(end);
    return {travel / skill.fMeMoveSpeed, end};
  }
  return {};
}

// Walks the cells of the line and gives the place where the movement ends. Height is compared with
// the first cell, not with the one before: on a slope rising 0.4 a cell the differences are 0.4,
// 0.8 and 1.2, so the third cell stops it and the second is returned. A line without cells gives
// the goal itself.
ZQVector2 ZQSkillManager::getCrashPoint(const ZQVector2& from, const ZQVector2& to, bool drop) const {
  const auto cells = ZQGlobals::getPosByLine(from.fX, from.fY, to.fX, to.fY);
  const double ground = cells.empty() ? 0 : CS_GetTerrainY(cells[0].fX, cells[0].fY);
  for (std::size_t i = 0; i < cells.size(); ++i) {
    const auto [x, y] = cells[i];
    if (i > 0 && std::abs(CS_GetTerrainY(x, y) - ground) >= kStep) return cells[i - 1];
    // With drop the movement ends inside the first masked cell, and unwalkable cells don't hold it
    // up. Without drop it ends on the last cell before an unwalkable one.
    if (drop && CS_IsMaskByPos(x, y, kDropMask)) return cells[i];
    if (!drop && i > 0 && !CS_IsWalkablePosition(x, y)) return cells[i - 1];
  }
  return to;
}

void ZQSkillManager::summonMonster(const ZQCsvSkill& skill, int level, const ZQVector2& centre,
                                   ZQActor& caster) {
  if (skill.listISummonMonsterID.empty()) return;
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  // Counted once and then lowered for each entry, even one that is skipped. With 197 summoned
  // monsters on the map and five entries, room is 3: three entries are handled and the fourth
  // stops the loop.
  int room = kMostSummoned - countSummoned();
  for (int i = 1; i <= std::ssize(skill.listISummonMonsterID); ++i) {
    if (room-- <= 0) {
      // _toldFull keeps the message from being printed again at each later summon.
      if (!std::exchange(_toldFull, true))
        printError("no room for more than %d summoned monsters", kMostSummoned);
      return;
    }
    // Entries stand one unit from the centre, a quarter turn apart, counted from where the caster
    // faces: the first at 90 degrees, the second at 180, the fourth straight ahead, and a fifth
    // shares the place of the first.
    ZQVector2 place = centre + caster.getCachedDir().normalized().rotate(i * ZQConstants::Pi / 2);
    // A walkable place that fails the height test ends the whole summoning. An unwalkable one
    // falls back to the caster's own place, and the entry is skipped if that can't be walked on
    // either.
    if (CS_IsWalkablePosition(place.fX, place.fY)) {
      if (!meetHeightDiff(skill, caster.getTerrainY() - CS_GetTerrainY(place.fX, place.fY))) return;
    } else {
      place = caster.getPos();
      if (!CS_IsWalkablePosition(place.fX, place.fY)) continue;
    }

    const int kind = entryOf(skill.listISummonMonsterID, i);
    // Without attribute rates the monster is a plain one, and only its owner is passed on; level,
    // faction, model and direction are set just for the kind below.
    if (skill.listISummonMonsterAttrRate.empty()) {
      dungeon.addMonster(kind, place.fX, place.fY, std::nullopt, 0, false, caster.getID());
      continue;
    }
    ZQActorMonster* monster =
        dungeon.addLevelMonster(kind, level, entryOf(skill.listISummonMonsterAttrRate, i), place.fX, place.fY,
                                std::nullopt, caster.getID());
    if (!monster) continue;
    monster->setOwnerID(caster.getID());
    monster->setFactionID(caster.getFactionID());
    if (entryOf(skill.listISummonSameModel, i) == 1) {
      monster->setReplicationID(caster.getID());
      monster->refreshReplication();
    }
    // Entries beyond the list of directions face along the line from the centre to the caster.
    if (i <= std::ssize(skill.listISummonMonsterDir))
      monster->setDir(entryOf(skill.listISummonMonsterDir, i));
    else
      monster->setDir((caster.getCachedPos() - centre).getAngle(), true);
    caster.getActorSkill().addSummonObject(ESummonObjectType::Monster, monster->getID(), skill);
  }
}

void ZQSkillManager::doCutEvent(ZQActor& caster, ZQActor& target, const ZQCsvSkill& skill) {
  for (const int event : skill.listIEventTarget) {
    if (event == ECutEventType::Dispel) {
      target.getActorBuff().removePositiveBuffs();
    } else if (event == ECutEventType::Purify) {
      target.getActorBuff().removeNegativeBuffs();
    } else if (event == ECutEventType::Taunt && target.isMonster()) {
      // A taunt does nothing to a monster that has no aggro target yet. Otherwise the caster is
      // set above the present top value: 500 becomes 600.
      const auto top = target.getActorAI()->getAggroTarget();
      if (top.actor) target.getActorAI()->setAggro(caster, top.value * kTauntFactor);
    }
  }
}

// Gives damage a chance to strike a second time. The last digit decides: for -237 the remainder is
// -7, as it keeps the sign in C++, so 7 has to be among the caster's lucky numbers. Heals and a
// change of 0 never qualify.
void ZQSkillManager::tryDoLuckySkill(ZQActor& target, int changeHP, bool aside, double delay,
                                     const FormulaSkill::Formula& formula, const ZQCsvSkill& skill, int level,
                                     ZQActor& caster, const ZQSkillParams& params, double ratio) {
  const ActorPassiveSkill& passives = caster.getActorPassiveSkill();
  if (changeHP >= 0 || !passives.hasLuckyNum(-(changeHP % 10))) return;
  if (randomInt(1, 100) > (passives.hasLuckyNumSet() ? kLuckySetChance : kLuckyChance)) return;
  ZQActor* source = getFormulaCaster(caster);
  if (!source) return;
  formula(skill, level, *source, target, params, ratio);
  // The formula has just run again and left its flags on the target. A normal or critical hurt is
  // marked as its lucky kind and shown; with neither, the flags are cleared so that they don't
  // leak into the next hit.
  if (target.hasShowFlag(EShowFlagType::NormalHurt))
    target.setShowFlag(EShowFlagType::LuckyHurt);
  else if (target.hasShowFlag(EShowFlagType::CriticalHurt))
    target.setShowFlag(EShowFlagType::LuckyCritical);
  else
    return target.clearFormulaSkillFlags();
  if (&target == &caster)
    target.hurt(false, 0);
  else
    target.hurt(aside, delay);
}

// Applies an HP change once the host has played the hit. In single mode the new HP is worked out
// here from the actor's present HP; online the value that came with the event is taken as it is.
// An event with index 5 is dropped when the actor already holds 7, while an equal index passes.
void ZQSkillManager::postProcessHurtEvent(std::int64_t id, int changeHP, int currentHP, int hpIndex,
                                          std::int64_t caster, int skill) {
  ZQActor* actor = findActor(id);
  if (!actor) return;
  const bool single = isSingleMode();
  // A heal that was on its way must not raise the dead, and online a newer word on the HP may have come in.
  if (single ? actor->isDead() : actor->getCurHPIndex() > hpIndex) return;
  int hp = single ? ZQGlobals::toInt(static_cast<double>(actor->getHP()) + changeHP) : currentHP;
  // In single mode an actor under NoDead is left with 1 HP instead of dying. Online no such change
  // is made to the given value.
  if (single && hp <= 0 && actor->isExistEffect(EStatusEffectType::NoDead)) hp = 1;
  if (hp <= 0) {
    actor->die(caster, skill);
    // A dungeon may answer the death by removing the actor.
    actor = findActor(id);
  }
  if (actor) actor->setHP(hp, /*keepIndex=*/!single);
}

// Moves a target that a skill pushes, pulls or throws up. In single mode the kind of move and the
// end point come from the skill's row; online both are given, and a point of 0, 0 means that there
// is nowhere to go.
void ZQSkillManager::pushTargetMoveEvent(std::int64_t casterID, std::int64_t targetID, int skillID,
                                         int moveType, double x, double y) {
  const auto* skill = ZQCsvSkillManager::Instance().getDataBySkillID(skillID);
  const ZQActor* caster = findActor(casterID);
  ZQActor* target = findActor(targetID);
  if (!skill || !caster || !target) return;
  const auto* monster = target->isMonster() ? static_cast<ZQActorMonster*>(target)->getDataCsv() : nullptr;
  // A monster whose row says that it can't be hit isn't moved either.
  if (monster && !monster->bCanBeHit) return;

  const bool single = isSingleMode();
  if (single) moveType = skill->iForceMoveTargetType;
  if (moveType == ETargetMoveType::PushOtherFly) return target->hitFly(skill->fForceMoveTargetDist);
  if (moveType != ETargetMoveType::PushOther && moveType != ETargetMoveType::PullOther) return;
  if (!single) {
    if (x != 0 || y != 0) moveTarget(*target, *skill, {x, y});
    return;
  }
  ZQVector2 way = target->getCachedPos() - caster->getCachedPos();
  // Two actors on one spot give no direction, so the caster's facing is used.
  if (way.normalize() == 0) way = caster->getCachedDir();
  // A push is measured from the target and a pull from the caster. With a distance of 3 and the
  // target 10 away, a push ends 13 from the caster and a pull ends 3 in front of it, unless the
  // ground stops the target sooner.
  const ZQVector2 from = moveType == ETargetMoveType::PushOther ? target->getPos() : caster->getPos();
  moveTarget(
      *target, *skill,
      getCrashPoint(target->getPos(), from + way * skill->fForceMoveTargetDist, skill->bForceMoveTargetDrop));
}

}  // namespace zq
