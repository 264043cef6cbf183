/*
 * Works out a building's stage, remaining time, level cap and texts from the config tables, the
 * league's data and the server's clock. Nothing is stored here, so an answer that depends on time
 * holds only for the moment of the call. Lookups without a row give null, and a cap that can't be
 * found gives an empty optional, which callers must handle.
 */
#include "league/CityBuildings.h"

#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "core/ZQGlobals.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguecitypos.h"
#include "league/ZQCsvLeaguelevelup.h"
#include "league/ZQLeague.h"

namespace zq {
namespace league {

const ZQCsvLeaguebuilding* buildingRow(int building) {
  return ZQCsvLeaguebuildingManager::Instance().getDataByID(building);
}

const ZQCsvLeaguebuildinglevel* levelRow(int building, int level) {
  return ZQCsvLeaguebuildinglevelManager::Instance().getDataByID_Level(building, level);
}

const ZQCsvLeaguecitypos* spotRow(int position) {
  return ZQCsvLeaguecityposManager::Instance().getDataByID(position);
}

// The build count goes before the time: with 5 needed, a count of 3 is under construction whatever
// the completion time says, and a count of 5 leaves it to the time. Without a config row the time
// alone decides.
Stage stageOf(const Building& building) {
  const ZQCsvLeaguebuilding* row = buildingRow(building.buildingid);
  if (row && building.buildcount < row->iNeedBuildCount) return Stage::UnderConstruction;
  return secondsUntil(building.completetm) > 0 ? Stage::LevellingUp : Stage::Standing;
}

double secondsUntil(std::int64_t moment) { return std::max(static_cast<double>(moment) - serverTime(), 0.0); }

// Each time is cut down to its day number before the subtraction, so this counts day boundaries
// crossed: two moments an hour apart give 1 if a boundary lies between them.
std::int64_t daysSince(double moment) {
  const auto dayOf = [](double time) -> std::int64_t {
    return ZQGlobals::toInt(time / ZQConstants::OneDaySceond);
  };
  return dayOf(serverTime()) - dayOf(moment);
}

int leagueLevel() {
  const auto& info = ZQLeague::Instance().LeagueInfo;
  return info ? info->level : 0;
}

std::optional<int> levelCap(int building, int leagueLevel) {
  const auto* row = ZQCsvLeaguelevelupManager::Instance().getDataByLevel(leagueLevel);
  // Building ids count from 1 and the list from 0, so building 3 reads entry 2. An id outside the
  // list has no cap.
  if (!row || building < 1 || building > std::ssize(row->listIMaxBuildingLevel)) return std::nullopt;
  return row->listIMaxBuildingLevel[building - 1];
}

std::optional<std::string> levelText(int building, int level, int leagueLevel) {
  if (building == ZQConstants::LeagueBuildingMain) return gameText("uileaguebuilding_levelmain", level);
  const auto cap = levelCap(building, leagueLevel);
  if (!cap) return std::nullopt;
  return gameText("uileaguebuilding_levelother", level, *cap);
}

std::string timeLeftText(std::int64_t completetm) {
  const ZQCommon::TimeDetail left = ZQCommon::getTimeDetail(secondsUntil(completetm));
  return gameText("uileaguebuilding_timeleft", left.hours, left.minutes);
}

}  // namespace league
}  // namespace zq
