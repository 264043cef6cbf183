// Players whom the server reports by id and position only. Those near the player's own role are asked for;
// the full data that comes then makes them real actors.
#pragma once

#include <cstdint>
#include <unordered_map>

#include "actor/actor.enums.h"
#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/gameworld_protocol_fwd.h"

namespace zq {

struct ZQSimpleActor {
  int iActorType = EActorType::Max;
  double fPosX = 0;
  double fPosZ = 0;
  int iReqPriority = ESimpleActorReqPriority::None;
};

class ZQSimpleActorManager final : public Singleton<ZQSimpleActorManager> {
 public:
  void init();
  void reset() { _actors.clear(); }

  // In place of an earlier one with the id.
  void addActor(std::int64_t id, int type, double x, double z);
  void removeActor(std::int64_t id) { _actors.erase(id); }
  // Null when there is none. It is the caller's to move.
  ZQSimpleActor* findActorByID(std::int64_t id);
  void update();

  void onEnterSightSimpleNtfG2C(const EnterSightSimpleNtfG2C& msg);

 private:
  std::unordered_map<std::int64_t, ZQSimpleActor> _actors;
  Timer _timer;
};

}  // namespace zq
