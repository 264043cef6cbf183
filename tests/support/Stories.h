// The playthroughs, for tests that begin where a feature has been used.
#pragma once

#include <string>
#include <vector>

namespace zq {

std::vector<std::string> stories();
// What the player does in one, without what they look at, and without leaving.
std::vector<std::string> actionsOf(const std::string& story);

}  // namespace zq
