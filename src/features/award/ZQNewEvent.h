// The events of a new server, which rows the hub may list, and which of them the player has seen today.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "core/Calendar.h"
#include "protocol/award_protocol_fwd.h"

namespace zq {

class ChestEventData;
class ExpTransRushData;
class GroupChampionData;
class LevelRushData;
struct ZQCsvNeweventuimain;

// As the servers tell it to whoever enters the world.
struct ToldEvents {
  bool bHasReqData = false;  // the data of all events has come
  int iTransCount = 0, iChestNum = 0;
  double iServerTime = 0;  // from which the league event's dates count
  std::optional<int> iLeagueScore = 0;
  // As the players wrote them.
  std::optional<std::array<std::string, 4>> groupChampion;
  // The event's list is to centre what can be claimed at its next drawing.
  bool bInitLevel = false, bInitChuangong = false, bInitChest = false;

 protected:
  struct LevelStep {
    int iPlayerNum = 0, iAwardState;
  };
  struct TransStep {
    bool bIsFetched = false;
  };
  struct ChestStep {
    int iUsedPlaces = 0;
    bool bCanReward = false, bHasReward = false;
  };
  std::unordered_map<int, LevelStep> _dicLevelData;
  std::unordered_map<int, TransStep> _dicTransData;
  std::unordered_map<int, ChestStep> _dicChestData;
};

class ZQNewEvent final : public Singleton<ZQNewEvent>, public ToldEvents {
 public:
  using Row = ZQCsvNeweventuimain;

  void reset();

  // ---- the hub's rows
  bool canShow(const Row* row) const;
  // All of them, as they are listed.
  std::vector<const Row*> getNewEventList() const;
  // Seen today. The records are the device's, whichever role is played on it.
  void record(int id);
  bool hasRecord(int id) const;
  void saveRecord() const;

  // ---- red points
  void checkRedpoint();
  bool isShowRP() const;
  bool getRedPoint() const;
  bool isShowLevelRP() const;
  bool isShowLeagueRP() const;
  bool isShowTransRP() const;
  bool isShowChestRP() const;

  // ---- the steps of the events
  int getLevelPlayerNum(int level) const;
  // Of ENewEventStatus.
  int getLevelAwardState(int level) const;
  bool isFetchedTransAward(int count) const;
  int getChestUsedPlaces(int event) const;
  bool canFetchChestAward(int event) const;
  bool hasFetchedChestAward(int event) const;

  void reqNewEventReqC2G();
  // What the row of ZQNewEventCsvID shows, if anything.
  void reqNewEventByID(int id);
  void reqLevelRushInfo();
  void reqFetchLevelRushAward(int level);
  void reqExpTransRushInfo();
  void reqFetchExpTransRushAward(int count);
  // Its answer is the league's score.
  void reqServiceTime();
  void reqGetChestEventInfo();
  void reqGetChestEventReward(int event);
  void reqGroupChampion();
  void reqBetaWelfare();
  void reqChargeWelfare();

  void onNewEventAckG2C(const NewEventAckG2C& msg);
  void onLevelRushInfoAckG2C(const LevelRushInfoAckG2C& msg);
  void onFetchLevelRushAwardAckG2C(const FetchLevelRushAwardAckG2C& msg);
  void onExpTransRushInfoAckG2C(const ExpTransRushInfoAckG2C& msg);
  void onFetchExpTransRushAwardAckG2C(const FetchExpTransRushAwardAckG2C& msg);
  void onServiceTimeAckM2C(const ServiceTimeAckM2C& msg);
  void onGetChestEventInfoAckG2C(const GetChestEventInfoAckG2C& msg);
  void onGetChestEventRewardAckG2C(const GetChestEventRewardAckG2C& msg);
  void onGroupChampionAckG2C(const GroupChampionAckG2C& msg);
  void onBetaWelfareAckG2C(const BetaWelfareAckG2C& msg);
  void onChargeWelfareAckG2C(const ChargeWelfareAckG2C& msg);

 private:
  void initRPCondition();
  bool isInDates(const Row& row) const;
  void keep(const LevelRushData& step);
  void keep(const ExpTransRushData& step);
  void keep(const ChestEventData& step);
  void keep(const GroupChampionData& champions);
  void onStepsChanged();

  std::map<int, Calendar::Date> _dicRecord;
  mutable std::unordered_map<const Row*, std::pair<double, double>> _dates;
};
extern template class Singleton<ZQNewEvent>;

}  // namespace zq
