/*
 * Tests two ways to come by pets: the rescue scene uisavepet, where an injured pet is healed by
 * taps or by time, and uipetgallery, which lists the kinds and where to find them. Both fixtures
 * log in and open their screen in the constructor, so a test starts with it in front. The rescue
 * must give its pet exactly once even if the connection breaks.
 */
#include "PetTest.h"
#include "pet/uipetgallery.h"
#include "pet/uipetmain.h"

namespace zq {
namespace {

class PetRescueTest : public PetTest {
 protected:
  PetRescueTest() {
    logIn();
    play("rescue");
    settle();
  }
  void tap() { play("tap uisavepet button_interact"); }
  static HeadlessControl& part(const std::string& name) { return control("uisavepet", name); }
  static bool cured() { return sees("uisavepet", "button_received"); }
};

// Two taps bring the bar to about 0.42, the third doesn't cure yet and the fourth does.
TEST_F(PetRescueTest, ThreeTapsHealItAndASecondRescueStartsFromNothing) {
  tap();
  tap();
  settle();
  EXPECT_NEAR(part("slider_progress").slider(), 0.42, 0.02);
  EXPECT_NEAR(part("slider_clock").slider(), 0.5, 0.2);
  EXPECT_EQ(part("text_dialog").GetText(), "It hurts...");
  client->wait(0.5);
  // Past two marks at once, of which the lower speaks.
  tap();
  EXPECT_EQ(part("image_dailog").animator(), "uisavepet_fadeout");
  // The old words fade out first, so the new ones can be read only after this wait.
  client->wait(1.2);
  EXPECT_EQ(part("text_dialog").GetText(), "That is better.");
  EXPECT_FALSE(cured());
  tap();
  settle();
  EXPECT_EQ(part("uiactor_pet").model.animation, "special2");
  EXPECT_FALSE(sees("uisavepet", "button_interact"));
  play("tap uisavepet button_received");
  settle();
  EXPECT_EQ(pets().getPetCount(), 1);
  EXPECT_FALSE(isShown("uisavepet"));

  // The second run must not inherit the full bar or the receive button of the first.
  play("rescue");
  settle();
  EXPECT_FALSE(cured());
  EXPECT_TRUE(sees("uisavepet", "button_interact"));
  EXPECT_LT(part("slider_progress").slider(), 0.02);
}

// Two ways to lose the answer, told apart by the pet list after the reconnect. First the request
// itself gets nowhere, and the client must ask again. Then the server has added the pet without
// answering, and asking again would be wrong. That makes two requests for the first round and one
// for the second.
TEST_F(PetRescueTest, ItClosesWithTheTouchAndItsPetComesOnceThoughTheConnectionBreaks) {
  givePet({.kind = Lamb});
  const auto askBeforeABreak = [this] {
    // 21 seconds are enough for the pet to heal untouched, so the receive button is there.
    play("rescue\nwait 21\ntap uisavepet button_received");
    petServer().onEnterWorld();  // a list without a break: the answer may still come
    settle();
    EXPECT_FALSE(isShown("uisavepet"));
    // Brings back the normal handlers before the break, so that a repeated request gets its
    // answer.
    petServer().serve();
    play("hiccup\nawait uiconnect\nwait 8");
    return pets().getPetCount();
  };
  leaveUnanswered<FirstPetGetReqC2G>();
  EXPECT_EQ(askBeforeABreak(), 2) << "the request was lost";
  server().on<FirstPetGetReqC2G>(
      [](const auto&) { petServer().pets.push_back(petServer().make({.kind = Fox})); });
  EXPECT_EQ(askBeforeABreak(), 3) << "only its answer was";
  EXPECT_EQ(sent<FirstPetGetReqC2G>().size(), 3u);
}

// Brackets the time: not cured after 19 seconds, cured after 20.2.
TEST_F(PetRescueTest, LeftAloneItHealsInTwentySeconds) {
  client->wait(19);
  EXPECT_FALSE(cured());
  EXPECT_EQ(part("group_effect_jiaxue").particles, 3);
  EXPECT_EQ(part("text_dialog").GetText(), "I can almost stand!");
  client->wait(1.2);
  EXPECT_TRUE(cured());
}

// A change of map leaves the scene open; being sent back to the choice of role closes it.
TEST_F(PetRescueTest, ItGoesOnWhereverThePlayerIsTaken) {
  play("map 2\nwait 6");
  EXPECT_TRUE(sees("uisavepet", "button_interact"));
  server().disconnect();
  play("await uichooserole");
  EXPECT_FALSE(isShown("uisavepet"));
}

class PetGalleryTest : public PetTest {
 protected:
  PetGalleryTest() {
    logIn({.level = 40});
    givePet({.kind = Lamb});
    open();
  }
  static void open() {
    // The hub opens first, as the gallery lies over it and its source button has to close both.
    uipetmain::Instance().show(uipetmain::Attr);
    uipetgallery::Instance().SetShow(true);
  }
  static std::string text(const std::string& path) { return control("uipetgallery", path).GetText(); }
  static bool shows(const std::string& path) { return sees("uipetgallery", path); }
};

TEST_F(PetGalleryTest, EachTabListsItsKindsAndBeginsWithTheFirst) {
  EXPECT_EQ(control("uipetgallery", "uilist_pet").GetListItemCount(), 2);
  // The player owns only the lamb, so the fox in row 0 is locked and row 1 is open.
  EXPECT_TRUE(shows("uilist_pet/0/image_locked"));
  EXPECT_TRUE(shows("uilist_pet/1/image_open"));
  play("toggle uipetgallery uilist_pet/1/toggle_select on");
  EXPECT_EQ(text("text_petname"), "Hill Lamb");
  EXPECT_EQ(control("uipetgallery", "button_showskill1/image_petskill_icon").image(), "passive_21101");
  // The lamb shows a single skill, so a tap on the second place opens nothing.
  play("tap uipetgallery button_showskill2");
  EXPECT_FALSE(isShown("uipetskilltip"));
  play("tap uipetgallery button_showskill1");
  EXPECT_THAT(screen("uipetskilltip"), testing::HasSubstr("Thick Fur"));

  play("toggle uipetgallery toggle_special on");
  EXPECT_EQ(text("text_petname") + " " + text("text_fightlevel") + " " + text("text_growthrange"),
            "Mist Crane 20 1000~1500");
  EXPECT_TRUE(shows("text_magic"));
  EXPECT_TRUE(control("uipetgallery", "uilist_pet/0/toggle_select").GetToggleOn());
  play("toggle uipetgallery toggle_strengthen on");
  EXPECT_FALSE(shows("button_source"));
  EXPECT_EQ(control("uipetgallery", "image_source").image(), "ui:pet_source_event");

  play("tap uipetgallery button_close");
  settle();
  // Opening again starts over at the first tab and its first kind, not where the player left.
  open();
  EXPECT_EQ(text("text_petname"), "Reed Fox");
}

// Where the button leads depends on the kind: the fox's sends the player walking to the elder, the
// crane's opens the mall.
TEST_F(PetGalleryTest, TheSourceButtonLeadsAwayFromThePetScreens) {
  EXPECT_EQ(text("button_source/text"), "Ask the elder");
  play("tap uipetgallery button_source");
  EXPECT_FALSE(isShown("uipetgallery"));
  EXPECT_FALSE(isShown("uipetmain"));
  play("wait 8\nlook\nexpect you Heron at (15.2, 5.8)");

  open();
  play("toggle uipetgallery toggle_special on\ntap uipetgallery button_source");
  settle();
  EXPECT_TRUE(isShown("uimallmain"));
}

}  // namespace
}  // namespace zq
