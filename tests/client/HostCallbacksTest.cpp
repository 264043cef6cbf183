/*
 * Calls the client's entry points for the host and the server directly and checks what the player
 * or the host gets to see. Pauses, key presses and store events go into ZQGameManager as the host
 * would send them, and server messages are built by hand and passed to their handlers. The results
 * are read from the dialogs, the headless actors and effects, and the list of store calls.
 */
#include <cstdlib>
#include <ctime>

#include "actor/ZQActorMain.h"
#include "award/ZQAwardRecharge.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessEffects.h"
#include "login/ZQLogin.h"
#include "network/protocol.enums.h"
#include "protocol/common_define.h"
#include "protocol/login_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/player_protocol.h"
#include "support/ClientTest.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"

namespace zq {
namespace {

class HostCallbacksTest : public ClientTest {
 protected:
  HostCallbacksTest() {
    startUp();
    // Toasts are read from this dialog's screen text, so it is shown for the whole test.
    uinotification::Instance().SetShow(true);
  }
  // Enters without a server by giving ZQLogin a successful answer. A failed ASSERT here leaves
  // only this helper, and the calling test goes on.
  void enterWorld() {
    EnterWorldAckA2C answer;
    answer.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
    answer.set_logintype(EEnterWorldType::eEnterWorldType_Login);
    RoleData role = answer.mutable_roledata();
    role.set_roleid(Int64(7));
    role.set_level(10);
    role.set_mapid(1);
    ZQLogin::Instance().onEnterWorldAckA2C(answer);
    ASSERT_TRUE(ZQLogin::Instance().isEnterWorld());
  }
  // Whether a toast with the text comes up.
  bool notified(const std::string& text) {
    // Returns as soon as the text is found, or false after 5 seconds. A part of the toast's text
    // is enough.
    return client->waitUntil(5, [&] {
      return HeadlessUI::Instance().screenText("uinotification").find(text) != std::string::npos;
    });
  }
  ZQGameManager& manager = ZQGameManager::Instance();
  HeadlessHost& host = HeadlessHost::Instance();
};

TEST_F(HostCallbacksTest, OnlyALongPauseEndsInTheLoginScreen) {
  manager.onApplicationPause(true);
  EXPECT_EQ(manager.fPausedTime, 0) << "nobody is in the world";
  enterWorld();
  // From here on the server's clock counts, which goes on with the host's.
  SystemTimeDetail date;
  date.set_sys_year(2026);
  date.set_sys_mon(1);
  date.set_sys_mday(4);
  ZQGameClient::Instance().setServerTime(date);
  // The limit itself still counts as short: a pause of exactly PausedQuitToLoginTime stays in the
  // world, one second more leaves it. The order matters, as the second round needs the player
  // still inside.
  for (const auto& [seconds, stays] : {std::pair(ZQConstants::PausedQuitToLoginTime, true),
                                       {ZQConstants::PausedQuitToLoginTime + 1, false}}) {
    manager.onApplicationPause(true);
    EXPECT_GT(manager.fPausedTime, 0);
    host.tick(seconds);
    manager.onApplicationPause(false);
    EXPECT_EQ(ZQLogin::Instance().isEnterWorld(), stays) << seconds;
    EXPECT_EQ(manager.fPausedTime, 0) << "or the picture's quality would stay as it is";
  }
}

TEST_F(HostCallbacksTest, StoreEvents) {
  ZQAwardRecharge::Instance().nLastPayOrderid = "17";
  manager.onEventFromSdk("5;");
  // The event brought no order id after its semicolon; the 17 comes from nLastPayOrderid.
  EXPECT_EQ(host.store, std::vector<std::string>{"OnChargeSuccess 17"});
  EXPECT_TRUE(notified(gameText("recharge_paysuccess")));
  manager.onEventFromSdk("6");
  EXPECT_TRUE(notified(gameText("recharge_payfailed")));
  // No text, a code that is no number, a missing code and codes without a store call must all
  // leave the list at its one entry.
  for (const char* text : {"", "x;1", ";5", "99", "3"}) manager.onEventFromSdk(text);
  EXPECT_EQ(host.store.size(), 1u);

  host.store.clear();
  manager.onEventFromSdk("12");
  ASSERT_TRUE(uimessagebox::Instance().IsShow());
  // The store hears of the logout only after the player confirms it.
  EXPECT_TRUE(client->run("tap uimessagebox button_cancel"));
  EXPECT_TRUE(host.store.empty());
  manager.onEventFromSdk("12");
  EXPECT_TRUE(client->run("tap uimessagebox button_ok"));
  EXPECT_EQ(host.store, std::vector<std::string>{"Logout"});
}

TEST_F(HostCallbacksTest, OneMarkOnTheGround) {
  ASSERT_TRUE(client->run("world 3 4"));
  EXPECT_EQ(HeadlessEffects::Instance().count("10014"), 1);
  ASSERT_TRUE(client->run("world 5 6"));
  // The second tap must replace the mark of the first, not add another.
  EXPECT_EQ(HeadlessEffects::Instance().count("10014"), 1);
}

TEST_F(HostCallbacksTest, TheSpaceKeyJumps) {
  enterWorld();
  client->wait(5);
  const auto jumps = [&](int key, bool pressed) {
    manager.onKeyEvent(key, pressed);
    const bool jumped = HeadlessActors::Instance().main()->IsJumping();
    // Lets the jump end, so the next call doesn't report this one.
    client->wait(2);
    return jumped;
  };
  EXPECT_TRUE(jumps(ZQConstants::KeyCodeSpace, true));
  EXPECT_FALSE(jumps(ZQConstants::KeyCodeSpace, false));
  EXPECT_FALSE(jumps(ZQConstants::KeyCodeSpace + 1, true));
}

TEST_F(HostCallbacksTest, AnErrorShowsItsOwnTextOrThatOfItsCode) {
  ErrorNtfM2C error;
  error.set_result(-7);
  manager.onErrorNtfM2C(error);
  EXPECT_TRUE(notified("No errorcode: "));
  error.set_text("Closed for today");
  manager.onErrorNtfM2C(error);
  // The code is still -7, but a text of its own goes first.
  EXPECT_TRUE(notified("Closed for today"));
}

TEST_F(HostCallbacksTest, TheServerLevelAndTheDayOfTheNext) {
  // The expected date below is worked out with gmtime, so the device's zone has to be UTC. The
  // variable belongs to the whole process and is removed at the end for the tests that follow.
  setenv("TZ", "UTC", 1);
  tzset();
  const auto shown = [&](const char* control) {
    return HeadlessUI::Instance().dialog("uiserverlevelinfo")->GetUIObject(control);
  };
  const auto notice = [&](int level, int day) {
    ServerlevelNtfG2C msg;
    msg.set_serverlevel(level);
    msg.set_serverday(day);
    manager.onServerlevelNtfG2C(msg);
  };
  ZQActorMain::Instance().setLevel(40);
  notice(40, 7);
  EXPECT_EQ(shown("text_serverlevel")->GetText(), "40");
  EXPECT_TRUE(shown("text_serverlevelinfo1")->IsActive());
  EXPECT_FALSE(shown("text_serverlevelinfo2")->IsActive());
  EXPECT_EQ(ZQGameClient::Instance().listExpamplify.size(), 2u);
  // The sample game's next level comes on day 14.
  const auto then = static_cast<std::time_t>(ZQGameClient::Instance().getServerTime() + 7 * 86400);
  const std::tm date = *std::gmtime(&then);
  // tm counts years from 1900 and months from 0.
  EXPECT_EQ(shown("text_unlockday")->GetText(),
            gameText("uiserverlevelinfo_date", date.tm_year + 1900, date.tm_mon + 1, date.tm_mday));
  // Level 50 has no successor in the sample, so a text takes the date's place.
  notice(50, 14);
  EXPECT_EQ(shown("text_unlockday")->GetText(), gameText("uiserverlevelinfo_toplevel"));
  EXPECT_FALSE(shown("text_serverlevelinfo1")->IsActive());
  unsetenv("TZ");
  tzset();
}

}  // namespace
}  // namespace zq
