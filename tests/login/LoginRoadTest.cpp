// The player's road: login screen, gateway, role, world, and back, against a server that speaks in real
// bytes.
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQChatData.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessPhone.h"
#include "headless/HeadlessScene.h"
#include "headless/HeadlessStage.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "login/uicreaterole.h"
#include "login/uikickoff.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/card_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SampleServer.h"
#include "support/ClientTest.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Plays the login road from end to end: the tests tap and type on the client's screens, let time
// pass, and compare the screens, the stage, the log and the requests that reached the server.
// SampleServer gives the usual answers; a test bends them by changing its fields or by putting its
// own handler on HeadlessServer, and serve() brings the usual ones back. The constructor has
// already started client and server, so a setting that must hold from the start, such as runtime
// or seed, needs another restart(). Checks of passing states go through until(), inState() or
// inWorld(), which wait up to a limit.
class LoginRoadTest : public ClientTest {
 protected:
  LoginRoadTest() { restart(); }
  void restart() {
    start();
    startUp();
    SampleServer::Instance().serve();
  }
  // From here on the client is a phone, with a store account.
  void phone(int platform) {
    // The runtime has to be chosen before restart() starts the client. The platform is set on the
    // host after that, so the login screen is closed and opened again to come up with it.
    runtime = 4;
    restart();
    HeadlessHost::Instance().platformId = platform;
    uilogin().SetShow(false);
    uilogin().SetShow(true);
  }
  static uibase& uilogin() { return *uibase::find("uilogin"); }
  static HeadlessUI& ui() { return HeadlessUI::Instance(); }
  static HeadlessServer& server() { return HeadlessServer::Instance(); }
  static SampleServer& sample() { return SampleServer::Instance(); }
  static ZQLogin& login() { return ZQLogin::Instance(); }
  // Gives an empty string when the dialog or the control isn't there, so a comparison with an
  // expected text fails instead of reaching through a null pointer. name() has no such guard and
  // needs the role screen to exist.
  static std::string text(const std::string& dialog, const std::string& control) {
    HeadlessDialog* shown = ui().dialog(dialog);
    const auto found = shown ? shown->child(control) : nullptr;
    return found ? found->GetText() : std::string();
  }
  static std::string name() { return ui().find("uicreaterole", "inputfield_name")->GetText(); }
  static bool shows(const std::string& dialog) {
    return ui().dialog(dialog) && ui().dialog(dialog)->IsShow();
  }
  // Returns false when the time runs out, so EXPECT_FALSE(until(...)) checks that something stays
  // away for the full time. Such a check passes only after all of it has gone by.
  bool until(const std::function<bool()>& done, double seconds = 20) {
    return client->waitUntil(seconds, done);
  }
  bool inState(int state) {
    return until([state] { return UIManager::Instance().getUIState() == state; });
  }
  // Both conditions are needed: the login must count as entered and the main screen must have
  // taken over from the loading screen.
  bool inWorld() {
    return until([] {
      return ZQLogin::Instance().isEnterWorld() &&
             UIManager::Instance().getUIState() == UIConstants::UISTATE_MAIN;
    });
  }
  // A returning player, in the world.
  void play() {
    // Each call adds the role on the server and expects to start from the login screen. With a
    // role in the list the road leads to the choice of roles, not to the creation. A failed ASSERT
    // here ends only play(), and the calling test goes on.
    sample().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
    ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
    ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
    ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
    ASSERT_TRUE(inWorld());
  }
  // Loses the connection in the world, and then isn't let in.
  void loseTheWay(const std::function<void()>& bar) {
    play();
    // The bar is set up between the entry and the loss. Any earlier it would keep play() itself
    // out of the world; any later the client might already have reconnected.
    bar();
    server().disconnect();
  }
  // Whether a toast with the text of `key` has been seen since the last call.
  bool toast(const std::string& key) {
    return until([&] { return ui().screenText("uinotification").find(gameText(key)) != std::string::npos; },
                 5);
  }
};

TEST_F(LoginRoadTest, ANewPlayerWaitsInTheQueueCreatesARoleAndEntersTheWorld) {
  sample().queue = 3;
  sample().takenNames = {"Crane"};
  ui().type("uilogin", "inputfield_testaccount", "heron7");
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  EXPECT_EQ(text("uiwaitingqueue", "text_watingnumber"), "3");
  EXPECT_EQ(text("uiwaitingqueue", "text_servername"), login().strServerName);
  // Its estimate would run out first.
  server().on<LoginReqC2A>([](const LoginReqC2A&) {
    LoginAckA2C ack;
    ack.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
    server().send(ack);
    sample().sendRoles();
  });
  login().reqLogin();
  ASSERT_TRUE(inState(UIConstants::UISTATE_CREATE));
  EXPECT_FALSE(shows("uiwaitingqueue"));
  // The count is taken once the player is in. Over the next 40 seconds it must not grow, or the
  // queue's timer would still be sending logins behind the role screen.
  const auto logins = server().received<LoginReqC2A>();
  client->wait(40);
  EXPECT_EQ(server().received<LoginReqC2A>().size(), logins.size());
  EXPECT_EQ(logins.back().plataccname(), "heron7");

  EXPECT_NE(name(), "") << "one is drawn";
  // Typed text now takes half a second to arrive, so the random name is asked for while "Crane" is
  // still under way. The wait of a second lets both settle before the name is read.
  ui().editDelay = 0.5;
  ui().type("uicreaterole", "inputfield_name", "Crane");
  ASSERT_TRUE(ui().tap("uicreaterole", "button_randomname"));
  client->wait(1);
  const std::string drawn = name();
  ASSERT_TRUE(ui().toggle("uicreaterole", "toggle_pro4", true));
  EXPECT_NE(name(), drawn) << "it was a man's";
  EXPECT_FALSE(ui().tap("uicreaterole", "toggle_male")) << "doctors are women";
  client->wait(1);
  // Places on the stage count from 0, so the fourth profession stands at place 3.
  EXPECT_EQ(HeadlessStage::Instance().place, 3);
  EXPECT_EQ(HeadlessStage::Instance().animation, "show");
  EXPECT_EQ(HeadlessStage::Instance().effect, 10183);
  ui().type("uicreaterole", "inputfield_name", "freegold");
  // The name is turned down twice in a row, and the screen stays. The client does this by itself:
  // the requests counted further down begin with "Crane".
  for (int i = 0; i < 2; ++i) {
    ASSERT_TRUE(ui().tap("uicreaterole", "button_create"));
    client->wait(1);
    EXPECT_TRUE(shows("uicreaterole"));
  }
  // The blanks around the name are cut off before it is sent; the server receives "Crane". That
  // name is taken, so the refusal comes only after the looks have been chosen, and the player
  // keeps that screen to try another name.
  ui().type("uicreaterole", "inputfield_name", " Crane ");
  ASSERT_TRUE(ui().tap("uicreaterole", "button_create"));
  ASSERT_TRUE(until([] { return shows("uicreaterolediy"); }));
  ASSERT_TRUE(ui().tap("uicreaterolediy", "button_preset2"));
  ASSERT_TRUE(ui().tap("uicreaterolediy", "button_create"));
  EXPECT_TRUE(toast("CreateRoleFail"));
  EXPECT_TRUE(shows("uicreaterolediy"));

  server().latency = 5;
  // The taps come about 2, 4 and 6 seconds into the loop. The first sends "Ibis", and with a
  // latency of 5 its answer is still out when the other two come. They must send nothing and only
  // bring the word that the server is being waited for.
  for (const char* name : {"Ibis", "Ibis", "Teal"}) {
    client->wait(2);
    ui().type("uicreaterolediy", "inputfield_name", name);
    ASSERT_TRUE(ui().tap("uicreaterolediy", "button_create"));
  }
  EXPECT_TRUE(toast("login_connected_waitserver"));
  server().latency = 0;
  ASSERT_TRUE(inWorld());
  const auto created = server().received<CreateRoleReqC2A>();
  // Two requests in all: the refused "Crane" and one "Ibis". A third would mean that a tap during
  // the wait had created another role.
  ASSERT_EQ(created.size(), 2u);
  EXPECT_EQ(created[0].createinfo().name(), "Crane");
  EXPECT_EQ(created[1].createinfo().profession(), EProfessionIdx::EProfessionIdx_Doctor);
  EXPECT_EQ(created[1].createinfo().sex(), EActorSex::EActorSex_Female);
  ASSERT_EQ(created[1].fashioninfo().size(), 4);
  EXPECT_EQ(created[1].fashioninfo()[0].diyid(), 2101);
  EXPECT_TRUE(created[1].fashioninfo()[0].has_diycolor());
  EXPECT_FALSE(created[1].fashioninfo()[3].has_diycolor()) << "expressions have no colour";

  EXPECT_EQ(ZQActorMain::Instance().getName(), "Ibis");
  EXPECT_EQ(ZQActorMain::Instance().getHP(), 480);
  EXPECT_EQ(ZQSceneManager::Instance().getMapID(), 1);
  EXPECT_EQ(ZQGameClient::Instance().getServerDay(), 3);
  EXPECT_FALSE(shows("uicreaterolediy"));
}

TEST_F(LoginRoadTest, AReturningPlayerPicksARole) {
  sample().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
  sample().addRole("Egret", EProfessionIdx::EProfessionIdx_Assassin, 1, 30);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  const std::string screen = ui().screenText("uichooserole");
  EXPECT_NE(screen.find("Egret"), std::string::npos);
  EXPECT_NE(screen.find(ZQCommon::getLevelFormat(30)), std::string::npos);
  // These values are set before the world is entered, because the player's data is compared with
  // them after the entry.
  SampleRole::Instance().factionCoins = 347;
  SampleRole::Instance().revivals = 2;
  ASSERT_TRUE(ui().toggle("uichooserole", "toggle_choose2", true));
  // The second role stands at place 1, and the player object already takes on its profession here,
  // before the world has been entered.
  EXPECT_EQ(HeadlessStage::Instance().place, 1);
  EXPECT_EQ(ZQActorMain::Instance().getProfession(), EProfessionIdx::EProfessionIdx_Assassin);
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  ASSERT_TRUE(inWorld());
  const ZQActorMain& player = ZQActorMain::Instance();
  EXPECT_EQ(std::tuple(player.getName(), player.getFactionCoin(), player.getReliveTimes()),
            std::tuple("Egret", 347, 2));
  EXPECT_EQ(HeadlessStage::Instance().place, -1) << "the stage ends with the scene";

  // Back to the choice, on to a new role, and back again.
  login().quitToRoleChose();
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  EXPECT_FALSE(login().isEnterWorld());
  ErrorNtfM2C error;
  error.set_text("The server closes in a minute.");
  server().send(error);
  EXPECT_TRUE(
      until([&] { return ui().screenText("uinotification").find(error.text()) != std::string::npos; }));
  // Two roles exist, so the third slot is free and opens the creation of a new one. The second
  // round is the one that counts: "Crane" was typed in the first and must not still be in the
  // field.
  for (int round = 0; round < 2; ++round) {
    ASSERT_TRUE(ui().toggle("uichooserole", "toggle_choose3", true));
    EXPECT_TRUE(shows("uicreaterole"));
    EXPECT_NE(name(), "Crane") << "the last one's";
    ui().type("uicreaterole", "inputfield_name", "Crane");
    ASSERT_TRUE(ui().tap("uicreaterole", "button_back"));
    EXPECT_TRUE(inState(UIConstants::UISTATE_SELECT));
  }
  // Leaving the choice of roles also ends the connection, at once and without a wait.
  ASSERT_TRUE(ui().tap("uichooserole", "button_back"));
  EXPECT_TRUE(inState(UIConstants::UISTATE_LOGIN));
  EXPECT_FALSE(server().isConnected());
}

TEST_F(LoginRoadTest, RefusalsEndOnTheLoginScreen) {
  // A barred account.
  sample().loginResult = EMsgResult::ZQ_MSG_RESULT_ACCOUNT_FORBID_LOGIN;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  EXPECT_TRUE(toast("ZQ_MSG_RESULT_ACCOUNT_FORBID_LOGIN"));
  client->wait(2);
  EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
  EXPECT_FALSE(server().isConnected());

  // No server at all.
  server().refuse = true;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  EXPECT_TRUE(toast("login_connect_failed"));
  server().refuse = false;

  // Another version: a phone doesn't log in.
  phone(EPlatformType::EPlatformType_Mi);
  // Set after phone(), which starts everything anew. The client connects and asks for the version,
  // but on a different answer it stops there and sends no login, while the connection stays open.
  sample().version = 1;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginphone"));
  ASSERT_TRUE(until([] { return server().isConnected(); }));
  client->wait(3);
  EXPECT_EQ(server().received<VersionReqC2A>().size(), 1u);
  EXPECT_TRUE(server().received<LoginReqC2A>().empty());
  // A second tap for the same server changes nothing.
  ASSERT_TRUE(ui().tap("uilogin", "button_loginphone"));
  client->wait(1);
  // The count stays at 1, so the second tap used the open connection and asked nothing anew.
  EXPECT_EQ(server().received<VersionReqC2A>().size(), 1u);
}

TEST_F(LoginRoadTest, AFullServerThatStaysFull) {
  sample().queue = 1000;
  server().on<LoginReqC2A>([](const LoginReqC2A&) {
    // Every login gets the same answer, full with 10 waiting, so trying again never gets the
    // player in and the queue has to give up by itself.
    LoginAckA2C ack;
    ack.set_result(EMsgResult::ZQ_LOGIN_ONLINE_MAX);
    ack.set_queuenum(10);
    server().send(ack);
  });
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  // A lost connection is made again by the queue itself.
  server().disconnect();
  // Each new connection begins with a version request, so a second one shows that the client has
  // reconnected without a tap.
  ASSERT_TRUE(until([] { return server().received<VersionReqC2A>().size() == 2; }, 15));
  ASSERT_TRUE(until([] { return !shows("uiwaitingqueue"); }, 60));
  EXPECT_EQ(text("uimessageboxconfirm", "text_message"), gameText("uiwaitingqueue_failed"));
}

TEST_F(LoginRoadTest, AQueueEndsWithARefusalAndWithAKick) {
  const auto queue = [this] {
    sample().queue = 10;  // the login is sent again after 6 seconds
    ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
    ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  };
  queue();
  LoginAckA2C refusal;
  refusal.set_result(EMsgResult::ZQ_LOGIN_PLAT_AUTH_ERROR);
  // The refusal is sent without a new request, as a late answer to the login that put the player
  // in the queue. It must close the queue and leave the login button usable for the next round.
  server().send(refusal);
  client->wait(0.1);
  EXPECT_FALSE(shows("uiwaitingqueue"));

  queue();
  // The repeat is due after 6 seconds. The kick comes at about 3 and the hang-up right after it,
  // and the wait of 4 then runs to about 7, past the moment of the repeat. The message must still
  // be up and no login may have gone out.
  client->wait(3);
  const auto logins = server().received<LoginReqC2A>().size();
  server().send(KickClientNtfA2C());
  client->wait(0.1);
  server().disconnect();
  client->wait(4);
  EXPECT_EQ(text("uimessageboxcountdown", "text_message"), gameText("login_kick"));
  client->wait(30);
  EXPECT_EQ(server().received<LoginReqC2A>().size(), logins)
      << "it would throw out the one that took its place";
}

TEST_F(LoginRoadTest, AQueueBeforeTheWorldOutlastsItsConnections) {
  loseTheWay([] { sample().queue = 1000; });
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  // Four losses are one more than the three attempts a connection lost in the world gets, so the
  // queue must not use up that count.
  for (int lost = 0; lost < 4; ++lost) {
    const auto logins = server().received<LoginReqC2A>().size();
    const auto logsIn = [&] { return server().received<LoginReqC2A>().size() > logins; };
    server().disconnect();
    // Nothing may be sent in the first 20 seconds after a loss, and the login must follow within
    // the next 20. The count is taken before the disconnect, so a login sent early is noticed.
    EXPECT_FALSE(until(logsIn, 20)) << "a full server is asked in the queue's time";
    ASSERT_TRUE(until(logsIn)) << lost;
    client->wait(0.5);
  }
  EXPECT_TRUE(shows("uiwaitingqueue"));
  // Nobody would send the list of roles.
  login().quitToRoleChose();
  EXPECT_TRUE(shows("uilogin"));
}

TEST_F(LoginRoadTest, WhoIsLetInAfterAQueueMayLoseTheWayAgain) {
  loseTheWay([] { sample().queue = 10, server().refuse = true; });
  // Two attempts fail and the third gets through, so the player reaches the queue with the last of
  // his three.
  ASSERT_TRUE(until([&] { return logged("onConnectFailed") == 2; }));
  server().refuse = false;
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  sample().queue = 0;
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  server().disconnect();
  // The limit of 3 seconds tells the two paces apart. In a queue the client takes more than 20
  // seconds to come back; once let in, it must reconnect quickly again, whatever the earlier
  // attempts had used up.
  EXPECT_TRUE(until([] { return server().isConnected(); }, 3));
}

TEST_F(LoginRoadTest, KicksAndBans) {
  play();
  KickClientNtfA2C kick;
  // A kick for this reason only shows a message, which goes away by itself, and the player stays
  // in the world. A kick without a reason, sent next, counts down and leads to the login screen.
  kick.set_errcode(EKickReason::EKick_BanLogin);
  server().send(kick);
  client->wait(1);
  EXPECT_EQ(text("uimessageboxconfirm", "text_message"), gameText("login_kick_banlogin"));
  client->wait(12);
  EXPECT_FALSE(shows("uimessageboxconfirm"));
  EXPECT_TRUE(login().isEnterWorld());

  server().send(KickClientNtfA2C());
  client->wait(1);
  EXPECT_EQ(text("uimessageboxcountdown", "text_message"), gameText("login_kick"));
  client->wait(5);
  EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
  EXPECT_FALSE(login().isEnterWorld());
  // The client tells the server once that it is leaving, and the connection ends shortly after
  // that.
  EXPECT_EQ(server().received<ReselectAccountReqC2G>().size(), 1u);
  client->wait(2);
  EXPECT_FALSE(server().isConnected());

  // A server that hangs up as well isn't called again.
  play();
  const auto logins = server().received<LoginReqC2A>().size();
  server().send(KickClientNtfA2C());
  client->wait(0.5);
  // The hang-up falls into the countdown. It must not be taken for a lost connection: the count of
  // logins stays where it was after play(), and the countdown still leads to the login screen.
  server().disconnect();
  client->wait(3);
  EXPECT_EQ(text("uimessageboxcountdown", "text_message"), gameText("login_kick"));
  EXPECT_TRUE(inState(UIConstants::UISTATE_LOGIN));
  EXPECT_EQ(server().received<LoginReqC2A>().size(), logins);
}

TEST_F(LoginRoadTest, ASlowConnectionIsReplacedOnce) {
  play();
  ZQConfig::Instance().nHighPingReconnect = 0;
  login().doPingReconnect();
  ASSERT_TRUE(ui().tap("uimessageboxcountdown", "button_ok"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  client->wait(5);
  // One request from the first login and one from the replacement. Closing the old connection on
  // purpose must not count as a loss, or a third would follow.
  EXPECT_EQ(server().received<VersionReqC2A>().size(), 2u);
  // A loss of the new one counts again.
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  ASSERT_TRUE(inWorld());
  server().disconnect();
  // The overlay has to come within a second, so ignoring the loss of the old connection must have
  // ended with that connection.
  EXPECT_TRUE(until([] { return shows("uiconnect"); }, 1));

  // A full server takes its place: no picture lies over the queue while that connects again.
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  ASSERT_TRUE(inWorld());
  sample().queue = 1000;
  login().doPingReconnect();
  ASSERT_TRUE(ui().tap("uimessageboxcountdown", "button_ok"));
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  server().disconnect();
  client->wait(0.5);
  EXPECT_FALSE(shows("uiconnect"));
}

TEST_F(LoginRoadTest, LeavingWhileASceneLoads) {
  sample().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
  // The first round leaves while the scene for the roles loads, the second while the world loads.
  for (const bool world : {false, true}) {
    SCOPED_TRACE(world);
    ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
    if (world) {
      ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
      ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
    }
    ASSERT_TRUE(inState(UIConstants::UISTATE_LOADING));
    login().quitToLogin();
    // Long enough for the abandoned load to finish. Its end must neither open the next screen nor
    // leave the loading screen over the login.
    client->wait(10);
    EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
    EXPECT_FALSE(shows("uiloading"));
  }
  play();
}

TEST_F(LoginRoadTest, LeavingJustAsASceneBeginsToLoad) {
  play();
  ZQSceneManager::Instance().changeMap(2);
  // Follows changeMap() with no wait between them, so the load has been asked for but no time has
  // passed. For 30 seconds nothing may take the login screen away.
  login().quitToLogin();
  EXPECT_FALSE(until([] { return !shows("uilogin"); }, 30));
}

TEST_F(LoginRoadTest, TryingAgainAfterARefusedReconnect) {
  play();
  // The refusal is set only now, so it meets the reconnect and not the first login.
  sample().loginResult = EMsgResult::ZQ_MSG_RESULT_FAIL;
  server().disconnect();
  ASSERT_TRUE(until([] { return shows("uimessagebox"); }, 10));
  // The host hands over what else had arrived.
  ZQDrovNetwork::Instance().receive(KickClientNtfA2C::kProtocol, {});
  client->wait(0.1);
  EXPECT_FALSE(shows("uimessageboxcountdown"));
  sample().loginResult = EMsgResult::ZQ_MSG_RESULT_SUCCESS;
  ASSERT_TRUE(ui().tap("uimessagebox", "button_ok"));
  EXPECT_TRUE(inState(UIConstants::UISTATE_SELECT));
}

TEST_F(LoginRoadTest, WhoIsntLetBackIntoTheWorldIsAsked) {
  // Set before the loop's restart(). The case with another version needs it, since it is the phone
  // that doesn't log in then.
  runtime = 4;
  const auto answerLogins = [](int login, int roles) {
    // The handler runs long after answerLogins has returned, so it holds copies of both results.
    // The list of roles follows only a successful login.
    server().on<LoginReqC2A>([=](const LoginReqC2A&) {
      LoginAckA2C ack;
      ack.set_result(login);
      server().send(ack);
      RoleListNtfA2C list;
      list.set_result(roles);
      if (login == EMsgResult::ZQ_MSG_RESULT_SUCCESS) server().send(list);
    });
  };
  // Four ways of not being let back in, which all have to end in the same question. Each function
  // runs inside loseTheWay(), after the world has been entered.
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"the queue is left", [] { sample().queue = 1000; }},
      {"the queue ends", [&] { answerLogins(EMsgResult::ZQ_LOGIN_ONLINE_MAX, 0); }},
      {"the roles are refused",
       [&] {
         answerLogins(EMsgResult::ZQ_MSG_RESULT_SUCCESS, EMsgResult::ZQ_MSG_RESULT_ACCOUNT_FORBID_LOGIN);
       }},
      {"the server has another version", [] { sample().version = 1; }},
  };
  for (const auto& [name, bar] : cases) {
    SCOPED_TRACE(name);
    restart();
    const int version = sample().version;
    loseTheWay(bar);
    // Only the case with the queue of 1000 has a screen to leave; in the others the question comes
    // without a tap.
    if (sample().queue > 0) {
      ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
      ASSERT_TRUE(ui().tap("uiwaitingqueue", "button_cancel"));
    }
    ASSERT_TRUE(until([] { return shows("uimessagebox"); }));
    EXPECT_EQ(text("uimessagebox", "text_message"), gameText("login_reconnect_count"));
    // Takes the bar away before the answer is given: queue and version are put back by hand, and
    // serve() replaces the handlers of the case. After that the same question leads back to the
    // roles.
    sample().queue = 0;
    sample().version = version;
    sample().serve();
    ASSERT_TRUE(ui().tap("uimessagebox", "button_ok"));
    EXPECT_TRUE(inState(UIConstants::UISTATE_SELECT));
  }
}

TEST_F(LoginRoadTest, NoHeartBeatIsMissedWhereNoneCanCome) {
  frame = 0.25;
  runtime = 4;
  const std::tuple<const char*, std::function<void()>> cases[] = {
      {"uilogin", [] { login().quitToLogin(); }},
      {"uiwaitingqueue", [] { server().disconnect(); }},
      {"uikickoff", [] { uikickoff::Instance().SetShow(true); }},
      {"uimessagebox", [] { server().refuse = true, server().disconnect(); }},
  };
  for (const auto& [waits, leave] : cases) {
    SCOPED_TRACE(waits);
    restart();
    play();
    // Set after play(), which couldn't get in otherwise. It matters to the case that loses its
    // connection and then has to wait in the queue.
    sample().queue = 1000;
    leave();
    const auto thrownOut = [] { return ui().screenText().find(gameText("login_kick")) != std::string::npos; };
    // The kick's text is looked for on the whole screen for 200 seconds. It would mean that
    // missing heartbeats were counted where no server is there to send them, and that the player
    // was thrown out for it.
    EXPECT_FALSE(until(thrownOut, 200));
    EXPECT_TRUE(shows(waits));
  }
}

TEST_F(LoginRoadTest, WhoReturnsFromAPhoneCallIsNeitherLostNorIdle) {
  runtime = 4;
  restart();
  play();
  client->wait(20);
  // The time away must count neither as a silent connection nor as idleness of the player.
  client->sleep(590);
  EXPECT_TRUE(login().isEnterWorld());
  EXPECT_FALSE(shows("uikickoff"));
}

TEST_F(LoginRoadTest, WhoWaitsInAQueueIsntIdle) {
  ZQConfig::Instance().fKickOffDuration = 20;
  loseTheWay([] { sample().queue = 1000; });
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  // The limit for idleness is 20 seconds, so waiting 30 goes well past it.
  EXPECT_FALSE(until([] { return shows("uikickoff"); }, 30));
}

TEST_F(LoginRoadTest, TheNextLoginNeedntWaitForTheLast) {
  const auto logsIn = [this](int state) {
    return ui().tap("uilogin", "button_loginwindows") && inState(state);
  };
  ASSERT_TRUE(logsIn(UIConstants::UISTATE_CREATE));
  ASSERT_TRUE(ui().tap("uicreaterole", "button_back"));
  ASSERT_TRUE(logsIn(UIConstants::UISTATE_CREATE));
  login().quitToLogin();
  ASSERT_TRUE(logsIn(UIConstants::UISTATE_CREATE));
  ASSERT_TRUE(ui().tap("uicreaterole", "button_back"));
  sample().queue = 1;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  ASSERT_TRUE(ui().tap("uiwaitingqueue", "button_cancel"));
  // The queue of 1 is still set. The player who cancelled it goes through it again and gets in
  // within the time inState() allows.
  EXPECT_TRUE(logsIn(UIConstants::UISTATE_CREATE));
}

TEST_F(LoginRoadTest, TheWordOfALostConnectionEndsWithItsScreen) {
  sample().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  server().disconnect();
  ASSERT_TRUE(until([] { return shows("uimessageboxcountdown"); }));
  ASSERT_TRUE(ui().tap("uichooserole", "button_back"));
  EXPECT_FALSE(shows("uimessageboxcountdown"));
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  // A countdown that had only been hidden would run out in this time and take the player from the
  // new role screen back to the login.
  client->wait(6);
  EXPECT_TRUE(shows("uichooserole"));

  // The same from a server that sends the player away just before he logs in once more.
  ASSERT_TRUE(ui().tap("uichooserole", "button_back"));
  sample().queue = 1;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(until([] { return shows("uiwaitingqueue"); }));
  server().send(KickClientNtfA2C());
  ASSERT_TRUE(until([] { return shows("uimessageboxcountdown"); }));
  // Logs in while the kick's countdown is still running. The new login has to end it, or it would
  // take the player away again within the 8 seconds.
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  client->wait(8);
  EXPECT_TRUE(shows("uichooserole"));
}

TEST_F(LoginRoadTest, EveryWayBackEndsInTheLoginScene) {
  // Looks at once, without waiting, so the callers need the way back to be complete when the tap
  // or quitToLogin() returns. The music must count exactly once: a way back may neither leave it
  // out nor start it twice.
  const auto expectLogin = [] {
    EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
    EXPECT_EQ(HeadlessScene::Instance().state, 1);
    EXPECT_EQ(HeadlessEffects::Instance().count(ZQConfig::Instance().strLoginSceneMusic), 1);
  };
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_CREATE));
  EXPECT_EQ(HeadlessScene::Instance().state, 2);
  ASSERT_TRUE(ui().tap("uicreaterole", "button_back"));
  expectLogin();
  // There was no role until now, so the first login led to the creation. play() adds one, and the
  // later login leads to the choice.
  play();
  EXPECT_EQ(HeadlessScene::Instance().state, 3);
  login().quitToLogin();
  expectLogin();
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  ASSERT_TRUE(ui().tap("uichooserole", "button_back"));
  expectLogin();
}

TEST_F(LoginRoadTest, ARecommendedServerIsRememberedOnceARoleHasEntered) {
  const std::string server = login().strServerName;
  ASSERT_TRUE(ZQUserConfig::Instance().listLastServers.empty());
  play();
  // Another seed for the second start, so that the name on the login screen comes from the
  // remembered list and not from the same draw. The name was copied beforehand because restart()
  // begins a new client.
  seed = 2;
  restart();
  EXPECT_EQ(ZQUserConfig::Instance().listLastServers, std::vector{server});
  EXPECT_EQ(text("uilogin", "text_serverwindows"), server);
}

TEST_F(LoginRoadTest, WhoseServerHasGoneChoosesAnother) {
  // Remembered before restart(), so the client starts with a server that isn't in the list. The
  // login button then opens the list instead of connecting.
  ZQUserConfig::Instance().addLastServer("Heron Bay");
  restart();
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(shows("uiserverlist"));
  ASSERT_TRUE(ui().tap("uiserverlist", "uilist_recommendserverlist/[Pine Gate]/button_serverlistbg1"));
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  EXPECT_TRUE(inState(UIConstants::UISTATE_CREATE));
  EXPECT_EQ(server().port, 7111);
}

TEST_F(LoginRoadTest, ARoleOfAnUnknownProfessionStandsAtTheFirstPlace) {
  // INT_MIN is the lowest int there is: taking 1 from it to get a place would already overflow.
  // The role must still stand somewhere, at index 0.
  sample().addRole("Heron", INT_MIN, 0, 12);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  ASSERT_TRUE(until([] { return HeadlessStage::Instance().place == 0; }, 2));
}

TEST_F(LoginRoadTest, AConnectionLostInTheWorldIsTriedThreeTimes) {
  play();
  ZQChat::Instance().addMaketeamChatData("Two more for the marsh!");
  int attempts = 0;
  server().refuse = true;
  server().disconnect();
  ASSERT_TRUE(until([] { return shows("uiconnect"); }, 1));
  ASSERT_TRUE(until([] { return shows("uimessagebox"); }, 10));
  attempts = logged("onConnectFailed");
  // logged() counts over the whole test, so later checks add to this number.
  EXPECT_EQ(attempts, 3);
  EXPECT_EQ(text("uimessagebox", "text_message"), gameText("login_reconnect_count"));
  EXPECT_FALSE(shows("uiconnect"));
  // Another message takes its window for a while.
  uimessagebox::Instance().show("The bag is full.");
  ASSERT_TRUE(ui().tap("uimessagebox", "button_cancel"));
  // Both messages share one window. Cancelling the other one must not answer the question about
  // the connection, which comes back by itself.
  ASSERT_TRUE(until([] { return shows("uimessagebox"); }, 2));
  EXPECT_EQ(text("uimessagebox", "text_message"), gameText("login_reconnect_count"));

  // Another three; the second of them gets through.
  ASSERT_TRUE(ui().tap("uimessagebox", "button_ok"));
  // One more failure, four by now, is the first attempt of the new series. Only then is the server
  // opened, so that the second gets through.
  ASSERT_TRUE(until([&] { return logged("onConnectFailed") == attempts + 1; }, 5));
  server().refuse = false;
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  ASSERT_TRUE(inWorld());
  // The line from before the loss must be there exactly once: reconnecting may neither empty the
  // chat nor add its lines again.
  EXPECT_EQ(std::ranges::count(ZQChat::Instance().getChatHistory(), "Two more for the marsh!",
                               [](const auto& line) { return line->strContent; }),
            1);

  // That is over: the next loss has its own three attempts, and its own overlay.
  server().refuse = true;
  server().disconnect();
  EXPECT_TRUE(until([] { return shows("uiconnect"); }, 1));
  ASSERT_TRUE(until([] { return shows("uimessagebox"); }, 10));
  // 3 from the first series, 1 from the second and 3 from this one make 7, which is attempts + 4.
  EXPECT_EQ(logged("onConnectFailed"), attempts + 4);
  ASSERT_TRUE(ui().tap("uimessagebox", "button_cancel"));
  EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
  client->wait(2);
  // Nor does it live on at the login screen.
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  // The server still refuses. An ordinary login must end with its plain toast, not with another
  // series of attempts and their question.
  EXPECT_TRUE(toast("login_connect_failed"));
}

TEST_F(LoginRoadTest, AfterAnIdleKickOffTheSameRoleComesBack) {
  play();
  uibase::find("uikickoff")->SetShow(true);
  client->wait(5);
  EXPECT_FALSE(server().isConnected());
  ASSERT_TRUE(ui().tap("uikickoff", "button_ok"));
  // No role is tapped here: the second request to enter goes out by itself, for the role that was
  // playing.
  ASSERT_TRUE(until([] { return server().received<EnterWorldReqC2A>().size() == 2; }));
  ASSERT_TRUE(inWorld());
  EXPECT_EQ(ZQActorMain::Instance().getName(), "Heron");
}

TEST_F(LoginRoadTest, TheIdleKickOffWaitsForItsAnswerThroughAChangeOfMap) {
  play();
  ChangeMapNtfG2C change;
  change.set_mapid(2);
  server().send(change);
  ASSERT_TRUE(inState(UIConstants::UISTATE_LOADING));
  // Shown while the map loads. The main screen that comes after it must not close the window, or
  // the tap below would find nothing.
  uikickoff::Instance().SetShow(true);
  ASSERT_TRUE(inState(UIConstants::UISTATE_MAIN));
  ASSERT_TRUE(ui().tap("uikickoff", "button_ok"));
  ASSERT_TRUE(until([] { return server().isConnected(); }));
  EXPECT_TRUE(inWorld());
}

TEST_F(LoginRoadTest, TheRoleScreenComesAgainAfterTheLoginScreen) {
  sample().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  ASSERT_TRUE(ui().tap("uichooserole", "button_back"));
  client->wait(0.1);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));

  // The connection ends just before the screen shows: it must not stay there without one.
  ASSERT_TRUE(ui().tap("uichooserole", "button_back"));
  client->wait(0.1);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(until([] { return !ZQSceneManager::Instance().bLoadFinished; }));
  server().disconnect();
  // The load is allowed to finish and show the roles first; only then does the lost connection
  // send the player to the login.
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  EXPECT_TRUE(inState(UIConstants::UISTATE_LOGIN));

  // The same, but the player tries again at once, and in vain.
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(until([] { return !ZQSceneManager::Instance().bLoadFinished; }));
  server().disconnect();
  client->wait(0.1);
  server().refuse = true;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  // Here the loss and a new, refused login both fall into the load. When it ends, the roles must
  // not appear, as there is no connection behind them.
  client->wait(5);
  EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
}

TEST_F(LoginRoadTest, WhatComesAfterLeavingChangesNothing) {
  // Leaves first and then watches for 5 seconds that nothing still under way takes the player from
  // the login screen.
  const auto stays = [this] {
    login().quitToLogin();
    return !until([] { return UIManager::Instance().getUIState() != UIConstants::UISTATE_LOGIN; }, 5);
  };
  play();
  ChangeMapNtfG2C change;
  change.set_mapid(2);
  // The message is sent but not waited for, so it is still on its way when stays() leaves the
  // world.
  server().send(change);
  EXPECT_TRUE(stays());
  play();
  ZQCutSceneManager::Instance().playCS("rz_start");
  client->wait(0.1);
  EXPECT_TRUE(stays());
  // The connection comes about too late.
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  EXPECT_TRUE(stays());
  // The world's door opens too late.
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  EXPECT_TRUE(stays());
  login().tryReconnect();  // the answer to a question from the world
  // Outside the world there is nothing to reconnect to, so the call must not bring up the overlay.
  EXPECT_FALSE(shows("uiconnect"));
}

TEST_F(LoginRoadTest, ANewRoleThatIsRefusedTheWorldStandsInTheList) {
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_CREATE));
  // The sample still creates the role and only the entry fails. So the role exists on the server,
  // and the player has to find it in the list instead of creating it again.
  server().on<EnterWorldReqC2A>([](const EnterWorldReqC2A&) {
    EnterWorldAckA2C ack;
    ack.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
    server().send(ack);
  });
  login().reqCreateRole("Ibis", EProfessionIdx::EProfessionIdx_SwordMan, 0, {});
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  EXPECT_NE(ui().screenText("uichooserole").find("Ibis"), std::string::npos);
  // Refused once more, the player stays there.
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  client->wait(3);
  EXPECT_TRUE(shows("uichooserole"));
  sample().serve();
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  EXPECT_TRUE(inWorld());
}

TEST_F(LoginRoadTest, AServerThatHangsLeavesNobodyOnAnEmptyScreen) {
  // Allows 32 seconds for the client to notice the silence, and then expects the countdown to lead
  // to the login screen.
  const auto isTold = [this] {
    return until([] { return shows("uimessageboxcountdown"); }, 32) && inState(UIConstants::UISTATE_LOGIN);
  };
  // An empty handler takes the request and never answers, while the connection stays open.
  server().on<EnterWorldReqC2A>([](const EnterWorldReqC2A&) {});
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_CREATE));
  login().reqCreateRole("Ibis", EProfessionIdx::EProfessionIdx_SwordMan, 0, {});
  EXPECT_TRUE(isTold());
  sample().serve();
  play();
  server().on<ReselectRoleReqC2G>([](const ReselectRoleReqC2G&) {});
  login().quitToRoleChose();
  EXPECT_TRUE(isTold());

  // An answer that comes just then counts.
  play();
  login().quitToRoleChose();
  ASSERT_TRUE(until([] { return shows("uimessageboxcountdown"); }, 32));
  // The handler above still swallows the request, so the list is sent by hand while the countdown
  // is up. It must stop the countdown, and the 40 seconds afterwards are longer than the client's
  // patience, so an old timer would show itself.
  sample().sendRoles();
  ASSERT_TRUE(inState(UIConstants::UISTATE_SELECT));
  client->wait(40);
  EXPECT_TRUE(shows("uichooserole"));
}

TEST_F(LoginRoadTest, ARoleWithoutAServerStopsWalkingToo) {
  ZQConfig::Instance().bIsOffline = true;
  ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_MAIN));
  client->wait(3);
  ZQActorMain::Instance().findPathToMap(2, 10, 5);
  // Half a second lets the walk to the other map begin. If it went on after leaving, it would
  // bring up a new scene during the 30 seconds below.
  client->wait(0.5);
  login().quitToRoleChose();  // of which there are none
  client->wait(30);
  EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
  EXPECT_TRUE(shows("uilogin"));
}

TEST_F(LoginRoadTest, TheStoreAccountStaysOutOfEveryTrace) {
  phone(EPlatformType::EPlatformType_HUAWEI);
  // User, token and account all contain "secret", so one search through the log and one through
  // the host's store cover the three.
  HeadlessPhone::Instance().userId = "secret-user";
  HeadlessPhone::Instance().token = "secret-token";
  ASSERT_TRUE(ui().tap("uilogin", "button_loginphone"));
  ASSERT_TRUE(until([] { return !server().received<LoginReqC2A>().empty(); }));
  const LoginReqC2A req = server().received<LoginReqC2A>().front();
  EXPECT_EQ(req.token(), "secret-token");
  EXPECT_EQ(req.platform(), EPlatformType::EPlatformType_HUAWEI);
  EXPECT_EQ(req.runtimeid(), EClientOS::EOSType_Android);
  EXPECT_EQ(req.imei(), "device3");
  PlataccidNtfA2C notice;
  notice.set_plataccid("secret-account");
  notice.set_thirdtype(2);
  server().send(notice);
  ASSERT_TRUE(inState(UIConstants::UISTATE_CREATE));
  EXPECT_EQ(login().strPlatAccid, "secret-account");
  EXPECT_EQ(login().iSdkAccountType, 2);
  EXPECT_EQ(logged("secret"), 0);
  EXPECT_EQ(logged("device3"), 0);
  for (const auto& line : HeadlessHost::Instance().store) EXPECT_EQ(line.find("secret"), std::string::npos);
}

TEST_F(LoginRoadTest, OneStoreIsLeftBehindAtTheLogin) {
  phone(EPlatformType::EPlatformType_Jinli);
  ASSERT_TRUE(ui().tap("uilogin", "button_loginphone"));
  ASSERT_TRUE(inState(UIConstants::UISTATE_CREATE));
  client->wait(2);
  // The player is logged out of this store once the game has him, and that must not be taken for
  // leaving: the role screen stays.
  EXPECT_FALSE(HeadlessPhone::Instance().loggedIn);
  EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_CREATE);
}

TEST_F(LoginRoadTest, WhatTheStoreLearnsOfARole) {
  login().strServerName = "First Snow";
  login().setSdkCreateRoleInfo("A|b", EProfessionIdx::EProfessionIdx_Doctor);
  // Fields are parted by a bar, so the one in the name becomes a blank: "A|b" arrives as "A b".
  // Left in, it would move every field after it by one.
  EXPECT_EQ(HeadlessPhone::Instance().roleInfo.back(), "S4|First Snow||A b|4|Doctor||0");
}

TEST_F(LoginRoadTest, LinesAndGiftCodes) {
  EXPECT_EQ(login().getLineInfo(), std::pair(0, 0));
  play();
  server().on<CardActiveReqC2G>([](const CardActiveReqC2G& req) {
    CardActiveAckG2C ack;
    // Only the exact text is accepted. The angle brackets could be taken for markup on the way
    // from the field to the request, and then the answer would be 1 and the toast wouldn't come.
    ack.set_ret(req.code() == "<MOON>" ? 0 : 1);
    server().send(ack);
  });
  uibase::find("uigiftcode")->SetShow(true);
  ui().type("uigiftcode", "inputfield", "<MOON>");
  ASSERT_TRUE(ui().tap("uigiftcode", "button_yes"));
  EXPECT_TRUE(toast("login_cardsuccess"));
}

}  // namespace
}  // namespace zq
