/*
 * Takes the partner team into a dungeon and checks the actors that stand for it there. A test
 * makes partners join, sets the team, calls enterDen() and then compares actors with the roster's
 * records or lets them fight. The actors exist only inside, so the order matters.
 */
#include "PartnerTest.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPartner.h"
#include "core/ZQGameString.h"
#include "ectype/ZQEctypeManager.h"
#include "partner/uipartnermain.h"
#include "skill/ActorSkill.h"

namespace zq {
namespace {

class PartnerDungeonTest : public PartnerTest {
 protected:
  void enterDen() { play("map 3\nawait uimapinfo Wolf Den\nwait 3"); }
  // Position counts in the list of partners in the dungeon, not in the team as it was set. Call it
  // after enterDen(), since the actor found is dereferenced unchecked.
  static ZQActorPartner& actor(int position) {
    return static_cast<ZQActorPartner&>(
        *ZQActorManager::Instance().findActorByID(roster().getOfflinePartner().at(position)));
  }
};

TEST_F(PartnerDungeonTest, TheBattleTeamComesAlongAsItsRecordsHaveIt) {
  const ClientPartnerData lark = join(Lark, 12, 6);
  join(Bram, 3);
  join(Sable);
  // Moss hasn't joined, so two of three come along. Bram is at position 0 although Lark was named
  // first.
  setTeam({Lark, Moss, Bram});
  enterDen();
  ASSERT_EQ(roster().getOfflinePartner().size(), 2u);
  EXPECT_EQ(actor(0).getCsvID(), Bram);
  EXPECT_GT((actor(0).getPos() - actor(1).getPos()).length(), 1);
  EXPECT_EQ(std::tuple(actor(1).getLevel(), actor(1).getStarNum(), actor(1).getHP()),
            std::tuple(12, 6, lark.maxhp()));
  EXPECT_EQ(actor(1).getAttr(ECharAttr::CharAttr_MagicAttack),
            partner(Lark).getAttr(ECharAttr::CharAttr_MagicAttack));

  const ZQActor& wolf = *ZQEctypeManager::Instance().addLevelMonster(312, 1, 0, 14, 14);
  roster().addThreatId(wolf.getID());
  EXPECT_EQ(roster().getThreatTarget(), &wolf);
  roster().reset();
  EXPECT_THAT(roster().getOfflinePartner(), IsEmpty());
  EXPECT_EQ(roster().getThreatTarget(), nullptr);
}

TEST_F(PartnerDungeonTest, APartnerPrefersTheSkillsThatItsStarsHaveUnlocked) {
  join(Bram, 20, 1);
  join(Sable, 20, 3);
  setTeam({Bram, Sable});
  enterDen();
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  ZQActor& wolf = *ZQEctypeManager::Instance().addLevelMonster(312, 1, 0, pos.fX + 2, pos.fY);
  // Enough health to outlast the fight, and with its AI off the wolf doesn't strike back.
  wolf.setHPMax(1'000'000);
  wolf.setHP(1'000'000);
  wolf.getActorAI()->setEnabled(false);
  roster().addThreatId(wolf.getID());
  std::set<int> cast;
  // The condition is never true, so this runs for the full 15 seconds and notes every skill seen
  // cooling down.
  client->waitUntil(15, [&] {
    for (const int position : {0, 1})
      for (int skill = 42003; skill <= 42006; ++skill)
        if (actor(position).getActorSkill().isCD(skill)) cast.insert(skill);
    return false;
  });
  EXPECT_THAT(cast, ElementsAre(42003, 42005, 42006));
  EXPECT_LT(wolf.getHP(), 1'000'000);
}

TEST_F(PartnerDungeonTest, OneWhoFellRisesWhenTheServerTakesThePrice) {
  play("partnerteam 101 102\nwait 0.2");
  enterDen();
  actor(0).setHP(0);
  actor(1).setHP(0);
  // The first try lacks the price and must leave the health at 0. After the gift the second raises
  // Sable alone.
  roster().reqPartnerSingleEctypeRelive(Sable);
  EXPECT_TRUE(toast("You are short of bound gold."));
  EXPECT_EQ(actor(1).getHP(), 0);
  give(3, 10);
  roster().reqPartnerSingleEctypeRelive(Sable);
  EXPECT_TRUE(toast("Your partner is back on its feet."));
  EXPECT_EQ(actor(1).getHP(), partner(Sable).getMaxHP());
  EXPECT_EQ(actor(0).getHP(), 0);
}

TEST_F(PartnerDungeonTest, TheTeamCanBeEditedInsideWithAWarning) {
  // The same taps outside give no warning; inside there is one, but the dialog still opens.
  uipartnermain::Instance().show();
  play("tap uipartnermylist button_team\ntap uipartnerteam button_close");
  EXPECT_TRUE(isSilent());
  enterDen();
  uipartnermain::Instance().show();
  play("tap uipartnermylist button_team");
  EXPECT_TRUE(toast(gameText("uipartnerteam_inectype")));
  EXPECT_TRUE(isShown("uipartnerteam"));
}

}  // namespace
}  // namespace zq
