// The terminal's own lines: waiting, looking and touching. A game's servers add theirs to the same table.
#pragma once

#include <string>

namespace zq {

class HeadlessClient;

void addTerminalLines(HeadlessClient& client);
bool runInConsole(const std::string& line);
// The map and who is in sight, a line each, as the client knows them, and what the host still shows and
// plays.
std::string describeWorld();

}  // namespace zq
