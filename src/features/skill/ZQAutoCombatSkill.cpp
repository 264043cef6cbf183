// One step a frame through the profession's cycle of skills.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "host/Scene.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"
#include "skill/ActorSkill.h"
#include "skill/ActorSkillData.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQCsvAutoCombat.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "skill/battle.enums.h"
#include "team/ZQTeam.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// While a sing waits for its reply no other step is taken, so this also bounds how long a lost
// reply can hold up the cycle.
constexpr double kServerWait = 1;  // seconds for the start of a sing to be confirmed
// The slack keeps a player at the very edge from walking for a hair's breadth, and the share ends
// the walk inside the wanted distance, not on its border.
constexpr double kCloseSlack = 0.1, kCloseShare = 0.9, kSingDistance = 1;
constexpr int kMapWithoutRage = 35;
constexpr int kStacksNeeded = 3;

// Zero for a button without a skill, which is why callers test for more than zero.
int skillOn(int button) { return ZQPlayerSkill::Instance().getSkillIDByButton(button); }

bool onOtherLevel(double height) {
  return std::abs(height - player().getPosY()) >= ZQConfig::Instance().fAutoCombatH;
}

// The end of the straight walk from the target towards the player, `distance` long at most.
WalkableAnswer besideTarget(const ZQActor& target, double distance) {
  // With the target at (10, 0), the player at (0, 0) and a distance of 3, the line runs from the
  // target to (7, 0).
  const ZQVector2 from = target.getPos();
  return CS_TryGetWalkableLine(from, from + (player().getPos() - from).normalized() * distance);
}

// Looks at the player and the battle pet first, then at the offline partners or, online, at the
// team. One of them is enough. At 50 percent, 400 of 800 HP counts as hurt, because equality does.
bool isFriendHurt(int percent) {
  const auto hurt = [&](std::int64_t id) {
    const ZQActor* actor = findActor(id);
    // An actor that can't be found, or has no maximum, is not hurt.
    return actor && actor->getHPMax() > 0 && actor->getHP() * 100.0 <= 1.0 * percent * actor->getHPMax();
  };
  if (hurt(player().getID()) || hurt(ZQPetManager::Instance().getBattlePetActorID())) return true;
  if (isSingleMode()) return std::ranges::any_of(ZQPartnerManager::Instance().getOfflinePartner(), hurt);
  return std::ranges::any_of(ZQTeam::Instance().getMembers(),
                             [&](const TeamMember& member) { return hurt(member.playerid); });
}

int enemiesWithin(double radius) {
  return static_cast<int>(
      ZQActorManager::Instance().findActorsByRange(player(), player().getPos(), radius, true).size());
}

}  // namespace

// The flag is tested before formatting, so calls left in the per-frame code cost little while
// logging is off.
template <class... Args>
void ZQAutoCombat::_showlog(std::string_view format, const Args&... args) const {
  if (!_bShowLog) return;
  print(formatText(format, args...));
  printStack();
}

// Each change of order starts a fresh step: the approach may run again, and a pending wait or post
// behavior is dropped. The order may run past the last row, since _getCurAutoCombatCsv wraps it.
void ZQAutoCombat::setSkillOrder(int order) {
  _iCurSkillOrder = order;
  _bHasDoPreBehavior = false;
  _eAutoSkillState = EAutoSkillState::Normal;
}

// Replies to other skills leave the step alone. The next _autoSkill call then finds PostBehavior
// instead of WaitServerAck and goes on with the row.
void ZQAutoCombat::replySkill(int skill) {
  if (skill != _iWaitSkillID) return;
  _eAutoSkillState = EAutoSkillState::PostBehavior;
  _iWaitSkillID = 0;
}

ZQAutoCombat::EErrorCode ZQAutoCombat::skipOrder(std::string_view why, EErrorCode code) {
  _showlog("moveToNextOrder : %s", why);
  moveToNextOrder();
  return code;
}

// Waits come first, then the row, its skill and a target, and last the tests before the cast. A
// return through skipOrder gives the row up. A plain return keeps it, and the next frame tries it
// again.
ZQAutoCombat::EErrorCode ZQAutoCombat::_autoSkill(ZQActor* target) {
  if (!isSingleMode() && _eAutoSkillState == EAutoSkillState::WaitServerAck) {
    if (playTime() - _fWaitSkillStartTime <= kServerWait) return EErrorCode::WaitServerAck;
    // Forgetting the skill keeps a late reply from putting the next row into PostBehavior.
    _iWaitSkillID = 0;
    return skipOrder("WaitServerAck", EErrorCode::WaitServerAck);
  }
  if (playTime() - _fIdleStartTime < _fIdleDuration) return EErrorCode::None;
  _fIdleDuration = 0;

  const ZQCsvAutoCombat* row = _getCurAutoCombatCsv();
  if (!row) {
    // No row can be used now, so the search starts from the first order next time.
    setSkillOrder(NormalAttackOrder);
    return EErrorCode::CsvNil;
  }
  ZQActorMain& main = player();
  const ActorSkillData* data = main.getActorSkill().getSkillData(skillOn(row->iButtonID));
  if (!data) return skipOrder("no skill data", EErrorCode::SkillDataNil);
  const ZQCsvSkill* skill = data->getSkillCsv();
  if (!skill) return skipOrder("no skill row", EErrorCode::SkillCsvNil);

  // A target given by the caller is replaced when it stands too far above or below the player.
  if (!target || onOtherLevel(target->getPosY())) target = _findTarget();
  if (!target) return EErrorCode::TargetNil;
  // The skill of this step has been cast already, so the tests below, meant for a new cast, must
  // not hold it up.
  if (_eAutoSkillState == EAutoSkillState::PostBehavior)
    return _doPostBehavior(*row, *target) ? EErrorCode::PostBehavior
                                          : skipOrder("doPostBehavior finish", EErrorCode::PostBehavior);

  // Lives until the function returns, so it spans the cast as well as the tests.
  const ZQPlayerSkill::Automatic quiet;
  if (!main.canDoSkill(skill)) return EErrorCode::CanntDoSkill;
  if (main.isPlayingSkillAction()) return EErrorCode::PlayingSkillAction;
  // Unlike the refusals above, an unmet condition passes the turn to the next row.
  if (!_meetCondition(*row, *skill)) return skipOrder("not meetCondition", EErrorCode::None);
  if (!skill->bNormalAttack && main.getActorSkill().isCommonCD()) return EErrorCode::InCommonCD;
  if (!_bHasDoPreBehavior && _doPreBehavior(*row, *target)) return EErrorCode::PreBehavior;
  return cast(*row, *skill, *target);
}

// A successful cast does not advance the order itself. The row is left later, when its post
// behavior ends or a condition such as the cooldown is no longer met.
ZQAutoCombat::EErrorCode ZQAutoCombat::cast(const ZQCsvAutoCombat& row, const ZQCsvSkill& skill,
                                            ZQActor& target) {
  _correctDir(skill, target);
  // The actor is looked up again by this id after the strike, when it may be gone.
  const std::int64_t targetID = target.getID();
  const bool started = ZQPlayerSkill::Instance().doSkillByButton(row.iButtonID, targetID, target.getPos());
  if (started && row.fExtraCD > 0) {
    _fIdleStartTime = playTime();
    // The column is in milliseconds: 1500 makes _autoSkill idle for 1.5 seconds.
    _fIdleDuration = row.fExtraCD * 0.001;
  }
  if (started) _fTooFarTime.reset();
  if (!started && ZQSkillManager::Instance().getLastSkillCode() == ESkillResultCode::Distance) {
    // Only the first failure is noted, so the time tells how long no strike has started, not when
    // the last one failed.
    if (!_fTooFarTime) {
      _tooFarPos = player().getPos();
      _fTooFarTime = playTime();
    }
    // A walking player may still come within reach, so the order stays. One who stands still or is
    // cut off would fail here every frame.
    if (!player().isMoving() || isCutOff()) {
      moveToNextOrder();
      return EErrorCode::Distance;
    }
  }

  if (isSingleMode()) {
    const ZQActor* struck = findActor(targetID);
    // No server answers offline, so the state is set here, and only if the row has a post behavior
    // to carry out.
    if (struck && _doPostBehavior(row, *struck)) _eAutoSkillState = EAutoSkillState::PostBehavior;
  } else if (started && skill.iIntonateType != EIntonateType::None) {
    // Only a skill with a sing waits for replySkill. Others leave the state Normal.
    _eAutoSkillState = EAutoSkillState::WaitServerAck;
    _iWaitSkillID = skill.iSkillID;
    _fWaitSkillStartTime = playTime();
  }
  return EErrorCode::None;
}

// Tries each order once, from the current one and round the end: with five rows and order 4 it
// tries 4, 5, 1, 2, 3. Order 6 wraps to 1. The orders must run from 1 without gaps, as a missing
// one ends the search.
const ZQCsvAutoCombat* ZQAutoCombat::_getCurAutoCombatCsv() {
  const int count = _listAutoCombatCsv ? static_cast<int>(_listAutoCombatCsv->size()) : 0;
  for (int tried = 0; tried < count; ++tried) {
    const int order = (_iCurSkillOrder - 1 + tried) % count + 1;
    const ZQCsvAutoCombat* row = _getCurAutoCombatCsvByOrder(order);
    if (!row) {
      printError("_getCurAutoCombatCsv: no row of order %d", order);
      return nullptr;
    }
    const bool barred = row->iButtonID == SkillConstants::MaxButtonID &&
                        ZQSceneManager::Instance().getMapID() == kMapWithoutRage;
    if (barred || isExcludedSkillIndex(row->iButtonID) || skillOn(row->iButtonID) <= 0) continue;
    // Called only on a change, since it would otherwise wipe the step's state on every frame.
    if (order != _iCurSkillOrder) setSkillOrder(order);
    return row;
  }
  return nullptr;
}

// The list must be loaded. The caller sees to that by looping only when it has rows.
const ZQCsvAutoCombat* ZQAutoCombat::_getCurAutoCombatCsvByOrder(int order) const {
  const auto found = std::ranges::find(*_listAutoCombatCsv, order, &ZQCsvAutoCombat::iOrder);
  return found == _listAutoCombatCsv->end() ? nullptr : *found;
}

// Columns of zero or less set no condition. The caller skips the row on false, so a skill on
// cooldown doesn't stall the cycle.
bool ZQAutoCombat::_meetCondition(const ZQCsvAutoCombat& row, const ZQCsvSkill& skill) const {
  const ZQActorMain& main = player();
  ActorSkill& skills = main.getActorSkill();
  const auto unmet = [this](std::string_view format, const auto&... args) {
    _showlog(format, args...);
    return false;
  };

  if (main.getMP() < skill.iMPUse) return unmet("not meetCondition iMPUse : %d", skill.iSkillID);
  if (skill.bCostRage && main.getRage() < main.getRageMax())
    return unmet("not meetCondition rage : %d", skill.iSkillID);
  if (skills.getLeftCD(skillOn(row.iButtonID)) > 0) return unmet("not meetCondition cd : %d", skill.iSkillID);
  if (row.iFriendHPLessThan > 0 && !isFriendHurt(row.iFriendHPLessThan))
    return unmet("not meetCondition hp ");
  // The share must be exceeded: with 30 and a maximum of 1000, 300 MP is refused and 301 passes.
  if (row.iMPMoreThan > 0 && main.getMPMax() > 0 && main.getMP() * 100 <= row.iMPMoreThan * main.getMPMax())
    return unmet("not meetCondition mp : %.2f", main.getMP() / main.getMPMax());
  if (row.fEnemyDistance > 0 && enemiesWithin(row.fEnemyDistance) == 0)
    return unmet("not meetCondition enemys");

  // The columns name when the row is passed over: with fewer enemies than the one, or more than the other.
  if (row.iTargetLessThan > 0 || row.iTargetMoreThan > 0) {
    // With iTargetLessThan 3 and iTargetMoreThan 6 the row is used for three to six enemies.
    const int enemies = enemiesWithin(ZQConfig::Instance().fAutoCombatR);
    if (row.iTargetMoreThan > 0 && enemies > row.iTargetMoreThan)
      return unmet("not meetCondition iTargetMoreThan : %d", enemies);
    if (enemies < row.iTargetLessThan) return unmet("not meetCondition iTargetLessThan : %d", enemies);
  }
  // The row waits for the other button's skill to be on cooldown. A button that is excluded or
  // empty is ignored, as its skill would never be cast by the cycle and the row would never get
  // its turn.
  if (row.iButtonIDInCD > 0 && !isExcludedSkillIndex(row.iButtonIDInCD))
    if (const int other = skillOn(row.iButtonIDInCD); other > 0 && skills.getLeftCD(other) <= 0)
      return unmet("not meetCondition iButtonIDInCD : %d", other);

  return main.getProfession() != EProfessionID::EProfessionID_Assassin ||
         skill.iButtonID != SkillConst::StackButtonID ||
         main.getBuffStackCount(SkillConst::StackStatusID) >= kStacksNeeded;
}

// The flag is set before anything is tested, so a row gets one approach at most, even if no walk
// comes of it.
bool ZQAutoCombat::_doPreBehavior(const ZQCsvAutoCombat& row, const ZQActor& target) {
  _bHasDoPreBehavior = true;
  if (row.fPreParam <= 0) return false;
  // With fPreParam 5, a player 5.05 away stays, and one 6 away walks to a point 4.5 from the
  // target.
  const bool closer = row.iPreBehavior == EAutoCombatBehavior::MoveClose &&
                      (target.getPos() - player().getPos()).length() > row.fPreParam + kCloseSlack;
  if (!closer && row.iPreBehavior != EAutoCombatBehavior::MoveAway) return false;
  // MoveAway uses the full distance.
  const WalkableAnswer line = besideTarget(target, row.fPreParam * (closer ? kCloseShare : 1));
  return line.found && !onOtherLevel(CS_GetTerrainY(line.pos.fX, line.pos.fY)) &&
         _findPathPos(line.pos, EAutoFindPathReason::Skill);
}

// True while the skill still lasts offline, or is still being sung online, even if no walkable
// line is found. Once it is false, _autoSkill moves to the next order.
bool ZQAutoCombat::_doPostBehavior(const ZQCsvAutoCombat& row, const ZQActor& target) {
  if (row.iPostBehavior != EAutoCombatBehavior::MoveClose) return false;
  ActorSkill& skills = player().getActorSkill();
  const int skill = skillOn(row.iButtonID);
  if (!(isSingleMode() ? skills.getSkillTime(skill) > 0 : skills.isSing(skill))) return false;
  if (const WalkableAnswer line = besideTarget(target, kSingDistance); line.found)
    _findPathPos(line.pos, EAutoFindPathReason::Skill);
  return true;
}

void ZQAutoCombat::_correctDir(const ZQCsvSkill& skill, const ZQActor& target) {
  const bool aimed =
      skill.iSkillType == ESkillType::Target ||
      (skill.iSkillType == ESkillType::Range && skill.iCenterPosChoseType != ECenterPosChoseType::Self);
  // On the very same spot there is no direction to turn to, so the player keeps his own.
  if (const ZQVector2 way = target.getPos() - player().getPos(); aimed && way != ZQVector2{})
    player().setDir(way.getAngle());
}

}  // namespace zq
