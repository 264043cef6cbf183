#pragma once

#include <string>
#include <vector>

namespace zq {

// A skill's description with the values of its level, in their colour, in place of |Param1| to
// |Param<count>|. One that has no value is left out.
std::string fillParams(std::string description, const std::vector<std::string>& values, int count = 8);

}  // namespace zq
