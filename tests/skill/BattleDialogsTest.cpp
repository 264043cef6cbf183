/*
 * Checks the dialogs around a fight: the bars for singing and collecting, the lists of holds and
 * buffs, the warning at low HP and the revival. Each test puts the player or a skill row into some
 * state, lets time run and compares the texts, images and sliders that are shown. The random
 * choice between texts is fixed beforehand with presetRolls. For the revival the requests that
 * reach the server are examined too, since asking twice or spending gold unasked would be wrong.
 */
#include "PlayerFightTest.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "skill/ActorBuff.h"
#include "skill/ZQCsvSkill.h"
#include "skill/uibufflist.h"
#include "skill/uicollection.h"
#include "skill/uirevive.h"
#include "skill/uising.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

using Rows = std::vector<std::string>;

class BattleDialogs : public PlayerFightTest {
 protected:
  // What these children of each row show.
  static Rows rows(const std::string& dialog, const std::string& list,
                   std::initializer_list<const char*> children) {
    Rows shown;
    for (const auto& item : control(dialog, list).items()) {
      // The reference points into the list and is used up before the next row is added, which
      // could move the strings.
      std::string& row = shown.emplace_back();
      for (const char* name : children)
        row += item->child(name)->image() + item->child(name)->GetText() + "|";
    }
    return shown;
  }
  static Rows holds() {
    return rows("uidebuff", "uilist_controldebuff", {"image_debuff", "text_debuff", "text_countdown"});
  }
  static Rows buffs() {
    return rows("uibufflist", "uilist_bufflist",
                {"image_bufficon", "text_buffname", "text_stacksnum", "text_buffcountdowntime"});
  }
  static void sing(int skill) {
    uising::Instance().show(ZQCsvSkillManager::Instance().getDataBySkillID(skill));
  }
  // Takes the colour as a pointer to a member of ZQConfig, so a test names the setting and the
  // value is read when the check runs.
  static std::string inColor(const char* words, std::string ZQConfig::*color) {
    return UIManager::getColorString(words, ZQConfig::Instance().*color);
  }
  // Revives the player first and hides the dialog, so a test may call this again and again and see
  // a fresh death each time. Then it waits up to 1 s for the dialog.
  void fall() {
    main().relive();
    uirevive::Instance().SetShow(false);
    main().setHP(0);
    client->waitUntil(1, [] { return uirevive::Instance().IsShow(); });
  }
};

TEST_F(BattleDialogs, TheSingBarFillsAndClosesByItself) {
  ZQManor::Instance().iCurDrinkSkillCount = 3;
  // The roll picks the line for the bar, and the count of drinks set above is put into it as "Cup
  // 3".
  presetRolls({2});
  sing(Toast);
  EXPECT_EQ(text("uising", "text_sing"), inColor("Cup 3, to absent friends", &ZQConfig::strColorWhite));
  client->wait(1.5);
  // 1.5 s of Toast's 2 s are over, which is 0.75. After 0.6 s more the time has run out and the
  // bar closes without a call to finish.
  EXPECT_NEAR(control("uising", "slider_sing").slider(), 0.75, 0.03);
  EXPECT_EQ(text("uising", "text_progress"), "1.5 s");
  client->wait(0.6);
  EXPECT_FALSE(isShown("uising"));

  // A long song changes its line on the way, with one roll for each line: at 9.8 s the first still
  // stands, at 10.2 s the second has replaced it.
  presetRolls({1, 4});
  sing(Serenade);
  client->wait(9.8);
  EXPECT_EQ(text("uising", "text_sing"), inColor("Singing of the river", &ZQConfig::strColorWhite));
  client->wait(0.4);
  EXPECT_EQ(text("uising", "text_sing"), inColor("Singing a little out of tune", &ZQConfig::strColorWhite));
  sing(Bolt);  // takes no time
  EXPECT_FALSE(isShown("uising"));
}

TEST_F(BattleDialogs, TheSingBarNamesEachKindOfSkillWhileItRunsAndAtItsEnd) {
  struct Case {
    int type;
    const char *running, *done;
    // The green end is the rule, and a case names a colour just where it differs.
    std::string ZQConfig::*doneColor = &ZQConfig::strColorGreen;
  };
  // A copy, so the type can be changed without touching the shared table. It keeps Toast's id,
  // which is why finish is called with Toast for every type.
  ZQCsvSkill row = *ZQCsvSkillManager::Instance().getDataBySkillID(Toast);
  presetRolls({3});
  for (const Case& one : {Case{ESkillType::Exptransmit, "Palm to palm", "The lesson is over"},
                          Case{ESkillType::Collection, "Gathering", "Gathered"},
                          Case{ESkillType::Transport, "Opening the way", "The way is open"},
                          Case{ESkillType::Seekpos, "Taking flight", "Away", &ZQConfig::strColorWhite}}) {
    row.iSkillType = one.type;
    uising::Instance().show(&row);
    EXPECT_EQ(text("uising", "text_sing"), inColor(one.running, &ZQConfig::strColorWhite));
    uising::Instance().finish(Toast);
    EXPECT_EQ(text("uising", "text_sing"), inColor(one.done, one.doneColor));
  }
}

TEST_F(BattleDialogs, OnlyItsOwnSkillEndsTheSingBar) {
  uising& bar = uising::Instance();
  sing(Toast);
  // Kiss isn't the skill on the bar, so neither its end nor its interruption may close it.
  bar.finish(Kiss);
  bar.interrupt(Kiss);
  settle();
  EXPECT_TRUE(bar.IsShow());
  bar.interrupt(Toast);
  EXPECT_FALSE(bar.IsShow());
  EXPECT_EQ(text("uising", "text_sing"), inColor("Interrupted", &ZQConfig::strColorRed));

  sing(Toast);
  settle();
  EXPECT_TRUE(bar.IsShow());
  bar.finish(Toast);
  EXPECT_FALSE(bar.IsShow());
  EXPECT_EQ(text("uising", "text_sing"), inColor("The cup is empty", &ZQConfig::strColorGreen));
  // Finishing early still sets the progress to the full 2 s, and the texts can be read after the
  // bar has closed.
  EXPECT_EQ(text("uising", "text_progress"), "2.0 s");
}

TEST_F(BattleDialogs, TheCollectionBarHasTextsOfItsOwnAndNoWayIn) {
  // Nothing has created the dialog up to here. The call to Instance below does that.
  EXPECT_EQ(uibase::find("uicollection"), nullptr);
  uicollection& bar = uicollection::Instance();
  const auto& rows = ZQCsvSkillManager::Instance();
  // The duration is passed in, so 1 s of 4 gives 0.25 on the slider.
  bar.show(rows.getDataBySkillID(Gather), 4);
  client->wait(1);
  EXPECT_EQ(text("uicollection", "text_sing"), inColor("Collecting", &ZQConfig::strColorWhite));
  EXPECT_NEAR(control("uicollection", "slider_sing").slider(), 0.25, 0.02);
  EXPECT_FALSE(isShown("uising"));
  bar.finish();
  EXPECT_EQ(text("uicollection", "text_sing"), inColor("Collected", &ZQConfig::strColorGreen));
  EXPECT_EQ(text("uicollection", "text_progress"), "4.0 s");

  // Serenade has no line for this bar, which leaves the text empty. The interruption still writes
  // its own.
  bar.show(rows.getDataBySkillID(Serenade));
  EXPECT_EQ(text("uicollection", "text_sing"), "");
  bar.interrupt();
  EXPECT_EQ(text("uicollection", "text_sing"), inColor("Broken off", &ZQConfig::strColorRed));
  EXPECT_FALSE(bar.IsShow());
}

TEST_F(BattleDialogs, WhatHoldsThePlayerIsListedByKindShortestFirst) {
  // None of these three holds the player in a way the dialog lists, so it must stay closed.
  for (const int harmless : {Gag, HiddenStun, Might}) addStatus(main(), harmless, 30);
  EXPECT_FALSE(isShown("uidebuff"));
  addStatus(main(), Stun, 2.5);
  addStatus(main(), LongStun, 5.5);
  addStatus(main(), Hush, 3.5);
  addStatus(main(), Frost, 1.5);
  // Four statuses make three rows, because Stun and LongStun are of one kind and the longer one
  // counts. Time is rounded up to whole seconds here: 1.5 reads 2.0 and 5.5 reads 6.0.
  EXPECT_EQ(holds(), (Rows{"ui:icons_status3|Frozen|2.0|", "ui:icons_status2|Silenced|4.0|",
                           "ui:icons_status1|Stunned|6.0|"}));
  client->wait(1);
  // Half a second is left of Frost, and so little is shown in tenths.
  EXPECT_NEAR(std::stod(text("uidebuff", "uilist_controldebuff/0/text_countdown")), 0.5, 0.11);
  // Four seconds are over, so Frost, Stun and Hush have ended and LongStun has 1.5 s left.
  client->wait(3);
  EXPECT_EQ(holds(), Rows{"ui:icons_status1|Stunned|2.0|"});
  client->wait(1.6);
  EXPECT_FALSE(isShown("uidebuff"));
}

TEST_F(BattleDialogs, TheWarningShowsBelowItsShareOfHP) {
  ZQConfig::Instance().fDeadWarningHP = 0.25;
  // The limit itself, 125, doesn't bring the warning up, one HP less does. Going to 126 afterwards
  // checks that it also disappears again.
  for (const int hp : {125, 124, 126}) {
    main().setHP(hp);
    settle();
    EXPECT_EQ(isShown("uideadwarning"), hp == 124) << hp;
  }
}

TEST_F(BattleDialogs, TheBuffListTicksAndKeepsWhatHasEnded) {
  uibufflist& list = uibufflist::Instance();
  addStatus(main(), Might, 75.9, 3);
  addStatus(main(), LongStun, 1.5);
  list.show(main().getID());
  // Times are cut down to whole seconds, so 75.9 s reads 01:15 and 1.5 s reads 00:01.
  EXPECT_EQ(buffs(), (Rows{"long|Long stun|Stacks: 1|00:01|", "might|Might|Stacks: 3|01:15|"}));
  EXPECT_EQ(text("uibufflist", "uilist_bufflist/1/text_buffdescription"), "Hits harder");
  EXPECT_TRUE(sees("uibufflist", "image_playerbubble") && !sees("uibufflist", "image_targetbubble"));
  client->wait(2);
  // The ended status keeps its place with 0 stacks and 00:00, so the rows don't jump under the
  // reader. It moves behind the running one when the list is shown anew.
  EXPECT_EQ(buffs(), (Rows{"long|Long stun|Stacks: 0|00:00|", "might|Might|Stacks: 3|01:13|"}));
  list.show(main().getID());
  EXPECT_EQ(buffs(), (Rows{"might|Might|Stacks: 3|01:13|", "long|Long stun|Stacks: 0|00:00|"}));

  addStatus(monster(7, {12, 9}), Frost, 9.5);
  list.show(7);
  EXPECT_TRUE(!sees("uibufflist", "image_playerbubble") && sees("uibufflist", "image_targetbubble"));
  // The list outlives its actor: 2 s later the row still stands at 00:09, where it was when the
  // monster went.
  actors().removeActor(7);
  client->wait(2);
  EXPECT_EQ(buffs(), Rows{"frost|Frost|Stacks: 1|00:09|"});
  play("tap uibufflist button_close");
  EXPECT_FALSE(list.IsShow());
}

TEST_F(BattleDialogs, ReviveShowsTheFreeTimesThePriceAndTheMapsLine) {
  struct Case {
    int used, type, faction;
    const char *label, *count, *info;
  };
  main().setReliveCost(15);
  // Of three free times, one used leaves 2/3 and three leave 0/3 with the price on the button.
  // Five used still read 0/3 and don't go below zero. The map's revive type picks the info line,
  // for type 1 by the player's faction.
  for (const Case& one : {Case{1, 0, 0, "Rise here for free", "2/3", "uirevive_reviveinplace"},
                          Case{3, 1, EFactionID::EFaction_PlayerB, "Rise here for 15 bound gold", "0/3",
                               "uirevive_revivefactionb"},
                          Case{5, 2, 0, "Rise here for 15 bound gold", "0/3", "uirevive_revivemap"}}) {
    main().setReliveTimes(one.used);
    main().setFactionID(one.faction);
    map.iReviveType = one.type;
    main().setHP(1);
    fall();
    EXPECT_EQ(text("uirevive", "text_revive"), one.label);
    EXPECT_EQ(text("uirevive", "text_revivecountvalue"), one.count);
    EXPECT_EQ(text("uirevive", "text_reviveinfo"), gameText(one.info));
  }
}

TEST_F(BattleDialogs, ReviveWaitsCountsDownAndClosesWithoutAsking) {
  map.fReviveDelay = 2.8f;
  map.fReviveTime = 5.5;
  fall();
  // The two counts round differently: 5.5 s until the end are cut to 5, 2.8 s of delay are raised
  // to 3. After 2.5 s there are 3 s and 0.3 s left, which read 3 and 1.
  EXPECT_EQ(text("uirevive", "text_countdownvalue"), "5s");
  EXPECT_EQ(text("uirevive", "text_count"), "3");
  client->wait(2.5);
  EXPECT_EQ(text("uirevive", "text_count"), "1");
  EXPECT_EQ(text("uirevive", "text_countdownvalue"), "3s");
  EXPECT_FALSE(sees("uirevive", "button_revive"));
  client->wait(1);
  EXPECT_TRUE(sees("uirevive", "button_revive") && !sees("uirevive", "text_count"));
  // The server doesn't wait for who takes pictures meanwhile.
  UIManager::Instance().enterTemporaryState(UIConstants::UISTATE_PHOTO);
  // That makes 6.5 s since the death, past the 5.5 s. The dialog closes by itself and no request
  // goes out.
  client->wait(3);
  EXPECT_FALSE(uirevive::Instance().IsShow());
  EXPECT_TRUE(sent<ReliveReqC2G>().empty());
}

TEST_F(BattleDialogs, APaidReviveAsksBeforeItSpendsGoldAndOnlyWhileItShows) {
  // Leaves the request without an answer, so the player stays dead and the dialog keeps waiting
  // for his revival.
  server().on<ReliveReqC2G>([](const ReliveReqC2G&) {});
  main().setReliveCost(15);
  fall();
  play("tap uirevive button_revive\ntap uimessagebox button_cancel\nwait 0.5\ntap uirevive button_revive");
  // The question about the gold was asked from this dialog. Once it is hidden, a yes must no
  // longer send anything.
  uirevive::Instance().SetShow(false);
  play("tap uimessagebox button_ok\nwait 0.5");
  EXPECT_TRUE(sent<ReliveReqC2G>().empty());
  uirevive::Instance().SetShow(true);
  play("tap uirevive button_revive\ntap uimessagebox button_ok\nwait 0.5");
  ASSERT_EQ(sent<ReliveReqC2G>().size(), 1u);
  EXPECT_EQ(sent<ReliveReqC2G>()[0].relivetype(), EReliveType::EReliveType_Perfect);
  // Somebody else's revival is no answer.
  CharReliveNtfG2C other;
  other.set_charid(Int64(main().getID() + 1));
  receive(other);
  // The first request still waits for its answer, so confirming again adds no second one to the
  // list.
  play("tap uirevive button_revive\ntap uimessagebox button_ok");
  EXPECT_EQ(sent<ReliveReqC2G>().size(), 1u);
}

TEST_F(BattleDialogs, ADeadPlayerIsAskedAgainAfterABreakAndOnAnotherMap) {
  fall();
  // The dialog gives way to the photo screen and is back after it, then again after a lost
  // connection and after a change of map, as long as the player is dead.
  play(
      "tap uichat button_photo\nscreen\nexpect no uirevive\nwait 70\ntap uiphoto button_back\nscreen "
      "uirevive");
  play("hiccup\nawait uiconnect\nwait 8\nscreen uirevive");
  play("map 2\nwait 5\nscreen uirevive\ntap uirevive button_backcity\nwait 5");
  EXPECT_FALSE(main().isDead() || isShown("uirevive"));
}

TEST_F(BattleDialogs, AWayThatADeadPlayerChoseLeadsNowhereOnceHeHasRisen) {
  fall();
  const ZQVector2 pos = main().getPos();
  // The path is asked for while he is dead, to a goal 5 away. After the revival the jump and 2 s
  // of time would be enough to set him walking if that goal were still held.
  main().findPathPos(pos.fX + 5, pos.fY);
  play("wait 3\ntap uirevive button_revive\nwait 1");
  EXPECT_FALSE(main().isDead());
  main().jump();
  client->wait(2);
  EXPECT_LT((main().getPos() - pos).length(), 0.5);
}

TEST_F(BattleDialogs, WhereNobodyRisesOnTheSpotOnlyTheCityIsLeft) {
  map.bCanRevive = false;
  fall();
  EXPECT_TRUE(sees("uirevive", "text_cannotrevive") && !sees("uirevive", "text_countdownvalue"));
  // The tap itself is refused, so the common revival in the city, on map 1, is the way that
  // remains.
  EXPECT_FALSE(HeadlessUI::Instance().tap("uirevive", "button_revive"));
  play("tap uirevive button_backcity\nwait 5");
  EXPECT_EQ(sent<ReliveReqC2G>().at(0).relivetype(), EReliveType::EReliveType_Common);
  EXPECT_FALSE(main().isDead() || isShown("uirevive"));
  EXPECT_EQ(ZQSceneManager::Instance().getMapID(), 1);
}

TEST_F(BattleDialogs, AMapMayHideTheWayToTheCityAndInSingleModeNoServerIsAsked) {
  map.bHideBackCityOnRevive = true;
  fall();
  EXPECT_FALSE(sees("uirevive", "button_backcity"));
  ZQConfig::Instance().bIsOffline = true;
  // Single mode holds for the tap alone. The settle after it gives a request time to arrive, so an
  // empty list means that none was made.
  play("tap uirevive button_revive");
  ZQConfig::Instance().bIsOffline = false;
  settle();
  EXPECT_TRUE(sent<ReliveReqC2G>().empty());
}

}  // namespace
}  // namespace zq
