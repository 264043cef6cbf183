#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPartnerStoryManager final : public Singleton<ZQPartnerStoryManager> {
 public:
  void reset();
  void initReq();

  void onPartnerUnlockStoryAckG2C(const PartnerUnlockStoryAckG2C& msg);
  void onPartnerStoryAckG2C(const PartnerStoryAckG2C& msg);
};
