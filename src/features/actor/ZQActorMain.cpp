/*
 * Holds the player character's own values and runs his frame. Outside single mode an attribute is
 * the stored value; in single mode it is put together from fixed, percent and extra parts and the
 * buffs. reset() must have run before update() gets past its first lines, and he must be in the
 * world or offline. A frame then goes in a set order: base actor, skills and buffs, movement
 * reports, mana, on a loaded floor also combat, transfers, path and arrivals, and last the
 * warnings.
 */
#include "actor/ZQActorMain.h"

#include "actor/ZQActorManager.h"
#include "actor/ZQCsvNoobplayerlevel.h"
#include "arena/ZQArena.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvExpamplify.h"
#include "host/Actors.h"
#include "host/Scene.h"
#include "item/ZQCsvItem.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "login/ZQLogin.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQPlayerSkill.h"
#include "trade/ZQShop.h"
#include "ui/uinotification.h"

namespace zq {

// The one instantiation that the header's extern template declaration relies on.
template class Singleton<ZQActorMain>;

namespace {

constexpr double kDrugCheckTime = 60;
constexpr int kFewDrugs = 20;

// Looks up without inserting, as operator[] would; a missing attribute counts as 0.
double at(const std::unordered_map<int, double>& values, int key) {
  const auto found = values.find(key);
  return found == values.end() ? 0 : found->second;
}

}  // namespace

void ZQActorMain::reset() {
  ZQActorPlayer::reset();
  _bInited = true;
  // The selected id is part of ToldRole, so the host has to hear of it before the next line zeroes
  // it. The goal of a walk lies in OwnWay and survives this; forgetRole() clears that.
  if (_nSelectActorID != 0) CS_SelectActor(0, false);
  static_cast<ToldRole&>(*this) = {};
  ZQPlayerSkill::Instance().reset();
  ZQAutoCombat::Instance().reset();
}

void ZQActorMain::initAttrs() {
  static constexpr std::pair<int, double> kStart[] = {{ECharAttr::CharAttr_MaxHP, 999999},
                                                      {ECharAttr::CharAttr_MaxMP, 100000000},
                                                      {ECharAttr::CharAttr_MaxRage, 100},
                                                      {ECharAttr::CharAttr_HPRecover, 15},
                                                      {ECharAttr::CharAttr_MPRecover, 0},
                                                      {ECharAttr::CharAttr_AttackSpeed, 130},
                                                      {ECharAttr::CharAttr_MoveSpeed, 249},
                                                      {ECharAttr::CharAttr_Hit, 990},
                                                      {ECharAttr::CharAttr_Dodge, 490},
                                                      {ECharAttr::CharAttr_Crit, 1000},
                                                      {ECharAttr::CharAttr_CritResistance, 0},
                                                      {ECharAttr::CharAttr_PhysicalAttack, 30},
                                                      {ECharAttr::CharAttr_MagicAttack, 30},
                                                      {ECharAttr::CharAttr_PhysicalDefence, 1},
                                                      {ECharAttr::CharAttr_MagicDefence, 1},
                                                      {ECharAttr::CharAttr_PhysicalPenetrate, 1000},
                                                      {ECharAttr::CharAttr_MagicPenetrate, 1000},
                                                      {ECharAttr::CharAttr_PhysicalResistance, 1000},
                                                      {ECharAttr::CharAttr_MagicResistance, 1000},
                                                      {ECharAttr::CharAttr_SilenceResistance, 1000},
                                                      {ECharAttr::CharAttr_DizzyResistance, 1001},
                                                      {ECharAttr::CharAttr_FrozenResistance, 1002},
                                                      {ECharAttr::CharAttr_KnockdownResistance, 1003},
                                                      {ECharAttr::CharAttr_SilencePenetrate, 2000},
                                                      {ECharAttr::CharAttr_DizzyPenetrate, 2001},
                                                      {ECharAttr::CharAttr_FrozenPenetrate, 2002},
                                                      {ECharAttr::CharAttr_KnockdownPenetrate, 2003}};
  for (const auto& [attribute, value] : kStart) setFixedAttr(attribute, value);
  setHP(999999);
  setMP(100000000);
}

double ZQActorMain::getAttr(int attribute) const {
  if (!isSingleMode()) return storedAttr(attribute).value_or(0);
  ActorBuff& buffs = getActorBuff();
  // A set value above 0 replaces the whole sum; 0 means that no buff sets the attribute.
  if (const double set = buffs.getAttrSet(attribute); set > 0) return set;
  // The percentages are added up first and raise the fixed part alone. With a fixed 30, 20 percent
  // from buffs, 10 of his own, 5 absolute and 2 extra, it is 30 * 1.3 + 5 + 2 = 46.
  const double percent = buffs.getAttrPercent(attribute) + getPercentAttr(attribute);
  const double value = getFixedAttr(attribute) * (1 + percent * 0.01) + buffs.getAttrAbsolute(attribute) +
                       getExtraAttr(attribute);
  return std::max(value, 0.0);
}

double ZQActorMain::getFixedAttr(int attribute) const { return at(_dicFixedAttr, attribute); }
double ZQActorMain::getPercentAttr(int attribute) const { return at(_dicPercentAttr, attribute); }
double ZQActorMain::getExtraAttr(int attribute) const { return at(_dicExtraAttr, attribute); }

void ZQActorMain::setFixedAttr(int attribute, double value) {
  // Stored before the event is posted, so that a listener that asks for the attribute finds the
  // new value. The event goes out even if nothing has changed.
  _dicFixedAttr[attribute] = value;
  ZQEventManager::Instance().postActorAttrEvent(*this, attribute);
}

void ZQActorMain::setPercentAttr(int attribute, double value) {
  _dicPercentAttr[attribute] = value;
  ZQEventManager::Instance().postActorAttrEvent(*this, attribute);
}

void ZQActorMain::setExtraAttr(int attribute, double value) {
  _dicExtraAttr[attribute] = value;
  ZQEventManager::Instance().postActorAttrEvent(*this, attribute);
}

void ZQActorMain::setFactionCoin(int value) {
  _nFactionCoin = value;
  ZQShop::onCurrencyChange();
}

int ZQActorMain::getVirtualCoin(int index) const {
  // Before the first setVirtualCoin() there is no map at all. That reads as 0 here, and
  // isVirtualCoinInited() tells it apart from a real balance of 0.
  if (!_dicVirtualCoin) return 0;
  const auto found = _dicVirtualCoin->find(index);
  return found == _dicVirtualCoin->end() ? 0 : found->second;
}

void ZQActorMain::setVirtualCoin(int index, int amount) {
  if (!_dicVirtualCoin) _dicVirtualCoin.emplace();
  (*_dicVirtualCoin)[index] = amount;
  ZQShop::onCurrencyChange();
}

double ZQActorMain::getExpCoefficient() const {
  // The first row whose range holds his level decides, both ends included. A coefficient of 1.25
  // gives 1 - 1 / 1.25 = 0.2; one of 0 or less is kept out of the division and gives 0.
  for (const auto* row : ZQGameClient::Instance().listExpamplify)
    if (row->iLevelRangeMin <= getLevel() && getLevel() <= row->iLevelRangeMax)
      return row->fCoefficient > 0 ? 1 - 1 / row->fCoefficient : 0;
  return 0;
}

// The rows are steps of the server's level, from low to high.
bool ZQActorMain::isNoobPlayer() const {
  const auto& steps = ZQCsvNoobplayerlevelManager::Instance();
  // Stays -1 if no row is reached, and then no level from 0 up passes. With rows for server levels
  // 10, 20 and 30 that allow 5, 12 and 20, server level 25 stops at the third row and leaves 12.
  int highest = -1;
  for (int i = 1; i <= steps.getDatasCount(); ++i) {
    const auto* step = steps.getDataByCsvIndex(i);
    if (!step || step->iServerlevel > ZQGameClient::Instance().getServerLevel()) break;
    highest = step->iEquipnooblevel;
  }
  return getLevel() <= highest;
}

void ZQActorMain::update() {
  updateStarEffect();
  const bool inWorld = ZQConfig::Instance().bIsOffline || ZQLogin::Instance().isEnterWorld();
  if (!_bInited || !inWorld) return;
  ZQActor::update();
  getActorSkill().update();
  getActorBuff().update();
  getActorPassiveSkill().update();
  if (canMove() && !isSingleMode() && !ZQArena::Instance().isRunning()) syncRoleMove();
  // An end of movement that reqMoveEnd() had to put off is tried again here on each frame.
  if (_bTryReqMoveEnd) reqMoveEnd();
  recoverMP();
  if (CS_IsFloorLoaded()) {
    ZQPlayerSkill::Instance().autoNormalAttack();
    checkMapTransfer();
    checkAreatrigger();
    updateFindPath();
    checkArrivals();
    ZQAutoCombat::Instance().update();
    updatePosArrow();
    checkSelectActorDist();
    updateExpTransmit();
  }
  checkDeadWarning();
  checkDrugItem();
}

void ZQActorMain::recoverMP() {
  const double now = playTime();
  // The rate is both the interval and the factor, so the gain over time stays that of the
  // attribute: 15 at a rate of 0.5 adds 7.5 per step. A long frame still gives one step; nothing
  // is caught up.
  const double rate = ZQConfig::Instance().fMRecoverRate;
  if (now - _recoverMPTime < rate) return;
  setMP(getMP() + getAttr(ECharAttr::CharAttr_MPRecover) * rate);
  _recoverMPTime = now;
}

void ZQActorMain::checkDrugItem() {
  if (_iDrugItemID <= 0) return;
  const ZQItem* item = ZQItemManager::Instance().getItem(_iDrugItemID);
  if (!item || !_fCheckDrugItemTime.atLeast(kDrugCheckTime)) return;
  const int left = ZQPackageMain::Instance().getItemNumber(_iDrugItemID);
  // 20 or more stay silent; 1 to 19 show the first text, none left the second.
  if (left >= kFewDrugs) return;
  uinotification::Instance().addText(
      gameText(left > 0 ? "LackDrugTip1" : "LackDrugTip2", item->itemCsv->strName));
}

}  // namespace zq
