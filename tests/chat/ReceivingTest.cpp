/*
 * Follows what arrives from the server into the chat history, the notices and the bubbles above
 * actors. Tests send a message, or hand it to its handler directly, let the client run, and then
 * check the newest line, the windows or the voice being played. Some durations are tested by
 * waiting to just before and just after their end, so those waits depend on each other and on the
 * configured times. BubbleTest clears the scene first so that its lists hold only what a test puts
 * there.
 */
#include <filesystem>

#include "ChatTest.h"
#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "ai/ZQMonsterAI.h"
#include "chat/uichatbubble.h"
#include "core/ZQConfig.h"
#include "login/ZQUserConfig.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/relation_protocol.h"
#include "relation/ZQFriend.h"

namespace zq {

using ReceivingTest = ChatTest;

TEST_F(ReceivingTest, ALineKeepsWhatTheServerSaysOfItsSender) {
  const RecSayNtfG2C msg = SampleChat::lineOf(std::int64_t{1} << 60 | 1, kWhisper, "Psst");
  // The message is a handle on shared contents: values set through data show up in msg, although
  // msg is const and data looks like a copy. Sending msg afterwards therefore carries them all.
  ChatMsgData data = msg.data();
  data.set_recerid(Int64(std::int64_t{88}));
  data.set_recername("Heron");
  data.set_sex(1);
  data.set_honor(2);
  data.set_bubble(302);
  data.set_headframe(102);
  data.set_headexpression(203);
  data.set_chatbullet(402);
  server().send(msg);
  settle();
  const ZQChatData& line = newest();
  // The sender's id is 2^60 + 1, which a double would round. The other ids are looked up: head
  // expression 203 becomes head_hat, and frame 102 brings its own size of 110 by 120.
  EXPECT_EQ(std::tie(line.iSenderID, line.iRecerID, line.strName, line.strRecerName, line.strContent),
            std::tuple(std::int64_t{1} << 60 | 1, 88, "Rook", "Heron", "Psst"));
  EXPECT_EQ(std::tie(line.iChannel, line.iSex, line.iLevel, line.iHonor, line.bSystem),
            std::tuple(kWhisper, 1, 12, 2, false));
  EXPECT_EQ(line.getImageHead(), "head_hat");
  EXPECT_EQ(line.getImageHeadFrame(), ZQChatData::Images("frame_gold", "frame_gold_top"));
  EXPECT_EQ(line.getImageHeadFrameSize(), std::pair(110.0, 120.0));
  EXPECT_EQ(line.getImageBubble(), ZQChatData::Images("bubble_plum", "bubble_plum_top"));
  EXPECT_EQ(line.getBulletColor(), "E0452BFF");

  // Bubble 999 has no entry, and no frame, head or bullet is set, so each getter falls back to its
  // default. The default bubble depends on who speaks, as the player's own line shows.
  const RecSayNtfG2C unknown = SampleChat::lineOf(kLinnet, kStage, "Hello");
  unknown.data().set_bubble(999);
  const ZQChatData& plain = hear(unknown);
  EXPECT_EQ(plain.getImageHead(), "chathead11");
  EXPECT_EQ(plain.getImageHeadFrameSize(), std::pair(96.0, 96.0));
  EXPECT_EQ(plain.getImageBubble().first, "chat:bubble_other");
  EXPECT_EQ(plain.getBulletColor(), "FFFFFFFF");
  EXPECT_EQ(hear(kStage, "Mine", role().id).getImageBubble().first, "chat:bubble_self");
}

TEST_F(ReceivingTest, TheHistoryHolds1001LinesAndTheirVoices) {
  // Starts from an empty history, so the voice line and the 1000 lines after it make exactly 1001.
  chat().forgetRole();
  const int first = hearVoice(kWorld, "first").nChatUID;
  const std::string file = ZQChat::getVoiceFullPath(*newest().nVoiceID);
  for (int i = 0; i < 1000; ++i) chat().addChatData(std::to_string(i), kSys, true);
  EXPECT_EQ(chat().getChatDataByID(first)->strContent, "first");
  EXPECT_TRUE(std::filesystem::exists(file));

  // One line more pushes out the oldest together with its voice file. If the first line has id n,
  // n + 1 is now the oldest, n + 1001 the newest, and n + 1002 hasn't been given out.
  const std::string lastFile = ZQChat::getVoiceFullPath(*hearVoice(kWorld, "last").nVoiceID);
  EXPECT_EQ(chat().getChatHistory().size(), 1001);
  EXPECT_FALSE(chat().getChatDataByID(first));
  EXPECT_EQ(chat().getChatDataByID(first + 1)->strContent, "0");
  EXPECT_FALSE(chat().getChatDataByID(first + 1002));
  EXPECT_FALSE(std::filesystem::exists(file));

  // Forgetting the role deletes the lines and the voice files that are left, but the numbering
  // goes on. An id kept from the old role can't match a line of the next one.
  chat().forgetRole();
  EXPECT_FALSE(std::filesystem::exists(lastFile));
  EXPECT_FALSE(chat().getChatDataByID(first + 1001));
  EXPECT_EQ(hear(kWorld, "next role").nChatUID, first + 1002);
}

TEST_F(ReceivingTest, SystemMessagesGoToEveryPlaceThatTheyName) {
  const std::pair<int, const char*> places[] = {{ESystemMsgType::EMsgType_Screen, "uinotification"},
                                                {ESystemMsgType::EMsgType_Scrollbar, "uinotificationscroll"},
                                                {ESystemMsgType::EMsgType_BigScreen, "uinotificationhuge"},
                                                {ESystemMsgType::EMsgType_Board, "uinotificationboard"},
                                                {ESystemMsgType::EMsgType_Messagebox, "uimessageboxconfirm"},
                                                {ESystemMsgType::EMsgType_BoardLeft, "uiboardleft"},
                                                {ESystemMsgType::EMsgType_Top, "uinotificationtop"},
                                                {ESystemMsgType::EMsgType_OnlyChat, "uichat"},
                                                {ESystemMsgType::EMsgType_OnlyChatMain, "uichatmain"}};
  openWindow("System");
  for (const auto& [flag, dialog] : places) {
    const std::string text = "News" + std::to_string(flag);
    play("proclaim " + std::to_string(flag) + " " + text + "\nwait 0.5");
    // Each text is looked for in all the places, so a message that also turns up where it wasn't
    // sent fails as well.
    for (const auto& [otherFlag, other] : places)
      EXPECT_EQ(HeadlessUI::shows(screen(other), text), otherFlag == flag) << dialog << " and " << other;
  }

  // Several places are named at once. Both chat flags together must make a single line that
  // neither window hides, which is why its id is just one above the newest before it.
  SystemMsgNtfM2C msg;
  msg.set_type(ESystemMsgType::EMsgType_OnlyChat | ESystemMsgType::EMsgType_OnlyChatMain |
               ESystemMsgType::EMsgType_BigScreen | ESystemMsgType::EMsgType_Board |
               ESystemMsgType::EMsgType_Messagebox);
  msg.set_channel(kLeague);
  msg.set_text("<b>War</b>");
  msg.set_time(5);
  const int before = newest().nChatUID;
  chat().onSystemMsgNtfM2C(msg);
  const ZQChatData& line = newest();
  EXPECT_EQ(
      std::tie(line.nChatUID, line.iChannel, line.strContent, line.bHiddenuichat, line.bHiddenuichatmain),
      std::tuple(before + 1, kLeague, "<b>War</b>", false, false));
  EXPECT_EQ(control("uinotificationboard", "text_count").GetText(), "5");
  // The time of 5 counts in seconds: after 4 the large notice still stands, after 6 it is gone. By
  // then the message box has closed too.
  play("wait 4\nscreen uinotificationhuge\nexpect War\nwait 2\nscreen uinotificationhuge\nexpect no War");
  EXPECT_FALSE(isShown("uimessageboxconfirm"));
}

TEST_F(ReceivingTest, BroadcastsAndHornsAreAlsoNotices) {
  SystemChatAckM2C msg;
  // One message serves as both a toast and a system line in the history. The horn in turn gets a
  // strip of its own, apart from that of the scrollbar message.
  msg.mutable_data().set_channel(EChatChannel::EChatChannel_Broadcast);
  msg.mutable_data().set_text("The gates open");
  server().send(msg);
  EXPECT_TRUE(toast("The gates open"));
  EXPECT_TRUE(newest().bSystem);
  ScrollbarAckM2C bar;
  bar.set_text("Rain tonight");
  server().send(bar);
  play("says Rook Horn Fresh fish\nawait uinotificationscroll2 Rook calls: Fresh fish");
  play("await uinotificationscroll Rain tonight");
}

TEST_F(ReceivingTest, NothingIsSeenOrHeardOfAPlayerOnTheBlackList) {
  play("blacklist Rook\nwait 0.2");
  openWindow("World");
  hear(kHorn, "Rude horn", kRook);
  hearVoice(kLeague, "Rude voice", 2048, kRook);
  client->wait(0.5);
  // The line is still recorded in the history. The black list only keeps it from the screen, the
  // notices and the voice player.
  EXPECT_EQ(newest().strContent, "Rude voice");
  EXPECT_FALSE(HeadlessUI::shows(HeadlessUI::Instance().screenText(), "Rude"));
  EXPECT_EQ(device().playing, "");

  DeleteBlackAckG2C ack;
  ack.set_playerid(Int64(kRook));
  // Only a successful answer takes a player off the list. After one that says the entry doesn't
  // exist, Rook is still blocked.
  ack.set_result(EFriendDeleteResult::eFriendDelete_NotExist);
  ZQFriend::Instance().onDeleteBlackAckG2C(ack);
  EXPECT_TRUE(ZQFriend::Instance().isBlackList(kRook));
  ack.set_result(EFriendDeleteResult::eFriendDelete_Success);
  ZQFriend::Instance().onDeleteBlackAckG2C(ack);
  hearVoice(kLeague, "Sorry", 2048, kRook);
  client->wait(0.5);
  EXPECT_EQ(bubbles(), Texts{"Sorry"});
  EXPECT_EQ(playing(), "Sorry");

  RelationListNtfG2C list;
  // Relation 3 is the black list and relation 1 is not, so the list received here blocks Linnet
  // and leaves Rook free.
  for (const auto& [player, relation] : {std::pair(kLinnet, 3), std::pair(kRook, 1)}) {
    RelationData data = list.add_relationlist();
    data.set_playerid(Int64(player));
    data.set_relation(relation);
  }
  ZQFriend::Instance().onRelationListNtfG2C(list);
  EXPECT_TRUE(ZQFriend::Instance().isBlackList(kLinnet));
  EXPECT_FALSE(ZQFriend::Instance().isBlackList(kRook));
}

TEST_F(ReceivingTest, TheSwitchesAreStoredAndTwoChannelsAtMostComeBackSpeaking) {
  ZQUserConfig& stored = ZQUserConfig::Instance();
  chat().setChannelShow(kCamp, false);
  chat().setVoiceShow(kWorld, true);
  chat().saveSetting();
  EXPECT_EQ(stored.getChatChannelSetting(), "1;0;1;1;1;1;1;1;1;1;1;1;");
  // The stored text may hold more than two speaking channels: here the first, third and fourth.
  // After the reset only the first two of them, the first and third, come back on.
  EXPECT_EQ(stored.getVoiceChannelSetting(), "1;0;1;1;0;0;0;0;0;0;0;0;");
  // Covers damaged settings: an empty entry and one left out at the end keep the default of shown,
  // while x counts as 0. Hence 1;1;0;0 and then ones.
  stored.setChatChannelSetting(";;x;0");
  chat().reset();
  chat().saveSetting();
  EXPECT_EQ(stored.getChatChannelSetting(), "1;1;0;0;1;1;1;1;1;1;1;1;");
  EXPECT_EQ(stored.getVoiceChannelSetting(), "1;0;1;0;0;0;0;0;0;0;0;0;");
}

TEST_F(ReceivingTest, GainsAreToldInChatAndOnlyRareOnesInTheStrip) {
  openWindow("Person");
  // Waiting for the experience, the last gain given, makes sure that the earlier ones have been
  // told too. Without it the two checks that something is absent from the strip could pass too
  // early.
  play(R"(give 201 3
          give 10002
          give 10 65
          await uichatmain 65 experience
          expect You gain 3 x Copper Ore.
          expect Riverlight Sword
          screen uichat uilist_content
          expect Riverlight Sword
          expect no Copper Ore
          expect no experience)");
}

// Runs after the common setup has made the client and the scene. It sends two villagers out of
// sight and settles, so a test can compare the whole list of bubbles with what it caused itself.
class BubbleTest : public ChatTest {
 protected:
  void SetUp() override {
    ChatTest::SetUp();
    // The villagers' chatter isn't wanted here.
    ExitSightNtfG2C exit;
    for (const std::int64_t npc : {4102, 4103}) exit.add_charid(Int64(npc));
    server().send(exit);
    settle();
  }
  // The result is dereferenced without a check, so the id must belong to an actor in sight.
  static ZQActor& actor(std::int64_t id) { return *ZQActorManager::Instance().findActorByID(id); }
};

TEST_F(BubbleTest, AnActorHasOneBubbleWhichLastsItsTime) {
  // Lines said in chat last 2 seconds here, other bubbles 5. The different times show which
  // setting each kind obeys.
  ZQConfig::Instance().fChatBubbleDuration = 2;
  ZQConfig::Instance().fBubbleDuration = 5;
  hear(kStage, "One");
  hear(kStage, "Two");
  // Neither the player's own line nor one from an actor who isn't in sight adds to the list. Of
  // Linnet's two lines the second replaces the first.
  hear(kStage, "Mine", role().id);
  hear(kStage, "Far away", 999);
  actor(kRook).addChatBubble("Squeak", std::nullopt, true);
  EXPECT_TRUE(uichatbubble::Instance().exist(kLinnet));
  client->wait(1.5);
  EXPECT_EQ(bubbles(), Texts{"Two"});
  // Three replaces Two after 1.5 seconds and starts its own 2 seconds. It is therefore still there
  // at 3, when Two would have ended, and gone at 4. Squeak, added at 0, outlasts both and is gone
  // at 5.5.
  hear(kStage, "Three");
  client->wait(1.5);
  EXPECT_EQ(bubbles(), Texts{"Three"});
  client->wait(1);
  EXPECT_EQ(bubbles(), Texts{});
  EXPECT_FALSE(uichatbubble::Instance().exist(kLinnet));
  EXPECT_EQ(rows("uichatbubble", "uilist_petbubble", "text_bubble"), Texts{"Squeak"});
  client->wait(1.5);
  EXPECT_EQ(rows("uichatbubble", "uilist_petbubble", "text_bubble"), Texts{});
}

TEST_F(BubbleTest, ABubbleLeavesWithItsActorAndItsItemServesTheNext) {
  hear(kStage, "Farewell");
  settle();
  // Remembers how many items the list has made. Rook's bubble must take over the one that Linnet
  // left, so the count stays the same and the item traces Rook.
  const int items = control("uichatbubble", "uilist_bubble").GetListItemCount();
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(kLinnet));
  server().send(exit);
  settle();
  EXPECT_EQ(bubbles(), Texts{});
  hear(kStage, "Alone", kRook);
  settle();
  EXPECT_EQ(control("uichatbubble", "uilist_bubble/[Alone]").traced(), kRook);
  EXPECT_EQ(control("uichatbubble", "uilist_bubble").GetListItemCount(), items);
}

TEST_F(BubbleTest, AHeadExpressionShowsWithinItsRangeAndTime) {
  const auto begin = [this](int id) {
    ShowHeadBubbleBeginG2C msg;
    msg.set_playerid(Int64(kLinnet));
    msg.set_id(id);
    server().send(msg);
    client->wait(0.3);
  };
  const auto shown = [] { return sees("uichatbubble", "uilist_headexpression/0/image_bubble"); };
  // An id without an entry must not even create a list item.
  begin(999);
  EXPECT_EQ(control("uichatbubble", "uilist_headexpression").GetListItemCount(), 0);
  // The name contains a tag and an expression code. In the chat line the angle brackets become
  // full-width and a space breaks up the code, so neither can take effect there.
  actor(kLinnet).setName("<b>(cry)Linnet");
  begin(501);
  EXPECT_EQ(std::tie(newest().iChannel, newest().strContent), std::tuple(kStage, "＜b＞( cry)Linnet waves."));
  const HeadlessControl& image = control("uichatbubble", "uilist_headexpression/0/image_bubble");
  EXPECT_EQ(image.image(), "wave_1");
  EXPECT_EQ(image.frameSeconds, (std::vector{0.25, 0.5, 0.125}));
  // The range only hides the picture; its time goes on. Hidden at 1.3 seconds, it is back at 2.8
  // and gone for good at 3.5, counted from the begin message.
  ZQConfig::Instance().fUIHeadExpressionDist = 1;
  client->wait(1);
  EXPECT_FALSE(shown());
  ZQConfig::Instance().fUIHeadExpressionDist = 30;
  client->wait(1.5);
  EXPECT_TRUE(shown());
  client->wait(0.7);
  EXPECT_FALSE(shown());

  // Here the end message, not the time, takes the picture away, and it does so at once.
  begin(502);
  EXPECT_TRUE(shown());
  ShowHeadBubbleEndNtfG2C end;
  end.set_playerid(Int64(kLinnet));
  chat().onShowHeadBubbleEndNtfG2C(end);
  EXPECT_FALSE(shown());
}

// Uses the plain fixture, because BubbleTest would send villagers away.
TEST_F(ReceivingTest, VillagersAndMonstersTalkInBubbles) {
  ZQActor& maren = *ZQActorManager::Instance().findNpcByCsvID(102);
  // She talks only now and then, when the player comes close.
  for (int visit = 0; visit < 10 && bubbles().empty(); ++visit)
    play("world 12.5 6.5\nwait 2\nworld 15.5 6.5\nwait 2");
  ASSERT_EQ(bubbles().size(), 1);
  EXPECT_TRUE(bubbles()[0] == "You look like you walked all night." ||
              bubbles()[0] == "The well is sweet this year.");
  EXPECT_EQ(control("uichatbubble", "uilist_bubble/0").traced(), maren.getID());

  play("map 3\nawait uimapinfo Wolf Den\nwait 3\naddmonster 315 22\nwait 1");
  const ZQActor* warden = ZQActorManager::Instance().findMonsterByCsvID(315);
  ASSERT_TRUE(warden && warden->getActorAI());
  warden->getActorAI()->doSpeak(120);
  // The monster's line lasts about 3 seconds: it is still there after 2.8 and gone after 3.4.
  client->wait(2.8);
  EXPECT_EQ(bubbles(), Texts{"The mist will have you."});
  client->wait(0.6);
  EXPECT_EQ(bubbles(), Texts{});
}

}  // namespace zq
