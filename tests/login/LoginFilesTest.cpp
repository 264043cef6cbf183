// What the login screen reads and keeps: the shipped server list and announcement, and the player's settings.
#include <sys/resource.h>

#include <fstream>

#include "common/Files.h"
#include "common/Text.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "login/ZQCsvCreateRoleDiy.h"
#include "login/ZQCsvDeviceconfig.h"
#include "login/ZQNotice.h"
#include "login/ZQServerList.h"
#include "login/ZQUserConfig.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

// The client has read its files by the time a test body runs. A test that changes one has to call
// load() or start the client again to see the effect.
class LoginFilesTest : public ClientTest {
 protected:
  LoginFilesTest() { startUp(); }
  // A shipped file in place of the sample game's.
  void ship(const std::string& name, const std::string& content) {
    const std::string config = folder() + "gameconfig";
    // The folder begins as a link to the sample game's own files, and writing through it would
    // change them for everyone. The link is swapped for a copy on the first call; later calls find
    // a real folder and only write.
    if (std::filesystem::is_symlink(config)) {
      const auto sample = std::filesystem::read_symlink(config);
      std::filesystem::remove(config);
      std::filesystem::copy(sample, config, std::filesystem::copy_options::recursive);
    }
    std::ofstream(config + "/" + name) << content;
  }
  std::string saved() { return readFile(folder() + "user.cfg").value_or(""); }
  static ZQUserConfig& settings() { return ZQUserConfig::Instance(); }
};

TEST_F(LoginFilesTest, ServerListAsShipped) {
  // The list holds things to be skipped: a part of a port that is no number, an unknown element, a
  // comment and loose text. The port "1|x|2" becomes 1 and 2. The name "both" is in two areas, and
  // a lookup by name gives the first.
  ship("server.cfg", R"(<list>
    <area name="A" status="hot"><server name="one" host="h" port="1|x|2"/><note/><server name="both" host="first"/></area>
    <!-- old --> text
    <area name="B"><server name="both" host="second" port="7"/></area>
    <recommend name="one|both"/><backaward name="both"/><iosfucked value="0"/>
  </list>)");
  ZQServerList& servers = ZQServerList::Instance();
  ASSERT_TRUE(servers.load());
  ASSERT_EQ(servers.listArea.size(), 2u);
  EXPECT_EQ(servers.getServerData("one")->listPort, (std::vector<int>{1, 2}));
  EXPECT_EQ(servers.getServerData("both")->strHost, "first");
  EXPECT_EQ(servers.getServerData("none"), nullptr);
  EXPECT_EQ(servers.getAreaData("A")->strStatus, "hot");
  EXPECT_EQ(servers.listRecommend, (std::vector<std::string>{"one", "both"}));
  EXPECT_TRUE(servers.isCanBackAward("both"));
  EXPECT_FALSE(servers.isCanBackAward("one"));
  EXPECT_FALSE(ZQGameClient::Instance().getPaidHidden());

  // What a later list leaves out stays; a file that can't be read changes nothing.
  ship("server.cfg", "<list><iosfucked value=\"1\"/></list>");
  ASSERT_TRUE(servers.load());
  // Areas are the exception to keeping what is left out: a list without any empties listArea,
  // while the two recommended names remain.
  EXPECT_TRUE(servers.listArea.empty());
  EXPECT_EQ(servers.listRecommend.size(), 2u);
  EXPECT_TRUE(ZQGameClient::Instance().getPaidHidden());
  const auto announcements = ZQNotice::Instance().listTips.size();
  ship("announcement.cfg", "no file at all");
  EXPECT_FALSE(ZQNotice::Instance().load());
  EXPECT_EQ(ZQNotice::Instance().listTips.size(), announcements);
}

TEST_F(LoginFilesTest, SettingsSurviveACrash) {
  EXPECT_EQ(settings().getLastServerName(), "");
  EXPECT_TRUE(settings().getOnMusic() && settings().getTeamVibrate() && settings().getCheckProduce());
  EXPECT_EQ(settings().getRenderQuality(), 2);
  settings().setOnMusic(false);
  settings().setTeamVibrate(false);
  settings().setMusicVolume(0.25);
  settings().setLastAccountName("heron");
  // The newest comes first, a repeated name moves to the front and six are kept. After the first
  // "g" the list is g f e d c b, with "a" dropped; the second "c" makes it c g f e d b.
  for (const char* name : {"a", "b", "c", "d", "e", "f", "g", "c"}) settings().addLastServer(name);
  // False is written in two ways, as -1 for OnMusic and as 0 for TeamVibrate, so the reading has
  // to differ by key too.
  EXPECT_NE(saved().find("OnMusic \"-1\""), std::string::npos);
  EXPECT_NE(saved().find("TeamVibrate \"0\""), std::string::npos);

  start();                               // without quitting first
  // Quitting this early must not save, since the defaults in memory would overwrite the player's
  // file.
  ZQGameClient::Instance().onAppQuit();  // before the file is read
  start();
  startUp();
  EXPECT_FALSE(settings().getOnMusic());
  EXPECT_FALSE(settings().getTeamVibrate());
  EXPECT_EQ(settings().getMusicVolume(), 0.25);
  EXPECT_EQ(settings().getLastAccountName(), "heron");
  EXPECT_EQ(settings().listLastServers, (std::vector<std::string>{"c", "g", "f", "e", "d", "b"}));
}

TEST_F(LoginFilesTest, SettingsThatCantBeReadAreLeftAlone) {
  settings().setLastAccountName("heron");
  const std::string before = saved();
  // For a moment no file can be opened, not even by root.
  rlimit files{};
  getrlimit(RLIMIT_NOFILE, &files);
  // Only the soft limit drops to 0. The hard one stays, so the old limit can be set again without
  // special rights.
  const rlimit none{0, files.rlim_max};
  setrlimit(RLIMIT_NOFILE, &none);
  settings().load();
  // Restored before the next step, as saved() has to open the file itself.
  setrlimit(RLIMIT_NOFILE, &files);
  // After a load that failed, a change must not reach the file, or the account name in it would be
  // lost.
  settings().setOnMusic(false);
  EXPECT_EQ(saved(), before);
}

TEST_F(LoginFilesTest, SettingsOfAnotherVersionAndDamagedOnes) {
  std::ofstream(folder() + "user.cfg")
      << "Unknown \"kept\"\nTeamVibrate \"2\"\nCheckProduce \"2\"\nOnSound \"0\"\n"
         "RenderQuality \"high\"\nLastServer \"null\"\n";
  start();
  startUp();
  // The same text "2" is false for TeamVibrate and true for CheckProduce. Text that is no number,
  // as in RenderQuality, gives the default of 2.
  EXPECT_FALSE(settings().getTeamVibrate());
  EXPECT_TRUE(settings().getCheckProduce());
  EXPECT_FALSE(settings().getOnSound());
  EXPECT_EQ(settings().getRenderQuality(), 2);
  EXPECT_TRUE(settings().listLastServers.empty());
  // Any change writes the file anew, and a key that this client doesn't know must survive that.
  settings().setShieldSetting(5);
  EXPECT_NE(saved().find("Unknown \"kept\""), std::string::npos);
}

TEST_F(LoginFilesTest, CreationTables) {
  const auto& rows = ZQCsvCreateRoleDiyManager::Instance();
  ASSERT_TRUE(rows.getDataByPro_Sex(1, 0));
  EXPECT_EQ(rows.getDataByPro_Sex(1, 0)->listStrPresetFashion.size(), 3u);
  EXPECT_EQ(split(rows.getDataByPro_Sex(1, 0)->listStrPresetFashion[0], ";").size(), 4u);
  // No row for this pair gives a null pointer, so callers have to check before they read a field.
  EXPECT_EQ(rows.getDataByPro_Sex(4, 0), nullptr);
  EXPECT_EQ(ZQCsvDeviceconfigManager::Instance().getDataByDeviceModel("Lantern 3")->iResolutionWidth, 960);
  // Every name that can be drawn may be used.
  for (int i = 0; i < 200; ++i) {
    const std::string name = ZQCommon::getRandomName(i % 2);
    // Counted in characters, not bytes. Six is also where the rename dialog cuts.
    EXPECT_GE(utf8len(name), 2) << name;
    EXPECT_LE(utf8len(name), 6) << name;
  }
}

}  // namespace
}  // namespace zq
