/*
 * Defines the members of ZQActorMain, of which reset() is the one that works on the object's
 * state. It clears the base class first, then the role's own values, the movement sync and the
 * path finding, and ends with the skill and auto combat singletons. The other members consist of
 * NOT_BUILT alone.
 */
#include "actor/ZQActorMain.h"

#include "common/NotBuilt.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQPlayerSkill.h"

// Puts the fields back group by group, so that nothing from an earlier role shows through. A field
// added to the class that belongs to one role needs its line here too.
void ZQActorMain::reset() {
  // The base class goes first, so that the values set below are the ones that remain.
  ZQActorPlayer::reset();
  // The one flag that a reset switches on; the others in this method go to false.
  _inited = true;
  // 0 stands for no actor, both for the selected one and for the one in battle.
  _selectActorID = _battleActorID = 0;
  // The assignments run from right to left, starting with _drugItemID, and each passes the 0 on to
  // the field on its left.
  _reliveTimes = _reliveCost = _prestige = _dayPrestige = _ap = _apBoughtTime = _factionCoin = _drugItemID =
      0;
  _virtualCoins.reset();
  _newChar = false;
  // These two are UInt64 objects and not plain numbers, so they take its zero constant and stay
  // out of the chain above.
  _skillExp = _offlineExp = UInt64::zero;
  // The three attribute tables are emptied together, as values left in one would mix with those of
  // the next role.
  _fixedAttrs.clear();
  _percentAttrs.clear();
  _extraAttrs.clear();
  _recoverMPTime = 0;
  _checkDrugItemTime.reset();
  _needItems.clear();
  // Emptied here on the client's side only; what SampleVariables keeps for the role is not
  // touched.
  _playerVariables.clear();
  iRenameCost = 0;
  iRegisterDay = 0;
  nKissActorID = nExpTransActorID = 0;

  // From here on it is the state of the movement sync: pending flags, the positions, the times and
  // the server's map. They belong together, since a position kept from before would be compared
  // with one on another map.
  _needSync = _needCorrection = _tryMoveEnd = false;
  _syncPos.reset();
  _lastSyncPos.reset();
  _lastMoveTime = _lastMoveEndTime = 0;
  _syncServerMapID = 0;
  _safeRegionState = ESafeRegionState::None;

  // Clears the goal of a path search, be it an NPC, a monster or a shop, so that no old errand
  // goes on after the reset.
  _destNpc = _destMonster = _destShopType = _destShopID = 0;
  _taskScroll.reset();
  // How the search was started and whether its path is shown go with the goal cleared above.
  _byClick = _showPath = bFindPathByAutoCombat = false;
  _checkTransferTime = 0;

  // Both are singletons outside this object, so clearing its fields wouldn't reach them. Resetting
  // the main actor therefore also drops the state of its skills and of auto combat.
  ZQPlayerSkill::Instance().reset();
  ZQAutoCombat::Instance().reset();
}
void ZQActorMain::update() { NOT_BUILT; }
void ZQActorMain::initAttrs() { NOT_BUILT; }
double ZQActorMain::getAttr(int attribute) const { NOT_BUILT; }
void ZQActorMain::setFactionCoin(int value) { NOT_BUILT; }
int ZQActorMain::getVirtualCoin(int index) const { NOT_BUILT; }
void ZQActorMain::setVirtualCoin(int index, int amount) { NOT_BUILT; }
double ZQActorMain::getFixedAttr(int attribute) const { NOT_BUILT; }
void ZQActorMain::setFixedAttr(int attribute, double value) { NOT_BUILT; }
double ZQActorMain::getPercentAttr(int attribute) const { NOT_BUILT; }
void ZQActorMain::setPercentAttr(int attribute, double value) { NOT_BUILT; }
double ZQActorMain::getExtraAttr(int attribute) const { NOT_BUILT; }
void ZQActorMain::setExtraAttr(int attribute, double value) { NOT_BUILT; }
double ZQActorMain::getExpCoefficient() const { NOT_BUILT; }
bool ZQActorMain::isNoobPlayer() const { NOT_BUILT; }
void ZQActorMain::onEndMove() { NOT_BUILT; }
void ZQActorMain::reqMoveEnd() { NOT_BUILT; }
void ZQActorMain::onJumpEvent(bool started, int type, double heightChange) { NOT_BUILT; }
void ZQActorMain::onCarrierEvent(bool boarding, int carrier, int dock) { NOT_BUILT; }
void ZQActorMain::onSpecialMoveEvent(int type) { NOT_BUILT; }
void ZQActorMain::onDropToBottom(int channel) { NOT_BUILT; }
void ZQActorMain::onEndClimb() { NOT_BUILT; }
void ZQActorMain::onStartDead() { NOT_BUILT; }
void ZQActorMain::updateCameraView() { NOT_BUILT; }
void ZQActorMain::tipSafeRegion() { NOT_BUILT; }
std::vector<ZQActor*> ZQActorMain::getPKList() const { NOT_BUILT; }
bool ZQActorMain::findPathCsv(int id, int kind, bool byClick) { NOT_BUILT; }
bool ZQActorMain::findPathPos(double x, double z) { NOT_BUILT; }
bool ZQActorMain::findPathByAutoCombat(double x, double z) { NOT_BUILT; }
bool ZQActorMain::findPathToMap(int map, double x, double z, std::function<void()> onArrive) { NOT_BUILT; }
bool ZQActorMain::findCurrentMap(double x, double z) { NOT_BUILT; }
void ZQActorMain::cutPathFind() { NOT_BUILT; }
void ZQActorMain::clearPathInfo() { NOT_BUILT; }
void ZQActorMain::restorePathFind() { NOT_BUILT; }
void ZQActorMain::setTaskScrollDest(int map, double x, double y) { NOT_BUILT; }
bool ZQActorMain::startSeekPosSkill(int index) { NOT_BUILT; }
void ZQActorMain::startFlyMapSkill(int map) { NOT_BUILT; }
void ZQActorMain::reqChangeMap(int map) { NOT_BUILT; }
void ZQActorMain::reqChangeMapByFollow(int map) { NOT_BUILT; }
void ZQActorMain::reqSceneCarry(int transfer) { NOT_BUILT; }
bool ZQActorMain::isPlayingFlySkill() const { NOT_BUILT; }
void ZQActorMain::setSeekPos(const ZQVector2& pos) { NOT_BUILT; }
void ZQActorMain::clearPosArrow() { NOT_BUILT; }
std::optional<ZQVector2> ZQActorMain::getNowSeekPos() const { NOT_BUILT; }
void ZQActorMain::setSelectActorID(std::int64_t id) { NOT_BUILT; }
void ZQActorMain::stopSkillAction() { NOT_BUILT; }
void ZQActorMain::onMapChangeStart() { NOT_BUILT; }
void ZQActorMain::onMapChangeFinish() { NOT_BUILT; }
void ZQActorMain::onCallbackBind(int answer) { NOT_BUILT; }
void ZQActorMain::setFocusPos(double x, double y) { NOT_BUILT; }
void ZQActorMain::reqInteract(std::int64_t target, int action) { NOT_BUILT; }
void ZQActorMain::reqHug(std::int64_t target) { NOT_BUILT; }
void ZQActorMain::reqKiss(std::int64_t target) { NOT_BUILT; }
void ZQActorMain::reqQuitInteract() { NOT_BUILT; }
void ZQActorMain::reqInteractRes(std::int64_t inviter, int result, int action) { NOT_BUILT; }
void ZQActorMain::reqRenameCost() { NOT_BUILT; }
void ZQActorMain::reqRename(const std::string& name) { NOT_BUILT; }
void ZQActorMain::renameCallback(int answer, const std::string& name) { NOT_BUILT; }
void ZQActorMain::reqGetOfflineExp(int type) { NOT_BUILT; }
void ZQActorMain::reqAPBuy() { NOT_BUILT; }
void ZQActorMain::calcNeedInfo() { NOT_BUILT; }
void ZQActorMain::reqSaveVar(int index, int value) { NOT_BUILT; }
void ZQActorMain::reqGetVar(int index) { NOT_BUILT; }
int ZQActorMain::getPlayerVariable(int index) const { NOT_BUILT; }
void ZQActorMain::onPlayerVariableValueAckG2C(const PlayerVariableValueAckG2C& msg) { NOT_BUILT; }
void ZQActorMain::recoverMP() { NOT_BUILT; }
void ZQActorMain::checkDrugItem() { NOT_BUILT; }
void ZQActorMain::checkDeadWarning() { NOT_BUILT; }
void ZQActorMain::syncRoleMove() { NOT_BUILT; }
double ZQActorMain::getSyncMoveInterval() const { NOT_BUILT; }
void ZQActorMain::reqMoveTarget() { NOT_BUILT; }
bool ZQActorMain::findOtherMap(int map, double x, double z) { NOT_BUILT; }
bool ZQActorMain::flyToSeekPos(int index) { NOT_BUILT; }
void ZQActorMain::reqSeekPosFly(int index) { NOT_BUILT; }
void ZQActorMain::updateFindPath() { NOT_BUILT; }
void ZQActorMain::checkArrivals() { NOT_BUILT; }
void ZQActorMain::checkMapTransfer() { NOT_BUILT; }
void ZQActorMain::checkAreatrigger() { NOT_BUILT; }
void ZQActorMain::updatePosArrow() { NOT_BUILT; }
void ZQActorMain::checkSelectActorDist() { NOT_BUILT; }
void ZQActorMain::updateExpTransmit() { NOT_BUILT; }
