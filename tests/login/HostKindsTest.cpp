// A host may report the closes that it was asked for in its own time, or no more than how an attempt ends,
// and that as the end of a connection.
#include "common/Files.h"
#include "common/Text.h"
#include "core/ZQGameString.h"
#include "login/uikickoff.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

struct Kind {
  const char* name;
  std::optional<double> closeReport;
  int refusal = ENetworkHandleType::ConnectFail;
};

class HostKindsTest : public SampleGameTest, public testing::WithParamInterface<Kind> {};

TEST_P(HostKindsTest, TheLoginPlaysTheSame) {
  for (const char* story : {"login", "login_reconnect", "login_secondrole"}) {
    std::filesystem::remove_all(folder());
    start();
    SampleGame::Instance().addLines(*client);
    server().closeReport = GetParam().closeReport;
    play(*readFile(formatText("%ssample/playthroughs/%s.txt", SOURCE_DIR, story)));
  }
}

TEST_P(HostKindsTest, AFailedAttemptIsTold) {
  server().closeReport = GetParam().closeReport;
  server().refusal = GetParam().refusal;
  logIn();
  server().refuse = true;
  server().disconnect();
  ASSERT_TRUE(client->waitUntil(10, [] { return isShown("uimessagebox"); }));
  play("tap uimessagebox button_cancel\nwait 2\ntap uilogin button_loginwindows");
  EXPECT_TRUE(toast(gameText("login_connect_failed")));

  // Nor is who was idle left with an attempt that has ended.
  server().refuse = false;
  logIn();
  uikickoff::Instance().SetShow(true);
  server().refuse = true;
  play("tap uikickoff button_ok");
  EXPECT_TRUE(client->waitUntil(10, [] { return isShown("uimessagebox"); }));
}

// The next connection takes 0.1 seconds.
INSTANTIATE_TEST_SUITE_P(, HostKindsTest,
                         testing::Values(Kind{"Late", 0.08}, Kind{"Silent", std::nullopt},
                                         Kind{"Plain", 0.08, ENetworkHandleType::Disconnect},
                                         Kind{"Curt", std::nullopt, ENetworkHandleType::Disconnect}),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace zq
