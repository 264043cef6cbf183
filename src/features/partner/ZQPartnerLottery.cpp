/*
 * Keeps the state of the partner lotteries, sends draws and presents what they bring. Each info
 * message replaces the whole list and stamps its arrival, from which the time left is worked out
 * on demand. A draw is followed by a request for that info, and its arrival clears _bUnanswered. A
 * result is first gathered from all packs, then uipartnershow gets its turn, and endShowLottery
 * opens the list of results.
 */
#include "partner/ZQPartnerLottery.h"

#include "core/ZQGameClient.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQCsvPartnerlottery.h"
#include "partner/uipartnerlottery.h"
#include "partner/uipartnerlotteryshow.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnershow.h"
#include "protocol/partner_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

// Each is presented and listed by itself, and the count is the server's.
constexpr std::size_t kMostPartnersShown = 50;

}  // namespace

void ZQPartnerLottery::reset() {
  _msgInfo.clear();
  _msgResult = {};
  _bInitReq = _bUnanswered = false;
  // The check reads the lists at the moment it is asked, so new info needs no new registration.
  ZQRPManager::Instance().updateCondition(
      RPSystem::PartnerLottery, 0, {.check = [this](const RPCondition&, bool) { return isShowRedTip(); }});
}

void ZQPartnerLottery::initReq() {
  if (!std::exchange(_bInitReq, true)) reqPartnerLotteryInfo();
}

void ZQPartnerLottery::reqPartnerLotteryInfo() { send(PartnerLotteryInfoReqC2G()); }

void ZQPartnerLottery::reqPartnerLottery(int type, int time) {
  PartnerLotteryReqC2G req;
  req.set_type(type);
  req.set_time(time);
  // If the draw wasn't sent, the flag stays down, since nothing would be on its way to clear it.
  if (!send(req)) return;
  // A refused draw has no answer of its own.
  _bUnanswered = true;
  // The info comes back whether or not the draw was accepted, and so ends the wait in both cases.
  reqPartnerLotteryInfo();
}

const ZQPartnerLottery::Info* ZQPartnerLottery::find(int lotteryid) const {
  const auto at = std::ranges::find(_msgInfo, lotteryid, &Info::lotteryid);
  return at == _msgInfo.end() ? nullptr : &*at;
}

double ZQPartnerLottery::timeLeft(const Info& info) const {
  // The message's time counts down from its arrival: with 60 left then and 25 passed since, 35
  // remain. Below 0 the wait is over.
  return info.freelefttime - (playTime() - _fMsgTime);
}

int ZQPartnerLottery::getFreeTimes(int lotteryid) const {
  const Info* info = find(lotteryid);
  return info ? info->freetimes : 0;
}

double ZQPartnerLottery::getFreeLeftTime(int lotteryid) const {
  const Info* info = find(lotteryid);
  return info ? timeLeft(*info) : 0;
}

bool ZQPartnerLottery::isShowRedTip() const {
  if (_msgInfo.empty() || !ZQGameModule::Instance().isUnlock(ZQGameModuleID::Partner_Lottery)) return false;
  int position = 0;
  for (const Info& info : _msgInfo) {
    // A free draw needs both a remaining free turn and a wait that has run out.
    if (info.freetimes > 0 && timeLeft(info) < 0) return true;
    // The table's row is found by position, not by lotteryid, so the server's list has to follow
    // the table's order. Owning one of the row's item is enough for the tip.
    const auto* row = ZQCsvPartnerlotteryManager::Instance().getDataByCsvIndex(++position);
    if (row && ZQPackageMain::Instance().getItemNumber(row->iItem) > 0) return true;
  }
  return false;
}

void ZQPartnerLottery::onPartnerLotteryInfoNtfG2C(const PartnerLotteryInfoNtfG2C& msg) {
  _msgInfo.clear();
  for (const PartnerLotteryInfo& info : msg.infos())
    _msgInfo.push_back({info.lotteryid(), info.freetimes(), info.freelefttime()});
  // Stamped together with the list, because the times in it count from this moment.
  _fMsgTime = playTime();
  _bUnanswered = false;
  uipartnerlottery::Instance().refresh();
  uipartnermain::Instance().refreshRedpoint();
  refreshPartnerButton();
}

void ZQPartnerLottery::onParterLotteryResultNtfG2C(const ParterLotteryResultNtfG2C& msg) {
  _msgResult = {};
  std::vector<int>& partners = _msgResult.partners;
  for (const PartnerLotteryPack& pack : msg.packs()) {
    // Each copy won becomes an entry of its own, so 3 of one partner are listed three times. The
    // limit holds for all packs together; items and souls are not cut.
    for (const PartnerLotteryPartner& won : pack.partners())
      for (int i = 0; i < won.num() && partners.size() < kMostPartnersShown; ++i)
        partners.push_back(won.partnerid());
    for (const PartnerLotteryItem& item : pack.items()) _msgResult.items.push_back({item.id(), item.num()});
  }
  for (const PartnerSoulData& souls : msg.addcommonsoullist())
    _msgResult.commonSouls.push_back({souls.partnerid(), souls.soulnum()});
  // When showByMsg returns false the list of results opens at once; otherwise that is left to the
  // callback.
  if (!uipartnershow::Instance().showByMsg([this] { endShowLottery(); })) endShowLottery();
}

void ZQPartnerLottery::endShowLottery() { uipartnerlotteryshow::Instance().showOrRedraw(); }

}  // namespace zq
