// From the host's first call to the login screen, and what one frame guarantees.
#include <cstdlib>
#include <ctime>

#include "common/Files.h"
#include "common/TimerManager.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "protocol/common_define.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

namespace fs = std::filesystem;

// Leaves startUp() to the tests, so they can watch the start frame by frame or disturb it.
class StartUpTest : public ClientTest {
 protected:
  // The sample game without some of its files, where a phone finds its data.
  std::string partOfTheGame(const std::string& without) {
    // The files are links, so the sample stays untouched when a test adds the one left out. An
    // empty name matches no file and gives the whole game.
    const std::string data = folder() + "data/";
    fs::create_directories(data + "gameconfig");
    for (const auto& entry : fs::directory_iterator(std::string(SAMPLE_DIR) + "gameconfig"))
      if (entry.path().filename() != without)
        fs::create_symlink(entry.path(), data + "gameconfig/" + entry.path().filename().string());
    return data;
  }
  // Counts lines of the log, so clearing the log also sets this back to 0.
  int stepsDone() const { return logged("[START]"); }
};

TEST_F(StartUpTest, OneStepAFrameInOrder) {
  // The start waits on a timer, and so does the first step.
  client->frame();
  client->frame();
  EXPECT_EQ(stepsDone(), 0);
  // The limit of 300 frames ends the loop if the start gets stuck.
  for (int frames = 0; stepsDone() < 14 && frames < 300; ++frames) {
    const int before = stepsDone();
    client->frame();
    EXPECT_LE(stepsDone(), before + 1);
  }
  int step = 0;
  for (const auto& line : log)
    if (line.starts_with("[START]")) {
      // The counter goes up with each line found, so a skipped, repeated or swapped step fails at
      // its own line.
      EXPECT_TRUE(line.starts_with(formatText("[START] %d of 14:", ++step))) << line;
    }
  EXPECT_EQ(step, 14);
  EXPECT_EQ(ZQGameClient::Instance().getLoadingProgress(), 1);
  EXPECT_EQ(HeadlessHost::Instance().analytics, std::vector<std::string>{"DrovLoadFinish"});
  EXPECT_EQ(logged("is no number"), 0) << "the sample game lacks a setting";
  client->wait(1);
  EXPECT_EQ(stepsDone(), 14);
}

TEST_F(StartUpTest, WaitsForTheSettingsFileAndSaysSoOnce) {
  const std::string data = partOfTheGame("zqconfig.cfg"), file = data + "gameconfig/zqconfig.cfg";
  log.clear();
  // The old client has to go first: a plain assignment would build the new one while the old one
  // still lived.
  client.reset();
  client =
      std::make_unique<HeadlessClient>(HeadlessOptions{data, folder() + "phone/", ZQConstants::OS_Android});
  client->wait(2);
  // Two seconds of frames bring one step and one message, although the file is still missing.
  EXPECT_EQ(stepsDone(), 1);
  EXPECT_EQ(logged(file), 1);
  ASSERT_TRUE(replaceFile(file,
                          "KickOffDuration -5\nAuctionAdjustPercent 0.057\nSkillFPCoef 1.2;x;0.8\n"
                          "AutoInteractNpc 101,5;102;103,6,7\nNoviceAutoSkip 10;;12;\nIsDebug true\n"));
  startUp();
  const ZQConfig& config = ZQConfig::Instance();
  // The refused -5 leaves 600 in place, and 0.057 becomes 0.05 instead of being rounded up. The x
  // turns into an empty entry, so 0.8 keeps its third position. Of the tasks only 101,5 is a pair;
  // 102 and 103,6,7 are dropped, as are the empty parts of the skip list.
  EXPECT_EQ(config.fKickOffDuration, 600);
  EXPECT_EQ(config.fAuctionAdjustPercent, 0.05);
  EXPECT_EQ(config.listSkillFPCoef, (std::vector<std::optional<double>>{1.2, std::nullopt, 0.8}));
  EXPECT_EQ(config.dicAutoInteractTask, (std::unordered_map<int, int>{{101, 5}}));
  EXPECT_EQ(config.dicNoviceAutoSkip, (std::unordered_set<int>{10, 12}));
  EXPECT_FALSE(config.bIsDebug);
  // A missing key gives a text that names it, not an empty one.
  EXPECT_EQ(config.getString("PetQualityColor9"), "Null = PetQualityColor9");
}

TEST_F(StartUpTest, WaitsForADialogAndGoesOnWithoutOneThatTheHostCantLoad) {
  // Names the dialogs that the host refuses to load. The start holds on for uimessagebox even
  // after 20 seconds, but gives up on uichat with one message.
  HeadlessUI::Instance().broken = {"uimessagebox", "uichat"};
  client->wait(20);
  HeadlessUI::Instance().broken = {"uichat"};
  EXPECT_TRUE(client->waitUntil(0.05, [] {
    return HeadlessUI::Instance().dialog("uimessagebox")->IsLoaded();
  })) << "asked for in every frame";
  startUp();
  EXPECT_EQ(logged("the host can't load the dialog uimessagebox"), 0);
  EXPECT_EQ(logged("the host can't load the dialog uichat"), 1);
  EXPECT_TRUE(client->waitUntil(1, [] { return HeadlessUI::Instance().dialog("uilogin")->IsShow(); }));
}

// An editor's play button.
TEST_F(StartUpTest, PlaysTwiceInOneProcess) {
  startUp();
  client->quit();
  // Both starts share a process, so state left outside the singletons would show in the second
  // one.
  singletons::destroyAll();
  EXPECT_EQ(ZQGameClient::Instance().getLoadingProgress(), 0);
  log.clear();
  start();
  startUp();
  EXPECT_EQ(stepsDone(), 14);
  EXPECT_TRUE(client->waitUntil(1, [] { return HeadlessUI::Instance().dialog("uilogin")->IsShow(); }));
}

TEST_F(StartUpTest, PathsFollowTheRuntime) {
  const std::string data = partOfTheGame(""), update = folder() + "update/", write = folder() + "write/";
  fs::create_directories(update + "gameconfig");
  ASSERT_TRUE(replaceFile(update + "gameconfig/fresh.cfg", ""));
  ZQGameClient& game = ZQGameClient::Instance();
  // Hides the fixture's start() and only sets the paths anew, without another client.
  const auto start = [&](int runtime) { game.init(runtime, write, data, update); };

  start(ZQConstants::OS_Editor);
  EXPECT_EQ(game.getRuntime(), ZQConstants::OS_Win);
  // Backslashes become slashes and capitals small letters. The update folder, which has this file,
  // isn't used here.
  EXPECT_EQ(game.getPath("GameConfig\\Fresh.cfg"), data + "gameconfig/fresh.cfg");
  EXPECT_EQ(game.getPath(""), "");
  start(ZQConstants::OS_Android);
  // On a phone a file in the update folder wins, and one that isn't there, like zqconfig.cfg,
  // comes from the data folder.
  EXPECT_EQ(game.getPath("GameConfig\\Fresh.cfg"), update + "gameconfig/fresh.cfg");
  EXPECT_EQ(game.getPath("gameconfig/zqconfig.cfg"), data + "gameconfig/zqconfig.cfg");
  EXPECT_EQ(game.getWritePath("user.cfg"), data + "user.cfg");
  start(ZQConstants::OS_iOS);
  EXPECT_EQ(game.getWritePath("user.cfg"), write + "user.cfg");
}

// Server dates are shown in the device's time zone, so they must come back from it as they were, in summer
// too.
TEST_F(StartUpTest, TheServerClockKeepsTheServersDate) {
  // Central European time, an hour ahead of UTC and two in summer. The date in July falls into
  // summer time, so a conversion that ignores it would be an hour off.
  setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
  tzset();
  SystemTimeDetail date;
  date.set_sys_year(2026);
  date.set_sys_mon(7);
  date.set_sys_mday(4);
  date.set_sys_hour(20);
  date.set_sys_min(30);
  date.set_sys_milsec(500);
  ZQGameClient& game = ZQGameClient::Instance();
  game.setServerTime(date);
  const double noticed = game.getServerTime();
  const auto seconds = static_cast<std::time_t>(noticed);
  const std::tm local = *std::localtime(&seconds);
  // July is 6, as tm_mon counts from 0.
  EXPECT_EQ(std::vector({local.tm_mon, local.tm_mday, local.tm_hour, local.tm_min}),
            std::vector({6, 4, 20, 30}));
  // The cast cut off the fraction, which must be the 500 milliseconds.
  EXPECT_NEAR(noticed - static_cast<double>(seconds), 0.5, 1e-6);
  client->wait(2);
  EXPECT_NEAR(game.getServerTime() - noticed, 2, 0.05);
  unsetenv("TZ");
  tzset();
}

TEST_F(StartUpTest, TimersAreHeardInTheirFrameAndTheHostInTheNext) {
  client->wait(1);
  std::vector<int> heard;
  EventListener listener([&](const ZQEvent& event) { heard.push_back(event.eEventConstants); });
  ZQEventManager& events = ZQEventManager::Instance();
  events.addListener(listener);
  TimerManager::Instance().addTimer([&] { events.postEasyEvent(ZQEventConstants::Money); }, 0);
  // This frame only takes the timer in; it fires in the next one.
  client->frame();
  heard.clear();
  // Between frames, as the host's callbacks do.
  events.postEasyEvent(ZQEventConstants::Gold);
  EXPECT_TRUE(heard.empty());
  client->frame();
  // Gold waited in the queue since before the frame, and Money joined it from the timer. Both
  // arrive now, so timers must run before the queue is delivered.
  EXPECT_EQ(heard, (std::vector<int>{ZQEventConstants::Gold, ZQEventConstants::Money}));
}

}  // namespace
}  // namespace zq
