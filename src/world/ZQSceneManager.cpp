#include "world/ZQSceneManager.h"

#include "common/NotBuilt.h"

void ZQSceneManager::update() { NOT_BUILT; }
void ZQSceneManager::setupCamera(const std::string& settings, bool now) { NOT_BUILT; }
void ZQSceneManager::enterLoginScene() { NOT_BUILT; }
void ZQSceneManager::onChannelStatusNtfG2C(const ChannelStatusNtfG2C&) { NOT_BUILT; }
void ZQSceneManager::onTaskChangeWorldAckG2C(const TaskChangeWorldAckG2C&) { NOT_BUILT; }
void ZQSceneManager::onDynamicMapUnitNtfG2C(const DynamicMapUnitNtfG2C&) { NOT_BUILT; }
void ZQSceneManager::onLadderStatusNtfG2C(const LadderStatusNtfG2C&) { NOT_BUILT; }
