// A shape that several of the league's requests share.
#pragma once

#include <cstdint>

#include "common/ZQInt64.h"
#include "network/ZQDrovNetwork.h"

namespace zq {
namespace league {

// To an invitation, a recommendation or the offer of the leadership.
template <class Request>
void answerOffer(std::int64_t session, bool accept) {
  Request req;
  req.set_sessionid(Int64(session));
  req.set_accrptinvit(accept);
  send(req);
}

}  // namespace league
}  // namespace zq
