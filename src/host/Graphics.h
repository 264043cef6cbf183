// How well the host draws, and at what size.
#pragma once

#include <utility>

namespace zq {

// Quality levels of ZQGameSetting.
void CS_SetSceneGraphic(int level);
void CS_SetUIGraphicLevel(int level);
void CS_SetUIActorGraphic(int level);
// The full screen in pixels, width first.
std::pair<int, int> CS_GetScreenSize();
void CS_SetScreenResolution(int width, int height, bool phone);

}  // namespace zq
