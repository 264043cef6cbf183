#include "task/ZQNoviceManager.h"

#include "common/NotBuilt.h"

void ZQNoviceManager::reset() { NOT_BUILT; }
void ZQNoviceManager::update() { NOT_BUILT; }
void ZQNoviceManager::closeHelp(bool byPlayer) { NOT_BUILT; }
void ZQNoviceManager::onCallNoviceHelpNtfG2C(const CallNoviceHelpNtfG2C&) { NOT_BUILT; }
void ZQNoviceManager::showHelp(int) { NOT_BUILT; }
void ZQNoviceManager::onMapChangeFinish() { NOT_BUILT; }
void ZQNoviceManager::onUIDlgShow(uibase& dialog) { NOT_BUILT; }
void ZQNoviceManager::onUIObjectEvent(const std::string& path, int event) { NOT_BUILT; }
void ZQNoviceManager::tryRestore(uibase& dialog) { NOT_BUILT; }
