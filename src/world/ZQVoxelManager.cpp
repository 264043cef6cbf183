/*
 * Defines the four change methods with NOT_BUILT as the whole body of each, which is why their
 * parameters have no names.
 */
#include "world/ZQVoxelManager.h"

#include "common/NotBuilt.h"
void ZQVoxelManager::changeMaterial(const std::string&, const std::string&) { NOT_BUILT; }
void ZQVoxelManager::changeAction(const std::string&, const std::string&) { NOT_BUILT; }
void ZQVoxelManager::changeEffect(const std::string&, int) { NOT_BUILT; }
void ZQVoxelManager::changeModel(const std::string&, const std::string&) { NOT_BUILT; }
