/*
 * Answers what the player's VIP level allows and keeps what the server reports about purchases.
 * The privileges come from the table row of the main actor's level, so they need no reply. What
 * was bought lives in clientVIPData, which onVIPInfoAckG2C fills and the later messages change
 * only when it is present. Handlers update that state first and then redraw the windows that
 * depend on it.
 */
#include "trade/ZQVip.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "arena/uiaddtimes.h"
#include "arena/uiarena.h"
#include "award/uimallrecharge.h"
#include "common/Masks.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "csvtable/ZQCsvConfig.h"
#include "ectype/uiectypeequip.h"
#include "league/ZQCsvLeagueinfo.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/vip_protocol.h"
#include "trade/ZQCsvVip.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Without a level, the main actor's current one is used. The row can be null, and columnOr deals
// with that.
const ZQCsvVip* rowOf(std::optional<int> level = std::nullopt) {
  return ZQCsvVipManager::Instance().getDataByVipLv(level.value_or(ZQActorMain::Instance().getVIPLevel()));
}

// A missing row reads as the fallback, which is zero or false unless the caller passes one, so a
// getter can hand over a lookup unchecked.
template <class Row, class Value>
Value columnOr(const Row* row, Value Row::*column, Value fallback = {}) {
  return row ? row->*column : fallback;
}

int sharedSetting(int ZQCsvConfig::*column) { return columnOr(ZQCommon::getSharedConfig(), column); }

}  // namespace

void ZQVip::reqVIPInfo() { send(VIPInfoReqC2G()); }

bool ZQVip::reqBuyArenaTime(int count) {
  BuyArenaTimeReqC2G req;
  req.set_time(count);
  return send(req);
}

void ZQVip::reqBuyVipBag(int level) {
  BuyVipBagReqC2G req;
  req.set_viplevel(level);
  send(req);
}

void ZQVip::reqFetchVIPAward(int level) {
  FetchVIPAwardReqC2G req;
  req.set_viplevel(level);
  send(req);
}

void ZQVip::printResult(int result) { notifyResult(EVIPOperateResult::members(), result); }

// False before the first VIP info, the same answer as for a bag that isn't bought.
bool ZQVip::getHadAward(int level) const { return clientVIPData && hasBit(clientVIPData->awardstate, level); }

// A positive shared limit replaces the VIP row's and isn't added to it. With no shared limit, 5 in
// the row and 2 bought, 3 are left; with 7 bought the result is 0, not -2.
int ZQVip::getArenaTimeBuyLeft() const {
  if (!clientVIPData) return 0;
  const int forAll = sharedSetting(&ZQCsvConfig::iBuyArenaTimeLimit);
  const int limit = forAll > 0 ? forAll : columnOr(rowOf(), &ZQCsvVip::iBuyArenaTime);
  return static_cast<int>(std::max<std::int64_t>(limit - clientVIPData->arenatimebuy, 0));
}

int ZQVip::getEctypeEquipBuy() const { return columnOr(rowOf(), &ZQCsvVip::iEctypeEquipBuy); }
// The count comes from the server as it stands; the row is only tested for being there.
int ZQVip::getEctypeEquipBuyLeft() const {
  return clientVIPData && rowOf() ? clientVIPData->ectypeequipbuy : 0;
}
int ZQVip::getApBuy() const { return columnOr(rowOf(), &ZQCsvVip::iApBuy); }
bool ZQVip::getOfflineExpVip() const { return columnOr(rowOf(), &ZQCsvVip::bOfflineExpVip); }
bool ZQVip::getNormalSweepFree() const { return columnOr(rowOf(), &ZQCsvVip::bNormalSweepFree); }
bool ZQVip::getHardSweepFree() const { return columnOr(rowOf(), &ZQCsvVip::bHardSweepFree); }
bool ZQVip::getChallengeSweepFree() const { return columnOr(rowOf(), &ZQCsvVip::bChallengeSweePFree); }

// The league table steps in only when the level has no VIP row. A row that says 0 keeps its 0.
int ZQVip::getVipDonateTimes() const {
  if (const ZQCsvVip* row = rowOf()) return row->iVipDonateTimes;
  return columnOr(ZQCsvLeagueinfoManager::Instance().getDataByCsvIndex(1), &ZQCsvLeagueinfo::iDonateTime);
}

// A level without a row borrows the row of level 1; if that is missing too, the result is 0.
int ZQVip::getEmoticonStorage() const {
  const ZQCsvVip* row = rowOf();
  return columnOr(row ? row : rowOf(1), &ZQCsvVip::iEmoticonStorage);
}

int ZQVip::getTransmitLevelNeed(std::optional<int> vipLevel) const {
  return columnOr(rowOf(vipLevel), &ZQCsvVip::iTransmitLevelNeed,
                  sharedSetting(&ZQCsvConfig::iMinExpTransmitLvlGap));
}

int ZQVip::getTransmitedLevelNeed(std::optional<int> vipLevel) const {
  return columnOr(rowOf(vipLevel), &ZQCsvVip::iTransmitedLevelNeed,
                  sharedSetting(&ZQCsvConfig::iMinExpTransmitLvlGap));
}

// The level is set before the redraws because rowOf reads it from the actor: until then the
// privileges are those of the old level.
void ZQVip::onVIPInfoAckG2C(const VIPInfoAckG2C& msg) {
  if (!msg.has_vipinfo()) return;
  const VIPInfo info = msg.vipinfo();
  clientVIPData = {info.awardstate(), info.arenatimebuy(), info.ectypeequipbuy()};
  ZQActorMain::Instance().setVIPLevel(info.viplevel());
  uiaddtimes::Instance().refresh();
  uiectypeequip::Instance().refresh();
}

// Success marks the level in awardstate, which getHadAward reads, and shows no notice of its own.
void ZQVip::onBuyVipBagAckG2C(const BuyVipBagAckG2C& msg) {
  if (msg.result() != EVIPOperateResult::eVIPOperate_Success) return printResult(msg.result());
  if (clientVIPData) clientVIPData->awardstate |= maskOf(msg.viplevel());
  uimallrecharge::Instance().refresh();
}

void ZQVip::onBuyArenaTimeAckG2C(const BuyArenaTimeAckG2C& msg) {
  if (msg.result() == EVIPOperateResult::eVIPOperate_Success && msg.has_time()) {
    if (clientVIPData) clientVIPData->arenatimebuy += msg.time();
    int& fights = ZQArena::Instance().nArenaChallengeCount;
    // The sum is made in 64 bits, so it can pass the int range and be clamped instead of
    // overflowing.
    fights = static_cast<int>(
        std::clamp<std::int64_t>(std::int64_t{fights} + msg.time(), 0, ZQConstants::MaxInt32));
    uiarena::Instance().refresh();
  }
  printResult(msg.result());
}

void ZQVip::onEquipEctypeVipTimeNtfG2C(const EquipEctypeVipTimeNtfG2C& msg) {
  // The message carries the new count itself, so it is assigned, unlike the arena purchases, which
  // are added up.
  if (clientVIPData) clientVIPData->ectypeequipbuy = msg.time();
  uiectypeequip::Instance().refresh();
}

}  // namespace zq
