/*
 * Builds a small source tree in the temporary folder and runs the project's generator over it.
 * What a test doesn't change is linked to the real sources, while tables and tasks are real files
 * of the tree. packTablesOverSample only completes the set of tables and leaves the rest to
 * packTables.
 */
#include "support/GameTables.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace zq {

std::string packTables(const std::string& name, const std::map<std::string, std::string>& tables) {
  namespace fs = std::filesystem;
  const fs::path root = fs::path(testing::TempDir()) / name, source = SOURCE_DIR;
  // A second call with the same name replaces the first game. Links are removed as links, so the
  // sources behind them stay.
  fs::remove_all(root);
  fs::create_directories(root / "sample");
  for (const char* shared : {"src", "protocol"}) fs::create_directory_symlink(source / shared, root / shared);
  for (const char* shared : {"strings", "settings", "gameconfig", "world"})
    fs::create_directory_symlink(source / "sample" / shared, root / "sample" / shared);
  // Copied, not linked: a test's own "task/ID" is written into this folder and would otherwise
  // overwrite the source.
  fs::copy(source / "sample" / "task", root / "sample" / "task");
  for (const auto& [table, text] : tables) {
    // "task/7" becomes sample/task/7.txt, and "skill" becomes sample/table/skill.csv.
    const fs::path file =
        root / "sample" / (table.starts_with("task/") ? table + ".txt" : "table/" + table + ".csv");
    fs::create_directories(file.parent_path());
    // The stream is a temporary, so the file is flushed and closed before the generator reads it.
    std::ofstream(file) << text;
  }
  const std::string out = (root / "game").string() + "/";
  const std::string command = std::string(PYTHON) + " " + (source / "tools/gen/gen.py").string() + " test " +
                              root.string() + " " + out;
  if (std::system(command.c_str()) != 0) throw std::runtime_error("the tables can't be packed");
  return out;
}

std::string packTablesOverSample(const std::string& name, std::map<std::string, std::string> tables) {
  namespace fs = std::filesystem;
  const fs::path folder = fs::path(SOURCE_DIR) / "sample" / "table";
  for (const auto& file : fs::recursive_directory_iterator(folder)) {
    if (file.path().extension() != ".csv") continue;
    std::ifstream in(file.path());
    // try_emplace leaves a table that the test has given as it is. Subfolders stay in the name,
    // without the extension: a/b.csv is "a/b".
    tables.try_emplace(file.path().lexically_relative(folder).replace_extension().generic_string(),
                       std::istreambuf_iterator<char>(in), std::istreambuf_iterator<char>());
  }
  return packTables(name, tables);
}

}  // namespace zq
