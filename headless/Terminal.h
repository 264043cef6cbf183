// The lines that the terminal client takes, as a table from which `help` is printed.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <tuple>
#include <vector>

#include "common/Singleton.h"

namespace zq {

// What follows a line's first word. Each read takes one word, and fails when it is missing or of another
// kind.
class Words {
 public:
  // All that is left of the line, blanks too.
  struct Rest {
    std::string text;
  };

  explicit Words(std::string_view line) : _left(line) {}
  bool ended() const { return _left.find_first_not_of(" \t\r") == _left.npos; }
  // What stands in square brackets may hold blanks.
  bool read(std::string& word);
  bool read(Rest& rest);
  bool read(int& number);
  bool read(std::int64_t& number);
  bool read(double& number);
  bool read(bool& on);  // "on" or "off"
  template <class T>
  bool read(std::optional<T>& value) {
    return ended() || read(value.emplace());
  }

 private:
  std::string_view _left;
};

class Terminal final : public Singleton<Terminal> {
 public:
  // The lines added from here on stand under this title. While `obstacle` gives a reason, they are refused.
  void beginSection(std::string title, std::function<std::string()> obstacle = nullptr);
  // The line's words are read by the kinds of the function's parameters, which are those of Words::read:
  //   add("give ITEM [COUNT]", "into the bag", [](int item, std::optional<int> count) { ... });
  // The function answers nothing, or whether it could be carried out.
  template <class Run>
  void add(std::string usage, std::string help, Run run) {
    addLine(std::move(usage), std::move(help), reader(std::function(std::move(run))));
  }
  // Nothing for a line whose first word isn't in the table.
  std::optional<bool> run(std::string_view line);
  std::string help() const;

  // For a line that can't be carried out: says why and gives false.
  bool refuse(std::string reason);
  const std::string& reason() const { return _reason; }

  void say(const std::string& text);
  // Says it, and keeps it for `expect`.
  void show(const std::string& text);
  const std::optional<std::string>& shown() const { return _shown; }
  std::function<void(const std::string& text)> output;

 private:
  // Nothing when the words don't fit.
  using Reader = std::function<std::optional<bool>(Words&)>;
  template <class Result, class... Args>
  static Reader reader(std::function<Result(Args...)> run) {
    return [run](Words& words) -> std::optional<bool> {
      std::tuple<std::decay_t<Args>...> values;
      if (!std::apply([&](auto&... value) { return (words.read(value) && ...); }, values) || !words.ended())
        return std::nullopt;
      if constexpr (std::is_void_v<Result>)
        return std::apply(run, values), true;
      else
        return std::apply(run, values);
    };
  }
  void addLine(std::string usage, std::string help, Reader run);

  struct Line {
    std::string word, usage, help;
    Reader run;
  };
  struct Section {
    std::string title;
    std::function<std::string()> obstacle;
    std::vector<Line> lines;
  };
  std::vector<Section> _sections;
  std::string _reason;
  std::optional<std::string> _shown;
};
extern template class Singleton<Terminal>;

}  // namespace zq
