/*
 * Passes changes to the scene's objects on to the host, which holds their state; nothing is stored
 * here. Objects and chunks are addressed by name, channels, ladders and carriers by number.
 * changeObject is the way in for data that gives the kind of change as a number and its value as
 * text, and it ends in the same methods that other code calls directly. Calls about actors look
 * the actor up by id first and do nothing when it isn't found. The host's own reports, of a closed
 * channel or a fall, can bring an actor back in a fight that the client runs.
 */
#include "world/ZQVoxelManager.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Scene.h"
#include "host/Voxel.h"

namespace zq {
namespace {
constexpr double kBreakConstant = 5;
constexpr int kBalloonBack = 2;

// Only where the client runs the fight does it bring actors back itself.
void bringBack(std::int64_t id) {
  // The lookup may fail, as the host reports by id and the actor may be gone by then.
  ZQActor* actor = findActor(id);
  if (actor && ZQEctypeManager::Instance().isSingle()) actor->balloonBack(kBalloonBack);
}
}  // namespace

void ZQVoxelManager::changeMaterial(const std::string& object, const std::string& material, bool a, bool b) {
  CS_ChangeObjectMaterial(object, material, a, b);
}
void ZQVoxelManager::changeChunkMaterial(const std::string& chunk, const std::string& material, bool a,
                                         bool b) {
  CS_ChangeChunkMaterial(chunk, material, a, b);
}
void ZQVoxelManager::changeAction(const std::string& object, const std::string& action) {
  CS_ChangeObjectAction(object, action);
}
int ZQVoxelManager::changeEffect(const std::string& object, int effect) {
  return CS_ChangeObjectEffect(object, effect);
}
void ZQVoxelManager::changeModel(const std::string& object, const std::string& model) {
  CS_ChangeObjectModel(object, model);
}
void ZQVoxelManager::breakObject(const std::string& object, double value) { CS_BreakObject(object, value); }
void ZQVoxelManager::breakObjectsInArea(const std::string& what, const ZQVector2& start, const ZQVector2& end,
                                        double number, double a, double b, double c) {
  // The break constant is the same for every area; callers choose only the number and the three
  // values after it.
  CS_BreakObjectInArea(what, start, end, number, kBreakConstant, a, b, c);
}

void ZQVoxelManager::changeObject(const std::string& object, int kind, const std::string& value) {
  // Data may leave the object out; an empty name asks for no change.
  if (object.empty()) return;
  // A kind that isn't listed falls through and changes nothing.
  switch (kind) {
    case EChangeVoxelType::Material:
      return changeMaterial(object, value);
    case EChangeVoxelType::Action:
      return changeAction(object, value);
    case EChangeVoxelType::Effect:
      // The value is text for every kind, but effects go by number: "12" gives 12, and text that
      // is no number gives 0.
      changeEffect(object, toInteger(value).value_or(0));
      return;
    case EChangeVoxelType::Model:
      return changeModel(object, value);
    case EChangeVoxelType::Break:
      // The text plays no part in a break, which takes the default value of 0.
      return breakObject(object);
  }
}

bool ZQVoxelManager::isInVoexl(const std::string& object, double x, double y) {
  return CS_IsInVoxel(object, x, y);
}
bool ZQVoxelManager::isPosSafe(const ZQVector2& pos) { return CS_IsPosSafe(pos.fX, pos.fY); }

void ZQVoxelManager::setChannelOpen(int channel, bool open) { CS_ChannelSetOpen(channel, open); }
void ZQVoxelManager::playChannelOpen(int channel, bool open) { CS_ChannelPlayOpen(channel, open); }
bool ZQVoxelManager::isChannelOpen(int channel) { return CS_IsChannelOpen(channel); }
void ZQVoxelManager::setLadderOpen(int ladder, bool open) {
  // Ladder 0 is passed over here, once for all callers, so ZQSceneManager can hand on the ids of
  // its messages unchecked.
  if (ladder != 0) CS_LadderSetOpen(ladder, open);
}
void ZQVoxelManager::setCarrierOpen(int carrier, bool run) { CS_CarrierSetOpen(carrier, run); }
void ZQVoxelManager::setCarrierTime(int carrier, double seconds) { CS_CarrierSetTime(carrier, seconds); }

void ZQVoxelManager::doEnter(const std::string& object, bool a, bool b) { CS_VoxelDoEnter(object, a, b); }
void ZQVoxelManager::doLeave(const std::string& object, bool a, bool b) { CS_VoxelDoLeave(object, a, b); }
void ZQVoxelManager::doChunkChildrenEnter(const std::string& chunk, bool a, bool b) {
  CS_ChunkChildrenDoEnter(chunk, a, b);
}
void ZQVoxelManager::doChunkChildrenLeave(const std::string& chunk, bool a, bool b) {
  CS_ChunkChildrenDoLeave(chunk, a, b);
}
void ZQVoxelManager::setActive(const std::string& object, bool active) { CS_VoxelSetActive(object, active); }
void ZQVoxelManager::setShow(const std::string& object, bool show, bool third) {
  CS_VoxelSetShow(object, show, third);
}
void ZQVoxelManager::playAnimation(const std::string& object, const std::string& name) {
  CS_VoxelPlayAnimation(object, name, 0);
}
void ZQVoxelManager::setViewAutoWork(const std::string& object, bool work) {
  CS_VoxelViewAutoWork(object, work);
}

// The answer tells whether the actor was found, not whether raising the object succeeded.
// putDownObject answers the same way.
bool ZQVoxelManager::raiseObject(int object, std::int64_t id) {
  ZQActor* actor = findActor(id);
  if (actor) actor->raiseObject(object);
  return actor != nullptr;
}

bool ZQVoxelManager::putDownObject(std::int64_t id, double x, double y) {
  ZQActor* actor = findActor(id);
  if (actor) actor->putDownObject(x, y);
  return actor != nullptr;
}

void ZQVoxelManager::onChannelClosed(std::int64_t actor, int function) {
  // Other functions of a channel have no effect on the actor; a fall, in contrast, brings it back
  // without any such condition.
  if (function == EVoxelChannelFunction::Crash) bringBack(actor);
}

void ZQVoxelManager::onFallOut(std::int64_t actor) { bringBack(actor); }

}  // namespace zq
