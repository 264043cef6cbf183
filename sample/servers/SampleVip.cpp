// The gift bags of the VIP levels.
#include "common/Masks.h"
#include "network/protocol.enums.h"
#include "protocol/vip_protocol.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SamplePurse.h"
#include "trade/ZQCsvVip.h"

namespace zq {
namespace {

// The one result for a refusal, whichever of the checks in sell() failed.
constexpr int kRefused = 1;

// Reports the role's VIP level with the bags already bought, and sells one bag per level for gold.
class SampleVip final : public SampleFeature, public Singleton<SampleVip> {
 public:
  void serve() override {
    on([this](const VIPInfoReqC2G&) {
      VIPInfoAckG2C ack;
      VIPInfo info = ack.mutable_vipinfo();
      info.set_viplevel(role().vip);
      info.set_awardstate(_bought);
      // A level without a row leaves the field unset, and the answer still goes out.
      if (const auto* level = ZQCsvVipManager::Instance().getDataByVipLv(role().vip))
        info.set_ectypeequipbuy(level->iEctypeEquipBuy);
      send(ack);
    });
    on([this](const BuyVipBagReqC2G& req) {
      BuyVipBagAckG2C ack;
      ack.set_viplevel(req.viplevel());
      // The sale itself happens here: gold, mark and items have changed by the time the answer is
      // sent.
      ack.set_result(sell(req.viplevel()) ? EVIPOperateResult::eVIPOperate_Success : kRefused);
      send(ack);
    });
  }

 private:
  bool sell(int level) {
    const auto* row = ZQCsvVipManager::Instance().getDataByVipLv(level);
    // A role of level 3 may buy the bags up to 3, each of them once.
    if (!row || level > role().vip || hasBit(_bought, level)) return false;
    // Paying comes after the other checks, so a refusal for those costs nothing, and before the
    // mark, so a role short of gold can try again.
    if (!role().pay({{ZQConstants::GoldItemID, row->iRewardCost}})) return false;
    _bought |= maskOf(level);
    giveColumns(row->listIRewardItem, row->listIRewardItemNum);
    return true;
  }

  // One bit per VIP level, sent to the client as it is as the award state.
  std::uint32_t _bought = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleVip>("vip");

}  // namespace
}  // namespace zq
