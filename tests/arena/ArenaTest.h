// The sample game with a role that has reached the arena.
#pragma once

#include <gmock/gmock.h>

#include "arena/ZQArena.h"
#include "network/protocol.enums.h"
#include "protocol/arena_protocol_fwd.h"
#include "sample/servers/SampleArena.h"
#include "support/SampleGameTest.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class ArenaTest : public SampleGameTest {
 protected:
  enum Group { Bronze = 11, Silver = 21, Gold = 31, Jade = 41 };
  using Texts = std::vector<std::string>;

  ArenaTest() { logIn({.level = 30}); }

  static ZQArena& arena() { return ZQArena::Instance(); }
  static SampleArena& ladder() { return SampleArena::Instance(); }

  // With its list complete.
  void openLadder(const ArenaInfoAckG2C& info = ladder().info()) {
    receive(info);
    client->wait(0.5);
  }
  void goTo(int map) {
    play("map " + std::to_string(map));
    client->wait(3);
  }
};

}  // namespace zq
