// The events of a new server. The role has passed on experience three times and opened four chests; the
// places for level 20 are gone.
#include <set>

#include "award/ZQCsvChestevent.h"
#include "award/ZQCsvChuangongevent.h"
#include "award/ZQCsvLevelevent.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "network/protocol.enums.h"
#include "protocol/award_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleServer.h"

namespace zq {
namespace {

// Answers the client's questions about three event tables, for levels, passed-on experience and
// chests, and pays each row's reward once. Listings and claims both go through the fill overloads,
// so a step looks the same wherever it is sent. Whether a row is due is worked out afresh from the
// constants here and the role's level; the object remembers just the rows already paid and the
// keepsakes already given.
constexpr int kTransmitted = 3, kChestsOpened = 4, kLeagueScore = 1250;
constexpr int kFullLevel = 20, kPlayersAhead = 2;

class SampleEvents final : public SampleFeature, public Singleton<SampleEvents> {
 public:
  void serve() override;

 private:
  // With the role at level 30, the rows for 21 to 30 are due; the row for 20 never is, whatever
  // the level.
  bool isDue(const ZQCsvLevelevent& row) const {
    return row.iLevel > kFullLevel && row.iLevel <= role().level;
  }
  static bool isDue(const ZQCsvChuangongevent& row) { return row.iChuangongCount <= kTransmitted; }
  static bool isDue(const ZQCsvChestevent& row) { return row.iChestCount <= kChestsOpened; }
  void fill(LevelRushData step, const ZQCsvLevelevent& row) const;
  void fill(ExpTransRushData step, const ZQCsvChuangongevent& row) const;
  void fill(ChestEventData step, const ZQCsvChestevent& row) const;
  static void fill(GroupChampionData champions);

  // The caller's add appends a step to the answer's own list and returns it, so one loop serves
  // answers whose lists have different names.
  template <class Table, class Add>
  void list(Add add) const {
    for (const auto* row : Table::Instance().getDatas()) fill(add(), *row);
  }
  // Gives the step's reward if it is due, and tells how it stands.
  template <class Table, class Row, class Step>
  void claim(int Row::*column, int key, Step step) {
    for (const Row* row : Table::Instance().getDatas()) {
      if (row->*column != key) continue;
      // The test for being due comes first: insert marks the row as paid, so a claim made too
      // early must not reach it. A second claim finds the row in the set and gives nothing.
      if (isDue(*row) && _claimed.insert(row).second)
        for (const std::string& reward : row->listStrItem)
          for (const auto& item : numberGroups(reward))
            role().give(static_cast<int>(entryOf(item, 1)), static_cast<int>(entryOf(item, 2)));
      // Filled after the payment, so that the answer already shows the row as claimed.
      fill(step, *row);
    }
  }
  template <class Ack>
  void giveKeepsake(int item) {
    // Keyed by item id: if both welfare requests lead to the same item, the second is refused.
    const bool first = _keepsakes.insert(item).second;
    if (first) role().give(item, 1);
    Ack ack;
    ack.set_ret(first ? ESysErrorType::ESuccess : SampleItems::kRefused);
    send(ack);
  }

  // Row addresses serve as keys, so equal ids in different tables can't clash; the rows must stay
  // where they are for a claim to count.
  std::set<const void*> _claimed;  // rows of the three tables
  std::set<int> _keepsakes;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleEvents>("events");

void SampleEvents::fill(LevelRushData step, const ZQCsvLevelevent& row) const {
  step.set_level(row.iLevel);
  // isDue counts as 0 or 1, the role's own place: above level 20 the number goes from 2 to 3 once
  // the role gets there. Up to 20 it is two more than the row's places, so none is left.
  step.set_playernum(row.iLevel <= kFullLevel ? row.iPlaces + kPlayersAhead : kPlayersAhead + isDue(row));
  // A claimed row is still due, so the claim has to be tested first.
  step.set_canaward(_claimed.contains(&row) ? ENewEventStatus::eNewEventStatus_FetchedAward
                    : isDue(row)            ? ENewEventStatus::eNewEventStatus_CanAward
                                            : ENewEventStatus::eNewEventStatus_CannotAward);
}

void SampleEvents::fill(ExpTransRushData step, const ZQCsvChuangongevent& row) const {
  step.set_num(row.iChuangongCount);
  step.set_isfetched(_claimed.contains(&row));
}

void SampleEvents::fill(ChestEventData step, const ZQCsvChestevent& row) const {
  step.set_eventid(row.iID);
  step.set_usedplaces(kPlayersAhead + isDue(row));
  // Stays true after the claim; hadrewarded tells the two apart.
  step.set_canreward(isDue(row));
  step.set_hadrewarded(_claimed.contains(&row));
}

void SampleEvents::fill(GroupChampionData champions) {
  champions.set_name1("Kite");
  champions.set_name2("Sedge");
  champions.set_name3("Otter");
  champions.set_name4("Wren");
}

void SampleEvents::serve() {
  on([this](const NewEventReqC2G&) {
    NewEventAckG2C ack;
    list<ZQCsvLeveleventManager>([&] { return ack.add_levelrush(); });
    list<ZQCsvChuangongeventManager>([&] { return ack.add_exptransdata(); });
    list<ZQCsvChesteventManager>([&] { return ack.add_chesteventlist(); });
    fill(ack.mutable_groupchampion());
    ack.set_exptranstotalnum(kTransmitted);
    ack.set_openchestnumber(kChestsOpened);
    ack.set_leaguescore(kLeagueScore);
    // Counted back from the present at each request, so the service is two days old whenever the
    // client asks.
    ack.set_servicetime(
        Int64(static_cast<std::int64_t>(SampleServer::Instance().now()) - 2 * ZQConstants::OneDaySceond));
    send(ack);
  });
  on([this](const LevelRushInfoReqC2G&) {
    LevelRushInfoAckG2C ack;
    list<ZQCsvLeveleventManager>([&] { return ack.add_data(); });
    send(ack);
  });
  on([this](const ExpTransRushInfoReqC2G&) {
    ExpTransRushInfoAckG2C ack;
    ack.set_totalnum(kTransmitted);
    list<ZQCsvChuangongeventManager>([&] { return ack.add_data(); });
    send(ack);
  });
  on([this](const GetChestEventInfoReqC2G&) {
    GetChestEventInfoAckG2C ack;
    ack.set_openchestnumber(kChestsOpened);
    list<ZQCsvChesteventManager>([&] { return ack.add_chesteventlist(); });
    send(ack);
  });
  on([this](const FetchLevelRushAwardReqC2G& req) {
    FetchLevelRushAwardAckG2C ack;
    claim<ZQCsvLeveleventManager>(&ZQCsvLevelevent::iLevel, req.level(), ack.mutable_fetchdata());
    send(ack);
  });
  on([this](const FetchExpTransRushAwardReqC2G& req) {
    FetchExpTransRushAwardAckG2C ack;
    claim<ZQCsvChuangongeventManager>(&ZQCsvChuangongevent::iChuangongCount, req.num(),
                                      ack.mutable_fetchdata());
    send(ack);
  });
  on([this](const GetChestEventRewardReqC2G& req) {
    GetChestEventRewardAckG2C ack;
    claim<ZQCsvChesteventManager>(&ZQCsvChestevent::iID, req.eventid(), ack.mutable_chesteventdata());
    send(ack);
  });
  on([](const ServiceTimeReqC2M&) {
    ServiceTimeAckM2C ack;
    ack.set_leaguescore(kLeagueScore);
    send(ack);
  });
  on([](const GroupChampionReqC2G&) {
    GroupChampionAckG2C ack;
    fill(ack.mutable_groupchampion());
    send(ack);
  });
  on([this](const BetaWelfareReqC2G&) {
    giveKeepsake<BetaWelfareAckG2C>(ZQConfig::Instance().nFirstTestReward);
  });
  on([this](const ChargeWelfareReqC2M&) {
    giveKeepsake<ChargeWelfareAckG2C>(ZQConfig::Instance().nChargeReward);
  });
}

}  // namespace
}  // namespace zq
