// From a button, or a feature's wish, to the cast rules.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/ActorSkillData.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Turns a tapped button, a feature's request or the ongoing normal attack into one attempt under
// the rules of ZQSkillManager, and sends the cast and selection requests. The button entry points
// end in doSkill, which filters repeats, unknown skills and running cool-downs before it asks the
// rules. A successful cast records its time and the battle target; a refusal may switch off the
// automatic attack or remember the button. autoNormalAttack later takes that button up again, so
// the two methods work together through _nLastTrySkillIndex and _bCanAutoNormalAttack.
constexpr double kRepeatGuard = 0.5;  // seconds between two casts of one skill

// Callers read the last code after a refusal, also after one that never reached the cast rules.
bool refuse(int code) {
  ZQSkillManager::Instance().setLastSkillCode(code);
  return false;
}

bool refuseWhileInteracting() {
  if (!ZQPlayerSkill::Instance().isCastingAutomatically()) notify("interact_inaction");
  return refuse(ESkillResultCode::Silence);
}

bool isCollection(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  return actor && actor->isMonster() && static_cast<const ZQActorMonster*>(actor)->isCollection();
}

double reachOf(const ZQCsvSkill& skill) {
  return skill.iSkillType == ESkillType::Range ? entryOf(skill.listFAOERange, 1) : skill.fRangeForClient;
}

}  // namespace

// An empty button arrives in doSkill as skill 0. The tap flag is dropped whatever the outcome, so
// it can't colour a later cast.
bool ZQPlayerSkill::doSkillByButton(int button, std::optional<std::int64_t> target,
                                    std::optional<ZQVector2> pos, bool noRetry) {
  const bool started = player().isInteracting() ? refuseWhileInteracting()
                                                : doSkill(getSkillIDByButton(button), target, pos, noRetry);
  bDoSkillByButton = false;
  return started;
}

bool ZQPlayerSkill::doSkill(int skill, std::optional<std::int64_t> wanted, std::optional<ZQVector2> pos,
                            bool noRetry) {
  ZQActorMain& main = player();
  ActorSkill& skills = main.getActorSkill();
  ZQSkillManager& rules = ZQSkillManager::Instance();
  const double now = playTime();
  // Only casts that started are recorded. After one at 10.0 s, the same skill is refused at 10.3 s
  // and passes this check again from 10.5 s.
  if (const auto last = _fDoSkillTime.find(skill);
      last != _fDoSkillTime.end() && now - last->second < kRepeatGuard)
    return refuse(ESkillResultCode::CD);
  const ActorSkillData* data = skills.getSkillData(skill);
  if (!data) return refuse(ESkillResultCode::Config);
  // This leaves before the retry code below, so a button whose own skill is cooling down isn't
  // remembered.
  if (skills.getLeftCD(skill) > 0) {
    rules.tipErrorCode(main, *data->getSkillCsv(), ESkillResultCode::CD);
    return refuse(ESkillResultCode::CD);
  }

  std::int64_t target = wanted.value_or(main.getSelectActorID());
  // Another skill can't be aimed at a selected collection object: the selection is dropped and the
  // cast goes on without a target.
  if (skill != SkillConst::CollectionSkillID && target == main.getSelectActorID() && isCollection(target)) {
    main.clearSelectActorID();
    target = 0;
  }

  // Read now: the cast may replace the entry.
  const int button = data->getButtonID();
  const ZQCsvSkill* row = data->getSkillCsv();
  // Blows that go on by themselves don't take back what was asked for meanwhile, as long as it may come.
  const bool stays =
      !main.isMoving() && !main.isJumping() && (!isCastingAutomatically() || main.isFlightLost());
  if (rules.doSkill(main.getID(), skill, data->getSkillLevel(), target, pos)) {
    // The flight that a hit broke off would take him out of the fight at his next jump.
    if (stays && main.isPathFinding() && rules.hasTargetType(*row, ESkillTargetType::Enemy))
      main.cutPathFind();
    main.setBattleActorID(target);
    _fDoSkillTime[skill] = now;
    return true;
  }
  // Kept in a local because the normal attack tried below overwrites the manager's last code.
  const int code = rules.getLastSkillCode();
  if (code == ESkillResultCode::Distance && isSingleMode()) _bCanAutoNormalAttack = false;
  // Without enough MP the normal attack is tried instead, but the answer stays false for the skill
  // asked for. The button check ends the recursion after one step.
  if (code == ESkillResultCode::MP && button != SkillConstants::NormalButtonID)
    doSkillByButton(SkillConstants::NormalButtonID);
  if (!noRetry && skills.isCommonCD() && button > SkillConstants::NormalButtonID &&
      !ZQAutoCombat::Instance().isRunning() && _bCanAutoNormalAttack)
    _nLastTrySkillIndex = button;
  return false;
}

bool ZQPlayerSkill::doCollection(std::int64_t target) {
  if (player().isInteracting()) return refuseWhileInteracting();
  ActorSkill& skills = player().getActorSkill();
  // The collection skill is added at level 1 on first use, since doSkill refuses a skill without
  // data.
  if (!skills.getSkillData(SkillConst::CollectionSkillID))
    skills.addMainSkill(SkillConst::CollectionSkillID, 1);
  return doSkill(SkillConst::CollectionSkillID, target);
}

void ZQPlayerSkill::autoNormalAttack() {
  // Taken out before any check, so a remembered button gets one more try at most. The noRetry
  // argument below keeps a second refusal from storing it again.
  const std::optional<int> retry = std::exchange(_nLastTrySkillIndex, std::nullopt);
  if (ZQAutoCombat::Instance().isRunning()) return;
  if (retry) doSkillByButton(*retry, std::nullopt, std::nullopt, true);

  ZQActorMain& main = player();
  if (main.getSelectActorID() <= 0 || !_bCanAutoNormalAttack || main.getActorSkill().isNormalAttackCD())
    return;
  const ZQActor* target = findActor(main.getSelectActorID());
  if (target && (!target->canBeAttacked() || main.isFriend(target))) return setAutoNormalAttack(false);
  const ZQCsvSkill* attack = getSkillCsvByButton(SkillConstants::NormalButtonID);
  if (!attack) return;
  // A selected target out of reach ends the automatic attack rather than making him walk there.
  if (target && reachOf(*attack) < ZQCommon::getDistance(&main, target)) return setAutoNormalAttack(false);
  // Has to live through the call below, which reads it for the notices and for the choice whether
  // a path is cut. The retry above runs without it and may show its notice.
  const Automatic quiet;
  doSkillByButton(SkillConstants::NormalButtonID, std::nullopt, std::nullopt, true);
}

void ZQPlayerSkill::reqDoSkill_TargetPos(int skill, const ZQVector2& pos, std::int64_t target) {
  // The direction is read at sending, from where the player faces now, and doesn't depend on the
  // target or position given.
  const ZQVector2 facing = player().getDir();
  DoSkillReqC2G req;
  req.set_dstid(Int64(target));
  req.set_skillid(skill);
  req.set_targetx(pos.fX);
  req.set_targety(pos.fY);
  req.set_dirx(facing.fX);
  req.set_diry(facing.fY);
  send(req);
}

void ZQPlayerSkill::reqSelectActor(std::int64_t id) {
  SelectCharReqC2G req;
  req.set_charid(Int64(id));
  send(req);
}

void ZQPlayerSkill::reqStopEmotionSkill() { send(StopEmotionSkillReqC2G()); }

}  // namespace zq
