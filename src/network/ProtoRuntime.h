// Where the message schemas are read from. Each file is read once, when the first of its messages is needed;
// a file that is missing or broken is named in the log, and the messages of the others go on working.
#pragma once

#include <string>
#include <vector>

namespace zq {
namespace ProtoRuntime {
// Forgets what was read before; records made earlier stay valid.
void setSearchPath(std::vector<std::string> folders);
}  // namespace ProtoRuntime
}  // namespace zq
