/*
 * Tests the dialog that sets a potion and an HP percentage for each of two slots. The fixture
 * answers as the server would, with Potion at 57 percent in the first slot and 29 percent for the
 * second, which holds no potion yet. The tests then tap and slide in the dialog and read the
 * requests it sends. Nothing may go out before a setting has arrived, and while a slider moves the
 * requests keep two seconds apart.
 */
#include "core/ZQGameManager.h"
#include "item/ItemTest.h"
#include "item/uidrug.h"

namespace zq {
namespace {

class PotionTest : public ItemTest {
 protected:
  using Change = ChangeAutoRestoreItemSettingReqC2G;

  PotionTest() {
    SendAutoRestoreItemSettingAckG2C ack;
    ack.mutable_setting().set_hprestoreid1(Potion);
    ack.mutable_setting().set_hprestorepercent1(57);
    ack.mutable_setting().set_hprestorepercent2(29);
    receive(ack);
  }
  // A request carries the whole setting, so a change of one slot repeats the other's values, with
  // 0 as the id of an empty slot.
  static std::string setting(int id1, int percent1, int id2, int percent2) {
    return formatText(
        "setting { hprestoreid1: %d hprestorepercent1: %d hprestoreid2: %d hprestorepercent2: %d }", id1,
        percent1, id2, percent2);
  }
  uidrug& dialog = uidrug::Instance();
};

TEST_F(PotionTest, PicksFromThePotionsOfTheSlotsKind) {
  fillBag({stackOf(Potion, 6)});
  dialog.show();
  EXPECT_THAT(screen("uidrug"),
              AllOf(HasSubstr("slider_drugset1 = 0.57"), HasSubstr("text_tips2: Drink below 29% HP"),
                    Not(HasSubstr("group_druglist"))));
  EXPECT_TRUE(sees("uidrug", "group_drugitem2/image_plus") && !sees("uidrug", "group_drugitem1/image_plus"));
  play("tap uidrug group_drugitem1/button_item");
  EXPECT_THAT(column("uidrug", "uilist_drug", "text_description"),
              ElementsAre("About Potion", "About Placebo"));
  EXPECT_FALSE(sees("uidrug", "uilist_drug/0/button_source"));
  setItemCount(Potion, 0);
  settle();
  EXPECT_EQ(text("uidrug", "group_drugitem1/text_num"), "0");
  EXPECT_TRUE(sees("uidrug", "uilist_drug/0/button_source"));
  // Row 0 is Potion, which this slot holds already, so the list stays open and nothing is sent.
  play("tap uidrug uilist_drug/0/button_set");
  EXPECT_TRUE(sees("uidrug", "group_druglist"));
  EXPECT_THAT(requests<Change>(), IsEmpty());

  play("tap uidrug group_drugitem2/button_item\ntap uidrug uilist_drug/0/button_set");
  EXPECT_FALSE(sees("uidrug", "group_druglist"));
  EXPECT_EQ(text("uidrug", "group_drugitem2/text_name"), "Big Potion");
  EXPECT_THAT(requests<Change>(), ElementsAre(setting(Potion, 57, BigPotion, 29)));
}

TEST_F(PotionTest, TheRoleIsRemindedOfThePotionThatWasPicked) {
  dialog.show();
  play("tap uidrug group_drugitem1/button_item\ntap uidrug uilist_drug/1/button_set");
  EXPECT_TRUE(
      client->waitUntil(61, [] { return screen("uinotification").find("Placebo") != std::string::npos; }));
}

TEST_F(PotionTest, SendsADragEveryTwoSecondsAndItsEndOnClosing) {
  dialog.show();
  // Percentages are rounded to the nearest whole number: 0.124 gives 12 here, and 0.125 gives 13
  // below.
  play("slide uidrug slider_drugset1 0.124");
  EXPECT_THAT(requests<Change>(), ElementsAre(setting(Potion, 12, 0, 29)));
  // Both drags come within two seconds of the last request, so they wait and then share one.
  play("slide uidrug slider_drugset1 0.125\nslide uidrug slider_drugset2 0.9\nwait 1.4");
  EXPECT_EQ(text("uidrug", "text_tips1"), "Drink below 13% HP");
  EXPECT_THAT(requests<Change>(), IsEmpty());
  client->wait(0.4);
  EXPECT_THAT(requests<Change>(), ElementsAre(setting(Potion, 13, 0, 90)));
  play("slide uidrug slider_drugset2 0.4\ntap uidrug button_close");
  EXPECT_THAT(requests<Change>(), ElementsAre(setting(Potion, 13, 0, 40)));
}

TEST_F(PotionTest, WhatIsSetDuringABreakIsSentAfterIt) {
  dialog.show();
  // The connection is down when closing would send the 40, so the value has to outlive both the
  // break and the dialog.
  play("hiccup\nawait uiconnect\nslide uidrug slider_drugset1 0.4\ntap uidrug button_close");
  dialog.show();
  client->wait(8);
  EXPECT_THAT(requests<Change>(), ElementsAre(setting(Potion, 40, 0, 29)));
}

TEST_F(PotionTest, CoolDownsRunWhileTheDialogIsClosed) {
  SendAutoRestoreItemColdDownNtfG2C ntf;
  ntf.set_hp1itemcolddown(0);
  ntf.set_hp2itemcolddown(10);
  receive(ntf);
  client->wait(3.7);
  dialog.show();
  settle();
  EXPECT_EQ(control("uidrug", "slider_cd1").slider(), 0);
  // Of the 10 seconds 3.7 had passed before the dialog opened, which leaves a little over 0.6 of
  // the bar.
  EXPECT_NEAR(control("uidrug", "slider_cd2").slider(), 0.6, 0.02);
  client->wait(6.2);
  EXPECT_EQ(control("uidrug", "slider_cd2").slider(), 0);
}

TEST_F(PotionTest, SendsNothingBeforeTheRolesOwnSettingHasCome) {
  // This drops the setting that the constructor delivered, so the slider falls back to 0 and a
  // pick sends nothing.
  ZQGameManager::Instance().resetWhenLogin();
  dialog.show();
  EXPECT_TRUE(sees("uidrug", "group_drugitem1/image_plus"));
  play(
      "slide uidrug slider_drugset1 0.8\ntap uidrug group_drugitem1/button_item\n"
      "tap uidrug uilist_drug/0/button_set\nwait 1");
  EXPECT_EQ(control("uidrug", "slider_drugset1").slider(), 0);
  play("tap uidrug button_close");
  EXPECT_THAT(requests<Change>(), IsEmpty());
}

}  // namespace
}  // namespace zq
