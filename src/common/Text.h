// Text helpers that know UTF-8.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zq {

// Empty, or the word null in any letter case.
bool isNullorEmpty(std::string_view text);
// The pieces between separators, empty ones included; nothing for a null or empty text.
std::vector<std::string> split(std::string_view text, std::string_view separator);
std::string trim(std::string_view text);
std::string replace(std::string_view text, std::string_view find, std::string_view replacement);
// ASCII letters only, whatever the device's language: for names of code and of files.
std::string toLower(std::string_view text);
std::string toUpper(std::string_view text);
// A whole text that reads as a decimal number.
std::optional<double> toNumber(std::string_view text);
// The same cut to a whole number within the range of int.
std::optional<int> toInteger(std::string_view text);

int utf8len(std::string_view text);
// `count` characters from character `first` (counting from 1); all the rest without a count.
std::string subUtf8(std::string_view text, int first, int count);
// The text cut to a display width, with "..." behind it; characters beyond ASCII count double.
std::string shortName(std::string_view text, int maxWidth, int cutWidth);

// Another player's words, fit for a label or a chat line: both show markup, in which links are live. For
// display only, and before a colour is put around them.
enum class LineBreaks { Drop, Keep };
std::string defuse(std::string_view words, LineBreaks lineBreaks = LineBreaks::Drop);

// To the nearest whole number, halves upwards.
double roundHalfUp(double value);

}  // namespace zq
