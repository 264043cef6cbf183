// Whether a cast may start, and at what.
#include "skill/ZQSkillManager.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "common/Log.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "csvtable/Columns.h"
#include "host/Scene.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQCsvNegativeOther.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "task/ZQTask.h"
#include "ui/notify.h"

namespace zq {

// Decides whether a cast may start, and at whom or where. doSkill checks the caster, the table
// row, the nesting and the status, then canDoSkill checks the costs and picks an aim by the kind
// of skill, and only a good aim reaches the caster's ActorSkill. A refusal leaves its code in
// _nLastSkillCode and may show the player a tip. When the player's own target is too far, the cast
// is refused but a chase begins, and castSkill takes up the cast on arrival. In single mode a cast
// is also reported to the listeners of its caster.
template class Singleton<ZQSkillManager>;

namespace {

// Depth alone would still let a loop through an area grow beyond any frame.
constexpr int kMaxCastDepth = 8, kMaxNestedCasts = 256;
// The texts are numbered from 0, so the keys end in 0 to 4.
constexpr int kMPTexts = 5;
constexpr double kLevelGround = 0.01;
constexpr double kAreaMargin = 0.5;  // a swing is wasted on one who stands at the very edge

// A bullet carries its caster too, so the caster alone is not enough: without the first test the
// player's bullets would show tips and start chases.
bool isPlayersOwn(const SkillOrigin& origin) { return !origin.bullet && origin.caster.isMain(); }

// A type without a case here matches nobody.
bool isOfKind(int targetType, const ZQActor& caster, const ZQActor& target) {
  switch (targetType) {
    case ESkillTargetType::Self:
      return caster.getID() == target.getID();
    case ESkillTargetType::Teammate:
      return caster.isTeammate(&target);
    case ESkillTargetType::Enemy:
      return caster.isEnemy(&target);
    case ESkillTargetType::SameFaction:
      return caster.getFactionID() == target.getFactionID();
    case ESkillTargetType::FriendFaction:
      return caster.isFriend(&target);
    case ESkillTargetType::Owner:
      return caster.getOwnerID() == target.getID();
    default:
      return false;
  }
}

ZQActor* findNearest(const SkillOrigin& origin, int targetType, const ZQCsvSkill& skill) {
  return ZQActorManager::Instance().findNearestActorBySkillTargetType(origin, SkillConstants::FindRange,
                                                                      targetType, skill);
}

}  // namespace

// The total is cleared only when an outermost cast begins, so it covers the whole tree of casts
// below it. The eighth level still passes and the ninth is too deep. A cast refused for its depth
// is not added to the total, because the second test is then skipped.
NestedCast::NestedCast() {
  ZQSkillManager& rules = ZQSkillManager::Instance();
  if (rules._castDepth++ == 0) rules._nestedCasts = 0;
  _tooDeep = rules._castDepth > kMaxCastDepth || ++rules._nestedCasts > kMaxNestedCasts;
}

// Runs for refused casts as well, which is right because the constructor has raised the depth for
// them too.
NestedCast::~NestedCast() { --ZQSkillManager::Instance()._castDepth; }

// Clears the formula rows alone; listeners, follow rules and the last code stay.
void ZQSkillManager::reset() { _skillParams.clear(); }

// True means that skills.cast was called. On false, the reason is in _nLastSkillCode.
bool ZQSkillManager::doSkill(std::int64_t casterID, int skillID, int level,
                             std::optional<std::int64_t> targetID, const std::optional<ZQVector2>& pos,
                             bool ignoreStatus, bool passive) {
  // Sets the code without a tip, unlike refuse.
  const auto fail = [this](int code) {
    _nLastSkillCode = code;
    return false;
  };
  ZQActor* caster = findActor(casterID);
  if (!caster) return fail(ESkillResultCode::Param);
  if (caster->isDead()) return fail(ESkillResultCode::CasterDead);
  const auto* row = ZQCsvSkillManager::Instance().getDataBySkillID(skillID);
  if (!row) return fail(ESkillResultCode::Config);
  // Has to live until the end of the method, so that casts started from within skills.cast or
  // onSkillEvent count as nested in this one.
  const NestedCast nested;
  if (nested.isTooDeep()) {
    printInfo("doSkill: skill %d is part of a loop of casts", skillID);
    return fail(ESkillResultCode::Config);
  }
  // Either the call or the table row can waive the status check.
  if (!ignoreStatus && !row->bIgnoreStatusEffect && !caster->canDoSkill(row))
    return fail(ESkillResultCode::Silence);

  ActorSkill& skills = caster->getActorSkill();
  // A level the caster has for this skill among his main skills wins over the one passed in.
  if (const ActorSkillData* own = skills.getMainSkills().find(skillID)) level = own->getSkillLevel();
  // An ID that finds nobody is treated like no target, so a default may still be chosen.
  ZQActor* given = targetID ? findActor(*targetID) : nullptr;
  // Without this, processDefaultTarget could quietly put somebody else in the place of a target
  // that can't be attacked.
  if (row->iSkillType == ESkillType::Target && given && given != caster && !given->canBeAttacked())
    return refuse(*caster, *row, ESkillResultCode::NoTarget).ok;
  // The code needs no setting on failure, as each refusal has already set it.
  const auto [ok, target, centre] = canDoSkill(*row, *caster, given, pos);
  if (!ok) return false;

  // A player's normal attack is the exception: it lets him go on walking. For the same reason the
  // next step does not turn him while he moves.
  if (row->bStopMove && caster->isMoving() && !(caster->isPlayer() && row->bNormalAttack)) caster->stopMove();
  if (caster->isMain() && target && row->bTurnFace && !(row->bNormalAttack && caster->isMoving()))
    caster->syncLookAt(target->getPos());
  skills.cast(*row, level, target, centre, passive);
  // Striking somebody selects him and switches on the automatic normal attacks. Skills on targets
  // that can't be attacked leave both alone.
  if (caster->isMain() && target && target->canBeAttacked()) {
    ZQActorMain::Instance().setSelectActorID(target->getID());
    ZQPlayerSkill::Instance().setAutoNormalAttack(true);
    ZQAutoCombat::Instance().onStrike();
  }
  if (isSingleMode()) {
    if (row->iIntonateType == EIntonateType::None) updateCurNormalSkill(*caster, *row);
    onSkillEvent(casterID, skillID);
  }
  // Set at the very end, because a nested cast refused during this one would have left its own
  // code behind.
  _nLastSkillCode = ESkillResultCode::Success;
  return true;
}

// Collecting goes to the task code and bypasses doSkill, so it leaves the last code untouched.
void ZQSkillManager::castSkill(std::int64_t caster, int skill, int level, std::int64_t target) {
  if (skill == SkillConst::CollectionSkillID)
    ZQTask::Instance().startCollect(target);
  else
    doSkill(caster, skill, level, target);
}

// The empty Aim has ok false, so a check can refuse and return in one statement.
ZQSkillManager::Aim ZQSkillManager::refuse(const SkillOrigin& origin, const ZQCsvSkill& skill, int code) {
  _nLastSkillCode = code;
  tipErrorCode(origin, skill, code);
  return {};
}

// Tells the player about three codes only. Others, such as cooldown, rage and distance, pass in
// silence, as do casts made automatically.
void ZQSkillManager::tipErrorCode(const SkillOrigin& origin, const ZQCsvSkill&, int code) {
  if (!isPlayersOwn(origin) || ZQPlayerSkill::Instance().isCastingAutomatically()) return;
  if (code == ESkillResultCode::MP) {
    notify("ESkillResultCode_MP" + std::to_string(_nErrorTipIndex));
    // Steps through the texts in turn: after 4 comes 0 again.
    _nErrorTipIndex = (_nErrorTipIndex + 1) % kMPTexts;
  } else if (code == ESkillResultCode::NoTarget) {
    notify("ESkillResultCode_NoTarget");
  } else if (code == ESkillResultCode::TargetInvalid) {
    notify("ESkillResultCode_TargetInvalid");
  }
}

// The reduction is a percentage tied to the button: a use of 50 with a reduction of 20 costs 50 *
// 80 / 100 = 40. The 100.0 keeps the fraction, so costs need not be whole.
double ZQSkillManager::getCostMP(const ZQActor& caster, const ZQCsvSkill& skill, int button) const {
  return skill.iMPUse * (100.0 - caster.getActorPassiveSkill().getReduceCostMP(button)) / 100;
}

// Costs and cooldown are checked first and for actors only, since a bullet pays nothing. Nothing
// is deducted here.
ZQSkillManager::Aim ZQSkillManager::canDoSkill(const ZQCsvSkill& skill, const SkillOrigin& origin,
                                               ZQActor* target, const std::optional<ZQVector2>& pos) {
  if (!origin.bullet) {
    const ZQActor& caster = origin.caster;
    const ActorSkill& skills = caster.getActorSkill();
    // Such a skill needs the full bar: with 99 of 100 it is refused.
    if (skill.bCostRage && caster.getRage() < caster.getRageMax())
      return refuse(origin, skill, ESkillResultCode::Rage);
    if (caster.getMP() < getCostMP(caster, skill, skills.getButtonID(skill.iSkillID)))
      return refuse(origin, skill, ESkillResultCode::MP);
    if (skills.isCD(skill.iSkillID)) return refuse(origin, skill, ESkillResultCode::CD);
  }

  if (skill.iSkillType == ESkillType::Target || skill.iSkillType == ESkillType::Collection) {
    // Looks at the target as given, before aimAtTarget may choose another.
    if (checkNegativeOther(skill, target)) return refuse(origin, skill, ESkillResultCode::TargetInvalid);
    return aimAtTarget(skill, origin, target);
  }
  // The remaining kinds need no aim: they pass with the target as given and without a centre.
  if (skill.iSkillType != ESkillType::Range) return {true, target, std::nullopt};

  const ZQVector2 offset = getRandomOffset(skill.fRandomOffsetR);
  // Starts out as ok, so a row with none of the three centre types passes with neither target nor
  // centre.
  Aim aim{true, nullptr, std::nullopt};
  if (skill.iCenterPosChoseType == ECenterPosChoseType::Self) {
    aim = aimAroundSelf(skill, origin);
  } else if (skill.iCenterPosChoseType == ECenterPosChoseType::Target) {
    aim = aimAtTarget(skill, origin, target);
    // A refused aim has a null target, so it must be tested before the position is read.
    if (aim) aim.pos = aim.target->getPos();
  } else if (skill.iCenterPosChoseType == ECenterPosChoseType::Point) {
    aim = aimAtPoint(skill, origin, pos);
  }
  // Comes after the range checks, so the centre may end up out of range: a point 10 away with a
  // random radius of 2 can land up to 12 away.
  if (aim.pos) aim.pos = *aim.pos + offset;
  return aim;
}

// Checks existence, then distance, then height, so a far target on a cliff is reported as too far.
ZQSkillManager::Aim ZQSkillManager::aimAtTarget(const ZQCsvSkill& skill, const SkillOrigin& origin,
                                                ZQActor* target) {
  target = processDefaultTarget(skill, origin, target);
  const bool gathers = skill.iSkillType == ESkillType::Collection;
  // Things to collect need not be attackable, and neither does the caster when he is his own
  // target.
  if (!target || (!gathers && target != &origin.caster && !target->canBeAttacked()))
    return refuse(origin, skill, ESkillResultCode::NoTarget);
  if ((target->getCachedPos() - origin.pos).length() > skill.fRangeForClient) {
    // Skills with an area are refused without a chase. For the rest the chase does not make this
    // cast succeed: it still ends as Distance.
    if (skill.iSkillType != ESkillType::Range && isPlayersOwn(origin) &&
        (gathers || target->canBeAttacked())) {
      chase(origin.caster, skill, *target);
      ZQActorMain::Instance().setSelectActorID(target->getID());
    }
    return refuse(origin, skill, ESkillResultCode::Distance);
  }
  if (!meetHeightDiff(skill, origin.terrainY - target->getTerrainY()))
    return refuse(origin, skill, ESkillResultCode::HeightDiff);
  return {true, target, std::nullopt};
}

// Only the player turns to somebody for an area around the caster.
ZQSkillManager::Aim ZQSkillManager::aimAroundSelf(const ZQCsvSkill& skill, const SkillOrigin& origin) {
  // Others get the area around themselves at once, with nobody to face.
  if (!isPlayersOwn(origin) || !skill.bTurnFace) return {true, nullptr, origin.pos};
  ZQActorMain& main = ZQActorMain::Instance();
  ZQActor* facing = findActor(main.getSelectActorID());
  // A normal attack lets go of a selected friend, so that the search below can find an enemy
  // instead.
  if (skill.bNormalAttack && main.isFriend(facing)) {
    main.clearSelectActorID();
    facing = nullptr;
  }
  if (!facing) facing = findNearest(origin, ESkillTargetType::Enemy, skill);
  // Other skills turn to whomever was found, but they go ahead at any distance and even with
  // nobody there.
  if (!skill.bNormalAttack) return {true, facing, origin.pos};

  // With an entry of 3 the limit is 3 - 0.5 = 2.5, so an enemy 2.7 away is chased first.
  if (facing &&
      (facing->getCachedPos() - origin.pos).length() > entryOf(skill.listFAOERange, 1) - kAreaMargin) {
    chase(main, skill, *facing);
    return refuse(origin, skill, ESkillResultCode::Distance);
  }
  // Keeps auto combat from swinging at nothing. A press of the button still swings.
  if (!facing && ZQAutoCombat::Instance().isRunning() && !ZQPlayerSkill::Instance().bDoSkillByButton)
    return refuse(origin, skill, ESkillResultCode::NoTargetWhenAuto);
  return {true, facing, origin.pos};
}

// A row with exactly two centre values fixes the point relative to the caster, and `pos` is then
// ignored. Any other row needs `pos`.
ZQSkillManager::Aim ZQSkillManager::aimAtPoint(const ZQCsvSkill& skill, const SkillOrigin& origin,
                                               const std::optional<ZQVector2>& pos) {
  const bool fixed = skill.listFAOECenterPos.size() == 2;
  if (!fixed && !pos) return refuse(origin, skill, ESkillResultCode::NoTargetPos);
  ZQVector2 point;
  double distance = 0;
  if (fixed) {
    const ZQVector2 offset{skill.listFAOECenterPos[0], skill.listFAOECenterPos[1]};
    const ZQVector2 ahead = origin.dir.normalized();
    // The second value runs along the facing direction and the first at a right angle to it: {1,
    // 2} is two ahead and one to the side, about 2.24 away.
    point = origin.pos + ahead * offset.fY + ahead.rotate(-ZQConstants::Pi / 2) * offset.fX;
    distance = offset.length();
  } else {
    point = *pos;
    distance = (point - origin.pos).length();
  }
  if (distance > skill.fRangeForClient) return refuse(origin, skill, ESkillResultCode::Distance);
  // The two kinds start from different heights: a fixed point from getPosY, a chosen one from
  // terrainY.
  const double height = fixed ? origin.getPosY() : origin.terrainY;
  if (!meetHeightDiff(skill, height - CS_GetTerrainY(point.fX, point.fY)))
    return refuse(origin, skill, ESkillResultCode::HeightDiff);
  return {true, nullptr, point};
}

// Only sets the walk going; the caller must still refuse the cast. The skill's ID goes along with
// the target's.
void ZQSkillManager::chase(const ZQActor& caster, const ZQCsvSkill& skill, const ZQActor& target) {
  // The chase takes the place of a walk, whose goal would lead him away after the next jump.
  if (ZQActorMain& main = ZQActorMain::Instance(); main.isPathFinding()) main.endWalk();
  refreshCSSkillCsv(caster, EEventType::Move, skill.iSkillID);
  CS_FollowActor(target.getID(), skill.iSkillID);
}

// Self wins over everything, then the types are tried in the order written here, not in the row's
// order. Each type is finished, first with the given target and then with the nearest actor,
// before the next begins. A found teammate therefore comes before a given enemy if the row allows
// both. Null means that nobody fits.
ZQActor* ZQSkillManager::processDefaultTarget(const ZQCsvSkill& skill, const SkillOrigin& origin,
                                              ZQActor* target) {
  if (hasTargetType(skill, ESkillTargetType::Self)) return &origin.caster;
  for (const int type : {ESkillTargetType::Teammate, ESkillTargetType::Enemy, ESkillTargetType::SameFaction,
                         ESkillTargetType::FriendFaction}) {
    if (!hasTargetType(skill, type)) continue;
    if (target && isOfKind(type, origin.caster, *target)) return target;
    if (ZQActor* nearest = findNearest(origin, type, skill)) return nearest;
  }
  // The owner is the last resort and is taken whatever target was given.
  return hasTargetType(skill, ESkillTargetType::Owner) ? findActor(origin.caster.getOwnerID()) : nullptr;
}

bool ZQSkillManager::hasTargetType(const ZQCsvSkill& skill, int targetType) const {
  return std::ranges::count(skill.listITargetType, targetType) > 0;
}

// One matching type is enough; a row with an empty list accepts nobody.
bool ZQSkillManager::meetTargetType(const ZQCsvSkill& skill, const ZQActor& caster,
                                    const ZQActor& target) const {
  return std::ranges::any_of(skill.listITargetType, [&](int type) { return isOfKind(type, caster, target); });
}

// The sign of the limit picks the rule, and the direction of the difference does not matter. Below
// zero there is no limit. With 2, a difference of exactly 2 passes. With 0, the ground must be
// level to within kLevelGround, so 0.005 passes and 0.01 does not.
bool ZQSkillManager::meetHeightDiff(const ZQCsvSkill& skill, double difference) const {
  if (skill.fHeightDifference < 0) return true;
  return skill.fHeightDifference > 0 ? std::abs(difference) <= skill.fHeightDifference
                                     : std::abs(difference) < kLevelGround;
}

// Refuses only if the target has the invincibility effect and the skill's row in the other table
// asks for it. No target or no such row means no refusal.
bool ZQSkillManager::checkNegativeOther(const ZQCsvSkill& skill, const ZQActor* target) const {
  if (!target || !target->isExistEffect(EStatusEffectType::Invincibility)) return false;
  const auto* row = ZQCsvNegativeOtherManager::Instance().getDataByNegativeConditionID(skill.iRefuseOtherID);
  return row && row->bTargetUnstoppable;
}

// Draws a direction and a distance separately, so points crowd towards the middle: about half fall
// within half the radius, which is only a quarter of the area.
ZQVector2 ZQSkillManager::getRandomOffset(double radius) const {
  if (radius <= 0) return {};
  const double angle = randomFraction() * 2 * ZQConstants::Pi;
  return ZQVector2{randomFraction() * radius, 0}.rotate(angle);
}

// For other actors this does nothing, so callers need not check whom they pass.
void ZQSkillManager::updateCurNormalSkill(ZQActor& actor, const ZQCsvSkill& skill) {
  if (actor.isMain() || actor.isPartner() || actor.isPet()) actor.getActorSkill().updateCurNormalSkill(skill);
}

// Adding the same listener twice has no effect, so he is told once per cast.
void ZQSkillManager::addMasterSkillListener(std::int64_t master, std::int64_t listener) {
  auto& listeners = _listMasterSkillListeners[master];
  if (std::ranges::count(listeners, listener) == 0) listeners.push_back(listener);
}

// Drops the master's entry with its last listener, so iterators to that entry may not be used
// after this call.
void ZQSkillManager::removeMasterSkillListener(std::int64_t master, std::int64_t listener) {
  const auto at = _listMasterSkillListeners.find(master);
  if (at == _listMasterSkillListeners.end()) return;
  std::erase(at->second, listener);
  if (at->second.empty()) _listMasterSkillListeners.erase(at);
}

// Also tidies up: listeners that can't be found are removed, and all of them are if the caster
// himself is gone. One that exists but is no monument stays on the list without being told.
void ZQSkillManager::onSkillEvent(std::int64_t caster, int skill) {
  const auto at = _listMasterSkillListeners.find(caster);
  if (at == _listMasterSkillListeners.end()) return;
  // Works through a Scratch made from the list, because removing a listener changes the list and
  // can erase it during the loop.
  for (const std::int64_t id : Scratch<std::int64_t>(at->second)) {
    const ZQActor* listener = findActor(caster) ? findActor(id) : nullptr;
    if (!listener)
      removeMasterSkillListener(caster, id);
    else if (isMonument(*listener))
      listener->getActorAI()->onMasterSkill(skill);
  }
}

// The monster test has to come first, since the static_cast itself checks nothing.
bool ZQSkillManager::isMonument(const ZQActor& actor) {
  return actor.isMonster() &&
         static_cast<const ZQActorMonster&>(actor).getMonsterType() == EMonsterType::PriestMonument;
}

}  // namespace zq
