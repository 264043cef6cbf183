#include "manor/NearestTip.h"

#include "actor/ZQActorMain.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kReach = 5, kHeightReach = 3;
}

NearestTip::NearestTip() : _player(ZQActorMain::Instance().getPos()) {
  // The last map and its models are still held while the login screen shows.
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const bool inWorld = scene.bLoadFinished && scene.getSceneState() == ZQSceneManager::ESceneState::Game;
  _bestSqr = inWorld ? kReach * kReach : 0;
}

bool NearestTip::beats(const ZQVector2& point, double height) {
  const double distanceSqr = (point - _player).lengthSqr();
  if (distanceSqr >= _bestSqr || std::abs(ZQActorMain::Instance().getPosY() - height) >= kHeightReach)
    return false;
  _bestSqr = distanceSqr;
  return true;
}

}  // namespace zq
