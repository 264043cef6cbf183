#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQHonararyTitle final : public Singleton<ZQHonararyTitle> {
 public:
  void initRPCondition();
  bool getRedPoint();

  void onHonorTitleUpgradeAckG2C(const HonorTitleUpgradeAckG2C& msg);
  void onHonorEquipActiveAckG2C(const HonorEquipActiveAckG2C& msg);
};
