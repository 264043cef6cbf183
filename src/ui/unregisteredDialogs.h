#pragma once

#include <string_view>
#include <vector>

// The dialogs that their lists mark "unregistered": findDialogEntry doesn't know them.
std::vector<std::string_view> unregisteredDialogs();
