// The world of the sample game's server: who is where on its maps, and a small scene that other players act
// in the town.
#pragma once

#include <cstdint>

#include "common/ZQVector2.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class EnterSightNtfG2C;
struct ZQCsvMonster;

class SampleWorld final : public SampleFeature, public Singleton<SampleWorld> {
 public:
  static constexpr int kTown = 1;  // the map where players begin
  static constexpr std::int64_t kLinnet = 2001, kRook = 2002;
  static constexpr std::int64_t kMonsters = 3000;  // their ids begin after it, by table id
  static constexpr std::int64_t kNpcs = 4000;
  static constexpr std::int64_t kWolf = kMonsters + 301;

  void serve() override;
  void addLines(Terminal& terminal) override;
  // A walk that has asked for the change goes on behind it.
  void changeMap(int map, int line = 0, bool keepFind = false);
  // Where the role was left. A dungeon or an event goes on after a break, but doesn't wait for who has quit.
  void placeRole(RoleData data, bool hasQuit);
  int map() const { return _place.map; }
  // One player hunts a wolf and falls, is revived and leaves; it takes 12 seconds.
  void playHunt();
  // Where its row puts it.
  static void addMonster(EnterSightNtfG2C& sight, const ZQCsvMonster& row, std::int64_t id);

 private:
  struct Place {
    int map = kTown, line = 0;
    ZQVector2 pos = {12, 4};
  };
  void showInhabitants(int map);
  void moveTo(const ZQVector2& pos, int map);

  Place _place, _home;  // where the role is, and where it was before the dungeon or event
};

}  // namespace zq
