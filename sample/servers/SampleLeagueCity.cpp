/*
 * Runs the buildings and day tasks of the league's city. The buildings, courtyards and funds live
 * in SampleLeague's `state`; only the claimed task days are kept here. A request to found, build,
 * raise, speed up or move returns whether it was done, and answer() turns that into a refresh and
 * an acknowledgement. Raising takes time: changeLevel sets a completion time, and finishWork waits
 * for it and adds the level. A completion time of 0 means that no work is going on.
 */
#include "sample/servers/SampleLeagueCity.h"

#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "headless/HeadlessHost.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguecitydaytask.h"
#include "league/ZQCsvLeaguecitypos.h"
#include "league/ZQCsvSpeedup.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SampleServer.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleLeagueCity>("leaguecity");

// Of the two days that are told, only the first can be claimed, and a task counts as finished
// after two steps.
constexpr int kDoneDay = 1, kToldDays = 2, kStepsOfATask = 2;

SampleLeague& reeds() { return SampleLeague::Instance(); }
std::int64_t now() { return static_cast<std::int64_t>(SampleServer::Instance().now()); }
// Any failure becomes the same code, so the client doesn't learn which test refused it.
int codeOf(bool done) { return done ? ESysErrorType::ESuccess : SampleItems::kRefused; }

LeagueBuilding standingOn(int position) {
  for (const LeagueBuilding& building : reeds().state.buildings())
    if (building.position() == position) return building;
  return noRecord;
}

// The change is told before the answer, which redraws.
template <class Answer>
void answer(bool done) {
  if (done) reeds().refresh();
  Answer ack;
  // Some answers name their code `errorcode` and others `result`. The choice is made while
  // compiling, so an answer needs only one of the setters.
  if constexpr (requires { ack.set_errorcode(0); })
    ack.set_errorcode(codeOf(done));
  else
    ack.set_result(codeOf(done));
  HeadlessServer::Instance().send(ack);
}

}  // namespace

void SampleLeagueCity::serve() {
  // The courtyards belong to shared state, so they are added only if there are none; serving again
  // must not double them.
  if (reeds().state.manors().empty()) {
    LeagueManorData alders = reeds().state.add_manors();
    alders.set_id(kAldersCourtyard);
    alders.set_ownerid(Int64(SampleLeague::kAlder));
    alders.set_name("Alder");
    reeds().state.add_manors().set_id(kFreeCourtyard);
  }
  on([](const LeagueBuildCreateReqC2M& req) {
    // Type 0 founds the building, and any other type adds one step to a building already founded.
    answer<LeagueBuildCreateAckM2C>(req.type() == 0 ? found(req.buildid()) : buildStep(req.buildid()));
  });
  on([this](const LeagueBuildLevelUpReqC2M& req) {
    answer<LeagueBuildLevelUpAckM2C>(
        changeLevel(req.buildid(), req.type() == LeagueBuildLevelUpType::LeagueBuildLevelUp_Up));
  });
  on([this](const LeagueBuildAccelerateReqC2M& req) {
    answer<LeagueBuildAccelerateAckM2C>(speedUp(req.buildid(), req.planttype()));
  });
  on([](const MoveLeagueBuildingReqC2M& req) {
    answer<MoveLeagueBuildingAckM2C>(move(req.buildingid(), req.positionidx()));
  });
  on([](const LeagueBuildNoticeReqC2G& req) {
    const LeagueBuilding building = find(req.buildid());
    LeagueBuildNoticeAckG2C ack;
    // Success means that the building is being raised at this moment.
    ack.set_retcode(codeOf(building.completetm().value() > 0));
    if (building) ack.mutable_buildinfo().copy(building);
    ack.set_leaguelevel(reeds().state.data().level());
    send(ack);
  });
  on([this](const LeagueCityDayTaskReqC2G&) { sendDayTasks(); });
  on([this](const LeagueCityDayTaskAwardGetReqC2G& req) {
    // The day is tested before the insertion, so a request for another day leaves no mark. A
    // second claim of the same day fails.
    const bool due = req.day() == kDoneDay && _fetchedDays.insert(req.day()).second;
    LeagueCityDayTaskAwardGetAckG2C ack;
    ack.set_result(codeOf(due));
    // The day is already in `_fetchedDays`, so the answer shows it as fetched.
    if (due) describeDay(ack.mutable_state(), req.day());
    send(ack);
    if (!due) return;
    const auto* row = ZQCsvLeaguecitydaytaskManager::Instance().getDataByIndex(req.day());
    int position = 0;
    // Raised before use, because entryOf counts from 1: the first item goes with count 1.
    for (const int item : row->listIAward) role().give(item, entryOf(row->listIAwardCount, ++position));
  });
}

void SampleLeagueCity::addLines(Terminal& terminal) {
  terminal.add("citytasks", "the server shows the day tasks of the league's city",
               [this] { sendDayTasks(); });
}

LeagueBuilding SampleLeagueCity::find(int id) {
  for (const LeagueBuilding& building : reeds().state.buildings())
    if (building.buildingid() == id) return building;
  return noRecord;
}

bool SampleLeagueCity::spend(std::int64_t funds) {
  LeagueData data = reeds().state.mutable_data();
  // This is the league's money, not the role's. Of 12000, a cost of 5000 leaves 7000, while 13000
  // is refused and takes nothing.
  if (data.assets().value() < funds) return false;
  data.set_assets(Int64(data.assets().value() - funds));
  return true;
}

bool SampleLeagueCity::found(int id) {
  const auto* row = league::buildingRow(id);
  if (!row || find(id)) return false;
  for (const auto* spot :
       ZQCsvLeaguecityposManager::Instance().getDataListByPosType(ZQLeague::BuildingPosType::Building)) {
    // The first free spot in the table's order is used. The funds are spent only after one is
    // found, so a full city costs nothing.
    if (standingOn(spot->iID)) continue;
    if (!spend(row->iBuildCost)) return false;
    LeagueBuilding building = reeds().state.add_buildings();
    building.set_buildingid(id);
    building.set_position(spot->iID);
    return true;
  }
  return false;
}

bool SampleLeagueCity::buildStep(int id) {
  LeagueBuilding building = find(id);
  const auto* row = league::buildingRow(id);
  // A building that needs three steps accepts no fourth one.
  if (!building || building.buildcount() >= row->iNeedBuildCount) return false;
  if (!role().pay({{ZQConstants::MoneyItemID, row->iCostMoneyOnce}})) return false;
  building.set_buildcount(building.buildcount() + 1);
  // The last step puts the building on level 1. With three needed, the counts 1 and 2 leave the
  // level alone and 3 sets it.
  if (building.buildcount() == row->iNeedBuildCount) building.set_buildinglevel(1);
  reeds().addOffer(row->iBuildAwardCon);
  return true;
}

bool SampleLeagueCity::changeLevel(int id, bool up) {
  LeagueBuilding building = find(id);
  const int level = building.buildinglevel();
  const auto* row = league::levelRow(id, level);
  // Both the present level and the one aimed at need a row: going up from 3 needs level 4, going
  // down needs level 2. Work under way blocks both directions.
  if (!row || building.completetm().value() > 0 || !league::levelRow(id, level + (up ? 1 : -1))) return false;
  // Lowering is immediate and costs nothing.
  if (!up) {
    building.set_buildinglevel(level - 1);
    return true;
  }
  if (!spend(row->iPropertyCost)) return false;
  building.set_completetm(Int64(now() + row->iLevelUpTime * ZQConstants::OneHourSceond));
  // Starts the wait, or adds the level at once if the row asks for no time.
  finishWork(id);
  LeagueBuildNoticeNtfM2C ntf;
  ntf.set_name(role().name);
  ntf.set_buildid(id);
  // The level from before the raise, as read at the top, even if finishWork has already added one.
  ntf.set_level(level);
  send(ntf);
  return true;
}

bool SampleLeagueCity::speedUp(int id, int grade) {
  LeagueBuilding building = find(id);
  const auto* row = ZQCsvSpeedupManager::Instance().getDataBySpeedUpType(grade);
  if (!row || building.completetm().value() == 0 || !role().pay({{ZQConstants::MoneyItemID, row->iSpend}}))
    return false;
  building.set_completetm(
      Int64(building.completetm().value() - row->iCutTime * ZQConstants::OneMinuteSecond));
  reeds().addOffer(row->iGet);
  finishWork(id);
  return true;
}

void SampleLeagueCity::finishWork(int id) {
  LeagueBuilding building = find(id);
  const std::int64_t end = building.completetm().value();
  // Speeding up starts another wait without cancelling the earlier one, so a late call may find
  // the work finished. It must stop here, or the building would gain a second level.
  if (end == 0) return;
  // The end is read again at each call, so a wait left from earlier work doesn't cut newer work
  // short; it waits for the new end.
  if (end > now())
    return HeadlessHost::Instance().later(static_cast<double>(end - now()), [this, id] { finishWork(id); });
  building.set_completetm(Int64(0));
  building.set_buildinglevel(building.buildinglevel() + 1);
  // The hall's level is the level of the league, so the two are raised together.
  if (id == ELeagueBuildingType::eLeagueBuilding_Hall)
    reeds().state.mutable_data().set_level(building.buildinglevel());
  // The work goes on for an outsider too, but only a member is told.
  if (reeds().isMember()) reeds().refresh();
}

bool SampleLeagueCity::move(int id, int position) {
  LeagueBuilding building = find(id);
  if (!building) return false;
  // Two buildings trade places: moving from spot 2 to an occupied 5 sends the other to 2. This
  // must come before the next step, which overwrites the old position.
  if (LeagueBuilding other = standingOn(position)) other.set_position(building.position());
  building.set_position(position);
  return true;
}

// The first day's tasks are done, the second's half done.
void SampleLeagueCity::describeDay(LeagueCityDayTaskState state, int day) const {
  state.set_day(day);
  // Fetched is tested first, because a claimed first day would otherwise still show as claimable.
  state.set_state(_fetchedDays.contains(day) ? EActivityAwardState::eActivityAward_Fetched
                  : day == kDoneDay          ? EActivityAwardState::eActivityAward_CanFetch
                                             : EActivityAwardState::eActivityAward_CanNotFetch);
  for (std::size_t i = 0;
       i < ZQCsvLeaguecitydaytaskManager::Instance().getDataByIndex(day)->listStrTask.size(); ++i) {
    LeagueCityTaskStep step = state.add_taskstep();
    // On the first day each task has 2 of 2 steps. On the second a task's index serves as its
    // progress, so two tasks show 0 and 1 of 2.
    step.set_step(day == kDoneDay ? kStepsOfATask : static_cast<int>(i));
    step.set_finishstep(kStepsOfATask);
  }
}

void SampleLeagueCity::sendDayTasks() const {
  LeagueCityDayTaskAckG2C ack;
  for (int day = 1; day <= kToldDays; ++day) describeDay(ack.add_statelist(), day);
  send(ack);
}

}  // namespace zq
