/*
 * Drives the attribute page uipetattr, and the uipetwatching dialog that shows a pet from a bare
 * record, by scripted taps, and checks what the player sees and which requests go out. Most tests
 * start with open(), which makes the pets the player's own and shows the hub on its Attr tab;
 * select() then changes the pet and tap() presses a button. News from the server comes in through
 * receive(), update() and release(). Several tests change the selection or the pet between a
 * question and its confirmation, because the answer must stay tied to the pet it was asked for.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "pet/PetHubTest.h"
#include "pet/uipetwatching.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using testing::HasSubstr;

class PetAttributePageTest : public PetHubTest {
 protected:
  void open(const std::vector<Pet>& pets) {
    own(pets);
    hub().show(uipetmain::Attr);
  }
  // The short wait lets the page react before the next expectation reads it.
  void tap(const std::string& button) { play("tap uipetattr " + button + "\nwait 0.2"); }
  // Edits a copy of the current map's row and points the scene manager at the copy, so the shared
  // table keeps its values. bPetRevive is cleared either way, so two calls with different
  // arguments differ in bLovePeace alone.
  void setPeace(bool peace) {
    _map = *ZQSceneManager::Instance().csvWorldMap;
    _map.bLovePeace = peace;
    _map.bPetRevive = false;
    ZQSceneManager::Instance().csvWorldMap = &_map;
  }

 private:
  // Static because the scene manager keeps a pointer to it that can outlive the test object.
  static inline ZQCsvWorldMap _map;
};

// One crane goes through both dialogs, which must agree on everything inside the loop. Its sockets
// cover the cases: two usable skills, an empty socket, one with its flag set to false, and one
// with skill 777, which has no table row.
TEST_F(PetAttributePageTest, ItAndAnotherPlayersPetShowTheRecord) {
  const Pet crane = {.kind = kCrane,
                     .name = "<b>Ash",
                     .seniority = 3,
                     .star = 7,
                     .strength = 2,
                     .fruitStep = 2,
                     .sockets = {{kPounce, 2}, {kFur, 3}, {}, {kFire, 1, false}, {777, 1}}};
  open({crane});
  ClientPetData record;
  describe(record, crane);
  uipetwatching::Instance().show(record);
  for (const std::string dialog : {"uipetattr", "uipetwatching"}) {
    SCOPED_TRACE(dialog);
    // Seniority 3 becomes the prefix III and strength 2 the suffix +2. The pattern allows no '<'
    // between them, so the tag typed into the name must not survive.
    EXPECT_THAT(text(dialog, "text_petname"), testing::MatchesRegex("III [^<]*Ash \\+2"));
    EXPECT_EQ(text(dialog, "text_level"), "12");
    EXPECT_EQ(text(dialog, "text_fightpower"), "4321");
    EXPECT_EQ(text(dialog, "text_growth"), "987");
    EXPECT_THAT(text(dialog, "text_quality"), testing::AllOf(HasSubstr("Rare"), HasSubstr("4DA6FFFF")));
    EXPECT_EQ(text(dialog, "text_character"), "Clever");
    EXPECT_EQ(control(dialog, "image_seniority").image(), "ui:localization_seniority3");
    // Seven stars fill a row of ten places; two stars, in a later test, get a row of five.
    EXPECT_EQ(stars(dialog), "*******---");
    EXPECT_TRUE(sees(dialog, "fx_ui_petstar_2"));
    const HeadlessModel& model = control(dialog, "uiactor_pet").model;
    EXPECT_EQ(model.file, "crane");
    EXPECT_EQ(model.scale, 1.25);
    EXPECT_THAT(model.offset, testing::ElementsAre(0, -0.5, 0));

    EXPECT_EQ(control(dialog, "button_petskill1/image_petskill_icon").image(), "skill_21011");
    EXPECT_EQ(control(dialog, "button_petskill2/image_petskill_icon").image(), "passive_21101");
    EXPECT_EQ(text(dialog, "button_petskill2/text_skilllevel"), "3");
    // The level label belongs to sockets 1 and 2 only: 3 is empty, 4 is switched off, 5 holds the
    // unknown skill and 6 to 8 have no entry in the record.
    for (int socket = 1; socket <= 8; ++socket)
      EXPECT_EQ(sees(dialog, "button_petskill" + std::to_string(socket) + "/text_skilllevel"), socket <= 2);
    for (const char* empty : {"3", "5", "8"}) play("tap " + dialog + " button_petskill" + empty);
    EXPECT_FALSE(isShown("uipetskilltip"));
    play("tap " + dialog + " button_petskill2");
    EXPECT_EQ(text("uipetskilltip", "text_skillname"), "Thick Fur");
    // The tip must be closed here, or the check that no tip is shown would fail on the second pass
    // of the loop.
    play("tap uipetskilltip button_close");
  }
  // Tapping socket 5 logs once in each of the two dialogs.
  EXPECT_EQ(logged("uipetskilltip skillLevelUpCsv not found : 777, 1"), 2);
  EXPECT_EQ(control("uipetwatching", "image_staricon").image(), "ui:pet_badge2");

  EXPECT_EQ(text("uipetattr", "text_fightlevel"), "20");
  EXPECT_EQ(text("uipetattr", "text_fruitgrowth"), "(+50)");
  EXPECT_EQ(text("uipetattr", "text_hp"), "75/300");
  // 75 of 300 hit points fill a quarter of the bar.
  EXPECT_DOUBLE_EQ(control("uipetattr", "slider_bar_progressbar").slider(), 0.25);
  EXPECT_DOUBLE_EQ(control("uipetattr", "slider_petexp").slider(), 0.2);
  EXPECT_TRUE(sees("uipetattr", "text_magic"));
  EXPECT_FALSE(sees("uipetattr", "text_physic"));
  const std::pair<std::string, int> lines[] = {
      {"phyattack", ECharAttr::CharAttr_PhysicalAttack},
      {"magicattack", ECharAttr::CharAttr_MagicAttack},
      {"phydef", ECharAttr::CharAttr_PhysicalDefence},
      {"magicdef", ECharAttr::CharAttr_MagicDefence},
      {"hit", ECharAttr::CharAttr_Hit},
      {"dodge", ECharAttr::CharAttr_Dodge},
      {"critical", ECharAttr::CharAttr_Crit},
      {"criticalsub", ECharAttr::CharAttr_CritResistance},
      {"physicspenetration", ECharAttr::CharAttr_PhysicalPenetrate},
      {"resistancephy", ECharAttr::CharAttr_PhysicalResistance},
      {"magicpenetration", ECharAttr::CharAttr_MagicPenetrate},
      {"resistancemagic", ECharAttr::CharAttr_MagicResistance},
      {"silencepenetration", ECharAttr::CharAttr_SilencePenetrate},
      {"silenceresistance", ECharAttr::CharAttr_SilenceResistance},
      {"stunpenetration", ECharAttr::CharAttr_DizzyPenetrate},
      {"stunresistance", ECharAttr::CharAttr_DizzyResistance},
      {"frozenpenetration", ECharAttr::CharAttr_FrozenPenetrate},
      {"frozenresistance", ECharAttr::CharAttr_FrozenResistance},
      {"knockoutpenetration", ECharAttr::CharAttr_KnockdownPenetrate},
      {"knockoutresistance", ECharAttr::CharAttr_KnockdownResistance},
  };
  // The expected value is 100 plus the attribute's own id, so no two attributes share a number and
  // a line wired to the wrong attribute shows up. The text comes from the game's own formatter, so
  // this checks which attribute a line shows, not how it is written.
  for (const auto& [line, attribute] : lines)
    EXPECT_EQ(text("uipetattr", "text_" + line), ZQCommon::getAttrValueText(attribute, 100 + attribute))
        << line;
}

// Kind 404 has no table row: it neither opens the dialog nor disturbs one that is open, so Birch
// stays when Cedar is refused. The pet with nine stars goes first so that its glow would still be
// there if the next pet, with six stars, didn't switch it off.
TEST_F(PetAttributePageTest, AWatchedPetReplacesTheLastUnlessItsKindIsUnknown) {
  const auto watch = [](const Pet& pet) {
    ClientPetData record;
    describe(record, pet);
    uipetwatching::Instance().show(record);
  };
  watch({.kind = 404});
  EXPECT_FALSE(isShown("uipetwatching"));
  watch({.star = 9});
  watch({.name = "Birch", .star = 6});
  watch({.kind = 404, .name = "Cedar"});
  EXPECT_EQ(text("uipetwatching", "text_petname"), "II Birch");
  EXPECT_FALSE(sees("uipetwatching", "fx_ui_petstar_2"));
}

// The first pet has the default seniority II and seven stars, so it glows but has neither the
// breeding nor the rising button. The second is of seniority 1 with two stars and has both.
TEST_F(PetAttributePageTest, OnlyTheFirstGenerationBreedsAndTheGlowHidesUnderDialogs) {
  open({{.id = 1, .star = 7}, {.id = 2, .seniority = 1, .star = 2}});
  EXPECT_FALSE(sees("uipetattr", "button_gobirth"));
  EXPECT_FALSE(sees("uipetattr", "button_risingstar"));
  // Slots count from 0, so slot 2 is the one after the two pets; tapping it opens uipetegg over
  // the page.
  play("tap uipetmain " + slot(2, "button_petitem") + "\nwait 0.1");
  EXPECT_FALSE(sees("uipetattr", "fx_ui_petstar_2"));
  play("tap uipetegg button_close\nwait 0.1");
  EXPECT_TRUE(sees("uipetattr", "fx_ui_petstar_2"));

  select(1);
  EXPECT_EQ(stars("uipetattr"), "**---");
  EXPECT_FALSE(sees("uipetattr", "fx_ui_petstar_2"));
  EXPECT_TRUE(sees("uipetattr", "button_risingstar"));
  tap("button_gobirth");
  EXPECT_FALSE(hub().IsShow());
}

// For the pet that fights, the page reads the hit points from the live actor, found by its owner
// and kind, not from the record. The record says 75/300, as the idle pet shows at the end, while
// the actor says 240/300.
TEST_F(PetAttributePageTest, TheBattlePetsHPFollowsItsActor) {
  ZQActor* actor = ZQActorManager::Instance().addActor(9001, EActorType::Pet);
  actor->setCsvID(kFox);
  actor->setOwnerID(ZQActorMain::Instance().getID());
  actor->setHPMax(300);
  actor->setHP(240);
  open({{.id = 1, .fights = true}, {.id = 2}});
  EXPECT_EQ(text("uipetattr", "text_hp"), "240/300");
  // No message arrives here: the page has to notice the actor's change by itself.
  actor->setHP(150);
  settle();
  EXPECT_EQ(text("uipetattr", "text_hp"), "150/300");
  EXPECT_DOUBLE_EQ(control("uipetattr", "slider_bar_progressbar").slider(), 0.5);
  select(1);
  EXPECT_EQ(text("uipetattr", "text_hp"), "75/300");
}

// Walks through the obstacles in turn: the pet is already out, then the map is peaceful, then the
// time of rest is still running. Only the last tap may send a request.
TEST_F(PetAttributePageTest, BattleWaitsForTheMapAndForTheRest) {
  setPeace(true);
  open({{.id = 1, .fights = true}, {.id = 2}});
  EXPECT_FALSE(sees("uipetattr", "button_fight"));
  tap("button_back");
  EXPECT_EQ(sent<CallBackReqC2G>().size(), 1u);
  CallBackAckG2C death;
  // Being called back as dead is what starts the rest; the other reasons don't matter here.
  death.set_result(EPetCallBackReason::ePetCallBack_PetDead);
  receive(death);
  EXPECT_FALSE(sees("uipetattr", "button_back"));

  select(1);
  // Both obstacles hold at this tap, and the one named is the map. Once peace is lifted, the
  // second tap meets only the rest.
  tap("button_fight");
  setPeace(false);
  tap("button_fight");
  EXPECT_TRUE(toast("Pets don't fight here."));
  EXPECT_TRUE(toast("Your pet needs more rest."));
  EXPECT_TRUE(sent<SetBattleReqC2G>().empty());

  // Without a wait nothing ever clears the time of death.
  const_cast<ZQCsvConfig*>(ZQCommon::getSharedConfig())->fPetReviveTime = 0;
  // Proves that the time of death is still set, so the next tap succeeds because the wait is zero
  // and not because the death was forgotten.
  ASSERT_GT(ZQPetManager::Instance().getPetDeadTime(), 0);
  tap("button_fight");
  ASSERT_EQ(sent<SetBattleReqC2G>().size(), 1u);
  EXPECT_EQ(sent<SetBattleReqC2G>()[0].dbid(), dbid(2));
}

// The rows follow the order of the checks, and a row may fail later ones too: the first has
// seniority 1 and also step 3, yet only its generation is named. The last row passes the checks on
// the pet and fails on stock alone, with 3 fruit where step 2 takes 4.
TEST_F(PetAttributePageTest, FruitIsRefusedForTheFirstThingThatIsMissing) {
  const std::pair<Pet, const char*> cases[] = {
      {{.seniority = 1, .fruitStep = 3}, "A pet of the first generation eats no fruit."},
      {{.fruitStep = 3}, "all the fruit that does it good"},
      {{.level = 9, .fruitStep = 1}, "must reach level 10"},
      {{.level = 20, .strength = 2, .fruitStep = 2}, "to +3 for the next fruit"},
      {{.level = 20, .strength = 3, .fruitStep = 2}, "You lack Spirit Fruit: it takes 4."},
  };
  setItemCount(kFruit, 3);
  for (const auto& [pet, refusal] : cases) {
    open({pet});
    tap("button_fruit");
    EXPECT_TRUE(toast(refusal)) << refusal;
    // A refusal must come instead of the question, not along with it.
    EXPECT_FALSE(isShown("uimessagebox")) << refusal;
  }
}

// Two confirmations, one request. The first question was about pet 1 and still feeds pet 1
// although pet 2 is selected by then. The second is about pet 2, whose step moves on while the box
// is open, so its OK sends nothing.
TEST_F(PetAttributePageTest, FruitGoesToThePetAndTheStepThatWereAsked) {
  setItemCount(kFruit, 3);
  open({{.id = 1, .level = 10, .strength = 1, .fruitStep = 1}, {.id = 2}});
  tap("button_fruit");
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("Feed 3 fruit for 30 more growth?"));
  select(1);
  play("tap uimessagebox button_ok\nwait 1");
  tap("button_fruit");
  update({.id = 2, .fruitStep = 1});
  play("tap uimessagebox button_ok\nwait 1");
  ASSERT_EQ(sent<UsePetFruitReqC2G>().size(), 1u);
  EXPECT_EQ(sent<UsePetFruitReqC2G>()[0].dbid(), dbid(1));
}

// The limit counts letters, not bytes: Juniper has seven and is refused, while Éloïse has six and
// passes, though it takes eight bytes in UTF-8.
TEST_F(PetAttributePageTest, ANameIsShortAndCleanAndKeepsItsSeniority) {
  open({{.id = 1}, {.id = 2}});
  select(1);
  tap("button_petchangename");
  play("type uipetchangename inputfield Juniper\ntap uipetchangename button_yes");
  EXPECT_TRUE(toast("six letters at most"));
  // The editing hasn't ended, so nothing has masked it yet.
  control("uipetchangename", "inputfield").SetText("a<b");
  play("tap uipetchangename button_yes");
  EXPECT_TRUE(toast("This name isn't allowed."));
  // The refused name is masked in the field, so the player sees what was wrong with it.
  EXPECT_EQ(text("uipetchangename", "inputfield"), "a*b");
  play("type uipetchangename inputfield Éloïse\ntap uipetchangename button_yes\nwait 0.2");
  EXPECT_FALSE(isShown("uipetchangename"));
  ASSERT_EQ(sent<PetChangeNameReqC2G>().size(), 1u);
  EXPECT_EQ(sent<PetChangeNameReqC2G>()[0].dbid(), dbid(2));
  EXPECT_EQ(sent<PetChangeNameReqC2G>()[0].name(), "Éloïse");

  PetChangeNameAckG2C renamed;
  renamed.set_dbid(dbid(2));
  renamed.set_name("Éloïse");
  // The answer names its pet by dbid, so only the second entry changes. The page puts the
  // seniority before the name, the list shows the name alone.
  receive(renamed);
  EXPECT_EQ(text("uipetattr", "text_petname"), "II Éloïse");
  EXPECT_EQ(text("uipetmain", slot(1, "text_petname")), "Éloïse");
  EXPECT_EQ(text("uipetmain", slot(0, "text_petname")), "Ash");
}

// Money is checked before the gift: with 499 of 500 and 1 of 2, both are short and the toast
// speaks of the money.
TEST_F(PetAttributePageTest, ReleaseCostsMoneyAndAGift) {
  open({{.id = 1}, {.id = 2, .kind = kTurtle}});
  select(1);
  setPurse(499);
  setItemCount(kGift, 1);
  tap("button_setfree");
  EXPECT_EQ(text("uipetsetfree", "text_needmoney"), "500");
  EXPECT_THAT(text("uipetsetfree", "group_item/text_num"), HasSubstr("1/2"));
  play("tap uipetsetfree button_confirm");
  EXPECT_TRUE(toast("You can't pay for the parting."));
  setPurse(500);
  play("tap uipetsetfree button_confirm");
  EXPECT_TRUE(toast("You lack the gift for the parting."));
  setItemCount(kGift, 2);
  // The open dialog follows the bag, so the count changes without opening it again.
  settle();
  EXPECT_EQ(text("uipetsetfree", "group_item/text_num"), "2/2");
  play("tap uipetsetfree button_confirm\nwait 0.2");
  EXPECT_FALSE(isShown("uipetsetfree"));

  // The pet is still owned, as no answer has removed it yet, so the dialog opens once more. It
  // then goes while the question is open, and the confirmation must not fall on the pet that takes
  // its place.
  tap("button_setfree");
  release(2);
  play("tap uipetsetfree button_confirm\nwait 0.2");
  ASSERT_EQ(sent<RemovePetReqC2G>().size(), 1u) << "nothing for a pet that has gone, nor for the next";
  EXPECT_EQ(sent<RemovePetReqC2G>()[0].dbid(), dbid(2));
}

// When the selected pet vanishes, another takes its place under the player's finger, so a tap
// right after that is ignored. Either of two things ends this: the player selects a pet himself,
// or half a second passes, as after release(3).
TEST_F(PetAttributePageTest, ATouchMeantForThePetThatWentAsksAboutNoOther) {
  open({{.id = 1}, {.id = 2}, {.id = 3}});
  select(1);
  release(2);
  tap("button_setfree");
  EXPECT_FALSE(isShown("uipetsetfree"));
  select(1);
  tap("button_setfree");
  EXPECT_TRUE(isShown("uipetsetfree")) << "the player has chosen it himself";
  play("tap uipetsetfree button_cancel");
  release(3);
  client->wait(0.5);
  tap("button_setfree");
  EXPECT_TRUE(isShown("uipetsetfree"));
}

TEST_F(PetAttributePageTest, ItsButtonsOpenDialogsThatCoverTheGlow) {
  open({{.star = 7}});
  const std::pair<std::string, std::string> ways[] = {{"button_gallery", "uipetgallery"},
                                                      {"button_petexpadd", "uiuseexpitem"}};
  for (const auto& [button, dialog] : ways) {
    tap(button);
    EXPECT_TRUE(isShown(dialog)) << dialog;
    EXPECT_FALSE(sees("uipetattr", "fx_ui_petstar_2")) << dialog;
    play("tap " + dialog + " button_close\nwait 1");
    EXPECT_TRUE(sees("uipetattr", "fx_ui_petstar_2")) << dialog;
  }
}

}  // namespace
}  // namespace zq
