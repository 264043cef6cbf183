/*
 * reset clears the base and then returns the NPC's own fields to their initial values; afterwards
 * getNpcType answers NormalNpc, since _csv is null.
 */
#include "actor/ZQActorNpc.h"

#include "common/NotBuilt.h"
void ZQActorNpc::reset() {
  ZQActor::reset();
  _csv = nullptr;
  _taskEffect = 0;
  _talked = false;
}
void ZQActorNpc::setCsvID(int id) { NOT_BUILT; }
void ZQActorNpc::refreshProperty(bool force) { NOT_BUILT; }
void ZQActorNpc::onRemove() { NOT_BUILT; }
void ZQActorNpc::setTaskState(int state, int task) { NOT_BUILT; }
void ZQActorNpc::stopTaskEffect() { NOT_BUILT; }
void ZQActorNpc::checkShowBubble() { NOT_BUILT; }
