// A microphone that hears what it is told to, and a speaker that remembers. A recording is a file of its
// words.
#pragma once

#include <string>

#include "common/Singleton.h"

namespace zq {

class HeadlessVoice final : public Singleton<HeadlessVoice> {
 public:
  std::string speech = "Hello";  // what the player says next
  bool broken = false;

  std::string recording, playing;  // their files; empty for none
  double recordingSince = 0;
  bool muted = false;
  double volume = 1;
};

}  // namespace zq
