// The sample game with a role that has reached the arena.
#pragma once

#include <gmock/gmock.h>

#include "arena/ZQArena.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleArena.h"
#include "support/SampleGameTest.h"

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

  void receive(const Record& message) {
    server().send(message);
    settle();
  }
  // With its list complete.
  void openLadder(const ArenaInfoAckG2C& info = ladder().info()) {
    receive(info);
    client->wait(0.5);
  }
  void goTo(int map) {
    play("map " + std::to_string(map));
    client->wait(3);
  }

  static std::string text(const std::string& dialog, const std::string& path,
                          Place place = Place::current()) {
    return control(dialog, path, place).GetText();
  }
  // A child's text in each row of a list.
  static Texts column(const std::string& dialog, const std::string& list, const std::string& child) {
    Texts texts;
    for (const auto& row : control(dialog, list).items()) texts.push_back(row->child(child)->GetText());
    return texts;
  }
};
