// The world of the sample game's server: who is where on its maps, and a small scene that other players act
// in the town.
#pragma once

#include <cstdint>
#include <string>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

class SampleWorld final : public Singleton<SampleWorld> {
 public:
  static constexpr int kTown = 1;  // the map where players begin
  static constexpr std::int64_t kLinnet = 2001, kRook = 2002;
  static constexpr std::int64_t kMonsters = 3000;  // their ids begin after it, by table id
  static constexpr std::int64_t kWolf = kMonsters + 301;

  // Answers the player's requests from now on.
  void start();
  void changeMap(int map, int line = 0);
  // One player hunts a wolf and falls, is revived and leaves; it takes 12 seconds.
  void playHunt();
  // Who is in sight, a line each, as the client knows them, and what the host still shows and plays.
  static std::string describe();

 private:
  void showInhabitants(int map);
};
