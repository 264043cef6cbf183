// What can be put into a chat input besides typed words.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>

namespace zq {

struct ChatLink {
  std::string url;       // the kind and its fields, joined by ":"
  std::string text;      // what an input shows
  std::string richtext;  // what is sent in its place
};

// The mark of an expression, or a link.
using ChatPick = std::variant<std::string, ChatLink>;

// A picture with a player's own words.
struct Emoticon {
  int id = 0;  // of the picture
  std::string word;
  std::optional<std::uint64_t> guid = {};  // only in the player's own bag
};

}  // namespace zq
