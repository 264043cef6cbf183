// The sample game, and a short way into its houses and courtyards.
#pragma once

#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "headless/HeadlessEditObjects.h"
#include "manor/ZQManor.h"
#include "manor/manor.enums.h"
#include "protocol/manor_protocol_fwd.h"
#include "protocol/other_define_fwd.h"
#include "sample/servers/SampleManor.h"
#include "sample/servers/SampleWorld.h"
#include "support/SampleGameTest.h"
#include "world/ZQSceneManager.h"

namespace zq {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;
using testing::UnorderedElementsAre;

// The usual order is to log in, change the map, wait for it and then stand somewhere. The manager,
// the host and the servers are singletons, so helpers and tests work on the same state.
class ManorTest : public SampleGameTest {
 protected:
  // Names without a number count on from the one before, so Screen is 21002 and Villa 21302. A new
  // name in the middle would shift those after it.
  enum Item {
    Table = 411,
    Chair = 21001,
    Screen,
    Hearth,
    Lantern,
    Planks = 21101,
    Tiles,
    Clay = 21201,
    Panels,
    Cottage = 21301,
    Villa,
    Mansion
  };
  enum Courtyard { Plum = 1, Pear };

  static ZQManor& manor() { return ZQManor::Instance(); }
  static SampleManor& manorServer() { return SampleManor::Instance(); }
  static HeadlessEditObjects& host() { return HeadlessEditObjects::Instance(); }

  // The first settling lets the map change begin. Without it bLoadFinished could still be true
  // from the old map and end the wait at once. The last one lets through what follows the loading.
  void awaitMap() {
    settle();
    ASSERT_TRUE(client->waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; }));
    settle();
  }
  void visit(std::int64_t owner) {
    manor().reqEnter(owner);
    awaitMap();
  }
  void goHome() {
    logIn({.level = 35});
    visit(role().id);
  }
  void goToLane() {
    logIn({.level = 35});
    SampleWorld::Instance().changeMap(SampleManor::kLane);
    awaitMap();
  }
  void standAt(double x, double y) {
    ZQActorMain::Instance().syncPos({x, y});
    settle();
  }
  // The server keeps these requests to itself from now on.
  template <class... Requests>
  static void silence() {
    (server().on<Requests>([](const Requests&) {}), ...);
  }

  // What the host shows: "model x,y dir".
  static std::vector<std::string> models(std::string_view prefix = {}) {
    // An empty prefix fits every model. Trials in the hand are listed too, not just what is built.
    std::vector<std::string> list;
    for (const auto& [id, object] : host().objects)
      if (object.model.starts_with(prefix))
        list.push_back(formatText("%s %d,%d %d", object.model, object.x, object.y, object.dir));
    return list;
  }
  // The record is passed by value, yet the fields land in the message it was taken from, as
  // putAnswer needs.
  static void write(DecorationData record, const Decoration& decoration) {
    record.set_decorationid(decoration.decorationid);
    record.set_posx(decoration.posx);
    record.set_posy(decoration.posy);
    record.set_dir(decoration.dir);
    record.set_guid(decoration.guid);
  }
  static ManorPutDecorationAckG2C putAnswer(const Decoration& decoration) {
    ManorPutDecorationAckG2C ack;
    write(ack.mutable_deco(), decoration);
    return ack;
  }
  // Works for any answer that has a result. A code of 0 stands for success, so it makes no
  // refusal.
  template <class Answer>
  static Answer refusal(int code = 3) {
    Answer ack;
    ack.set_result(code);
    return ack;
  }
};

}  // namespace zq
