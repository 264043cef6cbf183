/*
 * Defines the scene singleton's methods for maps, cameras, effects, sound and server messages,
 * with NOT_BUILT as the whole body of each. The signatures therefore carry the rules a caller can
 * rely on: which results may be empty, which arguments may be absent and which are taken by value.
 */
#include "world/ZQSceneManager.h"

#include "common/NotBuilt.h"
void ZQSceneManager::reset() { NOT_BUILT; }
void ZQSceneManager::update() { NOT_BUILT; }
void ZQSceneManager::enterLoginScene() { NOT_BUILT; }
void ZQSceneManager::enterCreateScene() { NOT_BUILT; }
void ZQSceneManager::setSceneState(SceneState state) { NOT_BUILT; }
// The result has three states: empty, false and true. Testing the optional itself tells only
// whether there is an answer, so a caller must also read the value. onFinish comes by value, so
// the callee has its own copy, which may outlive the caller's.
std::optional<bool> ZQSceneManager::changeMap(int map, const std::string& floor,
                                              std::function<void()> onFinish) {
  NOT_BUILT;
}
double ZQSceneManager::getLoadingProgress() const { NOT_BUILT; }
void ZQSceneManager::onSceneLoadStart() { NOT_BUILT; }
void ZQSceneManager::onSceneLoadFinish() { NOT_BUILT; }
void ZQSceneManager::onFloorLoadFinish() { NOT_BUILT; }
void ZQSceneManager::callCSharpChangeMap() { NOT_BUILT; }
int ZQSceneManager::getUIMode() const { NOT_BUILT; }
std::string ZQSceneManager::getMapCameraMode() const { NOT_BUILT; }
// An empty result differs from type 0, so compare with has_value() rather than with zero.
std::optional<int> ZQSceneManager::getAutoType() const { NOT_BUILT; }
int ZQSceneManager::getFactionType() const { NOT_BUILT; }
bool ZQSceneManager::isPeaceMode() const { NOT_BUILT; }
bool ZQSceneManager::isAutoCombat() const { NOT_BUILT; }
bool ZQSceneManager::isAutoCloseFollow() const { NOT_BUILT; }
bool ZQSceneManager::canShowAllHurt() const { NOT_BUILT; }
int ZQSceneManager::getPKType() const { NOT_BUILT; }
bool ZQSceneManager::isPvpBattle() const { NOT_BUILT; }
bool ZQSceneManager::isLeagueWar2() const { NOT_BUILT; }
bool ZQSceneManager::isMaterial() const { NOT_BUILT; }
bool ZQSceneManager::isWhiteBossMap() const { NOT_BUILT; }
bool ZQSceneManager::isMaterialMap() const { NOT_BUILT; }
bool ZQSceneManager::ingoreActorNum() const { NOT_BUILT; }
// The vector holds plain pointers to const rows. Destroying it frees no row, and callers can't
// change a row through it.
std::vector<const ZQCsvMapChange*> ZQSceneManager::getMapChangeList() const { NOT_BUILT; }
// An empty transfer and transfer 0 are different arguments.
void ZQSceneManager::setTransferOpen(std::optional<int> transfer, bool open) { NOT_BUILT; }
void ZQSceneManager::reqChangeMap(int map) { NOT_BUILT; }
void ZQSceneManager::reqSceneCarry(int transfer) { NOT_BUILT; }
void ZQSceneManager::setupCamera(const std::string& settings, bool instant) { NOT_BUILT; }
void ZQSceneManager::setCamRefreshInstant() { NOT_BUILT; }
void ZQSceneManager::onChannelStatusNtfG2C(const ChannelStatusNtfG2C& msg) { NOT_BUILT; }
void ZQSceneManager::onLadderStatusNtfG2C(const LadderStatusNtfG2C& msg) { NOT_BUILT; }
void ZQSceneManager::onDynamicMapUnitNtfG2C(const DynamicMapUnitNtfG2C& msg) { NOT_BUILT; }
void ZQSceneManager::onTaskChangeWorldAckG2C(const TaskChangeWorldAckG2C& msg) { NOT_BUILT; }
void ZQSceneManager::setCarrierData(const RecordList<VehicleData>& vehicles, double serverTime) { NOT_BUILT; }
int ZQSceneManager::playEffectGround(int effect, double x, double y, double last) { NOT_BUILT; }
int ZQSceneManager::playEffect(int effect, double a, double b, double c, double last) { NOT_BUILT; }
void ZQSceneManager::stopEffect(int effect) { NOT_BUILT; }
void ZQSceneManager::clearEffect() { NOT_BUILT; }
void ZQSceneManager::playPathEffect(int path) { NOT_BUILT; }
void ZQSceneManager::stopPathEffect(int path) { NOT_BUILT; }
void ZQSceneManager::clearPathEffect() { NOT_BUILT; }
void ZQSceneManager::resetCullingDistance() { NOT_BUILT; }
void ZQSceneManager::clearCullingDistance() { NOT_BUILT; }
void ZQSceneManager::playMusic(const std::string& name) { NOT_BUILT; }
void ZQSceneManager::playNpcVoice(const std::string& name) { NOT_BUILT; }
void ZQSceneManager::stopNpcVoice() { NOT_BUILT; }
int ZQSceneManager::playSound(const std::string& name) { NOT_BUILT; }
void ZQSceneManager::runStartHooks() { NOT_BUILT; }
void ZQSceneManager::onMapChangeFinish() { NOT_BUILT; }
void ZQSceneManager::placeMainActor() { NOT_BUILT; }
// step is a pointer to a member function, so it must name a non-static, non-const method of this
// class that takes and returns nothing, such as &ZQSceneManager::placeMainActor. Calling it needs
// an object, as in (this->*step)().
void ZQSceneManager::nextStep(double seconds, void (ZQSceneManager::*step)()) { NOT_BUILT; }
void ZQSceneManager::refreshCarrierData() { NOT_BUILT; }
void ZQSceneManager::refreshChannelData() { NOT_BUILT; }
void ZQSceneManager::refreshLadderData() { NOT_BUILT; }
void ZQSceneManager::updatePathEffect() { NOT_BUILT; }
