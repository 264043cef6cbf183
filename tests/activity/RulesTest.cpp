/*
 * Checks the rules that decide whether a daily activity can be joined, when, how often and under
 * which name, and what joining it then does. Rules mostly builds table rows in memory, moves the
 * clock, the server day, the faction or the counts, and asks activities() or the static ZQActivity
 * functions about them. The state is settled in a fixed order, day before count before level, and
 * the sorting follows it. OwnRows packs a whole table instead, for calls that look a row up by its
 * id.
 */
#include "ActivityTest.h"
#include "activity/ZQCsvDayactivity.h"
#include "tests/support/GameTables.h"

namespace zq {
namespace {

using State = ZQActivityState;

class Rules : public ActivityTest {
 protected:
  // Open to the role all day, twice.
  static ZQCsvDayactivity open(int id = 900) {
    ZQCsvDayactivity row{};
    row.iActivityID = id;
    row.iMaxActivityLv = 120;
    row.iMaxCount = row.iDynamicMaxCount = 2;
    return row;
  }
  static int state(const ZQCsvDayactivity& row) { return activities().getActivityState(row).state; }
};

TEST_F(Rules, SlotsIncludeTheirLastMinuteForJoiningButNotAsTheRunningOne) {
  ZQCsvDayactivity row = open();
  row.listStrTimeSlot = {"10:00-11:00", "noon", "14.00 15.00"};
  struct Case {
    int hour, minute, second, state;
    std::string_view next, running;
  };
  // The slot 10:00-11:00 can still be joined at 11:00:59, but is no longer the running one then.
  // The word noon is no slot and is passed over, while dots and a space are read like the usual
  // signs. At 15:01 the day has no slot left, so there is no next one.
  for (const Case& one : {Case{9, 59, 59, State::HasTimeSlot, "10:00-11:00", ""},
                          {10, 0, 0, State::CanJoinAndNotMax, "", "10:00-11:00"},
                          {11, 0, 59, State::CanJoinAndNotMax, "", ""},
                          {11, 1, 0, State::HasTimeSlot, "14.00 15.00", ""},
                          {14, 59, 59, State::CanJoinAndNotMax, "", "14.00 15.00"},
                          {15, 1, 0, State::Closed, "", ""}}) {
    SCOPED_TRACE(one.hour * 100 + one.minute);
    setClock(one.hour, one.minute, one.second);
    const ActivityStatus status = activities().getActivityState(row);
    EXPECT_EQ(status.state, one.state);
    EXPECT_EQ(status.slot.value_or(ActivitySlot{}).text, one.next);
    EXPECT_EQ(ZQActivity::getCurTimeSlot(row).value_or(ActivitySlot{}).text, one.running);
  }
}

TEST_F(Rules, TheDayComesBeforeTheCountAndTheCountBeforeTheLevel) {
  ZQCsvDayactivity row = open();
  row.listStrTimeSlot = {"20:00-21:00"};
  row.iActivityLv = 36;
  EXPECT_EQ(state(row), State::LevelNotMeet);
  setCount(900, 2);
  EXPECT_EQ(state(row), State::Done);
  // With this the used-up count no longer stops the role, so the level is asked next. Limits of 35
  // and 35 then pass, so both ends are inclusive and the role's level is 35.
  row.bAlwaysCanAttend = true;
  EXPECT_EQ(state(row), State::LevelNotMeet);
  row.iActivityLv = row.iMaxActivityLv = 35;
  EXPECT_EQ(state(row), State::CanJoinAndMax) << "even outside its slot";
  row.listIWeekDay = {7};
  EXPECT_EQ(state(row), State::NotToday);
  setClock(10, 0, 0, 15);
  EXPECT_EQ(state(row), State::CanJoinAndMax);
}

TEST_F(Rules, ASpecialPeriodReplacesTheWeekdays) {
  ZQCsvDayactivity row = open();
  row.iServerDay = 3;
  row.iSpecialOpenServerDayRange = 7;
  // The period runs from server day 3 to 7, and the list need not be sorted: on day 3 the next one
  // is 5, not 6. Day 7 is inside but not listed, and nothing follows it. On day 8 the weekday rule
  // is back, and weekday 1 does not fit.
  row.listISpecialOpenServerDay = {6, 3, 5};
  row.listIWeekDay = {1};
  for (const auto& [day, expected, next] : {std::tuple<int, int, int>{2, State::NotServerDay, -1},
                                            {3, State::CanJoinAndNotMax, 5},
                                            {4, State::NotTodaySpecialServerDay, 5},
                                            {7, State::NotTodaySpecialServerDay, -1},
                                            {8, State::NotToday, -1}}) {
    ZQGameClient::Instance().setServerDay(day);
    EXPECT_EQ(state(row), expected) << day;
    EXPECT_EQ(ZQActivity::getLatestSpecialOpenServerDay(row), next) << day;
  }
}

TEST_F(Rules, SomeServerDaysHaveOtherSlots) {
  const auto& stag = *ZQCsvDayactivityManager::Instance().getDataByActivityID(ZQActivityID::WhiteBoss);
  ZQGameClient::Instance().setServerDay(707);
  EXPECT_EQ(ZQActivity::getTimeSlot(stag), Texts{"12:00-13:00"});
  EXPECT_EQ(ZQActivity::getTimeText(stag), "At noon");
  ZQGameClient::Instance().setServerDay(708);
  EXPECT_EQ(ZQActivity::getTimeSlot(stag), stag.listStrTimeSlot);
}

TEST_F(Rules, EachFactionHasItsOwnWords) {
  ZQCsvDayactivity row = open();
  row.strActivityName = "Stag", row.strActivityDescription = "a hunt";
  row.strActivityName_Faction2 = "East", row.strActivityDescription_Faction2 = "at dawn";
  row.strActivityName_Faction3 = "West", row.strActivityDescription_Faction3 = "at dusk";
  for (const auto& [faction, words] :
       {std::pair<int, const char*>{EFactionID::EFaction_PlayerNone, "Stag a hunt"},
        {EFactionID::EFaction_PlayerA, "East at dawn"},
        {EFactionID::EFaction_PlayerB, "West at dusk"}}) {
    player().setFactionID(faction);
    EXPECT_EQ(ZQActivity::getActivityName(&row) + " " + ZQActivity::getActivityDescription(&row), words);
  }
}

TEST_F(Rules, TheMaximumFollowsTheGapToTheServerOrTheVipLevel) {
  ZQCsvDayactivity row = open();
  row.iDynamicMaxCountLevelCondition = 5;
  row.iDynamicMaxCount = 3;
  EXPECT_EQ(ZQActivity::getMaxCount(row), 3);
  EXPECT_EQ(ZQActivity::getMaxCount(row, 36), 2);
  player().setVIPLevel(1);
  EXPECT_EQ(activities().getExptransmitMaxCount(1), 1);
  EXPECT_EQ(activities().getExptransmitedMaxCount(1), 2);
}

TEST_F(Rules, ABonusPeriodMayCrossTheEndOfAMonth) {
  ZQCsvDayactivity row = open();
  row.listStrBonusDayRange = {"2026-01-25", "2026-02-05"};
  // Both ends belong to the range. 1 February fits although its day is below 25, so month and day
  // have to be compared together.
  for (const auto& [month, day, shown] :
       {std::tuple{1, 24, false}, {1, 25, true}, {2, 1, true}, {2, 5, true}, {2, 6, false}}) {
    setClock(10, 0, 0, day, month);
    EXPECT_EQ(ZQActivity::needShowBonusFlag(row), shown) << month << "-" << day;
  }
  // The clock still stands on 6 February, a Friday and past the range: the weekday alone is
  // enough.
  row.listIBonusWeekDay = {5};
  EXPECT_TRUE(ZQActivity::needShowBonusFlag(row));
}

TEST_F(Rules, RowsSortByStateThenByWhatOpensFirst) {
  std::vector<ZQCsvDayactivity> rows;
  for (int id = 901; id <= 907; ++id) rows.emplace_back(open(id)).iSortIndex = id;
  setCount(901, 2);
  rows[1].iActivityLv = 50;
  rows[2].iActivityLv = 40;
  rows[3].listStrTimeSlot = {"08:00-09:00", "18:00-19:00"};
  rows[4].listStrTimeSlot = {"12:00-13:00"};
  rows[6].iSortIndex = 0;
  // These are pointers into rows, so rows must not grow once they are taken.
  ZQActivity::Rows sorted;
  for (const auto& row : rows) sorted.push_back(&row);
  activities()._sortActivity(sorted);
  std::vector<int> ids;
  for (const auto* row : sorted) ids.push_back(row->iActivityID);
  // 907 has the lower sort index of the two open rows. Then come those waiting for a slot, 12:00
  // before 18:00 since 08:00 is past; then the levels, 40 before 50. The row with its count used
  // up is last.
  EXPECT_EQ(ids, (std::vector{907, 906, 905, 904, 903, 902, 901}));
}

TEST_F(Rules, OnlyTheWholeListOrTheStateNoticeCountsATaskAsDone) {
  ZQCsvDayactivity first = open(901), second = open(902);
  first.iNeedTaskDone = second.iNeedTaskDone = 777;
  // A count that comes alone proves nothing about the needed task. The whole list does for the
  // rows it names, so 901 opens and 902 stays shut until the state notice names it. That notice
  // also marks 901 as hit, which takes its new sign away.
  setCount(901, 1);
  EXPECT_FALSE(activities().canJoin(first) || activities().canShowNew(first));
  ActivityListAckG2C list;
  list.add_activitylist().set_activityid(901);
  receive(list);
  EXPECT_TRUE(activities().canJoin(first) && activities().canShowNew(first));
  EXPECT_FALSE(activities().canJoin(second));
  ActivityListSateNtfG2C marks;
  marks.add_hited(901);
  marks.add_taskcompleteactivity(902);
  receive(marks);
  EXPECT_FALSE(activities().canShowNew(first));
  EXPECT_TRUE(activities().canJoin(second));
  second.listIShowLevel = {1, 34};
  EXPECT_FALSE(activities().canJoin(second));
}

class OwnRows : public ActivityTest {
  void SetUp() override {
    // The client starts with these rows first; the usual set-up comes after it and works on them.
    start(packTablesOverSample(
        "activity-rows",
        {{"activity/dayactivity",
          "iActivityID,iMaxActivityLv,iDynamicMaxCount,bScript,bNeedLeague,iGotoNPC,iUIID,listIGotoPosition,"
          "iPreActivityID,listStrTimeSlot\n"
          "1,0,1,1,1,,,,,\n"
          "2,0,1,1,0,102,,,,\n"
          "3,0,1,0,0,102,1,,,\n"
          "4,0,1,0,0,,,1;20,,\n"
          "5,120,1,0,0,,,1;20;6,4,\n"
          "6,120,1,0,0,,,,,09:00-11:00\n"}}));
    ActivityTest::SetUp();
  }
};

TEST_F(OwnRows, JoiningTakesTheFirstWayThatApplies) {
  // Row 1 needs a league, row 4 has only two of the three numbers of a position, and 99 is no row:
  // none of them may send the script request.
  for (const int activity : {1, 4, 99}) activities().join(activity);
  EXPECT_TRUE(told("uiactivitylist_needleague"));
  EXPECT_TRUE(sent<OnJoinActivityForScriptReqC2G>().empty());
  activities().join(2);
  settle();
  EXPECT_EQ(last<OnJoinActivityForScriptReqC2G>().id(), 2);
  EXPECT_FALSE(player().isPathFinding());
  activities().join(5);
  client->wait(5);
  EXPECT_NEAR(player().getPos().fX, 20, 0.6);
  // Row 3 has an npc and a panel. Without a faction the role walks to the npc; with one the panel
  // opens.
  activities().join(3);
  EXPECT_TRUE(player().isPathFinding());
  EXPECT_FALSE(isShown("uipackage"));
  player().setFactionID(EFactionID::EFaction_PlayerA);
  activities().join(3);
  EXPECT_TRUE(isShown("uipackage"));
}

TEST_F(OwnRows, TheButtonIsLitOnlyByAnAllDayRowWhosePredecessorIsDone) {
  EXPECT_FALSE(activities().getShowNew());
  // Row 4 may be done once, so this count completes it and lights row 5, which names it as
  // predecessor. Row 6 has hours and does not light the button.
  setCount(4, 1);
  EXPECT_TRUE(activities().getShowNew());
  activities().reqSetActivityState(5);
  EXPECT_FALSE(activities().getShowNew());
}

}  // namespace
}  // namespace zq
