// Tables with gaps, twins and zeros.
#include "PartnerTest.h"
#include "core/ZQConstants.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerequip.h"
#include "partner/uipartnerlottery.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnerstoryattr.h"
#include "partner/uipartnertask.h"
#include "support/GameTables.h"

namespace zq {
namespace {

// Starts the sample game with a few partner and item tables replaced by faulty ones. The
// constructor does it because it runs before SetUp, which logs in.
class PartnerTablesTest : public PartnerTest {
 protected:
  PartnerTablesTest() {
    // Static, so the tables are packed once and shared by the tests of this class. Star 1 of
    // profession 1 stands there twice. Bram's star rows promise up to nine skills, Sable has no
    // star rows, and Bram's equipment list names two items for six slots. One recipe has the same
    // material twice with an id of 0 between, and one source lacks its parameter.
    static const std::string game = packTablesOverSample(
        "partner",
        {{"partner/partnerstar",
          "iStarLevel,iProfessional,iAddStarCost,iSummonCost,iQuality,iSkillNum\n"
          "1,1,0,0,4,0\n1,1,0,0,2,0\n1,101,0,0,0,9\n2,101,0,0,0,9\n3,101,0,0,0,3\n"},
         {"partner/partneradvanced", "iPartnerID,iLevel,listIEquip\n101,0,15111;15151\n"},
         {"item/itemcompose", "iID,listINeedItems,listINeedItemCounts\n15111,15151;0;15151,2;9;3\n"},
         {"item/itemsource", "iID,iType,strButtonName,listIParam\n15,4,Dungeon,12\n15,3,Dungeon,\n"},
         {"partner/partnerlottery", "iID,iCostType,iCost,strIcon\n1,3,70,icon_gold\n"},
         {"partner/partnertask", "iID,strName,fTime,iPartnerNum\n1,At Once,0,1\n"},
         {"partner/partnerstory", "iID,iSubID,strName,listIPartnerID\n1,2,Second,101\n1,1,First,102\n"}});
    start(game);
  }
};

TEST_F(PartnerTablesTest, MissingRowsAndShortListsShowAsEmpty) {
  EXPECT_EQ(roster().getQuality(1, 1), 4) << "the first of two rows";
  join(Bram, 20);
  join(Sable, 20);
  give(Scrap);
  // The row asks for more skills than Bram has, so the list ends at the two that exist. Sable,
  // without a row, has none.
  EXPECT_THAT(partner(Bram).getSkill(), ElementsAre(42003, 42004));
  EXPECT_THAT(partner(Sable).getSkill(), IsEmpty());
  setTeam({Bram, Sable});
  EXPECT_FALSE(partner(Bram).getIsShowRedTip() || partner(Sable).getIsShowRedTip());

  uipartnermain::Instance().show();
  uipartneradvance::Instance().showByPartnerID(Bram);
  // With a cost of 0 there is no ratio to work out, and the bar counts as full.
  EXPECT_EQ(control("uipartnerstar", "slider_soulstone").slider(), 1) << "a star that costs nothing";
  // The equipment row ends after two items, so the sixth slot has nothing to name.
  EXPECT_EQ(text("uipartneradvance", "group_equip06/text_name"), "Closed Slot");
  play("tap uipartneradvance button_right");
  play("tap uipartneradvance button_advance");
  play("tap uipartnerstar button_star");
  play("wait 3");
  // Neither advancing nor adding a star may reach the server from tables like these, even though
  // the star costs nothing.
  EXPECT_THAT(sent<PartnerAdvancedReqC2G>(), IsEmpty());
  EXPECT_THAT(sent<PartnerAddStarReqC2G>(), IsEmpty());
  play("tap uipartneradvance button_close\ntap uipartnermylist button_right");
  EXPECT_EQ(text("uipartnermylist", "uilist_list/0/text_progress"), "");
}

TEST_F(PartnerTablesTest, AStarThatOpensNoSkillTellsWhatItRaised) {
  // From star 2 to 3 the promised number of skills goes from 9 to 3. Both are beyond the two that
  // Bram has, so no new skill may be announced, while the raised values still are.
  const ClientPartnerData bram = join(Bram, 20, 2);
  PartnerAddStarAckG2C ack;
  ack.mutable_partnerdata().copy(bram);
  ack.mutable_partnerdata().set_star(3);
  receive(ack);
  EXPECT_FALSE(sees("uipartnerstarsuccess", "group_skill"));
  EXPECT_TRUE(sees("uipartnerstarsuccess", "uilist_pro/3/text_pronew"));
}

TEST_F(PartnerTablesTest, AMaterialNamedTwiceCountsAgainstWhatTheFirstLeaves) {
  join(Bram);
  // The recipe wants 2 and then 3 of the same scrap. The first takes 2 of the 4 held, so the
  // second row has 2 left for 3 and turns red. Checked one by one, both would seem to be met by 4.
  // The material with id 0 gets no row.
  give(Scrap, 4);
  uipartnerequip::Instance().show(Bram, 1);
  play("tap uipartnerequip button_use\ntap uipartnerequip button_compose");
  EXPECT_THAT(column("uipartnerequip", "uilist_mat", "text_num"), ElementsAre("4/2", red("2/3")));
  EXPECT_TRUE(toast("You need more of this material."));
}

TEST_F(PartnerTablesTest, ALockedDungeonAmongTheSourcesLeadsNowhere) {
  join(Bram);
  // Slot 2 holds the scrap, which has two sources: a dungeon that is still locked, and a row
  // without a parameter, which shows neither a name nor a lock.
  uipartnerequip::Instance().show(Bram, 2);
  play("tap uipartnerequip button_use\ntap uipartnerequip uilist_source/0/button_source");
  EXPECT_THAT(column("uipartnerequip", "uilist_source", "text_sourcename"), ElementsAre("Sunken Mill", ""));
  EXPECT_TRUE(sees("uipartnerequip", "uilist_source/0/image_lock"));
  EXPECT_FALSE(sees("uipartnerequip", "uilist_source/1/image_lock"));
}

TEST_F(PartnerTablesTest, AnExpeditionThatTakesNoTimeIsFinishedAtOnce) {
  join(Bram);
  uipartnertask::Instance().SetShow(true);
  // The list of running expeditions is open while this one starts and ends, so it has to cope with
  // a duration of 0.
  play("toggle uipartnertask toggle_tasking on");
  ZQPartnerTaskManager::Instance().reqPartnerTaskAccept(1, {Bram});
  play("wait 2.5\ntoggle uipartnertask toggle_finish on");
  EXPECT_THAT(column("uipartnertask", "uilist_taskfinish", "text_taskname"), ElementsAre("At Once"));
}

TEST_F(PartnerTablesTest, TheOrderOnTheScreenLeavesAStorysFirstRowAlone) {
  // Second names Bram, who has joined, while First names Sable, of whom only souls are held.
  join(Bram);
  give(SableSoul, 50);
  uipartnerstoryattr::Instance().show(1);
  EXPECT_THAT(column("uipartnerstoryattr", "uilist_story", "text_storyname"), ElementsAre("Second", "First"));
  // The table and the screen both have sub-row 2 on top, yet the story itself must still answer
  // with sub-row 1.
  EXPECT_EQ(ZQPartnerStoryManager::Instance().getStoryByID(1)->getCsv()->strName, "First");
}

TEST_F(PartnerTablesTest, ALotteryForGoldTakesNoBoundGoldAndOneWithoutARowDoesNothing) {
  give(ZQConstants::LockGoldItemID, 100);
  // Gives or takes the difference, so that the role holds exactly 69 whatever it started with: one
  // less than the price of 70. The 100 bound gold must not make up for it.
  give(ZQConstants::GoldItemID, 69 - role().gold);
  uipartnerlottery& cards = uipartnerlottery::Instance();
  cards.SetShow(true);
  EXPECT_EQ(text("uipartnerlottery", "text_coin1"), red("x 70"));
  // The second card has no row in the table, so its tap does nothing. The wait below outlasts the
  // animation, after which a draw would have been sent.
  play("tap uipartnerlottery button_card1\ntap uipartnerlottery button_card2");
  EXPECT_TRUE(toast("You are short of gold."));
  client->wait(3);
  EXPECT_THAT(sent<PartnerLotteryReqC2G>(), IsEmpty());
  give(ZQConstants::GoldItemID, 1);
  EXPECT_TRUE(cards.canPlay(1));
}

}  // namespace
}  // namespace zq
