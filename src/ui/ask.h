#pragma once

#include <functional>
#include <string>

namespace zq {

// A question in the message box that acts on OK only. The box outlives whatever asked: `onOK` captures the
// ids, counts and prices that were shown, and checks that they still hold.
void ask(const std::string& text, std::function<void()> onOK);

}  // namespace zq
