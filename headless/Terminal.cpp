/*
 * Splits a typed line into words and runs the entry of the table that its first word names. The
 * entry's reader, built in the header from a function's parameter types, calls back into
 * Words::read for its arguments. A run ends in one of three ways: carried out, refused with a
 * reason kept until the next run, or not in the table at all.
 */
#include "headless/Terminal.h"

#include <charconv>

#include "common/Log.h"
#include "common/Text.h"

namespace zq {

// The header declares this instantiation extern, so its one definition has to be here.
template class Singleton<Terminal>;

namespace {

constexpr std::string_view kBlanks = " \t\r";
constexpr std::size_t kHelpColumn = 36;

template <class Whole>
bool readWhole(Words& words, Whole& number) {
  std::string word;
  if (!words.read(word)) return false;
  const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
  // The number must use up the whole word: "12x" stops at the x and fails, as does a value too
  // large for the type.
  return error == std::errc() && end == word.data() + word.size();
}

}  // namespace

bool Words::read(std::string& word) {
  // Past this check a word is certain to follow, so the search for its first letter can't come
  // back empty.
  if (ended()) return false;
  _left.remove_prefix(_left.find_first_not_of(kBlanks));
  std::size_t end = 0;
  // A blank ends the word only outside brackets: "uilist_item/[Iron Ore]/button_buy tap" gives
  // everything up to the last slash part as one word. A bracket left open takes in the rest of the
  // line.
  for (int depth = 0; end < _left.size() && (depth > 0 || kBlanks.find(_left[end]) == kBlanks.npos); ++end)
    depth += (_left[end] == '[') - (_left[end] == ']');
  word = _left.substr(0, end);
  _left.remove_prefix(end);
  return true;
}

bool Words::read(Rest& rest) {
  rest.text = trim(std::exchange(_left, {}));
  return !rest.text.empty();
}

bool Words::read(int& number) { return readWhole(*this, number); }
bool Words::read(std::int64_t& number) { return readWhole(*this, number); }

bool Words::read(double& number) {
  std::string word;
  const auto value = read(word) ? toNumber(word) : std::nullopt;
  number = value.value_or(0);
  return value && std::isfinite(number);
}

bool Words::read(bool& on) {
  std::string word;
  // The result isn't needed: a missing word stays empty, which is neither "on" nor "off".
  read(word);
  on = word == "on";
  return on || word == "off";
}

void Terminal::beginSection(std::string title, std::function<std::string()> obstacle) {
  _sections.push_back({std::move(title), std::move(obstacle), {}});
}

void Terminal::addLine(std::string usage, std::string help, Reader run) {
  // The first word of the usage is the key: "give ITEM [COUNT]" is found as "give". A key taken in
  // another section is refused too, and the earlier line stays.
  const std::string word = usage.substr(0, usage.find(' '));
  for (const Section& section : _sections)
    if (std::ranges::count(section.lines, word, &Line::word))
      return printError("terminal: the line %s is already among those of %s", word, section.title);
  // Lines added before a section was begun get one with an empty title.
  if (_sections.empty()) beginSection({});
  _sections.back().lines.push_back({word, std::move(usage), std::move(help), std::move(run)});
}

std::optional<bool> Terminal::run(std::string_view text) {
  _reason.clear();
  Words words(text);
  std::string word;
  if (!words.read(word) || word.starts_with('#')) return true;
  for (const Section& section : _sections) {
    const auto line = std::ranges::find(section.lines, word, &Line::word);
    if (line == section.lines.end()) continue;
    // The obstacle is asked anew on each run, before the arguments are read, so a line can be
    // refused now and taken later.
    if (section.obstacle)
      if (std::string obstacle = section.obstacle(); !obstacle.empty()) return refuse(std::move(obstacle));
    const std::optional<bool> done = line->run(words);
    // No value from the reader means that the words didn't fit, and the usage becomes the reason.
    return done ? *done : refuse("it is written: " + line->usage);
  }
  return std::nullopt;
}

std::string Terminal::help() const {
  std::string text;
  for (const Section& section : _sections) {
    if (section.lines.empty()) continue;
    text += section.title + ":\n";
    for (const Line& line : section.lines) {
      std::string usage = "  " + line.usage + "  ";
      // Short usages are padded to the help column; longer ones keep their full length instead of
      // being cut.
      usage.resize(std::max(usage.size(), kHelpColumn), ' ');
      text += usage + line.help + "\n";
    }
  }
  return text + "Anything else goes to the debug console.\n";
}

bool Terminal::refuse(std::string reason) {
  _reason = std::move(reason);
  return false;
}

void Terminal::say(const std::string& text) {
  if (output) output(text);
}

void Terminal::show(const std::string& text) {
  _shown = text;
  say(text);
}

}  // namespace zq
