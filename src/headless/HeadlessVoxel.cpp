// Scene objects exist as the last change made to each.
#include "headless/HeadlessVoxel.h"

#include "headless/HeadlessEffects.h"
#include "host/Voxel.h"

namespace {
// Replaces the object's earlier entry: shown and then broken leaves just "broken". Objects and
// chunks share this one map, so equal names share an entry.
void change(const std::string& object, const std::string& what) {
  HeadlessVoxel::Instance().changes[object] = what;
}
}  // namespace

void CS_ChangeObjectMaterial(const std::string& object, const std::string& material, bool a, bool b) {
  // The flags become part of the text: material "stone" with true and false is kept as "material
  // stone 1 0".
  change(object, "material " + material + (a ? " 1" : " 0") + (b ? " 1" : " 0"));
}
void CS_ChangeChunkMaterial(const std::string& chunk, const std::string& material, bool, bool) {
  // Unlike for a single object, the flags are left out of the entry.
  change(chunk, "material " + material);
}
void CS_ChangeObjectAction(const std::string& object, const std::string& action) {
  change(object, "action " + action);
}
int CS_ChangeObjectEffect(const std::string&, int effect) {
  // Leaves no entry in changes; the effect's number goes to HeadlessEffects as text, and its
  // result is returned.
  return HeadlessEffects::Instance().play(std::to_string(effect));
}
void CS_ChangeObjectModel(const std::string& object, const std::string& model) {
  change(object, "model " + model);
}
void CS_BreakObject(const std::string& object, double) { change(object, "broken"); }
void CS_BreakObjectInArea(const std::string& what, const ZQVector2&, const ZQVector2&, double, double, double,
                          double, double) {
  // Kept under the given name alone; the area isn't searched for objects.
  change(what, "broken");
}
bool CS_IsInVoxel(const std::string&, double, double) { return false; }
void CS_VoxelDoEnter(const std::string& object, bool, bool) { change(object, "entered"); }
void CS_VoxelDoLeave(const std::string& object, bool, bool) { change(object, "left"); }
// The entry is the chunk's own, and its children get none.
void CS_ChunkChildrenDoEnter(const std::string& chunk, bool, bool) { change(chunk, "entered"); }
void CS_ChunkChildrenDoLeave(const std::string& chunk, bool, bool) { change(chunk, "left"); }
void CS_VoxelSetActive(const std::string& object, bool active) {
  change(object, active ? "active" : "inactive");
}
void CS_VoxelSetShow(const std::string& object, bool show, bool) {
  change(object, show ? "shown" : "hidden");
}
void CS_VoxelPlayAnimation(const std::string& object, const std::string& name, int) {
  change(object, "animation " + name);
}
void CS_VoxelViewAutoWork(const std::string&, bool) {}
