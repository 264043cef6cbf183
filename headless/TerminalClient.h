// The terminal client as a program: its options, its input and its exit code.
#pragma once

#include <functional>

namespace zq {

class HeadlessClient;

// `addLines` lets a game's servers add their lines before the first is read.
int runTerminalClient(int argc, char** argv, const std::function<void(HeadlessClient&)>& addLines);

}  // namespace zq
