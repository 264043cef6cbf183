// The league's city: its buildings, courtyards and day tasks.
#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "league/CityBuildings.h"
#include "league/LeagueCityScene.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguecitydaytask.h"
#include "league/ZQCsvLeaguelevelup.h"
#include "league/ZQLeague.h"
#include "league/uicitybuilding.h"
#include "league/uicitydaytask.h"
#include "league/uicitymain.h"
#include "league/uileaguebuiding.h"
#include "league/uileaguespeedup.h"
#include "manor/ZQCsvCourtyard.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/league_protocol.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kBuildingNews = 12;

// Searches from the front and returns a pointer to the first match, or null. The pointer goes into
// the list itself, so don't use it after a push_back or clear.
template <class List, class Held>
auto* findIn(List& list, int key, int Held::*field) {
  const auto found = std::ranges::find(list, key, field);
  return found != list.end() ? &*found : nullptr;
}

league::Manor manorOf(const LeagueManorData& data) {
  return {data.id(), data.ownerid().value(), data.name()};
}

league::DayTask dayTaskOf(const LeagueCityDayTaskState& data) {
  league::DayTask task{data.day(), data.state(), {}};
  for (const LeagueCityTaskStep& step : data.taskstep())
    task.taskstep.push_back({step.step(), step.finishstep()});
  return task;
}

void refreshBuildingList() {
  if (uileaguebuiding& list = uileaguebuiding::Instance(); list.IsShow()) list.refresh(true);
}

}  // namespace

// ---- the records

league::Building ZQLeague::buildingOf(const LeagueBuilding& data) {
  // The level is raised to at least 1: 0 becomes 1, 3 stays 3. That leaves 0 free for
  // getBuild4Level to mean that no store stands.
  return {.buildingid = data.buildingid(),
          .buildinglevel = std::max(data.buildinglevel(), 1),
          .position = data.position(),
          .completetm = data.completetm().value(),
          .buildcount = data.buildcount()};
}

void ZQLeague::takeCity(const LeagueDataNtfG2C& msg) {
  // Buildings are replaced only when the message brings some; an empty list keeps those already
  // held. The manors below are replaced in either case.
  if (!msg.buildings().empty()) listLeagueBuildings.clear();
  for (const LeagueBuilding& building : msg.buildings()) listLeagueBuildings.push_back(buildingOf(building));
  listLeagueManors.clear();
  for (const LeagueManorData& manor : msg.manors()) listLeagueManors.push_back(manorOf(manor));
  LeagueCityScene::Instance().placeAll();
  // Looks at the first building with a completion time. The exchange stores its level and compares
  // it with the one last told: a building told at level 4 posts nothing while it is still at 4,
  // but posts again when it rises from 5. onLeagueBuildNoticeNtfM2C fills the same table.
  const auto rising = std::ranges::find_if(listLeagueBuildings,
                                           [](const league::Building& held) { return held.completetm > 0; });
  // After a lost connection the player has read it.
  if (rising != listLeagueBuildings.end() &&
      std::exchange(_risingTold[rising->buildingid], rising->buildinglevel) != rising->buildinglevel)
    postBuildingNews(rising->buildingid);
}

// Takes in a partial update: buildings in the message overwrite or join the held ones, the others
// stay. An open window is redrawn once, after the whole batch.
void ZQLeague::mergeBuildings(const LeagueRefreshNtfG2C& msg) {
  if (msg.buildings().empty()) return;
  for (const LeagueBuilding& data : msg.buildings()) {
    const league::Building next = buildingOf(data);
    // Looked up afresh for each entry, because the push_back below may move the list and leave an
    // older pointer dangling.
    league::Building* held = findIn(listLeagueBuildings, next.buildingid, &league::Building::buildingid);
    // Compared before the record is overwritten. A scene object is made only for a building that
    // is new, moved or changed in level; a change of completetm or buildcount alone touches just
    // the record.
    if (!held || held->position != next.position || held->buildinglevel != next.buildinglevel)
      LeagueCityScene::Instance()._createBuildingObject(next);
    if (held)
      *held = next;
    else
      listLeagueBuildings.push_back(next);
  }
  if (uicitymain& plan = uicitymain::Instance(); plan.IsShow()) {
    plan.refreshBuildings();
    plan.refreshBuildingsNew();
  }
  // The question of uicityupgrade stays: a level must not change under the finger.
  if (uicitybuilding& window = uicitybuilding::Instance(); window.IsShow()) window.refresh();
}

void ZQLeague::onLeagueManorChangeOwnerNtfG2C(const LeagueManorChangeOwnerNtfG2C& msg) {
  if (!msg.has_manor()) return;
  // Only manors already held are updated; an unknown id is not added.
  for (league::Manor& held : listLeagueManors)
    if (held.id == msg.manor().id()) held = manorOf(msg.manor());
  if (uicitymain& plan = uicitymain::Instance(); plan.IsShow()) plan.refreshManors();
}

// The pointer is good only until the list changes, as in takeCity or mergeBuildings, so ask again
// and don't keep it.
const league::Building* ZQLeague::getBuildingInfo(int building) const {
  return findIn(listLeagueBuildings, building, &league::Building::buildingid);
}

const league::Building* ZQLeague::getBuildingInfoByPos(int position) const {
  return findIn(listLeagueBuildings, position, &league::Building::position);
}

const league::Manor* ZQLeague::getManorInfo(int courtyard) const {
  return findIn(listLeagueManors, courtyard, &league::Manor::id);
}

// The courtyard table turns the position into an id first, and the id finds the manor. The first
// row with that position decides: if its manor isn't held, the result is null.
const league::Manor* ZQLeague::getManorInfoByPos(int position) const {
  for (const ZQCsvCourtyard* row : ZQCsvCourtyardManager::Instance().getDatas())
    if (row->iLeagueCityPos == position) return getManorInfo(row->iID);
  return nullptr;
}

int ZQLeague::getBuild4Level() const {
  const league::Building* store = getBuildingInfo(ELeagueBuildingType::eLeagueBuilding_Store);
  return store ? store->buildinglevel : 0;
}

std::int64_t ZQLeague::getMaintainCostPerHour() const {
  std::int64_t cost = 0;
  for (const league::Building& building : listLeagueBuildings)
    if (const auto* row = league::levelRow(building)) cost += row->iMaintainCost;
  return cost;
}

bool ZQLeague::isBuildingLevelUping() const {
  return std::ranges::any_of(listLeagueBuildings, [](const league::Building& building) {
    return league::stageOf(building) != league::Stage::Standing;
  });
}

// Tests the requirement for the hall's present level and tells the player when it falls short.
// With a need of 3 buildings at level 2, others at 2, 2 and 1 give a count of 2, so the notice
// appears and the result is false. A missing hall or table row gives false with no notice.
bool ZQLeague::canHallLevelUp() const {
  const league::Building* hall = getBuildingInfo(ELeagueBuildingType::eLeagueBuilding_Hall);
  const auto* needs =
      hall ? ZQCsvLeaguelevelupManager::Instance().getDataByLevel(hall->buildinglevel) : nullptr;
  if (!needs) return false;
  const auto highEnough = std::ranges::count_if(listLeagueBuildings, [&](const league::Building& other) {
    // The hall is left out by address, which works because hall points into the list being
    // counted. Buildings without a table row don't count either.
    return &other != hall && league::buildingRow(other.buildingid) &&
           other.buildinglevel >= needs->iNeedBuildingLevel;
  });
  if (highEnough >= needs->iNeedBuildingCount) return true;
  notify("league_errorleveluphall", needs->iNeedBuildingCount, needs->iNeedBuildingLevel);
  return false;
}

bool ZQLeague::isLeagueManorOpen() const {
  // The opening day itself counts: with nCreateCityDay at 7 the result turns true on day 7.
  return ZQGameClient::Instance().getServerDay() >= ZQConfig::Instance().nCreateCityDay;
}

// ---- the map

void ZQLeague::update() { LeagueCityScene::Instance().updateTip(); }
// Clears the scene but not the building and manor records, which outlive the change of map.
void ZQLeague::resetForChangeMap() { LeagueCityScene::Instance().clear(); }

void ZQLeague::onMapChangeFinish() {
  offerMuster();
  LeagueCityScene::Instance().placeAll();
}

void ZQLeague::reqEnterMap(bool keepFind) {
  LeagueGotoLeagueMapReqC2G req;
  if (keepFind) req.set_iskeepfind(1);
  send(req);
}

void ZQLeague::onLeagueGotoLeagueMapAckM2C(const LeagueGotoLeagueMapAckM2C& msg) {
  // A walk towards the city can't go on once entry is refused, so it ends; a path to another map
  // is left alone.
  if (refused(msg.errorcode()) && player().getPathDestMapID() == CityMapId) player().endWalk();
}

// ---- building

void ZQLeague::reqCreateBuilding(int building, int type) {
  LeagueBuildCreateReqC2M req;
  req.set_buildid(building);
  req.set_type(type);
  send(req);
}

void ZQLeague::onLeagueBuildCreateAckM2C(const LeagueBuildCreateAckM2C& msg) {
  if (refused(msg.errorcode())) return;
  uicitymain::Instance().closeBuildingsNew();
  notify("league_createbuildingsuccess");
}

void ZQLeague::reqBuildingLevelUp(int building, int type) {
  // Only LeagueBuildLevelUp_Up of the hall is tested here; other buildings and other types go
  // straight to the server. canHallLevelUp comes last because it may show a notice.
  if (ZQConstants::CheckCondition && building == ELeagueBuildingType::eLeagueBuilding_Hall &&
      type == LeagueBuildLevelUpType::LeagueBuildLevelUp_Up && !canHallLevelUp())
    return;
  LeagueBuildLevelUpReqC2M req;
  req.set_buildid(building);
  req.set_type(type);
  send(req);
}

void ZQLeague::onLeagueBuildLevelUpAckM2C(const LeagueBuildLevelUpAckM2C& msg) {
  if (!refused(msg.errorcode())) refreshBuildingList();
}

void ZQLeague::reqMoveBuilding(int building, int position) {
  MoveLeagueBuildingReqC2M req;
  req.set_buildingid(building);
  req.set_positionidx(position);
  send(req);
}

void ZQLeague::onMoveLeagueBuildingAckM2C(const MoveLeagueBuildingAckM2C& msg) {
  if (!refused(msg.result())) notify("league_movebuildingsuccess");
}

// ---- speeding it up

void ZQLeague::postBuildingNews(int building) {
  // Builds the notice here and hands it to ZQActivity's network handler, as though the server had
  // sent it; nothing goes out.
  NoticeActivityNtfG2C news;
  news.set_newsid(kBuildingNews);
  news.set_optvalue(Int64(building));
  ZQActivity::Instance().onNoticeActivityNtfG2C(news);
}

void ZQLeague::onLeagueBuildNoticeNtfM2C(const LeagueBuildNoticeNtfM2C& msg) {
  const ZQCsvLeaguebuilding* row = league::buildingRow(msg.buildid());
  // An unknown building leaves chat, news and _risingTold untouched.
  if (!row) return;
  // At level 4 the text gets 4 and 5. The sum is made in 64 bits, so the highest int doesn't
  // overflow.
  std::string text = gameText("league_buildinglevelup", ZQChat::plainName(msg.name()), row->strName,
                              msg.level(), std::int64_t{msg.level()} + 1);
  if (const auto link = ZQLinkManager::createUI(ZQOpenUIAction::uileaguespeedup, msg.buildid()))
    text += link->richtext;
  ZQChat::Instance().addChatData(text, EChatChannel::EChatChannel_League);
  // Noted so that takeCity doesn't post the same rise again.
  _risingTold[msg.buildid()] = msg.level();
  postBuildingNews(msg.buildid());
}

void ZQLeague::reqLeagueBuildNotice(std::optional<int> building) {
  if (!building) return;
  LeagueBuildNoticeReqC2G req;
  req.set_buildid(*building);
  send(req);
}

void ZQLeague::onLeagueBuildNoticeAckG2C(const LeagueBuildNoticeAckG2C& msg) {
  if (refused(msg.retcode()) || !msg.has_buildinfo()) return;
  const league::Building building = buildingOf(msg.buildinfo());
  uileaguespeedup& window = uileaguespeedup::Instance();
  // An answer that comes when the window no longer waits for it must not open it.
  if (window.isAwaited())
    window.show(building.buildingid, building.buildinglevel, msg.leaguelevel(), building.completetm);
}

void ZQLeague::reqBuildingSpeedUp(int building, int speedUpType) {
  LeagueBuildAccelerateReqC2M req;
  req.set_buildid(building);
  req.set_planttype(speedUpType);
  send(req);
}

void ZQLeague::onLeagueBuildAccelerateAckM2C(const LeagueBuildAccelerateAckM2C& msg) {
  if (refused(msg.errorcode())) return;
  refreshBuildingList();
  uileaguespeedup::Instance().SetShow(false);
}

// ---- day tasks and the farm

int ZQLeague::getCurTaskDay() const {
  const std::int64_t playerDays = league::daysSince(ZQActorMain::Instance().iRegisterDay);
  // Takes the highest iIndex among rows whose server day and player day are both reached, whatever
  // the table order. On server day 10 with 4 player days, a row asking for days 5 and 5 fails
  // while one asking for 4 and 4 passes. With no match the day stays 0.
  int day = 0;
  for (const auto* row : ZQCsvLeaguecitydaytaskManager::Instance().getDatas())
    if (row->iDay <= ZQGameClient::Instance().getServerDay() && row->iPlayerDay <= playerDays)
      day = std::max(day, row->iIndex);
  return day;
}

const league::DayTask* ZQLeague::getDayTaskState(int day) const {
  return findIn(listCityDayTask, day, &league::DayTask::day);
}

void ZQLeague::reqLeagueBuildTask() { send(LeagueCityDayTaskReqC2G()); }

void ZQLeague::onLeagueCityDayTaskAckG2C(const LeagueCityDayTaskAckG2C& msg) {
  // Replaced whole before the window shows, so no day from an earlier answer remains.
  listCityDayTask.clear();
  for (const LeagueCityDayTaskState& state : msg.statelist()) listCityDayTask.push_back(dayTaskOf(state));
  uicitydaytask::Instance().show();
}

void ZQLeague::reqGetLeagueBuildTaskAward(int day) {
  LeagueCityDayTaskAwardGetReqC2G req;
  req.set_day(day);
  send(req);
}

void ZQLeague::onLeagueCityDayTaskAwardGetAckG2C(const LeagueCityDayTaskAwardGetAckG2C& msg) {
  if (refused(msg.result())) return;
  notify("league_gettaskawardsuccess");
  league::DayTask* held = findIn(listCityDayTask, msg.state().day(), &league::DayTask::day);
  // The answer replaces the whole day. Without a state, or for a day not held, the list stays as
  // it is.
  if (held && msg.has_state()) *held = dayTaskOf(msg.state());
  if (uicitydaytask& tasks = uicitydaytask::Instance(); tasks.IsShow()) tasks.refresh();
}

void ZQLeague::reqPlant(int plant, int position) {
  LeagueCityFarmPlantReqC2M req;
  req.set_plantid(plant);
  req.set_positionidx(position);
  send(req);
}

void ZQLeague::onLeagueCityFarmPlantAckM2C(const LeagueCityFarmPlantAckM2C& msg) {
  if (!refused(msg.result())) notify("league_plantsuccess");
}

void ZQLeague::reqHarvest(int position) {
  LeagueCityFarmHarvestReqC2M req;
  req.set_positionidx(position);
  send(req);
}

void ZQLeague::onLeagueCityFarmHarvestAckM2C(const LeagueCityFarmHarvestAckM2C& msg) {
  if (!refused(msg.result())) notify("league_harvestsuccess");
}

}  // namespace zq
