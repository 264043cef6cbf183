/*
 * Feeds the player's skill data with server messages and checks what the client then knows: which
 * skill sits on which button, levels, tries, talents, marks, badges and statuses. Most tests begin
 * with grown(), a full set of data that replaces the former one, and go on with smaller answers
 * that change parts of it. Messages arrive through receive() or go straight to the handler. A
 * skill's level comes from its martial art, and a button holds one installed skill and at most one
 * variant kept aside, which is what the expected numbers rest on.
 */
#include "PlayerFightTest.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "login/ZQUserConfig.h"
#include "protocol/character_protocol.h"
#include "shared/ZQRPManager.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/uiplayerskillshow.h"

namespace zq {
namespace {

class PlayerSkillData : public PlayerFightTest {
 protected:
  // These overloads hide the one for StatusData in the base class, so the buff test below has to
  // name PlayerFightTest::fill. The arguments are handles, as there, and writes reach the message.
  static void fill(MartialartData data, int id, int level) {
    data.set_martialartid(id);
    data.set_level(level);
  }
  static void fill(IDLevelData data, int id, int level) {
    data.set_id(id);
    data.set_level(level);
  }
  static void fill(AdvanceTimeData data, int line, int tries) {
    data.set_advanceid(line);
    data.set_trytime(tries);
  }
  static void fill(InstallSkillData data, int skill, int leftCD) {
    data.set_skillid(skill);
    data.set_leftcd(leftCD);
  }
  // Chant I at level 3 and Bolt at level 4 are installed; Lob I is not.
  SkillDataNtfG2C grown() {
    SkillDataNtfG2C ntf;
    fill(ntf.add_martialart(), 2, 3);
    fill(ntf.add_martialart(), 4, 4);
    ntf.add_installskill().set_skillid(Cut);
    fill(ntf.add_installskill(), Chant1, 1500);
    ntf.add_installskill().set_skillid(Bolt);
    ntf.add_leftskill(Lob1);
    fill(ntf.add_talent(), 1, 2);
    fill(ntf.add_talent(), 2, 5);
    fill(ntf.add_advancetime(), 2, 1);
    return ntf;
  }
  static bool lit(int system, int id) { return ZQRPManager::Instance().checkCondition(system, id, true); }
};

TEST_F(PlayerSkillData, TheServersDataReplacesAllThatWasKnown) {
  SkillDataNtfG2C ntf = grown();
  ntf.add_installskill().set_skillid(Sweep);  // its martial art is missing
  ntf.add_leftskill(Charge);                  // it has no button
  fill(ntf.add_passiveskill(), 1, 2);
  player().onSkillDataNtfG2C(ntf);

  std::vector<int> buttons;
  for (int button = 1; button <= 6; ++button) buttons.push_back(player().getSkillIDByButton(button));
  // Sweep is refused for want of art 3 and leaves button 3 empty, while the skills after and
  // before it are installed as usual.
  EXPECT_EQ(buttons, (std::vector<int>{Cut, Chant1, 0, Bolt, 0, 0}));
  EXPECT_EQ(skills().getSkillData(Chant1)->getSkillLevel(), 3);
  EXPECT_EQ(skills().getLeftCD(Chant1), 1500);
  EXPECT_EQ(player().getUninstalledSkillList(), (std::map<int, int>{{4, Lob1}}));
  EXPECT_EQ(main().getPassiveSkillLevel(1), 2);
  EXPECT_EQ(player().getTalentLevel(2), 5);
  // A talent the server hasn't named counts as level 1, not 0.
  EXPECT_EQ(player().getTalentLevel(3), 1);
  EXPECT_EQ(player().getAdvanceTime(2), 1);
  EXPECT_EQ(logged("skill 30 has no level"), 1);
  EXPECT_EQ(logged("skill 70 has no advance row"), 1);
  EXPECT_EQ(control("uibattle", "button_skill2/image_skill").image(), "chant1");

  // The errors expected above are cleared, so that the queries below can be shown to log none of
  // their own.
  log.clear();
  // Lob has the 4 of its art without being installed. Cut and Charge have no art level to take and
  // count as 1, and skill 0, an empty button, as 0.
  for (const auto& [skill, level] : {std::pair<int, int>{Cut, 1}, {Lob, 4}, {Charge, 1}, {0, 0}})
    EXPECT_EQ(player().getSkillLevel(skill), level) << skill;
  EXPECT_EQ(logged("[ERR]"), 0);
}

TEST_F(PlayerSkillData, FightPowerWeighsArtsAdvancesAndTalents) {
  player().onSkillDataNtfG2C(grown());
  ZQConfig::Instance().listSkillFPCoef = {0.5, 3, 10};
  EXPECT_DOUBLE_EQ(player().getFightPower(), 7 * 0.5 + 2 * 3 + 7 * 10);
  ZQConfig::Instance().listSkillFPCoef = {0.5};
  // A missing coefficient counts as 1, so a short list gives 3.5 + 2 + 7 = 12.5.
  EXPECT_DOUBLE_EQ(player().getFightPower(), 7 * 0.5 + 2 + 7);
}

TEST_F(PlayerSkillData, TheLevelUpBadgeNeedsLevelExperienceAndRoomBelowTheServersLevel) {
  main().setSkillExp(UInt64(299));
  EXPECT_FALSE(player().getRedPoint());  // art 4 is cheap, but for level 40
  // Level 2 of art 2 needs player level 20 and 300 experience. The player has level 30, so the one
  // point from 299 to 300 decides.
  main().setSkillExp(UInt64(300));
  EXPECT_TRUE(player().getRedPoint());
  // The server's level caps the arts. At 1 there is no room above the present level, and the badge
  // goes out although the price is still covered.
  ZQGameClient::Instance().setServerLevel(1);
  EXPECT_FALSE(player().getRedPoint());
  const auto condition = ZQRPManager::Instance().getCondition(RPSystem::SkillLevelup, 2);
  // The same condition without the cap still holds, which shows that nothing but the server's
  // level put the badge out.
  EXPECT_TRUE(ZQPlayerSkill::checkSkillLevelupCondWithoutServerLevel(*condition, false));
}

TEST_F(PlayerSkillData, TheAdvanceBadgeNeedsTheMartialArtAndATryLeft) {
  EXPECT_FALSE(lit(RPSystem::SkillAdvance, 2));
  LevelupMartialartAckG2C levelUp;
  fill(levelUp.add_data(), 2, 2);
  receive(levelUp);
  EXPECT_TRUE(lit(RPSystem::SkillAdvance, 2));

  AdvanceSkillAckG2C failed;
  // A failed advance carries a new skill all the same. The client takes the count of tries from it
  // and leaves the skill alone.
  failed.set_ret(77);
  failed.set_skillid(Chant);
  fill(failed.mutable_advancetime(), 2, 2);
  failed.mutable_newskill().set_skillid(Chant1);
  receive(failed);
  EXPECT_TRUE(toast("unknown error"));
  EXPECT_EQ(player().getAdvanceTime(2), 2);
  EXPECT_EQ(player().getSkillIDByButton(2), Chant);
  // Two tries reach the limit of 2 in the row, so no further one is offered.
  EXPECT_FALSE(lit(RPSystem::SkillAdvance, 2));
}

TEST_F(PlayerSkillData, TheAdvanceBadgeWaitsForTheNextRowsItems) {
  const auto* next = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(Lob1);
  // Two pieces of item 3001, written into the loaded table because the row itself asks for none.
  const_cast<ZQCsvProSkillAdvance*>(next)->listINeedItem = {3001, 2};
  SkillDataNtfG2C data = grown();
  data.add_leftskill(Lob);
  receive(data);
  play("give 3001\nwait 0.2");
  // One of the two pieces isn't enough; the second, given below, lights the badge.
  EXPECT_FALSE(lit(RPSystem::SkillAdvance, next->iAdvanceID));
  play("give 3001\nwait 0.2");
  EXPECT_TRUE(lit(RPSystem::SkillAdvance, next->iAdvanceID));
}

TEST_F(PlayerSkillData, NothingOfARoleButItsMarksOutlivesItsActor) {
  SkillDataNtfG2C data = grown();
  data.set_open(1);
  receive(data);
  player().addSkillSetUserConfig(4);
  player().setAutoNormalAttack(true);
  player().reset();
  EXPECT_EQ(player().getMartialartLevel(2), 0);
  EXPECT_EQ(player().getUninstallSkillID(4), 0);
  // Back to the level that an unknown talent counts as.
  EXPECT_EQ(player().getTalentLevel(2), 1);
  EXPECT_EQ(player().getAdvanceTime(2), 0);
  EXPECT_FALSE(player().bFirstOpenSkillUI || player().isAutoNormalAttack());
  // The marks are kept for the user settings and not with the rest of the role's data, so reset()
  // leaves them.
  EXPECT_TRUE(player().hasSkillSetUserConfig(4));
}

TEST_F(PlayerSkillData, MarksOfAllRolesSurviveInTheUserSettings) {
  const std::string me = std::to_string(main().getID());
  // Roles are parted by bars, a role from its buttons by a colon, and buttons by semicolons. The
  // long ID is 2 to the power of 53 plus 1, which a double can't hold, so it shows whether IDs
  // stay whole integers. The other entries are malformed in different ways and must not keep the
  // good ones from loading.
  ZQUserConfig::Instance().setSkillSet("9007199254740993:6|bad|x:3|9:|" + me + ":4;?;5|1:2:3");
  player().loadSkillSetUserConfig();
  EXPECT_TRUE(player().hasSkillSetUserConfig(5));
  EXPECT_FALSE(player().hasSkillSetUserConfig(6));
  EXPECT_TRUE(player().getRedPoint());

  player().removeSkillSetUserConfig(4);
  player().addSkillSetUserConfig(6);
  player().saveSkillSetUserConfig();
  // Buttons 4 and ? are gone, 5 and the new 6 remain, and the other role's entry is written back
  // untouched. Malformed entries aren't saved.
  EXPECT_EQ(ZQUserConfig::Instance().getSkillSet(), me + ":5;6|9007199254740993:6");
}

TEST_F(PlayerSkillData, ALevelUpInstallsTheSkillOfANewArtAndKeepsAVariantAside) {
  LevelupMartialartAckG2C ack;
  fill(ack.add_data(), 5, 1);
  // A first level brings its skill along, and as button 5 is empty the skill is installed at once,
  // without the message that an art has risen.
  ack.add_skillid(Mend);
  receive(ack);
  EXPECT_EQ(player().getSkillIDByButton(5), Mend);
  EXPECT_FALSE(toast("has risen"));
  EXPECT_FALSE(uiplayerskillshow::Instance().IsShow());

  // A new message, since the lists of the old one would otherwise still be in it.
  ack = {};
  fill(ack.add_data(), 1, 3);
  fill(ack.add_data(), 4, 2);
  // Button 4 already holds Bolt, so Lob goes aside and marks the button. Charge has no button at
  // all and is added to the skills directly.
  ack.add_skillid(Lob);
  ack.add_skillid(Charge);
  receive(ack);
  EXPECT_TRUE(toast("has risen"));
  EXPECT_EQ(player().getSkillIDByButton(4), Bolt);
  EXPECT_EQ(skills().getSkillData(Bolt)->getSkillLevel(), 2);
  EXPECT_EQ(skills().getSkillData(Cut)->getSkillLevel(), 1) << "the normal attack has no levels";
  EXPECT_EQ(player().getUninstallSkillID(4), Lob);
  EXPECT_TRUE(player().hasSkillSetUserConfig(4));
  EXPECT_TRUE(skills().isMainSkill(Charge));
}

TEST_F(PlayerSkillData, AnAdvanceReplacesTheSkillWhereItIs) {
  SkillDataNtfG2C data = grown();
  data.add_leftskill(Lob);
  receive(data);
  AdvanceSkillAckG2C ack;
  ack.set_skillid(Lob);
  ack.mutable_newskill().set_skillid(Lob1);
  receive(ack);
  // Lob was aside and so is its successor; the installed Bolt on the same button isn't touched.
  EXPECT_EQ(player().getUninstallSkillID(4), Lob1);
  EXPECT_EQ(player().getSkillIDByButton(4), Bolt);

  ack.set_skillid(Chant1);
  fill(ack.mutable_newskill(), Chant, 700);
  player().onAdvanceSkillAckG2C(ack);
  EXPECT_EQ(player().getSkillIDByButton(2), Chant);
  EXPECT_EQ(skills().getLeftCD(Chant), 700);
  EXPECT_EQ(control("uibattle", "button_skill2/image_skill").image(), "chant");
  EXPECT_TRUE(toast("has advanced"));
}

TEST_F(PlayerSkillData, AChoiceSwapsTheVariantsOrFillsAnEmptyButton) {
  receive(grown());
  SelectSkillAckG2C ack;
  ack.set_skillid(Bolt);
  fill(ack.mutable_newskill(), Lob1, 900);
  player().onSelectSkillAckG2C(ack);
  EXPECT_EQ(player().getSkillIDByButton(4), Lob1);
  EXPECT_EQ(skills().getLeftCD(Lob1), 900);
  // The skill taken off the button becomes the variant aside, so the choice can be turned round
  // later.
  EXPECT_EQ(player().getUninstallSkillID(4), Bolt);

  ForgetSkillAckG2C forget;
  forget.add_skillid(Lob1);
  receive(forget);
  EXPECT_EQ(control("uibattle", "button_skill4/image_skill").image(), "skill:localization_skill_lock_3");
  // An old skill of 0 means that the button is empty. Bolt leaves the variants as it is installed,
  // or it would be listed twice.
  ack.set_skillid(0);
  fill(ack.mutable_newskill(), Bolt, 0);
  receive(ack);
  EXPECT_EQ(player().getSkillIDByButton(4), Bolt);
  EXPECT_TRUE(player().getUninstalledSkillList().empty());
}

TEST_F(PlayerSkillData, AResetTakesSkillsAwayAndGivesTheFirstOnesBack) {
  receive(grown());
  ResetSkillAckG2C ack;
  fill(ack.mutable_advancetime(), 2, 0);
  ack.add_remove_skillid(Chant1);
  ack.add_remove_skillid(Lob1);
  ack.add_installskill().set_skillid(Chant);
  player().addSkillSetUserConfig(4);
  receive(ack);
  EXPECT_EQ(player().getSkillIDByButton(2), Chant);
  EXPECT_EQ(player().getAdvanceTime(2), 0);
  EXPECT_EQ(player().getUninstallSkillID(4), 0);
  // With no variant left on button 4 there is nothing to choose, so its mark goes too. The Lob
  // that comes back below sets it again.
  EXPECT_FALSE(player().hasSkillSetUserConfig(4));

  ack = {};
  ack.add_leftskill(Lob);
  receive(ack);
  EXPECT_EQ(player().getUninstallSkillID(4), Lob);
  EXPECT_TRUE(player().hasSkillSetUserConfig(4));
}

TEST_F(PlayerSkillData, ATalentRisesOnlyOnSuccess) {
  LevelUpTalentAckG2C ack;
  fill(ack.mutable_talent(), 3, 6);
  // Any result but 0 is a failure, even though the message carries the new level. The same message
  // with 0 is taken.
  ack.set_ret(77);
  receive(ack);
  EXPECT_EQ(player().getTalentLevel(3), 1);
  ack.set_ret(0);
  receive(ack);
  EXPECT_EQ(player().getTalentLevel(3), 6);
}

TEST_F(PlayerSkillData, RequestsCarryTheirArgumentsAndTheFirstOpeningGoesOutOnce) {
  player().reqLevelupMartialart(2, true);
  player().reqLevelupMartialart(2);  // its price isn't known yet
  player().reqLevelupMartialart(3);
  player().reqSelectSkill(Lob, Bolt);
  player().reqSkillUIOpen();
  player().reqSkillUIOpen();
  settle();
  EXPECT_EQ(sent<LevelupMartialartReqC2G>().at(0).akey(), 1);
  EXPECT_EQ(sent<LevelupMartialartReqC2G>().at(1).akey(), 0);
  // The second request was held back for want of a price, so art 3 stands right after the first
  // one in the record.
  EXPECT_EQ(sent<LevelupMartialartReqC2G>().at(1).martialartid(), 3);
  EXPECT_EQ(sent<SelectSkillReqC2G>().at(0).skillid(), Lob);
  EXPECT_EQ(sent<SelectSkillReqC2G>().at(0).oldskillid(), Bolt);
  EXPECT_EQ(sent<SkillUIOpenReqC2G>().size(), 1u);

  SkillDataNtfG2C data = grown();
  receive(data);
  // An opening flag that the message doesn't set is read as not the first time, whatever the
  // client held before.
  EXPECT_FALSE(player().bFirstOpenSkillUI);
  data.set_open(1);
  receive(data);
  EXPECT_TRUE(player().bFirstOpenSkillUI);
}

TEST_F(PlayerSkillData, TheOfflineSwordmanAloneHasSkills) {
  // Starts again without the tables of these tests, which is why button 1 holds skill 1001 here
  // and not Cut.
  start();
  startUp();
  ZQConfig::Instance().bIsOffline = true;
  main().setProfession(EProfessionID::EProfessionID_Swordman);
  player().initSkillData();
  EXPECT_EQ(player().getSkillIDByButton(1), 1001);
  main().setProfession(EProfessionID::EProfessionID_Doctor);
  player().initSkillData();
  // Setting up the second profession also clears what the swordman got: his skill would otherwise
  // still be on the button.
  EXPECT_EQ(player().getSkillIDByButton(1), 0);
}

TEST_F(PlayerSkillData, BuffsMirrorTheServer) {
  ZQActor& wolf = monster(7, {12, 9});
  const ActorBuff& buffs = wolf.getActorBuff();
  addStatus(wolf, Frost, 9);
  StatusDataNtfG2C all;
  all.set_charid(Int64(7));
  StatusData might = all.add_statusdata();
  PlayerFightTest::fill(might, Might, 4.5, 3);
  might.set_numshield(2);
  might.set_damageshield(60);
  // A status without a row stands between two known ones, and must be skipped without losing Gag
  // behind it.
  PlayerFightTest::fill(all.add_statusdata(), 999, 1);
  PlayerFightTest::fill(all.add_statusdata(), Gag, 1);
  player().onStatusDataNtfG2C(all);
  const auto state = [&] {
    const ActorBuffData& buff = *buffs.getBuff(Might);
    return std::tuple(buff.getCount(), buff.getDuration(), buff.getShieldHit(), buff.getShieldHurt());
  };
  // The full list replaces the former one, so Frost, which it doesn't name, is gone with 9 seconds
  // left.
  EXPECT_FALSE(buffs.hasBuff(Frost));
  EXPECT_TRUE(buffs.hasBuff(Gag));
  EXPECT_EQ(state(), std::tuple(3, 4.5, 2, 60));

  UpdateStatusNtfG2C update;
  update.set_charid(Int64(7));
  PlayerFightTest::fill(update.mutable_statusdata(), Might, 8, 5);
  update.mutable_statusdata().set_numshield(1);
  update.mutable_statusdata().set_damageshield(20);
  player().onUpdateStatusNtfG2C(update);
  // An update sets the values and adds nothing: the count goes from 3 to 5 and not to 8, and the
  // shields fall to 1 and 20.
  EXPECT_EQ(state(), std::tuple(5, 8.0, 1, 20));

  RemoveStatusAckG2C removal;
  removal.set_charid(Int64(7));
  removal.set_statusid(Might);
  receive(removal);
  EXPECT_FALSE(buffs.hasBuff(Might));

  CharEffectFlagNtfG2C flags;
  flags.set_charid(Int64(7));
  // Unsigned, as bit 31 is the top bit of a 32 bit mask. The mask sets effects on its own, without
  // a status that would bring them.
  flags.set_effectmask(1u << 11 | 1u << 31);
  receive(flags);
  EXPECT_TRUE(wolf.isExistEffect(EStatusEffectType::Dizzy));
  EXPECT_FALSE(wolf.isExistEffect(EStatusEffectType::KnockDown));
}

TEST_F(PlayerSkillData, PassiveSkillsAreAddedThenUpdatedThenRemoved) {
  UpdatePassiveSkillNtfG2C ntf;
  ntf.set_charid(Int64(main().getID()));
  fill(ntf.add_add(), 1, 1);
  fill(ntf.add_add(), 2, 1);
  fill(ntf.add_update(), 1, 2);
  ntf.add_remove(2);
  receive(ntf);
  // Adding comes before updating, or skill 1 would end at 1, and before removing, or skill 2 would
  // stay. Both are new in the same message.
  EXPECT_EQ(main().getPassiveSkillLevel(1), 2);
  EXPECT_EQ(main().getPassiveSkillLevel(2), 0);
}

}  // namespace
}  // namespace zq
