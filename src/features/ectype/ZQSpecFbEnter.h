#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQSpecFbEnter final : public Singleton<ZQSpecFbEnter> {
 public:
  void reset();

  void onMaterialInfoNtfG2C(const MaterialInfoNtfG2C& msg);
  void onMaterialGetRewardAckG2C(const MaterialGetRewardAckG2C& msg);
  void onMapChangeStart();
};
