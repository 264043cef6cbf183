// All of the sample game's servers together, and the short way into their world.
#pragma once

#include <string>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class HeadlessClient;
class SampleFeature;

struct SamplePlayer {
  int level = 1;
  int profession = 1;  // EProfessionID
  int sex = 0;
  std::string name = "Heron";
};

class SampleGame final : public Singleton<SampleGame> {
 public:
  static constexpr int kTopLevel = 120;

  // They answer from now on, and the client plays online.
  void start();
  // They keep one role at a time: another that enters starts from nothing.
  void forgetRole();
  // The servers that have been started.
  const std::vector<SampleFeature*>& features() const { return _features; }
  // From launch to the main screen in the town, by the touches of a returning player. False when it got
  // stuck.
  bool logIn(HeadlessClient& client, const SamplePlayer& player = {});
  // Theirs, and each feature's.
  void addLines(HeadlessClient& client);

 private:
  std::vector<SampleFeature*> _features;
};

}  // namespace zq
