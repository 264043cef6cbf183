// What other players send. Only a sender's own client masks his words, and it may have been changed.
#pragma once

#include <string>
#include <string_view>

namespace zq {

// A line, cut to a bearable length. Balanced opaque colours and the kinds of link that a player's client
// makes stay; other links leave their words; all other angle brackets and line breaks become stars.
std::string filterChatLine(std::string_view text);
// A name or the words of an emoticon: short, and without any markup.
std::string filterChatLabel(std::string_view text);

}  // namespace zq
