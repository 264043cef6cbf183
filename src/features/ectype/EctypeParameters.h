// The values of a condition or a result of the flow: "3;4.5;gate", read once. They count from 1, as the
// designers do. One that is missing reads "0", and one that is no number has the number 0.
#pragma once

#include <string>
#include <vector>

namespace zq {

class EctypeParameters {
 public:
  EctypeParameters() = default;
  explicit EctypeParameters(const std::string& text, std::string_view separator = ";");

  const std::string& all() const { return _all; }
  const std::string& text(int n) const { return at(n).text; }
  double number(int n) const { return at(n).number; }
  int whole(int n) const { return at(n).whole; }
  bool flag(int n) const { return text(n) == "1"; }
  // A value that holds several of its own: "10,20".
  EctypeParameters parts(int n) const { return EctypeParameters(text(n), ","); }

 private:
  struct Value {
    std::string text;
    double number;
    int whole;
  };
  const Value& at(int n) const;

  std::string _all;
  std::vector<Value> _values;
};

}  // namespace zq
