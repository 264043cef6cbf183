// Tables with gaps, twins and zeros.
#include "PartnerTest.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerequip.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnerstoryattr.h"
#include "support/GameTables.h"

namespace {

class PartnerTablesTest : public PartnerTest {
 protected:
  PartnerTablesTest() {
    static const std::string game = packTablesOverSample(
        "partner",
        {{"partner/partnerstar",
          "iStarLevel,iProfessional,iAddStarCost,iSummonCost,iQuality,iSkillNum\n"
          "1,1,0,0,4,0\n1,1,0,0,2,0\n1,101,0,0,0,9\n2,101,0,0,0,9\n"},
         {"partner/partneradvanced", "iPartnerID,iLevel,listIEquip\n101,0,15111;15151\n"},
         {"item/itemcompose", "iID,listINeedItems,listINeedItemCounts\n15111,15151;0;15151,2;9;3\n"},
         {"partner/partnerstory", "iID,iSubID,strName,listIPartnerID\n1,2,Second,101\n1,1,First,102\n"}});
    start(game);
  }
};

TEST_F(PartnerTablesTest, MissingRowsAndShortListsShowAsEmpty) {
  EXPECT_EQ(roster().getQuality(1, 1), 4) << "the first of two rows";
  join(Bram, 20);
  join(Sable, 20);
  give(Scrap);
  EXPECT_THAT(partner(Bram).getSkill(), ElementsAre(42003, 42004));
  EXPECT_THAT(partner(Sable).getSkill(), IsEmpty());
  setTeam({Bram, Sable});
  EXPECT_FALSE(partner(Bram).getIsShowRedTip() || partner(Sable).getIsShowRedTip());

  uipartnermain::Instance().show();
  uipartneradvance::Instance().showByPartnerID(Bram);
  EXPECT_EQ(control("uipartnerstar", "slider_soulstone").slider(), 1) << "a star that costs nothing";
  EXPECT_EQ(text("uipartneradvance", "group_equip06/text_name"), "Closed Slot");
  play(
      "tap uipartneradvance button_right\ntap uipartneradvance button_advance\ntap uipartnerstar "
      "button_star\nwait 3");
  EXPECT_THAT(sent<PartnerAdvancedReqC2G>(), IsEmpty());
  EXPECT_THAT(sent<PartnerAddStarReqC2G>(), IsEmpty());
  play("tap uipartneradvance button_close\ntap uipartnermylist button_right");
  EXPECT_EQ(text("uipartnermylist", "uilist_list/0/text_progress"), "");
}

TEST_F(PartnerTablesTest, AMaterialNamedTwiceCountsAgainstWhatTheFirstLeaves) {
  join(Bram);
  give(Scrap, 4);
  uipartnerequip::Instance().show(Bram, 1);
  play("tap uipartnerequip button_use\ntap uipartnerequip button_compose");
  EXPECT_THAT(column("uipartnerequip", "uilist_mat", "text_num"), ElementsAre("4/2", red("2/3")));
  EXPECT_TRUE(toast("You need more of this material."));
}

TEST_F(PartnerTablesTest, TheOrderOnTheScreenLeavesAStorysFirstRowAlone) {
  join(Bram);
  give(SableSoul, 50);
  uipartnerstoryattr::Instance().show(1);
  EXPECT_THAT(column("uipartnerstoryattr", "uilist_story", "text_storyname"), ElementsAre("Second", "First"));
  EXPECT_EQ(ZQPartnerStoryManager::Instance().getStoryByID(1)->getCsv()->strName, "First");
}

}  // namespace
