/*
 * Tests the league's red packets: the order and state of the rows, giving out and picking up, the
 * floating button with its queue, the detail view and the chat lines. Messages from the server are
 * built by hand and heard by the client, which updates the packet singleton and the windows. The
 * state of a packet is a set of flags, and the tests mix them to see which one decides the row.
 */
#include "RelationTest.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "protocol/league_protocol.h"
#include "relation/ZQRedPacket.h"
#include "shared/ZQRPManager.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

// Flags that can be joined. kPicked contains kOpen, and a packet can be picked and empty at once,
// so a test for open alone doesn't tell whether there is still something to pick.
constexpr int kInit = 0, kOpen = ERedPackageState::ERedPackage_Open,
              kPicked = kOpen | ERedPackageState::ERedPackage_HadPickUp,
              kEmpty = ERedPackageState::ERedPackage_Empty;

class RedPacketTest : public RelationTest {
 protected:
  static ZQRedPacket& packets() { return ZQRedPacket::Instance(); }
  // The owner's name carries markup and the index: the markup has to come out as full-width
  // brackets, and the index tells the rows apart.
  static RedPacketBase packet(int index, int state, std::int64_t owner = kLinnet, int kind = 1) {
    RedPacketBase base;
    base.set_index(index);
    base.set_state(state);
    base.set_ownerid(Int64(owner));
    base.set_ownername("<b>" + std::to_string(index));
    base.set_csvid(kind);
    return base;
  }
  // The answer with the whole list, which replaces what the window showed. giveOut is the notice
  // of newly given packets, which feeds the chat and the button.
  void list(const std::vector<RedPacketBase>& all) {
    LeagueGetRedPacketListAckM2C ack;
    for (const RedPacketBase& one : all) ack.add_list(one);
    hear(ack);
  }
  void giveOut(const std::vector<RedPacketBase>& all) {
    LeagueGetSendRedPacketNtfM2C ntf;
    for (const RedPacketBase& one : all) ntf.add_redpacks(one);
    hear(ntf);
  }
  static std::vector<int> order() {
    std::vector<int> indexes;
    for (const RedPacket& one : packets().listAllPackets) indexes.push_back(one.index);
    return indexes;
  }
  static std::string lastLine() { return ZQChat::Instance().getChatHistory().back()->strContent; }
};

TEST_F(RedPacketTest, OwnPacketsLeadThenThoseToPickAndEachShowsItsGroup) {
  leaveUnanswered<PickupRedPacketReqC2M>();
  // Own packets come first, the one still to give out (8) before the empty one (7). Of the others,
  // those to pick lead by index, 5 before 6 although 6 is sent first. Then follow 4, not given out
  // yet, 3, already picked, and the empty ones, 1 and 2.
  list({packet(1, kEmpty | kPicked), packet(2, kEmpty), packet(3, kPicked), packet(4, kInit),
        packet(6, kOpen), packet(5, kOpen), packet(7, kEmpty, role().id), packet(8, kInit, role().id)});
  EXPECT_EQ(order(), (std::vector{8, 7, 5, 6, 4, 3, 1, 2}));
  // Row numbers follow the order above: in the league's list, row 2 is packet 4, row 3 is packet 3
  // and row 4 is packet 1. Packet 1 is picked and empty, and empty wins.
  for (const char* path :
       {"uilist_my/0/group_stay", "uilist_my/1/group_open", "uilist_leauge/0/group_open",
        "uilist_leauge/2/group_stay", "uilist_leauge/3/group_check", "uilist_leauge/4/group_nothing"})
    EXPECT_TRUE(sees("uiredpacketmain", path)) << path;
  EXPECT_FALSE(sees("uiredpacketmain", "uilist_leauge/3/group_open"));
  EXPECT_EQ(text("uiredpacketmain", "uilist_leauge/1/text_name"), "＜b＞6");
  act("tap uiredpacketmain uilist_leauge/1/group_open/button_get");
  EXPECT_EQ(last<PickupRedPacketReqC2M>(), "index: 6");

  // The answer holds only index and state, so the 100 shown in the row must come from what the
  // client already knew of packet 6.
  PickupRedPacketAckM2C picked;
  picked.mutable_info().mutable_base().set_index(6);
  picked.mutable_info().mutable_base().set_state(kEmpty);
  hear(picked);
  EXPECT_EQ(text("uiredpacketmain", "uilist_leauge/1/group_nothing/text_money"), "100");

  // The row that showed number 5 is used again.
  list({packet(9, kOpen, kLinnet, 77)});
  act("tap uiredpacketmain uilist_leauge/0/group_open/button_get");
  EXPECT_EQ(sent<PickupRedPacketReqC2M>().size(), 1);
  EXPECT_EQ(text("uiredpacketmain", "uilist_leauge/0/group_open/text_money"), "");
}

TEST_F(RedPacketTest, OpeningClearsTheDotAndGivingOutOpensThePacket) {
  packets().setMsgMyRedPacketRP(true);
  const auto condition = ZQRPManager::Instance().getCondition(RPSystem::LeagueRedPacket, 1);
  ASSERT_TRUE(condition);
  EXPECT_TRUE(condition->needs.check(*condition, false));
  // Opening the window by its number reads the news: the condition behind the dot held before and
  // no longer does.
  ZQOpenUIAction::Instance().openUI(19004);
  settle();
  EXPECT_FALSE(condition->needs.check(*condition, false));
  act("tap uiredpacketmain uilist_my/0/group_stay/button_giveout");
  EXPECT_TRUE(toast("Your red packet is out."));
  EXPECT_TRUE(sees("uiredpacketmain", "uilist_my/0/group_open"));

  // Puts a packet of the test's own making into the client's list. After the refusal its row has
  // to stay as it was instead of turning to open.
  list({packet(3, kInit, role().id)});
  act("tap uiredpacketmain uilist_my/0/group_stay/button_giveout");
  EXPECT_TRUE(sees("uiredpacketmain", "uilist_my/0/group_stay")) << "the server refuses this one";
}

TEST_F(RedPacketTest, TheButtonPicksInOrderAndALinkTakesItsPacketOutOfTheQueue) {
  leaveUnanswered<PickupRedPacketReqC2M>();
  // Packet 5 is of kind 77 and gets no chat line, so the last line is still the one of packet 4,
  // ending in the link to it.
  giveOut({packet(4, kOpen, kLinnet, 2), packet(5, kOpen, kLinnet, 77)});
  EXPECT_EQ(lastLine(),
            "＜b＞4 gives out a red packet: For a rare find " + ZQLinkManager::createRedPacket(4).richtext);
  giveOut({packet(6, kOpen)});
  // Looking at packet 5 through its link takes it out of the queue. The button then goes from 4 to
  // 6 and closes, having nothing left.
  packets().reqPickUpByLook(5);
  act("tap uiredpacketbutton button_open");
  EXPECT_EQ(last<PickupRedPacketReqC2M>(), "index: 4");
  act("tap uiredpacketbutton button_open");
  EXPECT_EQ(last<PickupRedPacketReqC2M>(), "index: 6");
  EXPECT_FALSE(isShown("uiredpacketbutton"));
}

TEST_F(RedPacketTest, TheButtonStaysTenSecondsAfterTheLastNoticeAndTakesItsQueueAlong) {
  giveOut({packet(4, kOpen)});
  // The second notice starts the ten seconds anew: at about 15.5 seconds the button is still
  // there, 9.5 after that notice, and a second later it is gone.
  client->wait(6);
  giveOut({packet(5, kOpen)});
  client->wait(9.5);
  EXPECT_TRUE(isShown("uiredpacketbutton"));
  client->wait(1);
  EXPECT_FALSE(isShown("uiredpacketbutton"));
  // An empty notice adds no packet, so a tap would ask for 4 or 5 if the old queue had outlived
  // the button.
  giveOut({});
  act("tap uiredpacketbutton button_open");
  EXPECT_TRUE(sent<PickupRedPacketReqC2M>().empty());
}

TEST_F(RedPacketTest, TheDetailCountsWhatIsGoneAndForgetsTheLastShare) {
  const auto detail = [this](int left, int cash, const char* picker) {
    LeagueGetRedPacketInfoAckM2C ack;
    RedPacketInfo info = ack.mutable_info();
    info.set_base(packet(1, kPicked));
    info.set_leftnum(left);
    info.set_leftcash(cash);
    RedPacketRecord record = info.add_record();
    record.set_playername(picker);
    record.set_cash(35);
    hear(ack);
    std::string shown;
    // Adds only labels that are visible, each closed by a semicolon. A label that is shown but
    // blank leaves a lone semicolon, while a hidden one leaves nothing.
    for (const char* label : {"youget", "moneyopen", "moneytotal", "numopen", "numtotal", "numtotal_nothing"})
      if (const std::string name = std::string("text_") + label; sees("uiredpacketget", name))
        shown += text("uiredpacketget", name) + ";";
    return shown;
  };
  // The window counts what is gone, not what is left. With 3 of 4 shares and 65 of 100 left, it
  // shows 35 and 1. The player's own share of 35 appears only when Heron is the picker and must be
  // blank again in the second answer. The third packet is empty without a share for the player, so
  // just the total of 4 remains.
  EXPECT_EQ(detail(0, 0, "Heron"), "35;100;100;4;4;");
  EXPECT_EQ(detail(3, 65, "Rook"), ";35;100;1;4;");
  EXPECT_EQ(detail(0, 0, "Rook"), "4;");
  EXPECT_EQ(column("uiredpacketget", "uilist_benefit", "text_name"), Texts{"Rook"});
}

TEST_F(RedPacketTest, AnEmptiedPacketIsToldInTheLeaguesChannel) {
  PickupRedPacketEndNtfM2C ntf;
  ntf.set_redpckowner("Linnet");
  ntf.set_numbers(4);
  ntf.set_totallockgold(100);
  // A time of 0 yields no words at all, which is why the expected line reads "gone in .".
  ntf.set_usetime(0);
  ntf.set_bestname("<b>Rook");
  ntf.set_getlockgold(61);
  hear(ntf);
  EXPECT_EQ(lastLine(),
            "The red packet of Linnet, 4 shares of 100, was gone in . ＜b＞Rook got the most: 61.");
  EXPECT_EQ(ZQChat::Instance().getChatHistory().back()->iChannel, EChatChannel::EChatChannel_League);
}

}  // namespace
}  // namespace zq
