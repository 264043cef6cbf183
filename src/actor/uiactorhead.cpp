/*
 * Bodies for adding and removing head displays and drop items, each the NOT_BUILT macro.
 */
#include "actor/uiactorhead.h"

#include "common/NotBuilt.h"
void uiactorhead::addActor(std::int64_t actor) { NOT_BUILT; }
void uiactorhead::removeActor(std::int64_t actor) { NOT_BUILT; }
void uiactorhead::addDropItem(int drop, const std::string& name, int quality) { NOT_BUILT; }
