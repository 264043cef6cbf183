/*
 * Checks which buttons the popup about another player offers and what each one does when tapped.
 * The choice depends on the player's card, the place the popup was opened from, and the role's
 * relation, team and league to that player, so a test sets these up and then calls open(). As the
 * buttons are read when the popup shows, a change made afterwards needs another open() or a
 * refresh such as refreshTeamInfo().
 */
#include "RelationTest.h"
#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "league/ZQLeague.h"
#include "protocol/activity_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/league_protocol.h"
#include "relation/relation.enums.h"
#include "relation/uicheckfriend.h"
#include "sample/servers/SampleTeam.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

class PopupTest : public RelationTest {
 protected:
  // Takes the card by value so that it can fill in a profession and, where the test gave none, a
  // name. Fields left out keep the card's defaults, which matters for the league: no leagueID
  // means unknown, while 0 means none.
  void open(PlayerCard player, int place = ECheckFriendType::TargetMonster) {
    player.profession = 1;
    if (player.name.empty()) player.name = "Wren";
    uicheckfriend::Instance().show(place, player);
    settle();
  }
  static Texts buttons() { return column("uicheckfriend", "uilist_buttons", "text"); }
  static bool offers(const std::string& label) { return std::ranges::count(buttons(), label) > 0; }
  // The default argument is evaluated where tap() is called and handed on to act(), so the place
  // belongs to the test's own line and not to this helper.
  void tap(const std::string& label, Place place = Place::current()) {
    act("tap uicheckfriend uilist_buttons/[" + label + "]/button_white", place);
  }
  // The first id becomes the leader. The tests rely on this: with the role first they expect a
  // leader's buttons, and with Linnet first they expect "Ask to lead".
  void formTeam(std::vector<std::int64_t> members) {
    SampleTeam::Instance().form(std::move(members));
    settle();
  }
};

TEST_F(PopupTest, ButtonsFollowLevelsSexAndTheServersAge) {
  open({.id = kFar, .level = 19});
  EXPECT_EQ(buttons(), (Texts{"Whisper", "Inspect", "Invite to team", "Add friend", "Give a gift",
                              "Take as apprentice", "More"}));
  EXPECT_FALSE(sees("uicheckfriend", "button_kiss"));
  tap("Take as apprentice");
  EXPECT_EQ(sent<AddStudentReqC2M>().back().playerid().value(), kFar);
  EXPECT_FALSE(isShown("uicheckfriend"));
  // One level more than the card before, which offered no manor, so level 20 is where the manor
  // begins.
  open({.id = kFar, .level = 20});
  EXPECT_TRUE(offers("His manor"));
  // At level 31 the apprentice button gives way to the one for a master, and sex 1 changes "His"
  // to "Her".
  open({.id = kFar, .sex = 1, .level = 31});
  EXPECT_TRUE(offers("Her manor") && offers("Ask as master") && !offers("Take as apprentice"));
  // Opened from a chat with this friend, the popup doesn't offer to whisper.
  open({.id = kFar, .level = 31}, ECheckFriendType::FriendChat);
  EXPECT_FALSE(offers("Whisper"));
  // The player's level is the same as before. Only the server's level has dropped, and that alone
  // takes the master button away.
  ZQGameClient::Instance().setServerLevel(29);
  open({.id = kFar, .level = 31});
  EXPECT_FALSE(offers("Ask as master"));
}

TEST_F(PopupTest, PartingAndBlackListingHideBehindMoreAndAskAboutTheirOwnPlayer) {
  relate(kLinnet, kFriend);
  open({.id = kLinnet, .name = "<b>Linnet", .level = 30});
  EXPECT_FALSE(offers("Remove friend"));
  tap("More");
  const Texts all = buttons();
  EXPECT_EQ(Texts(all.end() - 3, all.end()), (Texts{"His manor", "Remove friend", "Black-list"}));
  tap("Black-list");
  EXPECT_EQ(text("uimessagebox", "text_message"), "Put ＜b＞Linnet on your black list?");
  // The popup now shows Rook while the question about Linnet is still open. The answer has to go
  // to the player who was asked about, so 2001 is expected.
  open({.id = kRook});
  act("tap uimessagebox button_ok");
  EXPECT_EQ(last<AddBlackReqC2G>(), "playerid: 2001");

  open({.id = kLinnet});
  EXPECT_FALSE(offers("More"));
  tap("Forgive");
  EXPECT_EQ(last<DeleteBlackReqC2G>(), "playerid: 2001");
  relate(kRook, kFriend);
  open({.id = kRook});
  tap("More");
  tap("Remove friend");
  // The tap only opens a question, and the friendship lasts until OK is tapped.
  EXPECT_TRUE(friends().isFriend(kRook));
  act("tap uimessagebox button_ok");
  EXPECT_FALSE(friends().isFriend(kRook));
}

TEST_F(PopupTest, TheTeamButtonWaitsForThePlayersTeam) {
  leaveUnanswered<ApplyTeamReqC2G>();
  open({.id = kFar});
  // An answer about another player may arrive late, after the popup has moved on. It must not
  // change the button for the player now shown.
  uicheckfriend::Instance().refreshTeamInfo(3, kRook);
  EXPECT_TRUE(offers("Invite to team"));
  uicheckfriend::Instance().refreshTeamInfo(3, kFar);
  tap("Join team");
  EXPECT_EQ(sent<ApplyTeamReqC2G>().back().targetid().value(), kFar);
  open({.id = kRook});
  tap("Invite to team");
  settle();
  // With Rook invited in between, the player's other team no longer turns the button into "Join
  // team". It stays an invitation, and the tap explains why it can't work.
  open({.id = kFar});
  uicheckfriend::Instance().refreshTeamInfo(2, kFar);
  tap("Invite to team");
  EXPECT_TRUE(toast("This player has a team already."));
}

TEST_F(PopupTest, ALeaderHandsOverAndExpelsAndEverybodyMayLeave) {
  open({.id = role().id});
  EXPECT_FALSE(isShown("uicheckfriend"));
  formTeam({role().id, kRook, kLinnet});
  // For the role itself the popup opens only from the team's list, as the same card from the
  // default place showed nothing.
  open({.id = role().id}, ECheckFriendType::Team);
  EXPECT_EQ(buttons(), (Texts{"Call members", "Leave team"}));
  EXPECT_FALSE(sees("uicheckfriend", "button_hug"));
  // Even a leader can expel only from the team's list. From the main chat the same player has no
  // such button.
  open({.id = kRook}, ECheckFriendType::ChatMain);
  EXPECT_FALSE(offers("Expel"));
  open({.id = kRook}, ECheckFriendType::Team);
  EXPECT_FALSE(offers("Leave team") || offers("Invite to team"));
  tap("Expel");
  EXPECT_EQ(sent<ExpelTeamReqC2G>().back().target_player_id().value(), kRook);
  open({.id = kLinnet}, ECheckFriendType::Team);
  tap("Hand over");
  EXPECT_EQ(sent<TransferTeamReqC2G>().back().team_leader_id().value(), kLinnet);
  formTeam({kLinnet, role().id});
  open({.id = role().id}, ECheckFriendType::Team);
  EXPECT_EQ(buttons(), (Texts{"Ask to lead", "Leave team"}));
}

TEST_F(PopupTest, LeagueButtonsTellAnUnknownLeagueFromNone) {
  ZQLeague::Instance().iLeagueID = 7;
  ZQLeague::Instance().iLeagueState = ELeagueStatusType::ELeagueStatus_In;
  const int faction = ZQActorMain::Instance().getFactionID();
  // The player's league is unknown and no actor in sight can tell it, so the recommendation isn't
  // offered. The next card is known to have no league but belongs to another faction, which rules
  // it out as well.
  open({.id = kFar, .factionID = faction});
  EXPECT_FALSE(offers("Recommend league"));
  open({.id = kFar, .leagueID = 0, .factionID = faction + 1});
  EXPECT_FALSE(offers("Recommend league"));
  open({.id = kRook, .factionID = faction});
  EXPECT_TRUE(offers("Recommend league")) << "his actor is in sight, and has none";
  tap("Recommend league");
  EXPECT_EQ(sent<LeagueOfferFriendReqC2M>().size(), 1);
  // Experience can be asked for only within the same league: the role is in 7, so a player in 8
  // doesn't qualify and one in 7 does.
  open({.id = kFar, .level = 31, .leagueID = 8});
  EXPECT_FALSE(offers("Ask for experience"));
  open({.id = kFar, .level = 31, .leagueID = 7});
  EXPECT_TRUE(offers("Ask for experience"));
}

TEST_F(PopupTest, ExperienceIsTransmittedOnlyBetweenTheRightLevelsOnTheRightMap) {
  ZQLeague::Instance().iLeagueID = 7;
  ZQLeague::Instance().iLeagueState = ELeagueStatusType::ELeagueStatus_In;
  const int gives = ZQActivity::Instance().getExptransmitLevel().value(),
            takes = ZQActivity::Instance().getExptransmitedLevel().value();
  // The one with the higher level gives, and the label follows from that. If the role has at least
  // the other's level it transmits, otherwise it asks.
  const auto attempt = [this](int own, int other) {
    ZQActorMain::Instance().setLevel(own);
    open({.id = kFar, .level = other, .leagueID = 7});
    tap(own >= other ? "Transmit experience" : "Ask for experience");
  };
  ZQCsvWorldMap map = *ZQSceneManager::Instance().csvWorldMap;
  // Puts a copy of the map in place so that the flag can change without touching the shared table.
  // The copy is a local variable, so the old pointer must return before the test ends. The checks
  // in between are EXPECTs, which carry on after a failure; a failing ASSERT would leave early and
  // skip that.
  const auto* town = std::exchange(ZQSceneManager::Instance().csvWorldMap, &map);
  map.bIsTransmitExp = false;
  attempt(gives - 1, 1);
  EXPECT_TRUE(toast("The giver's level is too low."));
  // Here the role is the receiver, one level short, while the other player has just the level a
  // giver needs. The message must blame the receiver.
  attempt(takes - 1, gives);
  EXPECT_TRUE(toast("The receiver's level is too low."));
  // Both levels are exactly at their limits and count as enough, so only the map is left to
  // refuse.
  attempt(gives, takes);
  EXPECT_TRUE(toast("Experience can't be transmitted here."));
  EXPECT_TRUE(isShown("uicheckfriend"));
  EXPECT_TRUE(sent<ExpTransmitReqC2G>().empty());
  map.bIsTransmitExp = true;
  attempt(gives, takes);
  EXPECT_EQ(sent<ExpTransmitReqC2G>().size(), 1);
  ZQSceneManager::Instance().csvWorldMap = town;
}

TEST_F(PopupTest, OnlyFriendsKissAndHug) {
  open({.id = kLinnet});
  act("tap uicheckfriend button_kiss");
  // A stranger's kiss is stopped in the client. The popup closes with the toast, and no request
  // reaches the server.
  EXPECT_TRUE(toast("Only friends may kiss."));
  EXPECT_FALSE(isShown("uicheckfriend"));
  EXPECT_TRUE(sent<InteractReqC2G>().empty());
  relate(kLinnet, kFriend);
  open({.id = kLinnet});
  act("tap uicheckfriend button_hug");
  EXPECT_EQ(last<InteractReqC2G>(),
            formatText("targetid: 2001 action: %d", EPlayerInteractType::EPlayerInteractType_Hug));
}

}  // namespace
}  // namespace zq
