/*
 * Types lines into the debugging console and checks the answers, then tries the console dialog,
 * the profiler and the performance panel. Lines go in by two ways: answer() sends them through
 * client->run() and collects the printed text, while other tests call ZQCommand::process() and
 * look at its three-valued result. The profiler tests move the host's clock themselves, so
 * durations can be compared as exact text.
 */
#include <fstream>

#include "client/uidebug.h"
#include "client/uidrovprofiler.h"
#include "client/uiperformance.h"
#include "common/Files.h"
#include "common/Text.h"
#include "core/ZQCommand.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQProfiler.h"
#include "core/core.enums.h"
#include "host/Network.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/chat_protocol.h"
#include "protocol/other_define.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

class ConsoleTest : public ClientTest {
 protected:
  ConsoleTest() {
    startUp();
    client->output = [this](const std::string& text) { said += text; };
  }
  // Empties said first, so an answer belongs to one line. The prefix separates a refused line from
  // one that runs and prints nothing, as SetShow(1) does.
  std::string answer(const std::string& line) {
    said.clear();
    return client->run(line) ? said : "failed: " + said;
  }
  ZQCommand& console = ZQCommand::Instance();
  std::string said;
};

TEST_F(ConsoleTest, TheEvaluatorAnswersOrSaysWhy) {
  EXPECT_EQ(answer("ZQConfig.fKickOffDuration"), "600\n");
  EXPECT_EQ(answer("ZQCsvServerlevelManager.getDatasCount()"), "3\n");
  EXPECT_EQ(answer("ZQCsvServerlevelManager.getDataByCsvIndex( 2 )"), "iDay = 7\niServerLevel = 40\n");
  // An index that finds no row is still an answer, not a failure.
  EXPECT_EQ(answer("ZQCsvServerlevelManager.getDataByCsvIndex(4)"), "nothing\n");
  EXPECT_EQ(answer("uidrovprofiler.SetShow(1)"), "");
  EXPECT_TRUE(client->run("tap uidrovprofiler button_close")) << "any dialog can be opened";
  EXPECT_EQ(answer("ZQDrovNetwork.saveNetStat()"), "true\n");
  EXPECT_TRUE(readFile(folder() + "netstatistics.csv"));
  for (const char* broken :
       {"nonsense", "ZQConfig.nothing", "ZQProfiler.save(", "ZQProfiler.save(1)", "ZQProfiler.save(x)",
        "ZQCsvServerlevelManager.getDataByNothing(1)", "os.execute(\"true\")", "a.b.c()", "..", "()"})
    EXPECT_TRUE(answer(broken).starts_with("failed: ")) << broken;
  EXPECT_EQ(answer("ZQConfig.bIsDebug"), "false\n") << "still usable";
  EXPECT_EQ(console.process("nonsense"), true) << "a line for the evaluator counts as run";
}

TEST_F(ConsoleTest, WordsAliasesAndRefusedLines) {
  const std::string game = folder() + "game/";
  std::filesystem::create_directories(game);
  std::filesystem::copy(SAMPLE_DIR "gameconfig", game + "gameconfig",
                        std::filesystem::copy_options::recursive);
  // Makes who another word for me. It must be on disk before the console is shown, since that is
  // when the aliases are read.
  std::ofstream(game + "gameconfig/zqcommand.cfg") << "who me\n";
  start(game);
  client->wait(1);
  ZQCommand& console = ZQCommand::Instance();
  uidebug::Instance().SetShow(true);
  EXPECT_EQ(console.loadCustomConfig(), std::nullopt) << "showing the console has loaded the aliases";
  EXPECT_TRUE(ZQDrovNetwork::Instance().bRecordNetStat);

  EXPECT_EQ(console.process(""), false);
  EXPECT_EQ(console.process("/"), false);
  EXPECT_EQ(console.process("addmonster"), false);
  EXPECT_EQ(console.process("who"), true);
  // A result of true only says that the line was taken; hasFailed() tells whether the latest one
  // worked.
  EXPECT_FALSE(console.hasFailed());
  console.process("ME");
  EXPECT_TRUE(console.hasFailed()) << "commands are written small";
  // A slash with text behind it gives no value, neither true nor false, even where the word is an
  // alias.
  EXPECT_EQ(console.process("/who  is there "), std::nullopt);
}

TEST_F(ConsoleTest, AServerCommandGoesOutAsTyped) {
  CS_ConnectServer("test", 1);
  client->wait(1);
  ASSERT_TRUE(ZQDrovNetwork::Instance().isConnected());
  console.process("/give  item 5 ");
  const auto sent = HeadlessServer::Instance().received<SayReqC2G>();
  ASSERT_EQ(sent.size(), 1u);
  // The slash, the double space and the trailing one must all survive.
  EXPECT_EQ(sent[0].data().text(), "/give  item 5 ");
  EXPECT_EQ(sent[0].data().channel(), 1);
}

TEST_F(ConsoleTest, OnPhonesTheCodeOpensIt) {
  runtime = ZQConstants::OS_Android;
  start();
  startUp();
  uidebug& dialog = uidebug::Instance();
  dialog.show();
  EXPECT_FALSE(dialog.IsShow());
  const std::string code = ZQConfig::Instance().getString("DebugAccessCode");
  // A stray digit ahead of the code does no harm. The loop shows that the dialog opens at the last
  // digit and not before.
  dialog.addpassword(4);
  for (char digit : code) {
    EXPECT_FALSE(dialog.IsShow());
    dialog.addpassword(digit - '0');
  }
  EXPECT_TRUE(dialog.IsShow());
  dialog.SetShow(false);
  // Having been open once doesn't unlock it: after closing, show() is refused again.
  dialog.addpassword(1);
  dialog.show();
  EXPECT_FALSE(dialog.IsShow());
}

TEST_F(ConsoleTest, TheProfilerWritesATableOfFrames) {
  ZQProfiler& profiler = ZQProfiler::Instance();
  // Without bIsDebug nothing is recorded, which is why "off" is missing from the table's header
  // below.
  profiler.beginSample("off");
  profiler.endSample();
  EXPECT_EQ(logged("Sample error"), 0);
  ZQConfig::Instance().bIsDebug = true;
  profiler.beginSample("outer");
  HeadlessHost::Instance().tick(0.0123);
  profiler.beginSample("inner");
  HeadlessHost::Instance().tick(0.01);
  profiler.endSample();
  profiler.endSample();
  // One end too many: no sample is open any more, so this call logs the single error.
  profiler.endSample();
  EXPECT_EQ(logged("Sample error"), 1);
  client->frame();
  profiler.beginSample("later");
  profiler.endSample();
  EXPECT_EQ(answer("ZQProfiler.save()"), "true\n");
  const std::string table = readFile(folder() + "drovperf.csv").value_or("");
  EXPECT_TRUE(table.starts_with("\nFrameCount,inner,later,outer\n")) << table;
  // Times are in milliseconds, columns in alphabetical order. In this frame inner took 10.00,
  // later didn't run and gets a plain 0, and outer has its own 12.3 plus inner's 10, so 22.30.
  EXPECT_NE(table.find(",10.00,0,22.30\n"), std::string::npos) << table;
  // Only later ran in the last frame, with no tick in between: 0.00 is a sample without length, 0
  // one that didn't run.
  EXPECT_TRUE(table.ends_with(",0,0.00,0")) << table;
  answer("ZQProfiler.reset()");
  profiler.save();
  EXPECT_EQ(readFile(folder() + "drovperf.csv"), "\nFrameCount");
}

TEST_F(ConsoleTest, TheProfilersDialogListsTheLongestFirst) {
  const auto measure = [](ZQSampleBase& sample, double seconds) {
    sample.beginSample();
    HeadlessHost::Instance().tick(seconds);
    sample.endSample();
  };
  ZQProfiler& profiler = ZQProfiler::Instance();
  profiler.addSample("never ran");
  measure(profiler.addSample("walk"), 0.25);
  ZQSample& fight = profiler.addSample("fight");
  measure(fight.getSubSample("aim"), 0.125);
  measure(fight.getSubSample("hit"), 0.5);
  // The row shows these 1.5 seconds, which fight measured itself, and not the 0.625 of its parts.
  measure(fight, 1.5);

  uidrovprofiler::Instance().SetShow(true);
  // What the rows show, a line each.
  const auto rows = [] {
    const std::string screen = HeadlessUI::Instance().screenText("uidrovprofiler");
    std::string text;
    for (const std::string& line : split(screen, "\n"))
      if (line.find("text_") != std::string::npos || line.ends_with("button_sub")) text += trim(line) + "\n";
    return text;
  };
  // A sample that never ran comes last and has no time. Only fight has parts, so it alone has the
  // button.
  EXPECT_EQ(rows(),
            "text_name: fight\ntext_time: 1.500\nbutton_sub\ntext_name: walk\ntext_time: 0.250\ntext_name: "
            "never ran\n");
  EXPECT_TRUE(client->run("tap uidrovprofiler uilist_profiler/[fight]/button_sub"));
  EXPECT_EQ(rows(), "text_name: hit\ntext_time: 0.500\ntext_name: aim\ntext_time: 0.125\n");
  EXPECT_TRUE(client->run("tap uidrovprofiler button_back"));
  EXPECT_TRUE(client->run("tap uidrovprofiler button_clear"));
  EXPECT_EQ(rows(), "");
}

TEST_F(ConsoleTest, ThePerformancePanelRemembersItsSwitches) {
  uiperformance& panel = uiperformance::Instance();
  panel.SetShow(true);
  EXPECT_TRUE(client->run("toggle uiperformance toggle_pet on"));
  EXPECT_TRUE(client->run("toggle uiperformance toggle_logic on"));
  panel.SetShow(false);
  // The switches must outlast both the unloaded dialog and forgetRole(), so the controls can't be
  // the only place that keeps them.
  HeadlessUI::Instance().dialog("uiperformance")->Unload();
  panel.SetShow(true);
  panel.SetShow(false);
  UIDlgSet::Instance().forgetRole();
  panel.SetShow(true);
  for (const char* name : {"toggle_pet", "toggle_logic"})
    EXPECT_TRUE(panel.GetUIObject(name)->GetToggleOn()) << name;
  EXPECT_FALSE(panel.GetUIObject("toggle_npc")->GetToggleOn());
}

}  // namespace
}  // namespace zq
