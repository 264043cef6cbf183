/*
 * Plays the friends window through scripted taps and server messages, then checks what the screen
 * shows and which requests went out. A test usually sets the relations first, with relate() or a
 * RelationListNtfG2C passed to hear(), drives the window with act(), and reads back rows with
 * names() and requests with sent() or last(). The window and friends() are shared objects, so the
 * steps within a test build on each other and can't be reordered freely. Players are told apart by
 * id: 2001 is Linnet and 2002 is Rook in the expected requests.
 */
#include <gmock/gmock.h>

#include "RelationTest.h"
#include "league/ZQLeague.h"
#include "protocol/friendspace_protocol.h"
#include "relation/uifriends.h"

namespace zq {
namespace {

class FriendsTest : public RelationTest {
 protected:
  // The record comes back by value but still writes into the list it was added to, so a caller can
  // set more fields on the result, as the test does with set_headframe(), as long as that happens
  // before the list is passed to hear().
  static RelationData add(RelationListNtfG2C& list, std::int64_t id, const char* name, int flags, int degree,
                          bool online) {
    RelationData data = list.add_relationlist();
    data.set_playerid(Int64(id));
    data.set_name(name);
    data.set_profession(1);
    data.set_relation(flags);
    data.set_frienddegree(degree);
    data.set_online(online);
    return data;
  }
  static Texts names(const std::string& list) { return column("uifriends", list, "text_name"); }
};

// Away has the highest degree, 100, but is offline and so comes last. Among those online Both
// leads with degree 7. High and Low tie at 0, and since Low was sent first, the order of the
// server's list doesn't decide between them. Pest is only black-listed and Nobody has no flags, so
// neither is a contact.
TEST_F(FriendsTest, ContactsListThoseOnlineFirstThenTheClosestAndFollowTheServer) {
  RelationListNtfG2C list;
  add(list, 1, "Away", kFriend, 100, false);
  add(list, 2, "Low", kFriend, 0, true);
  add(list, kFar, "High", kFriend, 0, true).set_headframe(102);
  // Carries both flags, so this player must appear among the contacts and again on the block list.
  // The name holds markup, which the window has to show as plain text: its angle brackets come out
  // as full-width characters.
  add(list, 4, "<b>Both", kFriend | kBlack, 7, true);
  add(list, 5, "Pest", kBlack, 0, true);
  add(list, 6, "Nobody", 0, 0, true);
  hear(list);
  act("tap uichat button_mail\ntap uifriends toggle_contacts");
  EXPECT_EQ(names("uilist_friends_contacts"), (Texts{"＜b＞Both", "High", "Low", "Away"}));
  EXPECT_TRUE(control("uifriends", "uilist_friends_contacts/[Away]/image_icon").isGray());
  EXPECT_FALSE(control("uifriends", "uilist_friends_contacts/[Low]/image_icon").isGray());
  EXPECT_EQ(control("uifriends", "uilist_friends_contacts/[High]/image_upperhead").image(), "frame_gold_top");
  EXPECT_FALSE(sees("uifriends", "uilist_friends_contacts/[Low]/image_upperhead"));

  // The block list is drawn into the same list control as the contacts, so names() reads the same
  // path before and after this toggle.
  act("tap uifriends toggle_blocklist\ntap uifriends uilist_friends_contacts/[Pest]/button_more");
  EXPECT_EQ(names("uilist_friends_contacts"), (Texts{"＜b＞Both", "Pest"}));
  EXPECT_TRUE(sees("uifriends", "group_nochat"));
  EXPECT_EQ(text("uicheckfriend", "text_name"), "Pest");

  // A deletion takes the whole record, and those behind it are still found.
  DeleteFriendAckG2C deleted;
  deleted.set_playerid(Int64(std::int64_t{4}));
  hear(deleted);
  EXPECT_EQ(names("uilist_friends_contacts"), Texts{"Pest"});
  EXPECT_TRUE(friends().isBlackList(5));
  // Player 6 came with flags 0. The record is kept and can be looked up, but getReallyFriendData()
  // finds nothing for it, so code that needs a real friend must use that one.
  EXPECT_EQ(friends().getFriendData(6)->name, "Nobody");
  EXPECT_FALSE(friends().getReallyFriendData(6));
  // A relation list replaces what was known instead of adding to it, so an empty one removes Pest
  // as well.
  hear(RelationListNtfG2C());
  EXPECT_EQ(names("uilist_friends_contacts"), Texts{});
}

TEST_F(FriendsTest, RequestsWaitOncePerPlayerAndAreAnsweredByWhatHeIs) {
  // With no reply to the answers, whatever changes in the window after a tap is the client's own
  // doing.
  leaveUnanswered<AnswerAddFriendReqC2G>();
  relate(kRook, kFriend);
  // Linnet asks twice and still gets a single row.
  act("friendrequest Linnet\nfriendrequest Rook\nfriendrequest Linnet");
  EXPECT_EQ(control("uichat", "fx_ui_newmessage").animator(), "fx_ui_newmessage");
  act("tap uichat button_mail");
  EXPECT_EQ(names("uilist_friends_addnew"), (Texts{"Rook", "Linnet"}));
  EXPECT_FALSE(sees("uifriends", "group_nochat"));
  // The same button sends different results. Rook is a friend already, so confirming gives 1,
  // while Linnet is a stranger and gives 0. Rejecting, further down, gives 2.
  act("tap uifriends uilist_friends_addnew/[Rook]/button_confirm");
  EXPECT_EQ(last<AnswerAddFriendReqC2G>(), "playerid: 2002 result: 1");
  act("tap uifriends uilist_friends_addnew/[Linnet]/button_confirm");
  EXPECT_EQ(last<AnswerAddFriendReqC2G>(), "playerid: 2001 result: 0");
  EXPECT_FALSE(sees("uifriends", "image_redpoint_a"));
  act("friendrequest Linnet\nwait 0.2\ntap uifriends uilist_friends_addnew/0/button_reject");
  EXPECT_EQ(last<AnswerAddFriendReqC2G>(), "playerid: 2001 result: 2");

  // A request from a black-listed player is dropped on arrival. No red point lights up, and the
  // clear button has nothing to ask about, so no message box opens.
  relate(kRook, kBlack);
  act("friendrequest Rook\nwait 0.2\ntap uifriends button_clearlist");
  EXPECT_FALSE(friends().getRedpoint());
  EXPECT_FALSE(isShown("uimessagebox"));
}

TEST_F(FriendsTest, AnAnswerWaitsForALostConnectionsReturn) {
  // The hiccup breaks the connection just before the tap. An answer that can't be sent must leave
  // its row in place, or the player could no longer give it.
  act("friendrequest Linnet\nwait 0.2\ntap uichat button_mail\nhiccup\nwait 0.1");
  act("tap uifriends uilist_friends_addnew/[Linnet]/button_confirm");
  EXPECT_EQ(names("uilist_friends_addnew"), Texts{"Linnet"});
}

TEST_F(FriendsTest, ClearingAsksAndThenRefusesThoseWhoWaitedThen) {
  act("friendrequest Linnet\nfriendrequest Rook\nwait 0.2\ntap uichat button_mail");
  act("tap uifriends button_clearlist\ntap uimessagebox button_cancel");
  EXPECT_EQ(names("uilist_friends_addnew").size(), 2);
  act("tap uifriends button_clearlist");
  // Wren's request arrives while the question is still open. The clearing covers those who waited
  // when it was asked, so 2001 and 2002 are refused with result 2 and Wren keeps a row.
  RequestAddFriendNtfG2C late;
  late.set_playerid(Int64(kFar));
  late.set_name("Wren");
  hear(late);
  act("tap uimessagebox button_ok");
  const auto answers = sent<AnswerAddFriendReqC2G>();
  ASSERT_EQ(answers.size(), 2);
  EXPECT_EQ(oneLine(answers[0]) + ", " + oneLine(answers[1]),
            "playerid: 2001 result: 2, playerid: 2002 result: 2");
  EXPECT_EQ(names("uilist_friends_addnew"), Texts{"Wren"});
}

TEST_F(FriendsTest, AFoundPlayerLeavesTheListWhetherOrNotHeCanBeAsked) {
  // Rook is both friend and black-listed, and the toast below names the black list, so that check
  // wins over the one for existing friends.
  relate(kRook, kFriend | kBlack);
  // The search field is still empty here, and an empty search sends no request.
  act("tap uichat button_mail\ntap uifriends toggle_addnew\ntap uifriends button_find");
  EXPECT_TRUE(sent<FindFriendReqC2G>().empty());
  act("type uifriends inputfield_find Ro\ntap uifriends button_find");
  act("tap uifriends uilist_search/[Rook]/button_add");
  EXPECT_TRUE(toast("This player is on your black list."));
  EXPECT_EQ(names("uilist_search"), Texts{});
  act("type uifriends inputfield_find Lin\ntap uifriends button_find");
  act("tap uifriends uilist_search/[Linnet]/button_add");
  EXPECT_TRUE(toast("Your request is on its way."));
  // Linnet has become a friend through the request before, so asking again only gives a toast. The
  // count below stays at one request.
  friends().reqAddFriend(kLinnet);
  EXPECT_TRUE(toast("You are friends already."));
  ASSERT_EQ(sent<AddFriendReqC2G>().size(), 1);
  EXPECT_EQ(last<AddFriendReqC2G>(), "playerid: 2001");
}

TEST_F(FriendsTest, WithoutAConnectionNothingIsSaidToBeOnItsWay) {
  // Set before the disconnect, so that an attempt to connect again is refused and the calls below
  // run without a connection.
  server().refuse = true;
  server().disconnect();
  settle();
  friends().reqAddFriend(kLinnet);
  ZQLeague::Instance().invitePlayer(kLinnet);
  settle();
  EXPECT_THAT(screen("uinotification"), testing::Not(testing::HasSubstr("on its way")));
}

TEST_F(FriendsTest, TheWindowOpensOnThePageThatHasNews) {
  // Opens the window without naming a page of its friends group, checks which toggle it chose, and
  // closes it again so that the next call makes a fresh choice.
  const auto opensOn = [this](const char* toggle) {
    uifriends::Instance().show(EFriends::Friends);
    EXPECT_TRUE(control("uifriends", toggle).GetToggleOn()) << toggle;
    act("tap uifriends button_close");
  };
  friends().addMsgCount(kRook);
  EXPECT_FALSE(friends().getRedpoint()) << "a stranger isn't counted";
  opensOn("toggle_recent");
  relate(kLinnet, kFriend);
  friends().addMsgCount(kLinnet);
  opensOn("toggle_contacts");
  // Linnet's message was counted before this request came, yet the window now opens on the new
  // requests.
  act("friendrequest Rook");
  opensOn("toggle_addnew");
  act("says Linnet Whisper Hello");
  EXPECT_FALSE(friends().getRedpointContacts());
  opensOn("toggle_recent");

  // show() takes a plain number, and for 77 it falls back to the friends group instead of showing
  // nothing.
  uifriends::Instance().show(77);
  EXPECT_TRUE(sees("uifriends", "group_friends"));
}

TEST_F(FriendsTest, SpacesAreKeptByOwnerAndOnlyOnesOwnChanges) {
  friends().reqFriendSpaceChangeTags({4, 9});
  friends().reqFriendAddMessage(kLinnet, 2, "Hello");
  friends().reqFriendDeleteMessage(kLinnet, kRook, 77);
  settle();
  EXPECT_EQ(last<FriendSpaceChangeTagsReqC2G>(), "tags: 4 tags: 9");
  EXPECT_EQ(last<FriendAddMessageReqC2G>(), R"(playerid: 2001 messagetype: 2 content: "Hello")");
  EXPECT_EQ(last<FriendDeleteMessageReqC2G>(), "spacemaster: 2001 messagemaster: 2002 time: 77");

  // Plays the server's answer to a visit: a space with one tag, 1, and the given signature. A
  // result other than 0 makes it a failure that still carries data, which must not be stored.
  const auto fetched = [this](std::int64_t owner, const char* signature, int result = 0) {
    FriendSpaceAckG2C ack;
    ack.set_result(result);
    ack.mutable_basedata().set_playerid(Int64(owner));
    ack.mutable_basedata().set_signature(signature);
    ack.mutable_basedata().add_tags(1);
    hear(ack);
  };
  FriendSpaceChangeSignAckG2C sign;
  sign.set_signature("New");
  // The role's own space hasn't been fetched yet. The change is announced, but no half-filled
  // space may be created for it.
  hear(sign);
  EXPECT_TRUE(toast("Your signature is changed."));
  EXPECT_FALSE(friends().getFriendSpace(role().id));
  fetched(kLinnet, "First");
  // A second fetch replaces the first. Merging them would leave "tags: 1 tags: 1" in the text
  // compared below.
  fetched(kLinnet, "Second");
  fetched(kLinnet, "Failed", EFriendSpaceResult::eFriendSpace_NotExist);
  EXPECT_TRUE(toast("This player has no page."));
  fetched(role().id, "Old");
  FriendSpaceChangeTagsAckG2C tags;
  tags.add_tags(5);
  hear(tags);
  // Now that the own space is stored, the same message takes effect there, while Linnet's
  // signature stays "Second".
  hear(sign);
  EXPECT_EQ(oneLine(friends().getFriendSpace(kLinnet).basedata()),
            R"(playerid: 2001 tags: 1 signature: "Second")");
  EXPECT_TRUE(
      oneLine(friends().getFriendSpace(role().id).basedata()).ends_with(R"( tags: 5 signature: "New")"));
  // The comparison above only looks at the end of the text and would also pass for "tags: 1 tags:
  // 5". The size proves that tag 5 took the place of tag 1.
  EXPECT_EQ(friends().getFriendSpace(role().id).basedata().tags().size(), 1);
}

}  // namespace
}  // namespace zq
