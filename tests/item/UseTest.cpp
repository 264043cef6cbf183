// Using items: the checks, the tip, the offers and the casting bar.
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "headless/HeadlessEffects.h"
#include "item/ItemTest.h"
#include "item/ZQItemManager.h"
#include "item/uiiteminfo.h"
#include "item/uiitemuseslider.h"
#include "skill/ActorBuff.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// use() returns what the player is told. An empty result means there was no complaint, so the
// tests look at the requests to see whether something was sent.
class UseTest : public ItemTest {
 protected:
  std::string use(std::uint64_t guid) {
    return told([&] { bag.doItemFunction(UInt64(guid), EItemFunction::Use, 1); });
  }
  static void showTip(std::uint64_t guid) { UIManager::Instance().showInfo(UInt64(guid)); }
  // The group is a kind of item and not an item id, so one cool-down covers all items of that
  // kind.
  void coolDown(int group, int seconds) {
    ItemCDAckG2C ack;
    ack.set_itemtype(group);
    ack.set_cd(seconds);
    receive(ack);
  }
  // An empty name means that nothing is on offer.
  std::string offered() {
    settle();
    return isShown("uiquickuse") ? text("uiquickuse", "text_itemname") : "";
  }
};

TEST_F(UseTest, RefusesWhatCannotBeUsedNow) {
  fillBag({stackOf(Potion, 5, 1), stackOf(LatePotion, 5, 2), stackOf(BigPotion, 5, 3),
           stackOf(RowlessPotion, 5, 4), stackOf(Placebo, 5, 5)});
  player.setHP(player.getHPMax());
  EXPECT_EQ(use(1), "Your HP is full.");
  // The level is looked at before the HP, which is full here too.
  EXPECT_EQ(use(2), "You must be level 31 to use this.");
  EXPECT_EQ(use(3), "Your HP is full.");
  // The stack is in the bag, but its item has no row in the table, so it is treated as not there.
  EXPECT_EQ(use(4), "You don't have that item.");
  EXPECT_THAT(requests<UseItemReqC2G>(), IsEmpty());
  // Full HP doesn't stop this one.
  EXPECT_EQ(use(5), "");
  // One point below the maximum is enough for a potion to be of use.
  player.setHP(player.getHPMax() - 1);
  player.setLevel(31);
  EXPECT_EQ(use(2), "");
  // Without a count this call sends no request for the potion; the two below come from the calls
  // with a count.
  bag.doItemFunction(UInt64(1), EItemFunction::Use);
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 5 usecount: 1", "guid: 2 usecount: 1"));
}

TEST_F(UseTest, AUseBreaksTheStatusesThatDependOnIt) {
  constexpr int kHiding = 700;
  fillBag({stackOf(LatePotion, 1, 1), stackOf(Cake, 1, 2)});
  ZQConfig::Instance().bIsOffline = true;
  player.getActorBuff().addBuff(kHiding, 1);
  // The role is level 30 and the potion needs 31. A use that is refused must leave the status
  // alone.
  bag.doItemFunction(UInt64(1), EItemFunction::Use, 1);
  EXPECT_TRUE(player.getActorBuff().hasBuff(kHiding));
  bag.doItemFunction(UInt64(2), EItemFunction::Use, 1);
  EXPECT_FALSE(player.getActorBuff().hasBuff(kHiding));
}

TEST_F(UseTest, ARegionItemWorksUpToTheEdgeOfItsRectangle) {
  fillBag({stackOf(Bucket, 1, 1), stackOf(Bucket, 1, 2), stackOf(Bucket, 1, 3), stackOf(Bucket, 1, 4)});
  int stack = 0;
  // The corners (16, 9) and (12, 7) still belong to the rectangle, while 0.1 too far in x or 0.5
  // in y is outside.
  for (const auto& [pos, inside] :
       {std::pair{ZQVector2{16, 9}, true}, {{12, 7}, true}, {{16.1, 8}, false}, {{14, 9.5}, false}}) {
    player.syncPos(pos);
    EXPECT_EQ(use(++stack), inside ? "" : "This can't be used here.") << pos.fX;
    EXPECT_EQ(requests<UseItemReqC2G>().size(), inside ? 1u : 0u);
  }
  // The position is inside the rectangle, but on another map, where it must not count.
  play("map 2\nwait 5");
  player.syncPos({14, 8});
  EXPECT_FALSE(ZQItemManager::Instance().isItemInTriggerRegion(Bucket));
}

TEST_F(UseTest, SomeKindsHaveAWayOfTheirOwn) {
  fillBag({stackOf(Map, 1, 1), stackOf(Egg, 5, 2), stackOf(Whetstone, 1, 3), stackOf(LostRecipe, 1, 4)});
  // This kind first sends a request ahead of the use instead of the use itself.
  use(1);
  EXPECT_THAT(requests<PreUseItemReqC2G>(), ElementsAre("guid: 1"));
  // An egg doesn't keep to the 1 that use() asks for: 2 of the 5 go out. Once the number of pet
  // places is 0, a message comes and no request.
  use(2);
  ZQConfig::Instance().iPetHoleMaxNum = 0;
  EXPECT_EQ(use(2), "You have no room for another pet.");
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 2 usecount: 2"));
  bag.doSpecialItemUseOperation(UInt64(2), 3, 4);
  EXPECT_THAT(requests<UseSpecialItemReqC2G>(), ElementsAre("guid: 2 usecount: 3 param: 4"));
  bag.doItemFunction(UInt64(4), EItemFunction::Synthetise);
  EXPECT_FALSE(isShown("uiitemcompose"));

  const auto strengthen = [&] { bag.doItemFunction(UInt64(3), EItemFunction::Strengthen); };
  wear({stackOf(Sword)});
  uibase::find("uipackage")->SetShow(true);
  // One level too low, the call gives a message and leaves the bag open; at level 3 the
  // strengthening window takes the bag's place.
  player.setLevel(2);
  EXPECT_EQ(told(strengthen), "Strengthening opens at level 3.");
  EXPECT_TRUE(isShown("uipackage"));
  player.setLevel(3);
  strengthen();
  EXPECT_TRUE(isShown("uiequipstrengthen"));
  EXPECT_FALSE(isShown("uipackage"));
  player.setLevel(30);
  bag.doItemFunction(UInt64(3), EItemFunction::Insert);
  EXPECT_TRUE(isShown("uiequipgem"));
  bag.doItemFunction(UInt64(3), EItemFunction::Star);
  EXPECT_TRUE(isShown("uiequipmain") && !isShown("uiequipgem"));
}

TEST_F(UseTest, TheTipDescribesTheItemAndRedrawsForAnother) {
  // The same item is in the bag twice, bound as stack 2 and free as stack 4, to show what the
  // binding does to the tip.
  ItemData bound = stackOf(LatePotion, 1, 2);
  bound.set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
  fillBag({stackOf(Copper, 1, 1), bound, stackOf(Rose, 1, 3), stackOf(LatePotion, 1, 4)});
  showTip(1);
  EXPECT_THAT(
      screen("uiiteminfo"),
      AllOf(HasSubstr("<color=#4DA6FFFF>Copper</color>"), HasSubstr("<icon201>"), HasSubstr("<quality3>"),
            HasSubstr("text_pro_type: Level 6\n"), HasSubstr("text_equip_type: Other"),
            HasSubstr("About Copper"), HasSubstr("text_button2: Combine"), Not(HasSubstr("button_1")),
            Not(HasSubstr("image_bind")), Not(HasSubstr("text_number"))));
  // The background grows with the text, on top of a fixed 430.
  EXPECT_EQ(control("uiiteminfo", "iteminfo_bg").GetHeight(),
            430 + control("uiiteminfo", "text_iteminfo").GetTextHeight());
  // Level 31 is red for a role of level 30. The bound stack can't be sold, so its second button is
  // gone, while stack 4 has it.
  showTip(2);
  EXPECT_THAT(screen("uiiteminfo"), AllOf(HasSubstr(red("Level 31")), HasSubstr("image_bind"),
                                          HasSubstr("text_button1: Use"), Not(HasSubstr("button_2"))));
  showTip(4);
  EXPECT_EQ(text("uiiteminfo", "text_button2"), "Sell");
  showTip(3);
  EXPECT_FALSE(sees("uiiteminfo", "button_2"));
  EXPECT_THAT(requests<ItemCDReqC2G>(), IsEmpty());

  // Somebody else's stack: it has no buttons, and is none of the bag's business.
  bound.set_guid(UInt64(77));
  UIManager::Instance().showInfoByMsgItem(bound, noRecord);
  // Emptying the bag closes a tip of the bag's own stack, but this one has to stay.
  fillBag({});
  EXPECT_THAT(screen("uiiteminfo"), AllOf(HasSubstr("image_bind"), Not(HasSubstr("button_"))));
}

TEST_F(UseTest, TheTipFollowsItsStackAndClosesWithIt) {
  fillBag({stackOf(Cake, 14, 1), stackOf(Cake, 100, 2), stackOf(Purse, 30, 3)});
  showTip(1);
  // The number counts both stacks, 14 + 100, while a use takes from the stack that the tip was
  // opened for.
  EXPECT_EQ(text("uiiteminfo", "text_number"), "114");
  // One tap uses at most 10. The bag hasn't changed between the taps, so the second asks for 10
  // again and not for the 4 that would be left.
  play("tap uiiteminfo button_1\ntap uiiteminfo button_1");
  changeBag({stackOf(Cake, 4, 1)});
  EXPECT_EQ(text("uiiteminfo", "text_number"), "104");
  play("tap uiiteminfo button_1");
  fillBag({stackOf(Cake, 3, 1), stackOf(Purse, 30, 3)});
  play("tap uiiteminfo button_1");
  // A count of 0 removes the stack, and the tip goes with it.
  changeBag({stackOf(Cake, 0, 1)});
  EXPECT_FALSE(isShown("uiiteminfo"));
  showTip(3);
  // A purse closes the tip with the tap itself, although 20 of the 30 would remain.
  play("tap uiiteminfo button_1");
  EXPECT_FALSE(isShown("uiiteminfo"));
  EXPECT_THAT(requests<UseItemReqC2G>(),
              ElementsAre("guid: 1 usecount: 10", "guid: 1 usecount: 10", "guid: 1 usecount: 4",
                          "guid: 1 usecount: 3", "guid: 3 usecount: 10"));
}

TEST_F(UseTest, ACoolDownWarnsButDoesNotStopTheUse) {
  fillBag({stackOf(Cake, 2, 1), stackOf(Potion, 1, 2)});
  showTip(1);
  EXPECT_THAT(requests<ItemCDReqC2G>(), ElementsAre("itemtype: 4"));
  // A cool-down of another kind, and one of 0 seconds, must not show on the tip.
  coolDown(7, 30);
  coolDown(4, 0);
  EXPECT_FALSE(sees("uiiteminfo", "text_cooldown"));
  // From a minute up only minutes are shown, so 62 seconds read "1m". After 2.6 more seconds 59.4
  // are left, which reads "59s".
  coolDown(4, 62);
  EXPECT_EQ(text("uiiteminfo", "text_cooldown"), "1m");
  client->wait(2.6);
  EXPECT_EQ(text("uiiteminfo", "text_cooldown"), "59s");
  EXPECT_EQ(toldBy("tap uiiteminfo button_1"), "This item is still cooling down.");
  // The use went out in spite of the warning, with both cakes.
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 1 usecount: 2"));
  // The newer time replaces the one still running.
  coolDown(4, 1);
  client->wait(1);
  EXPECT_FALSE(sees("uiiteminfo", "text_cooldown"));
  EXPECT_EQ(toldBy("tap uiiteminfo button_1"), "");

  coolDown(4, 30);
  showTip(2);
  EXPECT_FALSE(sees("uiiteminfo", "text_cooldown"));
  // For a potion this button leads to the dialog with the potion settings.
  play("tap uiiteminfo button_2");
  EXPECT_TRUE(isShown("uidrug"));
}

TEST_F(UseTest, OffersTheNewestGainFirst) {
  // The three gains after the Chest lead to no offer here, so the Chest is the newest one that
  // does.
  changeBag({stackOf(Cake, 12, 1), stackOf(Chest, 1, 2), stackOf(Copper, 1, 3), stackOf(LatePotion, 1, 4),
             stackOf(Map, 1, 5)});
  EXPECT_EQ(offered(), "Chest");
  play("tap uiquickuse button_ok");
  EXPECT_TRUE(sees("uiitemchoose", "button_ok"));
  // Opening the box doesn't settle the offer, as nothing has been chosen yet; it stays until it is
  // closed.
  EXPECT_EQ(offered(), "Chest");
  play("tap uiquickuse button_close");
  EXPECT_EQ(offered(), "Cake");
  EXPECT_EQ(text("uiquickuse", "text_ok"), "Use");
  play("tap uiquickuse button_item");
  EXPECT_EQ(uiiteminfo::Instance().getCurItemId(), UInt64(1));
  // The wait shows that an ordinary offer doesn't accept itself. The tap uses 10 of the 12 cakes,
  // and the offer isn't made again for the other 2.
  play("wait 6\ntap uiquickuse button_ok");
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 1 usecount: 10"));
  EXPECT_EQ(offered(), "");

  bag._addNewItem(UInt64(5));
  EXPECT_EQ(offered(), "Map");
  // An offer disappears together with its stack.
  changeBag({stackOf(Map, 0, 5)});
  EXPECT_EQ(offered(), "");
}

TEST_F(UseTest, AnAutomaticOfferAcceptsItselfOnceAfterFiveSeconds) {
  changeBag({stackOf(Purse, 2, 1)});
  client->wait(2.5);
  EXPECT_EQ(text("uiquickuse", "text_ok"), "Use (2)");
  EXPECT_NEAR(control("uiquickuse", "slider_bar").slider(), 0.5, 0.04);
  // More of the same stack changes the number but doesn't restart the countdown: 2.5 + 2 + 0.5
  // makes the five seconds, and all 6 are used.
  changeBag({stackOf(Purse, 6, 1)});
  client->wait(2);
  EXPECT_EQ(text("uiquickuse", "text_num"), "6");
  EXPECT_THAT(requests<UseItemReqC2G>(), IsEmpty());
  client->wait(0.5);
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 1 usecount: 6"));

  // The countdown doesn't pass to the next offer.
  changeBag({stackOf(Purse, 7, 1)});
  client->wait(1);
  // The cake covers the purse after one second. Six more seconds pass, and neither of them is
  // used.
  changeBag({stackOf(Cake, 1, 2)});
  client->wait(6);
  EXPECT_THAT(requests<UseItemReqC2G>(), IsEmpty());
}

TEST_F(UseTest, AnOfferThatWasTappedDoesNotActAgain) {
  changeBag({stackOf(Purse, 2, 1)});
  settle();
  // Two taps with no wait between them must lead to a single request.
  for (int tap = 0; tap < 2; ++tap) HeadlessUI::Instance().tap("uiquickuse", "button_ok");
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 1 usecount: 2"));
  changeBag({stackOf(Purse, 0, 1), stackOf(Sword, 1, 3)});
  EXPECT_EQ(offered(), "Sword");
  // The sword has only just replaced the purse, so a tap this early is not taken as meant for it.
  play("tap uiquickuse button_ok");
  EXPECT_THAT(requests<EquipReqC2G>(), IsEmpty()) << "what was in the purse";

  changeBag({stackOf(Pouch, 1, 2)});
  // Accepting the pouch by hand ends its countdown, so the choice made in the box is still there
  // six seconds later.
  play("wait 1\ntap uiquickuse button_ok\ntap uiitemchoose uilist_choice/1/toggle_choice\nwait 6");
  EXPECT_EQ(text("uiitemchoose", "text_tips"), "Choose 1 (1/1)");
  EXPECT_EQ(text("uiquickuse", "text_ok"), "Use");
}

TEST_F(UseTest, OffersOfOneKindTakeATouchEach) {
  const auto gain = [&](int kind, int guid) {
    changeBag({stackOf(kind, 1, guid)});
    settle();
  };
  for (const int guid : {1, 2, 3}) gain(Purse, guid);
  // Offers of the same kind follow each other without a pause, newest first, so quick taps use 3
  // and then 2.
  play("tap uiquickuse button_ok\nwait 0.1\ntap uiquickuse button_ok\nwait 0.1");
  // The newcomer goes ahead of purse 1, which is still waiting.
  gain(Purse, 4);
  play("tap uiquickuse button_ok");
  EXPECT_THAT(requests<UseItemReqC2G>(),
              ElementsAre("guid: 3 usecount: 1", "guid: 2 usecount: 1", "guid: 4 usecount: 1"));

  client->wait(1);
  changeBag({stackOf(Sword, 1, 5), stackOf(Sword, 1, 6)});
  gain(Sword, 7);
  play("tap uiquickuse button_ok");
  EXPECT_THAT(requests<EquipReqC2G>(), IsEmpty()) << "a touch meant for the purse";
  // Closing 7 brings up 6, which may be tapped soon after, being of the same kind. The last tap
  // would put on 5 in place of 6, so it is ignored.
  play("tap uiquickuse button_close\nwait 0.1\ntap uiquickuse button_ok\nwait 0.1\ntap uiquickuse button_ok");
  EXPECT_THAT(requests<EquipReqC2G>(), ElementsAre("itemguid: 6")) << "the next would take its place";
}

TEST_F(UseTest, AnAutomaticBoxOpensItselfButNotOverOtherPicks) {
  fillBag({stackOf(Chest, 1, 1)});
  changeBag({stackOf(Pouch, 1, 2)});
  showTip(1);
  // The pouch's countdown ends while the player is choosing from the chest. It must not replace
  // that window, but a tap on the offer may.
  play("tap uiiteminfo button_1\ntap uiitemchoose uilist_choice/1/toggle_choice\nwait 6");
  EXPECT_EQ(text("uiitemchoose", "text_tips"), "Choose 2 (1/2)");
  play("tap uiquickuse button_ok");
  EXPECT_EQ(text("uiitemchoose", "text_title"), "Pouch");

  play("tap uiitemchoose button_close");
  // With no other choice open, the countdown opens the box by itself.
  changeBag({stackOf(Pouch, 1, 3)});
  client->wait(6);
  EXPECT_TRUE(isShown("uiitemchoose"));
}

TEST_F(UseTest, OffersWaitWhileThePlayerIsNotInPlay) {
  changeBag({stackOf(Purse, 2, 1)});
  for (const int state :
       {UIConstants::UISTATE_LOGIN, UIConstants::UISTATE_LOADING, UIConstants::UISTATE_PHOTO}) {
    // Each round returns to play first, which has to bring the offer back.
    UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
    EXPECT_EQ(offered(), "Purse");
    UIManager::Instance().setUIState(state);
    client->wait(1);
    EXPECT_EQ(offered(), "") << state;
  }
  // The loop ends outside of play, and there the countdown must not use the purse.
  client->wait(6);
  EXPECT_THAT(requests<UseItemReqC2G>(), IsEmpty());
}

TEST_F(UseTest, OffersEquipmentWhileItIsBetterThanWhatIsWorn) {
  wear({stackOf(Sword)});
  player.setLevel(35);
  changeBag({stackOf(FineSword, 1, 1), stackOf(GoldRing, 1, 2), stackOf(LateSword, 1, 3),
             stackOf(Sword, 1, 4), stackOf(Dagger, 1, 5), stackOf(Husk, 1, 6)});
  // The last three gains are newer but no improvement on the sword that is worn, so they are
  // passed over.
  EXPECT_EQ(offered(), "Late Sword");
  // Late Sword can't be worn below level 35, so its offer is withdrawn and the next one moves up.
  // A tap right after that change is ignored; half a second later it counts.
  player.setLevel(34);
  EXPECT_EQ(offered(), "Gold Ring");
  play("tap uiquickuse button_ok");
  EXPECT_THAT(requests<EquipReqC2G>(), IsEmpty()) << "a touch meant for the sword";
  play("wait 0.5\ntap uiquickuse button_ok");
  EXPECT_THAT(requests<EquipReqC2G>(), ElementsAre("itemguid: 2"));
  EXPECT_EQ(offered(), "Fine Sword");
  // Fine Sword is no improvement on what is worn now, so its offer goes too.
  wear({stackOf(EpicSword)});
  EXPECT_EQ(offered(), "");
}

TEST_F(UseTest, ANewPlayerComparesAFinePieceFirst) {
  wear({stackOf(Sword)});
  changeBag({stackOf(EpicSword, 1, 1)});
  settle();
  EXPECT_EQ(text("uiquickuse", "text_ok"), "Compare");
  // At level 30 the button opens the comparison and equips nothing. The same offer equips at once
  // when the role has reached level 40.
  play("tap uiquickuse button_ok");
  EXPECT_TRUE(isShown("uiitemequipinfo"));
  EXPECT_THAT(requests<EquipReqC2G>(), IsEmpty());
  player.setLevel(40);
  play("tap uiquickuse button_ok");
  EXPECT_THAT(requests<EquipReqC2G>(), ElementsAre("itemguid: 1"));
}

TEST_F(UseTest, TheCastingBarAsksWhenItIsFull) {
  fillBag({stackOf(Scroll, 5, 1), stackOf(Scroll, 2, 2)});
  uiitemuseslider& bar = uiitemuseslider::Instance();
  // Neither a duration of 0 nor a stack that isn't in the bag may start the bar.
  EXPECT_FALSE(bar.playSing(UInt64(1), 0) || bar.playSing(UInt64(3), 1) || bar.IsShow());
  bag.doItemFunction(UInt64(2), EItemFunction::Use, 1);
  EXPECT_EQ(HeadlessEffects::Instance().count("812"), 1);
  client->wait(1);
  // The second scroll starts the bar afresh at 1.5 seconds, and the first, which was cut off after
  // one, never sends its request.
  bag.doItemFunction(UInt64(1), EItemFunction::Use, 1);
  EXPECT_THAT(screen("uiitemuseslider"), AllOf(HasSubstr("1.50"), HasSubstr("Reading...")));
  client->wait(1.1);
  // 1.1 of 1.5 seconds is about 0.73.
  EXPECT_NEAR(control("uiitemuseslider", "slider_collection").slider(), 0.72, 0.05);
  EXPECT_THAT(requests<UseItemReqC2G>(), IsEmpty());
  client->wait(0.3);
  EXPECT_THAT(requests<UseItemReqC2G>(), ElementsAre("guid: 1 usecount: 3"));
  EXPECT_FALSE(bar.IsShow());

  bar.playSing(UInt64(1), 1);
  // Hiding the bar cancels the use, so nothing is sent even after its one second has passed.
  bar.SetShow(false);
  client->wait(2);
  EXPECT_THAT(requests<UseItemReqC2G>(), IsEmpty());
}

}  // namespace
}  // namespace zq
