/*
 * Checks what the phase award button offers at a given server day, time and level: an activity
 * within its time slot goes first, and otherwise the next award shows. The fixture supplies a
 * small timetable, and the tests move the clock or send award states and then read the button and
 * its info dialog. The shown state depends on both sources together, so a test has to set the
 * clock, the day and the award before it looks.
 */
#include "AwardTest.h"
#include "award/ZQPhaseAward.h"
#include "protocol/reward_protocol.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

class PhaseAwardTest : public AwardTest {
 protected:
  // Each timetable row tests one rule. The first needs level 31, the second names no weekday, the
  // third is bound to server days 1 and 3 with a range of 7, and the fourth starts on day 3. The
  // fourth also mixes an unreadable slot, two plain ones and one across midnight.
  void SetUp() override {
    logInWith(
        "phase",
        {{"openui", "iID,strUIName\n1,uichargeback\n"},
         {"activity/dayactivity",
          "iActivityID,strActivityName,iActivityLv,iMaxActivityLv,iMaxCount,iUIID\n201,Fishing,1,99,5,1\n"},
         {"phaseawardactivity",
          "iID,iShowLevel,iMaxLevel,iStartServerDay,listIWeekDay,strConditionInfo,listStrTimeSlot,"
          "listStrTimeStart,"
          "iActivityID,iSpecialOpenServerDayRange,listISpecialOpenServerDay\n"
          "1,31,99,1,3,Too high,00:00-23:59,,0,0,\n2,1,99,1,,No day,00:00-23:59,,0,0,\n"
          "3,1,99,1,3,Special,12:00-13:00,,0,7,1;3\n"
          "4,1,99,3,3,Fish bite,noon;20:00-20:30;22:00-22:30;23:00-01:00,20:20-20:25,201,0,\n"}});
  }
  static ZQPhaseAward& phase() { return ZQPhaseAward::Instance(); }
  // The date is a Wednesday, matching weekday 3 in the table. Calling update() directly spares the
  // test the wait for the timer.
  void at(const std::string& time) {
    play("clock 2026-03-11 " + time + "\nwait 0.1");
    phase().update();
  }
  void tellAward(int id, int state) {
    tell<PhaseRewardInfoNtfG2C>(
        [&](auto& ntf) { ntf.set_phaserewardid(id), ntf.set_phaserewardstate(state); });
  }
  const std::string button = "uiphaseaward", info = "uiphaseawardinfo";
};

TEST_F(PhaseAwardTest, AnActivityInItsSlotComesBeforeTheAward) {
  struct Case {
    int serverDay;
    const char *time, *text;
  };
  // Slot ends count to the minute: 20:30 is still inside and 20:31 is not. The slot from 23:00 to
  // 01:00 does not match at 23:30. Day 8 matches the special row because it is day 1 plus the
  // range of 7.
  for (const Case& one :
       {Case{3, "19:59", "At level 35"}, Case{3, "20:00", "Fish bite"}, Case{3, "20:25", "Join now"},
        Case{3, "20:30", "Fish bite"}, Case{3, "20:31", "At level 35"}, Case{3, "22:22", "Fish bite"},
        Case{3, "23:30", "At level 35"}, Case{2, "20:10", "At level 35"}, Case{3, "12:30", "Special"},
        Case{2, "12:30", "At level 35"}, Case{8, "12:30", "Special"}}) {
    ZQGameClient::Instance().setServerDay(one.serverDay);
    at(one.time);
    EXPECT_EQ(text(button, "text_info"), one.text) << one.time;
    EXPECT_EQ(sees(button, "group_effect"), one.text == std::string("Join now"));
  }
  play("clock 2026-03-12 10:00\nlevel 40\nwait 0.2");
  tellAward(0, 0);  // that of level 35 is complete now
  for (const int day : {7, 8}) {
    ZQGameClient::Instance().setServerDay(day);
    phase().update();
    EXPECT_EQ(isShown(button), day == 7) << "an award's last day counts";
  }
}

TEST_F(PhaseAwardTest, TheButtonJoinsOnlyInTheStartWindow) {
  at("20:10");
  tap(button, "button_openinfoui");
  EXPECT_TRUE(toast("It begins at 20:20."));
  // Both times lie in a slot but after the start window, so a tap opens neither the activity nor
  // the award.
  for (const char* late : {"20:26", "22:22"}) {
    at(late);
    tap(button, "button_openinfoui");
  }
  EXPECT_FALSE(isShown("uichargeback") || isShown(info));
  at("20:25");
  tap(button, "button_openinfoui");
  // Activity 201 names window 1, and the openui table maps that to this dialog.
  EXPECT_TRUE(isShown("uichargeback"));
  EXPECT_TRUE(toast("Off to Fishing."));
}

TEST_F(PhaseAwardTest, TheServersAwardCountsOnceItHasAState) {
  // An unknown state is passed over, so the button keeps the award for level 35.
  tellAward(2, PhaseAwardState::PhaseAwardState_UnKnow);
  tap(button, "button_openinfoui");
  EXPECT_EQ(text(info, "text_conditiondown"), "Reach level 35 to obtain it.");
  EXPECT_FALSE(sees(info, "button_obtain"));
  tellAward(2, PhaseAwardState::PhaseAwardState_Complete);
  EXPECT_EQ(text(button, "text_info"), "An award waits");
  EXPECT_EQ(text(info, "text_conditiondown"), "On day 7");
  // A complete state is not enough for award 2, which goes with day 7: it is announced, but cannot
  // be taken yet.
  EXPECT_FALSE(sees(info, "button_obtain") || sees(button, "group_effect"));
  tellAward(1, PhaseAwardState::PhaseAwardState_Complete);
  EXPECT_TRUE(sees(button, "group_effect"));
  tap(info, "button_obtain");
  EXPECT_EQ(requests<PhaseRewardGetReqC2G>().size(), 1);
  EXPECT_FALSE(isShown(info));

  tellAward(0, 0);
  play("level 20\nwait 0.2");
  EXPECT_FALSE(isShown(button));
}

TEST_F(PhaseAwardTest, ItsTimerDoesNotBringTheButtonIntoAHouse) {
  client->wait(31);
  ASSERT_TRUE(isShown(button));
  UIManager::Instance().setUIState(UIConstants::UISTATE_HOUSE);
  // Long enough for the timer to run while the player is in the house, where it must not bring the
  // button back.
  client->wait(31);
  EXPECT_FALSE(isShown(button));
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  EXPECT_TRUE(isShown(button));
}

}  // namespace
}  // namespace zq
