/*
 * Checks what the three chat views show: the chat window with its tabs, the strip on the main
 * screen with its experience bar, and the lines that fly across the screen on some maps. Lines
 * come in through hear(), hearVoice() or addChatData(), and the tests read rows, sizes, positions
 * and visible controls back from the headless UI. The three fixtures add shorthands for the lists
 * of their own dialog. Many expected numbers depend on the lines that came before and on the time
 * that has passed, so the order of steps and the waits are part of each check.
 */
#include "ChatTest.h"
#include "actor/ZQActorMain.h"
#include "chat/uichat.h"
#include "chat/uichatmain.h"
#include "chat/uiscreenchat.h"
#include "core/ZQGameClient.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SampleTeam.h"
#include "team/ZQTeam.h"

namespace zq {

class WindowTest : public ChatTest {
 protected:
  static HeadlessControl& list() { return control("uichatmain", "uilist_chatrecord"); }
  static Texts lines() { return rows("uichatmain", "uilist_chatrecord", "text_chat"); }
  // Finds a control in row 0, which holds the newest line because the window lists from new to
  // old.
  static HeadlessControl& top(const std::string& child) {
    return control("uichatmain", "uilist_chatrecord/0/" + child);
  }
  // Scrolls to the last row loaded so far, not to the oldest line of the history. Reaching that
  // row is what makes the window load more, so repeated calls go further back.
  void scrollToEnd() { play("scroll uichatmain uilist_chatrecord " + std::to_string(list().rowCount() - 1)); }
};

TEST_F(WindowTest, EachTabShowsItsChannels) {
  // Each line's text is the number of its channel, so the rows of a tab tell directly which
  // channels feed it.
  for (const EnumMember& channel : EChatChannel::members())
    hear(channel.value, std::to_string(channel.value));
  // With its last flag set, the line must not appear in the World tab, which still shows just "10"
  // and "1".
  chat().addChatData("hidden", kWorld, false, true);
  const std::pair<const char*, Texts> tabs[] = {{"World", {"10", "1"}}, {"Camp", {"2"}},
                                                {"League", {"3"}},      {"Team", {"11", "4"}},
                                                {"Stage", {"12", "5"}}, {"System", {"9", "6"}}};
  for (const auto& [tab, shown] : tabs) {
    openWindow(tab);
    EXPECT_EQ(lines(), shown) << tab;
  }
}

TEST_F(WindowTest, OpensOnTheTabOfAChannelWithTheInputThatFits) {
  // Without a faction the Camp tab has to show its own hint instead of the input. The player is in
  // no team or league yet either.
  ZQActorMain::Instance().setFactionID(EFactionID::EFaction_PlayerNone);
  // Channel asked for, tab expected and the input group that fits it. The row for the horn expects
  // the same tab as the row before it, on the same window instance, so take care when reordering.
  const std::tuple<int, int, std::string> cases[] = {
      {EChatChannel::EChatChannel_MakeTeam, kTeam, "group_teaminput"},
      {kLeague, kLeague, "group_leagueinput"},
      {kHorn, kLeague, "group_leagueinput"},
      {kCamp, kCamp, "group_campinput"},
      {kSys, kSys, "group_systeminput"},
      {EChatChannel::EChatChannel_BulletScreen, kStage, "group_normalinput"}};
  uichatmain& window = uichatmain::Instance();
  for (const auto& [channel, tab, group] : cases) {
    window.show(channel);
    // A second call on a window that is already open must not change its tab.
    window.show(kWorld);
    EXPECT_EQ(window.curChannel, tab);
    // Goes through the groups of the whole table, so a group that wrongly stays visible beside the
    // right one is noticed.
    for (const auto& other : cases)
      EXPECT_EQ(sees("uichatmain", std::get<2>(other)), std::get<2>(other) == group);
    window.SetShow(false);
  }

  // The open tab follows what the player joins and leaves.
  const auto takesWords = [this] {
    settle();
    return sees("uichatmain", "group_normalinput");
  };
  window.show(kTeam);
  SampleTeam::Instance().form({kLinnet, role().id});
  EXPECT_TRUE(takesWords());
  // Leaving has to take the input away while the Team tab stays open; nothing reopens the window
  // in between.
  ZQTeam::Instance().reqQuitTeam();
  EXPECT_FALSE(takesWords());
  openWindow("League");
  SampleLeague::Instance().join(ELeaguePosition::ELeaguePosition_People);
  EXPECT_TRUE(takesWords());
  SampleLeague::Instance().leave();
  EXPECT_FALSE(takesWords());
  openWindow("Camp");
  EXPECT_FALSE(takesWords());
  // The player's faction was cleared at the start, so this acknowledgement is what opens the
  // camp's input.
  JoinFactionAckG2C joined;
  joined.set_factionid(EFactionID::EFaction_PlayerB);
  receive(joined);
  EXPECT_TRUE(takesWords());
}

TEST_F(WindowTest, RowsAreSizedAndNamedByTheirLines) {
  openWindow("Stage");
  const RecSayNtfG2C titled = SampleChat::lineOf(kRook, kStage, "Hi");
  titled.data().set_honor(2);
  // 1024 bytes make a second of voice, so 5120 bytes are shown as 5 s.
  SampleChat::addVoice(titled, 5120);
  hear(titled);
  // The bubble grows beyond its basic size for the voice and the title, while the row as a whole
  // keeps its height of 150.
  EXPECT_EQ(std::pair(top("image_otherplayers").GetWidth(), top("image_otherplayers").GetHeight()),
            std::pair(160.0 + 75, 55.0 + 30 + 39));
  EXPECT_EQ(top("text_chat").GetPosY(), -63);
  EXPECT_EQ(list().items()[0]->GetHeight(), 150);
  play(R"(screen uichatmain uilist_chatrecord/0
          expect <title:honor_2>
          expect text_title_name: Rook
          expect text_voicetime: 5 s
          expect text_level: 12
          expect no group_notitle
          tap uichatmain uilist_chatrecord/0/button_voiceplay)");
  EXPECT_EQ(playing(), "Hi");

  // A line from the player himself uses the other template. Its 45 letters make the row higher:
  // 150 + 34.3 + 10 = 194.3.
  hear(kStage, std::string(45, 'a'), role().id);
  EXPECT_EQ(list().items()[0]->name, "template_playerself");
  EXPECT_EQ(top("image_chatself").GetWidth(), 100 + 79);
  EXPECT_DOUBLE_EQ(list().items()[0]->GetHeight(), 150 + 34.3 + 10);
  // A notice without a speaker gets a low row of 40, with the channel's name and the system
  // picture.
  chat().addChatData("Note", EChatChannel::EChatChannel_BulletScreen);
  EXPECT_EQ(list().items()[0]->GetHeight(), 40);
  play("screen uichatmain uilist_chatrecord/0\nexpect <chat_sys>\nexpect Bullet Screen");

  // In the item that Rook's voice had.
  openWindow("League");
  const RecSayNtfG2C picture = SampleChat::lineOf(kLinnet, kLeague, "");
  picture.data().mutable_expressionbag().set_id(2);
  picture.data().mutable_expressionbag().set_word("Sly");
  // The list reuses its items. The checks for "no Rook", "no Hi" and no voice group make sure that
  // nothing of the earlier line shows through in the new one.
  hear(picture);
  EXPECT_EQ(list().items()[0]->GetHeight(), 345);
  play(R"(screen uichatmain uilist_chatrecord/0
          expect text_leaguename: Linnet
          expect <emoticon_fox>
          expect no Rook
          expect no Hi
          expect no group_voice
          expect no image_channel
          tap uichatmain uilist_chatrecord/0/button_emoticon
          screen uiemoticonshow
          expect Sly
          expect no button_delete
          tap uiemoticonshow button_save
          await uinotification The emoticon is in your bag.)");
  // Saving must store the same picture and word that were shown, not a fresh entry.
  const ExpressionBagData stored = sent<StoreExpressionBagReqC2G>().at(0).data();
  EXPECT_EQ(std::tuple(stored.id(), stored.word()), std::tuple(2, "Sly"));
}

TEST_F(WindowTest, ScrollingBackLoadsOlderLinesAndCountsNewOnes) {
  // The Stage lines in between must neither show in the World tab nor use up places in its pages.
  for (int i = 1; i <= 60; ++i) {
    hear(kWorld, std::to_string(i));
    hear(kStage, "between");
  }
  openWindow("World");
  EXPECT_EQ(lines(), (Texts{"60", "59", "58", "57", "56"}));
  // The window opens with five lines, 60 to 56, and this step brings the sixth.
  scrollToEnd();
  EXPECT_EQ(lines().back(), "55");
  // More scrolling than there are lines to load: the window stops at 50 rows, 60 down to 11.
  for (int i = 0; i < 50; ++i) scrollToEnd();
  EXPECT_EQ(lines().size(), 50);
  EXPECT_EQ(lines().back(), "11");

  // The player's own line is not counted as unread, even while he is reading further back.
  hear(kWorld, "mine", role().id);
  EXPECT_FALSE(sees("uichatmain", "button_unread"));
  const double offset = list().GetPosY();
  hear(kWorld, "new");
  chat().addChatData("short", kWorld);
  // Two rows of 150 and 40 enter at the top, and two of 150 drop off at the bottom to keep to the
  // 50. The list shrinks by 110, and the offset of a view at its end moves with it.
  EXPECT_EQ(list().GetPosY(), offset + 40 - 150);
  // "mine", "new" and "short" have pushed out 11, 12 and 13.
  EXPECT_EQ(lines().back(), "14");
  play("screen uichatmain button_unread\nexpect 2 unread\ntap uichatmain button_unread");
  EXPECT_EQ(list().GetPosY(), 0);
  // After the tap the list stands at the newest line, so what arrives now is seen at once and not
  // counted.
  hear(kWorld, "seen");
  EXPECT_FALSE(sees("uichatmain", "button_unread"));
}

TEST_F(WindowTest, LinesThatHaveLeftTheHistoryAreDead) {
  for (int i = 0; i < 10; ++i) hearVoice(kWorld, "old");
  openWindow("World");
  // The flood goes to another channel, so the World tab keeps its rows while the lines behind them
  // fall out of the shared history.
  for (int i = 0; i < 1001; ++i) chat().addChatData("flood", kSys, true);
  scrollToEnd();
  // The row is still on the screen, but its line and voice are gone: the tap must play nothing,
  // and scrolling finds no older lines to add to the five.
  play("tap uichatmain uilist_chatrecord/0/button_voiceplay");
  EXPECT_EQ(lines().size(), 5);
  EXPECT_EQ(device().playing, "");
}

TEST_F(WindowTest, TeamAndLeagueLinesLightTheirTabs) {
  const auto lit = [](const std::string& tab) {
    return sees("uichatmain", "uilist_channel/[" + tab + "]/image_redpoint");
  };
  hear(kTeam, "before the first opening");
  // A notice nobody spoke does not light the League tab, whereas the spoken Team line did so even
  // before the window was first opened.
  chat().addChatData("a notice", kLeague);
  openWindow("World");
  EXPECT_TRUE(lit("Team"));
  EXPECT_FALSE(lit("League"));
  openWindow("Team");
  // The Team tab is open, so its line counts as read on arrival; the one for the League lights up.
  hear(kTeam, "read at once");
  hear(kLeague, "unread");
  EXPECT_FALSE(lit("Team"));
  EXPECT_TRUE(lit("League"));
}

class StripTest : public ChatTest {
 protected:
  static Texts lines() { return rows("uichat", "uilist_content", "text_playerchat"); }
  static double bar() { return control("uichat", "slider_expbar").slider(); }
  static std::string barText() { return control("uichat", "text_exp").GetText(); }
  // Hides and shows the strip, so that it has to build its lines and its bar from the stored
  // state.
  static void showAnew() {
    uichat::Instance().SetShow(false);
    uichat::Instance().SetShow(true);
  }
  // Posts the event after level and experience are both set, so a listener finds the pair that
  // belongs together.
  static void reach(int level, std::int64_t exp) {
    ZQActorMain::Instance().setLevel(level);
    ZQActorMain::Instance().setExp(Int64(exp));
    ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainExped);
  }
};

TEST_F(StripTest, ShowsTheThreeNewestLinesThatBelongThere) {
  hear(kWorld, "pushed out");
  hear(kWorld, "(cool)");
  chat().addMaketeamChatData("Join us");
  // The whisper, the picture and the line of the switched-off camp must not appear, nor may they
  // take one of the three places. That leaves the cool face, the recruiting and Rook's line, with
  // the newest at the bottom.
  hear(kWhisper, "private");
  const RecSayNtfG2C picture = SampleChat::lineOf(kLinnet, kStage, "");
  picture.data().mutable_expressionbag().set_id(2);
  hear(picture);
  chat().setChannelShow(kCamp, false);
  hear(kCamp, "switched off");
  hear(kStage, "Last", kRook);
  const Texts expected = {"Linnet: <color=#FFFFFFFF><quad name=face_cool size=24></color>",
                          "<color=#FFFFFFFF>Join us</color>", "Rook: <color=#F0E6C8FF>Last</color>"};
  EXPECT_EQ(lines(), expected);
  showAnew();
  EXPECT_EQ(lines(), expected);
  // A tap on a line opens the chat window on the channel of that line, here the Stage.
  play("tap uichat uilist_content/2/text_playerchat");
  EXPECT_TRUE(isShown("uichatmain"));
  EXPECT_EQ(uichatmain::Instance().curChannel, kStage);
}

TEST_F(StripTest, InATeamThereIsATalkButtonAndNoRecruiting) {
  play("teaminvite\nawait uimessagebox invites you\ntap uimessagebox button_ok\nawait uiteam Linnet");
  play("tap uiteam button_close\nwait 1");
  EXPECT_TRUE(sees("uichat", "button_team"));
  EXPECT_FALSE(sees("uichat", "button_league"));
  // Once the player is in a team, recruiting lines are of no use to him and are left out.
  chat().addMaketeamChatData("Join us");
  openWindow("Team");
  EXPECT_FALSE(HeadlessUI::shows(HeadlessUI::Instance().screenText(), "Join us"));
  // The foreign link text "x" is replaced by the game's own label. Following the link ends in a
  // notice, because the player already has a team.
  play(R"(type uichatmain inputfield_type Ready
          tap uichatmain button_send
          says Rook Team <a href=join:7>x</a>
          await uichatmain [Ask to join]
          link uichatmain uilist_chatrecord/[Rook]/text_chat
          await uinotification You are in a team already.)");
  EXPECT_EQ(said().at(0).channel(), kTeam);
}

TEST_F(StripTest, TheBarRunsThroughALevelUp) {
  reach(4, 2880);
  showAnew();
  client->wait(0.2);
  EXPECT_EQ(barText(), "2880/3200 (90.0%)");
  // The bar has to run from 0.9 to full and on to 900/4500 = 0.2, a way of 0.3 at about 0.5 a
  // second. After 0.1 s it stands near 0.95, still with the old level's total. After 0.4 s it has
  // wrapped round to about 0.1, and by 0.8 s it has arrived.
  reach(5, 900);
  client->wait(0.1);
  EXPECT_NEAR(bar(), 0.95, 0.03);
  EXPECT_NE(barText().find("/3200"), std::string::npos);
  client->wait(0.3);
  EXPECT_NEAR(bar(), 0.1, 0.04);
  client->wait(0.4);
  EXPECT_EQ(barText(), "900/4500 (20.0%)");
  // Experience equal to the total fills the bar and leaves it full; without a new level it must
  // not wrap to empty.
  reach(5, 4500);
  client->wait(2);
  EXPECT_EQ(std::pair(bar(), barText()), std::pair(1.0, std::string("4500/4500 (100.0%)")));
  // For this level the bar has no total to show, so it goes empty and without text instead of
  // dividing.
  reach(999, 1);
  client->wait(0.2);
  EXPECT_EQ(std::pair(bar(), barText()), std::pair(0.0, std::string()));
}

TEST_F(StripTest, StoredExperienceReddensTheBar) {
  reach(4, 4800);
  showAnew();
  // Read without any wait: when the strip is shown, the bar stands at its value at once and does
  // not run up to it. The text may go above 100 percent, 4800/3200 being 150.
  EXPECT_EQ(std::pair(bar(), barText()), std::pair(0.25, std::string("4800/3200 (150.0%)")));
  EXPECT_EQ(control("uichat", "fill_exp").image(), "FFBFBFFF");
  // The level-up uses up the surplus, so the fill goes back from red to white.
  reach(5, 900);
  client->wait(0.6);
  EXPECT_EQ(barText(), "900/4500 (20.0%)");
  EXPECT_EQ(control("uichat", "fill_exp").image(), "FFFFFFFF");
}

class MapChatTest : public ChatTest {
 protected:
  // Waits for the map's chat and then fixes the size of its list, since starting points, speeds
  // and the number of rows are all worked out from it. A height of 70 has room for the two rows
  // used below, at 0 and -30.
  void enterMarsh() {
    play("map 2\nawait uiscreenchat Stage");
    list().SetWidth(1000);
    list().SetHeight(70);
  }
  static HeadlessControl& list() { return control("uiscreenchat", "uilist_playchat"); }
  static HeadlessControl& flying(const std::string& words) {
    return control("uiscreenchat", "uilist_playchat/[" + words + "]");
  }
  // Counts the lines on the screen, not those that still wait for their start.
  static std::size_t inFlight() { return rows("uiscreenchat", "uilist_playchat", "text_content").size(); }
};

TEST_F(MapChatTest, TheMapsChannelFliesAcrossInRows) {
  hear(kStage, "town talk");
  EXPECT_FALSE(isShown("uiscreenchat"));
  enterMarsh();
  // Rook's line is dropped for the blacklist and the next one for its channel, so "one" is the
  // first to fly.
  play("blacklist Rook\nwait 0.2");
  hear(kStage, "rude", kRook);
  hear(kWorld, "elsewhere");
  for (const char* words : {"one", "two", "three"}) hear(kStage, words);
  client->frame();
  // Three lines wait, but one frame starts just one of them, at the right edge, x = 1000.
  EXPECT_EQ(inFlight(), 1);
  EXPECT_EQ(flying("one").GetPosX(), 1000);
  client->wait(5);
  // Each line covers the list's width plus its own in 10 s, so after 5 s it is halfway, within a
  // tolerance of 5.
  EXPECT_NEAR(flying("one").GetPosX(), 1000 - (1000 + flying("one").GetWidth()) / 2, 5);
  hear(kStage, "four");
  settle();
  // "two" has to take the second row because "one" has just started in the first. By the time
  // "four" comes, the first row has room again.
  EXPECT_EQ((std::vector{flying("one").GetPosY(), flying("two").GetPosY(), flying("three").GetPosY(),
                         flying("four").GetPosY()}),
            (std::vector<double>{0, -30, 0, 0}));
  // Over 10.5 s have passed since the first three set off, so "four" is alone.
  client->wait(5.5);
  EXPECT_EQ(inFlight(), 1);
  hear(kStage, "five");
  settle();
  // The fifth line flies in an item left by an earlier one, which keeps the count at four.
  EXPECT_EQ(list().GetListItemCount(), 4);
}

TEST_F(MapChatTest, ItComesAlsoWhenTheWayThereCutsACutSceneShort) {
  play("playcs harvest\nwait 1");
  // The await inside this call is the check: the map's chat must appear although a cut scene was
  // still playing when the player left.
  enterMarsh();
}

TEST_F(MapChatTest, AVoicePlaysOnceAndOnlyWhenItsLineFlies) {
  enterMarsh();
  chat().setVoiceShow(kStage, true);
  // Switched on, the toggle hides the flying lines. A voice that arrives meanwhile is dropped and
  // must not be made up for later, either as a line or as sound.
  play("toggle uiscreenchat toggle_aorb on");
  hearVoice(kStage, "dropped");
  play("wait 0.5\ntoggle uiscreenchat toggle_aorb off\nwait 0.5");
  EXPECT_EQ(std::pair(inFlight(), playing()), std::pair(std::size_t{0}, std::string()));
  // An empty handler keeps the server from echoing, so the lines sent below don't fly and sound on
  // their own.
  server().on<SayReqC2G>([](const SayReqC2G&) {});
  play(R"(speak Spoken
          press uiscreenchat button_sendvoice
          wait 1
          release uiscreenchat button_sendvoice
          await uinotification Your voice is on its way.
          type uiscreenchat inputfield_type Typed
          tap uiscreenchat button_send)");
  const auto lines = said();
  // The spoken line carries a voice of 6 bytes, the length of "Spoken". The typed one that follows
  // must not take that voice along.
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(std::tuple(lines[0].channel(), lines[0].text(), lines[0].voicefile().size()),
            std::tuple(kStage, "Spoken", 6));
  EXPECT_EQ(std::tuple(lines[1].channel(), lines[1].text(), lines[1].voicefile().size()),
            std::tuple(kStage, "Typed", 0));
  // On such a map the player's own voice is played too, when its line flies.
  hearVoice(kStage, "own", 2048, role().id);
  settle();
  EXPECT_EQ(playing(), "own");
}

TEST_F(MapChatTest, HiddenLinesFlyAgainWhenTheBarComesBack) {
  enterMarsh();
  play("toggle uiscreenchat toggle_aorb on");
  // The flying lines depend on the strip: they vanish with it and return with it, and the toggle
  // is then off again.
  uichat::Instance().SetShow(false);
  EXPECT_FALSE(isShown("uiscreenchat"));
  uichat::Instance().SetShow(true);
  hear(kStage, "back");
  play("await uiscreenchat text_content: back\nexpect no [on]");
}

TEST_F(MapChatTest, WhatWaitsIsBoundedAndStaysWithItsMapAndRole) {
  enterMarsh();
  uiscreenchat& dialog = uiscreenchat::Instance();
  // Unloads the dialog first, so the lines pile up instead of starting to fly.
  const auto flood = [&] {
    dialog.Unload();
    for (int i = 0; i < 150; ++i) hear(kStage, "line" + std::to_string(i));
  };
  flood();
  // Of 150 waiting lines the newest 100 are kept, 50 to 149, so line50 is the first to start.
  dialog.SetShow(true);
  EXPECT_EQ(rows("uiscreenchat", "uilist_playchat", "text_content"),
            Texts{"<color=#FFFFFFFF>line50</color>"});
  flood();
  // Lines waiting for one role must not fly for the next.
  UIDlgSet::Instance().forgetRole();
  dialog.SetShow(true);
  EXPECT_EQ(inFlight(), 0);
  flood();
  // The same holds for a change of map: on the return nothing of the old pile may be left.
  play("map 1\nawait uimapinfo Willowbrook");
  enterMarsh();
  settle();
  EXPECT_EQ(inFlight(), 0);
}

}  // namespace zq
