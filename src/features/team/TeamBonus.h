// The extra experience that friends and league mates in the team bring. The server applies it.
#pragma once

namespace zq {

struct TeamBonus {
  enum Kind { Friends = 1, League = 2 };
  struct Share {
    int count = 1;  // the player included
    int percent = 0;
  };

  static TeamBonus ofTeam();
  int percent() const { return friends.percent + league.percent; }

  Share friends, league;
};

}  // namespace zq
