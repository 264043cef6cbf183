/*
 * Common ground for the relation tests: it logs a role in and offers short ways to send a message
 * from the server, play UI steps, set a relation and read the last request as text. The helpers
 * that change something wait afterwards, so that a test can compare results right away.
 */
#pragma once

#include "common/Text.h"
#include "network/protocol.enums.h"
#include "relation/ZQFriend.h"
#include "sample/servers/SampleRelation.h"
#include "support/SampleGameTest.h"

namespace zq {

class RelationTest : public SampleGameTest {
 protected:
  using Texts = std::vector<std::string>;
  static constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
  // Next to kFar + 1 it shows whether ids keep their 64 bits: at this size neighbouring doubles
  // are 256 apart, and both would become the same number.
  static constexpr std::int64_t kFar = std::int64_t{1} << 60 | 1;  // no double holds it
  static constexpr int kFriend = ERelationType::eRelationFriend, kBlack = ERelationType::eRelationBlackList;
  static constexpr int kRefused = 1000;

  void SetUp() override { logIn({.level = 30}); }
  static ZQFriend& friends() { return ZQFriend::Instance(); }

  void hear(const Record& message) {
    server().send(message);
    settle();
  }
  // The added 0.2 seconds give the steps time to take effect. Tests that need to see the state in
  // between call play instead.
  void act(const std::string& lines, Place place = Place::current()) { play(lines + "\nwait 0.2", place); }
  void relate(std::int64_t player, int relation, int degree = 0) {
    SampleRelation::Instance().relate(player, relation, degree);
    settle();
  }
  // The last of a kind that was sent, on one line; empty when there was none.
  template <class Request>
  static std::string last() {
    const auto all = sent<Request>();
    return all.empty() ? "" : oneLine(all.back());
  }
  // Makes messages comparable with a one-line literal. Nested fields are indented, so the loop
  // shortens runs of spaces until no two are left side by side.
  static std::string oneLine(const Record& record) {
    std::string text = replace(record.debugText(), "\n", " ");
    while (text.find("  ") != text.npos) text = replace(text, "  ", " ");
    return trim(text);
  }
};

}  // namespace zq
