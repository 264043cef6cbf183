// What a button acts on can give way by itself: it runs out, ends or leaves, and something else takes its
// place. For as long as a second tap may follow the first, a touch is then still meant for what was there.
#pragma once

namespace zq {

class LateTouch {
 public:
  static constexpr double kSeconds = 0.5;

  // Something else has taken the place just now.
  void expect();
  // The player has chosen for himself since.
  void clear() { _until = 0; }
  bool isExpected() const;

 private:
  double _until = 0;
};

}  // namespace zq
