/*
 * Keeps a partner in its place near the player and sends it into a fight when the partner manager
 * names a target. Idle asks for a target first and walks only if there is none; the fight itself
 * is the base class's skill step, run under extra distance limits. Both idle checks are throttled
 * by play-time deadlines, which reset() clears.
 */
#include "ai/ZQPartnerAI.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorPartner.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"

namespace zq {
namespace {
constexpr double kThere = 0.1;
}

void ZQPartnerAI::reset() {
  ZQMonsterAI::reset();
  _fMoveCheckTime = _fTargetCheckTime = 0;
}

bool ZQPartnerAI::init() {
  const ZQCsvPartner* row = static_cast<const ZQActorPartner&>(_actor).getDataCsv();
  if (!row) return false;
  initBattleAI(row->iAICSV);
  setServerAIScript(EDesignerScriptKind::Partner, row->iScript);
  return true;
}

ZQActor* ZQPartnerAI::getFightTarget() { return ZQPartnerManager::Instance().getThreatTarget(); }

ZQVector2 ZQPartnerAI::getFormatPos() const {
  return ZQPartnerManager::Instance().getFormatPos(_actor.getID());
}

void ZQPartnerAI::changeState(int state) {
  ZQMonsterAI::changeState(state);
  // Entering idle skips the wait, so the partner heads for its place at once.
  if (state == EAIStateType::Idle) checkMoveToPlayer(true);
}

void ZQPartnerAI::updateIdle() {
  if (!checkTarget()) checkMoveToPlayer();
}

// Only the alert of a friendly monster leads here.
void ZQPartnerAI::updateFindTarget() {
  changeState(getFightTarget() ? EAIStateType::DoSkill : EAIStateType::Idle);
}

bool ZQPartnerAI::checkTarget() {
  if (playTime() < _fTargetCheckTime) return false;
  if (getFightTarget()) {
    setAIState(EAIStateType::DoSkill);
    return true;
  }
  // Only a failed search moves the deadline; a found target leaves it alone.
  _fTargetCheckTime = playTime() + _fTargetCheckInterval;
  return false;
}

void ZQPartnerAI::checkMoveToPlayer(bool force) {
  if (!force && playTime() < _fMoveCheckTime) return;
  _fMoveCheckTime = playTime() + _fMoveCheckInterval;
  const ZQActorMain& main = ZQActorMain::Instance();
  const ZQConfig& config = ZQConfig::Instance();
  const double distance = distanceTo(main);
  // Between the two distances an ordinary check leaves the partner where it is; too close counts
  // as out of place just as too far does.
  if (!force && distance <= config.fFollowR && distance >= config.fPartnerMoveLessThan) return;
  if (const ZQVector2 place = getFormatPos(); (place - _actor.getCachedPos()).length() > kThere)
    walkTo(place);
  else
    _actor.setDirVec(main.getDir());
}

void ZQPartnerAI::updateDoSkill() {
  const ZQActorMain& main = ZQActorMain::Instance();
  const ZQConfig& config = ZQConfig::Instance();
  if (distanceTo(main) > config.fFightR && _actor.isAIIdle())
    return ZQPartnerManager::Instance().transportPartner();
  const ZQActor* target = getFightTarget();
  // The state stays DoSkill, so the fight goes on once the target is back within fRefightR of the
  // player.
  if (target && (target->getCachedPos() - main.getCachedPos()).length() > config.fRefightR) return;
  ZQMonsterAI::updateDoSkill();
}

void ZQPartnerAI::transport() {
  if (_actor.isDead()) return;
  _actor.syncPos(ZQActorMain::Instance().getPos());
  checkMoveToPlayer(true);
}

}  // namespace zq
