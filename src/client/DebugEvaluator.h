// Lines of the debug console that are no command: "Name.operation(1, "text")" and "Name.field", for what is
// registered here, every configuration table and the settings. Nothing outside the client can be reached.
#pragma once

#include <string>
#include <string_view>

namespace zq {

struct DebugAnswer {
  std::string text;  // the value, or why the line can't run
  bool ran;
};
DebugAnswer evaluateDebugLine(std::string_view line);

}  // namespace zq
