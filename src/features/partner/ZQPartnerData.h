// A partner of the player, as the server keeps it.
#pragma once

#include <vector>

class ZQPartnerData {
 public:
  int getQuality() const;
  int getShowStar() const;
  int getLevel() const;
  // Those that its stars have unlocked.
  std::vector<int> getSkill() const;
};
