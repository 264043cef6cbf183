/*
 * Tests the workshop screen, where living skills are raised and items are produced. The fixture
 * plays the server: one message brings energy and skill levels and opens the screen, another
 * reports a single raised level. The tests tap through the screen, then compare its panels, the
 * notifications and the requests. ZQProduce holds the levels apart from the screen, so they
 * outlast its closing and are dropped at a new login.
 */
#include "core/ZQGameManager.h"
#include "item/ItemTest.h"
#include "item/ZQProduce.h"
#include "item/uiproduce.h"
#include "login/ZQUserConfig.h"
#include "protocol/livingskill_protocol.h"

namespace zq {
namespace {

class ProduceTest : public ItemTest {
 protected:
  // These are skill ids, not rows: the list shows them as rows 0, 1 and 2.
  enum { Brewing = 4, QuickHands = 6, Mining = 8 };

  // A skill that is left out of the levels counts as level 0. The answer opens the screen even if
  // the test never called show().
  void open(int energy, const std::map<int, int>& levels) {
    LivingSkillInfoAckG2C ack;
    ack.set_activityvalue(energy);
    for (const auto& [id, level] : levels) {
      LivingSkillData skill = ack.add_livingskilllist();
      skill.set_livingskillid(id);
      skill.set_livingskilllevel(level);
    }
    receive(ack);
  }
  // A result other than 0 is a refusal, and the level that comes with it must not be taken over.
  void raised(int skill, int level, int result = 0) {
    LevelUpLivingSkillAckG2C ack;
    ack.set_result(result);
    ack.set_livingskillid(skill);
    ack.set_level(level);
    receive(ack);
  }
  void setSouls(int souls) { player.setVirtualCoin(eVirtualItemType::eVirtualItem_VirtualCoinSoul, souls); }
  static std::vector<std::string> texts(const std::string& group,
                                        std::initializer_list<const char*> children) {
    std::vector<std::string> all;
    EXPECT_TRUE(sees("uiproduce", group)) << group;
    for (const char* child : children) all.push_back(text("uiproduce", group + "/text_" + child));
    return all;
  }
  // In order: souls held, souls needed, money held, money needed.
  static std::vector<std::string> costs(const std::string& group) {
    return texts(group, {"contribution", "contributioncost", "money", "moneycost"});
  }
};

TEST_F(ProduceTest, AsksForTheLevelsOnceForEachRole) {
  uiproduce& screen = uiproduce::Instance();
  screen.show();
  EXPECT_EQ(requests<LivingSkillInfoReqC2G>().size(), 1u);
  // The request alone doesn't show the screen; it waits for the levels that open() delivers.
  EXPECT_FALSE(screen.IsShow());
  open(0, {{Brewing, 3}, {QuickHands, 1}});
  EXPECT_THAT(column("uiproduce", "uilist_skilllist", "text_skillname"),
              ElementsAre("Brewing", "Quick Hands", "Mining"));
  EXPECT_THAT(column("uiproduce", "uilist_skilllist", "text_skilllevel"),
              ElementsAre("Mastered", "Level 1", "Level 0"));
  // Closes the screen on another skill and tab, so that the next show() has to return to the first
  // skill and its level panel by itself.
  play(
      "tap uiproduce uilist_skilllist/2/toggle_chosen\ntap uiproduce toggle_produce\ntap uiproduce "
      "button_close");
  screen.show();
  EXPECT_THAT(texts("group_livingskillinfo", {"skillname", "skilllevel", "skilldescription"}),
              ElementsAre("Brewing", "Level 3", "Brews"));
  EXPECT_THAT(requests<LivingSkillInfoReqC2G>(), IsEmpty());

  // The levels belong to the role, so after a login they read 0 and the next show() asks again.
  ZQGameManager::Instance().resetWhenLogin();
  EXPECT_EQ(ZQProduce::Instance().getLivingSkillLevel(Brewing), 0);
  screen.show();
  EXPECT_EQ(requests<LivingSkillInfoReqC2G>().size(), 1u);
}

TEST_F(ProduceTest, RaisesASkillThatThePlayerCanPayFor) {
  // The next level costs 20 souls and 200 money, so the player is one short of each.
  setPurse(199);
  setSouls(19);
  open(0, {{Brewing, 1}});
  EXPECT_THAT(costs("group_livingskillinfo"), ElementsAre(red("19"), "20", red("199"), "200"));
  EXPECT_FALSE(sees("uiproduce", "group_livingskillinfo/group_lockinfo"));
  // With both short the general message comes; once the money is there, the message names the
  // souls.
  EXPECT_EQ(toldBy("tap uiproduce button_levelupliving"), "You can't pay for this level.");
  setPurse(200);
  EXPECT_EQ(toldBy("tap uiproduce button_levelupliving"), "You are short of souls.");
  setSouls(35);
  EXPECT_THAT(costs("group_livingskillinfo"), ElementsAre(white("35"), "20", white("200"), "200"));
  play("tap uiproduce button_levelupliving");
  EXPECT_THAT(requests<LevelUpLivingSkillReqC2G>(), ElementsAre("livingskillid: 4"));

  // The refusal carries level 2, yet the skill stays at 1.
  EXPECT_EQ(told([&] { raised(Brewing, 2, 1); }), "The workshop turned you away.");
  EXPECT_EQ(ZQProduce::Instance().getLivingSkillLevel(Brewing), 1);
  EXPECT_EQ(told([&] { raised(Brewing, 2); }), "Your skill has improved.");
  // Mining is at its top with level 1. The costs stay those of Brewing, since news of one skill
  // must not change which one is selected.
  raised(Mining, 1);
  EXPECT_THAT(costs("group_livingskillinfo"), ElementsAre(white("35"), "30", red("200"), "300"));
  EXPECT_THAT(column("uiproduce", "uilist_skilllist", "text_skilllevel"),
              ElementsAre("Level 2", "Level 0", "Mastered"));
  // At the top level both costs are 0 and the amounts lose their colour.
  raised(Brewing, 3);
  EXPECT_THAT(costs("group_livingskillinfo"), ElementsAre("35", "0", "200", "0"));
  EXPECT_EQ(toldBy("tap uiproduce button_levelupliving"), "This skill can't go any higher.");
}

TEST_F(ProduceTest, APassiveSkillShowsItsEffectsAndProducesNothing) {
  open(0, {});
  // The produce tab is open when the passive skill is chosen, so its panel and the switch itself
  // have to disappear.
  play("tap uiproduce toggle_produce\ntap uiproduce uilist_skilllist/1/toggle_chosen");
  EXPECT_FALSE(sees("uiproduce", "toggle_produce") || sees("uiproduce", "group_produceinfo") ||
               sees("uiproduce", "group_livingskillinfo"));
  EXPECT_TRUE(sees("uiproduce", "group_passiveskillinfo/group_lockinfo"));
  const auto effects = [] { return texts("group_passiveskillinfo", {"now", "next"}); };
  EXPECT_THAT(effects(), ElementsAre("Not learnt yet", HasSubstr("10 %")));
  // Level 2 is the last of this skill, so the next effect gives way to a remark.
  raised(QuickHands, 2);
  EXPECT_THAT(effects(), ElementsAre(HasSubstr("20 %"), "Mastered"));
  play("tap uiproduce uilist_skilllist/2/toggle_chosen");
  EXPECT_TRUE(sees("uiproduce", "toggle_produce"));
}

TEST_F(ProduceTest, ProducesTheOutputThatIsChosen) {
  const auto panel = [] {
    return texts("group_produceinfo", {"skilldescription", "needlevel", "needhuoli", "havehuoli"});
  };
  // The first formula needs 25 energy, so 24 is one too few, while level 2 is enough for it.
  open(24, {{Brewing, 2}});
  play("tap uiproduce toggle_produce");
  EXPECT_THAT(panel(), ElementsAre("Weak", white("1"), "25", red("24")));
  EXPECT_TRUE(control("uiproduce", "uilist_fomula/0/toggle_chosen").GetToggleOn());
  EXPECT_THAT(column("uiproduce", "uilist_rare", "text_name"), ElementsAre("Big Potion", "Ingot"));
  // The third formula needs level 3 and is marked as out of reach, though it can still be
  // selected.
  EXPECT_TRUE(sees("uiproduce", "uilist_fomula/2/image_unavailable") &&
              !sees("uiproduce", "uilist_fomula/1/image_unavailable"));
  EXPECT_EQ(toldBy("tap uiproduce button_do"), "You are short of energy.");
  play("energy 25\nwait 0.2\ntap uiproduce button_do");
  EXPECT_THAT(panel(), ElementsAre("Weak", white("1"), "25", white("25")));
  play("tap uiproduce uilist_fomula/2/toggle_chosen");
  EXPECT_THAT(panel(), ElementsAre("Strong", red("3"), "60", red("25")));
  // Level and energy both fall short here, and the level is reported first.
  EXPECT_EQ(toldBy("tap uiproduce button_do"), "Your skill is too low for this.");
  play("tap uiproduce uilist_fomula/1/toggle_chosen");
  // What the league and the levels bring redraws the list, and leaves the choice to the player.
  uiproduce::Instance().refreshLeague();
  raised(Brewing, 3);
  EXPECT_TRUE(control("uiproduce", "uilist_fomula/1/toggle_chosen").GetToggleOn());
  play("tap uiproduce button_do");

  // Nothing of this skill is unlocked, so nothing is selected.
  EXPECT_EQ(toldBy("tap uiproduce uilist_skilllist/2/toggle_chosen\ntap uiproduce button_do"), "");
  EXPECT_FALSE(sees("uiproduce", "group_produceinfo/text_skilldescription"));
  EXPECT_THAT(column("uiproduce", "uilist_rare", "text_name"), IsEmpty());
  // The outputs are those of rows 0 and 1, so an output's id doesn't follow its row. The refused
  // taps and the one without a selection sent nothing.
  EXPECT_THAT(requests<DoLivingSkillReqC2G>(), ElementsAre("outputid: 5", "outputid: 3"));
  DoLivingSkillAckG2C ack;
  ack.set_result(1);
  EXPECT_EQ(told([&] { receive(ack); }), "The workshop turned you away.");
}

TEST_F(ProduceTest, RemindsOfUnspentEnergyUnlessSwitchedOff) {
  // The reminder starts at 100 energy, so 99 is just below it.
  open(99, {});
  EXPECT_FALSE(sees("uiproduce", "image_redpoint"));
  play("energy 100\nwait 0.2");
  EXPECT_TRUE(sees("uiproduce", "image_redpoint"));
  play("tap uiproduce toggle_set");
  EXPECT_FALSE(sees("uiproduce", "image_redpoint") || ZQUserConfig::Instance().getCheckProduce());
  // Both the data and the screen are thrown away, so the switch that shows up again can only come
  // from the user's settings.
  ZQProduce::Instance().reset();
  uiproduce::Instance().Unload();
  open(100, {});
  EXPECT_TRUE(control("uiproduce", "toggle_set").GetToggleOn());
  EXPECT_FALSE(ZQProduce::Instance().getRedPoint());
  // Switching back brings the reminder at once, without a new report of the energy.
  play("tap uiproduce toggle_set");
  EXPECT_TRUE(ZQProduce::Instance().getRedPoint());
}

}  // namespace
}  // namespace zq
