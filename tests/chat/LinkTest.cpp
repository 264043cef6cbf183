/*
 * Checks chat links from both ends: builders must turn items, pets, places and invitations into
 * exact rich text, and onTextLinkClick must turn an address back into a request, a walk, a window
 * or a refusal. Clicks go through the fixture, which hands over the address and then lets the
 * client run, so a test can look at what the server received or what is on screen. Map links take
 * the longest path, since a change of line is asked for only after the walk. The last test leaves
 * addresses aside and follows the stored answers about another player.
 */
#include "ChatTest.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQLinkManager.h"
#include "equip/ZQEquipMain.h"
#include "league/ZQLeague.h"
#include "login/ZQLogin.h"
#include "pet/ZQPetData.h"
#include "protocol/gameworld_protocol.h"
#include "support/Bag.h"
#include "world/uibigminimap.h"

namespace zq {

class LinkTest : public ChatTest {
 protected:
  static ZQLinkManager& links() { return ZQLinkManager::Instance(); }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  // Hands the address straight to the handler, then runs the client so that answers and walking
  // can take effect. With 0 seconds a test sees what the click did by itself.
  void click(const std::string& url, double seconds = 0.2) {
    links().onTextLinkClick(url);
    client->wait(seconds);
  }
  // This is 2^64 - 59. It fits neither a signed 64-bit number, where it would read -59, nor a
  // double, so a detour through either would change the digits compared below.
  static constexpr std::uint64_t kGuid = 18446744073709551557u;
};

TEST_F(LinkTest, AnItemLinkNamesAndColoursItsItem) {
  const std::string address = "item:" + std::to_string(role().id) + ":18446744073709551557";
  EXPECT_EQ(links().createLinkItem(stackOf(201, 1, kGuid))->richtext,
            "<a href=" + address + ">[Copper Ore]</a>");
  EXPECT_FALSE(links().createLinkItem(stackOf(987654)));
  ItemData sword = stackOf(10002, 1, kGuid);
  EXPECT_EQ(links().createLinkItem(sword)->richtext,
            "<color=#C080FFFF><a href=" + address + ">[Riverlight Sword]</a></color>");
  sword.add_skill();
  // The +7 comes from the strengthening of the weapon slot, not from the item. The sword itself
  // only gains a skill, which adds the word Gifted.
  PartChangeNtfG2C strengthened;
  EquipPartInfo part = strengthened.add_parts();
  part.set_part(EquipPart::Equip_Weapon);
  part.set_strengthen(7);
  ZQEquipMain::Instance().onPartChangeNtfG2C(strengthened);
  EXPECT_EQ(links().createLinkItem(sword)->text, "[Gifted Riverlight Sword +7]");
}

TEST_F(LinkTest, TheOtherBuilders) {
  play("map 1 2\nwait 3\ntap uichat button_openchatmain\ntap uichatmain button_expression\nwait 0.2");
  // The loop below treats a missing link as empty text. A place keeps two decimals in its address
  // but shows whole numbers, so 12.50 and 4.50 read (12, 4). With id 999 a window or day question
  // gives no link, while an activity still gives one with an empty name.
  const std::pair<std::optional<ChatLink>, std::string> cases[] = {
      {links().createLinkCoord(), "<a href=map:1:12.50:4.50:1:20001:101>[Willowbrook (12, 4)]</a>"},
      {links().createAutoteam(std::int64_t{1} << 60, 30, 40),
       "<a href=team:1152921504606846976:30:40>[Join the hunt]</a>"},
      {links().createUI(35, 7), "<a href=ui:35:7>[Help build]</a>"},
      {links().createUI(1), "<a href=ui:1>[Bag]</a>"},
      {links().createUI(999), ""},
      {links().createLeagueQuestion(4), "<a href=leaguequestion:4>[Answer]</a>"},
      {links().createDayQuestion(1, 20, 300),
       "Who knows this one? <a href=dayquestion:1:20:300>Who keeps the ferry in the marsh?</a>"},
      {links().createDayQuestion(999, 20, 300), ""},
      {links().createActivity(999), "<a href=activity:999>[]</a>"},
      {links().createRedPacket(6), "<a href=redpacket:6>[Open the red packet]</a>"}};
  for (const auto& [link, richtext] : cases) EXPECT_EQ(link ? link->richtext : "", richtext);

  ZQPetData pet{ClientPetData()};
  pet.clientPetData.set_dbid(UInt64(kGuid));
  pet.clientPetData.set_name("Fox");
  pet.clientPetData.set_seniority(2);
  pet.clientPetData.set_quality(3);
  pet.clientPetData.set_strengthlvl(4);
  EXPECT_EQ(links().createPet(pet).richtext, "<color=#4DA6FFFF><a href=pet:" + std::to_string(role().id) +
                                                 ":18446744073709551557>[II Fox +4]</a></color>");
}

TEST_F(LinkTest, ItemAndPetLinksAskWithWholeIdsOrNotAtAll) {
  // The kind is unknown, or a number is missing, empty or not plain digits. None of these may send
  // a request, which the counts of 1 below prove.
  for (const char* broken : {"", "foo:1", "item", "item:5", "item:x:6", "item:5:1e9", "pet:5:", "pet::6"})
    click(broken);
  // The extra field at the end is ignored. The player ids here are 2^60 + 1 and 2^60 + 3, which a
  // double can't hold.
  click("item:1152921504606846977:18446744073709551557:9");
  click("pet:1152921504606846979:18446744073709551557");
  ASSERT_EQ(sent<CatPlayerItemReqC2G>().size(), 1);
  EXPECT_EQ(sent<CatPlayerItemReqC2G>()[0].playerid().value(), 1152921504606846977);
  EXPECT_EQ(sent<CatPlayerItemReqC2G>()[0].itemguid().bits(), kGuid);
  ASSERT_EQ(sent<CatPlayerPetReqC2G>().size(), 1);
  EXPECT_EQ(sent<CatPlayerPetReqC2G>()[0].playerid().value(), 1152921504606846979);
  EXPECT_EQ(sent<CatPlayerPetReqC2G>()[0].petguid().bits(), kGuid);
  EXPECT_TRUE(toast("an unknown error"));
}

TEST_F(LinkTest, AnotherPlayersPieceIsShownWithoutButtonsOrComparison) {
  play("wear 10001\nwait 0.3");
  // No link is clicked: the answer alone opens the window. The worn Iron Sword is there as the
  // piece that a comparison would show.
  CatPlayerItemAckG2C ack;
  ack.set_itemdetail(stackOf(10002, 1, kGuid));
  server().send(ack);
  play("await uiitemequipinfo Riverlight Sword\nexpect no Iron Sword\nexpect no button_1");
}

TEST_F(LinkTest, AMapLinkWalksThereAndThenChangesTheLine) {
  const ZQVector2 start = player().getPos();
  for (const char* broken :
       {"map:1:8.5", "map:999:8.5:11.5:0:1:100", "map:1:1e300:11.5:0:1:100", "map:1:nan:3"})
    click(broken, 1);
  EXPECT_EQ(player().getPos(), start);

  // The second click replaces the first before its walk ends, and the line that the first one
  // named is dropped with it.
  click("map:1:30.50:11.50:1:20001:101");
  click("map:1:8.50:11.50:0:10001:100", 8);
  EXPECT_LT((player().getPos() - ZQVector2{8.5, 11.5}).length(), 1);
  for (const char* elsewhere : {"map:1:8.5:11.5:2:2051:102", "map:1:8.5:11.5:2:2.9:102"}) click(elsewhere, 1);
  click("map:1:5.50:11.50:1", 4);
  EXPECT_LT((player().getPos() - ZQVector2{5.5, 11.5}).length(), 1);
  EXPECT_TRUE(sent<SwitchMapReqC2G>().empty());

  // Shortly after the click nothing has been asked yet. The request follows the walk and takes its
  // id and server from the last two fields of the address.
  click("map:1:12.50:11.50:2:30001:102");
  EXPECT_TRUE(sent<SwitchMapReqC2G>().empty());
  client->wait(8);
  ASSERT_EQ(sent<SwitchMapReqC2G>().size(), 1);
  EXPECT_EQ(sent<SwitchMapReqC2G>()[0].mapid(), 30001);
  EXPECT_EQ(sent<SwitchMapReqC2G>()[0].serverid(), 102);
}

TEST_F(LinkTest, TheLinesThatAMapLinkAsksForOpenNoListAndBringNobodyBack) {
  leaveUnanswered<SwitchMapReqC2G>();
  const auto listed = [] { return control("uibigminimap", "uilist_line").rowCount(); };
  uibigminimap::Instance().SetShow(true);
  click("map:1:8.5:11.5:2:30001:102", 9);
  EXPECT_EQ(sent<SwitchMapReqC2G>().size(), 1u);
  // The link needs the lines only for itself, so the open map window must not fill its list. The
  // button does fill it.
  EXPECT_EQ(listed(), 0);
  play("tap uibigminimap button_line\nwait 0.2");
  EXPECT_EQ(listed(), 3);

  // Keeps a list of lines to deliver by hand. The second click's question stays open until the
  // player is on map 2; the answer then comes too late and must not send another SwitchMapReqC2G.
  const StageListAckM2C lines(ZQLogin::Instance().msgStageList);
  leaveUnanswered<StageListReqC2G>();
  click("map:1:8.5:11.5:2:30001:102", 1);
  play("map 2\nwait 1");
  receive(lines);
  EXPECT_EQ(sent<SwitchMapReqC2G>().size(), 1u);
}

TEST_F(LinkTest, TheGamesOwnLinksOpenAndLead) {
  click("ui:abc");
  click("myitem:202");
  play("screen uiiteminfo\nexpect Iron Ore");
  click("npc:103", 0.5);
  EXPECT_TRUE(player().isMoving());
  click("npc", 0);
  click("ui:1:abc");
  EXPECT_TRUE(isShown("uipackage"));
}

TEST_F(LinkTest, RefusalsAreTold) {
  ZQLeague::Instance().iQuestionID = 4;
  // Looks for the words right after the click, then waits 5 seconds so that a toast is gone before
  // the next case looks for the same words. The level case that expects none depends on this.
  const auto tells = [this](const std::string& url, const std::string& words) {
    click(url, 0);
    const bool told = toast(words);
    client->wait(5);
    return told;
  };
  // The role is level 30: 31 to 40 lies above, 20 to 29 below, and 30 to 30 shows that both ends
  // of the range count.
  EXPECT_TRUE(tells("team:5:31:40", "other levels"));
  EXPECT_TRUE(tells("team:5:20:29", "other levels"));
  EXPECT_FALSE(tells("team:5:30:30", "other levels"));
  EXPECT_TRUE(tells("leaguequestion:3", "That question has passed."));
  EXPECT_TRUE(tells("leaguequestion", "That question has passed."));
  click("leaguequestion:4");
  play("screen uimessagebox\nexpect The quiz is at the bonfire.");
  ZQLeague::Instance().bQuestionEnd = true;
  EXPECT_TRUE(tells("leaguequestion:4", "The quiz is over."));
}

TEST_F(LinkTest, LookingAtAPlayerNeverShowsTheLastOnesEquipment) {
  CatPlayerBaseInfoAckG2C near;
  near.mutable_baseinfo().set_playerid(Int64(kLinnet));
  // The two kinds of base answer differ. After the G2C one the client goes on to ask for the
  // equipment; after the M2C one further down it doesn't, so the equipment request is counted just
  // once.
  server().on<CatPlayerBaseInfoReqC2G>([&](const auto&) { server().send(near); });
  server().on<CatPlayerEquipInfoReqC2G>([](const auto&) {
    CatPlayerEquipInfoAckG2C ack;
    ack.mutable_equip().add_EquipItems(stackOf(10002));
    server().send(ack);
  });
  links().reqCatPlayerBaseInfo(kLinnet);
  client->wait(0.5);
  EXPECT_EQ(links().msgCatPlayerEquipInfo.equip().EquipItems()[0].itemid(), 10002);

  CatPlayerBaseInfoAckM2C far;
  far.mutable_baseinfo().set_name("Far");
  server().on<CatPlayerBaseInfoReqC2G>([&](const auto&) { server().send(far); });
  links().reqCatPlayerBaseInfo(77);
  // A new request clears both stored answers at once, before anything comes back. Otherwise the
  // new player could be shown with the old equipment.
  EXPECT_FALSE(links().msgCatPlayerBaseInfo);
  EXPECT_FALSE(links().msgCatPlayerEquipInfo);
  links().onCatPlayerEquipInfoAckG2C(CatPlayerEquipInfoAckG2C());  // a late one, of the last player
  links().reqCatPlayerPartner(77, 3);
  client->wait(0.5);
  EXPECT_EQ(links().msgCatPlayerBaseInfo.name(), "Far");
  EXPECT_FALSE(links().msgCatPlayerEquipInfo);
  EXPECT_EQ(sent<CatPlayerBaseInfoReqC2G>().back().playerid().value(), 77);
  ASSERT_EQ(sent<CatPlayerEquipInfoReqC2G>().size(), 1);
  EXPECT_EQ(sent<CatPlayerEquipInfoReqC2G>()[0].playerid().value(), kLinnet);
  EXPECT_EQ(sent<CatPlayerPartnerReqC2G>().at(0).partnerid(), 3);
}

}  // namespace zq
