/*
 * Defines four cutscene methods whose whole bodies are NOT_BUILT; none reads its argument or
 * touches bFirstCutSceneStarted itself.
 */
#include "world/ZQCutSceneManager.h"

#include "common/NotBuilt.h"

void ZQCutSceneManager::reset() { NOT_BUILT; }
bool ZQCutSceneManager::isPreparing() const { NOT_BUILT; }
void ZQCutSceneManager::onMultiPlayerCSNtfG2C(const MultiPlayerCSNtfG2C&) { NOT_BUILT; }
void ZQCutSceneManager::playCS(const std::string&) { NOT_BUILT; }
