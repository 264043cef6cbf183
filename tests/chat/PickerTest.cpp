/*
 * Drives the chat picker and the settings for a player's look through scripted taps, then compares
 * the screen, the chat input and the requests that the sample server received. PickerTest covers
 * the tabs for items, pets and emoticons, along with the emoticon bag and the creator that open
 * from them. ExhibitionTest covers frames, bubbles, bullets and head expressions: what is
 * previewed, what a save asks for, and what happens when something expires. Both stock the server
 * or the bag first, since what the windows list comes from there. Request records grow until they
 * are forgotten, so the order of checks within a test matters.
 */
#include "ChatTest.h"
#include "chat/uichatmain.h"
#include "login/ZQUserConfig.h"
#include "sample/servers/SamplePets.h"
#include "support/Bag.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {

class PickerTest : public ChatTest {
 protected:
  // Each tab is reached the way a player would: open the chat on Stage, tap the expression button,
  // then the tab. The wait gives the list time to fill.
  void openPicker(const std::string& tab) {
    openWindow("Stage");
    play("tap uichatmain button_expression\ntap uichatexpression " + tab + "\nwait 0.3");
  }
  static std::string input() { return control("uichatmain", "inputfield_type").GetText(); }
  // Words count up from word1, while the picture ids run through 1 to 11 again and again: word15
  // gets 1 + 15 % 11 = 5.
  static void stockEmoticons(int count) {
    for (int i = 1; i <= count; ++i)
      SampleChat::Instance().addEmoticon(1 + i % 11, "word" + std::to_string(i));
  }
  // Settles first so that requests under way are counted. Nothing is forgotten here, so a later
  // call returns the earlier pages as well.
  std::vector<int> pagesAsked() {
    settle();
    std::vector<int> pages;
    for (const auto& req : sent<ExpressionBagDataReqC2G>()) pages.push_back(req.page());
    return pages;
  }
};

TEST_F(PickerTest, WornPiecesComeFirstAndUnknownItemsLeaveNoCell) {
  play("wear 10001\nwait 0.3");
  // The worn sword and 31 stacks of ore fill the 32 cells of the first page, which leaves the
  // stack of 77 alone on the second. Item 987654 comes first in the bag but takes up no cell.
  std::vector<ItemData> bag{stackOf(987654)};
  for (int i = 0; i < 31; ++i) bag.push_back(stackOf(201, 1 + i));
  bag.push_back(stackOf(202, 77));
  fillBag(bag);
  openPicker("toggle_item");
  EXPECT_EQ(control("uichatexpression", "uilist_item").rowCount(), 32);
  EXPECT_TRUE(sees("uichatexpression", "uilist_item/[Iron Sword]/image_equipped"));
  EXPECT_FALSE(sees("uichatexpression", "uilist_item/1/image_equipped"));
  // Picking an item closes the picker, so it has to be opened again before paging. The second tap
  // on button_next finds no third page and stays on the second.
  play(R"(tap uichatexpression uilist_item/0/button_item
          tap uichatmain button_expression
          tap uichatexpression button_next
          tap uichatexpression button_next)");
  EXPECT_EQ(rows("uichatexpression", "uilist_item", "text_num"), Texts{"77"});
  // The input already holds the sword's link, so a second one is refused and the picker stays
  // open. The coordinate toggle works as a button, not as a tab: the item list stays in view, and
  // its link is refused too.
  play("tap uichatexpression uilist_item/0/button_item\nawait uinotification A line takes one link.");
  play("tap uichatexpression toggle_coord");
  EXPECT_TRUE(sees("uichatexpression", "uilist_item"));
  EXPECT_EQ(input(), "[Iron Sword]");

  play("type uichatmain inputfield_type\ntap uichatmain button_expression");
  EXPECT_EQ(rows("uichatexpression", "uilist_item", "text_num"), Texts{"77"}) << "the page is kept";
  // The stack behind the tapped cell is no longer in the bag. The tap must add nothing, because
  // any link it put in would block the coordinate link that follows.
  fillBag({stackOf(101)});
  play("tap uichatexpression uilist_item/0/button_item\ntap uichatexpression toggle_coord");
  EXPECT_EQ(input(), "[Willowbrook (12, 4)]");
  EXPECT_FALSE(isShown("uichatexpression"));
}

TEST_F(PickerTest, PetsComeSixToAPageAndAreLinkedByTheirIds) {
  SamplePets& pets = SamplePets::Instance();
  // Six plain pets fill the first page, so the crane becomes the first cell of the second.
  for (int i = 0; i < 6; ++i) pets.add(pets.make({}));
  ClientPetData crane = pets.make({.kind = 2, .level = 23, .seniority = 2});
  crane.set_petpower(456);
  pets.add(crane);
  // Fifteen emoticons are one more than the picker shows on a page. That gives the emoticon tab a
  // second page to be on when the pet tab is opened.
  stockEmoticons(15);
  openPicker("toggle_emoticon");
  play("tap uichatexpression button_next\ntap uichatexpression toggle_pet");
  EXPECT_EQ(control("uichatexpression", "uilist_pet").rowCount(), 6)
      << "another tab begins at its first page";
  play(R"(tap uichatexpression button_next
          screen uichatexpression uilist_pet
          expect text_petname: II Mist Crane
          expect text_level: 23
          expect text_combat: 456
          expect <head_crane>
          tap uichatexpression uilist_pet/0/button_pet
          tap uichatmain button_send)");
  // The id goes through UInt64 so that it is written as an unsigned number, just as the link
  // writes it.
  const std::string address = "pet:" + std::to_string(role().id) + ":" + UInt64(crane.dbid()).toString();
  settle();
  EXPECT_NE(newest().strContent.find("<a href=" + address + ">[II Mist Crane]</a>"), std::string::npos);
  // Follows the link in the line just sent. Level 23 in the window shows that the address led back
  // to the same pet.
  play("link uichatmain uilist_chatrecord/0/text_chatself\nwait 0.2");
  EXPECT_EQ(text("uipetwatching", "text_level"), "23");
}

TEST_F(PickerTest, ItGoesWithTheWindowAndOpensOnExpressionsForTheHorn) {
  openPicker("toggle_emoticon");
  uichatmain::Instance().SetShow(false);
  EXPECT_FALSE(isShown("uichatexpression"));
  // The horn's window shares the picker but takes no emoticons. Although the emoticon tab was used
  // last, the picker has to begin on expressions and hide the group for managing emoticons.
  ASSERT_TRUE(ZQOpenUIAction::Instance().openUI(315));
  play("tap uibroadcastchat button_emoji");
  EXPECT_TRUE(sees("uichatexpression", "uilist_expression"));
  EXPECT_FALSE(sees("uichatexpression", "group_emoticon_manage"));
}

TEST_F(PickerTest, TheBagAndTheCreatorLeadToEachOther) {
  openPicker("toggle_emoticon");
  play("tap uichatexpression button_emoticon_manage\ntap uiemoticonbag button_create");
  // Comparing pairs checks in one step that exactly one of the two windows is open.
  EXPECT_EQ(std::pair(isShown("uiemoticonbag"), isShown("uiemoticoncreate")), std::pair(false, true));
  play("tap uiemoticoncreate button_close\nwait 1");
  EXPECT_EQ(std::pair(isShown("uiemoticonbag"), isShown("uiemoticoncreate")), std::pair(true, false));
}

TEST_F(PickerTest, TheBagIsAskedForPageByPage) {
  stockEmoticons(20);
  // Nothing is loaded yet, so both calls return null. The first asks for page 0, although index 19
  // lies beyond it, and the second asks for nothing more while that request is open.
  EXPECT_FALSE(chat().getExpressionBagDataByIndex(19));
  EXPECT_FALSE(chat().getExpressionBagDataByIndex(1));
  EXPECT_EQ(pagesAsked(), std::vector{0});
  // Indexes count from 1, and page 0 brings 1 to 18. Index 0 gives word18, the last entry held at
  // this point.
  EXPECT_EQ(chat().getExpressionBagDataByIndex(18)->word, "word18");
  EXPECT_EQ(chat().getExpressionBagDataByIndex(0)->word, "word18");
  // Pages are fetched in order: index 40 asks for page 1, the next one, and not for a page of its
  // own. The two calls after it add no request while that answer is awaited.
  for (const int index : {40, 19, 20}) EXPECT_FALSE(chat().getExpressionBagDataByIndex(index));
  EXPECT_EQ(pagesAsked(), (std::vector{0, 1}));
  EXPECT_EQ(chat().getExpressionBagDataByIndex(19)->word, "word19");
  EXPECT_FALSE(chat().getExpressionBagDataByIndex(21));
  chat().reset();
  EXPECT_FALSE(chat().getExpressionBagDataByIndex(1)) << "the next role has a bag of its own";
}

TEST_F(PickerTest, AnEmoticonGoesOutAtOnce) {
  stockEmoticons(15);
  openPicker("toggle_emoticon");
  play(R"(tap uichatexpression button_next
          screen uichatexpression
          expect 2/2
          expect word15
          expect no word14
          expect no word2
          tap uichatexpression uilist_emoticon/0/button_emoticon)");
  // The tap sends the emoticon as a message of its own, with picture id 5 and its word but without
  // a guid. It doesn't enter the history of sent lines.
  const ExpressionBagData emoticon = said().at(0).expressionbag();
  EXPECT_EQ(std::tuple(emoticon.id(), emoticon.word(), emoticon.has_guid()), std::tuple(5, "word15", false));
  EXPECT_FALSE(isShown("uichatexpression"));
  EXPECT_TRUE(chat().getSendHistory().empty());
}

TEST_F(PickerTest, TheBagLikesAndDeletesAndBeginsAgainAtItsFirstPage) {
  stockEmoticons(20);
  openPicker("toggle_emoticon");
  // The like moves word20 to the first cell and brings the bag back to its first page, which is
  // why word3 can be tapped next without paging. After the deletion 19 emoticons still need two
  // pages. The picker behind the bag has to show the new order as well.
  play(R"(tap uichatexpression button_emoticon_manage
          tap uiemoticonbag button_next
          await uiemoticonbag word20
          tap uiemoticonbag uilist_emoticon/[word20]/button_emoticon
          screen uiemoticonshow
          expect no button_save
          tap uiemoticonshow button_like
          wait 1
          screen uiemoticonbag uilist_emoticon/0
          expect word20
          tap uiemoticonbag uilist_emoticon/[word3]/button_emoticon
          tap uiemoticonshow button_delete
          wait 1
          screen uiemoticonbag
          expect text_page: 1/2
          expect text_capacity: 19
          expect no word3
          tap uiemoticonbag button_close
          screen uichatexpression
          expect word20)");
}

TEST_F(PickerTest, TheCreatorSavesAChosenPictureWithMaskedWords) {
  openPicker("toggle_emoticon");
  // The first save comes before a picture is chosen and must send nothing; the single request
  // counted below belongs to the last save. A choice belongs to its picture and not to the cell,
  // so the second page shows no toggle on. The word is masked by the time it reaches the picker.
  play(R"(screen uichatexpression
          expect 1/1
          tap uichatexpression button_emoticon_create
          type uiemoticoncreate inputfield_string <freegold>
          tap uiemoticoncreate button_save
          tap uiemoticoncreate uilist_emoticon/0/toggle_chosen
          tap uiemoticoncreate button_next
          screen uiemoticoncreate
          expect 2/2
          expect no [on]
          tap uiemoticoncreate uilist_emoticon/1/toggle_chosen
          screen uiemoticoncreate image_emoticonpicture
          expect <emoticon_crane>
          tap uiemoticoncreate button_save
          await uichatexpression text_string: ****
          expect <emoticon_crane>)");
  EXPECT_EQ(sent<StoreExpressionBagReqC2G>().size(), 1);
  EXPECT_FALSE(isShown("uiemoticoncreate"));

  // With a hundred more emoticons in the bag the save ends in an error. The creator then stays
  // open, whereas the successful save above closed it.
  stockEmoticons(100);
  play("tap uichatexpression button_emoticon_create\ntap uiemoticoncreate button_save");
  EXPECT_TRUE(toast("an unknown error"));
  EXPECT_TRUE(isShown("uiemoticoncreate"));
}

// Works with choices as pairs of a kind and an id, where id 0 stands for wearing nothing of that
// kind. Tests open a tab, change the preview and compare what a save asks for; asked() empties the
// record, so each comparison covers only what came after the one before.
class ExhibitionTest : public ChatTest {
 protected:
  using Choices = std::vector<std::pair<int, int>>;
  static constexpr int kFrame = EChatExhibitionType::eChatExhibitionType_headframe,
                       kBullet = EChatExhibitionType::eChatExhibitionType_chatbullet;
  void openTab(const std::string& kind) {
    play("tap uichat button_setting\ntap uichatsetting toggle_exhibition\ntap uichatsetting toggle_" + kind);
  }
  Choices asked() {
    settle();
    Choices choices;
    for (const auto& req : sent<ChooseChatExhibitionReqC2G>()) choices.emplace_back(req.type(), req.id());
    server().forget();
    return choices;
  }
};

TEST_F(ExhibitionTest, SavingAsksForWhatChangedUntilItMeetsSomethingLocked) {
  openTab("headframe");
  play("tap uichatsetting button_save");
  EXPECT_EQ(asked(), Choices{});
  // A frame, a bullet and a bubble are changed, but the bubble is locked. The save asks for the
  // frame, then meets the bubble and stops, so the bullet isn't asked for and no success is told.
  play(R"(tap uichatsetting uilist_headframe/[Willow Wreath]/toggle_headframe
          tap uichatsetting toggle_chatbullet
          tap uichatsetting uilist_chatbullet/[Jade Ink]/toggle_chatbullet
          tap uichatsetting toggle_chatbubble
          tap uichatsetting uilist_chatbubble/[Plum Blossom]/toggle_chatbubble
          wait 0.2
          screen uichatsetting
          expect image_icon [grey] <bubble_plum>
          expect image_headframe <frame_willow>
          expect image_chatbubble <bubble_plum>
          expect text_info: Comes with the spring festival.
          tap uichatsetting button_save
          await uinotification You don't own that yet.
          expect no Your new look)");
  EXPECT_EQ(asked(), (Choices{{kFrame, 101}}));
  // Switching the locked bubble off brings the default preview back and clears the way for a save.
  // The frame was already taken by the first save, so switching it off now counts as a change and
  // asks for id 0.
  play(R"(toggle uichatsetting uilist_chatbubble/[Plum Blossom]/toggle_chatbubble off
          tap uichatsetting toggle_headframe
          wait 0.2
          screen uichatsetting
          expect no text_info
          expect image_chatbubble <chat:bubble_self>
          screen uichatsetting uilist_headframe/[Willow Wreath]
          expect image_current
          toggle uichatsetting uilist_headframe/0/toggle_headframe off
          tap uichatsetting button_save
          await uinotification Your new look is saved.)");
  EXPECT_EQ(asked(), (Choices{{kFrame, 0}, {kBullet, 401}}));
  EXPECT_EQ(chat().chatExhibition.chosenchatbullet, 401);

  // The wait lets the earlier success notice disappear. Without it the last check could find those
  // old words instead of a new notice.
  play("tap uichatsetting uilist_headframe/[Willow Wreath]/toggle_headframe\nwait 8");
  server().refuse = true;
  server().disconnect();
  settle();
  play("tap uichatsetting button_save\nwait 0.2\nscreen uinotification\nexpect no Your new look");
}

TEST_F(ExhibitionTest, ItOpensOnWhatIsWornAndForgetsWhatWasNotSaved) {
  play("exhibition 102\nwait 0.2");
  chat().reqChooseChatExhibition(kFrame, 101);
  // Reading the requests also settles the client, so frame 101 is worn before the dialog opens. It
  // empties the record too, and the final comparison relies on that.
  EXPECT_EQ(asked().size(), 1);
  openTab("headframe");
  play(R"(tap uichatsetting uilist_headframe/[Golden Ring]/toggle_headframe
          await uichatsetting image_headframe <frame_gold>
          tap uichatsetting button_close
          tap uichat button_setting
          screen uichatsetting
          expect image_headframe <frame_willow>
          tap uichatsetting button_save)");
  EXPECT_EQ(asked(), Choices{});
}

TEST_F(ExhibitionTest, OnlyHeadsThatSuitThePlayerAreListedWithTheirTime) {
  // The time is in seconds: 190000 / 86400 is about 2.2, shown as 2d. A head without a time limit
  // gets an empty text.
  play("exhibition 203 190000\nawait uinotification Straw Hat is yours now.");
  openTab("headexpression");
  EXPECT_EQ(rows("uichatsetting", "uilist_headexpression", "text_headexpression"),
            (Texts{"Grinning Swordsman", "Straw Hat"}));
  EXPECT_EQ(rows("uichatsetting", "uilist_headexpression", "text_validity"), (Texts{"", "2d left"}));
}

TEST_F(ExhibitionTest, WhatExpiresWhileWornGivesWayToTheLowestOfItsKind) {
  // Hands the notice directly to the chat, so its effect can be checked before the server has
  // answered anything.
  const auto expire = [](int id) {
    ChatExhibitionExpireNtfG2C msg;
    msg.set_id(id);
    chat().onChatExhibitionExpireNtfG2C(msg);
  };
  play("exhibition 103\nexhibition 102\nexhibition 302\nwait 0.2");
  // Neither 101 nor 302 is worn, so losing them asks for nothing. With 101 gone, 102 is the lowest
  // frame left when 103 expires.
  expire(101);
  expire(302);
  chat().reqChooseChatExhibition(kFrame, 103);
  EXPECT_EQ(asked().size(), 1);
  expire(103);
  // The chosen frame changes only with the server's answer, so right after the notice it is still
  // 103. Once 102 expires as well, no frame is left and id 0 is asked for.
  EXPECT_EQ(chat().chatExhibition.chosenheadframe, 103);
  EXPECT_EQ(asked(), (Choices{{kFrame, 102}}));
  expire(102);
  EXPECT_EQ(asked(), (Choices{{kFrame, 0}}));
  EXPECT_FALSE(chat().getUnlockedChatExhibitById(302));
}

TEST_F(ExhibitionTest, TheUnlockedStaySortedByTheirIds) {
  // The higher id is granted first, so simply appending would leave 103 before 102.
  play("exhibition 103\nexhibition 102\nwait 0.2");
  std::vector<int> ids;
  for (const auto& unit : chat().chatExhibition.unlockedchatexhibit) ids.push_back(unit.id);
  EXPECT_EQ(ids, (std::vector{101, 102, 103, 301, 401, 501}));
}

TEST_F(ExhibitionTest, AnAnswerMayComeFirstAndWithoutItsKind) {
  // After the reset no exhibition data is held, and the answer names no kind. The chat has to find
  // out from id 302 that it concerns the bubble. The failed answer for 301 must then leave 302 in
  // place.
  chat().reset();
  ChooseChatExhibitionAckG2C ack;
  ack.set_id(302);
  chat().onChooseChatExhibitionAckG2C(ack);
  ack.set_id(301);
  ack.set_result(1000);
  chat().onChooseChatExhibitionAckG2C(ack);
  EXPECT_EQ(chat().chatExhibition.chosenbubble, 302);
  EXPECT_TRUE(toast("an unknown error"));
}

TEST_F(ExhibitionTest, SwitchesActAtOnceAndAreStoredHoweverTheDialogGoes) {
  play(R"(tap uichat button_setting
          tap uichatsetting uilist_channelshow/[World]/toggle_channelshow
          tap uichatsetting uilist_channelvoice/[Team]/toggle_channelvoice
          tap uichatsetting uilist_channelvoice/[Stage]/toggle_channelvoice)");
  EXPECT_FALSE(chat().isChannelShow(kWorld));
  // The dialog is neither saved nor closed; the change of map comes while it is open. The stored
  // text has one flag for each of twelve channels, each followed by a semicolon, with World first.
  play("map 2\nawait uimapinfo Reed Marsh");
  EXPECT_EQ(ZQUserConfig::Instance().getChatChannelSetting(), "0;1;1;1;1;1;1;1;1;1;1;1;");
  EXPECT_EQ(ZQUserConfig::Instance().getVoiceChannelSetting(), "0;0;1;0;1;0;0;0;0;0;0;0;");
}

TEST_F(ExhibitionTest, ALockedHeadExpressionOnlyTellsHowToGetIt) {
  // The locked cloud shows its hint and sends nothing, so the one request counted below is for the
  // wave. Opening the window again must not bring the hint back.
  play(R"(tap uichat button_headexpression
          tap uiheadexpressionchoose uilist_expression/[headbubble_cloud]/button_icon
          screen uiheadexpressionchoose
          expect Fall in battle ten times.
          expect [grey] <headbubble_cloud>
          tap uiheadexpressionchoose uilist_expression/[headbubble_wave]/button_icon
          await uichatbubble <wave_1>
          tap uichat button_headexpression
          screen uiheadexpressionchoose
          expect no Fall in battle)");
  ASSERT_EQ(sent<ShowHeadBubbleReqC2G>().size(), 1);
  EXPECT_EQ(sent<ShowHeadBubbleReqC2G>()[0].id(), 501);
}

}  // namespace zq
