// The objects of the scene that change while the game runs: their looks, channels, ladders and carriers. Most
// of it is the host's; the defaults are those of the dungeon data.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

namespace zq {

class SnapShotMoveObjData;

class ZQVoxelManager final : public Singleton<ZQVoxelManager> {
 public:
  void changeMaterial(const std::string& object, const std::string& material, bool a = false, bool b = true);
  void changeChunkMaterial(const std::string& chunk, const std::string& material, bool a = false,
                           bool b = true);
  void changeAction(const std::string& object, const std::string& action);
  // The handle of the effect.
  int changeEffect(const std::string& object, int effect);
  void changeModel(const std::string& object, const std::string& model);
  void breakObject(const std::string& object, double value = 0);
  void breakObjectsInArea(const std::string& what, const ZQVector2& start, const ZQVector2& end,
                          double number, double a = 0, double b = 0, double c = 0);
  // By EChangeVoxelType.
  void changeObject(const std::string& object, int kind, const std::string& value);
  bool isInVoexl(const std::string& object, double x, double y);
  bool isPosSafe(const ZQVector2& pos);

  void setChannelOpen(int channel, bool open);
  void playChannelOpen(int channel, bool open);
  bool isChannelOpen(int channel);
  void setLadderOpen(int ladder, bool open);
  void setCarrierOpen(int carrier, bool run);
  void setCarrierTime(int carrier, double seconds);

  void doEnter(const std::string& object, bool a = true, bool b = true);
  void doLeave(const std::string& object, bool a = true, bool b = true);
  void doChunkChildrenEnter(const std::string& chunk, bool a = true, bool b = true);
  void doChunkChildrenLeave(const std::string& chunk, bool a = true, bool b = true);
  void setActive(const std::string& object, bool active);
  void setShow(const std::string& object, bool show, bool third);
  void playAnimation(const std::string& object, const std::string& name);
  void setViewAutoWork(const std::string& object, bool work);

  // False when the actor isn't in sight.
  bool raiseObject(int object, std::int64_t actor);
  bool putDownObject(std::int64_t actor, double x, double y);

  // Called by the host: an actor met a closed channel, or fell out of the scene.
  void onChannelClosed(std::int64_t actor, int function);
  void onFallOut(std::int64_t actor);
  // Movable objects in sight need nothing more than the host's own doing.
  void onMoveableEnterSight(const SnapShotMoveObjData& object) {}
};

}  // namespace zq
