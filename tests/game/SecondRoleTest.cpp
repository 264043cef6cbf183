// After any playthrough, a second role on the account finds the game as if the first had never played: every
// window that the main screen leads to shows the same, page by page. New features take part by themselves.
#include "WholeGameTest.h"
#include "core/Random.h"
#include "login/ZQLogin.h"
#include "sample/servers/SampleServer.h"
#include "support/PatientPlayer.h"
#include "support/Stories.h"

namespace zq {
namespace {

constexpr const char* kMoment = "2026-03-20 09:01";

class SecondRoleTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  void changeRole() {
    ASSERT_TRUE(walkAgain([this](const std::string& line) { client->run(line); })) << ui().screenText();
    play("role Egret 60");
    ZQLogin::Instance().quitToRoleChose();
    play("await uichooserole Egret");
    expectPeace();
    seedRandom(1);
    play(formatText("toggle uichooserole toggle_choose%d on", SampleServer::Instance().roles.size()));
    SampleServer::Instance().setClock(*parseClock("2026-03-20 09:00"));
    play("tap uichooserole button_create\nawait uimapinfo\nwait 20");
  }
};

TEST_P(SecondRoleTest, SeesNothingOfTheFirst) {
  static const Screens expected = [this] {
    logIn();
    changeRole();
    const Screens screens = lookEverywhere(kMoment);
    std::filesystem::remove_all(folder());
    start();
    return screens;
  }();
  ASSERT_GT(expected.size(), 30u);

  SampleGame::Instance().addLines(*client);
  for (const std::string& line : actionsOf(GetParam())) play(line);
  changeRole();
  Screens seen = lookEverywhere(kMoment);
  for (const auto& [way, screen] : expected) EXPECT_EQ(seen[way], screen) << way;
}

INSTANTIATE_TEST_SUITE_P(, SecondRoleTest, testing::ValuesIn(storiesOfOneRole()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq
