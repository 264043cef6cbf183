// A partner of the player, as the server keeps it.
#pragma once

class ZQPartnerData {
 public:
  int getQuality() const;
  int getShowStar() const;
  int getLevel() const;
};
