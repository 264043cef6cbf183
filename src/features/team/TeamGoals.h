// What teams are matched for: the goals as they travel, and the levels that each is for.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace zq {

class AutoTeamSettings;

struct TeamGoal {
  int option = 0;  // of eTeamAutoOption
  int value = 0;   // the dungeon or the activity; 1 for the others
};

// The activities that are offered as goals have this iActivityTeamType.
inline constexpr int kTeamActivityType = 3;

// A dungeon and an activity are no goal until one of them is picked.
bool needsPick(int option);

// Every field that is set, in the record's order.
std::vector<TeamGoal> readGoals(const AutoTeamSettings& settings);
void writeGoal(AutoTeamSettings& settings, const TeamGoal& goal);

// The level from which an activity is open; nothing without its row.
std::optional<int> activityLevel(int activity);
// The levels that a leader of `level` recruits with a `range` of eTeamAutoLevel. Empty when the goal has
// none.
std::string levelRangeText(const TeamGoal& goal, int range, int level);

}  // namespace zq
