// Events about actors.
#include "actor/ZQActor.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "chat/ZQChat.h"
#include "core/ZQEventManager.h"

namespace zq {

void ZQEventManager::postActorEvent(int event, const ZQActor& actor) {
  // The event carries the id and no pointer, since the actor may be gone before the event is told.
  // boardcastEvent looks it up then.
  postEvent({event, nullptr, actor.getID()});
}

void ZQEventManager::postActorAttrEvent(const ZQActor& actor, int attribute) {
  postEvent({ZQEventConstants::ActorSetAttr, nullptr, actor.getID(), attribute});
}

void ZQEventManager::onActorUpdateFaction(const ZQActor* actor) {
  if (!actor) return;
  postActorEvent(ZQEventConstants::ActorUpdateFaction, *actor);
  // Selected anew, the target is marked as the friend or foe that it is now.
  ZQActorMain& main = ZQActorMain::Instance();
  if (main.getSelectActorID() == actor->getID()) {
    // Cleared first, so that setting the same id again is a change of selection.
    main.setSelectActorID(0);
    main.setSelectActorID(actor->getID());
  }
  if (actor->isMain()) ZQChat::refreshChannels();
}

void ZQEventManager::onActorUpdateHornaryTitle(const ZQActor* actor) {
  if (actor) postActorEvent(ZQEventConstants::ActorUpdateHornaryTitle, *actor);
}

void ZQEventManager::onActorUpdateLeagueTitle(const ZQActor* actor) {
  // Goes out under the League event, on which the heads renew their league line.
  if (actor) postActorEvent(ZQEventConstants::League, *actor);
}

void ZQEventManager::onActorUpdateSpouse(const ZQActor* actor) {
  if (actor) postActorEvent(ZQEventConstants::Spouse, *actor);
}

void ZQEventManager::boardcastEvent(const ZQEvent& event) {
  ZQEvent told = event;
  // Done on a copy, at the moment of telling, so listeners get the actor as it is now. They must
  // be ready for a null one.
  if (told.actorID) told.actor = findActor(*told.actorID);
  // Listeners to everything hear it before those of this one event.
  _listListeners.call(told);
  if (const auto at = _dicEventListeners.find(told.eEventConstants); at != _dicEventListeners.end())
    at->second.call(told);
}

}  // namespace zq
