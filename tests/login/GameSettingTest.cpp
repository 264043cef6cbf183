// The settings dialog, what the host and the server hear of it, and the quality that adjusts itself.
#include "core/ZQConfig.h"
#include "core/ZQGameManager.h"
#include "headless/HeadlessPhone.h"
#include "login/ZQGameSetting.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleServer.h"
#include "skill/ZQAutoCombat.h"
#include "skill/skill.enums.h"
#include "support/ClientTest.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {
namespace {

// The constructor has the client started before each test body runs. A test that needs a role in
// the world calls play() first. The accessors are static, so lambdas that capture nothing, such as
// the wait conditions in play(), can use them.
class GameSettingTest : public ClientTest {
 protected:
  GameSettingTest() { startUp(); }
  static ZQGameSetting& setting() { return ZQGameSetting::Instance(); }
  static HeadlessUI& ui() { return HeadlessUI::Instance(); }
  static HeadlessServer& server() { return HeadlessServer::Instance(); }
  // Enters the world through the dialogs, as a player would: the login button, the role dialog,
  // then button_create, and it returns once the main interface is up. A failed ASSERT_TRUE in here
  // returns from play() alone, and the test that called it runs on.
  void play() {
    SampleServer::Instance().serve();
    SampleServer::Instance().addRole("Heron", 1, 0);
    ASSERT_TRUE(ui().tap("uilogin", "button_loginwindows"));
    ASSERT_TRUE(client->waitUntil(20, [] { return ui().dialog("uichooserole")->IsShow(); }));
    ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
    ASSERT_TRUE(client->waitUntil(20, [] {
      return ZQLogin::Instance().isEnterWorld() &&
             UIManager::Instance().getUIState() == UIConstants::UISTATE_MAIN;
    }));
  }
};

TEST_F(GameSettingTest, ChoicesReachHostServerAndTheNextStart) {
  play();
  uibase::find("uisetting")->SetShow(true);
  client->wait(0.5);
  ASSERT_TRUE(ui().toggle("uisetting", "toggle_volume", false));
  EXPECT_FALSE(HeadlessPhone::Instance().music);
  ASSERT_TRUE(ui().toggle("uisetting", "toggle_bansamecamp", true));
  ASSERT_TRUE(ui().toggle("uisetting", "toggle_less", true));
  ui().dialog("uisetting")->child("slider_volume")->SetSliderValue(0.3);
  ui().dialog("uisetting")->child("slider_soundeffect")->SetSliderValue(0.7);
  // Lower at once, higher only after a question.
  ASSERT_TRUE(ui().tap("uisetting", "button_simple"));
  EXPECT_EQ(HeadlessPhone::Instance().sceneLevel, 1);
  // Nor is the lowest asked about while none is in force.
  setting().nRenderQuality = ZQGameSetting::Quality_None;
  ASSERT_TRUE(ui().tap("uisetting", "button_simple"));
  EXPECT_EQ(setting().nRenderQuality, 1);
  // Level 3 is above the 1 in force, so this tap only opens the question. The phone stays at 1
  // until button_ok confirms it.
  ASSERT_TRUE(ui().tap("uisetting", "button_excellent"));
  EXPECT_EQ(HeadlessPhone::Instance().sceneLevel, 1);
  ASSERT_TRUE(ui().tap("uimessagebox", "button_ok"));
  EXPECT_EQ(HeadlessPhone::Instance().sceneLevel, 3);
  ASSERT_TRUE(ui().tap("uisetting", "button_close"));
  client->wait(0.5);
  const auto sent = server().received<SetGameSettingReqC2G>();
  ASSERT_EQ(sent.size(), 1u);
  // Only the toggle_bansamecamp choice is in the bits. Music, volumes, the number of actors and
  // the quality were changed too, but the exact comparison shows that they are no part of this
  // message.
  EXPECT_EQ(sent[0].gamesetting(), 1 << EGameSettingType::eGameSettingType_ShieldSameFaction);

  // Unchanged, nothing more is sent; a copy that couldn't go out goes out later.
  setting().reqSetGameSetting();
  client->wait(0.5);
  EXPECT_EQ(server().received<SetGameSettingReqC2G>().size(), 1u);

  // Nothing quits the client first, so the values expected below must have been written before
  // this point.
  start();  // a crash
  startUp();
  EXPECT_FALSE(setting().bOnMusic);
  EXPECT_EQ(setting().fMusicVolume, 0.3);
  EXPECT_EQ(setting().fSoundEffectVolume, 0.7);
  EXPECT_TRUE(setting().bShieldFaction);
  EXPECT_EQ(setting().nRenderQuality, 3);
  EXPECT_EQ(setting().nMaxVisibleActors, ZQConfig::Instance().nActorNumFewest);
  EXPECT_FALSE(HeadlessPhone::Instance().music);
}

// Saving without a connection keeps the choice on the device but must not mark it as sent.
// Otherwise reqSetGameSetting() would find nothing new after play() and the server would never
// hear of it.
TEST_F(GameSettingTest, ACopyCountsAsSentOnlyWhenItWent) {
  setting().setShieldAll(true);
  setting().saveGameSetting();  // nobody is connected
  EXPECT_NE(ZQUserConfig::Instance().getShieldSetting(), 0);
  play();
  setting().reqSetGameSetting();
  client->wait(0.5);
  EXPECT_EQ(server().received<SetGameSettingReqC2G>().size(), 1u);
}

TEST_F(GameSettingTest, AReconnectLeavesTheServersCopyAlone) {
  play();
  // The way back in, and a choice that is quicker than the server's copy.
  bool answers = false;
  // The handler only notes that the client has asked and sends nothing back. That holds the
  // server's copy back until the test sends it by hand further down.
  server().on<GameSettingReqC2G>([&](const auto&) { answers = true; });
  server().disconnect();
  ASSERT_TRUE(client->waitUntil(20, [&] { return ui().dialog("uichooserole")->IsShow(); }));
  ASSERT_TRUE(ui().tap("uichooserole", "button_create"));
  ASSERT_TRUE(client->waitUntil(20, [&] { return answers; }));
  setting().setRefuseStudent(true);
  setting().reqSetGameSetting();
  client->wait(0.5);
  // While the server's copy is still awaited, a send is held back. Sent now, it would replace what
  // the server keeps with values that the client has not yet merged.
  EXPECT_TRUE(server().received<SetGameSettingReqC2G>().empty());

  GameSettingAckG2C copy;
  copy.set_gamesetting(1 << EGameSettingType::eGameSettingType_ShieldSameFaction);
  // One bit for each skill index: 1 << 3 | 1 << 5 is 8 + 32 = 40, which is why index 5 counts as
  // excluded at the end.
  copy.set_excludeskill(1 << 3 | 1 << 5);
  copy.set_preferredtarget(EAutoSkillPreferTarget::Monster);
  server().send(copy);
  client->wait(0.5);
  // No second call to reqSetGameSetting() is made. The arrival of the copy releases the held
  // choice, and the message carries the server's bits with the player's one added.
  const auto sent = server().received<SetGameSettingReqC2G>();
  ASSERT_EQ(sent.size(), 1u);
  EXPECT_EQ(sent[0].gamesetting(),
            copy.gamesetting() | 1 << EGameSettingType::eGameSettingType_RefuseAddStudent);
  EXPECT_EQ(sent[0].excludeskill(), copy.excludeskill());
  EXPECT_EQ(sent[0].preferredtarget(), copy.preferredtarget());
  EXPECT_TRUE(ZQAutoCombat::Instance().isExcludedSkillIndex(5));
}

TEST_F(GameSettingTest, WhatThePlayerHasChangedSinceAskingWinsOverTheServersCopy) {
  play();
  server().on<GameSettingReqC2G>([](const auto&) {});
  // Stands in for the server's reply. The faction bit is the same each time and only the skills
  // and the target vary; the wait lets the client take the copy in before anything is checked.
  const auto answer = [&](int excluded, int target) {
    GameSettingAckG2C copy;
    copy.set_gamesetting(1 << EGameSettingType::eGameSettingType_ShieldSameFaction);
    copy.set_excludeskill(excluded);
    copy.set_preferredtarget(target);
    server().send(copy);
    client->wait(0.2);
  };
  uibase::find("uisetting")->SetShow(true);
  ASSERT_TRUE(ui().toggle("uisetting", "toggle_rejectstrangermessage", true));
  ui().dialog("uisetting")->child("slider_volume")->SetSliderValue(0.3);
  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  // Index 3 counts as excluded after this call, as the checks below show, even though the server's
  // copy names only index 5.
  combat.excludeSkillIndex(3, false);
  answer(1 << 5, EAutoSkillPreferTarget::Monster);
  EXPECT_TRUE(setting().bRefuseStrangerMsg && setting().bShieldFaction);
  EXPECT_EQ(ui().dialog("uisetting")->child("slider_volume")->GetSliderValue(), 0.3);
  // The merge goes by single skill: 3 comes from the player and 5 from the server. The target was
  // not touched since asking, so the server's Monster is taken as it is.
  EXPECT_TRUE(combat.isExcludedSkillIndex(3) && combat.isExcludedSkillIndex(5));
  EXPECT_EQ(combat.getPreferTargetType(), EAutoSkillPreferTarget::Monster);

  // One that was asked for before the last save is older than what was saved.
  setting().reqGameSetting();
  combat.setPreferTargetType(EAutoSkillPreferTarget::Player);
  ASSERT_TRUE(ui().tap("uisetting", "button_close"));
  setting().reqGameSetting();
  // Two requests are open, and replies are matched to them in order. This one belongs to the
  // request made before the dialog closed and saved, so its 0 and None must change nothing. The
  // next reply belongs to the later request and wins in full, even over the saved choices.
  answer(0, EAutoSkillPreferTarget::None);
  EXPECT_TRUE(setting().bRefuseStrangerMsg && combat.isExcludedSkillIndex(3));
  EXPECT_EQ(combat.getPreferTargetType(), EAutoSkillPreferTarget::Player);
  answer(1 << 4, EAutoSkillPreferTarget::Monster);
  EXPECT_TRUE(!setting().bRefuseStrangerMsg && combat.isExcludedSkillIndex(4));
  EXPECT_EQ(combat.getPreferTargetType(), EAutoSkillPreferTarget::Monster);
  // The one message is from closing the dialog. Taking in a copy doesn't send it back.
  EXPECT_EQ(server().received<SetGameSettingReqC2G>().size(), 1u);
}

TEST_F(GameSettingTest, WhatARoleLeavesUnsentIsNotTheNextOnesWish) {
  play();
  uibase::find("uisetting")->SetShow(true);
  client->wait(0.5);
  ASSERT_TRUE(ui().toggle("uisetting", "toggle_rejectstrangermessage", true));
  const std::int64_t other = SampleServer::Instance().addRole("Wren", 2, 1).roleid().value();
  // The dialog is left by changing the role, not by button_close, so the choice above is still
  // unsent. It must be dropped here, or it would show up in the second role's settings and go to
  // the server in that role's name.
  ASSERT_TRUE(ui().tap("uisetting", "button_changerole"));
  ASSERT_TRUE(client->waitUntil(20, [&] { return ui().dialog("uichooserole")->IsShow(); }));
  ZQLogin::Instance().reqEnterWorld(other);
  ASSERT_TRUE(client->waitUntil(20, [] { return ZQLogin::Instance().isEnterWorld(); }));
  client->wait(0.5);
  EXPECT_FALSE(setting().bRefuseStrangerMsg);
  setting().reqSetGameSetting();
  client->wait(0.5);
  EXPECT_TRUE(server().received<SetGameSettingReqC2G>().empty());
}

TEST_F(GameSettingTest, ResolutionFollowsQualityAndDevice) {
  HeadlessPhone& phone = HeadlessPhone::Instance();
  const auto drawn = [&](int level) {
    setting().setRenderQuality(level);
    return std::pair(phone.width, phone.height);
  };
  phone.screenWidth = 2340, phone.screenHeight = 1080;
  // The width is set by the quality and the height follows the screen, rounded up: 1280 * 1080 /
  // 2340 is 590.8, giving 591, and 960 * 1080 / 2340 is 443.1, giving 444.
  EXPECT_EQ(drawn(3), std::pair(1280, 591));
  EXPECT_EQ(drawn(1), std::pair(960, 444));
  // A level out of range falls back to 2, which draws at the same size as 3 on this screen. Only
  // nRenderQuality tells them apart.
  EXPECT_EQ(drawn(7), std::pair(1280, 591));
  EXPECT_EQ(setting().nRenderQuality, 2);
  phone.model = "Lantern 3";
  // For this model the height no longer follows the screen: 540 in place of the 444 that level 1
  // gave above.
  EXPECT_EQ(drawn(1), std::pair(960, 540));
}

TEST_F(GameSettingTest, QualityFollowsTheFrameRate) {
  play();
  ASSERT_TRUE(client->waitUntil(10, [] { return !ui().dialog("uiloading")->IsShow(); }));
  const ZQConfig& config = ZQConfig::Instance();
  // Windows of frames, each with one rate.
  const auto run = [&](double fps, int windows) {
    for (int i = 0; i < windows; ++i)
      for (double passed = 0; passed < config.fCheckFpsDuration; passed += 1 / fps)
        setting().checkFps(1 / fps);
  };
  setting().reset();
  // A single slow window is enough to go down, and it cuts the visible actors as well.
  run(config.nFpsValueLow - 5, 1);
  EXPECT_EQ(setting().nRenderQuality, 1);
  EXPECT_EQ(setting().nMaxVisibleActors, config.nActorNumFewest);
  // Going up takes longer. One good window short of nFpsRecoverRate still leaves the quality at 1;
  // the two after it pass that count.
  run(config.nFpsValueHigh + 20, config.nFpsRecoverRate - 1);
  EXPECT_EQ(setting().nRenderQuality, 1);
  run(config.nFpsValueHigh + 20, 2);
  EXPECT_EQ(setting().nRenderQuality, 3);
  setting().reset();
  setting().checkFps(300);  // the frame after a phone call
  EXPECT_EQ(setting().nRenderQuality, 3);
  // The player's own choice ends it.
  ZQUserConfig::Instance().setManuRenderQuality(3);
  // One slow window was enough above, so two that change nothing show that the adjusting is off.
  run(5, 2);
  EXPECT_EQ(setting().nRenderQuality, 3);
}

}  // namespace
}  // namespace zq
