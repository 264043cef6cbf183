// The playthroughs, for tests that begin where a feature has been used.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace zq {

std::vector<std::string> stories();
// What the player does in one, without what they look at, and without leaving.
std::vector<std::string> actionsOf(const std::string& story);
// Where a test breaks into a playthrough: after one line in `oneIn`, the same ones in every run, or after
// each with ALL_LINES=1 in the environment.
bool isSampled(std::string_view story, std::size_t line, unsigned oneIn);

}  // namespace zq
