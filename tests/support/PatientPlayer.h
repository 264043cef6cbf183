// A player who finds the game in any state and wants no more than to walk: they wait, close what is open,
// answer what asks, and log in again.
#pragma once

#include <functional>
#include <string>

namespace zq {

// `act` carries out a line of the terminal. False when they give up.
bool walkAgain(const std::function<void(const std::string& line)>& act);

}  // namespace zq
