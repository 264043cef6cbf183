// The helps that other features start, with the sample game's own rows, on the real dialogs.
#include "actor/ZQActorMain.h"
#include "core/core.enums.h"
#include "equip/uiequiprandompro.h"
#include "network/protocol.enums.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnermain.h"
#include "protocol/task_protocol.h"
#include "task/ZQNoviceManager.h"
#include "tests/equip/EquipTest.h"

namespace zq {
namespace {

// Each test brings about the situation that starts a help and then checks step, window and target
// together. The steps come from the game's rows, so a change there changes the numbers here.
class FeatureHelpsTest : public EquipTest {
 protected:
  static ZQNoviceManager& guide() { return ZQNoviceManager::Instance(); }

  // The step has outlasted a few frames, on this control.
  void expectHelp(int step, const std::string& dialog, const std::string& path) {
    // The paths are compared because the help must lie on this very control and not on one that
    // merely looks the same.
    settle();
    EXPECT_EQ(guide().nHelpID, step);
    EXPECT_TRUE(sees("uinovicehelp", "group_center"));
    EXPECT_TRUE(sees(dialog, path));
    EXPECT_EQ(guide().uiobjHelp->GetFullPath(), control(dialog, path).GetFullPath());
  }
};

TEST_F(FeatureHelpsTest, AFullBagLeadsToRecycling) {
  play("level 29\nwait 1");
  // Fills the bag while the level is still too low, so no help may start.
  for (int piece = 0; piece < EBagItemMaxCount::ZQ_BG_ITEM_INIT_NUM; ++piece) role().give(kRing, 1);
  settle();
  EXPECT_EQ(guide().nHelpID, 0);
  play("level 49\nguide 13001\nwait 1");
  // A help that is already running isn't replaced by the one for a full bag; only after it is
  // skipped does the next ring start step 675.
  give(kRing, 1);
  EXPECT_EQ(guide().nHelpID, 13001);
  guide().skipHelp();
  give(kRing, 1);
  expectHelp(675, "uimainsystembutton", "uilist_systembutton/[main_recycle]");
  // Forgets what was sent so far, so the check speaks of the next ring alone.
  server().forget();
  give(kRing, 1);
  EXPECT_TRUE(sent<StartNoviceHelpNtfC2G>().empty()) << "it is in sight already";
  // Closes the help. Another ring soon after must not bring it back, but one after a minute does.
  uibase::find("uimainsystembutton")->onTouchBeside();
  settle();
  give(kRing, 1);
  settle();
  EXPECT_FALSE(isShown("uinovicehelp"));
  client->wait(60);
  give(kRing, 1);
  expectHelp(675, "uimainsystembutton", "uilist_systembutton/[main_recycle]");
}

TEST_F(FeatureHelpsTest, TheFirstStarWithCommonSoulsPointsAtTheirSwitchOnce) {
  play("level 20\npartner 101\ngive 15201 7\ngive 15301 5\nwait 0.2");
  uipartnermain::Instance().show();
  uipartneradvance::Instance().showByPartnerID(101);
  settle();
  expectHelp(680, "uipartnerstar", "toggle_auto");
  // Once the switch has been used, one more soul must not start the step again.
  play("toggle uipartnerstar toggle_auto on\ngive 15301 1\nwait 0.5");
  EXPECT_EQ(guide().nHelpID, 0);
}

TEST_F(FeatureHelpsTest, TheFirstTooltipWithARecastPointsAtItsButton) {
  wear(kRiverSword, {{ECharAttr::CharAttr_Hit, 2}});
  open(uiequipmain::Strengthen);
  play("tap uiequipstrengthen button_item");
  expectHelp(694, "uiitemequipinfo", "button_2");
}

TEST_F(FeatureHelpsTest, TheFirstRecastPointsAtTheOrangeLine) {
  constexpr int kLines = 6;
  for (int orange = 0; orange < kLines; ++orange) {
    SCOPED_TRACE(orange);
    std::vector<Line> lines(kLines, {ECharAttr::CharAttr_Hit, 2});
    lines[orange].quality = EquipQualityType::EquipQuality_Orange;
    wear(kRiverSword, lines);
    uiequiprandompro::Instance().showPart(kWeapon);
    settle();
    // The variable remembers that the help was given, so it is cleared for each round; otherwise
    // only the first would show it.
    ZQActorMain::Instance().setPlayerVariable(EActorMainVarIndex::EquipRecastGuide, 0);
    play("tap uiequiprandompro button_recast");
    expectHelp(740 + 2 * orange, "uiequiprandompro", "uilist_oldpro/" + std::to_string(orange));
  }
}

TEST_F(FeatureHelpsTest, ABreakThroughWithoutItsMaterialPointsAtTheFirstSource) {
  wear(kIronSword);
  grow(kWeapon, {.strengthen = 10});
  // The whetstones are there but the material for the break-through isn't, so the touch opens the
  // list of sources and the help points at its first row.
  give(kWhetstone, 10);
  open(uiequipmain::Strengthen);
  play("tap uiequipstrengthen button_breakthrough");
  expectHelp(780, "uiitemsource", "uilist_source/0");
}

TEST_F(FeatureHelpsTest, AnIdleNoviceIsShownTheMainTask) {
  play("level 11\ntasks\ntask 13001\nwait 0.5");
  // Nothing is touched from here on, since the help comes only to a player who stays idle; 25
  // seconds is the limit for it to appear.
  ASSERT_TRUE(client->waitUntil(25, [] { return isShown("uinovicehelp"); }));
  expectHelp(1, "uitaskarea", "group_maintask");
}

}  // namespace
}  // namespace zq
