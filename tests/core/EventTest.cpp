/*
 * Checks the event queue: posting only stores an event, and update delivers what was waiting. Each
 * listener adds a letter to a shared string, so one comparison shows who heard what and in which
 * order. The later tests change the lists during delivery and send an event for an actor that
 * doesn't exist.
 */
#include <gtest/gtest.h>

#include "actor/ZQActorManager.h"
#include "core/ZQEventManager.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

class EventTest : public ClientTest {
 protected:
  ZQEventManager& events = ZQEventManager::Instance();
  // Declared before the listeners, which write to it, so it is destroyed after them.
  std::string heard;
  EventListener all{[this](const ZQEvent&) { heard += 'a'; }};
  EventListener money{[this](const ZQEvent&) { heard += 'm'; }};
};

TEST_F(EventTest, AListenerHearsWhatItIsListedFor) {
  events.addEventListener(ZQEventConstants::Money, all);
  events.addEventListener(ZQEventConstants::Money, money);
  // Adding the same listener to the same list again has no effect.
  events.addEventListener(ZQEventConstants::Money, money);
  events.addListener(all);
  events.postEasyEvent(ZQEventConstants::Money);
  events.postEasyEvent(ZQEventConstants::Gold);
  events.update();
  EXPECT_EQ(heard, "aama") << "those of all events first, and everyone once for each of its lists";
  // Takes it off both lists at once, so only the m is added below.
  all.remove();
  events.postEasyEvent(ZQEventConstants::Money);
  events.update();
  EXPECT_EQ(heard, "aamam");
}

TEST_F(EventTest, ListenersPostAddAndRemoveWhileTheyHear) {
  EventListener late{[this](const ZQEvent&) { heard += 'l'; }};
  EventListener busy{[&](const ZQEvent&) {
    heard += 'b';
    events.postEasyEvent(ZQEventConstants::Money);
    // It leaves the list that is being walked, and money, next in line, must still be called.
    busy.remove();
    events.addEventListener(ZQEventConstants::Money, late);
  }};
  events.addEventListener(ZQEventConstants::Money, busy);
  events.addEventListener(ZQEventConstants::Money, money);
  events.postEasyEvent(ZQEventConstants::Money);
  events.update();
  EXPECT_EQ(heard, "bm") << "nobody is skipped, and the new event waits";
  events.update();
  // The second update delivers the event posted from inside: busy is gone, and late now hears it.
  EXPECT_EQ(heard, "bmml");
}

TEST_F(EventTest, AnActorMayBeGoneWhenItsEventIsHeard) {
  std::vector<std::pair<bool, std::int64_t>> seen;
  EventListener listener{
      [&](const ZQEvent& event) { seen.emplace_back(event.actor != nullptr, event.actorID.value_or(0)); }};
  events.addEventListener(ZQEventConstants::ActorSetHP, listener);
  ZQEvent event{ZQEventConstants::ActorSetHP};
  // No actor has this ID, so the pointer is empty while the ID still arrives.
  event.actorID = 4711;
  events.postEvent(event);
  events.update();
  EXPECT_EQ(seen, (std::vector<std::pair<bool, std::int64_t>>{{false, 4711}}));
}

}  // namespace
}  // namespace zq
