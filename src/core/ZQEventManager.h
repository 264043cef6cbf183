// Announcements between features: posted now, dispatched once a frame. What a listener posts waits for the
// next frame. An event names its actor by id; listeners get the actor that has the id at that moment, if any.
// What knows actors stands in features/actor/ZQEventManagerActors.cpp.
#pragma once

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <vector>

#include "common/Listener.h"
#include "common/Singleton.h"
#include "core/core.enums.h"

namespace zq {

class ZQActor;

struct ZQEvent {
  int eEventConstants = ZQEventConstants::NONE;
  ZQActor* actor = nullptr;
  std::optional<std::int64_t> actorID;
  std::optional<int> attrType;  // of ECharAttr, for ActorSetAttr
};
extern template class Listener<const ZQEvent&>;
extern template class ListenerList<const ZQEvent&>;
using EventListener = Listener<const ZQEvent&>;

class ZQEventManager final : public Singleton<ZQEventManager> {
 public:
  void addListener(EventListener& listener) { _listListeners.add(listener); }
  void addEventListener(int event, EventListener& listener) { _dicEventListeners[event].add(listener); }

  void postEvent(const ZQEvent& event) { _listCurEvent.push_back(event); }
  void postEasyEvent(int event) { postEvent({event}); }
  void postActorEvent(int event, const ZQActor& actor);
  void postActorAttrEvent(const ZQActor& actor, int attribute);
  // Nothing happens without an actor.
  void onActorUpdateFaction(const ZQActor* actor);
  void onActorUpdateHornaryTitle(const ZQActor* actor);
  void onActorUpdateLeagueTitle(const ZQActor* actor);
  void onActorUpdateSpouse(const ZQActor* actor);

  void boardcastEvent(const ZQEvent& event);
  void update();

 private:
  ListenerList<const ZQEvent&> _listListeners;
  std::unordered_map<int, ListenerList<const ZQEvent&>> _dicEventListeners;
  std::vector<ZQEvent> _listCurEvent;
  std::vector<ZQEvent> _dispatched;
};
extern template class Singleton<ZQEventManager>;

}  // namespace zq
