// The smaller dialogs around the login and the role.
#include "core/ZQGameString.h"
#include "headless/HeadlessPhone.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "network/protocol.enums.h"
#include "support/ClientTest.h"
#include "ui/uibase.h"

namespace zq {
namespace {

class LoginDialogsTest : public ClientTest {
 protected:
  LoginDialogsTest() { startUp(); }
  static HeadlessUI& ui() { return HeadlessUI::Instance(); }
  // Hides the dialog first, so that one already on the screen opens afresh and sets itself up
  // again.
  static void show(const char* dialog) {
    uibase::find(dialog)->SetShow(false);
    uibase::find(dialog)->SetShow(true);
  }
  static std::shared_ptr<HeadlessControl> control(const std::string& dialog, const std::string& name) {
    return ui().dialog(dialog)->child(name);
  }
};

TEST_F(LoginDialogsTest, AServerOfAnAreaIsChosenAndRemembered) {
  const auto server = [] { return control("uilogin", "text_serverwindows")->GetText(); };
  // With no earlier choice the dialog picks a server itself. Opening it eight more times must keep
  // that pick.
  const std::string drawn = server();
  for (int again = 0; again < 8; ++again) {
    show("uilogin");
    EXPECT_EQ(server(), drawn) << "a role may have been made there";
  }
  EXPECT_TRUE(ZQUserConfig::Instance().listLastServers.empty()) << "a recommended server isn't a choice";
  ASSERT_TRUE(ui().tap("uilogin", "button_serverwindows"));
  const auto tabs = control("uiserverlist", "uilist_servergroup")->items();
  ASSERT_EQ(tabs.size(), 3u);
  EXPECT_TRUE(tabs[1]->child("image_serverstatus1")->IsActive());
  tabs[1]->child("toggle_chosen")->SetToggleOn(true);
  ASSERT_TRUE(ui().tap("uiserverlist", "uilist_normalserverlist/button_serverlistbg1", 1));
  EXPECT_EQ(server(), "Crane Harbour");
  // Unlike the recommended server, one that was tapped is stored as the last server, and the tap
  // closes the list.
  EXPECT_EQ(ZQUserConfig::Instance().getLastServerName(), "Crane Harbour");
  EXPECT_FALSE(ui().dialog("uiserverlist")->IsShow());
}

TEST_F(LoginDialogsTest, OneStoreAsksHowToLogIn) {
  // The fixture has already started a client, so a second start() and startUp() are needed for one
  // that runs with this value.
  runtime = 4;
  start();
  startUp();
  // Set before show(), because the dialog decides which of its groups to display when it opens.
  HeadlessHost::Instance().platformId = EPlatformType::EPlatformType_YYB;
  show("uilogin");
  EXPECT_TRUE(control("uilogin", "group_logintype")->IsActive());
  EXPECT_FALSE(control("uilogin", "group_loginphone")->IsActive());
  ASSERT_TRUE(ui().tap("uilogin", "button_typeqq"));
  client->wait(0.5);
  EXPECT_EQ(HeadlessPhone::Instance().loginKind, 1);
  EXPECT_FALSE(control("uilogin", "group_logintype")->IsActive());
  EXPECT_TRUE(control("uilogin", "group_loginphone")->IsActive());
}

TEST_F(LoginDialogsTest, ANewNameIsMaskedAndCut) {
  show("uiplayerchangename");
  ui().type("uiplayerchangename", "inputfield", "Kingfisher");
  // Ten characters typed, six kept.
  EXPECT_EQ(control("uiplayerchangename", "inputfield")->GetText(), "Kingfi");
  ui().editDelay = 0.5;
  ui().type("uiplayerchangename", "inputfield", "a<b");
  // No time passes between typing and this tap, so with editDelay set the button has to deal with
  // the text itself. It empties the field, and no message box text appears.
  ASSERT_TRUE(ui().tap("uiplayerchangename", "button_yes"));
  EXPECT_EQ(control("uiplayerchangename", "inputfield")->GetText(), "");
  EXPECT_EQ(ui().screenText("uimessagebox"), "");
}

TEST_F(LoginDialogsTest, SharingTakesAPictureAndStopsWithTheDialog) {
  show("uishare");
  ASSERT_TRUE(ui().tap("uishare", "button_share"));
  // Closed before any time has passed, so the picture is still to be taken. The wait that follows
  // would be long enough for it, as the second half of the test shows.
  uibase::find("uishare")->SetShow(false);
  client->wait(0.5);
  EXPECT_TRUE(HeadlessPhone::Instance().shared.empty());
  show("uishare");
  // The first attempt was broken off midway. The group must be back when the dialog opens again,
  // or it would stay hidden.
  EXPECT_TRUE(control("uishare", "group_hide")->IsActive());
  ASSERT_TRUE(ui().tap("uishare", "button_share"));
  // Hidden from the tap until the picture is taken, then shown again.
  EXPECT_FALSE(control("uishare", "group_hide")->IsActive());
  client->wait(0.5);
  ASSERT_EQ(HeadlessPhone::Instance().shared.size(), 1u);
  EXPECT_TRUE(std::filesystem::exists(HeadlessPhone::Instance().shared[0]));
  EXPECT_TRUE(control("uishare", "group_hide")->IsActive());
}

TEST_F(LoginDialogsTest, TheFanPageOpensOnlyWhereThereIsOne) {
  for (const int platform : {4, 14, 5}) {
    HeadlessHost::Instance().platformId = platform;
    show("uitofacebook");
    ASSERT_TRUE(ui().tap("uitofacebook", "button_go"));
    EXPECT_FALSE(ui().dialog("uitofacebook")->IsShow());
  }
  // The list gathers what all three platforms opened, so a single entry means that two of them
  // only closed the dialog.
  EXPECT_EQ(HeadlessPhone::Instance().opened, std::vector<std::string>{"https://example.com/jadecoast"});
}

}  // namespace
}  // namespace zq
