/*
 * Remembers actors known by type and position and asks the server for the full data of those that
 * matter. Sight messages fill the map, and a repeating timer runs update, which ranks the
 * candidates and sends one request for the foremost.
 */
#include "actor/ZQSimpleActorManager.h"

#include "actor/ZQActorMain.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {
constexpr double kInterval = 0.5;
constexpr double kRange = 8;
// A bound for each request; the others wait for a later round.
constexpr std::size_t kMostAtOnce = 5;
}  // namespace

void ZQSimpleActorManager::init() {
  _timer.repeat(kInterval, [this] { update(); });
}

void ZQSimpleActorManager::addActor(std::int64_t id, int type, double x, double z) {
  // An entry that is replaced starts again with priority None.
  _actors[id] = {type, x, z};
}

ZQSimpleActor* ZQSimpleActorManager::findActorByID(std::int64_t id) {
  const auto at = _actors.find(id);
  return at == _actors.end() ? nullptr : &at->second;
}

// Those asked for stay until a sight message names them, so a lost answer is asked for again.
void ZQSimpleActorManager::update() {
  if (_actors.empty()) return;
  // By priority, kind and distance, least first.
  using Rank = std::tuple<int, int, double, std::int64_t>;
  std::vector<Rank> wanted;
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  for (const auto& [id, actor] : _actors) {
    const double distance = (ZQVector2{actor.fPosX, actor.fPosZ} - pos).lengthSqr();
    // High priority asks at any distance. The others must be within 8: an offset of 6 and 5 gives
    // 61 <= 64 and counts, 6 and 6 gives 72 and doesn't.
    if (actor.iReqPriority == ESimpleActorReqPriority::High || distance <= kRange * kRange)
      wanted.emplace_back(actor.iReqPriority, actor.iActorType, distance, id);
  }
  const std::size_t count = std::min(wanted.size(), kMostAtOnce);
  std::partial_sort(wanted.begin(), wanted.begin() + count, wanted.end());
  if (count == 0) return;
  EnterSightReqC2G req;
  for (std::size_t i = 0; i < count; ++i) req.add_characterid(Int64(std::get<std::int64_t>(wanted[i])));
  send(req);
}

void ZQSimpleActorManager::onEnterSightSimpleNtfG2C(const EnterSightSimpleNtfG2C& msg) {
  // The message's y is the z of the world here.
  for (const SnapShotSimpleCharaterData& player : msg.character())
    addActor(player.id().value(), EActorType::Player, player.posx(), player.posy());
  ZQManor::Instance().onManorEnterSight(msg.manorinfo());
  for (const SnapShotMoveObjData& object : msg.moveobj())
    ZQVoxelManager::Instance().onMoveableEnterSight(object);
}

}  // namespace zq
