// Cut scenes: scripted scenes that the host plays by name, with a camera and actors of their own. What
// becomes of one is told to ZQCutSceneManager: it started, it fades out, it has finished.
#pragma once

#include <cstdint>
#include <string>

namespace zq {

class HostActor;

void CS_PlayCutScene(const std::string& name);
// Its finish is reported all the same.
void CS_SkipCutScene();

// `type` is of EActorType. The ids are those of the cut scene, apart from those of the world.
HostActor* CS_AddCutSceneActor(std::int64_t id, int type);
void CS_RemoveCutSceneActor(std::int64_t id);
// In a cut scene for two, 1024 is the player's own place and 0 the other's.
void CS_SetCSActorSex(std::int64_t id, int sex);

}  // namespace zq
