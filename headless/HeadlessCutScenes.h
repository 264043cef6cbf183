// Cut scenes without a picture: each prepares, plays, fades out and finishes. Their actors are counted, so
// that a leak shows.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

#include "common/Singleton.h"
#include "headless/HeadlessActors.h"

namespace zq {

class HeadlessCutScenes final : public Singleton<HeadlessCutScenes> {
 public:
  void play(const std::string& name);
  void skip();

  std::string playing;  // empty when none does
  double length = 4;    // seconds
  std::map<std::int64_t, std::unique_ptr<HeadlessActor>> actors;
  std::map<std::int64_t, int> sexes;

 private:
  void start();
  void finish();
  int _play = 0;  // what an earlier one still has to report is ignored
};

}  // namespace zq
