#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPartnerLottery final : public Singleton<ZQPartnerLottery> {
 public:
  void reset();
  void initReq();

  void onPartnerLotteryInfoNtfG2C(const PartnerLotteryInfoNtfG2C& msg);
  void onParterLotteryResultNtfG2C(const ParterLotteryResultNtfG2C& msg);
};
