// The daily questions of the sample game: the same three each day. Linnet answers a call for help, and has a
// question of her own.
#pragma once

#include <cstdint>

#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleQuestions final : public SampleFeature, public Singleton<SampleQuestions> {
 public:
  static constexpr int kRounds = 3, kHelps = 1;

  void serve() override;
  void addLines(Terminal& terminal) override;
  // The server opens their dialog.
  void open() const;
  // The player's call for help has reached the league.
  void help();

 private:
  void judge(int question, int answer);

  int _round = 1, _helps = 0;
  std::uint32_t _record = 0;
  bool _asked = false, _fetched = false;
};

}  // namespace zq
