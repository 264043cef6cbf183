/*
 * Plays through the dialogs that raise a pet: strengthening, stars, feeding and rebirth. Each
 * fixture names its dialog to RaisingTest, which then taps and reads by paths inside it. The pet
 * comes from the sample server, and a test changes the server's record and calls update() to bring
 * the change to the screen. The cases watch the order of refusals, prices at and just below the
 * limit, and taps that come while an answer is still due. For rebirth they also cover the
 * questions asked before a roll or a good pet is lost.
 */
#include "PetTest.h"
#include "core/ZQConstants.h"
#include "pet/uipetmain.h"
#include "pet/uipetstar.h"
#include "pet/uiuseexpitem.h"
#include "support/GameTables.h"

namespace zq {
namespace {

using testing::HasSubstr;

class RaisingTest : public PetTest {
 protected:
  explicit RaisingTest(const char* dialog) : dialog(dialog) { logIn({.level = 40}); }
  void tap(const std::string& path) {
    play("tap " + dialog + " " + path);
    settle();
  }
  std::string text(const std::string& path) const { return control(dialog, path).GetText(); }
  bool shows(const std::string& path) const { return sees(dialog, path); }
  // Pays away whatever the role holds and then gives the count, so the result is exact whatever
  // the role started with.
  void setOwned(int item, int count) {
    role().pay({{item, role().count(item)}});
    giveItem(item, count);
  }

  const std::string dialog;
};

struct PetStrengthenTest : RaisingTest {
  PetStrengthenTest() : RaisingTest("uipetstrengthen") {}
};

TEST_F(PetStrengthenTest, ColumnsCountQualityNatureGrowthAndPassiveSkills) {
  ClientPetData pet = givePet({.level = 10, .seniority = 2});
  pet.set_quality(2);
  // The setters change the server's record only. The client learns of it through update() below.
  pet.set_strengthlvl(1);
  setSocket(pet, 2, ThickFur, 2);
  setSocket(pet, 3, SharpClaws, 1);
  update(pet);
  uipetmain::Instance().show(uipetmain::Strengthen);
  const std::tuple<std::string, std::string, std::string> rows[] = {
      {"hp", "865", "880"},   {"phyattack", "143", "146"}, {"magicattack", "71", "73"},
      {"phydef", "77", "78"}, {"magicdef", "53", "54"},    {"hit", "44", "45"},
      {"dodge", "33", "34"}};
  for (const auto& [name, now, next] : rows) {
    EXPECT_EQ(text("text_" + name), now + "(2.5%)");
    EXPECT_EQ(text("text_next" + name), next + "(5.0%)");
  }
  // The two labels are joined, so this is "+1" for now and "+2" for the next level.
  EXPECT_EQ(text("text_oldstrengthenlevel") + text("text_nextstrengthenlevel"), "+1+2");

  pet.set_strengthlvl(4);
  update(pet);
  EXPECT_EQ(text("text_rate"), "25%");
  // Level 5 has no next one, so that column shows a dash in place of a number.
  pet.set_strengthlvl(5);
  update(pet);
  EXPECT_EQ(text("text_nexthp"), "-");
  // No row exists for this nature. The current value becomes a dash too, rather than a number
  // worked out without it.
  pet.set_nature(77);
  update(pet);
  EXPECT_EQ(text("text_hp"), "-");
  EXPECT_GT(logged("no nature row 77"), 0);
}

TEST_F(PetStrengthenTest, AShortEntryOfAPassiveSkillAddsWhatItHas) {
  // The first entry stops after its flat value of 7, and the second has a name and no value at
  // all. What is there counts, what is lacking adds nothing, and both attributes still get a
  // number.
  start(packTablesOverSample("petpassives",
                             {{"skill/passiveskill", "iID,iLv,strChangedAttr\n21101,1,HPMax;7||Hit\n"}}));
  // The game was started anew with the changed table, so the login of the constructor has to be
  // repeated.
  logIn({.level = 40});
  const ClientPetData pet = givePet({.kind = Lamb, .level = 10, .seniority = 2});
  uipetmain::Instance().show(uipetmain::Strengthen, pet.dbid());
  EXPECT_EQ(text("text_hp"), "703(0.0%)");
  EXPECT_EQ(text("text_hit"), "42(0.0%)");
}

TEST_F(PetStrengthenTest, RefusalsComeInOrderAndTheAnswerShowsItsEffect) {
  uipetmain::Instance().show(uipetmain::Strengthen);
  EXPECT_FALSE(shows("group_strengtheninfo"));
  // With no pet there is nothing to strengthen; the check further down that no request was sent
  // includes this tap.
  tap("button_strengthen");
  // This pet fails on generation, level and items together. Each step below removes one reason, so
  // the toasts show the order in which the checks run.
  ClientPetData pet = givePet({.level = 4});
  pet.set_strengthlvl(1);
  update(pet);
  tap("button_strengthen");
  EXPECT_TRUE(toast("first generation"));
  pet.set_seniority(2);
  update(pet);
  tap("button_strengthen");
  EXPECT_TRUE(toast("level is too low"));
  pet.set_level(5);
  update(pet);
  giveItem(BeastStone, 2);
  EXPECT_THAT(text("group_item/text_num"), HasSubstr("2/3"));
  tap("button_strengthen");
  EXPECT_TRUE(toast("lack the items"));
  EXPECT_TRUE(sent<StrengthenPetReqC2G>().empty());

  // With the 2 from before this makes 6, enough for two tries at 3 each.
  giveItem(BeastStone, 4);
  // Fixes the outcome of the next try, which would otherwise be left to the server.
  petServer().lucky = false;
  tap("button_strengthen");
  EXPECT_TRUE(shows("group_effect_fail"));
  petServer().lucky = true;
  tap("button_strengthen");
  EXPECT_TRUE(shows("group_effect_success"));
  // The effect of the failed try must be gone, or both would show at once.
  EXPECT_FALSE(shows("group_effect_fail"));
  // Two tries raised the level by one, from 1 to 2, so the failed one changed nothing.
  EXPECT_EQ(text("text_oldstrengthenlevel"), "+2");
}

struct PetStarTest : RaisingTest {
  PetStarTest() : RaisingTest("uipetstar") {}
};

TEST_F(PetStarTest, AStarThatComesAfterTheAnswerIsDrawnWithItsEffect) {
  const ClientPetData pet = givePet();
  // One short of the price of 400.
  setOwned(ZQConstants::MoneyItemID, 399);
  uipetmain::Instance().show(uipetmain::Attr);
  uipetstar::Instance().show(pet.dbid());
  // The hub's page hides its own model while this dialog is open and shows it again after the
  // close.
  EXPECT_FALSE(sees("uipetattr", "uiactor_pet"));
  EXPECT_EQ(text("text_attraddvalue"), "2%");
  EXPECT_EQ(text("text_needmoney") + " " + text("text_havemoney"), "400 399");
  // Money and feathers are both lacking, and the money is told first.
  tap("button_starrising");
  EXPECT_TRUE(toast("lack the money"));
  giveItem(ZQConstants::MoneyItemID, 1);
  EXPECT_EQ(text("text_havemoney"), "400");
  giveItem(StarFeather, 1);
  tap("button_starrising");
  EXPECT_TRUE(toast("lack the items"));
  giveItem(StarFeather, 1);
  EXPECT_EQ(text("group_needitem/text_num"), "2/2");

  // Moves the place of the second star by hand, so the effect can stand at 70 only if it reads the
  // position of that very place.
  control(dialog, "uilist_star").items()[1]->SetPos(70, 5);
  tap("button_starrising");
  EXPECT_TRUE(shows("uilist_star/1/image_star"));
  // The 400 are spent and the price shown is already that of the following star.
  EXPECT_EQ(text("text_needmoney") + " " + text("text_havemoney"), "600 0");
  EXPECT_TRUE(shows("fx_ui_petstar_1"));
  EXPECT_EQ(control(dialog, "group_effect").GetPosX(), 70);
  tap("button_close");
  EXPECT_TRUE(sees("uipetattr", "uiactor_pet"));
}

TEST_F(PetStarTest, TheNextStarIsNotPaidForBeforeItsPriceShows) {
  leaveUnanswered<PetStarUpReqC2G>();
  giveItem(StarFeather, 9);
  giveItem(ZQConstants::MoneyItemID, 9000);
  uipetstar::Instance().show(givePet().dbid());
  // The second tap must be swallowed, since the answer to the first is still due and a second star
  // would be paid at a price not yet shown.
  tap("button_starrising");
  tap("button_starrising");
  EXPECT_EQ(sent<PetStarUpReqC2G>().size(), 1u);
  PetStarUpAckG2C refusal;
  refusal.set_result(EPetBreedResult::ePetBreedResult_InBattle);
  // A refusal is an answer too, and it frees the button.
  receive(refusal);
  tap("button_starrising");
  EXPECT_EQ(sent<PetStarUpReqC2G>().size(), 2u);
  // Without any answer the button comes free by itself after a while. Otherwise a lost message
  // would block it for good.
  client->wait(3.1);
  tap("button_starrising");
  EXPECT_EQ(sent<PetStarUpReqC2G>().size(), 3u) << "an answer was lost";
}

TEST_F(PetStarTest, FiveStarsAreTheLimitAndTheLastRowHasNoPrice) {
  giveItem(StarFeather, 9);
  giveItem(ZQConstants::MoneyItemID, 9000);
  uipetstar::Instance().show(givePet({.stars = 5}).dbid());
  EXPECT_FALSE(shows("fx_ui_petstar_2"));
  // Money and feathers are plentiful, so only the limit can be the reason for the refusal.
  tap("button_starrising");
  EXPECT_TRUE(toast("all its stars"));
  EXPECT_TRUE(sent<PetStarUpReqC2G>().empty());
  uipetstar::Instance().show(givePet({.seniority = 2, .stars = 10}).dbid());
  EXPECT_TRUE(shows("fx_ui_petstar_2"));
  // No further star can be bought here, so the price stays empty instead of showing a number.
  EXPECT_EQ(text("text_needmoney"), "");
}

struct PetFeedingTest : RaisingTest {
  // Both dialogs open before there is a pet, so each test also shows that one arriving later is
  // taken up.
  PetFeedingTest() : RaisingTest("uiuseexpitem") {
    uipetmain::Instance().show(uipetmain::Attr);
    uiuseexpitem::Instance().SetShow(true);
  }
  // Joins the numbers of the visible effects: "2" for the second alone, "123" for all three.
  std::string effects() const {
    std::string shown;
    for (const char k : {'1', '2', '3'})
      if (shows(std::string("group_effect") + k)) shown += k;
    return shown;
  }
};

TEST_F(PetFeedingTest, EachButtonFeedsItsItemAndShowsItsEffect) {
  ClientPetData pet = givePet({.level = 30});
  tap("button_quickuse");
  EXPECT_TRUE(toast("no such food"));
  giveItem(Pie, 3);
  EXPECT_EQ(text("group_item2/text_num"), "3");
  // The button that leads to a source shows only for food that the bag lacks.
  EXPECT_TRUE(shows("group_item1/button_source"));
  EXPECT_FALSE(shows("group_item2/button_source"));
  // There is no Feast in the bag, so no effect may play.
  tap("button_use3");
  EXPECT_EQ(effects(), "");
  tap("button_use2");
  EXPECT_EQ(effects(), "2");
  // Quick use plays all three effects, although the bag has nothing but Pie.
  tap("button_quickuse");
  EXPECT_EQ(effects(), "123");

  pet.set_level(40);
  update(pet);
  // Food is at hand, so the refusal below is about the level. It comes from the dialog: the
  // manager itself would send the request for a full pet.
  giveItem(Biscuit, 1);
  tap("button_use1");
  EXPECT_TRUE(toast("your own level"));
  const auto uses = sent<UsePetExpItemReqC2G>();
  ASSERT_EQ(uses.size(), 1u);
  EXPECT_EQ(uses[0].itemid(), Pie);
  EXPECT_EQ(sent<AutoUsePetExpItemReqC2G>().size(), 1u);
}

TEST_F(PetFeedingTest, OneLevelBelowThePlayerEachTouchSendsItsButtonsItem) {
  const ClientPetData pet = givePet({.level = 39});
  // No answer arrives, yet every touch must send. Feeding does not wait for the one before, unlike
  // buying a star.
  leaveUnanswered<UsePetExpItemReqC2G>();
  for (const int item : {Biscuit, Pie, Feast}) giveItem(item, 2);
  for (const char* button : {"button_use2", "button_use2", "button_use1", "button_use3"}) tap(button);
  std::vector<int> items;
  for (const auto& use : sent<UsePetExpItemReqC2G>()) {
    EXPECT_EQ(use.dbid(), pet.dbid());
    items.push_back(use.itemid());
  }
  // Both the order and the repeated Pie must be kept, so touches are neither merged nor tied to
  // the last button.
  EXPECT_EQ(items, (std::vector<int>{Pie, Pie, Biscuit, Feast}));
}

TEST_F(PetFeedingTest, NothingIsSentWithoutAPet) {
  // Makes sure that the lack of a pet, and not of food, is what stops the requests.
  giveItem(Biscuit, 1);
  tap("button_quickuse");
  tap("button_use1");
  EXPECT_TRUE(sent<AutoUsePetExpItemReqC2G>().empty());
  EXPECT_TRUE(sent<UsePetExpItemReqC2G>().empty());
}

struct PetRebirthTest : RaisingTest {
  // The members below are set up before this body runs, so both pets exist when the hub opens, and
  // the first of them is selected.
  PetRebirthTest() : RaisingTest("uipetrebirth") { uipetmain::Instance().show(uipetmain::Rebirth); }
  void select(int slot) {
    play("toggle uipetmain content_petlist/" + std::to_string(slot) + "/toggle_select on");
  }
  void answer(const std::string& button) {
    play("tap uimessagebox button_" + button);
    settle();
  }
  // Puts a roll of chosen quality and growth before the client without a request or a payment.
  void offer(const ClientPetData& to, int quality, int growth) {
    ClientPetData roll;
    // A copy, because records are handles: setting the values on the pet's own record would change
    // the pet itself.
    roll.copy(to);
    roll.set_quality(quality);
    roll.set_growthvalue(growth);
    // The server must hold the same roll, or it could not carry out a replacement that the client
    // asks for.
    petServer().candidate = roll;
    RebirthPetAckG2C ack;
    ack.set_dbid(to.dbid());
    ack.set_rebirthdata(roll);
    receive(ack);
  }
  static std::size_t rolls() { return sent<RebirthPetReqC2G>().size(); }
  static std::size_t replacements() { return sent<SetPetRebirthDataReqC2G>().size(); }

  // The order matters: pet is row 0 and other is row 1 for select(). Both have seniority 2, since
  // rebirth refuses the first generation.
  ClientPetData pet = givePet({.seniority = 2}), other = givePet({.kind = Lamb, .seniority = 2});
};

TEST_F(PetRebirthTest, ARollStandsBesideThePetThatHoldsItUntilItIsTaken) {
  pet.set_fruitstep(2);
  update(pet);
  EXPECT_FALSE(shows("button_replace"));
  giveItem(RebirthPill, 3);
  tap("button_rebirth");
  // The 50 stems from the two fruit steps. It stands beside both growths because the fruit
  // outlasts a rebirth.
  EXPECT_EQ(text("text_oldgrowth") + text("text_newgrowth"), "800 (+50)900 (+50)");
  EXPECT_EQ(text("text_oldcharacter") + text("text_newcharacter"), "BoldClever");
  EXPECT_THAT(text("text_newquality"), HasSubstr("Fine"));
  EXPECT_EQ(text("text_newgrowthrange"), "800~1200");
  EXPECT_TRUE(shows("group_effect_quality2"));
  select(1);
  EXPECT_FALSE(shows("group_newattr"));
  select(0);
  // Coming back shows the roll again, but the effect played once and must not repeat.
  EXPECT_FALSE(shows("group_effect_quality2"));
  // The skill can still be tapped, so the new column is really there after the return.
  tap("list_newskill/0/button_petskill");
  EXPECT_THAT(screen("uipetskilltip"), HasSubstr("Pounce"));
  tap("button_replace");
  EXPECT_EQ(text("text_oldgrowth"), "900 (+50)");
  EXPECT_FALSE(shows("group_newattr"));

  pet.set_seniority(1);
  update(pet);
  tap("button_rebirth");
  EXPECT_TRUE(toast("first generation"));
}

TEST_F(PetRebirthTest, LockGoldPaysForAllItemsOnlyWhileThePetsChoiceIsOn) {
  // One short of 60, which is the price of all three pills and not just of the one that is
  // lacking.
  setOwned(ZQConstants::LockGoldItemID, 59);
  giveItem(RebirthPill, 2);
  EXPECT_EQ(text("text_needgoldnum") + " " + text("text_havelockgoldnum"), "60 59");
  EXPECT_THAT(text("group_item/text_num"), HasSubstr("2/3"));
  play("toggle uipetrebirth toggle_buy on");
  tap("button_rebirth");
  EXPECT_TRUE(toast("lack the bound gold"));
  // The choice is kept for each pet, so the other one starts with it off.
  select(1);
  EXPECT_FALSE(control(dialog, "toggle_buy").GetToggleOn());
  // Closing the hub must not forget the choice, which the next rebirth depends on.
  uipetmain::Instance().SetShow(false);
  uipetmain::Instance().show(uipetmain::Rebirth, pet.dbid());
  giveItem(ZQConstants::LockGoldItemID, 1);
  tap("button_rebirth");
  // The bound gold paid for the whole first roll and left the 2 pills alone. This one makes 3, so
  // the second roll is paid with pills even though the choice is still on.
  giveItem(RebirthPill, 1);
  tap("button_rebirth");

  // The gold would be enough again, so the refusal below is due to the choice being off.
  giveItem(ZQConstants::LockGoldItemID, 60);
  play("toggle uipetrebirth toggle_buy off");
  // Redraws the page, which must not switch the choice on again.
  update(pet);
  tap("button_rebirth");
  EXPECT_TRUE(toast("lack the items"));
  const auto requests = sent<RebirthPetReqC2G>();
  ASSERT_EQ(requests.size(), 2u);
  EXPECT_EQ(requests[0].isautobuy(), 1);
  EXPECT_EQ(requests[1].isautobuy(), 0);
}

TEST_F(PetRebirthTest, NoSecondRollIsPaidForBeforeTheFirstIsSeen) {
  leaveUnanswered<RebirthPetReqC2G>();
  giveItem(RebirthPill, 9);
  tap("button_rebirth");
  tap("button_rebirth");
  EXPECT_EQ(rolls(), 1u);
  RebirthPetAckG2C refusal;
  refusal.set_result(EPetRaiseResult::ePetRaise_LackItem);
  // The refusal ends the wait, and the next tap pays for a roll again.
  receive(refusal);
  tap("button_rebirth");
  EXPECT_EQ(rolls(), 2u);
}

TEST_F(PetRebirthTest, ARollThatIsStillToComeIsNeitherTakenNorReplacedUnseen) {
  giveItem(RebirthPill, 9);
  offer(pet, 2, 900);
  leaveUnanswered<RebirthPetReqC2G>();
  tap("button_rebirth");
  // The roll on the screen is about to be displaced by the one under way, so taking it now could
  // take a roll that the player has not seen.
  tap("button_replace");
  EXPECT_EQ(replacements(), 0u);
  select(1);
  // The other pet is held back too, even after the question is answered with OK, because the wait
  // covers all pets.
  tap("button_rebirth");
  answer("ok");
  EXPECT_EQ(rolls(), 1u);
  select(0);
  // The new roll has arrived and is on the screen, so it may be taken.
  offer(pet, 3, 700);
  tap("button_replace");
  EXPECT_EQ(replacements(), 1u);
}

TEST_F(PetRebirthTest, OnlyTheCancelButtonThrowsAPerfectRollAway) {
  giveItem(RebirthPill, 9);
  offer(pet, 4, 900);
  tap("button_rebirth");
  // Closing the question decides nothing: the roll is neither taken nor thrown away.
  answer("close");
  EXPECT_EQ(rolls() + replacements(), 0u);
  tap("button_rebirth");
  // Cancel gives the perfect roll up and pays for a new one.
  answer("cancel");
  EXPECT_EQ(rolls(), 1u);
  offer(pet, 4, 900);
  tap("button_rebirth");
  // OK keeps the roll: it goes to the pet, as the old column shows below, and no further one is
  // paid for.
  answer("ok");
  EXPECT_EQ(rolls(), 1u);
  EXPECT_THAT(text("text_oldquality"), HasSubstr("Perfect"));

  offer(pet, 4, 900);
  tap("button_rebirth");
  EXPECT_EQ(rolls(), 2u) << "a pet that is perfect already rolls unasked";
}

TEST_F(PetRebirthTest, AnotherPetsRollIsLostOnlyOnOKAndForThePetThatWasAskedAbout) {
  giveItem(RebirthPill, 9);
  offer(other, 2, 900);
  tap("button_rebirth");
  // In this question cancel leaves things as they are, unlike in the one about a perfect roll.
  answer("cancel");
  EXPECT_EQ(rolls(), 0u);
  tap("button_rebirth");
  // Changes the selection while the question is open. The roll must still go to the pet that was
  // asked about, not to the one selected now.
  select(1);
  answer("ok");
  ASSERT_EQ(rolls(), 1u);
  EXPECT_EQ(sent<RebirthPetReqC2G>()[0].dbid(), pet.dbid());
}

TEST_F(PetRebirthTest, APerfectPetIsMadeWorseOnlyAfterAQuestionAboutThatRoll) {
  pet.set_quality(4);
  pet.set_growthvalue(1000);
  update(pet);
  offer(pet, 3, 1200);
  tap("button_replace");
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("perfect quality"));
  // Another roll arrives while the question is open. The OK was meant for the earlier one, so it
  // must not take this roll unasked.
  offer(pet, 4, 999);
  answer("ok");
  EXPECT_EQ(replacements(), 0u);
  // The quality is equal this time, but growth would drop from 1000 to 999, so the question is a
  // different one.
  tap("button_replace");
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("lose growth"));
  answer("ok");
  EXPECT_EQ(replacements(), 1u);
  // The pet has 999 itself by now. An equal roll makes nothing worse and is taken without a
  // question.
  offer(pet, 4, 999);
  tap("button_replace");
  EXPECT_EQ(replacements(), 2u);
}

}  // namespace
}  // namespace zq
