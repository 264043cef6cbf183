// The league's achievements, as they count for one position.
#pragma once

#include <vector>

#include "league/LeagueRecords.h"
#include "league/uileagueachievementauto.h"

namespace zq {

class uileagueachievement final : public uileagueachievementauto<uileagueachievement> {
 public:
  void refresh();
  void onShow() override;

 private:
  void onInit() override;
  void fillTabs(int myPosition);
  void ontoggle_function(int position);
  void onLoopSetData(const UIObject& item, int index);

  int _position = 0;  // whose tab is on
  std::vector<league::Achievement> _listAchievements;
};

}  // namespace zq
