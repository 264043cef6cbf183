/*
 * Works out how the star balls look, which of them can be raised and when the star master can
 * break through, and handles the messages for that break-through and its effect. Nothing is stored
 * here: levels and star points are read from ZQEquipMain, the master level from the actor and the
 * material from the bag. isWaiting is the base of the rest, since a ball at the end of its cycle
 * is shown full, can't be raised and counts towards the break-through. The red points and the
 * selected ball follow from the same checks, so they agree with each other.
 */
#include "equip/ZQEquipStarNew.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGlobals.h"
#include "equip/ZQCsvStar.h"
#include "equip/ZQCsvStarballtopart.h"
#include "equip/ZQCsvStarset.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipmastershow.h"
#include "equip/uiequipstarnew.h"
#include "item/ZQPackageMain.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/common_protocol.h"
#include "protocol/item_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {
// Levels count from 0, so the highest one is a step below the number of rows.
int topLevel() { return ZQCsvStarManager::Instance().getDatasCount() - 1; }
// Ball 1 stands for parts 1 and 2, ball 3 for parts 5 and 6. The odd part of the pair is read for
// both, so the two must be kept at one level. Null when it has no info.
const PartInfo* leadPart(int ball) { return ZQEquipMain::Instance().getPartInfo(2 * ball - 1); }
}  // namespace

const ZQCsvStarballtopart* ZQEquipStarNew::getBallRow(int ball) {
  const auto* row = ZQCsvStarballtopartManager::Instance().getDataByCsvIndex(ball);
  return row && row->listIPart.size() >= 2 ? row : nullptr;
}

bool ZQEquipStarNew::isWaiting(int level) {
  // At level 20 a master of 1 is below 2, so the ball waits; once the master is 2 it can go on.
  // Level 0 doesn't wait, as the master isn't below 0.
  return level % Cycle == 0 && ZQActorMain::Instance().getStarMaster() < level / Cycle;
}

ZQEquipStarNew::BallValue ZQEquipStarNew::getValueByStarLv(int level) const {
  // Level 27 gives 7 of 10. Level 20 gives 10 of 10 while it waits and 0 of 10 once the master has
  // followed. Negative levels are raised to 0, because their remainder would be negative.
  const int steps = level >= topLevel() || isWaiting(level) ? Cycle : std::max(level, 0) % Cycle;
  return {static_cast<double>(steps) / Cycle, formatText("%d/%d", steps, Cycle)};
}

int ZQEquipStarNew::getNextMaster() {
  // The level is the server's word: toInt keeps the sum in range.
  return ZQGlobals::toInt(ZQActorMain::Instance().getStarMaster() + 1.0);
}

// One ball that lacks info or is still within its cycle is enough to hold the master back.
bool ZQEquipStarNew::isCanBreakMaster() const {
  for (int ball = 1; ball <= BallCount; ++ball)
    if (const PartInfo* lead = leadPart(ball); !lead || !isWaiting(lead->starlv)) return false;
  return true;
}

std::optional<int> ZQEquipStarNew::_findRaisableBall() const {
  for (int ball = 1; ball <= BallCount; ++ball)
    if (const PartInfo* lead = leadPart(ball); lead && isShowQiFuRedPointByLv(lead->starlv)) return ball;
  return std::nullopt;
}

int ZQEquipStarNew::getSelectIndex() const { return _findRaisableBall().value_or(1); }

bool ZQEquipStarNew::isShowQiFuRedPointByLv(int level) const {
  if (level >= topLevel() || isWaiting(level)) return false;
  const auto* row = ZQCsvStarManager::Instance().getDataByLevel(level);
  // The row of the present level holds the cost of the next raise.
  return row && ZQEquipMain::Instance().iStarPoint >= row->iNeedCost;
}

bool ZQEquipStarNew::isShowStarBreakRedPointByLv(int master) const {
  if (!isCanBreakMaster()) return false;
  const auto* row = ZQCsvStarsetManager::Instance().getDataByLevel(master);
  return row && ZQPackageMain::Instance().getItemNumber(row->iMat) >= row->iMatNum;
}

bool ZQEquipStarNew::isShowRedPoint() const {
  return _findRaisableBall() || isShowStarBreakRedPointByLv(getNextMaster());
}

void ZQEquipStarNew::reqStartStarMaster() { send(StartStarMasterReqC2G()); }

void ZQEquipStarNew::reqSyncClientEffectTime(double timestamp) {
  SyncClientEffectTimeReqC2G req;
  req.set_clienttimestamp(Int64(static_cast<std::int64_t>(timestamp)));
  send(req);
}

// The new level itself comes with the notice of the parts.
void ZQEquipStarNew::onStartStarMasterAckG2C(const StartStarMasterAckG2C& msg) {
  if (refused(msg.errorcode())) return;
  uiequipmastershow::Instance().show(uiequipmastershow::ShowType::Star);
  uiequipstarnew::Instance().refresh();
  uimainsystembutton::Instance().refreshRedpoint();
}

void ZQEquipStarNew::onSyncClientEffectTimeAckG2C(const SyncClientEffectTimeAckG2C& msg) {
  ZQActor* actor = findActor(msg.playerid());
  if (!actor) return;
  actor->setStarMaster(msg.starmasterid());
  // Joins only if the effect isn't running yet, so a repeated message doesn't restart it. The
  // master is set first because this check reads it back from the actor.
  if (actor->getStarMaster() != 0 && actor->getStarEffectStartTime() == 0)
    actor->joinStarEffect(msg.clienttimestamp().toNumber());
}

}  // namespace zq
