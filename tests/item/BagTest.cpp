/*
 * Drives the bag with the messages a server would send and checks what the player gets from them:
 * contents, notices, badges, events and requests. fillBag(), changeBag() and receive() bring data
 * in, and the tests then read the bag or the screen. Event counts and requests pile up until they
 * are read, so a test clears the count before the step it wants to measure.
 */
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameManager.h"
#include "equip/ZQEquipMain.h"
#include "item/ItemTest.h"
#include "protocol/player_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

class BagTest : public ItemTest {
 protected:
  BagTest() {
    // The base constructor has just sent an empty bag and equipment, and what they set off must
    // not be counted.
    settle();
    ZQEventManager::Instance().addListener(_listener);
  }
  // How often the event was posted since the last call.
  int posted(int event) {
    settle();
    // Reading also resets the count. An event never seen reads as 0, because operator[] creates
    // its entry.
    return std::exchange(_events[event], 0);
  }
  static std::vector<std::uint64_t> bits(const std::vector<UInt64>& guids) {
    std::vector<std::uint64_t> all;
    for (const UInt64& guid : guids) all.push_back(guid.value());
    return all;
  }

 private:
  std::map<int, int> _events;
  // The callback writes to _events, so it must stay declared after that map: members are destroyed
  // in reverse order.
  EventListener _listener{[this](const ZQEvent& event) { ++_events[event.eEventConstants]; }};
};

// Items without a row must sort too, and they come first. Within one item the guid decides.
// GiftPotion has the word restore in its row but, being a gift, lands behind Copper and not beside
// Potion.
TEST_F(BagTest, SortsByKindThenItemThenGuidEvenWithUnknownItems) {
  // With the top bit set this is a large unsigned number but a negative signed one, so a signed
  // comparison would put it ahead of 4.
  const std::uint64_t high = std::uint64_t{1} << 63;
  fillBag({stackOf(Copper, 1, high), stackOf(Unknown, 1, 2), stackOf(Potion, 1, 3), stackOf(Copper, 1, 4),
           stackOf(Sword, 1, 5), stackOf(150, 1, 6), stackOf(GiftPotion, 1, 7)});
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(6, 2, 5, 3, 4, high, 7));
  // A change appends its new stack, so guid 1 stays last until sort() is called.
  changeBag({stackOf(Potion, 1, 1)});
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(6, 2, 5, 3, 4, high, 7, 1));
  bag.sort();
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(6, 2, 5, 1, 3, 4, high, 7));
}

// Places count from 1: with ten stacks in eleven places the first free one is 11, and a full bag
// answers 0.
TEST_F(BagTest, FindsStacks) {
  fillBag({stackOf(Copper, 3, 1), stackOf(Copper, 4, 2), stackOf(Ruby, 1, 3), stackOf(Jade, 1, 4),
           stackOf(Charm, 1, 5), stackOf(Relic, 1, 6), stackOf(Sword, 1, 7), stackOf(LateSword, 1, 8),
           stackOf(GoldRing, 1, 9), stackOf(Shard, 1, 10)},
          11);
  EXPECT_EQ(bag.getItemNumber(Copper), 7);
  EXPECT_EQ(bag.getItemByItemID(Copper).itemnum(), 3);
  EXPECT_FALSE(bag.getItemByItemID(Iron));
  EXPECT_FALSE(bag.getItemByOnlyId(UInt64::zero));
  EXPECT_THAT(guidsOf(bag.getItemsByItemID(Copper)), ElementsAre(1, 2));
  EXPECT_THAT(bits(bag.getItemsByType(EItemType::ZQ_ITEM_TYPE_GEM)), ElementsAre(3, 4));
  EXPECT_THAT(bag.getItemsByType(EItemType::ZQ_ITEM_TYPE_INVALID), IsEmpty());
  EXPECT_THAT(guidsOf(bag.getGemsByPart(EquipPart::Equip_Ring)), ElementsAre(4));
  EXPECT_THAT(guidsOf(bag.getGemByType(1)), ElementsAre(3));
  // LateSword needs level 35 and the player has 30.
  EXPECT_THAT(guidsOf(bag.getCanEquips(EquipPart::Equip_Weapon)), ElementsAre(7));
  EXPECT_THAT(bits(bag.getResolveItems()), ElementsAre(5, 6));
  EXPECT_EQ(bag.getFirstEmptySlotIndex(), 11);

  bag.addItem(stackOf(Copper, 20, 11));
  // The same guid replaces the stack of 20 instead of adding to it: 3 + 4 + 30 = 37.
  bag.addItem(stackOf(Copper, 30, 11));
  EXPECT_EQ(bag.getItemNumber(Copper), 37);
  EXPECT_EQ(bag.getFirstEmptySlotIndex(), 0);
  bag.removeItemByIndex(11);
  bag.removeItemByIndex(0);
  bag.removeItemByOnlyId(UInt64(1));
  EXPECT_EQ(bag.getItemNumber(Copper), 4);
  EXPECT_EQ(bag.getTotalItemCount(), 9);
}

// The notice gives the growth of a stack, not its new size: from 3 to 5 is a gain of 2.
TEST_F(BagTest, AnnouncesWhatAStackGainsAndNothingElse) {
  fillBag({stackOf(Copper, 3, 1)});
  posted(ZQEventConstants::ItemChange);
  EXPECT_EQ(told([] { changeBag({stackOf(Copper, 5, 1)}); }), "You gain 2 x Copper.");
  EXPECT_THAT(screen("uinotification"), HasSubstr("<icon201>"));
  EXPECT_EQ(posted(ZQEventConstants::ItemChange), 1);
  EXPECT_EQ(told([] {
              // Copper falls, Unknown has no row to name it, and Iron comes with a count of 0. The
              // bag still keeps Unknown but makes no stack for Iron.
              changeBag({stackOf(Copper, 4, 1), stackOf(Unknown, 6, 2), stackOf(Iron, 0, 3)});
            }),
            "");
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(1, 2));
  EXPECT_EQ(told([] { changeBag({stackOf(Copper, 0, 1)}); }), "");
  EXPECT_EQ(bag.getItemNumber(Copper), 0);
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(2));
  posted(ZQEventConstants::ItemChange);
  changeBag({});
  EXPECT_EQ(posted(ZQEventConstants::ItemChange), 0);
}

TEST_F(BagTest, TheReasonDecidesWhatIsToldAndWhatFlies) {
  const struct {
    int reason;
    bool announced, flies;
  } cases[] = {{EItemChange::EItemChange_Mall, true, true},
               {EItemChange::EItemChange_MonsterDrop, true, false},
               {EItemChange::EItemChange_DayRoll, false, false},
               {EItemChange::EItemChange_Partner, false, true},
               {EItemChange::EItemChange_MakeEquip, false, true}};
  for (const auto& one : cases) {
    const std::string notice = told([&] {
      changeBag({stackOf(Iron, 2)}, one.reason);
      // Read inside the action, because told() lets a second pass afterwards and the queue empties
      // in that time.
      EXPECT_EQ(bag.listFlyItems.size(), one.flies ? 1u : 0u) << one.reason;
    });
    EXPECT_EQ(notice, one.announced ? "You gain 2 x Iron." : "") << one.reason;
  }
}

TEST_F(BagTest, GainsFlyOneAfterTheOtherUntilTheyHaveLanded) {
  changeBag({stackOf(Iron, 2), stackOf(Copper, 3), stackOf(Ingot, 4)});
  client->wait(0.15);
  EXPECT_THAT(column("uiitemfly", "uilist_item", "text_num"), ElementsAre("2"));
  client->wait(1.2);
  EXPECT_THAT(column("uiitemfly", "uilist_item", "text_name"), ElementsAre("Iron", "Copper", "Ingot"));
  // Playing an animation on the second row alone makes Copper outlast its neighbours, so a row
  // does not leave by its place in the list.
  control("uiitemfly", "uilist_item/1").PlayAnimator("");
  client->wait(0.3);
  EXPECT_THAT(column("uiitemfly", "uilist_item", "text_name"), ElementsAre("Copper"));
  client->wait(4);
  EXPECT_THAT(column("uiitemfly", "uilist_item", "text_name"), IsEmpty());
  changeBag({stackOf(Charm)});
  client->wait(0.5);
  EXPECT_THAT(column("uiitemfly", "uilist_item", "text_name"), ElementsAre("Charm"));
}

// A change is merged into the stack with its guid. An absent itemnum means unchanged, not 0, so
// the sword is not removed.
TEST_F(BagTest, AChangeLeavesAloneWhatItDoesNotCarry) {
  ItemData sword = stackOf(Sword, 1, 1);
  sword.set_usetime(8);
  sword.add_skill().set_skillid(5);
  sword.add_attr().set_attrvalue(6);
  fillBag({sword});
  ItemData change;
  change.set_guid(UInt64(1));
  change.set_status(1);
  change.set_itemid(FineSword);
  // A list that is sent replaces the old one: the stack ends with the attribute 7 alone.
  change.add_attr().set_attrvalue(7);
  changeBag({change});

  const ItemData stack = bag.getItemByOnlyId(UInt64(1));
  EXPECT_EQ(std::tuple(stack.itemnum(), stack.status(), stack.usetime()), std::tuple(1, 1, 8));
  ASSERT_EQ(std::pair(stack.skill().size(), stack.attr().size()), std::pair(1, 1));
  EXPECT_EQ(stack.attr()[0].attrvalue(), 7);
  EXPECT_EQ(std::pair(bag.getItemNumber(Sword), bag.getItemNumber(FineSword)), std::pair(0, 1));
}

// The condition needs 10 Iron over all stacks: 6 + 5 meets it, 6 alone does not, and exactly 10 is
// enough.
TEST_F(BagTest, BadgesHearTheTotalOfAnItem) {
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.updateCondition(RPSystem::PetAddExp, 1, {.items = {{Iron, 10}}});
  const auto met = [&] { return badges.checkCondition(RPSystem::PetAddExp, 1, true); };
  changeBag({stackOf(Iron, 6, 1), stackOf(Iron, 5, 2)});
  EXPECT_TRUE(met());
  changeBag({stackOf(Iron, 0, 2)});
  EXPECT_FALSE(met());
  fillBag({stackOf(Iron, 10)});
  EXPECT_TRUE(met());
  posted(ZQEventConstants::ItemChange);
  // A refill must also report items that are gone, or the badge would stay lit on the old total.
  fillBag({}, 31);
  EXPECT_FALSE(met());
  EXPECT_EQ(bag.getPackCapacity(), 31);
  EXPECT_EQ(posted(ZQEventConstants::ItemChange), 1);
}

TEST_F(BagTest, EvenAnEmptyBagSetsUpTheTitlesBadge) {
  ZQRPManager& badges = ZQRPManager::Instance();
  // The fixture has already sent one empty bag, so the conditions it set up are removed before the
  // check.
  badges.removeConditions(RPSystem::HonoraryTitle);
  player.setFightPower(1000);
  fillBag({});
  EXPECT_TRUE(badges.checkCondition(RPSystem::HonoraryTitle, 0, true));
}

// With an equipment reason the piece changes sides between bag and equipment, without a notice or
// an ItemChange event.
TEST_F(BagTest, HandsPiecesToTheEquipmentWithoutAWord) {
  ItemData sword = stackOf(Sword, 1, 1);
  sword.add_attr().set_attrvalue(6);
  fillBag({sword, stackOf(Unknown, 1, 2), stackOf(FineSword, 1, 3)});
  posted(ZQEventConstants::ItemChange);
  ItemData bound = stackOf(Sword, 1, 1);
  bound.set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
  // This message carries no attributes, so the one on the worn piece was brought over from the
  // bag. Unknown is no equipment and stays.
  changeBag({bound, stackOf(Unknown, 1, 2)}, EItemChange::EItemChange_Equip);
  const ItemData worn = ZQEquipMain::Instance().getEquipInfo(EquipPart::Equip_Weapon);
  EXPECT_EQ(std::pair(worn.status(), worn.attr().size()), std::pair(1, 1));
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(2, 3));

  ItemData skilled;
  skilled.set_guid(UInt64(1));
  skilled.add_skill().set_skillid(13001);
  changeBag({stackOf(FineSword, 0, 3), skilled}, EItemChange::EItemChange_EquipTransSkill);
  // worn was fetched before this message and still shows the skill: it is a handle on the stored
  // piece, not a snapshot.
  EXPECT_EQ(worn.skill().size(), 1);
  EXPECT_EQ(told([] { changeBag({stackOf(Sword, 1, 1)}, EItemChange::EItemChange_UnEquip); }), "");
  EXPECT_THAT(guidsOf(bag.getItemList()), ElementsAre(2, 1));
  EXPECT_EQ(posted(ZQEventConstants::ItemChange), 0);
}

TEST_F(BagTest, PlacesComeFromTheServer) {
  bag.reqBuyBag(3);
  EXPECT_THAT(requests<BuyBagReqC2G>(), ElementsAre("buynum: 3"));
  BuyBagAckG2C bought;
  bought.set_bagsize(53);
  // A failed answer carries a size too, and it must not be taken over.
  bought.set_result(ESysErrorType::ELeagueQuestion_TimeUp);
  EXPECT_EQ(told([&] { receive(bought); }), "The time is up.");
  EXPECT_EQ(bag.getPackCapacity(), 50);
  bought.set_result(ESysErrorType::ESuccess);
  receive(bought);
  EXPECT_EQ(bag.getPackCapacity(), 53);
  EXPECT_EQ(toldBy("places 60"), "Your bag now has 60 places.");
  EXPECT_EQ(bag.getPackCapacity(), 60);
}

TEST_F(BagTest, TellsGainsOfThePurseFromTheirThresholds) {
  ZQConfig::Instance().nChatShowStartMoney = 100;
  ZQConfig::Instance().nChatShowStartLockgold = 5;
  setPurse(1000, 10, 20);
  for (const int event : {ZQEventConstants::Money, ZQEventConstants::Gold, ZQEventConstants::LockGold})
    posted(event);
  // Each case starts from the balance the one before it left, so their order matters. The third
  // gains more than 32 bits can hold. The ChatWorld notice says 100 although the balance falls by
  // 5999999100, so its amount is not the difference.
  const struct {
    std::uint64_t money;
    int reason;
    const char* notice;
  } cases[] = {{1099, 0, ""},
               {1199, 0, "You gain 100 money."},
               {5000001199, 0, "You gain 5000000000 money."},
               {6000000000, EItemChange::EItemChange_LuckCat, ""},
               {900, EItemChange::EItemChange_ChatWorld, "That line cost you 100 money."},
               {850, EItemChange::EItemChange_ChatFaction, "That line cost you 50 money."}};
  for (const auto& one : cases) {
    MoneyNtfG2C ntf;
    ntf.set_money(UInt64(one.money));
    ntf.set_reason(one.reason);
    EXPECT_EQ(told([&] { receive(ntf); }), one.notice);
    EXPECT_EQ(bag.getMoney().value(), one.money);
    EXPECT_EQ(posted(ZQEventConstants::Money), 1);
  }
  // From 20 the steps are +4, +5 and -27, and only +5 reaches the threshold.
  for (const auto& [amount, notice] : {std::pair{24, ""}, {29, "You gain 5 bound gold."}, {2, ""}}) {
    LockGoldChangeNtfG2C ntf;
    ntf.set_lockgold(amount);
    EXPECT_EQ(told([&] { receive(ntf); }), notice);
    EXPECT_EQ(std::pair(bag.getLockGold(), posted(ZQEventConstants::LockGold)), std::pair(amount, 1));
  }
  GoldChangeNtfG2C gold;
  gold.set_gold(11);
  EXPECT_EQ(told([&] { receive(gold); }), "You gain 1 gold.");
  EXPECT_EQ(std::pair(bag.getGold(), posted(ZQEventConstants::Gold)), std::pair(11, 1));
}

// The result tells whether a question was put, not whether the player can pay. One gold makes up
// 10, rounded up: 101 - 40 = 61 takes 7 gold, and 111 - 40 = 71 would take 8, one more than he
// has.
TEST_F(BagTest, OffersGoldForMissingLockGold) {
  std::vector<int> answers;
  const auto ask = [&](int need) {
    return bag.checkExchangeLockGold(need, [&](int result) { answers.push_back(result); });
  };
  setPurse(0, 7, 40);
  EXPECT_FALSE(ask(40));
  EXPECT_TRUE(ask(101));
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("Make up 70 of it with 7 gold?"));
  play("tap uimessagebox button_ok");
  EXPECT_THAT(answers, ElementsAre(UIConstants::Answer_OK));

  EXPECT_TRUE(ask(111));
  play("tap uimessagebox button_ok");
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("You are short of gold too."));
  play("tap uimessagebox button_ok");
  EXPECT_EQ(answers.size(), 1u);
}

TEST_F(BagTest, AsksBeforeSplittingWhatIsRare) {
  fillBag({stackOf(Charm, 9, 1), stackOf(Relic, 9, 2)});
  EXPECT_FALSE(bag.doItemSplitOperation(UInt64(3), 1));
  bag.doItemFunction(UInt64(1), EItemFunction::Resolve);
  EXPECT_THAT(requests<SplitItemReqC2G>(), ElementsAre("bagtype: 0 onlyint: 1 splitnum: 1"));
  // One refusal and one consent, so exactly one request may come of the two rounds.
  for (const char* answer : {"tap uimessagebox button_cancel", "tap uimessagebox button_ok"}) {
    bag.doItemSplitOperation(UInt64(2), 4);
    play(answer);
  }
  EXPECT_THAT(requests<SplitItemReqC2G>(), ElementsAre("bagtype: 0 onlyint: 2 splitnum: 4"));
  bag.doItemSplitOperation(UInt64(2), 4);
  // The stack goes while the box is open, so consent alone must not send the request.
  setItemCount(Relic, 0);
  play("tap uimessagebox button_ok");
  EXPECT_THAT(requests<SplitItemReqC2G>(), IsEmpty());
}

TEST_F(BagTest, TellsTheResultsOfItsRequests) {
  const auto result = [&](auto ack, int code) {
    ack.set_result(code);
    return told([&] { receive(ack); });
  };
  using Result = EComposeSplit_Result;
  EXPECT_EQ(result(SplitItemAckG2C(), Result::EComposeSplit_Success), "Taking apart succeeded.");
  EXPECT_EQ(result(SplitItemAckG2C(), Result::EComposeSplit_LackMoney), "You are short of money.");
  EXPECT_EQ(result(ComposeItemAckG2C(), Result::EComposeSplit_Success), "Combining succeeded.");
  EXPECT_EQ(result(ComposeItemAckG2C(), Result::EComposeSplit_LackBagPlace), "Your bag is full.");
  // A code without a text of its own still has to show something.
  EXPECT_EQ(result(ComposeItemAckG2C(), 77), "an unknown error");
  EXPECT_EQ(result(BuyScoreShopItemAckG2C(), 0), "");
  EXPECT_EQ(result(BuyScoreShopItemAckG2C(), 3), "an unknown error");

  GainItemTableAckG2C gains;
  receive(gains);
  EXPECT_FALSE(isShown("uirewardshow"));
  // The returned row is a handle into gains, so filling it afterwards changes the message that is
  // sent.
  GainItem gain = gains.add_itemtable();
  gain.set_id(Iron);
  gain.set_num(4);
  receive(gains);
  EXPECT_THAT(column("uirewardshow", "uilist_item", "text_name"), ElementsAre("Iron"));
}

TEST_F(BagTest, ANewRoleStartsWithNothing) {
  RefreshSendItemsNumNtfG2C ntf;
  ntf.set_havesendednum(1);
  ntf.set_maxcansendnum(2);
  ntf.set_haverecievednum(3);
  ntf.set_maxcanrecievenum(4);
  receive(ntf);
  const auto counts = [&] {
    return std::vector{bag.getHaveSendedNum(), bag.getMaxCanSendNum(), bag.getHaveRecievedNum(),
                       bag.getMaxCanRecieveNum()};
  };
  EXPECT_THAT(counts(), ElementsAre(1, 2, 3, 4));
  const UInt64 chest = setItemCount(Chest, 2);
  // Nothing of one role may show up for the next, and the bag falls back to 24 places.
  ZQGameManager::Instance().resetWhenLogin();
  EXPECT_THAT(counts(), ElementsAre(0, 0, 0, 0));
  EXPECT_FALSE(bag.getItemByOnlyId(chest));
  EXPECT_EQ(std::tuple(bag.getItemNumber(Chest), bag.getPackCapacity(), bag.getMoney().value(),
                       bag.listFlyItems.size()),
            std::tuple(0, 24, 0u, 0u));
}

}  // namespace
}  // namespace zq
