// The city of the sample league: founding, raising, speeding up and moving its buildings, and its day tasks.
// It trusts the client's tests of rights and levels.
#pragma once

#include <set>

#include "protocol/league_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleLeagueCity final : public SampleFeature, public Singleton<SampleLeagueCity> {
 public:
  static constexpr int kAldersCourtyard = 3, kFreeCourtyard = 4;

  void serve() override;
  void addLines(Terminal& terminal) override;
  // The league's own record; empty for a building that it lacks.
  static LeagueBuilding find(int building);

 private:
  static bool spend(std::int64_t funds);
  static bool found(int building);
  static bool buildStep(int building);
  bool changeLevel(int building, bool up);
  bool speedUp(int building, int grade);
  static bool move(int building, int position);
  // Now, or when its time has come.
  void finishWork(int building);
  void describeDay(LeagueCityDayTaskState state, int day) const;
  void sendDayTasks() const;

  std::set<int> _fetchedDays;
};

}  // namespace zq
