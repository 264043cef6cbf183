#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQRanking final : public Singleton<ZQRanking> {
 public:
  void reset();

  void onRankListAckM2C(const RankListAckM2C& msg);
};
