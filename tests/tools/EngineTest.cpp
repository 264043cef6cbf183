// The project as a part of an engine's build.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "common/Files.h"

namespace zq {
namespace fs = std::filesystem;

namespace {

// Writes a small foreign project around the library, builds a chosen part of it with CMake and
// Ninja, and then looks through the generated rules for settings that belong to this project
// alone.
TEST(Engine, GetsTheLibraryAloneWithNothingForcedOnIt) {
  const std::string root = testing::TempDir() + "engine/";
  fs::remove_all(root);
  fs::create_directories(root);
  // Names that an engine, or its system's headers, may have for itself.
  fs::create_directories(root + "src/common");
  // The engine's folder comes under the same relative name as the library's, so a mix-up of the
  // two shows as a compile error.
  std::ofstream(root + "src/common/Log.h") << "#pragma once\ninline int engineLog() { return 1; }\n";
  std::ofstream(root + "src/common/Timer.h") << "#pragma once\nstruct Timer {};\n";
  // engineLog() exists only in the engine's own header, so this header compiles only if that one
  // is found. The macro, the type and the function collide with library headers that use such
  // names carelessly.
  std::ofstream(root + "engine.h") << "#pragma once\n"
                                   << "#include <string>\n"
                                   << "#include <string_view>\n"
                                   << "#include \"common/Log.h\"\n"
                                   << "#include \"common/Timer.h\"\n"
                                   << "#define PI 3.14159\n"
                                   << "typedef unsigned long long UInt64;\n"
                                   << "const int ours = engineLog();\n"
                                   << "inline int trim(std::string_view text) { return int(text.size()); }\n";
  // Without the library's precompiled header: the contract, and each class of the hosts' page by itself.
  std::ofstream contract(root + "contract.cpp");
  contract << "#include \"engine.h\"\n";
  for (const auto& file : fs::directory_iterator(SOURCE_DIR "src/host"))
    if (file.path().extension() == ".h")
      contract << "#include \"host/" << file.path().filename().string() << "\"\n";
  // The engine has no Text.h, so this name must still lead to the library, whose own Log.h is
  // reached through the zq/ prefix.
  contract << "#include \"common/Text.h\"\n"
           << "#include \"zq/common/Log.h\"\n"
           << "void quiet() { zq::setLogSink(nullptr); }\n";
  // This stream lives to the end of the test, so it must be closed to reach the disk before the
  // compiler reads it. The other files are written by temporaries that close with their statement.
  contract.close();
  std::string sources = "contract.cpp";
  // Naming single objects keeps the build short: one source of the library, which must find its
  // own Log.h, and the engine's files, without linking.
  std::string objects = "logic/CMakeFiles/game.dir/src/common/Log.cpp.o CMakeFiles/engine.dir/contract.cpp.o";
  const std::string page = readFile(SOURCE_DIR "src/host/README.md").value();
  for (const auto& file : fs::recursive_directory_iterator(SOURCE_DIR "src")) {
    const std::string name = file.path().stem();
    // Picks the headers whose name the hosts' page mentions as `Name::. Each gets a source of its
    // own, so it must compile without help from another header.
    if (file.path().extension() != ".h" || page.find("`" + name + "::") == std::string::npos) continue;
    const std::string folder = file.path().parent_path().filename();
    std::ofstream(root + name + ".cpp")
        << "#include \"engine.h\"\n#include \"" << folder << "/" << name << ".h\"\n";
    sources += " " + name + ".cpp";
    objects += " CMakeFiles/engine.dir/" + name + ".cpp.o";
  }
  // Without this, a page written in another form would match no class, and the test would pass
  // having checked nothing.
  ASSERT_NE(sources.find("ZQGameManager"), std::string::npos);
  // The options and the include folder come before add_subdirectory() because a subfolder inherits
  // what is set by then. The library is thus built without RTTI and with the engine's headers in
  // its path.
  std::ofstream(root + "CMakeLists.txt") << "cmake_minimum_required(VERSION 3.25)\n"
                                         << "project(engine CXX)\n"
                                         << "add_compile_options(-fno-rtti)\n"
                                         << "include_directories(src)\n"
                                         << "add_subdirectory(" SOURCE_DIR " logic)\n"
                                         << "add_library(engine " << sources << ")\n"
                                         << "target_link_libraries(engine PRIVATE game)\n";

  const std::string command = "cd " + root +
                              " && cmake -G Ninja -B build -DCMAKE_DISABLE_FIND_PACKAGE_GTest=ON"
                              " -DCMAKE_DISABLE_FIND_PACKAGE_benchmark=ON >log 2>&1"
                              " && ninja -C build -j 3 " +
                              objects + " >>log 2>&1";
  // A failure returns here and prints the log, leaving the folder in place for a look.
  ASSERT_EQ(std::system(command.c_str()), 0) << readFile(root + "log").value_or("");
  const std::string rules =
      readFile(root + "build/build.ninja").value() + readFile(root + "build/CMakeFiles/rules.ninja").value();
  for (const char* ours : {"ccache", "-Wall", "fuse-ld", "Headless"})
    EXPECT_EQ(rules.find(ours), std::string::npos) << ours;
  fs::remove_all(root);
}

}  // namespace
}  // namespace zq
