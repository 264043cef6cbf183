// Bids, the level of the house, comfort and awards.
#include "manor/ZQCsvComfort.h"
#include "manor/ZQCsvManoraward.h"
#include "manor/ZQManor.h"
#include "manor/uihouse.h"
#include "manor/uihouseauction.h"
#include "manor/uihouseinfo.h"
#include "manor/uimanoraward.h"
#include "manor/uimanorawardnotice.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/manor_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

// These two fill the gaps when a manor answer comes without a profession or a faction.
constexpr int kDefaultProfession = 1, kDefaultFaction = 2;

// The tiers have to be in ascending order of iComfortValue, because the first match ends the
// search. A threshold that is exactly met counts as reached: with tiers at 100 and 200, a comfort
// of 100 finds the tier of 200, and 200 finds the end.
auto firstTierAbove(const std::vector<const ZQCsvComfort*>& tiers, std::int64_t comfort) {
  return std::ranges::find_if(tiers, [&](const ZQCsvComfort* tier) { return tier->iComfortValue > comfort; });
}

std::set<int> setOf(const RecordValues<int>& ids) { return {ids.begin(), ids.end()}; }

}  // namespace

void ZQManor::reqManorInfo(int courtyard) {
  ManorInfoReqC2G req;
  req.set_manorid(courtyard);
  send(req);
}

// The message is const, so the missing fields are filled in a copy before the auction window sees
// it.
void ZQManor::onManorInfoAckG2C(const ManorInfoAckG2C& msg) {
  ManorInfoAckG2C info;
  info.copy(msg);
  if (!info.has_profession()) info.set_profession(kDefaultProfession);
  if (!info.has_faction()) info.set_faction(kDefaultFaction);
  if (!info.has_bidfaction()) info.set_bidfaction(kDefaultFaction);
  uihouseauction::Instance().show(info);
}

void ZQManor::reqManorListInfo() { send(ManorInfoListReqC2G()); }

void ZQManor::onManorInfoListAckG2C(const ManorInfoListAckG2C& msg) { uihouseinfo::Instance().show(msg); }

void ZQManor::reqBid(int courtyard, int price) {
  ManorBidReqC2G req;
  req.set_manorid(courtyard);
  req.set_price(price);
  send(req);
}

// A bid can be answered here and in onManorBidAckM2C. Both pass the outcome on to the auction
// window, which has held back further bids since the tap.
void ZQManor::onManorBidAckG2C(const ManorBidAckG2C& msg) {
  const bool refused = manorRefused(msg.result());
  if (!refused) notify("manor_bidsuccess");
  uihouseauction::Instance().onBidAnswered(!refused);
}

// Success has its text among the errors too.
void ZQManor::onManorBidAckM2C(const ManorBidAckM2C& msg) {
  notifyResult("Manor_Error", msg.result());
  uihouseauction::Instance().onBidAnswered(msg.result() == EManorRet::eManor_Success);
}

void ZQManor::reqLevelUp(int level) {
  ManorLevelupReqC2G req;
  req.set_targetlevel(level);
  send(req);
}

// The level comes from the answer, not from the request. The player's own level is stored before
// the check for presence, so it is right even after leaving, while the house around the player is
// rebuilt only if it is the own one.
void ZQManor::onManorLevelUpAckG2C(const ManorLevelUpAckG2C& msg) {
  if (manorRefused(msg.result())) return;
  iMyHouseLevel = msg.level();
  // The player may have left since asking.
  if (!isInMyHouse()) return;
  _iCurHouseLevel = msg.level();
  _createHouse();
}

// The figures replace the old ones and are not added to them. iDrinkAdd counts in hundredths of
// what the level-up window shows.
void ZQManor::onManorComfortNtfG2C(const ManorComfortNtfG2C& msg) {
  iDecorationComfort = msg.decorationcomfort();
  iHouseComfort = msg.housecomfort();
  iCourtyardComfort = msg.countyardcomfort();
  iDrinkAdd = msg.drinkexpadd();
}

// The tier before the first one above is the highest reached. With tiers at 100 and 200, a comfort
// of 150 gets the percentage of the first and 250 that of the second. Below the first tier, or
// with no tiers, the search stops at the beginning and the answer is 0.
int ZQManor::getAttrAdd(std::int64_t comfort) {
  const auto& tiers = ZQCsvComfortManager::Instance().getDatas();
  const auto next = firstTierAbove(tiers, comfort);
  return next == tiers.begin() ? 0 : (*std::prev(next))->iBaseAttrPercent;
}

// Null means that no higher tier exists, so callers must check before they draw it.
const ZQCsvComfort* ZQManor::getNextComfort(std::int64_t comfort) {
  const auto& tiers = ZQCsvComfortManager::Instance().getDatas();
  const auto next = firstTierAbove(tiers, comfort);
  return next == tiers.end() ? nullptr : *next;
}

// ---- awards

void ZQManor::reqAwardInfo() { _bShowManorAwardUI = send(ManorAwardInfoReqC2G()); }

// Both sets are replaced before the red point is refreshed, since its check reads listCanGetAward.
// The flag was set by reqAwardInfo and is cleared on use, so an answer that comes without such a
// request updates the data and opens no window.
void ZQManor::onManorAwardInfoAckG2C(const ManorAwardInfoAckG2C& msg) {
  listGotAward = setOf(msg.fetcheditems());
  listCanGetAward = setOf(msg.canfetchitems());
  uihouse::Instance().refreshRP();
  if (std::exchange(_bShowManorAwardUI, false)) uimanoraward::Instance().showOrRedraw();
}

void ZQManor::reqManorAward(int award) {
  FetchManorItemAwardC2G req;
  req.set_manoritemid(award);
  send(req);
}

// The award moves from one set to the other here, without asking for the whole list again.
// listCanGetAward has no value until the first list arrives.
void ZQManor::onFetchManorItemAwardAckG2C(const FetchManorItemAwardAckG2C& msg) {
  if (manorRefused(msg.result())) return;
  listGotAward.insert(msg.manoritemid());
  if (listCanGetAward) listCanGetAward->erase(msg.manoritemid());
  notify("manor_awardsuccess");
  if (uimanoraward& awards = uimanoraward::Instance(); awards.IsShow()) awards.refresh();
  uihouse::Instance().refreshRP();
}

// The notice appears in either case, but the awards are recorded only once a list has come. Awards
// already in the set are not doubled.
void ZQManor::onShowManorAwardNoticeNtfG2C(const ShowManorAwardNoticeNtfG2C& msg) {
  const auto announced = msg.manoritemid();
  const std::vector<int> awards(announced.begin(), announced.end());
  if (!awards.empty()) uimanorawardnotice::Instance().show(awards);
  if (!listCanGetAward) return;
  listCanGetAward->insert(awards.begin(), awards.end());
  uihouse::Instance().refreshRP();
}

// Pages count from 1 up to and including MaxManorAwardType. The checks hold this object's address,
// so it has to outlive their registration.
void ZQManor::initRPCondition() {
  for (int page = 1; page <= MaxManorAwardType; ++page)
    ZQRPManager::Instance().updateCondition(
        RPSystem::ManorAward, page,
        {.check = [this](const RPCondition& condition, bool) { return checkRPCondition(condition); }});
}

// A page lights up as soon as one award that can be fetched has its iToggleType equal to the
// condition's id. Before the first list the answer is false, and awards without a table row are
// passed over.
bool ZQManor::checkRPCondition(const RPCondition& condition) const {
  return listCanGetAward && std::ranges::any_of(*listCanGetAward, [&](int award) {
           const auto* row = ZQCsvManorawardManager::Instance().getDataByID(award);
           return row && row->iToggleType == condition.id;
         });
}

}  // namespace zq
