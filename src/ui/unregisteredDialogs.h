#pragma once

#include <string_view>
#include <vector>

namespace zq {

// The dialogs that their lists mark "unregistered": findDialogEntry doesn't know them.
std::vector<std::string_view> unregisteredDialogs();

}  // namespace zq
