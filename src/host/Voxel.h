// The changeable objects of a scene, by the names that the scene and the dungeon data give them.
#pragma once

#include <string>

#include "common/ZQVector2.h"

void CS_ChangeObjectMaterial(const std::string& object, const std::string& material, bool a, bool b);
void CS_ChangeChunkMaterial(const std::string& chunk, const std::string& material, bool a, bool b);
void CS_ChangeObjectAction(const std::string& object, const std::string& action);
int CS_ChangeObjectEffect(const std::string& object, int effect);
void CS_ChangeObjectModel(const std::string& object, const std::string& model);
void CS_BreakObject(const std::string& object, double value);
void CS_BreakObjectInArea(const std::string& what, const ZQVector2& start, const ZQVector2& end,
                          double number, double constant, double a, double b, double c);
bool CS_IsInVoxel(const std::string& object, double x, double y);
void CS_VoxelDoEnter(const std::string& object, bool a, bool b);
void CS_VoxelDoLeave(const std::string& object, bool a, bool b);
void CS_ChunkChildrenDoEnter(const std::string& chunk, bool a, bool b);
void CS_ChunkChildrenDoLeave(const std::string& chunk, bool a, bool b);
void CS_VoxelSetActive(const std::string& object, bool active);
void CS_VoxelSetShow(const std::string& object, bool show, bool third);
void CS_VoxelPlayAnimation(const std::string& object, const std::string& name, int mode);
void CS_VoxelViewAutoWork(const std::string& object, bool work);
