// Scene objects without a picture: nothing of a change to them comes back to the logic but an effect's
// handle.
#include "headless/HeadlessEffects.h"
#include "host/Voxel.h"

void CS_ChangeObjectMaterial(const std::string&, const std::string&, bool, bool) {}
void CS_ChangeChunkMaterial(const std::string&, const std::string&, bool, bool) {}
void CS_ChangeObjectAction(const std::string&, const std::string&) {}
int CS_ChangeObjectEffect(const std::string&, int effect) {
  return HeadlessEffects::Instance().play(std::to_string(effect));
}
void CS_ChangeObjectModel(const std::string&, const std::string&) {}
void CS_BreakObject(const std::string&, double) {}
void CS_BreakObjectInArea(const std::string&, const ZQVector2&, const ZQVector2&, double, double, double,
                          double, double) {}
bool CS_IsInVoxel(const std::string&, double, double) { return false; }
void CS_VoxelDoEnter(const std::string&, bool, bool) {}
void CS_VoxelDoLeave(const std::string&, bool, bool) {}
void CS_ChunkChildrenDoEnter(const std::string&, bool, bool) {}
void CS_ChunkChildrenDoLeave(const std::string&, bool, bool) {}
void CS_VoxelSetActive(const std::string&, bool) {}
void CS_VoxelSetShow(const std::string&, bool, bool) {}
void CS_VoxelPlayAnimation(const std::string&, const std::string&, int) {}
void CS_VoxelViewAutoWork(const std::string&, bool) {}
