// A game with a test's own tables, packed as the sample game is.
#pragma once

#include <map>
#include <string>

namespace zq {

// The tables by logical name, as their csv files, and tasks as "task/ID". Gives the directory of the game's
// files.
std::string packTables(const std::string& name, const std::map<std::string, std::string>& tables);
// The same, and the sample game's tables for all others.
std::string packTablesOverSample(const std::string& name, std::map<std::string, std::string> tables);

}  // namespace zq
