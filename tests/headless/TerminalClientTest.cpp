// The program itself, as a shell runs it.
#include <gmock/gmock.h>
#include <sys/wait.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "common/Files.h"
#include "common/Text.h"

namespace zq {

using testing::HasSubstr;
namespace fs = std::filesystem;

namespace {

// Each test works in one folder, root: client() writes the input there and leaves out.txt and
// errors.txt behind, which file() reads. The folder's name is fixed, so two of these tests can't
// run at the same time under the same temporary directory.
class TerminalClientTest : public testing::Test {
 protected:
  TerminalClientTest() {
    // A run that was cut short may have left its files.
    fs::remove_all(root);
    fs::create_directories(root);
  }
  ~TerminalClientTest() override { fs::remove_all(root); }

  // Runs it in the test's folder and gives the exit code.
  int client(const std::string& options, const std::string& lines = "wait 3") {
    // The stream is a temporary and closes at the end of the statement, so the lines are on the
    // disk before the command reads them.
    std::ofstream(root / "lines.txt") << lines << "\n";
    // The tester's own language may not be installed, which the client would tell.
    const std::string command = "cd '" + root.string() + "' && LC_ALL=C '" CLIENT "' --fast " + options +
                                " <lines.txt >out.txt 2>errors.txt";
    // system() gives a wait status, not an exit code. A shell that didn't exit normally becomes
    // -1, which none of the tests expects.
    const int status = std::system(command.c_str());
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
  }
  // A file that can't be read gives a text of its own, so that it isn't taken for an empty one,
  // which the test of the help expects.
  std::string file(const std::string& name) const { return readFile(root / name).value_or("(none)"); }
  void copyGame(const std::string& name) const {
    fs::copy(SAMPLE_DIR, root / name, fs::copy_options::recursive);
  }

  const fs::path root = fs::path(testing::TempDir()) / "TerminalClientTest";
};

TEST_F(TerminalClientTest, AWrongExpectationNamesItsFileAndLine) {
  // The empty line counts too, which makes the wrong expectation the fourth. A failed run exits
  // with 1, one that can't start with 2.
  EXPECT_EQ(client("--write own --script lines.txt", "await uilogin\n\nexpect uilogin\nexpect Atlantis"), 1);
  EXPECT_EQ(file("errors.txt"), "lines.txt:4: failed: expect Atlantis (that wasn't shown)\n");
}

TEST_F(TerminalClientTest, AMissingTextFailsTheRun) {
  copyGame("game");
  const std::string texts = "game/gameconfig/gamestring.text";
  const std::string whole = file(texts);
  // The text was read beforehand, because opening the stream empties the file. The line break and
  // the space around the key keep longer keys that contain it unchanged.
  std::ofstream(root / texts) << replace(whole, "\nFashionPart1 ", "\nGone ");
  const std::string lines = R"(await uilogin
    online
    tap uilogin button_loginwindows
    wait 4
    type uicreaterole inputfield_name Heron
    tap uicreaterole button_create
    await uicreaterolediy)";
  // The same lines succeed with the data that hasn't been changed, so the 1 of the next run comes
  // from the missing text.
  EXPECT_EQ(client("--write own", lines), 0) << file("errors.txt");
  EXPECT_EQ(client("--write own --data game", lines), 1);
  EXPECT_THAT(file("errors.txt"), HasSubstr("[ERR] no display text for FashionPart1"));
}

TEST_F(TerminalClientTest, TheSeedAndTheClockDecideTheRun) {
  const std::string lines = R"(await uilogin
    online
    tap uilogin button_loginwindows
    wait 4
    tap uicreaterole button_randomname
    screen uicreaterole inputfield_name
    tap uicreaterole button_create
    wait 1
    tap uicreaterolediy button_randomdiy
    screen uicreaterolediy
    tap uicreaterolediy button_create
    await uimapinfo text_time: 23:15)";
  const auto run = [&](const std::string& seed) {
    // Without this, the second run would find what the first has saved and could take another
    // course with the same seed.
    fs::remove_all(root / "own");
    EXPECT_EQ(client("--write own --clock '2030-06-01 23:15' --seed " + seed, lines), 0)
        << file("errors.txt");
    return file("out.txt");
  };
  const std::string first = run("5");
  EXPECT_EQ(run("5"), first);
  // Equal output alone would also come from a client that ignores its seed; another seed has to
  // change it.
  EXPECT_NE(run("6"), first);
}

TEST_F(TerminalClientTest, SaysWhyItCantStartAndRemovesNothing) {
  copyGame("game");
  // Three folders hold a gameconfig that must stay as it is: a directory in game, a plain file
  // here, and a link in linked.
  fs::create_directories(root / "plain");
  std::ofstream(root / "plain/gameconfig") << "mine";
  fs::create_directories(root / "linked");
  fs::create_directory_symlink(root / "game/gameconfig", root / "linked/gameconfig");
  // These names are ones the client uses itself, but the content is somebody else's.
  for (const char* name : {"singer/voice/song", "sailor/log.txt"}) {
    fs::create_directories((root / name).parent_path());
    std::ofstream(root / name) << "mine";
  }
  const std::pair<const char*, const char*> cases[] = {
      {"--write singer", "has a voice that the client didn't make"},
      {"--write sailor", "has a log.txt that the client didn't make"},
      {"--data game --write game/gameconfig/table", "lies among the game's files"},
      {"--write game", "has a gameconfig of its own"},
      {"--write plain", "has a gameconfig of its own"},
      {"--write linked", "has a gameconfig of its own"},
      {"--write plain/gameconfig/below", "can't make"},
      {"--write own --data plain", "holds no game"},
      {"--write own --script absent.txt", "can't read"},
      {"--seed many", "--seed takes"},
      {"--clock noon", "--clock takes"},
      {"--write", "needs a value"},
      {"--quick", "no such option"},
  };
  for (const auto& [options, reason] : cases) {
    EXPECT_EQ(client(options), 2) << options;
    EXPECT_THAT(file("errors.txt"), HasSubstr(reason)) << options;
  }
  // The refusals must come before anything is written or removed, so the files still say what they
  // did and the link leads where it did.
  for (const char* name : {"plain/gameconfig", "singer/voice/song", "sailor/log.txt"})
    EXPECT_EQ(file(name), "mine") << name;
  EXPECT_EQ(fs::read_symlink(root / "linked/gameconfig"), root / "game/gameconfig");
  EXPECT_TRUE(fs::exists(root / "game/gameconfig/zqconfig.cfg"));
}

TEST_F(TerminalClientTest, WritesBesideItsDataOrThroughItsOwnLink) {
  copyGame("game");
  // The runs share the folder own. Whatever the earlier ones leave there, the last has to make
  // own/gameconfig lead to the data of game, which equivalent() checks through links.
  for (const char* options : {"--data game --write game", "--data game --write game/", "--write own",
                              "--data own --write own", "--data game --write own"}) {
    EXPECT_EQ(client(options, "await uilogin"), 0) << options << ": " << file("errors.txt");
  }
  EXPECT_TRUE(fs::equivalent(root / "own/gameconfig", root / "game/gameconfig"));
  EXPECT_THAT(file("own/log.txt"), HasSubstr("ZQUserConfig saved"))
      << "the end of the input leaves as quit does";
}

TEST_F(TerminalClientTest, TheLogSurvivesCtrlC) {
  // With exec the client takes the shell's place and keeps its process id, so the signal below
  // reaches the client and not a shell around it.
  const std::string command = "cd '" + root.string() + "' && exec '" CLIENT "' --fast --write own >out.txt";
  // The shell notes its id, which is then the client's.
  FILE* keyboard = popen(("echo $$ >'" + (root / "id").string() + "' && " + command).c_str(), "w");
  ASSERT_TRUE(keyboard);
  std::fputs("await uilogin\n", keyboard);
  // The line would otherwise stay in this process's buffer. The pipe stays open, so the client
  // doesn't see the end of its input before the signal.
  std::fflush(keyboard);
  // Looks every 10 ms, 6000 times at most, which is about a minute. Once uilogin is in the output
  // the client is running, and the id was written before it started.
  for (int i = 0; i < 6000 && file("out.txt").find("uilogin") == std::string::npos; ++i) usleep(10'000);
  kill(toInteger(file("id")).value(), SIGINT);
  // Waits for the client to end, so the log is read after its last write.
  pclose(keyboard);
  EXPECT_THAT(file("own/log.txt"), HasSubstr("login scene"));
}

TEST_F(TerminalClientTest, HelpGoesToTheOutput) {
  EXPECT_EQ(client("--help"), 0);
  EXPECT_THAT(file("out.txt"), HasSubstr("--seed"));
  EXPECT_EQ(file("errors.txt"), "");
}

}  // namespace
}  // namespace zq
