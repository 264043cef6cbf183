// The blind date of the sample game. Whoever is asked for, it is Linnet who comes, and she is always willing.
#pragma once

#include <functional>
#include <optional>

#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleBlindDate final : public SampleFeature, public Singleton<SampleBlindDate> {
 public:
  static constexpr int kArea = 1;

  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override { ++_serial; }
  // Linnet comes into sight there, or moves there.
  static void placeLinnet(double x, double y);

 private:
  // The status is of EBlindDateStatus, the action of EBlindDateAction.
  void report(int status, std::optional<int> action = std::nullopt);
  // Unless something else is reported first.
  void later(double seconds, std::function<void()> step);

  int _role = 0;
  bool _partnerKnown = false;
  int _serial = 0;
};

}  // namespace zq
