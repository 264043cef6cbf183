#pragma once

#include <cstdint>

#include "common/ZQInt64.h"
#include "network/ZQDrovNetwork.h"

namespace zq {

// A request that names a player and nothing else.
template <class Request>
bool sendAbout(std::int64_t player) {
  Request req;
  req.set_playerid(Int64(player));
  return send(req);
}

}  // namespace zq
