// A slip in a list or in the game's data stops the build with the file and line where it stands.
#include <gtest/gtest.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

namespace zq {
namespace fs = std::filesystem;

namespace {

// One faulty file, and the line, counted from 1, that the generator must blame.
struct Slip {
  const char* file;
  const char* text;
  int line;
};

// Runs the code step and then the data step, which starts only if the first succeeds. So the
// output begins with the first step that fails, and a run in which both succeed is itself a
// failure.
std::string generate(const fs::path& root) {
  const auto step = [&](const std::string& what) {
    return PYTHON " " SOURCE_DIR "tools/gen/gen.py " + what + " " + root.string() + " " +
           (root / "out" / what).string() + " 2>&1";
  };
  FILE* pipe = popen((step("code") + " && " + step("data")).c_str(), "r");
  std::string output;
  // c is an int so that EOF stays distinct from a byte of 255.
  for (int c; (c = std::fgetc(pipe)) != EOF;) output += static_cast<char>(c);
  EXPECT_NE(pclose(pipe), 0) << output;
  return output;
}

TEST(Generator, SlipsNameFileAndLine) {
  // canonical() needs an existing path, so it is applied to the temporary folder before the new
  // name is added.
  const fs::path root = fs::canonical(testing::TempDir()) / "generator";
  for (const Slip& slip : {
           Slip{"src/a.enums", "Colour\n  Red 1\n  Dark-red 2\n", 3},
           {"src/a.enums", "Colour\n  Red 1\n  Blue\n  Red 3\n", 4},
           {"src/a.enums", "Colour\n  Red 1\n  Gr\xfcn 2\n", 3},
           {"src/a.settings", "ZQThing\n  iCount\n  iCount\n", 3},
           {"src/a.tables", "thing Thing lazy\n  iID key\n  iID\n", 3},
           {"src/a.tables", "thing Thing lazy\n  iID\n  key\n", 3},
           {"src/a.tables", "thing Thing lazy\n  iID\n  key iID iNone\n", 3},
           {"src/b.tables", "other Other lazy\n  iID\n", 1},
           {"src/a.dialogs", "# no class\nuithing\n  text\n", 2},
           {"src/a.dialogs", "uia canvas=Wall\n  text\n", 1},
           {"src/a.dialogs", "uia\n  text\n  image in=group\n", 3},
           {"src/a.dialogs", "uia\n  group_a in=group_b\n  group_b in=group_a\n", 2},
           {"protocol/a.proto", "message A {\n  optional Missing b = 1;\n}\n", 2},
           {"protocol/a.proto", "message A {\n  optional int32 b = 1;\n  optional int32 b = 2;\n}\n", 3},
           {"src/a.messages", "talk\n  1 SayReqC2G once\n", 2},
           {"src/a.messages", "talk\n  2 SaidAckG2C\n  1 SayReqC2G once HeardAckG2C\n", 3},
           {"src/a.messages", "talk\n  1 SayReqC2G twice\n", 2},
           {"sample/table/thing.csv", "iID,iID\n1,2\n", 1},
           {"sample/table/thing.csv", "iID,strName\n1,one\nx,two\n", 3},
           {"sample/table/thing.csv", "iID,strName\n1,one\n2\n", 3},
           {"sample/table/thing.csv", "iID,strName\n1,one\n2,two\n1,three\n", 4},
           {"sample/table/thing.csv", "iID,strName\n", 1},
           {"sample/table/step.csv", "iKind,iLevel\n1,2\n1,3\n2,2\n1,2\n", 5},
           {"sample/strings/a.text", "Hello \"Hello\"\nBye \"Adi\xf3s\"\n", 2},
           {"sample/strings/a.text", "Hello \"Hello\"\nBye \"Bye\"\nHello \"Hi\"\n", 3},
           {"sample/strings/b.text", "Hello \"Hello\"\nYes \"Sure\"\n", 2},
       }) {
    // Each case starts from an empty tree, or the slip before it would be reported again.
    fs::remove_all(root);
    for (const char* folder : {"src", "protocol", "sample/table", "sample/strings"})
      fs::create_directories(root / folder);
    // From here on a small project is written to which the faulty file is added, so that the slip
    // is what stops the generator.
    std::ofstream(root / "src/uia.h") << "class uia;\n";
    std::ofstream(root / "src/a.tables") << "thing Thing lazy\n  iID key\n  strName text\n"
                                         << "step Step lazy\n  iKind last\n  iLevel\n  key iKind iLevel\n";
    std::ofstream(root / "protocol/talk.proto") << "message SayReqC2G {}\nmessage SaidAckG2C {}\n";
    std::ofstream(root / "sample/table/thing.csv") << "iID,strName\n1,one\n";
    std::ofstream(root / "sample/table/step.csv") << "iKind,iLevel\n# Empty on purpose: nothing is done.\n";
    std::ofstream(root / "sample/strings/a.text") << "Yes \"Yes\"\n";
    // Comes last because it may replace one of the files above, as it does for thing.csv, step.csv
    // and a.text.
    std::ofstream(root / slip.file) << slip.text;
    const std::string start = (root / slip.file).string() + ":" + std::to_string(slip.line) + ": error: ";
    // The error must open the output, so a warning or a trace printed before it fails the case
    // too.
    EXPECT_TRUE(generate(root).starts_with(start)) << slip.text;
  }
  fs::remove_all(root);
}

}  // namespace
}  // namespace zq
