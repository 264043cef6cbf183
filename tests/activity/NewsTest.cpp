/*
 * Checks when an activity becomes news, how long it stays listed and where following it leads.
 * News arises from the clock, a login, a new level or a notice from the server, and all of it ends
 * up in listNews, which the tests read by id and the news panel shows. Tests for hours and days
 * set the clock first and then call the checks themselves or let the client run on. A second
 * fixture brings its own news table for cases that the sample tables do not cover.
 */
#include "ActivityTest.h"
#include "activity/ZQCsvActivitynews.h"
#include "core/Calendar.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "protocol/manor_protocol.h"
#include "protocol/task_protocol.h"
#include "relation/ZQTeacher.h"
#include "tests/support/GameTables.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

class News : public ActivityTest {
 protected:
  static std::vector<int> listed() {
    std::vector<int> ids;
    for (const ActivityNews& news : activities().listNews) ids.push_back(news.newsid);
    return ids;
  }
  void notice(int id, std::int64_t value, const std::string& words) {
    NoticeActivityNtfG2C ntf;
    ntf.set_newsid(id);
    ntf.set_optvalue(Int64(value));
    ntf.set_optstring(words);
    receive(ntf);
  }
  // What a login at ten past noon brings.
  static std::vector<int> afterLogin(const Calendar::Date& lastLogin) {
    // One test goes through several logins, so the news of the previous one is cleared first.
    // Clock and last login must be in place before initNews() and checkTimeActivity() run, as
    // their result depends on both.
    activities().listNews.clear();
    setClock(12, 10);
    ZQGameClient::Instance().setLastLoginTime(Calendar::toTime(lastLogin));
    activities().initNews();
    activities().checkTimeActivity();
    return listed();
  }
};

TEST_F(News, ASlotIsNewsFromItsStartUntilItsEnd) {
  setClock(11, 59, 50);
  activities().initNews();
  // At half a second past noon nothing is shown yet; a second later it is. At the other end, the
  // news of a slot that closes at 12:30 is gone by 12:31:11.
  client->wait(10.5);
  EXPECT_FALSE(isShown("uinews"));
  client->wait(1);
  EXPECT_EQ(text("uinews", "text_number"), "1");
  setClock(12, 30, 40);
  client->wait(31);
  EXPECT_TRUE(listed().empty());
  EXPECT_FALSE(isShown("uinews"));
}

TEST_F(News, ALoginBringsWhatHasOpenedSinceTheLast) {
  // The slot opened at 12:00 and it is now 12:10. A last login at 11:50 came before the opening,
  // so it is news; one at 12:05 came after it.
  EXPECT_EQ(afterLogin({2026, 3, 11, 11, 50}), std::vector{1});
  EXPECT_EQ(afterLogin({2026, 3, 10, 12, 20}), std::vector{1}) << "yesterday's slot was another";
  EXPECT_TRUE(afterLogin({2026, 3, 11, 12, 5}).empty());
  setCount(ZQActivityID::DropFloor, 1);
  EXPECT_TRUE(afterLogin({}).empty()) << "done for today";
  // The count goes back to zero so that the map alone can be what keeps the news away.
  setCount(ZQActivityID::DropFloor, 0);
  goTo(54);
  EXPECT_TRUE(afterLogin({}).empty()) << "on a map that the row names";
}

TEST_F(News, ReachingTheLevelOfAnOpenActivityIsNews) {
  setClock(12, 10);
  act("level 29");
  EXPECT_TRUE(listed().empty());
  act("level 30");
  EXPECT_EQ(listed(), (std::vector{1, 4})) << "by the activity's hours, not by those of its news";
}

// For this news the id alone does not make a duplicate, the value counts too: three apprentices
// give three rows, while the repeated Wren and the unknown id 999 add nothing.
TEST_F(News, EachApprenticeHasARowThatActsOnHim) {
  notice(13, 5, "Wren");
  notice(13, kLongID, "<color=red>Moss");
  notice(13, 7, "Lark");
  notice(13, 5, "Wren");
  notice(999, 0, "");
  act("tap uinews button_news");
  EXPECT_EQ(listed(), (std::vector{13, 13, 13}));
  EXPECT_EQ(text("uinews", "uilist_activity/1/text_introduce").find("<color"), std::string::npos);
  // Row 1 is Moss. Acting on it passes on his full long id and removes his row alone.
  act("tap uinews uilist_activity/1/button_yellow");
  EXPECT_EQ(ZQTeacher::Instance().curReportStudentId, kLongID);
  EXPECT_EQ(column("uinews", "uilist_activity", "text_introduce"),
            (Texts{"Wren has done today's tasks.", "Lark has done today's tasks."}));
  act("tap uinews button_remove");
  EXPECT_FALSE(isShown("uinews"));
}

TEST_F(News, OtherNoticesAreListedOnceAndLeadWhereTheirRowSays) {
  leaveUnanswered<ManorDefendReqC2G>();
  notice(11, kLongID, "Linnet");
  // For news 11 the id alone decides, so the second notice adds no row, and the request below
  // still carries the first owner's id.
  notice(11, 8, "Rook");
  activities().addNewsid(11);
  activities().addNewsid(4);
  EXPECT_EQ(listed(), (std::vector{11, 4}));
  act("tap uinews button_news\ntap uinews uilist_activity/0/button_yellow");
  EXPECT_EQ(last<ManorDefendReqC2G>().ownerid().value(), kLongID);
  // The row just followed has left the list, so row 0 is now news 4. Following the last one also
  // closes the panel.
  act("tap uinews uilist_activity/0/button_yellow");
  EXPECT_TRUE(isShown("uigreenmapboss"));
  EXPECT_FALSE(isShown("uinews"));
}

TEST_F(News, NewsFollowedInADungeonStaysForLater) {
  activities().addNewsid(1);
  play("tap uinews button_news");
  ZQCsvEctypeBaseInfo dungeon{};
  // A set pointer here is what puts the player in a dungeon. It points to a local object and is
  // cleared right after the tap, before the client runs on.
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  EXPECT_TRUE(HeadlessUI::Instance().tap("uinews", "uilist_activity/0/button_yellow"));
  ZQSceneManager::Instance().csvEctypeBaseInfo = nullptr;
  settle();
  EXPECT_EQ(last<OnJoinActivityForScriptReqC2G>().id(), ZQActivityID::DropFloor);
  EXPECT_EQ(listed(), std::vector{1});
}

class OwnNews : public News {
  void SetUp() override {
    // The tables are handed to start() before the common set-up. Row 1 has two slots a day, row 2
    // waits for server day 4, and row 3 names both a character and a place.
    start(packTablesOverSample("activity-news", {{"activity/activitynews",
                                                  "iNewsID,iActivityID,iServerDay,listStrTimeSlot,"
                                                  "iCategory,iGotoNPC,listIGotoPosition\n"
                                                  "1,900,0,12:00-12:30;20:00-20:30,,,\n"
                                                  "2,901,4,,,,\n"
                                                  "3,902,0,,1,102,1;16;6\n"}}));
    News::SetUp();
  }
};

TEST_F(OwnNews, EachOpeningIsNewsOnce) {
  setClock(12, 0, 1);
  activities().initNews();
  // The start at 12:00:01 already lies past the first opening, so 12:20 raises nothing. 20:00 does
  // so once, and again on the next day.
  for (const auto& [day, hour, minute, raised] :
       {std::tuple{11, 12, 20, false}, {11, 20, 0, true}, {11, 20, 10, false}, {12, 20, 0, true}}) {
    setClock(hour, minute, 1, day);
    activities().checkNextActivity();
    // Emptying the list after each check makes news raised a second time visible.
    EXPECT_EQ(!std::exchange(activities().listNews, {}).empty(), raised)
        << day << " " << hour << ":" << minute;
  }
}

TEST_F(OwnNews, NewsOfALaterServerDayIsKeptButNotShown) {
  notice(2, 0, "");
  EXPECT_EQ(listed(), std::vector{2});
  EXPECT_FALSE(isShown("uinews"));
}

TEST_F(OwnNews, APlaceAndACharacterAreOneWalk) {
  notice(3, 0, "");
  act("tap uinews button_news\ntap uinews uilist_activity/0/button_yellow");
  // The walk goes to the place, 16 and 6, and the character is spoken to on arrival, hence the
  // wait for the request.
  EXPECT_EQ(player().getPathDestPos(), (ZQVector2{16, 6}));
  ASSERT_TRUE(client->waitUntil(30, [] { return !sent<TaskNpcReqC2G>().empty(); }));
  EXPECT_EQ(last<TaskNpcReqC2G>().npcid(), 102);
}

}  // namespace
}  // namespace zq
