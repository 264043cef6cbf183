// What the player's VIP level allows. The level is the main actor's, so the privileges hold before the server
// has told what was bought with them.
#pragma once

#include <cstdint>
#include <optional>

#include "common/Singleton.h"
#include "protocol/vip_protocol_fwd.h"

namespace zq {

class ZQVip final : public Singleton<ZQVip> {
 public:
  struct Info {
    std::uint32_t awardstate;  // a bit for each level whose gift bag is bought
    std::int64_t arenatimebuy;
    int ectypeequipbuy;  // purchases left
  };
  // Absent until the server has been asked and has answered.
  std::optional<Info> clientVIPData;

  void reset() { clientVIPData.reset(); }

  void reqVIPInfo();
  bool reqBuyArenaTime(int count);
  void reqBuyVipBag(int level);
  // Dropped with a log line until the servers give the request a type id.
  void reqFetchVIPAward(int level);
  // Of EVIPOperateResult.
  void printResult(int result);

  bool getHadAward(int level) const;
  int getArenaTimeBuyLeft() const;
  int getEctypeEquipBuy() const;
  int getEctypeEquipBuyLeft() const;
  int getApBuy() const;
  int getVipDonateTimes() const;
  int getEmoticonStorage() const;
  bool getOfflineExpVip() const;
  bool getNormalSweepFree() const;
  bool getHardSweepFree() const;
  bool getChallengeSweepFree() const;
  // The least gap in levels for giving and for receiving experience: at a VIP level, or at the player's own.
  int getTransmitLevelNeed(std::optional<int> vipLevel = std::nullopt) const;
  int getTransmitedLevelNeed(std::optional<int> vipLevel = std::nullopt) const;

  void onVIPInfoAckG2C(const VIPInfoAckG2C& msg);
  void onBuyVipBagAckG2C(const BuyVipBagAckG2C& msg);
  void onBuyArenaTimeAckG2C(const BuyArenaTimeAckG2C& msg);
  void onEquipEctypeVipTimeNtfG2C(const EquipEctypeVipTimeNtfG2C& msg);
};

}  // namespace zq
