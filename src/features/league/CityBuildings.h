// What the model and the dialogs of the city all work out about a building. Its times are the server's.
#pragma once

#include <optional>
#include <string>

#include "league/LeagueRecords.h"

namespace zq {

struct ZQCsvLeaguebuilding;
struct ZQCsvLeaguebuildinglevel;
struct ZQCsvLeaguecitypos;

namespace league {

// Null without one.
const ZQCsvLeaguebuilding* buildingRow(int building);
const ZQCsvLeaguebuildinglevel* levelRow(int building, int level);
inline const ZQCsvLeaguebuildinglevel* levelRow(const Building& building) {
  return levelRow(building.buildingid, building.buildinglevel);
}
const ZQCsvLeaguecitypos* spotRow(int position);

enum class Stage { UnderConstruction, LevellingUp, Standing };
Stage stageOf(const Building& building);
// Never below 0.
double secondsUntil(std::int64_t moment);
// Whole days between the day of that moment and today.
std::int64_t daysSince(double moment);

// 0 before the league's data have come.
int leagueLevel();
// The highest level that a league of this level allows it.
std::optional<int> levelCap(int building, int leagueLevel);

// With the cap, unless it is the main building; nothing when the cap isn't known.
std::optional<std::string> levelText(int building, int level, int leagueLevel);
std::string timeLeftText(std::int64_t completetm);

}  // namespace league
}  // namespace zq
