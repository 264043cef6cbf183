// The activities of the day: which are open to the role, joining them, and what they have earned it. With
// them go the queue for a room, the news of the main screen and the passing on of experience.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "activity/ActivityHours.h"
#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/activity_protocol_fwd.h"

namespace zq {

struct ZQCsvDayactivitytimechange;

struct ZQActivityData {
  int nCount = 0;  // today's
};

struct ActivityStatus {
  bool joinable() const;

  int state;                         // of ZQActivityState
  std::optional<ActivitySlot> slot;  // the next one, with HasTimeSlot
};

struct ActivityNews {
  int newsid = 0;
  std::int64_t optvalue = 0;  // a manor's owner, a league's building or an apprentice
  std::string optstring;
};

// As the servers tell it to whoever enters the world.
struct ToldActivities {
  int nActivityScore = 0, nActivityEnergy = 0;
  bool bAutoShow = false;  // the find-back dialog

 protected:
  struct TransmitAsk {
    std::int64_t requestid;
    std::string requestname;
    int requestlevel;
    double endtime;
  };
  std::map<int, ZQActivityData> _dicActivityData;
  std::set<int> _dicActivityClicked, _dicTaskActivityIDs;
  std::map<int, int> _dicScoreRewardState, _dicActivityFindData;
  std::vector<const ZQCsvDayactivity*> _sortedRows;  // by what they mean for the role
  std::vector<TransmitAsk> _listMsgAskExpTransmit;
  bool _bInitReq = false;
};

// What only this client knows.
struct OwnActivities {
  std::vector<ActivityNews> listNews;
  bool bHasOpenFindBack = false;

 protected:
  int _nRoomActivityType = 0;  // of ERoomActivityType. The servers don't tell it again to who comes back
};

class ZQActivity final : public Singleton<ZQActivity>, public ToldActivities, public OwnActivities {
 public:
  using Row = ZQCsvDayactivity;
  using Rows = std::vector<const Row*>;
  // News without an activity's row.
  static constexpr int DefendManorId = 20000, LeagueBuildSpeedUp = 20001, StudentTaskReport = 20002;

  void reset();
  void forgetRole() { static_cast<OwnActivities&>(*this) = {}; }
  void update();
  void initReq();
  void onMapChangeStart();
  void onMapChangeFinish();

  // ---- when a row is open
  // Today's slots. What has none is open all day.
  static const std::vector<std::string>& getTimeSlot(const ActivityHours& row);
  static const std::string& getTimeText(const Row& row);
  static bool meetWeekDay(const ActivityHours& row);
  static bool _meetWeekDay(const ActivityHours& row, double time);
  // On an opening day, and within a slot or its last minute.
  static bool meetTimeSlot(const ActivityHours& row);
  static bool _meetTimeSlot(const ActivityHours& row, double time);
  // The slot that runs, its last minute apart, and the next of today. Neither asks whether today is an
  // opening day.
  static std::optional<ActivitySlot> getCurTimeSlot(const ActivityHours& row);
  static std::optional<ActivitySlot> getOpenTimeSlot(const ActivityHours& row);
  // The next opening day of the special period; -1 without one.
  static int getLatestSpecialOpenServerDay(const Row& row);
  static bool meetServerDay(const ActivityHours& row);
  static bool needShowBonusFlag(const Row& row);

  // ---- what a row means for this role
  // As the role's faction has them.
  static std::string getActivityName(const Row* row);
  static std::string getActivityDescription(const Row* row);
  static bool meetLevel(const Row& row);
  static bool meetShowLevel(const Row& row);
  static int getMaxCount(const Row& row, std::optional<int> level = std::nullopt);
  const ZQActivityData* getActivityData(int activity) const;
  int getCount(int activity) const;
  bool isTaskDone(const Row* row) const;
  // It needs no task, or that is done.
  bool meetTask(const Row& row) const;
  // No activity precedes it, or that one has been done as often as it can.
  bool meetPreActivity(const Row& row) const;
  // Its task is done, the role has its show levels, and its first day is less than a week away.
  bool isOffered(const Row& row) const;
  ActivityStatus getActivityState(const Row& row) const;

  // ---- the catalogue: what can be joined comes first, what is done last
  void _sortActivity(Rows& rows) const;
  const Rows& getTotalCsvList();
  Rows getTimeLimitCsvList() const;
  Rows getCsvListByCategory(int category) const;
  // Every row as getTotalCsvList last left them; in the table's order before that.
  const Rows& getCsvList() const;
  bool isClicked(int activity) const { return _dicActivityClicked.contains(activity); }
  bool canShowNew(const Row& row) const;
  // An activity that is marked as new is open to the player.
  bool getShowNew();
  bool getRedPoint() const;
  bool canJoin(int activity) const;
  bool canJoin(const Row& row) const;
  // Whether it is open is the caller's to test.
  void join(int activity);

  // ---- counts, score chests, energy and find-back
  // Of EActivityAwardState.
  int getScoreRewardState(int award) const;
  // How often each activity was missed.
  const std::map<int, int>& getFindDatas() const { return _dicActivityFindData; }
  int getFindBackCount(int activity) const;
  bool hasUnseenFindBack() const { return !bHasOpenFindBack && !_dicActivityFindData.empty(); }

  void reqActivityList();
  void reqFetchScoreAward(int award);
  bool reqTakeActivityFindAward(int activity, int payType, int times);
  void reqTakeActivityFindAwardAll(int payType);
  void reqSetActivityState(int activity);
  void reqOnJoinActivityForScript(int activity);
  void onActivityListAckG2C(const ActivityListAckG2C& msg);
  void onRefreshActivityDataAckG2C(const RefreshActivityDataAckG2C& msg);
  void onRefreshActivityScoreAwardAckG2C(const RefreshActivityScoreAwardAckG2C& msg);
  void OnOnloginActivityScoreAwardAckG2C(const OnloginActivityScoreAwardAckG2C& msg);
  void onRefreshActivityEnergyAckG2C(const RefreshActivityEnergyAckG2C& msg);
  void onRefreshActivityTotalScoreNtfG2C(const RefreshActivityTotalScoreNtfG2C& msg);
  void onActivityFindListAckG2C(const ActivityFindListAckG2C& msg);
  void onTakeActivityFindAwardAckG2C(const TakeActivityFindAwardAckG2C& msg);
  void onTakeActivityFindAwardAllAckG2C(const TakeActivityFindAwardAllAckG2C& msg);
  void onActivityListSateNtfG2C(const ActivityListSateNtfG2C& msg);

  // ---- rooms, and notices that are only passed on
  void reqTakeRoomActivity(int activity);
  void reqLeaveActivityQueue(int activity, bool timeUp);
  bool reqEnterRoomEctype(int activity);
  void onTakeRoomActivityAckM2C(const TakeRoomActivityAckM2C& msg);
  void onLeaveActivityQueueNtfG2C(const LeaveActivityQueueNtfG2C& msg);
  void onAskToEnterRoomEctypeNtfG2C(const AskToEnterRoomEctypeNtfG2C& msg);
  void onDoDropPlanNtfG2C(const DoDropPlanNtfG2C& msg);
  void onDanceStepNtfG2C(const DanceStepNtfG2C& msg);
  void onDanceShowUINtfG2C(const DanceShowUINtfG2C& msg);
  void onFireActivityInfoNtfG2C(const FireActivityInfoNtfG2C& msg);
  void onSystemMsgNtf(std::optional<int> activity, std::optional<int> state);

  // ---- news
  void initNews();
  // What has opened since the last login.
  void checkTimeActivity();
  void checkNextActivity() { _checkNextActivity(true); }
  void checkLevelActivityNews();
  void addNewsid(int news);
  // Other features post their news with a notice of their own making.
  void onNoticeActivityNtfG2C(const NoticeActivityNtfG2C& msg);

  // ---- passing on experience. The lowest levels are absent when the table lacks the activity.
  bool isExptransmiting() const;
  std::optional<int> getExptransmitLevel() const;
  std::optional<int> getExptransmitedLevel() const;
  int getExptransmitCount() const;
  int getExptransmitedCount() const;
  int getExptransmitMaxCount(int level) const;
  int getExptransmitedMaxCount(int level) const;
  void reqExpTransmitReq(std::int64_t target);
  void reqAnswerExpTransmit(std::int64_t request, bool agree);
  // Shows the first ask that hasn't run out.
  void doExptransmitMsg();
  void onExpTransmitAckG2C(const ExpTransmitAckG2C& msg);
  void onExpTransmitAckM2C(const ExpTransmitAckM2C& msg);
  void onExpTransmitCheckOKNtfG2C(const ExpTransmitCheckOKNtfG2C& msg);
  void onAskExpTransmitReqG2C(const AskExpTransmitReqG2C& msg);
  void onExpTransmitFinishNtfM2C(const ExpTransmitFinishNtfM2C& msg);

 private:
  using SlotChanges = std::vector<const ZQCsvDayactivitytimechange*>;

  const SlotChanges& _getTimeSlotListByChangeID(int group);
  static const ZQCsvDayactivitytimechange* todaysChange(const ActivityHours& row);
  ActivityStatus stateAt(const Row& row, int weekday, int minute) const;

  void _checkNextActivity(bool check);
  void raiseOpenedNews(double since);

  void printExpTransmitResult(int result);
  void onCallbackExptransmit(int answer, std::int64_t request);
  void onCallbackExptransmitEX(int answer, std::int64_t request);
  void onCallbackExptransmitFinish(int answer, std::int64_t player);

  std::map<int, SlotChanges> _dicCacheSlotChange;

  std::vector<const ZQCsvActivitynews*> _listNewsTimeActivity;
  Timer _timerCheckNewsActivitiy;
  double _lastCheckNewsTime = 0;
};
extern template class Singleton<ZQActivity>;

}  // namespace zq
