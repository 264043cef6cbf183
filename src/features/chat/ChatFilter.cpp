#include "chat/ChatFilter.h"

#include <algorithm>
#include <cctype>
#include <optional>
#include <vector>

#include "chat/LinkAddress.h"
#include "common/Text.h"
#include "common/lineBreaks.h"
#include "core/ZQGameString.h"
#include "world/ZQCsvWorldMap.h"

namespace zq {
namespace {

// In bytes, markup included.
constexpr std::size_t kLongestLine = 1024, kLongestLabel = 192;
constexpr std::string_view kColor = "<color=#", kColorEnd = "</color>", kLink = "<a href=", kLinkEnd = "</a>";

struct LinkKind {
  std::string_view name;
  int fields;
};
constexpr LinkKind kPlayersLinks[] = {{"item", 2}, {"pet", 2},      {"task", 2},       {"map", 6},
                                      {"join", 1}, {"praytask", 2}, {"dayquestion", 3}};

std::string_view cut(std::string_view text, std::size_t bytes) {
  if (text.size() <= bytes) return text;
  while (bytes > 0 && (text[bytes] & 0xC0) == 0x80) --bytes;
  return text.substr(0, bytes);
}

void appendPlain(std::string& line, std::string_view text) {
  for (const char c : text) line += c == '<' || c == '>' || static_cast<unsigned char>(c) < ' ' ? '*' : c;
}

// Under a transparent one a link could be touched, but not seen.
bool isOpaqueColor(std::string_view digits) {
  return (digits.size() == 6 || digits.size() == 8) &&
         std::ranges::all_of(digits, [](unsigned char c) { return std::isxdigit(c); }) &&
         digits.find_first_not_of("Ff", 6) == digits.npos;
}

bool isPlayersLink(std::string_view url) {
  const LinkAddress address(url);
  const auto kind = std::ranges::find(kPlayersLinks, address.kind(), &LinkKind::name);
  if (kind == std::end(kPlayersLinks) || address.fieldCount() != kind->fields) return false;
  return address.hasOnlyNumbers() && (kind->name != "map" || address.place());
}

// These two act at a touch, without showing anything first: they say what they do, whatever the sender wrote.
std::optional<std::string> fixedLabel(std::string_view url) {
  const LinkAddress address(url);
  if (address.kind() == "join") return gameText("uichat_joinlink");
  if (address.kind() != "map") return std::nullopt;
  const LinkAddress::Place place = *address.place();
  return gameText("chat_maplink", place.map->strMapName, place.pos.fX, place.pos.fY);
}

// What stands between the beginning of a tag and its ">", when the text begins with one.
std::optional<std::string_view> tagValue(std::string_view text, std::string_view beginning) {
  if (!text.starts_with(beginning)) return std::nullopt;
  const std::size_t end = text.find_first_of("<>", beginning.size());
  if (end == text.npos || text[end] != '>') return std::nullopt;
  return text.substr(beginning.size(), end - beginning.size());
}

// An opening tag is written as plain text, and becomes a tag when its end is met.
class LineFilter {
 public:
  std::string run(std::string_view text) {
    while (!text.empty()) text.remove_prefix(take(text));
    return std::move(_line);
  }

 private:
  struct OpenTag {
    std::size_t at;
    std::string_view tag;
    std::optional<std::string_view> url;  // of a link
  };

  std::size_t take(std::string_view text) {
    if (const auto color = tagValue(text, kColor); color && isOpaqueColor(*color))
      return open(text.substr(0, kColor.size() + color->size() + 1), std::nullopt);
    if (const auto url = tagValue(text, kLink); url && !isInLink())
      return open(text.substr(0, kLink.size() + url->size() + 1), url);
    if (!_open.empty() && text.starts_with(_open.back().url ? kLinkEnd : kColorEnd)) return close();
    const std::string_view plain = text.substr(0, text.find('<', 1));
    appendPlain(_line, plain);
    return plain.size();
  }

  bool isInLink() const {
    return std::ranges::any_of(_open, [](const OpenTag& tag) { return tag.url.has_value(); });
  }

  std::size_t open(std::string_view tag, std::optional<std::string_view> url) {
    _open.push_back({_line.size(), tag, url});
    appendPlain(_line, tag);
    return tag.size();
  }

  std::size_t close() {
    const auto [at, tag, url] = _open.back();
    _open.pop_back();
    const std::string_view end = url ? kLinkEnd : kColorEnd;
    if (url && !isPlayersLink(*url)) {
      _line.erase(at, tag.size());
      return end.size();
    }
    _line.replace(at, tag.size(), tag);
    if (const auto label = url ? fixedLabel(*url) : std::nullopt)
      _line.replace(at + tag.size(), _line.npos, *label);
    _line += end;
    return end.size();
  }

  std::string _line;
  std::vector<OpenTag> _open;
};

}  // namespace

std::string filterChatLine(std::string_view text) {
  std::string line = LineFilter().run(cut(text, kLongestLine));
  // Only now: a link that was dropped may have stood between the bytes of one.
  for (const std::string_view lineBreak : kUnicodeLineBreaks) line = replace(line, lineBreak, "*");
  return line;
}

std::string filterChatLabel(std::string_view text) { return defuse(cut(text, kLongestLabel)); }

}  // namespace zq
