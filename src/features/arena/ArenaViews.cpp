/*
 * Looks up arena groups in their table and draws the tier emblems and pet cells.
 */
#include "arena/ArenaViews.h"

#include "arena/ZQArena.h"
#include "arena/ZQCsvArenagroup.h"
#include "pet/PetViews.h"
#include "ui/Medals.h"

namespace zq {

const ZQCsvArenagroup* arenaGroup(int group) {
  return ZQCsvArenagroupManager::Instance().getDataByGroup(group);
}

const ZQCsvArenagroup* nextArenaGroup(const ZQCsvArenagroup* group) {
  // A next group of 0 ends the chain, so it is not looked up.
  return group && group->iNextGroup != 0 ? arenaGroup(group->iNextGroup) : nullptr;
}

void showTier(const UIObject& emblems, int group) {
  // The tens digit picks the emblem: group 35 gives 35 / 10 = 3.
  showNumbered(emblems, "image_rank", group / 10, ZQArenaConstants::MaxArenaGroup);
}

void showPetCell(const UIObject& cell, const ZQCsvPet* kind) {
  const UIObject head = cell->FindChild("image_icon"), star = cell->FindChild("image_staricon");
  head->SetActive(kind != nullptr);
  star->SetActive(kind != nullptr);
  // Only now is the kind read, as it may be null.
  if (kind) showPetHead(head, star, *kind);
}

}  // namespace zq
