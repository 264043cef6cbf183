// What stands on the map of the league's city while the player is there: a model for each building and for
// the house of each courtyard that has an owner, and the one tip of whatever is nearest.
#pragma once

#include <map>
#include <vector>

#include "common/Singleton.h"
#include "league/LeagueRecords.h"
#include "manor/CourtyardOwnerInfo.h"

namespace zq {

class LeagueCityScene final : public Singleton<LeagueCityScene> {
 public:
  // Both take the place of what stood; elsewhere than in the city they place nothing.
  void placeAll();
  void _createBuildingObject(const league::Building& building);
  void clear();
  void updateTip();

 private:
  void placeHouse(int courtyard);
  void showCourtyardTip(const league::Manor& manor);

  // Edit objects. Buildings and courtyards count their ids apart.
  std::map<int, int> _dicBuildings;  // by building
  std::vector<int> _houses;
  CourtyardOwnerInfo _tipOwner;  // kept, so that a frame at a tip allocates nothing
};

}  // namespace zq
