// What the host reports of the player and the store, and two notices of the servers.
#include "client/ZQGameManager.h"
#include "common/NotBuilt.h"

void ZQGameManager::onJoystick() { NOT_BUILT; }
void ZQGameManager::onGameWorldClick(std::int64_t, double, double, double) { NOT_BUILT; }
void ZQGameManager::onKeyEvent(int, bool) { NOT_BUILT; }
void ZQGameManager::onVoiceEvent(int, const std::string&, const std::string&) { NOT_BUILT; }
void ZQGameManager::onVoiceVolume(double) { NOT_BUILT; }
void ZQGameManager::onApplicationPause(bool) { NOT_BUILT; }
void ZQGameManager::onEventFromSdk(const std::string&) { NOT_BUILT; }
void ZQGameManager::onActorClick(ZQActor&) { NOT_BUILT; }
void ZQGameManager::callbackTokenInvalid(int) { NOT_BUILT; }
void ZQGameManager::doSdkCommand(int, const std::string&) { NOT_BUILT; }
void ZQGameManager::reqServerLevel() { NOT_BUILT; }
void ZQGameManager::onErrorNtfM2C(const ErrorNtfM2C&) { NOT_BUILT; }
void ZQGameManager::onServerlevelNtfG2C(const ServerlevelNtfG2C&) { NOT_BUILT; }
