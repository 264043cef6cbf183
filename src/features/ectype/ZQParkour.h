// The last ranking of a parkour race.
#pragma once

#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/activity_protocol_fwd.h"

namespace zq {

// A result that lacks the player's rank or time leaves the old value, so reset() has to clear them
// between races.
class ZQParkour final : public Singleton<ZQParkour> {
 public:
  struct Runner {
    int rank;
    std::string playername;
    double time;
  };

  void reset();
  void onParkourResultNtfG2C(const ParkourResultNtfG2C& msg);

  int iSelfRank = 0;
  double iSelfTime = 0;
  std::vector<Runner> listRankPlayers;

 private:
  // With stable_sort, runners of equal rank stay in the order of the message.
  static bool sortByRank(const Runner& a, const Runner& b) { return a.rank < b.rank; }
};

}  // namespace zq
