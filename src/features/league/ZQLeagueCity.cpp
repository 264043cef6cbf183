#include <algorithm>

#include "activity/ZQActivity.h"
#include "common/NotBuilt.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQLeague.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/league_protocol.h"
#include "ui/notify.h"

namespace {

constexpr int kBuildingNews = 12;

}  // namespace

league::Building ZQLeague::buildingOf(const LeagueBuilding& data) {
  return {.buildingid = data.buildingid(),
          .buildinglevel = std::max(data.buildinglevel(), 1),
          .position = data.position(),
          .completetm = data.completetm().value(),
          .buildcount = data.buildcount()};
}

void ZQLeague::postBuildingNews(int building) {
  NoticeActivityNtfG2C news;
  news.set_newsid(kBuildingNews);
  news.set_optvalue(Int64(building));
  ZQActivity::Instance().onNoticeActivityNtfG2C(news);
}

void ZQLeague::clearCity() {
  listLeagueBuildings.clear();
  listLeagueManors.clear();
  listCityDayTask.clear();
}

void ZQLeague::takeCity(const LeagueDataNtfG2C& msg) {
  if (!msg.buildings().empty()) listLeagueBuildings.clear();
  for (const LeagueBuilding& building : msg.buildings()) listLeagueBuildings.push_back(buildingOf(building));
  listLeagueManors.clear();
  for (const LeagueManorData& manor : msg.manors())
    listLeagueManors.push_back({manor.id(), manor.ownerid().value(), manor.name()});
  const auto rising = std::ranges::find_if(listLeagueBuildings,
                                           [](const league::Building& held) { return held.completetm > 0; });
  if (rising != listLeagueBuildings.end()) postBuildingNews(rising->buildingid);
}

void ZQLeague::onMapChangeFinish() { offerMuster(); }

const league::Building* ZQLeague::getBuildingInfo(int building) const {
  const auto found = std::ranges::find(listLeagueBuildings, building, &league::Building::buildingid);
  return found != listLeagueBuildings.end() ? &*found : nullptr;
}

int ZQLeague::getBuild4Level() const {
  const league::Building* store = getBuildingInfo(ELeagueBuildingType::eLeagueBuilding_Store);
  return store ? store->buildinglevel : 0;
}

std::int64_t ZQLeague::getMaintainCostPerHour() const {
  std::int64_t cost = 0;
  for (const league::Building& building : listLeagueBuildings)
    if (const auto* row = ZQCsvLeaguebuildinglevelManager::Instance().getDataByID_Level(
            building.buildingid, building.buildinglevel))
      cost += row->iMaintainCost;
  return cost;
}

void ZQLeague::reqEnterMap(bool keepFind) {
  LeagueGotoLeagueMapReqC2G req;
  if (keepFind) req.set_iskeepfind(1);
  ZQDrovNetwork::Instance().send(req);
}

void ZQLeague::onLeagueGotoLeagueMapAckM2C(const LeagueGotoLeagueMapAckM2C& msg) { refused(msg.errorcode()); }

void ZQLeague::mergeBuildings(const LeagueRefreshNtfG2C&) { NOT_BUILT; }
void ZQLeague::update() { NOT_BUILT; }
void ZQLeague::resetForChangeMap() { NOT_BUILT; }
const league::Building* ZQLeague::getBuildingInfoByPos(int) const { NOT_BUILT; }
const league::Manor* ZQLeague::getManorInfo(int) const { NOT_BUILT; }
const league::Manor* ZQLeague::getManorInfoByPos(int) const { NOT_BUILT; }
bool ZQLeague::isBuildingLevelUping() const { NOT_BUILT; }
bool ZQLeague::canHallLevelUp() const { NOT_BUILT; }
bool ZQLeague::isLeagueManorOpen() const { NOT_BUILT; }
int ZQLeague::getCurTaskDay() const { NOT_BUILT; }
const league::DayTask* ZQLeague::getDayTaskState(int) const { NOT_BUILT; }
void ZQLeague::reqCreateBuilding(int, int) { NOT_BUILT; }
void ZQLeague::reqBuildingLevelUp(int, int) { NOT_BUILT; }
void ZQLeague::reqBuildingSpeedUp(int, int) { NOT_BUILT; }
void ZQLeague::reqMoveBuilding(int, int) { NOT_BUILT; }
void ZQLeague::reqLeagueBuildNotice(std::optional<int>) { NOT_BUILT; }
void ZQLeague::reqLeagueBuildTask() { NOT_BUILT; }
void ZQLeague::reqGetLeagueBuildTaskAward(int) { NOT_BUILT; }
void ZQLeague::reqPlant(int, int) { NOT_BUILT; }
void ZQLeague::reqHarvest(int) { NOT_BUILT; }
void ZQLeague::onLeagueBuildLevelUpAckM2C(const LeagueBuildLevelUpAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueBuildAccelerateAckM2C(const LeagueBuildAccelerateAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueBuildNoticeNtfM2C(const LeagueBuildNoticeNtfM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueBuildNoticeAckG2C(const LeagueBuildNoticeAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueBuildCreateAckM2C(const LeagueBuildCreateAckM2C&) { NOT_BUILT; }
void ZQLeague::onMoveLeagueBuildingAckM2C(const MoveLeagueBuildingAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueCityFarmPlantAckM2C(const LeagueCityFarmPlantAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueCityFarmHarvestAckM2C(const LeagueCityFarmHarvestAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueCityDayTaskAckG2C(const LeagueCityDayTaskAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueCityDayTaskAwardGetAckG2C(const LeagueCityDayTaskAwardGetAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueManorChangeOwnerNtfG2C(const LeagueManorChangeOwnerNtfG2C&) { NOT_BUILT; }
