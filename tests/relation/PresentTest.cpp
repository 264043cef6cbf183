/*
 * Drives the gift window, its send flow and the gift effects through the headless UI. A test fills
 * the bag and the relations, opens the window, plays taps as script lines and then compares
 * widgets, toasts and the requests that were sent. The present logic, the window and the effect
 * overlay are singletons, so choice and grey state are read straight from them. Most answers come
 * from the sample server; where a request is left unanswered, the test builds the answer by hand.
 */
#include "RelationTest.h"
#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessEffects.h"
#include "protocol/chat_protocol.h"
#include "protocol/friendspace_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "relation/ZQPresent.h"
#include "relation/relation.enums.h"
#include "relation/uipresent.h"
#include "relation/uipresenteffect.h"
#include "support/Bag.h"
#include "ui/ZQOpenUIAction.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr int kRose = 421, kHairpin = 19001, kCup = 19002, kLantern = 19003, kHerb = 19004;

class PresentTest : public RelationTest {
 protected:
  static ZQPresent& present() { return ZQPresent::Instance(); }
  // Settles first, so that relations and items changed by earlier steps have arrived before the
  // window builds its lists.
  void openFor(std::int64_t player) {
    settle();
    uipresent::Instance().showFriend(player, std::nullopt);
  }
  // Keeps the order of listCurItems, which the tests count on: rose, hairpin, cup, lantern. Index
  // 2 is therefore the cup.
  static std::vector<int> greys() {
    std::vector<int> kinds;
    for (const auto& entry : present().listCurItems) kinds.push_back(entry.iGray);
    return kinds;
  }
  // Stands in for the server after leaveUnanswered. The gift is named by its receiver's name, not
  // by an id, and a result other than 0 is a refusal.
  void answer(const std::string& receiver, int item, int result = 0) {
    GiftAckG2C ack;
    ack.set_result(result);
    ack.set_targetname(receiver);
    GiftData gift = ack.add_gifts();
    gift.set_id(item);
    gift.set_num(1);
    hear(ack);
  }
  // One "receiver: text" entry for each chat request, in the order they were sent, so a test
  // checks the words and whom they went to together.
  static Texts whispers() {
    Texts all;
    for (const auto& said : sent<SayReqC2G>())
      all.push_back(said.data().recername() + ": " + said.data().text());
    return all;
  }
};

TEST_F(PresentTest, GiftsAreGreyedByWhoGetsThemAndTheBestOwnedOneIsChosen) {
  using Grey = EZQPresentGreyType;
  // A stack that can't be dealt doesn't count as owned: the three lanterns show no number, while
  // the two stacks of roses add up to 2 + 4 = 6.
  ItemData bound = stackOf(kLantern, 3);
  bound.set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
  fillBag({stackOf(kRose, 2), stackOf(kRose, 4), bound});
  ZQOpenUIAction::Instance().openUI(19002);
  EXPECT_TRUE(sees("uipresent", "group_nofriends"));
  // With no receiver there is nothing to judge a gift by, so none is greyed. The list still has 15
  // rows for its four gifts.
  EXPECT_EQ(greys(), std::vector<int>(4, Grey::None));
  EXPECT_EQ(control("uipresent", "uilist_present").rowCount(), 15);
  EXPECT_EQ(text("uipresent", "uilist_present/[Marsh Rose]/text_num"), "6");
  EXPECT_FALSE(sees("uipresent", "uilist_present/[Paper Lantern]/text_num"));
  EXPECT_EQ(present().iCurChoseItemId, kRose);
  act("tap uipresent button_send");
  EXPECT_TRUE(toast("There is nobody to give it to."));

  relate(kLinnet, kFriend, 10);
  // The stranger is put ahead of the friend and becomes the receiver, so the greys are judged for
  // Wren: the hairpin doesn't suit, the cup and the lantern need a friend. A tap on a greyed gift
  // only tells the reason.
  uipresent::Instance().showStranger({.id = kFar, .name = "Wren", .profession = 1});
  EXPECT_EQ(column("uipresent", "uilist_friends", "text_name"), (Texts{"Wren", "Linnet"}));
  EXPECT_EQ(greys(), (std::vector<int>{Grey::None, Grey::UnSex, Grey::Stranger, Grey::Stranger}));
  act("tap uipresent uilist_present/[Pearl Hairpin]/button_itemgrey");
  EXPECT_TRUE(toast("This gift doesn't suit its receiver."));
  act("tap uipresent uilist_present/[Sworn Cup]/button_itemgrey");
  EXPECT_TRUE(toast("This gift is for friends only."));

  // With an empty bag no owned gift can lead the choice, and it falls on the cup. Linnet's degree
  // of 10 is just enough for it.
  fillBag({});
  act("tap uipresent toggle_item\ntap uipresent uilist_friends/[Linnet]/toggle_chosen");
  EXPECT_EQ(greys(), std::vector<int>(4, Grey::None));
  EXPECT_EQ(present().iCurChoseItemId, kCup);
  EXPECT_FALSE(sees("uipresent", "group_num"));
  // One degree less, 9 instead of 10, and the cup at index 2 is greyed as NotEnough.
  relate(kLinnet, kFriend, 9);
  relate(kRook, kFriend, 9);
  openFor(kLinnet);
  EXPECT_EQ(column("uipresent", "uilist_friends", "text_name"), (Texts{"Linnet", "Rook"}));
  EXPECT_EQ(greys()[2], Grey::NotEnough);
}

// The rose is sent without a message box. From a degree of 5, still Acquainted, one rose has to
// lift Linnet to 10 or more, where Companions begins, and the open window must show that and the
// count going from 3 to 2 without being opened again.
TEST_F(PresentTest, APresentGoesAtOnceAndTheWindowFollows) {
  role().give(kRose, 3);
  role().give(kLantern, 1);
  relate(kLinnet, kFriend, 5);
  openFor(kLinnet);
  act("tap uipresent uilist_present/[Marsh Rose]/toggle_choice\ntap uipresent button_send");
  settle();
  EXPECT_EQ(last<GiftReqC2G>(), R"(gifts { id: 421 num: 1 } targetid: 2001 words: "")");
  EXPECT_EQ(whispers(), Texts{"Linnet: I have sent you 1 x Marsh Rose."});
  EXPECT_EQ(text("uipresent", "uilist_present/[Marsh Rose]/text_num"), "2");
  EXPECT_EQ(text("uipresent", "uilist_friends/0/text_lv"), "Companions");
  EXPECT_EQ(ZQActorMain::Instance().getGenerous(), 1);
  EXPECT_EQ(present().iCurChoseItemId, kRose);
  // Switching the toggle off clears the choice, so the second send ends in a toast and the number
  // of requests stays at one.
  act("toggle uipresent uilist_present/[Marsh Rose]/toggle_choice off\ntap uipresent button_send");
  EXPECT_TRUE(toast("Choose what to give first."));
  EXPECT_EQ(sent<GiftReqC2G>().size(), 1);
}

TEST_F(PresentTest, AnItemIsCountedAndConfirmedOnEitherPage) {
  role().give(kHerb, 3);
  relate(kLinnet, kFriend);
  openFor(kLinnet);
  act("tap uipresent toggle_item\ntap uipresent uilist_item/[Healing Herb]/toggle_choice");
  // The count starts at 1 and stays within 1 and the number owned: reduce leaves it at 1, and the
  // third plus leaves it at 3 because there are three herbs.
  for (const auto& [button, count] :
       {std::pair("reduce", "1"), {"plus", "2"}, {"plus", "3"}, {"plus", "3"}}) {
    play(std::string("tap uipresent button_") + button);
    EXPECT_EQ(text("uipresent", "text_inputnum"), count);
  }
  // A count of 0 typed on the number pad is treated like no choice at all when sending.
  act("tap uipresent button_inputnum\ntap uiinputnumber button_0\ntap uipresent button_send");
  EXPECT_TRUE(toast("Choose what to give first."));
  // Changing the page keeps the herb chosen but sets its count back to 1, and the herb asks for
  // confirmation from the gift page too. Cancelling must send nothing.
  act("tap uipresent toggle_gift\ntap uipresent button_send");
  EXPECT_EQ(text("uimessagebox", "text_message"), "Give Linnet 1 x Healing Herb?");
  act("tap uimessagebox button_cancel");
  EXPECT_TRUE(sent<GiftReqC2G>().empty());

  // The open box keeps the receiver and count it asked about. The window has moved on to Rook by
  // the time of the OK, yet two herbs go to 2001, who is Linnet.
  act("tap uipresent toggle_item\ntap uipresent button_plus\ntap uipresent button_send");
  relate(kRook, kFriend);
  openFor(kRook);
  act("tap uimessagebox button_ok");
  EXPECT_EQ(last<GiftReqC2G>(), R"(gifts { id: 19004 num: 2 } targetid: 2001 words: "")");
}

TEST_F(PresentTest, WordsStayWithTheirGiftWhenTheWindowHasMovedOn) {
  // Without answers three gifts are under way at once, two to Linnet and one to Rook, so the
  // answers below have to find the right words by themselves.
  leaveUnanswered<GiftReqC2G>();
  relate(kLinnet, kFriend);
  relate(kRook, kFriend);
  for (const auto& [player, words] : {std::pair(kLinnet, "Refused"), {kLinnet, "Lost"}, {kRook, "For him"}}) {
    openFor(player);
    act(std::string("type uipresent inputfield_type ") + words + "\ntap uipresent button_send");
    // The window is hidden before any answer comes, so the words can't be read back from its input
    // field then.
    uipresent::Instance().SetShow(false);
  }
  // The refusal ends the words kept for Linnet: her later success goes out with the standard line
  // instead of "Lost". Rook's answer arrives in between and still finds "For him".
  answer("Linnet", kHairpin, 9);
  EXPECT_TRUE(toast("This gift doesn't suit its receiver."));
  answer("Rook", kLantern);
  answer("Linnet", kHairpin);
  EXPECT_EQ(whispers(), (Texts{"Rook: For him", "Linnet: I have sent you 1 x Pearl Hairpin."}));
}

// The edges are what matters here: 9 still belongs to the first level and 10 to the next, while -1
// falls into no level and gives "1".
TEST_F(PresentTest, FriendlinessLevelsIncludeBothEnds) {
  for (const auto& [value, level] :
       {std::pair(0, "Acquainted"), {9, "Acquainted"}, {10, "Companions"}, {999, "Close Friends"}, {-1, "1"}})
    EXPECT_EQ(ZQPresent::getLvByFriendliness(value), level) << value;
}

TEST_F(PresentTest, AScreenEffectNeedsTheMapsLeaveAndOneOnTheRoleDoesNot) {
  // The flag is changed on a copy, so the loaded map table stays as it is. The manager points at
  // this local until the last line puts the old pointer back; a failed EXPECT doesn't end the
  // test, so that line is still reached.
  ZQCsvWorldMap map = *ZQSceneManager::Instance().csvWorldMap;
  const auto* town = std::exchange(ZQSceneManager::Instance().csvWorldMap, &map);
  map.iServerEffect = 0;
  ShowEffectNtfG2C effect;
  effect.set_id(19002);
  server().send(effect);
  // No param is set, so the effect plays on the role although iServerEffect is 0.
  EXPECT_TRUE(client->waitUntil(1, [] { return HeadlessEffects::Instance().count("19002") == 1; }));
  effect.set_id(19001);
  // The same kind of message with a group goes to the overlay instead, and there the map decides:
  // nothing shows at 0, one entry in uilist_3 at 1.
  effect.set_param(EGroupType::Music);
  hear(effect);
  EXPECT_FALSE(isShown("uipresenteffect"));
  map.iServerEffect = 1;
  hear(effect);
  EXPECT_EQ(control("uipresenteffect", "uilist_3").rowCount(), 1);
  ZQSceneManager::Instance().csvWorldMap = town;
}

TEST_F(PresentTest, EffectsAreSpacedCappedAndLeaveNothingBehind) {
  ZQConfig::Instance().nUIPresentEffecMaxNum = 3;
  uipresenteffect& overlay = uipresenteffect::Instance();
  // One digit per list, so "1101" means one entry in each of lists 1, 2 and 4.
  const auto counts = [] {
    std::string all;
    for (const char* list : {"uilist_1", "uilist_2", "uilist_3", "uilist_4"})
      all += std::to_string(control("uipresenteffect", list).rowCount());
    return all;
  };
  // Four effects are asked for with a cap of 3. Group 1 shows at once, group 2 within 0.7 seconds
  // and group 4 by 2.2 seconds. Group 3 was asked for last, is over the cap and never turns up.
  // Entries also leave one after another, and the overlay closes once the last has gone.
  for (const int group : {1, 2, 4, 3}) overlay.show(group);
  EXPECT_EQ(counts(), "1000");
  client->wait(0.7);
  EXPECT_EQ(counts(), "1100");
  client->wait(1.5);
  EXPECT_EQ(counts(), "1101");
  client->wait(1.2);
  EXPECT_EQ(counts(), "0001");
  client->wait(2);
  EXPECT_FALSE(overlay.IsShow());

  // Hiding drops what was showing. Group 9 has no list of its own, so it adds no entry, and the
  // overlay must not stay open because of it.
  overlay.show(2);
  overlay.SetShow(false);
  overlay.show(9);
  EXPECT_EQ(counts(), "0000");
  client->wait(1);
  EXPECT_FALSE(overlay.IsShow());
}

}  // namespace
}  // namespace zq
