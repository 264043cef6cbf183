/*
 * Tests whispers in the friends window: which lines a conversation shows, which are counted as
 * unread, and to whom replies, emoticons and voices go. Incoming lines are handed straight to the
 * chat singleton, while typing, sending and changing tabs are played as script lines on the
 * window. Conversations belong to player ids, whereas requests carry a receiver's name, so several
 * tests check that the two stay matched. Chat, friends and window share state, and the order of
 * lines and openings within a test decides who is the partner and who leads the recent list.
 */
#include "RelationTest.h"
#include "chat/ZQChat.h"
#include "core/ZQGameManager.h"
#include "login/ZQLogin.h"
#include "protocol/relation_protocol.h"
#include "relation/uifriends.h"
#include "sample/servers/SampleChat.h"

namespace zq {
namespace {

// Shorthands for opening a conversation, letting a player whisper and reading the two lists that
// most tests compare.
class PrivateChatTest : public RelationTest {
 protected:
  static uifriends& window() { return uifriends::Instance(); }
  // Passes the player's data along, so it opens a conversation without any relation.
  // showFriendChatByID has only the id to go by.
  static void talkTo(std::int64_t id) {
    window().showFriendChat({.id = id, .name = SampleRelation::nameOf(id), .profession = 1, .level = 12});
  }
  // Calls the chat's handler directly, without the server, so the line is there when the call
  // returns and no settling is needed.
  static void whisper(std::int64_t from, const std::string& words) {
    ZQChat::Instance().onRecSayNtfG2C(SampleChat::lineOf(from, EChatChannel::EChatChannel_Whisper, words));
  }
  // Newest line first. These are the partner's lines; the player's own use the label
  // text_chatself.
  static Texts lines() { return column("uifriends", "uilist_chatrecord", "text_chat"); }
  static Texts recent() { return column("uifriends", "uilist_friends_recent", "text_name"); }
};

TEST_F(PrivateChatTest, OnlyThePartnersLinesShowAndEverybodyElsesAreCounted) {
  // Only the second line is a whisper, so "Aloud" must not turn up in the conversation. Opening it
  // reads "Before" and clears the dot.
  act("says Linnet Stage Aloud\nsays Linnet Whisper Before");
  talkTo(kLinnet);
  EXPECT_FALSE(friends().getRedpoint());
  EXPECT_FALSE(sees("uifriends", "group_friendliness"));
  // Linnet's line joins the open conversation and counts as read, while Rook's only sets his dot.
  // Rook wrote last and therefore leads the recent list.
  whisper(kLinnet, "Now");
  whisper(kRook, "Psst");
  EXPECT_EQ(lines(), (Texts{"Now", "Before"}));
  EXPECT_EQ(recent(), (Texts{"Rook", "Linnet"}));
  EXPECT_TRUE(sees("uifriends", "uilist_friends_recent/[Rook]/image_redpoint_r_chat"));
  EXPECT_TRUE(control("uifriends", "uilist_friends_recent/[Linnet]/toggle_chosen").GetToggleOn());
  EXPECT_FALSE(friends().getHadMsg(kLinnet));

  relate(kLinnet, kFriend, 10);
  EXPECT_EQ(text("uifriends", "text_lv") + text("uifriends", "text_currentvalue"), "Companions(10)");
  act("tap uifriends toggle_mail");
  whisper(kLinnet, "Unseen");
  EXPECT_TRUE(friends().getHadMsg(kLinnet)) << "the conversation is behind another tab";
  // Going back to the friends tab reads Linnet's line and choosing Rook reads his, so after both
  // no dot is left.
  act("tap uifriends toggle_friends\ntap uifriends uilist_friends_recent/[Rook]/toggle_chosen");
  EXPECT_EQ(lines(), Texts{"Psst"});
  EXPECT_FALSE(friends().getRedpoint());
  act("tap uifriends uilist_chatrecord/0/button_openplayerinteraction");
  EXPECT_EQ(text("uicheckfriend", "text_name"), "Rook");
  act("tap uifriends toggle_contacts");
  EXPECT_TRUE(sees("uifriends", "group_nochat"));
}

TEST_F(PrivateChatTest, AConversationHoldsItsHundredNewestLines) {
  // Of 120 lines the newest 100 stay, which are 120 down to 21. One more pushes out the oldest, so
  // the list then runs from 121 to 22.
  for (int i = 1; i <= 120; ++i) whisper(kLinnet, std::to_string(i));
  talkTo(kLinnet);
  EXPECT_EQ(std::tuple(lines().size(), lines().front(), lines().back()), std::tuple(100, "120", "21"));
  whisper(kLinnet, "121");
  EXPECT_EQ(std::tuple(lines().size(), lines().front(), lines().back()), std::tuple(100, "121", "22"));
}

TEST_F(PrivateChatTest, WhatIsSentGoesToThePartnerAndLeavesTheInput) {
  talkTo(kLinnet);
  // Rook's whisper comes after the conversation with Linnet was opened. It must not redirect what
  // is sent, though it puts him at the head of the recent list until the sent line moves Linnet
  // back there.
  whisper(kRook, "Psst");
  act("type uifriends inputfield_type Hello\ntap uifriends button_send");
  EXPECT_EQ(sent<SayReqC2G>().back().data().recername(), "Linnet");
  EXPECT_EQ(text("uifriends", "uilist_chatrecord/0/text_chatself"), "Hello");
  EXPECT_EQ(text("uifriends", "inputfield_type"), "");
  EXPECT_EQ(recent(), (Texts{"Linnet", "Rook"}));
  // The sent line can be found again in the input history, and an emoticon takes the same way to
  // the open partner as typed text.
  act("tap uifriends button_historicalinput");
  EXPECT_TRUE(HeadlessUI::shows(screen("uichathistoricalinput"), "Hello"));
  EXPECT_TRUE(window().addEmoticon(1, "Hey"));
  settle();
  EXPECT_EQ(sent<SayReqC2G>().back().data().expressionbag().word(), "Hey");
  EXPECT_EQ(sent<SayReqC2G>().back().data().recername(), "Linnet");
}

TEST_F(PrivateChatTest, ARenamedPartnerGetsTheRepliesAndWhoeverTookTheNameDoesNot) {
  const auto reply = [this](const std::string& words) {
    act("type uifriends inputfield_type " + words + "\ntap uifriends button_send");
    return sent<SayReqC2G>().back().data().recername();
  };
  // Replaces the name that lineOf filled in, so the same player id can speak under another name.
  const auto call = [](std::int64_t player, const char* name, int channel, const char* words) {
    const RecSayNtfG2C line = SampleChat::lineOf(player, channel, words);
    line.data().set_sendername(name);
    ZQChat::Instance().onRecSayNtfG2C(line);
  };
  relate(kLinnet, kFriend);
  whisper(kLinnet, "Before");
  talkTo(kLinnet);
  // Linnet now calls herself Wren, and Rook takes the name Linnet. "Mine now" stays out of the
  // conversation because the sender's id decides, and the recent list shows the new name for both.
  call(kLinnet, "Wren", EChatChannel::EChatChannel_Whisper, "After");
  call(kRook, "Linnet", EChatChannel::EChatChannel_Whisper, "Mine now");
  EXPECT_EQ(lines(), (Texts{"After", "Before"}));
  EXPECT_EQ(recent(), (Texts{"Linnet", "Wren"}));
  EXPECT_EQ(text("uifriends", "text_friendname"), "Talking with Wren");
  EXPECT_EQ(reply("One"), "Wren");

  // By way of the popup that an old line opens.
  act("tap uifriends uilist_chatrecord/[Before]/button_openplayerinteraction");
  // The line was said under the name Linnet, but its popup shows the name the player has now.
  EXPECT_EQ(text("uicheckfriend", "text_name"), "Wren");

  // A new name can also come with a relation record, without any line being said, and the next
  // reply has to use it.
  RefreshRelationDataNtfG2C record;
  record.mutable_relation().set_playerid(Int64(kLinnet));
  record.mutable_relation().set_name("Finch");
  record.mutable_relation().set_relation(kFriend);
  hear(record);
  EXPECT_EQ(reply("Two"), "Finch");
  act("tap uifriends uilist_chatrecord/[Before]/button_openplayerinteraction");
  EXPECT_EQ(text("uicheckfriend", "text_name"), "Finch");
  // A line in the world channel is a third source of a new name. It changes the contact's row as
  // well as the receiver of the reply.
  call(kLinnet, "Siskin", EChatChannel::EChatChannel_World, "Hello, all");
  act("tap uifriends toggle_contacts\ntap uifriends uilist_friends_contacts/[Siskin]/toggle_chosen");
  EXPECT_EQ(reply("Three"), "Siskin");
}

TEST_F(PrivateChatTest, TheBlackListStopsLinesAndEmoticonsBothWays) {
  relate(kRook, kBlack);
  whisper(kRook, "Psst");
  EXPECT_FALSE(friends().isRecent(kRook));
  // This test gives Linnet neither a relation nor a message, so her id alone opens nothing. Rook
  // is known through the black list, so his conversation opens, but without the line he sent.
  window().showFriendChatByID(kLinnet);
  EXPECT_FALSE(isShown("uifriends"));
  window().showFriendChatByID(kRook);
  EXPECT_EQ(lines(), Texts{});
  // The refusal must leave the typed text in the input; it is cleared only when a line is really
  // sent.
  act("type uifriends inputfield_type Hello\ntap uifriends button_send");
  EXPECT_TRUE(toast("You can't whisper to a player on your black list."));
  EXPECT_EQ(text("uifriends", "inputfield_type"), "Hello");
  EXPECT_FALSE(window().addEmoticon(1, "Hey"));
  EXPECT_TRUE(sent<SayReqC2G>().empty());
}

TEST_F(PrivateChatTest, AWhisperKeepsAPlayersLinkButNotOneThatOpensTheGiftWindow) {
  // The first link names player 2002, Rook himself. The second has the ui form with 19002, the
  // number that opens the gift window, and must shrink to its label.
  const std::string item = "<a href=item:2002:7>[Sword]</a>", forged = "<a href=ui:19002:421>[Sword]</a>";
  // Sent once before the conversation opens and once while it is open, so both the stored line and
  // the one added live are checked.
  whisper(kRook, forged);
  talkTo(kRook);
  whisper(kRook, item);
  whisper(kRook, forged);
  EXPECT_EQ(lines(), (Texts{"[Sword]", item, "[Sword]"}));
}

TEST_F(PrivateChatTest, AConversationOpensEvenWhileARequestWaitsOrAnotherTabShows) {
  // The waiting request must not take the place of the conversation when the window opens. Further
  // down, the mail tab has to give way in the same manner.
  act("friendrequest Rook");
  talkTo(kLinnet);
  EXPECT_TRUE(sees("uifriends", "group_sendchat"));
  act("tap uifriends toggle_mail");
  talkTo(kRook);
  EXPECT_TRUE(sees("uifriends", "group_sendchat"));
  EXPECT_EQ(text("uifriends", "text_friendname"), "Talking with Rook");
}

TEST_F(PrivateChatTest, AVoiceGoesOnlyToWhomItWasSpoken) {
  talkTo(kLinnet);
  const std::string speak =
      "speak Secret\npress uifriends button_voice\nwait 2\nrelease uifriends button_voice";
  play(speak);
  EXPECT_TRUE(toast("Your voice is on its way."));
  settle();
  ASSERT_EQ(sent<SayReqC2G>().size(), 1);
  EXPECT_FALSE(sent<SayReqC2G>()[0].data().voicefile().empty());
  // Uses play, which adds no wait of its own, so the partner changes while the second recording is
  // still on its way. That voice was spoken to Linnet and is dropped rather than sent to Rook: the
  // count stays at one.
  play(speak);
  talkTo(kRook);
  client->wait(3);
  EXPECT_EQ(sent<SayReqC2G>().size(), 1);
}

TEST_F(PrivateChatTest, PartnerAndDraftOutliveAnUnloadAndAResetAndContactsALogoutToo) {
  talkTo(kLinnet);
  act("type uifriends inputfield_type Half a thought\ntap uifriends button_close");
  // The widgets are unloaded and the friends data is reset, so partner and draft have to be kept
  // elsewhere to be there when the window is shown again.
  window().Unload();
  friends().reset();
  window().show(EFriends::Friends);
  EXPECT_EQ(recent(), Texts{"Linnet"});
  EXPECT_TRUE(sees("uifriends", "group_sendchat"));
  EXPECT_EQ(text("uifriends", "inputfield_type"), "Half a thought");

  act("tap uifriends button_close");
  // A logout goes further than the reset: the recent contact is still listed after the new login,
  // but no partner is chosen and the draft is gone.
  ZQLogin::Instance().quitToLogin();
  play("tap uilogin button_loginwindows\nawait uichooserole\ntap uichooserole button_create");
  play("await uimapinfo Willowbrook");
  window().show(EFriends::Friends);
  EXPECT_EQ(recent(), Texts{"Linnet"});
  EXPECT_TRUE(sees("uifriends", "group_nochat"));
  EXPECT_EQ(text("uifriends", "inputfield_type"), "");
}

}  // namespace
}  // namespace zq
