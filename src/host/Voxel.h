// The changeable objects of a scene, by the names that the scene and the dungeon data give them. What is
// called `first`, `second` or `third` here is for the host alone: the dungeon data gives it, and the logic
// passes it on in its order. Where the data leaves a flag out, it is as the comment says.
#pragma once

#include <string>

#include "common/ZQVector2.h"

namespace zq {

// Left out: false and true.
void CS_ChangeObjectMaterial(const std::string& object, const std::string& material, bool first, bool second);
void CS_ChangeChunkMaterial(const std::string& chunk, const std::string& material, bool first, bool second);
void CS_ChangeObjectAction(const std::string& object, const std::string& action);
// The handle of the effect, for CS_StopEffect.
int CS_ChangeObjectEffect(const std::string& object, int effect);
void CS_ChangeObjectModel(const std::string& object, const std::string& model);
void CS_BreakObject(const std::string& object, double value);
// All but the two points is for the host alone; `constant` is always 5.
void CS_BreakObjectInArea(const std::string& what, const ZQVector2& start, const ZQVector2& end,
                          double number, double constant, double first, double second, double third);
bool CS_IsInVoxel(const std::string& object, double x, double y);
// The transitions of its coming and going. Left out: both true.
void CS_VoxelDoEnter(const std::string& object, bool first, bool second);
void CS_VoxelDoLeave(const std::string& object, bool first, bool second);
void CS_ChunkChildrenDoEnter(const std::string& chunk, bool first, bool second);
void CS_ChunkChildrenDoLeave(const std::string& chunk, bool first, bool second);
void CS_VoxelSetActive(const std::string& object, bool active);
// `third` is always true.
void CS_VoxelSetShow(const std::string& object, bool show, bool third);
// `mode` is always 0.
void CS_VoxelPlayAnimation(const std::string& object, const std::string& name, int mode);
void CS_VoxelViewAutoWork(const std::string& object, bool work);

}  // namespace zq
