// The player in the town, where Linnet and Rook stand: what the server tells of them, and what it has the
// client do.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPlayer.h"
#include "chat/ZQChat.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameString.h"
#include "equip/ZQLegendWeapon.h"
#include "fashion/ZQCsvFashion.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessScene.h"
#include "item/ZQRecycle.h"
#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/character_protocol.h"
#include "protocol/common_protocol.h"
#include "protocol/ectype_protocol.h"
#include "protocol/fashion_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/mall_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/task_protocol.h"
#include "sample/servers/SampleCombat.h"
#include "sample/servers/SampleProduce.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ZQAutoCombat.h"
#include "support/SampleGameTest.h"
#include "team/ZQTeamFollow.h"
#include "ui/uiboardleft.h"
#include "ui/uinotificationboard.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
constexpr int kMarsh = 2;

// Each test starts with a role of level 30 logged in to the sample server. Messages are then
// either pushed to the client or provoked by what the player does, and the results are read from
// the game's singletons, the headless bodies and the screens.
class ActorInTownTest : public SampleGameTest {
 protected:
  void SetUp() override { logIn({.level = 30}); }

  static ZQActor* find(std::int64_t id) { return ZQActorManager::Instance().findActorByID(id); }
  // The result is dereferenced at once, so the id must belong to an actor that has a headless
  // body.
  static const HeadlessActor& host(std::int64_t id) { return *HeadlessActors::Instance().find(id); }
  static std::string newestLine() { return ZQChat::Instance().getChatHistory().back()->strContent; }
  // Action 0 ends an interaction between the two, while the other actions used here begin one. The
  // inviter comes before the target.
  void interact(int action, std::int64_t inviter, std::int64_t target) {
    InteractNtfG2C ntf;
    ntf.set_action(action);
    ntf.set_inviterid(Int64(inviter));
    ntf.set_targetid(Int64(target));
    receive(ntf);
  }

  ZQActorMain& main = ZQActorMain::Instance();
};

using Interact = EPlayerInteractType;
using Answer = EPlayerInteractResult;

TEST_F(ActorInTownTest, AnInvitationIsAnsweredAsThePlayerWishes) {
  // The answers are only to be recorded here, so the sample server is kept from reacting to them.
  leaveUnanswered<InteractResC2G>();
  // A null button means that nobody presses anything and the countdown runs out, which has to
  // count as a rejection.
  const struct {
    int action;
    const char *button, *words;
    int answer;
  } cases[] = {{Interact::EPlayerInteractType_Hug, "button_ok", "interact_hug_content",
                Answer::EPlayerInteractResult_Agree},
               {Interact::EPlayerInteractType_Kiss, "button_cancel", "interact_kiss_content",
                Answer::EPlayerInteractResult_Reject},
               {Interact::EPlayerInteractType_Kiss, nullptr, "interact_kiss_content",
                Answer::EPlayerInteractResult_Reject}};
  InteractReqG2C invitation;
  invitation.set_inviterid(Int64(kRook));
  // The box is a label with live links.
  invitation.set_invitername("<a href=item:1>Rook</a>");
  for (const auto& one : cases) {
    SCOPED_TRACE(one.words);
    // Forgetting the earlier messages lets every round expect exactly one answer.
    server().forget();
    invitation.set_action(one.action);
    receive(invitation);
    // The angle brackets in the name arrive as their full-width forms, so the name is shown as
    // plain words and can't form a link in the label.
    EXPECT_EQ(text("uimessageboxcountdown", "text_message"),
              gameText(one.words, "\uFF1Ca href=item:1\uFF1ERook\uFF1C/a\uFF1E"));
    if (one.button)
      HeadlessUI::Instance().tap("uimessageboxcountdown", one.button);
    else
      client->wait(10);
    settle();
    const auto answers = sent<InteractResC2G>();
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_EQ(std::tuple(answers[0].inviterid().value(), answers[0].action(), answers[0].result()),
              std::tuple(kRook, one.action, one.answer));
  }

  server().forget();
  // Agreeing while climbing brings a toast and sends no answer, neither an agreement nor a
  // rejection.
  HeadlessActors::Instance().main()->climbing = true;
  receive(invitation);
  HeadlessUI::Instance().tap("uimessageboxcountdown", "button_ok");
  EXPECT_TRUE(toast(gameText("uicheckfriend_isclimbing")));
  EXPECT_TRUE(sent<InteractResC2G>().empty());
}

TEST_F(ActorInTownTest, HugsAndKissesAreSeenFromNearby) {
  // A hug that involves the player opens uihug and links both actors by id: the player knows who
  // hugs him, and Rook knows whom he hugs.
  interact(Interact::EPlayerInteractType_Hug, kRook, main.getID());
  EXPECT_TRUE(isShown("uihug"));
  EXPECT_EQ(main.getHuggedActorID(), kRook);
  EXPECT_EQ(find(kRook)->getHuggingActorID(), main.getID());
  interact(0, kRook, main.getID());
  // The negated alternative demands that all three are false, so ending the hug must clear the
  // screen and both actors.
  EXPECT_FALSE(isShown("uihug") || main.isInteracting() || find(kRook)->isHugging());

  // With a notice distance of 5, the player reads about Rook and Linnet from 4 units beside Rook,
  // but not from 6.
  ZQConfig::Instance().fInteractNoticeDist = 5;
  find(kLinnet)->setName("<b>Linnet</b>");
  const std::string linnet = "\uFF1Cb\uFF1ELinnet\uFF1C/b\uFF1E";
  main.syncPos(find(kRook)->getPos() + ZQVector2{4, 0});
  interact(Interact::EPlayerInteractType_Hug, kRook, kLinnet);
  EXPECT_EQ(newestLine(), gameText("interact_hug_notice", "Rook", linnet));
  interact(Interact::EPlayerInteractType_Kiss, kRook, kLinnet);
  EXPECT_EQ(newestLine(), gameText("interact_kiss_notice", "Rook", linnet));
  EXPECT_FALSE(isShown("uihug"));
  // The number of lines is taken before the move, so that a third notice would show as growth.
  const std::size_t lines = ZQChat::Instance().getChatHistory().size();
  main.syncPos(find(kRook)->getPos() + ZQVector2{6, 0});
  interact(Interact::EPlayerInteractType_Kiss, kRook, kLinnet);
  EXPECT_EQ(ZQChat::Instance().getChatHistory().size(), lines);
}

TEST_F(ActorInTownTest, ANewLookAndANewNameAreSeen) {
  // The data is passed by value, yet the cloth ends up in the message, because what mutable_data()
  // hands out refers into it.
  const auto dress = [](auto data, int cloth) { data.mutable_cloth().set_itemid(cloth); };
  const auto& fashions = ZQCsvFashionManager::Instance();
  std::vector<const ZQCsvFashion*> clothes;
  // Table indices run from 1 up to and including the count.
  for (int i = 1; i <= fashions.getDatasCount(); ++i)
    if (const auto* row = fashions.getDataByCsvIndex(i); row->iPartType == FashionPart::Fashion_Cloth)
      clothes.push_back(row);
  // Rook and the player get different rows, so that a look given to the wrong actor is noticed.
  // Both rows are indexed below, which needs at least two.
  ASSERT_GE(clothes.size(), 2u);
  PlayerAvatarChangeNtfG2C other;
  other.set_playerid(Int64(kRook));
  dress(other.mutable_data(), clothes[0]->iID);
  receive(other);
  RoleAvatarNtfG2C own;
  dress(own.mutable_data(), clothes[1]->iID);
  receive(own);
  EXPECT_EQ(host(kRook).parts.at(ZQAvatarPart::Armour), clothes[0]->strModel);
  EXPECT_EQ(host(main.getID()).parts.at(ZQAvatarPart::Armour), clothes[1]->strModel);

  ChangeNameAckG2C name;
  name.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
  name.set_playerid(Int64(kRook));
  name.set_name("Jackdaw");
  receive(name);
  EXPECT_TRUE(HeadlessUI::shows(screen("uiactorhead"), "Jackdaw"));
  // The new name was for Rook's id, so the player's own name has to stay as the role has it.
  EXPECT_EQ(main.getName(), role().name);

  // The cost arrives ahead of the renaming and is remembered: the question put by reqRename()
  // names 35 without asking the server again.
  ChangeNameCostNtfG2C cost;
  cost.set_cost(35);
  receive(cost);
  EXPECT_TRUE(isShown("uiplayerchangename"));
  main.reqRename("Wren");
  EXPECT_EQ(text("uimessagebox", "text_message"), gameText("actormain_rename", 35, "Wren"));
  // This refusal is another message type than the ChangeNameAckG2C above and carries no name; its
  // result is told as a toast.
  ChangeNameAckA2C refusal;
  refusal.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
  receive(refusal);
  EXPECT_TRUE(toast(gameText("ZQ_MSG_RESULT_FAIL")));
}

TEST_F(ActorInTownTest, WhatHasEndedIsNotSeenAgain) {
  // A player who is announced anew has his own size.
  ASSERT_TRUE(SampleCombat::Instance().addStatus(kLinnet, 509));
  settle();
  EXPECT_FLOAT_EQ(host(kLinnet).updateScale, 1.3);
  // Telling the server that the map is loaded makes it announce the players again, and that must
  // not bring the old scale back.
  TaskChangeWorldReqC2G loaded;
  loaded.set_mapid(1);
  send(loaded);
  settle();
  EXPECT_EQ(host(kLinnet).updateScale, 0);

  // Dead and risen in one frame, the player needs no window to rise.
  UpdateHPNtfG2C death;
  death.set_charid(Int64(main.getID()));
  CharReliveNtfG2C rising;
  rising.set_charid(Int64(main.getID()));
  // The death is sent without running the client, and receive() then delivers both messages
  // together. Using receive() for the death as well would give the window a frame to open.
  server().send(death);
  receive(rising);
  EXPECT_FALSE(main.isDead() || isShown("uirevive"));

  // After a break nobody is selected, nor marked.
  main.setSelectActorID(kLinnet);
  EXPECT_EQ(HeadlessActors::Instance().selected, kLinnet);
  // The script waits for uiconnect to be sure that the break was noticed, then leaves 8 seconds
  // for the connection to return.
  play("hiccup\nawait uiconnect\nwait 8");
  EXPECT_EQ(main.getSelectActorID(), 0);
  EXPECT_EQ(HeadlessActors::Instance().selected, 0);
}

TEST_F(ActorInTownTest, ACharacterOfATaskActsByItselfOnceForEachApproach) {
  constexpr ZQVector2 kAtTheWell = {7.5, 3.5};
  play("task 13002\nwait 10");
  // Forgetting happens once, before the loop, so the requests add up: one after the first
  // approach, two after the second.
  server().forget();
  for (const std::size_t approach : {1, 2}) {
    main.syncPos(kAtTheWell);
    // Staying for 8 seconds must not bring a second request; walking off to (20, 4) is what allows
    // the next one.
    client->wait(8);
    EXPECT_EQ(sent<NpcScriptReqC2G>().size(), approach);
    main.syncPos({20, 4});
    client->wait(2);
  }
}

TEST_F(ActorInTownTest, AWalkGoesOnAfterALostConnection) {
  constexpr int kSmith = 103;
  ZQActorMain& main = ZQActorMain::Instance();
  main.syncPos({2, 4});
  settle();
  // Earlier requests are dropped, so that a TaskNpcReqC2G found at the end must come from this
  // walk.
  server().forget();
  ASSERT_TRUE(main.findPathCsv(kSmith, EDstCharType::NPC));
  // Half a second puts the player on his way before the connection breaks.
  client->wait(0.5);
  play("hiccup\nawait uiconnect\nwait 2");
  // The request to the character is sent on arrival, so seeing it proves that the walk was resumed
  // and finished.
  EXPECT_TRUE(client->waitUntil(40, [] { return !sent<TaskNpcReqC2G>().empty(); }));
}

TEST_F(ActorInTownTest, WhatAServerDoesToHimAtAGateAndInALoadingKeepsHisGoal) {
  // Sends the player two kinds of placement followed by a stop, as a server might do in the middle
  // of a walk. One generic lambda fills both placements, since they share the setters for id and
  // position.
  const auto stopAndPlace = [this](const ZQVector2& pos) {
    CharStopMoveNtfG2C stop;
    stop.set_charid(Int64(main.getID()));
    ChangePosNtfG2C place;
    FlyPosNtfG2C fly;
    fly.set_movetype(-1);
    const auto fill = [&](auto& message) {
      message.set_charid(Int64(main.getID()));
      message.set_posx(pos.fX);
      message.set_posy(pos.fY);
      server().send(message);
    };
    fill(place);
    fill(fly);
    server().send(stop);
  };
  // At the gate the player is stopped and placed at (30, 9), and then the map changes.
  server().on<SceneCarryReqC2G>([&](const auto&) {
    stopAndPlace({30, 9});
    SampleWorld::Instance().changeMap(kMarsh, 0, true);
  });
  // Once the new map is loaded he is stopped and placed again, at (4, 5). The goal (12, 5) has to
  // survive both interruptions.
  server().on<TaskChangeWorldReqC2G>([&](const auto&) { stopAndPlace({4, 5}); });
  main.syncPos({33, 10});
  ASSERT_TRUE(main.findPathToMap(kMarsh, 12, 5));
  EXPECT_TRUE(client->waitUntil(30, [this] { return (main.getPos() - ZQVector2{12, 5}).length() < 1; }));
  EXPECT_EQ(ZQSceneManager::Instance().getMapID(), kMarsh);
}

TEST_F(ActorInTownTest, ARefusedMapEndsOnlyTheWalkThatAskedForIt) {
  const auto refuse = [] {
    ChangeMapNtfG2C refusal;
    refusal.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
    server().send(refusal);
  };
  // This walk stays within the town and asks for no map, so the refusal isn't meant for it and the
  // player still arrives.
  main.findPathToMap(SampleWorld::kTown, 30, 5);
  refuse();
  EXPECT_TRUE(client->waitUntil(20, [this] { return (main.getPos() - ZQVector2{30, 5}).length() < 1; }));

  server().on<SceneCarryReqC2G>([&](const auto&) { refuse(); });
  ASSERT_TRUE(main.findPathToMap(kMarsh, 12, 5));
  EXPECT_TRUE(client->waitUntil(20, [this] { return !main.isPathFinding(); }));
  // A single request shows that the refused walk was given up and not tried again at the gate.
  EXPECT_EQ(sent<SceneCarryReqC2G>().size(), 1u);
}

TEST_F(ActorInTownTest, AWalkEndsWhereABreakHasTakenHimOffItsMap) {
  // Both rounds end on the marsh. A goal in the town is dropped there, while a goal on the marsh
  // itself is still walked to.
  for (const auto& [goal, arrives] : {std::pair(SampleWorld::kTown, false), {kMarsh, true}}) {
    SampleWorld::Instance().changeMap(SampleWorld::kTown);
    client->wait(2);
    main.findPathToMap(goal, 30, 4);
    play("hiccup");
    // The map changes while the connection is down, so the client finds out when it is back.
    SampleWorld::Instance().changeMap(kMarsh);
    play("await uiconnect\nwait 20");
    EXPECT_EQ(ZQSceneManager::Instance().getMapID(), kMarsh);
    EXPECT_EQ((main.getPos() - ZQVector2{30, 4}).length() < 1, arrives);
  }
}

TEST_F(ActorInTownTest, WhoLeavesTheWorldForgetsWhatHeWalkedFor) {
  constexpr ZQVector2 kMonsters = {20, 4};
  SampleWorld::Instance().changeMap(kMarsh);
  client->wait(2);
  // A destination set before a walk to the same point makes the player start fighting on arrival.
  // Leaving for the choice of roles has to clear it.
  main.setTaskScrollDest(kMarsh, kMonsters.fX, kMonsters.fY);
  ASSERT_TRUE(main.findPathToMap(kMarsh, kMonsters.fX, kMonsters.fY));
  ZQLogin::Instance().quitToRoleChose();
  play("await uichooserole Heron\ntap uichooserole button_create\nawait uimapinfo Reed Marsh\nwait 2");
  // He is put on the very spot of the old destination. Were the purpose still remembered, auto
  // combat would start within the second that follows.
  main.syncPos(kMonsters);
  EXPECT_FALSE(client->waitUntil(1, [] { return ZQAutoCombat::Instance().isRunning(); }));
}

TEST_F(ActorInTownTest, ThePortraitFollowsTheFightPower) {
  CharBattleInfoNtfG2C ntf;
  // The info is a handle into ntf, so the values set on it are delivered with the message.
  CharBattleInfo info = ntf.mutable_battleinfo();
  info.set_curhp(300);
  info.set_fightpower(777);
  receive(ntf);
  EXPECT_EQ(text("uimainrole", "text_fightpower"), "777");
}

TEST_F(ActorInTownTest, TheMapsListLeadsToACharacterByItsOwnPlace) {
  // The list entry leads to Maren's own place, and on arrival she is spoken to: the request
  // carries her id 102.
  play("tap uimapinfo button_mapinfo\ntap uibigminimap uilist_npc/[Maren]/button_npc");
  EXPECT_EQ(main.getPathDestPos(), (ZQVector2{17.5, 6.5}));
  ASSERT_TRUE(client->waitUntil(30, [] { return !sent<TaskNpcReqC2G>().empty(); }));
  EXPECT_EQ(sent<TaskNpcReqC2G>().back().npcid(), 102);

  for (const bool walksOn : {true, false}) {
    // A walk is begun anew in each round, since the round before may have ended it or changed the
    // map. The flag keepfind alone decides whether the destination outlives the change.
    main.findPathToMap(1, 30, 5);
    ChangeMapNtfG2C change;
    change.set_mapid(2);
    change.set_keepfind(walksOn);
    receive(change);
    EXPECT_EQ(main.getPathDestPos().has_value(), walksOn);
  }
}

TEST_F(ActorInTownTest, OthersTravelOnCarriers) {
  const ZQActor* rook = find(kRook);
  EnterVehiclePlayerG2C board;
  // One message is filled again for each boarding. The fighter data is a handle into it, so it has
  // to be filled before receive().
  const auto enter = [&](std::int64_t id, const std::string& name, int vehicle) {
    SnapShotFighterData fighter = board.mutable_playerinfo().mutable_fighterdata();
    fighter.mutable_characterdata().set_id(Int64(id));
    fighter.mutable_characterdata().set_name(name);
    fighter.set_hpmax(90);
    fighter.set_hp(80);
    board.set_vehicleid(vehicle);
    receive(board);
  };
  // Rook is already known, so he keeps his actor and his name whatever the message says. Id 950 is
  // unknown, and an actor is created for it from the message.
  enter(kRook, "Impostor", 31);
  enter(950, "Teal", 32);
  EXPECT_EQ(find(kRook), rook);
  EXPECT_EQ(rook->getName(), "Rook");
  ASSERT_TRUE(find(950));
  EXPECT_EQ(find(950)->getName(), "Teal");
  EXPECT_EQ(HeadlessActors::Instance().carriers, (std::map<std::int64_t, int>{{950, 32}, {kRook, 31}}));

  VehicleStatusNtfG2C status;
  for (const int id : {31, 32}) {
    VehicleData vehicle = status.add_vehiclelist();
    vehicle.set_vehicleid(id);
    // Just carrier 32 is reported as moving, so a mix-up of the two ids would swap the expected
    // pair.
    vehicle.set_status(id == 32);
  }
  receive(status);
  auto& running = HeadlessScene::Instance().runningCarriers;
  EXPECT_EQ(std::pair(running[31], running[32]), std::pair(false, true));
}

TEST_F(ActorInTownTest, TheServerOpensAndClosesScreens) {
  OpenUINtfG2C open;
  open.set_id(2);
  // The parameter is handed on to the opened screen: the shop asks for the purchase list of type
  // 5. Closing goes by the same id 2.
  open.set_param(5);
  receive(open);
  EXPECT_TRUE(isShown("uishop"));
  EXPECT_EQ(sent<PurchaseListReqC2G>().back().shoptype(), 5);
  CloseUINtfG2C close;
  close.set_id(2);
  receive(close);
  EXPECT_FALSE(isShown("uishop"));

  uinotificationboard::Instance().show("The gates close", 60);
  uiboardleft::Instance().show("Three left");
  // One message without any content closes both boards.
  receive(CloseNoticeBoardNtfG2C());
  EXPECT_FALSE(isShown("uinotificationboard") || isShown("uiboardleft"));
}

TEST_F(ActorInTownTest, TheServerSteersTheFight) {
  ZQTeamFollow::Instance().start();
  ASSERT_TRUE(ZQTeamFollow::Instance().isWork());
  ChangeMapByFollowAckM2C refusal;
  // The answer ends the following even with ESuccess in it.
  refusal.set_ret(ESysErrorType::ESuccess);
  receive(refusal);
  EXPECT_FALSE(ZQTeamFollow::Instance().isWork());

  PvpPlayerFactionNtfG2C side;
  side.set_faction(3);
  receive(side);
  EXPECT_EQ(main.getPvpFaction(), 3);
  SectWarShowPlayerNtfG2C seen;
  seen.add_playerid(Int64(kRook));
  receive(seen);
  // A range of 0 shields other players, with the exception of those the server has named for
  // showing. Rook was named and Linnet was not; the frame after it lets the shielding be worked
  // out.
  ZQConfig::Instance().nMaxModelActorRange = 0;
  client->frame();
  EXPECT_TRUE(find(kLinnet)->isShield());
  EXPECT_FALSE(find(kRook)->isShield());

  // Nobody fights in the town.
  main.reqChangeMap(2);
  ASSERT_TRUE(client->waitUntil(
      10, [] { return isShown("uimapinfo") && ZQSceneManager::Instance().getMapID() == 2; }));
  AutoAttackSwitchNtfG2C fight;
  // The switch isn't a truth value: 1 starts auto combat and 2 stops it.
  for (const int open : {1, 2}) {
    fight.set_isopen(open);
    receive(fight);
    EXPECT_EQ(ZQAutoCombat::Instance().isRunning(), open == 1);
  }
}

TEST_F(ActorInTownTest, WhatTheRoleHasSeenAndSwitchedOnComesFromTheServer) {
  using Setting = ERoleSettings;
  // These are references into the singletons, so the comparison reads what the latest message has
  // left there.
  bool &first = ZQLegendWeapon::Instance().bFirstOpen, &help = ZQPartnerManager::Instance().bFirstNoviceHelp;
  // The three values work differently. Decomposing follows its value, and help is on for star 0
  // and off for 1. A weapon value of 1 clears the first opening, but 0 doesn't set it again: it
  // goes true, false, false over the steps.
  const struct {
    int decompose, weapon, star;
    std::tuple<bool, bool, bool> then;
  } steps[] = {{1, 0, 1, {true, true, false}},
               {0, 1, 0, {false, false, true}},
               {1, 0, 1, {true, false, false}}};  // what was seen once isn't new again
  first = true;
  for (const auto& step : steps) {
    RoleSettingsNtfG2C ntf;
    for (const auto& [type, value] : {std::pair(Setting::eRoleSettings_AutoDecompose, step.decompose),
                                      std::pair(Setting::eRoleSettings_LengedWeaponCartoon, step.weapon),
                                      std::pair(Setting::eRoleSettings_PartnerStarFirstNovice, step.star)}) {
      RoleSettingsData setting = ntf.add_settingsinfo();
      setting.set_type(type);
      setting.set_value(value);
    }
    receive(ntf);
    EXPECT_EQ(std::tuple(ZQRecycle::Instance().bAutoDecompose, first, help), step.then);
  }
}

TEST_F(ActorInTownTest, OfflineExperienceIsToldOnceOnTheMainScreen) {
  const std::string words = gameText("chat_addofflineexp", "730") + gameText("chat_addexpserverlevel");
  const auto told = [&] { return HeadlessUI::shows(screen("uimessagebox"), words); };
  // The change of map starts a loading, so the gain arrives while the main screen is away and has
  // to be kept until then.
  ZQSceneManager::Instance().changeMap(2);
  ExpedNtfG2C gain;
  gain.set_exp(Int64(std::int64_t{900}));
  // The words name the exchanged 730, not the 900 of the plain experience.
  gain.set_expchange(Int64(std::int64_t{730}));
  gain.set_reason(EItemChange::EItemChange_OfflineExp);
  receive(gain);
  EXPECT_FALSE(told());
  ASSERT_TRUE(client->waitUntil(10, told));
  EXPECT_EQ(newestLine(), words);
  HeadlessUI::Instance().tap("uimessagebox", "button_ok");
  // With the box closed, another change of map gives a notice that was kept by mistake the chance
  // to return.
  ZQSceneManager::Instance().changeMap(1);
  client->wait(5);
  EXPECT_FALSE(told());
}

TEST_F(ActorInTownTest, TheBagCountsTheFactionsCoinsAndOnlyGainsAreTold) {
  play(
      "tap uimainsystembutton uilist_activity/[main_subpackage]/button_activity\n"
      "tap uipackage toggle_token");
  FactionCoinNtfG2C coins;
  coins.set_factioncoin(347);
  receive(coins);
  EXPECT_EQ(text("uipackage", "uilist_token/[Faction coins]/text_num"), "347");

  TransformSkillExpedNtfG2C learnt;
  learnt.set_changeexp(Int64(25));
  receive(learnt);
  EXPECT_EQ(text("uiactornumberexp", "uilist_actornumberexp/9/text_value"), "25");
  EXPECT_TRUE(sees("uiactornumberexp", "uilist_actornumberexp/9/image_skillexp"));

  // A gain during play is told as the difference, here 40.
  role().give(ZQConstants::SoulValueItemID, 40);
  EXPECT_TRUE(toast(": 40 more"));
  // The server's amount is set silently, so the client learns of it with the first notice after
  // the break.
  SampleProduce::Instance().souls = 65;
  play("hiccup\nawait uiconnect");
  EXPECT_FALSE(toast(": 65 more")) << "the first notice tells what he has";
  // Though no gain is told, the new amount must be taken over.
  EXPECT_EQ(main.getVirtualCoin(eVirtualItemType::eVirtualItem_VirtualCoinSoul), 65);
}

}  // namespace
}  // namespace zq
