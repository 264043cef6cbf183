/*
 * Cuts, searches, converts and measures UTF-8 text without regard to the device's language.
 * Functions that count characters step from lead byte to lead byte with characterBytes, while
 * searching and trimming work on plain bytes. Malformed text is not rejected: a step may pass the
 * end, and substr then cuts at what is there.
 */
#include "common/Text.h"

#include <charconv>
#include <climits>
#include <sstream>

#include "common/lineBreaks.h"

namespace zq {
namespace {

// The lead byte tells the length of the character. A stray continuation byte (128 to 191) counts
// as one, so the loops built on this always move forward.
std::size_t characterBytes(unsigned char lead) {
  if (lead < 192) return 1;
  if (lead < 224) return 2;
  if (lead < 240) return 3;
  if (lead < 248) return 4;
  return lead < 252 ? 5 : 6;
}

constexpr std::string_view kSpaces = " \t\n\r\v\f";

}  // namespace

bool isNullorEmpty(std::string_view text) {
  // Setting bit 32 turns an ASCII capital into its small letter: 'N' is 78 and becomes 110, 'n'.
  return text.empty() || (text.size() == 4 && (text[0] | 32) == 'n' && (text[1] | 32) == 'u' &&
                          (text[2] | 32) == 'l' && (text[3] | 32) == 'l');
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
  std::vector<std::string> pieces;
  if (isNullorEmpty(text) || isNullorEmpty(separator)) return pieces;
  std::size_t start = 0;
  for (std::size_t at; (at = text.find(separator, start)) != std::string_view::npos;
       start = at + separator.size())
    pieces.emplace_back(text.substr(start, at - start));
  // What follows the last separator is a piece even when empty: "a,,b" gives "a", "", "b", and
  // "a," gives "a", "".
  pieces.emplace_back(text.substr(start));
  return pieces;
}

std::string trim(std::string_view text) {
  const auto first = text.find_first_not_of(kSpaces);
  if (first == std::string_view::npos) return {};
  return std::string(text.substr(first, text.find_last_not_of(kSpaces) - first + 1));
}

std::string replace(std::string_view text, std::string_view find, std::string_view replacement) {
  std::string result;
  std::size_t start = 0;
  // An empty search text matches around every character: "ab" with "-" becomes "-a-b-". Without
  // this branch the loop below would find it at the same place forever.
  if (find.empty()) {
    while (start < text.size()) {
      const std::size_t bytes = characterBytes(static_cast<unsigned char>(text[start]));
      result.append(replacement).append(text.substr(start, bytes));
      start += bytes;
    }
    return result.append(replacement);
  }
  // The search goes on behind the match in the original text, so replacements are never searched:
  // "aaa" with "aa" to "b" gives "ba".
  for (std::size_t at; (at = text.find(find, start)) != std::string_view::npos; start = at + find.size())
    result.append(text.substr(start, at - start)).append(replacement);
  return result.append(text.substr(start));
}

std::optional<double> toNumber(std::string_view text) {
  const std::string plain = trim(text);
  std::int64_t whole = 0;
  const char* end = plain.data() + plain.size();
  // Whole numbers within 64 bits end here. A leading '+' isn't accepted by from_chars and goes on
  // to the stream.
  if (const auto read = std::from_chars(plain.data(), end, whole); read.ec == std::errc() && read.ptr == end)
    return static_cast<double>(whole);
  // The phones' library has no from_chars for fractions, and strtod would follow the device's language.
  if (plain.find_first_not_of("0123456789+-.eE") != std::string::npos) return std::nullopt;
  std::istringstream stream(plain);
  stream.imbue(std::locale::classic());
  double value = 0;
  // The stream must have reached the end: "1.5-2" reads as 1.5 with a rest, and so gives nothing.
  return stream >> value && stream.eof() ? std::optional(value) : std::nullopt;
}

std::optional<int> toInteger(std::string_view text) {
  const auto value = toNumber(text);
  // Checked before the cast, which is undefined beyond int. A fraction is dropped towards zero:
  // "-3.9" gives -3.
  if (!value || *value < INT_MIN || *value > INT_MAX) return std::nullopt;
  return static_cast<int>(*value);
}

std::string toLower(std::string_view text) {
  std::string result(text);
  for (char& c : result)
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + 32);
  return result;
}

std::string toUpper(std::string_view text) {
  std::string result(text);
  for (char& c : result)
    if (c >= 'a' && c <= 'z') c = static_cast<char>(c - 32);
  return result;
}

int utf8len(std::string_view text) {
  int count = 0;
  for (std::size_t at = 0; at < text.size(); at += characterBytes(static_cast<unsigned char>(text[at])))
    ++count;
  return count;
}

std::string subUtf8(std::string_view text, int first, int count) {
  std::size_t start = 0;
  for (int i = 1; i < first && start < text.size(); ++i)
    start += characterBytes(static_cast<unsigned char>(text[start]));
  // A start below 1 or behind the last character gives an empty text. For "añb", 2, 1 the start is
  // byte 1 and the end byte 3, which is "ñ".
  if (first < 1 || start >= text.size()) return {};
  std::size_t end = start;
  for (int i = 0; i < count && end < text.size(); ++i)
    end += characterBytes(static_cast<unsigned char>(text[end]));
  return std::string(text.substr(start, end - start));
}

// Measures the whole name while collecting a head that stops growing once cutWidth is reached.
// With limits 5 and 3, "abcdef" is 6 wide and becomes "abc...", while "abcde" stays whole. A
// double-width character may carry the head one past cutWidth.
std::string shortName(std::string_view text, int maxWidth, int cutWidth) {
  int width = 0;
  std::string head;
  bool cutReached = false;
  for (std::size_t at = 0; at < text.size();) {
    const auto lead = static_cast<unsigned char>(text[at]);
    // Bytes that start no character take no room and don't appear in the shortened name.
    if (lead == 0 || (lead >= 128 && lead < 192) || lead >= 248) {
      ++at;
      continue;
    }
    const std::size_t bytes = characterBytes(lead);
    width += bytes == 1 ? 1 : 2;
    if (!cutReached) head.append(text.substr(at, bytes));
    cutReached |= width >= cutWidth;
    at += bytes;
  }
  return width <= maxWidth ? std::string(text) : head + "...";
}

std::string defuse(std::string_view words, LineBreaks lineBreaks) {
  std::string result;
  // Going byte by byte leaves longer characters whole, since all their bytes are 128 or more.
  // Control characters become spaces.
  for (const char c : words) {
    if (c == '<' || c == '>')
      result += c == '<' ? "\xEF\xBC\x9C" : "\xEF\xBC\x9E";  // their full-width twins
    else if (c == '\n' && lineBreaks == LineBreaks::Keep)
      result += c;
    else
      result += static_cast<unsigned char>(c) < ' ' ? ' ' : c;
  }
  // These are matched as whole strings, which the loop over single bytes can't do.
  if (lineBreaks == LineBreaks::Drop)
    for (const std::string_view lineBreak : kUnicodeLineBreaks) result = replace(result, lineBreak, " ");
  return result;
}

// Halves go up for negative values too: 2.5 gives 3 and -2.5 gives -2.
double roundHalfUp(double value) { return std::floor(value + 0.5); }

}  // namespace zq
