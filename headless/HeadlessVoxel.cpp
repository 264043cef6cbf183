/*
 * Answers the logic's calls on scene objects without drawing anything. Calls that change an object
 * or chunk mostly become one line of text in HeadlessVoxel, where a new change replaces the last.
 * Two calls need a real answer and get it elsewhere: an effect's handle from HeadlessEffects, and
 * whether a point lies in an object from HeadlessScene. The calls with empty bodies leave the last
 * change as it was.
 */
#include "headless/HeadlessVoxel.h"

#include <sstream>

#include "headless/HeadlessEffects.h"
#include "headless/HeadlessScene.h"
#include "host/Voxel.h"

namespace zq {
namespace {

// The fold appends each value with a blank before it, so note("show", "gate", false, true) leaves
// "show gate 0 1". Bools come out as 0 and 1.
template <class... Values>
void note(const char* change, const Values&... values) {
  std::ostringstream line;
  ((line << change) << ... << (std::ostringstream() << ' ' << values).str());
  HeadlessVoxel::Instance().lastChange = line.str();
}

using Name = const std::string&;

}  // namespace

void CS_ChangeObjectMaterial(Name object, Name material, bool a, bool b) {
  note("material", object, material, a, b);
}
void CS_ChangeChunkMaterial(Name chunk, Name material, bool a, bool b) {
  note("chunkmaterial", chunk, material, a, b);
}
void CS_ChangeObjectAction(Name object, Name action) { note("action", object, action); }
int CS_ChangeObjectEffect(Name object, int effect) {
  note("effect", object, effect);
  // The effect is noted and also played under its number as text, since the caller gets the handle
  // that play returns.
  return HeadlessEffects::Instance().play(std::to_string(effect));
}
void CS_ChangeObjectModel(Name object, Name model) { note("model", object, model); }
void CS_BreakObject(Name object, double value) { note("break", object, value); }
void CS_BreakObjectInArea(Name, const ZQVector2&, const ZQVector2&, double, double, double, double, double) {}
bool CS_IsInVoxel(Name object, double x, double y) {
  return HeadlessScene::Instance().isInObject(object, {x, y});
}
void CS_VoxelDoEnter(Name object, bool a, bool b) { note("enter", object, a, b); }
void CS_VoxelDoLeave(Name object, bool a, bool b) { note("leave", object, a, b); }
void CS_ChunkChildrenDoEnter(Name chunk, bool a, bool b) { note("chunkenter", chunk, a, b); }
void CS_ChunkChildrenDoLeave(Name chunk, bool a, bool b) { note("chunkleave", chunk, a, b); }
void CS_VoxelSetActive(Name, bool) {}
void CS_VoxelSetShow(Name object, bool show, bool third) { note("show", object, show, third); }
void CS_VoxelPlayAnimation(Name, Name, int) {}
void CS_VoxelViewAutoWork(Name object, bool work) { note("view", object, work); }

}  // namespace zq
