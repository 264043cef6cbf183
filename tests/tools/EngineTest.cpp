// The project as a part of an engine's build.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "common/Files.h"

namespace {

TEST(Engine, GetsTheLibraryAloneWithNothingForcedOnIt) {
  const std::string root = testing::TempDir() + "engine/";
  std::filesystem::remove_all(root);
  std::filesystem::create_directories(root);
  std::ofstream(root + "CMakeLists.txt") << "cmake_minimum_required(VERSION 3.25)\n"
                                            "project(engine CXX)\n"
                                            "add_subdirectory(" SOURCE_DIR
                                            " logic)\n"
                                            "add_library(engine engine.cpp)\n"
                                            "target_link_libraries(engine PRIVATE game)\n";
  // Every header that a host needs, without the library's precompiled one.
  std::ofstream engine(root + "engine.cpp");
  for (const auto& file : std::filesystem::directory_iterator(SOURCE_DIR "src/host"))
    if (file.path().extension() == ".h") engine << "#include " << file.path() << "\n";
  for (const char* header :
       {"common/Log", "core/ZQGameClient", "core/ZQGameManager", "network/ZQDrovNetwork", "ui/uibase",
        "ui/UIManager", "world/ZQSceneManager", "world/ZQCameraManager", "world/ZQCutSceneManager",
        "world/ZQVoxelManager", "actor/ZQActorMain", "actor/uiactornumber", "skill/ZQSkillManager"})
    engine << "#include \"" << header << ".h\"\n";
  engine.close();

  const std::string command = "cd " + root +
                              " && cmake -G Ninja -B build -DCMAKE_DISABLE_FIND_PACKAGE_GTest=ON"
                              " -DCMAKE_DISABLE_FIND_PACKAGE_benchmark=ON >log 2>&1"
                              " && ninja -C build CMakeFiles/engine.dir/engine.cpp.o >>log 2>&1";
  ASSERT_EQ(std::system(command.c_str()), 0) << readFile(root + "log").value_or("");
  const std::string rules =
      readFile(root + "build/build.ninja").value() + readFile(root + "build/CMakeFiles/rules.ninja").value();
  for (const char* ours : {"ccache", "-Wall", "fuse-ld", "Headless"})
    EXPECT_EQ(rules.find(ours), std::string::npos) << ours;
  std::filesystem::remove_all(root);
}

}  // namespace
