// The journey in the sample game, which begins at a word. Of its rules the server counts only the role's
// level.
#include "network/protocol.enums.h"
#include "protocol/achievement_protocol.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SampleItems.h"
#include "task/ZQCsvJourneyachievement.h"
#include "task/ZQCsvJourneyachievementreward.h"

namespace zq {
namespace {

constexpr int kLevelRule = 1, kDay = 24 * 3600;

// Keeps the journey's day, points and claimed awards in memory. Day 0 means that it hasn't begun,
// and then neither entering the world nor a new level sends anything. The terminal's line sets the
// day and sends the whole journey again.
class SampleJourney final : public SampleFeature, public Singleton<SampleJourney> {
 public:
  void serve() override {
    on([this](const AchievementAwardReqC2G& req) {
      const auto* row = ZQCsvJourneyachievementManager::Instance().getDataByAchievementID(req.id());
      // The order matters: the id is inserted only once the progress suffices, so asking too early
      // doesn't use up the award. A second request fails at the insertion.
      const bool due = row && progress(*row) >= row->iRequireParam && _fetched.insert(req.id()).second;
      if (due) _points += row->iAchievementScore;
      answer(AchievementAwardAckG2C(), req.id(), due ? row : nullptr);
    });
    on([this](const AchievementPointAwardReqC2G& req) {
      const auto* row = ZQCsvJourneyachievementrewardManager::Instance().getDataByRewardID(req.id());
      // Points are a threshold and are not spent, so one sum can unlock several rewards, each
      // once.
      const bool due = row && _points >= row->iAchievementScore && _rewards.insert(req.id()).second;
      answer(AchievementPointAwardAckG2C(), req.id(), due ? row : nullptr);
    });
    on([](const RandOnlinePlayerNameReqC2M&) {
      RandOnlinePlayerNameAckM2C ack;
      for (const char* name : {"Linnet", "Rook"}) ack.add_names(name);
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("journey DAY", "the journey is on that day, from 1 to 5", [this](int day) {
      if (day < 1 || day > 5) return refuse("it has five days");
      _day = day;
      onEnterWorld();
      return true;
    });
  }

  void onEnterWorld() override {
    if (_day == 0) return;
    AchievementDetailDataAckG2C ack;
    ack.set_achievementpoint(_points);
    // The time counts down from day 8: day 1 leaves 7 days, or 604800 seconds, and day 5 leaves 3.
    ack.set_lefttime((8 - _day) * kDay);
    for (const int reward : _rewards) ack.add_fetchedpointaward(reward);
    for (const JourneyAchievement& one : achievements()) ack.add_achievementdatalist(one);
    send(ack);
  }

  // The level is the only thing that moves progress, so this is where achievements can become
  // done. The full list is sent, not just those that changed.
  void onLevelChange() override {
    if (_day == 0) return;
    AchievementStateNtfG2C ntf;
    for (const JourneyAchievement& one : achievements()) ntf.add_data(one);
    send(ntf);
  }

 private:
  static int progress(const ZQCsvJourneyachievement& row) {
    // Capped at the requirement: level 12 counts as 10 where 10 is required, and as 12 where 15
    // is. Other rules stay at 0.
    return row.iRuleID == kLevelRule ? std::min(role().level, row.iRequireParam) : 0;
  }

  std::vector<JourneyAchievement> achievements() const {
    std::vector<JourneyAchievement> all;
    for (const auto* row : ZQCsvJourneyachievementManager::Instance().getDatas()) {
      // Tabs open day by day: on day 2 the rows of tabs 1 and 2 are told.
      if (row->iTabID > _day) continue;
      JourneyAchievement one = all.emplace_back();
      one.set_achievementid(row->iAchievementID);
      one.set_currentvalue(progress(*row));
      if (progress(*row) >= row->iRequireParam) one.set_status(EAchievementState::eAchievementState_done);
      // Must follow the test for done, because a fetched achievement still meets its requirement
      // and would otherwise show as claimable.
      if (_fetched.contains(row->iAchievementID))
        one.set_status(EAchievementState::eAchievementState_fetched);
    }
    return all;
  }

  // Refuses without a row.
  template <class Answer, class Row>
  static void answer(Answer ack, int id, const Row* award) {
    // A null row stands for a refusal: nothing is given, but the client still gets an answer with
    // the id it asked for.
    if (award) role().give(award->iItemID, award->iItemNum);
    ack.set_id(id);
    ack.set_result(award ? ESysErrorType::ESuccess : SampleItems::kRefused);
    send(ack);
  }

  int _day = 0, _points = 0;
  std::set<int> _fetched, _rewards;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleJourney>("journey");

}  // namespace
}  // namespace zq
