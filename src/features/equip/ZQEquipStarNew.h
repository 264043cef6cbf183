#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQEquipStarNew final : public Singleton<ZQEquipStarNew> {
 public:
  void reset();
  bool isShowRedPoint() const;
  void reqSyncClientEffectTime(double timestamp);

  void onSyncClientEffectTimeAckG2C(const SyncClientEffectTimeAckG2C& msg);
  void onStartStarMasterAckG2C(const StartStarMasterAckG2C& msg);
};
