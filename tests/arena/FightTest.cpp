/*
 * Plays the server's part in an arena fight and checks what the client shows, first during the
 * fight and then in the result dialog. The fight tests send the teams' ids and the fighters coming
 * into sight as separate messages, in varying order, and then read portraits, clocks and
 * directions. The result tests put the old group and score into the arena, send the end message
 * and follow the animated score and the countdown to the exit request. Time passes through the
 * client's waits, so their lengths are part of what is checked.
 */
#include "ArenaTest.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "arena/uimatfbbattle.h"
#include "headless/HeadlessCamera.h"
#include "network/ZQProtoDefine.h"
#include "partner/ZQCsvPartner.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"

namespace zq {
namespace {

// The index is a place in the table, not a partner id; at() throws when the table is shorter.
const ZQCsvPartner& partnerRow(int index) { return *ZQCsvPartnerManager::Instance().getDatas().at(index); }

class FightTest : public ArenaTest {
 protected:
  // These ids tie two messages together: grant names them as team members, and enter brings them
  // into sight under the same numbers.
  static constexpr std::int64_t kEnemy = 901, kFirst = 902, kSecond = 903, kPet = 904;

  // The own team is the role and kPet. In the other team the player stands between the partners,
  // so a display with the player first can't be a plain copy of this order.
  void grant(int seconds = 60) {
    ArenaChallengeAckG2C ack;
    ack.set_lefttime(seconds);
    ack.add_chanllengerteammateid(Int64(role().id));
    ack.add_chanllengerteammateid(Int64(kPet));
    for (const std::int64_t id : {kFirst, kEnemy, kSecond}) ack.add_targetteammateid(Int64(id));
    receive(ack);
  }
  // The id picks the kind of fighter: kEnemy is a player, kPet a pet, and the rest are partners.
  // Full health is 400 for each, so an hp of 100 should give a bar of 0.25.
  void enter(std::int64_t id, int hp) {
    EnterSightNtfG2C sight;
    SnapShotFighterData fighter;
    if (id == kEnemy) {
      SnapShotPlayerData player = sight.add_playerinfo();
      player.set_profession(2);
      fighter = player.mutable_fighterdata();
    } else if (id == kPet) {
      SnapShotPetData pet = sight.add_petinfo();
      pet.set_petid(2);
      pet.set_seniority(1);
      fighter = pet.mutable_fighterdata();
    } else {
      SnapShotPartnerData partner = sight.add_partnerinfo();
      partner.set_partnerid(partnerRow(id == kFirst ? 0 : 1).iPartnerID);
      fighter = partner.mutable_fighterdata();
    }
    fighter.mutable_characterdata().set_id(Int64(id));
    fighter.mutable_characterdata().set_name("Kite");
    fighter.mutable_characterdata().set_posx(9.5);
    fighter.mutable_characterdata().set_posy(3.5);
    fighter.set_level(99);
    fighter.set_hpmax(400);
    fighter.set_hp(hp);
    receive(sight);
  }
  // Needs a fighter that has already entered, since the result of the lookup is dereferenced.
  static double facing(std::int64_t id) { return ZQActorManager::Instance().findActorByID(id)->getDir().fY; }
  static double bar(const std::string& group) {
    return control("uiarenabattle", group + "/slider_hpbar").slider();
  }
  static std::string clockOf(const std::string& dialog) {
    return text(dialog, "text1") + text(dialog, "text2") + ":" + text(dialog, "text4") +
           text(dialog, "text5");
  }
};

// The enemy is in sight before the teams are known, the partner and the pet only afterwards, so
// both events have to turn fighters. They all enter at the same spot, which leaves the side to
// decide the direction: -1 for the enemy's, 1 for the own.
TEST_F(FightTest, FightersFaceEachOtherWhetherTheyComeBeforeOrAfterTheAnswer) {
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  enter(kEnemy, 400);
  grant();
  enter(kFirst, 400);
  enter(kPet, 400);
  client->wait(1);
  EXPECT_NEAR(facing(kEnemy), -1, 1e-3);
  EXPECT_NEAR(facing(kFirst), -1, 1e-3);
  EXPECT_NEAR(facing(kPet), 1, 1e-3);
}

TEST_F(FightTest, ItRunsOnTheArenasMapAloneAndLeavingOpensTheLadder) {
  // The answer alone starts nothing while the role is still on another map.
  grant();
  EXPECT_FALSE(arena().isRunning());
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  EXPECT_TRUE(arena().isRunning());
  EXPECT_EQ(HeadlessCamera::Instance().values["smoothpitch"], 40);
  // A lost connection leads back into it.
  arena().reset();
  // Cleared so that the 40 below proves that the second arrival sets the pitch again.
  HeadlessCamera::Instance().values["smoothpitch"] = 0;
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  EXPECT_TRUE(arena().isRunning());
  EXPECT_EQ(HeadlessCamera::Instance().values["smoothpitch"], 40);
  // The test grants nothing after the reset, so this time has to come from the return to the map.
  EXPECT_GT(arena().getFightTimeLeft(), 50);
  // Nothing has asked for the ladder up to here, so the dialog that opens below is the result of
  // leaving the map.
  EXPECT_TRUE(sent<ArenaInfoReqC2G>().empty());
  goTo(1);
  EXPECT_FALSE(arena().isRunning());
  EXPECT_FALSE(isShown("uiarenabattle"));
  EXPECT_TRUE(isShown("uiarena"));
}

TEST_F(FightTest, LateFightersGetTheirPortraitsAndThoseWhoLeaveKeepTheirPlace) {
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  // 3726 seconds are 1 hour, 2 minutes and 6 seconds. The clock has no hours, so it reads 02:05 or
  // 02:04 after the wait.
  grant(3726);
  EXPECT_FALSE(sees("uiarenabattle", "group_playerenemy"));
  // The second partner comes alone and takes the first partner portrait. Once kFirst is there too,
  // the order of the team list counts and kSecond moves to the second portrait.
  enter(kSecond, 100);
  client->wait(1);
  EXPECT_EQ(bar("group_partnerhead1enemy"), 0.25);
  EXPECT_THAT(clockOf("uiarenabattle"), testing::AnyOf("02:05", "02:04"));

  enter(kFirst, 200);
  enter(kEnemy, 300);
  enter(kPet, 40);
  client->wait(1);
  EXPECT_EQ(text("uiarenabattle", "group_playerenemy/text_level"), "99");
  EXPECT_EQ(control("uiarenabattle", "group_partnerhead2enemy/image_head").image(), partnerRow(1).strHead);
  EXPECT_EQ(control("uiarenabattle", "group_pet/image_icon").image(), "head_crane");
  EXPECT_FALSE(sees("uiarenabattle", "group_petenemy"));
  EXPECT_EQ(bar("group_playerenemy"), 0.75);
  EXPECT_EQ(bar("group_pet"), 0.1);
  const ZQActorMain& me = ZQActorMain::Instance();
  EXPECT_DOUBLE_EQ(bar("group_player"), static_cast<double>(me.getHP()) / me.getHPMax());

  // Leaving sight must not move the others up: kFirst keeps the first portrait with its last 200 /
  // 400, and kSecond stays second with 100 / 400.
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(kFirst));
  receive(exit);
  client->wait(1);
  EXPECT_EQ(bar("group_partnerhead1enemy"), 0.5);
  EXPECT_EQ(bar("group_partnerhead2enemy"), 0.25);
}

TEST_F(FightTest, ASlotBeyondThePlayersLevelShowsItsLock) {
  play("level 1");
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  EXPECT_TRUE(sees("uiarenabattle", "group_none3"));
  EXPECT_FALSE(sees("uiarenabattle", "group_none3enemy"));
  // The new level is followed by another arrival on the map, and the lock is looked for only after
  // that.
  play("level 100");
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  EXPECT_FALSE(sees("uiarenabattle", "group_none3"));
}

TEST_F(FightTest, TheListDisplayMarksTheDead) {
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  grant(75);
  enter(kEnemy, 300);
  // No health left marks the row as dead. kSecond never enters, so the third row has no health bar
  // to show.
  enter(kFirst, 0);
  uimatfbbattle::Instance().SetShow(true);
  EXPECT_EQ(text("uimatfbbattle", "text_myname"), "Heron");
  EXPECT_EQ(text("uimatfbbattle", "text_enemy"), "Kite");
  EXPECT_EQ(clockOf("uimatfbbattle"), "01:14");
  // Row 0 is the player with 300 / 400, although the answer named kFirst before it.
  EXPECT_EQ(control("uimatfbbattle", "uilist_enemy/0/slider_hpbar").slider(), 0.75);
  EXPECT_FALSE(sees("uimatfbbattle", "uilist_enemy/0/group_dead"));
  EXPECT_TRUE(sees("uimatfbbattle", "uilist_enemy/1/group_dead"));
  EXPECT_FALSE(sees("uimatfbbattle", "uilist_enemy/2/slider_hpbar"));
}

class ResultTest : public ArenaTest {
 protected:
  ResultTest() {
    // With an empty handler the request to leave has no effect on the server's side, so the dialog
    // can still be read after it has been sent.
    server().on<ExitArenaReqC2G>([](const ExitArenaReqC2G&) {});
  }
  // The message carries only the new score, so the old one is set in the arena first and the gain
  // is the difference. A win goes from rank 60 to 53, a gain of 7; a loss goes to 64, which is
  // shown as 0. Without newGroup the field stays unset.
  void end(bool won, int group, int before, int after, std::optional<int> newGroup = {}) {
    arena().nArenaGroup = group;
    arena().nArenaScore = before;
    ArenaEndNtfG2C ntf;
    ntf.set_challengersuccess(won);
    ntf.set_arenascore(after);
    ntf.set_challengelastrank(60);
    ntf.set_challengerank(won ? 53 : 64);
    if (newGroup) ntf.set_newgroup(*newGroup);
    receive(ntf);
  }
  static std::string shown(const std::string& path) { return text("uiarenaend", path); }
  static std::size_t exits() { return sent<ExitArenaReqC2G>().size(); }
};

TEST_F(ResultTest, APromotionFillsTheOldGroupsBarThenTheNewAndLeavesOnce) {
  end(true, Bronze, 500, 565, Silver);
  EXPECT_EQ(shown("text_rank"), "Bronze Blade");
  EXPECT_EQ(shown("group_nextstatus/text_ranknext"), "Silver Blade");
  EXPECT_EQ(shown("text_nowrankadd"), "7");
  EXPECT_EQ(shown("text_ok"), "OK(10s)");
  // 500 of 400 to 520 starts in the ninth tenth, so the first pulse is that of the full bar.
  HeadlessControl& emblems = control("uiarenaend", "group_nextstatus/group_ranknext");
  EXPECT_NEAR(control("uiarenaend", "slider_bar").slider(), 0.86, 0.02);
  EXPECT_FALSE(emblems.IsPlayingAnimation(""));
  EXPECT_TRUE(client->waitUntil(0.9, [&] { return emblems.IsPlayingAnimation(""); }));
  client->wait(0.45);
  EXPECT_EQ(shown("text_rank"), "Silver Blade");
  EXPECT_THAT(shown("text_scoreall"), testing::AnyOf("528", "529"));
  // At most about 9.4 seconds have passed after this, less than the countdown of 10, so no exit
  // may have been sent yet. The next 3 seconds carry it past the end.
  client->wait(8);
  EXPECT_EQ(shown("text_scoreadd"), "+65");
  // The bar now measures the new group, from 520 to 700: (565 - 520) / 180 = 0.25.
  EXPECT_EQ(control("uiarenaend", "slider_bar").slider(), 0.25);
  EXPECT_TRUE(sees("uiarenaend", "group_nextstatus/group_ranknext/image_rank3"));
  EXPECT_EQ(exits(), 0u);
  client->wait(3);
  EXPECT_EQ(shown("text_ok"), "OK(0s)");
  EXPECT_EQ(exits(), 1u);
}

// The table covers a loss, a win without gain, promotions, a win within Gold and a group outside
// the enum, which shows its score but no name and none of the three boxes. leaves tells whether
// the dialog sends the exit by itself within 11 seconds.
TEST_F(ResultTest, EveryOutcomeEndsOnTheNewStanding) {
  const struct {
    bool won;
    int group, before, after, newGroup;
    const char *gain, *name, *box;
    bool leaves;
  } cases[] = {{false, Silver, 600, 588, Silver, "-12", "Silver Blade", "group_nextstatus", false},
               {true, Silver, 600, 600, Silver, "+0", "Silver Blade", "group_nextstatus", true},
               {true, Silver, 690, 695, Gold, "+5", "Gold Blade", "group_nextneedranklist", true},
               {true, Silver, 695, 760, Jade, "+65", "Jade Blade", "group_toprank", true},
               {true, Gold, 800, 820, Gold, "+20", "Gold Blade", "group_nextneedranklist", false},
               {true, 99, 800, 820, 99, "+20", "", "", false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.gain + std::string(c.name));
    // Drops the requests of the case before, so that exits() counts for this case alone.
    server().forget();
    end(c.won, c.group, c.before, c.after, c.newGroup);
    client->wait(11);
    EXPECT_EQ(sees("uiarenaend", "group_lose"), !c.won);
    EXPECT_EQ(shown("text_scoreadd"), c.gain);
    EXPECT_EQ(shown("text_scoreall"), std::to_string(c.after));
    EXPECT_EQ(shown("text_nowrankadd"), c.won ? "7" : "0");
    EXPECT_EQ(shown("text_rank"), c.name);
    for (const std::string box : {"group_nextstatus", "group_nextneedranklist", "group_toprank"})
      EXPECT_EQ(sees("uiarenaend", box), box == c.box) << box;
    EXPECT_EQ(exits(), c.leaves);
  }
  EXPECT_EQ(shown("text_ranknextneed"), "It takes rank 10; yours is 53.");
  // The last case did not leave by itself, so this one exit comes from the button.
  play("tap uiarenaend button_ok\nwait 0.2");
  EXPECT_EQ(exits(), 1u);
}

TEST_F(ResultTest, TheDetailsStopTheCountdownAndTheBestHelperIsTheMvp) {
  EctypeEndNtfG2C statistics;
  for (const auto& [name, damage] : {std::pair{"Kite", 800}, {"Heron", 600}}) {
    auto player = statistics.add_playerstatisticslist();
    player.set_name(name);
    player.set_profession(1);
    player.set_damage(Int64(damage));
  }
  // A helper's side follows from its master's id, sent as text: the role's own id puts it in the
  // first list, 901 in the enemy's.
  for (const auto& [master, damage] : {std::pair{role().id, 100}, {std::int64_t{901}, 400}}) {
    auto partner = statistics.add_partnerstatisticslist();
    partner.set_id(partnerRow(0).iPartnerID);
    partner.set_mastername(std::to_string(master));
    partner.set_damage(Int64(damage));
  }
  auto pet = statistics.add_petstatisticslist();
  pet.set_id(2);
  pet.set_mastername(std::to_string(role().id));
  pet.set_damage(Int64(200));
  play(formatText("partner %d 17", partnerRow(0).iPartnerID));
  goTo(ZQProtoDefine::ARENA_MAP_ID);
  // The statistics arrive before the result and have to be kept until the details are opened.
  receive(statistics);
  end(true, Bronze, 450, 460);
  play("tap uiarenaend button_detail");

  // Gives each row as its damage, its bar and a mark, such as "200 0.250 mvp".
  const auto rows = [](const std::string& list) {
    Texts texts;
    for (const auto& row : control("uiarenaend", list).items())
      texts.push_back(formatText("%s %.3f%s", row->child("slider_dps")->child("text_mp")->GetText(),
                                 row->child("slider_dps")->slider(),
                                 row->child("group_mvp")->IsActive() ? " mvp" : ""));
    return texts;
  };
  // Bars in both lists are shares of the highest damage in the fight, Kite's 800: 600 / 800 = 0.75
  // and 200 / 800 = 0.25. The pet is marked because it beats the partner's 100; the role's 600
  // doesn't compete, and the enemy's list has no mark.
  EXPECT_THAT(rows("uilist_mydps"), ElementsAre("600 0.750", "100 0.125", "200 0.250 mvp"));
  EXPECT_THAT(rows("uilist_enemydps"), ElementsAre("800 1.000", "400 0.500"));
  EXPECT_EQ(control("uiarenaend", "uilist_mydps/2/group_pet/image_icon").image(), "head_crane");
  EXPECT_EQ(shown("uilist_mydps/1/group_partnerhead/text_level"), "17");
  EXPECT_FALSE(sees("uiarenaend", "uilist_enemydps/1/group_partnerhead/text_level"));
  EXPECT_FALSE(sees("uiarenaend", "group_ranknow"));

  // This tap closes the details again. The countdown doesn't resume, so even 12 seconds later
  // nothing has been sent.
  play("tap uiarenaend button_detail\nwait 12");
  EXPECT_EQ(shown("text_ok"), "OK");
  EXPECT_EQ(exits(), 0u);
}

TEST_F(ResultTest, TheBeatenOpponentsScoreChangesInBothLists) {
  ladder().rank = 6;
  openLadder();
  play("tap uiarena button_refresh\nwait 0.2");
  ArenaEndNtfG2C ntf;
  ntf.set_targetid(Int64(SampleArena::kOpponents + 2));
  ntf.set_targetarenascore(333);
  receive(ntf);
  EXPECT_EQ(arena().listTopOpps[0].playerdata().playerinfo().arenascore(), 333);
  // The neighbour keeps its score, so the change is matched by the target's id.
  EXPECT_EQ(arena().listTopOpps[1].playerdata().playerinfo().arenascore(), 1090);
}

}  // namespace
}  // namespace zq
