/*
 * Drives the player's team through a headless client and checks what it mirrors, shows and sends.
 * Messages arrive either through form(), which has the sample server build a team, or through
 * receive(), which is given one made by hand, and scripts of taps and toggles stand for the user.
 * The checks then read the team singleton, the windows' controls and the messages sent. Effects
 * that need the client to run on are read only after settle(), which act(), form() and leave()
 * already call. The tests also change settings, league, scene and actors held in singletons.
 */
#include "TeamTest.h"
#include "chat/ZQChat.h"
#include "common/Text.h"
#include "core/ZQEventManager.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "headless/HeadlessPhone.h"
#include "league/ZQLeague.h"
#include "login/ZQUserConfig.h"
#include "protocol/chat_protocol.h"
#include "team/ZQTeamFollow.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// A player's name that looks like a link. Tests compare what is shown with defuse(kMarkup), so a
// window that printed the raw name would fail them.
const std::string kMarkup = "<a href=x>Eve</a>";

class Membership : public TeamTest {
 protected:
  // Builds an invitation or an application, which share the cbd token and the source member. The
  // name is set after describe(), so it has the last word over anything filled in there.
  template <class Request>
  static Request from(std::int64_t player, std::int64_t cbd, const std::string& name = "Wren") {
    Request req;
    req.set_cbd(Int64(cbd));
    SampleTeam::describe(req.mutable_sourcemember(), player);
    req.mutable_sourcemember().set_name(name);
    return req;
  }
  // The first id leads, so the list must not be empty. The team id is the same in each snapshot,
  // so a second one counts as news of the same team unless the test changes the id.
  static TeamInfoSyncG2C snapshot(std::vector<std::int64_t> members) {
    TeamInfoSyncG2C sync;
    sync.set_teamid(9);
    sync.set_headerid(Int64(members.front()));
    for (const std::int64_t id : members) SampleTeam::describe(sync.add_members(), id);
    return sync;
  }
  // Pairs the token of each answer with its result, so one comparison shows which requests were
  // answered, how, and in what order.
  template <class Answer>
  static auto answers() {
    std::vector<std::pair<std::int64_t, int>> all;
    for (const Answer& one : sent<Answer>()) all.emplace_back(one.cbd().value(), one.result());
    return all;
  }
  using Answers = std::vector<std::pair<std::int64_t, int>>;
  static std::vector<std::string>& vibrations() { return HeadlessPhone::Instance().vibrations; }
  static void joinLeague(const std::string& name) {
    ZQLeague::Instance().iLeagueID = 4;
    ZQLeague::Instance().iLeagueState = ELeagueStatusType::ELeagueStatus_In;
    LeagueTitle title;
    title.set_leaguename(name);
    player().setLeagueTitle(title);
  }
};

TEST_F(Membership, MembersInSightAreMirroredAndOnlyAChangeIsAnnounced) {
  form({me(), kLinnet, kFar});
  EXPECT_FALSE(isShown("uiteam"));
  EXPECT_TRUE(team().isLeader());
  EXPECT_TRUE(team().isPlayerInTeam(me()));
  EXPECT_FALSE(team().isPlayerInTeam(kRook));
  // These references are read again to the end of the test to see the updates. They need the
  // member list to keep its elements in place, so nothing below sends a whole new team.
  const TeamMember &linnet = team().getMembers()[1], &far = team().getMembers()[2];
  EXPECT_EQ(std::tuple(linnet.hp, linnet.hpmax, team().dicMemberView.at(kLinnet)),
            std::tuple(400, 400, true));
  // A member out of sight has no actor to read health from and stands at 1 of 1.
  EXPECT_EQ(std::tuple(far.hp, far.hpmax, team().dicMemberView.at(kFar)), std::tuple(1, 1, false));

  int events = 0;
  EventListener listener([&](const ZQEvent&) { ++events; });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::TeamInfo, listener);
  settle();
  // Settling without a change must stay silent. The counter then runs on through the test: 1 for
  // the lost health, 2 when the actors vanish.
  EXPECT_EQ(events, 0);
  actor(kLinnet).setHP(150);
  settle();
  EXPECT_EQ(std::tuple(events, linnet.hp, linnet.hpmax), std::tuple(1, 150, 400));
  ZQActorManager::Instance().removeAllExceptMain();
  settle();
  EXPECT_EQ(std::tuple(events, team().dicMemberView.at(kLinnet)), std::tuple(2, false));
  // Her look outlives her actor, so it can still be drawn when she is out of sight.
  EXPECT_EQ(team().getTeamAvatar(kLinnet).cloth().itemid(), 2102);

  SyncPlayerMapNtfM2C moved;
  moved.set_playerid(Int64(kFar));
  moved.set_csvmapid(3);
  receive(moved);
  PlayerSignOutSyncG2C gone;
  gone.set_playerid(Int64(kFar));
  receive(gone);
  // The change of map and the sign-out together raise the count by just one, from 2 to 3, though
  // both values are stored.
  EXPECT_EQ(std::tuple(events, far.csvmapid, far.online, linnet.online), std::tuple(3, 3, false, true));
  PlayerSignInSyncG2C back;
  back.set_playerid(Int64(kFar));
  receive(back);
  EXPECT_TRUE(far.online);

  SynPlayerAvatarNtfG2C looks;
  // look is held by value, yet what is set on it must arrive in looks, which is what gets
  // received. The tests lean on message objects sharing their data in this way, also when they
  // edit members() of a snapshot.
  TeamMemberAvatar look = looks.add_avatarinfo();
  look.set_memberid(Int64(kFar));
  look.mutable_avatarinfo().mutable_cloth().set_itemid(2101);
  receive(looks);
  EXPECT_EQ(team().getTeamAvatar(kFar).cloth().itemid(), 2101);
}

TEST_F(Membership, AnInvitationNamesItsLastGoalAndReturnsItsToken) {
  auto invitation = from<AcceptInviteTeamReqG2C>(kFar, 5, kMarkup);
  invitation.mutable_teamsetting().set_optionone(12);
  invitation.mutable_teamsetting().set_optionaldrink(0);
  receive(invitation);
  // Option one holds dungeon 12. Once option three is set to 102 as well, the second invitation
  // names White Stag instead, since the last goal set wins.
  EXPECT_TRUE(says("uimessagebox", defuse(kMarkup) + " invites you to a team for Sunken Mill (challenge)."));
  act("tap uimessagebox button_cancel");
  EXPECT_TRUE(sent<AcceptInviteTeamAckC2G>().empty());

  // The token must come back digit for digit. At this size neighbouring doubles lie 8 apart, so a
  // detour through one would lose the 2.
  invitation.set_cbd(Int64(kFar + 2));
  invitation.mutable_teamsetting().set_optionthree(102);
  receive(invitation);
  EXPECT_TRUE(says("uimessagebox", "for White Stag."));
  // Both invitations came from the same player, so there is one inviter, though the phone vibrated
  // for each.
  EXPECT_EQ(team().getInviters().size(), 1u);
  EXPECT_EQ(vibrations(), (std::vector<std::string>{"0;500", "0;500"}));
  act("tap uimessagebox button_ok");
  EXPECT_EQ(answers<AcceptInviteTeamAckC2G>(), (Answers{{kFar + 2, 1}}));

  act("blacklist Linnet\nteaminvite");
  EXPECT_FALSE(isShown("uimessagebox"));
  // The blacklisted player's invitation leaves no trace: the counts stay at 1 and 2 as before it.
  EXPECT_EQ(std::tuple(team().getInviters().size(), vibrations().size()), std::tuple(1u, 2u));

  receive(invitation);
  // The box is still open when the player gets a team by another way. Accepting then sends
  // nothing, so the one answer counted is the earlier one.
  form({me()});
  act("tap uimessagebox button_ok");
  EXPECT_EQ(sent<AcceptInviteTeamAckC2G>().size(), 1u);
}

TEST_F(Membership, ApplicationsAreAcceptedAtOnceOrListed) {
  form({me()});
  receive(from<AcceptApplyTeamReqG2C>(7, 70));
  // With automatic acceptance on, the leader is not bothered at all. The answer is still sent and
  // shows up as {70, 1} at the end of the test.
  EXPECT_TRUE(team().getApplicants().empty() && vibrations().empty());

  ZQUserConfig::Instance().setTeamAutoAccept(false);
  receive(from<AcceptApplyTeamReqG2C>(kFar, 80));
  receive(from<AcceptApplyTeamReqG2C>(8, 81, "Teal"));
  receive(from<AcceptApplyTeamReqG2C>(9, 82, kMarkup));
  receive(from<AcceptApplyTeamReqG2C>(10, 83, "Tern"));
  // A repeated application replaces the earlier one and moves to the end, giving the order 8, 9,
  // 10, kFar. That is why row 1, counted from 0, is the name with markup, and why Wren is accepted
  // with token 84 and not 80.
  receive(from<AcceptApplyTeamReqG2C>(kFar, 84));
  EXPECT_EQ(vibrations().size(), 5u);
  EXPECT_TRUE(team().getIsNewMsg());
  team().show();
  EXPECT_FALSE(team().getIsNewMsg());
  act("tap uiteam button_applylist");
  EXPECT_EQ(text("uiteam", "uilist_apply/1/text_name"), defuse(kMarkup));
  act("tap uiteam uilist_apply/[Wren]/button_yes");
  // Applicant 8 has joined by now and drops off the list unanswered, so token 81 is missing from
  // the answers below. 9 and 10 remain.
  form({me(), 8});
  EXPECT_EQ(control("uiteam", "uilist_apply").rowCount(), 2);
  EXPECT_TRUE(sees("uiteam", "image_redpoint"));
  act("tap uiteam button_clearlist");
  // Clearing the list refuses whoever is left, in list order, rather than forgetting them
  // silently.
  EXPECT_EQ(answers<AcceptApplyTeamAckC2G>(), (Answers{{70, 1}, {84, 1}, {82, 0}, {83, 0}}));
  EXPECT_FALSE(sees("uiteam", "image_redpoint") || sees("uiteam", "group_apply"));
}

TEST_F(Membership, AnApplicantWaitsForALostConnectionsReturn) {
  form({me()});
  ZQUserConfig::Instance().setTeamAutoAccept(false);
  receive(from<AcceptApplyTeamReqG2C>(8, 81, "Teal"));
  team().show();
  // The tap falls into the time without a connection. An applicant removed now would never get an
  // answer, so neither accepting nor clearing may take him off the list.
  act("tap uiteam button_applylist\nhiccup\nwait 0.1\ntap uiteam uilist_apply/[Teal]/button_yes");
  act("tap uiteam button_clearlist");
  EXPECT_EQ(team().getApplicants().size(), 1u);
}

TEST_F(Membership, TheVoteRefusesByItselfAndRefusesStrangers) {
  form({me(), kLinnet});
  const auto vote = [&](std::int64_t applicant, std::int64_t cbd) {
    ApplyTeamLeaderNtfM2C ntf;
    ntf.set_playerid(Int64(applicant));
    ntf.set_cbd(Int64(cbd));
    receive(ntf);
  };
  // Rook is not in the team, so he is refused with 0 and the leader sees no dialog.
  vote(kRook, 31);
  EXPECT_FALSE(isShown("uimessageboxcountdown"));
  vote(kLinnet, 32);
  EXPECT_TRUE(says("uimessageboxcountdown", "Linnet asks to lead"));
  act("tap uimessageboxcountdown button_ok");
  vote(kLinnet, 33);
  // Outlasts the countdown of the box, which then refuses by itself, hence {33, 0}.
  client->wait(6);
  EXPECT_EQ(answers<RspApplyTeamLeaderReqC2M>(), (Answers{{31, 0}, {32, 1}, {33, 0}}));
}

TEST_F(Membership, RequestsHeedTheMapAndTheRank) {
  const auto tryAll = [&] {
    // Clears what was sent so far, so each round counts its own requests alone. The counts come
    // back in the order of the calls: create, ask to lead, invite, expel, transfer.
    server().forget();
    team().reqCreateTeam();
    team().reqApplyTeamLeader();
    team().reqInviteTeam(kFar);
    team().reqExpelTeam(kFar + 1);
    team().reqTransferTeam(kFar + 2);
    settle();
    return std::vector{sent<CreateTeamReqC2G>().size(), sent<ApplyTeamLeaderReqC2M>().size(),
                       sent<InviteTeamReqC2G>().size(), sent<ExpelTeamReqC2G>().size(),
                       sent<TransferTeamReqC2G>().size()};
  };
  using Counts = std::vector<std::size_t>;
  form({kLinnet, me()});
  // An ordinary member may only ask to lead. In a team already, he can't create one, and the other
  // three requests belong to the leader.
  EXPECT_EQ(tryAll(), (Counts{0, 1, 0, 0, 0}));
  EXPECT_TRUE(toast("Only a team's leader"));
  form({me(), kLinnet, kRook});
  EXPECT_EQ(tryAll(), (Counts{0, 0, 1, 1, 1}));
  // The three ids differ by 1, so a loss of precision on the way would make them equal.
  EXPECT_EQ(last<InviteTeamReqC2G>().targetid().value(), kFar);
  EXPECT_EQ(last<ExpelTeamReqC2G>().target_player_id().value(), kFar + 1);
  EXPECT_EQ(last<TransferTeamReqC2G>().team_leader_id().value(), kFar + 2);
  // The invitation of kFar in tryAll() has filled the last of four places, so the next one is
  // stopped in the client.
  EXPECT_FALSE(team().reqInviteTeam(8));
  EXPECT_TRUE(toast("Your team is full"));

  form({me(), kLinnet});
  ZQSceneManager& scene = ZQSceneManager::Instance();
  // A copy is limited and swapped in, which leaves the shared table row as it was. The scene then
  // points to a local, so the old pointer must be put back before the test ends. The checks
  // between are EXPECTs, which don't return early.
  ZQCsvWorldMap limited = *scene.csvWorldMap;
  limited.iJoinTeamLimit = 2;
  const ZQCsvWorldMap* town = std::exchange(scene.csvWorldMap, &limited);
  // Five zeros: with parentheses this is a count and a value, where braces would make a list of 5
  // and 0.
  EXPECT_EQ(tryAll(), Counts(5, 0));
  team().reqDisbandTeam();
  leave();
  EXPECT_TRUE(team().inTeam());
  EXPECT_TRUE(toast("can't be changed here"));
  scene.csvWorldMap = town;

  ExpelTeamAckG2C expelled;
  receive(expelled);
  // An answer without a result means that nobody was expelled, and the team must survive it.
  EXPECT_TRUE(team().inTeam());
  expelled.set_result(true);
  receive(expelled);
  EXPECT_EQ(std::tuple(team().inTeam(), team().getTeamID(), team().nLeaderID), std::tuple(false, 0, 0));
}

TEST_F(Membership, TheSlotsShowTheirMembersAndDressThemOnlyWhenTheirLookChanges) {
  TeamInfoSyncG2C sync = snapshot({kLinnet, me(), kFar});
  TeamMemberData far = sync.members()[2];
  far.set_name(kMarkup);
  far.set_level(57);
  far.set_leaguename("Reeds");
  far.set_viplevel(3);
  far.mutable_honorinfo().set_honorid(2);
  // The text "NULL" stands for having no league, so text_league is expected among the hidden
  // controls.
  sync.members()[0].set_leaguename("NULL");
  receive(sync);
  EXPECT_EQ(text("uiteam", "group_member3/text_name"), defuse(kMarkup));
  EXPECT_EQ(text("uiteam", "group_member3/text_level"), "57");
  EXPECT_EQ(text("uiteam", "group_member3/text_league"), "Reeds");
  EXPECT_EQ(control("uiteam", "group_member3/image_vip").image(), "vip:level3");
  EXPECT_EQ(control("uiteam", "group_member3/image_playertitle").image(), "title:honor_2");
  EXPECT_TRUE(sees("uiteam", "group_member1/image_leader"));
  for (const char* hidden :
       {"group_member1/text_league", "group_member1/image_vip", "group_member1/image_playertitle",
        "group_member2/image_leader", "group_member4", "group_searching4", "group_leader", "button_target"})
    EXPECT_FALSE(sees("uiteam", hidden)) << hidden;

  HeadlessModel& linnet = control("uiteam", "group_teamlist/uiactormodel1").model;
  // Emptying the parts by hand makes a new dressing visible: they stay empty while only health and
  // level change, and fill up again once the slot is dressed anew.
  const auto worn = std::exchange(linnet.parts, {});
  EXPECT_FALSE(worn.empty());
  actor(kLinnet).setHP(5);
  actor(kLinnet).setLevel(13);
  settle();
  EXPECT_EQ(text("uiteam", "group_member1/text_level"), "13");
  EXPECT_TRUE(linnet.parts.empty());
  ZQActorManager::Instance().removeAllExceptMain();
  settle();
  // The actor's removal causes a new dressing, and the result must equal what she wore while in
  // sight.
  EXPECT_EQ(linnet.parts, worn);

  form({me(), kLinnet});
  EXPECT_EQ(text("uiteam", "group_member1/text_name"), "Heron");
  EXPECT_TRUE(sees("uiteam", "group_searching3") && sees("uiteam", "button_leader_break"));
  // Place 2 is taken, so its searching group is hidden while that of place 3 shows. The leader
  // gets the button to disband instead of the one to leave.
  EXPECT_FALSE(sees("uiteam", "group_searching2") || sees("uiteam", "group_searching3/text_info") ||
               sees("uiteam", "button_leave"));
}

TEST_F(Membership, TheBonusCountsFriendsAndLeagueMatesAndGoesWithTheTeam) {
  act("befriend");
  form({me(), kLinnet, kRook});
  // The league count includes the player himself, so it is 1 even without a league, and brings
  // nothing.
  EXPECT_EQ(text("uiteamexpadd", "text_expadd"), "Experience +5% (friends +5% for 2, league +0% for 1)");
  joinLeague("Reeds");
  TeamInfoSyncG2C sync = snapshot({me(), kLinnet, kRook, kFar});
  // Index 0 is the player, so he, Linnet and Rook make 3 for +7%, while kFar is left without the
  // name. With +5% for two friends the sum is +12%.
  for (int i = 0; i < 3; ++i) sync.members()[i].set_leaguename("Reeds");
  receive(sync);
  EXPECT_EQ(text("uiteamexpadd", "text_expadd"), "Experience +12% (friends +5% for 2, league +7% for 3)");
  team().show();
  EXPECT_EQ(text("uiteam", "text_expaddall"), "+12%");
  act("press uiteam button_details");
  EXPECT_EQ(text("uiteam", "uilist_expadd/[League]/text_expadd"), "+7%");
  EXPECT_EQ(text("uiteam", "uilist_expadd/[League]/text_ren"), "3 in the team");
  act("release uiteam button_details");
  EXPECT_FALSE(sees("uiteam", "uilist_expadd"));

  // More than the table has a row for.
  sync = snapshot({me(), 5, 6, 7, 8});
  for (TeamMemberData member : sync.members()) member.set_leaguename("Reeds");
  receive(sync);
  EXPECT_EQ(text("uiteam", "text_expaddall"), "+0%");
  leave();
  EXPECT_EQ(text("uiteamexpadd", "text_expadd"), "");
}

TEST_F(Membership, ALeaderInvitesFriendsAndPlayersNearby) {
  act("befriend");
  form({me()});
  team().show();
  act("tap uiteam group_searching3/button_addfriends");
  EXPECT_EQ(text("uiteam", "uilist_friends_contacts/0/text_name"), "Linnet");
  act("toggle uiteam toggle_nearby on");
  EXPECT_EQ(control("uiteam", "uilist_friends_contacts").rowCount(), 1);
  act("tap uiteam uilist_friends_contacts/[Rook]/button_yes");
  // The button goes once the invitation is out, so the same player isn't invited twice from this
  // row.
  EXPECT_FALSE(sees("uiteam", "uilist_friends_contacts/0/button_yes"));
  EXPECT_TRUE(team().isPlayerInTeam(kRook));
  EXPECT_EQ(sent<GetNearbySinglePlayerReqC2G>().size(), 1u);
  act("toggle uiteam toggle_friends on\nhiccup\nwait 0.1\ntap uiteam uilist_friends_contacts/0/button_yes");
  EXPECT_TRUE(sees("uiteam", "uilist_friends_contacts/0/button_yes")) << "nobody has heard it";
}

TEST_F(Membership, TheWindowOpensForWhoHadNoTeam) {
  const auto opensBy = [this](const TeamInfoSyncG2C& sync) {
    // Hides the window first, so that the result tells of this message alone and not of an earlier
    // opening.
    uiteam::Instance().SetShow(false);
    receive(sync);
    return isShown("uiteam");
  };
  TeamInfoSyncG2C sync = snapshot({kLinnet, me()});
  EXPECT_TRUE(opensBy(sync));
  sync.set_teamid(10);
  EXPECT_FALSE(opensBy(sync)) << "his team has another id";
  // After a short break the player is back in his team and the window stays shut. The longer wait
  // below costs him the team, so the same message counts as a new one.
  play("hiccup\nawait uiconnect\nwait 4");
  EXPECT_FALSE(opensBy(sync)) << "he has returned to it";
  play("hiccup\nawait uiconnect\nwait 15");
  EXPECT_TRUE(opensBy(sync)) << "he had lost it";
  // A message without a team takes the present one away, so the next one opens the window again.
  EXPECT_FALSE(opensBy(TeamInfoSyncG2C()));
  EXPECT_TRUE(opensBy(sync));
}

TEST_F(Membership, TheWindowsSwitchesAreTheSettingsAndOutlastItsUnloading) {
  form({kLinnet, me()});
  act("toggle uiteam toggle_notificationopen off\ntap uiteam button_close");
  EXPECT_FALSE(ZQUserConfig::Instance().getTeamVibrate());
  // Long enough for the closed window to be unloaded. The new one must then read its switches from
  // the settings and still follow changes of the members.
  client->wait(12);
  team().show();
  EXPECT_FALSE(control("uiteam", "toggle_notificationopen").GetToggleOn());
  EXPECT_TRUE(control("uiteam", "toggle_autoaccept").GetToggleOn());
  actor(kLinnet).setLevel(14);
  settle();
  EXPECT_EQ(text("uiteam", "group_member1/text_level"), "14");
  receive(from<AcceptInviteTeamReqG2C>(kFar, 5));
  EXPECT_TRUE(vibrations().empty());
}

TEST_F(Membership, LeavingInASoloDungeonAsksFirst) {
  form({kLinnet, me()});
  ZQSceneManager::Instance().csvEctypeBaseInfo = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(3);
  // play() and not act(), which would settle at once: the dungeon set by hand is to be taken back
  // before the client runs on.
  play("tap uiteam button_leave");
  EXPECT_TRUE(says("uimessagebox", "out of the dungeon"));
  ZQSceneManager::Instance().csvEctypeBaseInfo = nullptr;
  settle();
  // Tapping the button has only raised the question. The player leaves when it is confirmed.
  EXPECT_TRUE(team().inTeam());
  act("tap uimessagebox button_ok");
  EXPECT_FALSE(team().inTeam() || isShown("uiteam"));
}

TEST_F(Membership, TheRecruitingLineTellsTheGoalAndLinksToTheLeader) {
  form({me()});
  team().showUI(Goal::eTeamAutoActive, 102);
  // For this goal the line can't go to the team channel, and the league channel needs a league, so
  // both taps end in a toast and the chat group stays closed.
  act("tap uiteam button_open_chat\ntap uiteam button_team");
  EXPECT_TRUE(toast("in your league"));
  act("tap uiteam button_league");
  EXPECT_TRUE(toast("no league"));
  EXPECT_FALSE(sees("uiteam", "group_chat"));

  joinLeague("Reeds");
  act("tap uiteam button_open_chat\ntap uiteam button_league\ntype uiteam inputfield_type Quick\ntap uiteam "
      "button_send_chat");
  ChatMsgData said = last<SayReqC2G>().data();
  EXPECT_EQ(said.channel(), EChatChannel::EChatChannel_League);
  // The line is made of the goal with its level range, then the typed words, then a link that
  // carries the leader's id.
  EXPECT_TRUE(said.text().starts_with("[White Stag Lv. 25-45]Quick<a href=")) << said.text();
  EXPECT_NE(said.text().find(std::to_string(me())), std::string::npos);

  setLevel(16);
  uiteam::Instance().SetShow(false);
  team().showEctypeEquip(11);
  // The type command is given no words, so the line falls back to "Come along!". For a dungeon
  // goal the team channel is open.
  act("tap uiteam button_open_chat\ntap uiteam button_team\ntype uiteam inputfield_type\ntap uiteam "
      "button_send_chat");
  said = last<SayReqC2G>().data();
  EXPECT_EQ(said.channel(), EChatChannel::EChatChannel_MakeTeam);
  EXPECT_TRUE(said.text().starts_with("[Novice][Sunken Mill (common) Lv. 15-29]Come along!<a"))
      << said.text();
}

}  // namespace
}  // namespace zq
