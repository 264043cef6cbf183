/*
 * Drives the dungeon dialogs of a client without a real screen and checks what a player would see
 * there. A test logs in, feeds in server messages with receive or dungeon results with run, works
 * the controls through play scripts, and reads the dialogs back with text, column, sees and
 * control. State builds up inside a test: finished records, level, power and open dialogs carry
 * over from step to step, so moving a step changes what the later ones find.
 */
#include "EctypeTest.h"
#include "common/Text.h"
#include "ectype/uibossinfo.h"
#include "ectype/uiectypebattlemain.h"
#include "ectype/uiectypego.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/vip_protocol.h"
#include "team/ZQTeam.h"
#include "world/ZQCameraManager.h"

namespace zq {
namespace {

class DialogTest : public EctypeTest {
 protected:
  static constexpr const char *kMap = "uiectypebattlemain", *kEnter = "uiectypebattleenter";

  void finished(std::initializer_list<int> dungeons) {
    // The message carries the whole list and replaces the one before it, so callers repeat the
    // earlier dungeons, and an empty list makes all of them unfinished again.
    AllEctypeRecordAckG2C ack;
    for (const int id : dungeons) ack.add_record().set_ectypeid(id);
    receive(ack);
  }
  // The mark that shows, for each of the paths that the pattern makes.
  static std::string marks(const std::string& dialog, const std::string& pattern, int first, int last) {
    std::string all;
    // With the pattern "group_*#", number 2 and mark "lock" the path is "group_lock2". Two marks
    // visible for one number would both be added and spoil the comparison. The result ends in a
    // space, which the expected texts must have too.
    for (int n = first; n <= last; ++n)
      for (const std::string mark : {"now", "finish", "lock"})
        if (sees(dialog, replace(replace(pattern, "#", std::to_string(n)), "*", mark))) all += mark + " ";
    return all;
  }
  static std::string chapters() { return marks(kMap, "group_*#", 1, 4); }
  static std::string levels() { return marks(kEnter, "uilist_levels/#/group_*", 0, 1); }
  static std::string digits() {
    std::string all;
    // The four digits are joined without a separator, minutes first, so five minutes read "0500".
    for (const char* digit : {"text1", "text2", "text4", "text5"}) all += text("uiectypecount", digit);
    return all;
  }
};

TEST_F(DialogTest, TheChapterMapFollowsTheRecords) {
  logIn({.level = 5});
  uiectypebattlemain& map = uiectypebattlemain::Instance();
  map.show();
  // Without a record the first chapter and its first dungeon are the current ones and the rest is
  // locked.
  EXPECT_EQ(chapters(), "now lock lock lock ");
  EXPECT_EQ(levels(), "now lock ");
  EXPECT_FALSE(sees(kMap, "toggle_hard") || control(kMap, "button_enter2").isEnabled());
  EXPECT_THAT(column(kEnter, "uilist_rewards", "text_num"), ElementsAre("1", "3"));

  finished({Hollow});
  // With the Hollow finished the dialog moves on to the Grotto. That needs level 10 and the player
  // has 5, so the level is coloured and the start button is hidden.
  map.show(Hollow);
  EXPECT_EQ(levels(), "finish now ");
  EXPECT_THAT(column(kEnter, "uilist_levels", "text_ectypename"), ElementsAre("", "Toad Grotto"));
  EXPECT_THAT(text(kEnter, "text_needlevel"), testing::MatchesRegex("<color=.*Level 10.*"));
  EXPECT_FALSE(sees(kEnter, "button_start"));
  // Level 1 is met here, so the start button that stays hidden below is not a matter of level: the
  // Hollow is already finished.
  play("tap uiectypebattleenter uilist_levels/0/button_select");
  EXPECT_EQ(text(kEnter, "text_needlevel"), "Level 1");
  EXPECT_TRUE(sees(kEnter, "uilist_levels/0/image_now"));
  EXPECT_FALSE(sees(kEnter, "uilist_levels/1/image_now") || sees(kEnter, "button_start"));

  finished({Hollow, Grotto});
  // Moonlit belongs to the hard mode. The Gate is still unfinished, so the map falls back to the
  // normal mode and its second chapter, with 0 of 1 dungeons done.
  map.show(Moonlit);
  EXPECT_TRUE(control(kMap, "toggle_normal").GetToggleOn()) << "the hard mode isn't open";
  EXPECT_EQ(chapters(), "finish now lock lock ");
  EXPECT_EQ(text(kMap, "text_progressnow2"), "0/1");
  EXPECT_TRUE(sees(kEnter, "image_team"));

  finished({Hollow, Grotto, Gate, Moonlit});
  // Both dialogs have to be closed first, or the map would still count as shown below. With
  // everything finished, show without a dungeon opens nothing, while naming one still does.
  play("tap uiectypebattleenter button_close\ntap uiectypebattlemain button_close");
  map.show();
  EXPECT_FALSE(isShown(kMap));
  map.show(Hollow);
  EXPECT_EQ(chapters(), "now finish lock lock ");
  // Chapter marks are kept apart by mode: the same four places now show the hard chapters.
  play("toggle uiectypebattlemain toggle_hard on\ntap uiectypebattlemain button_enter1");
  EXPECT_EQ(chapters(), "now lock lock lock ");
  EXPECT_EQ(text(kEnter, "text_title"), "The Wilds by Night");
}

TEST_F(DialogTest, PowerIsNeededAndMoreOfItAdvised) {
  logIn({.level = 30});
  finished({Hollow});
  // 99 is one short of the 100 that the Grotto demands and is refused outright. 149 is one short
  // of the 150 advised and only brings up a question.
  play("power 99\nwait 0.2");
  uiectypebattlemain::Instance().show();
  play("tap uiectypebattleenter button_start");
  EXPECT_TRUE(toast("takes a fight power of 100"));
  play(
      "power 149\nwait 0.2\ntap uiectypebattleenter button_start\nawait uimessagebox power of 150 is "
      "advised");
  // Nothing may be sent until the question is answered.
  EXPECT_THAT(sent<BeginSingleEctypeReqC2G>(), IsEmpty());
  play("tap uimessagebox button_ok");
  arrive(Grotto);
}

TEST_F(DialogTest, AServersDungeonEndsInItsRewardsAndGoesOnToTheNext) {
  logIn({.level = 30});
  enter(Gate);
  EctypeEndNtfG2C end;
  end.set_result(EEctypeResult::eEctypeResult_Success);
  end.set_ectypeid(Gate);
  // The counts tell the rows apart in the check below: the second 321 adds nothing to the first
  // one's 4, 14999 is left out, and a count of 0 gives an empty text. The dialog also puts the
  // items in an order of its own.
  for (const auto& [id, count] :
       {std::pair{101, 1}, {14002, 2}, {14999, 3}, {321, 4}, {14001, 0}, {321, 5}, {14003, 6}}) {
    // What add_dropitem returns refers into the message, so values set on it afterwards still
    // reach end. The statistics below rely on the same.
    EctypeDropItem drop = end.add_dropitem();
    drop.set_id(id);
    drop.set_num(count);
  }
  FighterStatistics own = end.add_playerstatisticslist(), partner = end.add_partnerstatisticslist();
  own.set_profession(2);
  own.set_damage(Int64(300));
  own.set_hurt(Int64(10));
  partner.set_id(101);
  partner.set_damage(Int64(100));
  partner.set_hurt(Int64(70));
  receive(end);
  EXPECT_THAT(column("uiectypefinish", "uilist_reward", "text_num"), ElementsAre("6", "", "2", "1", "4"));
  EXPECT_TRUE(records().isFinish(Gate));
  EXPECT_TRUE(sees("uichat", "button_openchatmain")) << "the team talks about it";

  play("tap uiectypefinish button_statistics");
  const auto figures = [](const char* child) { return column("uiectypestatistics", "uilist_player", child); };
  // Shares of the total: 300 of 400 damage is 75%. No healing was set, and a total of zero has to
  // give 0.0% instead of a division by zero.
  EXPECT_THAT(figures("text_damage1"), ElementsAre("75.0%", "25.0%"));
  EXPECT_THAT(figures("text_heal1"), ElementsAre("0.0%", "0.0%"));
  EXPECT_THAT(figures("text_suffer"), ElementsAre("10", "70"));
  // The text shows the plain amount but the bar shows the share, 70 / (10 + 70) = 0.875, which a
  // binary fraction holds exactly, so plain equality works.
  EXPECT_EQ(control("uiectypestatistics", "uilist_player/1/slider_bar_suffer").slider(), 0.875);
  play("tap uiectypestatistics button_close");

  // Moonlit comes next but needs level 35, and the player has 30, so the button carries no
  // countdown. The play below raises the level before it continues.
  EXPECT_TRUE(toast("opens at level 35"));
  EXPECT_EQ(text("uiectypefinish", "text_countdown"), "Continue");
  play("level 35\npower 300\nwait 0.2\ntap uiectypefinish button_continue\ntap uimessagebox button_ok");
  arrive(Moonlit);
  // No dungeon follows Moonlit, so the same button leads back to the town.
  play("dungeonwon\nawait uiectypefinish\ntap uiectypefinish button_continue");
  arrive(Town);
  EXPECT_EQ(text(kEnter, "text_title"), "The Wilds by Night");

  enter(Gate);
  play("dungeonlost\nawait uiectypefailed\ntap uiectypefailed button_partner");
  arrive(Town);
  EXPECT_TRUE(isShown("uipartnermain"));
  // Three dungeons have been left by now, but going straight from the Gate to Moonlit sends no
  // leave request; the two returns to the town do.
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 2u);

  enter(Gate);
  // Nobody taps anything here: the dialog of a lost dungeon has to take the player out by itself.
  play("dungeonlost\nawait uiectypefailed\nwait 9.5\nhiccup");
  arrive(Town);
}

TEST_F(DialogTest, AClientRunDungeonListsWhatItsBeginGrantedInEveryMode) {
  logIn({.level = 30});
  enter(Gate);
  // The player is taken to the town 0.2 seconds after the win, and the next dungeon must still
  // show its own rewards.
  play("dungeonwon\nwait 0.2\nmap 1\nwait 4");
  enter(Grotto);
  // This flight moves for 5 seconds and stays for 5, so it is still under way when the finish is
  // asked for.
  ZQCameraManager::Instance().easyFlyPos("movetime=5 staytime=5");
  play("fbfinish\nwait 2.2\nawait uiectypefinish");
  EXPECT_FALSE(sees("uichat", "button_openchatmain"));
  EXPECT_THAT(column("uiectypefinish", "uilist_reward", "text_name"),
              ElementsAre("Greymane's Fang", "Wolf Pelt", "Whetstone"));
}

TEST_F(DialogTest, TheStripsShowTimeGoalsAndTheWay) {
  // A table with nothing but its header: no flow row can fire and disturb the strips.
  logInWith("");
  enter();
  EXPECT_EQ(digits(), "0500");
  // 601 sets the variable that the first goal counts, which completes it at 3/3. A completed goal
  // shows image2 and an open one image1.
  run(601, "wolves;3");
  client->wait(1.2);
  EXPECT_EQ(digits(), "0458");
  EXPECT_THAT(column("uiectypegoal", "uilist_ectypegoal", "text_goal"),
              ElementsAre("Drive off the pack (3/3)", "Find the lair (0/1)", "Defeat Greymane (0/1)"));
  EXPECT_TRUE(sees("uiectypegoal", "uilist_ectypegoal/0/image2") &&
              sees("uiectypegoal", "uilist_ectypegoal/1/image1"));
  EXPECT_FALSE(sees("uiectypegoal", "uilist_ectypegoal/0/image1") ||
               sees("uiectypecontrol", "button_ectypecontrol5"));

  enter(Gate);
  client->wait(2);
  // 3,726.4 seconds are 1 hour, 2 minutes and 6.4 seconds. The hour is dropped, and after one
  // second of waiting 5.4 seconds remain, hence "0205"; "0206" is allowed for slack in the timing.
  // 500 milliseconds run out during the wait, and the digits stop at zero although the time left
  // goes below it.
  for (const auto& [milliseconds, shown] : {std::pair{3'726'400, "0205"}, {500, "0000"}}) {
    EctypeBeginNtfG2C ntf;
    ntf.set_remaintime(Int64(milliseconds));
    receive(ntf);
    client->wait(1);
    EXPECT_THAT(digits(), testing::AnyOf(shown, milliseconds > 500 ? "0206" : shown));
  }
  EXPECT_LT(records().getServerLeftCountTime(), 0);

  // Puts the player at 10;10, from where the targets below are measured.
  run(623, "10;10");
  const struct {
    ZQVector2 target;
    std::optional<double> angle;
    ZQVector2 place = {};
  } cases[] = {{{10, 13}, 0, {0, 5}},  {{20, 10}, -90, {5, 0}}, {{10, 12.9}, {}},
               {{0, 10}, 90, {-5, 0}}, {{10, 0}, 180, {0, -5}}, {{0, 0}, {}}};
  for (const auto& [target, angle, place] : cases) {
    EctypeSeekPosNtfG2C ntf;
    ntf.set_posx(target.fX);
    ntf.set_posy(target.fY);
    receive(ntf);
    settle();
    ASSERT_EQ(sees("uiectypego", "group_image"), angle.has_value()) << target.tostring();
    if (!angle) continue;
    HeadlessControl& group = control("uiectypego", "group_image");
    EXPECT_NEAR(control("uiectypego", "group_arrow").rotation[2], *angle, 1e-6);
    EXPECT_EQ(ZQVector2(group.GetPosX(), group.GetPosY()), place);
  }
}

TEST_F(DialogTest, ABossCardHasItsOwnTimeAndNoneShowsWithoutARow) {
  logIn();
  // No boss has the number 999, so no card may open.
  run(682, "999;3");
  EXPECT_FALSE(isShown("uibossinfo"));
  run(682, "14001;3");
  client->wait(2);
  // The second card opens 2 seconds into the 3 of the first. If the first card's time still ran,
  // it would close this one after a second; instead it is up at 3.8 of its 4 seconds and gone at
  // 4.3.
  run(682, "14002;4");
  client->wait(3.8);
  play(
      "screen uibossinfo\nexpect text_prename: The\nexpect text_name: Mist Warden\nexpect text_title: Keeper "
      "of the Gate\nexpect text_power: 1800");
  client->wait(0.5);
  EXPECT_FALSE(isShown("uibossinfo"));
}

TEST_F(DialogTest, TheServersTextsGoWhereTheirFlagsSay) {
  logIn();
  // The board flag wins over the bold one: with both set, the text goes to the board.
  for (const auto& [board, bold, dialog] :
       {std::tuple{1, 1, "uinotificationboard"}, {0, 1, "uinotificationhuge"}, {0, 0, "uinotification"}}) {
    ShowTextNtfS2C ntf;
    ntf.set_content(formatText("text%d%d", board, bold));
    ntf.set_board(board);
    ntf.set_bold(bold);
    server().send(ntf);
    play(formatText("await %s text%d%d", dialog, board, bold));
  }
  for (const int type : {1, 2}) {
    EctypeCountDownNtfG2C ntf;
    ntf.set_countdowntype(type);
    ntf.set_content(formatText("kind%d", type));
    server().send(ntf);
  }
  EXPECT_TRUE(toast("kind2"));
  EXPECT_THAT(screen("uinotification"), Not(HasSubstr("kind1")));
}

TEST_F(DialogTest, TheServerSaysWhyASweepFailsAndWhatHasBeenFinished) {
  logIn();
  for (const auto& [result, words] :
       {std::pair<int, const char*>{ESingleEctypeRobberyResult::eSingleEctypeResult_Not3Star, "three stars"},
        {ESingleEctypeRobberyResult::eSingleEctypeResult_HaveNoTicket, "no sweep ticket"}}) {
    SingleEctypeRobberyAckG2C ack;
    ack.set_result(result);
    receive(ack);
    EXPECT_TRUE(toast(words));
  }
  UpdateEctypeRecordAckG2C update;
  update.mutable_record().set_ectypeid(Grotto);
  receive(update);
  // The update carries no stars, and being in the records is enough. It adds to the list, whereas
  // the full list sent next replaces it.
  EXPECT_TRUE(records().isFinish(Grotto)) << "even without a star";
  finished({});
  EXPECT_FALSE(records().isFinish(Grotto));
}

TEST_F(DialogTest, APlayerIsMarkedWhileInsideASingleDungeon) {
  logIn();
  for (const bool inside : {true, false}) {
    SingleEctypeStatusNtfG2C ntf;
    ntf.set_playerid(Int64(player().getID()));
    ntf.set_inectype(inside);
    receive(ntf);
    // The enumerator is the number of a bit: true shifts a 1 to that place, false leaves the whole
    // status 0.
    EXPECT_EQ(player().getStatus(), inside << EPlayerSnapShotStatus::ePlayerSnapShotStatus_InSingleEctyp);
  }
}

TEST_F(DialogTest, QuittingAServersDungeonAsksTheServer) {
  logIn({.level = 30});
  enter(Gate);
  play("await uiectypecontrol\ntap uiectypecontrol button_ectypecontrol4\ntap uimessagebox button_ok");
  arrive(Town);
  // The server runs this dungeon, so quitting sends a leave request and no end report of the
  // client's own.
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 1u);
  EXPECT_THAT(endReports(), IsEmpty());
}

TEST_F(DialogTest, EquipmentDungeonsCountTheirRunsAndTakeATeam) {
  logIn({.level = 20});
  play("equipdungeons\nawait uiectypeequip text_times: 2/3\nexpect The miller never left.");
  EXPECT_EQ(sent<EctypeTimesReqC2G>().at(0).ectypeid(), 11);
  // The challenge asks for level 32 and the player has 20, so there is nothing to enter with.
  play(
      "toggle uiectypeequip toggle_challenge on\nscreen uiectypeequip\nexpect text_leveloff: 32\nexpect no "
      "button_enter");
  EXPECT_EQ(control("uiectypeequip", "uilist_chapter").items().at(0)->name, "template_chapter_challenge");
  EctypeTimesAckG2C ack;
  ack.set_ectypeid(11);
  ack.set_ectypetimetype(EEctypeTimeType::eEctypeAwardTime);
  // 4 runs used out of 3 must show as 0 left, not as -1.
  ack.set_times(4);
  receive(ack);
  EXPECT_EQ(text("uiectypeequip", "text_times"), "0/3");
  EXPECT_FALSE(sees("uiectypeequip", "text_vip"));
  VIPInfoAckG2C vip;
  vip.mutable_vipinfo().set_viplevel(2);
  vip.mutable_vipinfo().set_ectypeequipbuy(1);
  receive(vip);
  play("screen uiectypeequip\nexpect text_vip: 1/2\nexpect no text_times");

  // The toggle goes back to the common mode first, as the challenge has no enter button at this
  // level.
  play(
      "toggle uiectypeequip toggle_common on\nteaminvite\nawait uimessagebox\ntap "
      "uimessagebox button_ok\nwait 1");
  play("tap uiectypeequip uilist_chapter/0/button_enter");
  arrive(111);
}

}  // namespace
}  // namespace zq
