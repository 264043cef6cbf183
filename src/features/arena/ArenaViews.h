// What the dialogs of the arena draw alike.
#pragma once

#include "host/Dialogs.h"

namespace zq {

struct ZQCsvArenagroup;
struct ZQCsvPet;

const ZQCsvArenagroup* arenaGroup(int group);
// Null in the top group, and without a group.
const ZQCsvArenagroup* nextArenaGroup(const ZQCsvArenagroup* group);
// The one of a design's six emblems that belongs to the group's tier.
void showTier(const UIObject& emblems, int group);

// A cell with the children image_icon and image_staricon, which hide without a kind.
void showPetCell(const UIObject& cell, const ZQCsvPet* kind);

}  // namespace zq
