// Raising the honorary title and its weapon effect, a level at a time. The role carries both levels.
#pragma once

#include <optional>

#include "common/Singleton.h"
#include "protocol/achievement_protocol_fwd.h"

namespace zq {

class ZQHonararyTitle final : public Singleton<ZQHonararyTitle> {
 public:
  void reqLevelupTitle();
  void reqLevelupEffect();
  void onHonorTitleUpgradeAckG2C(const HonorTitleUpgradeAckG2C& msg);
  void onHonorEquipActiveAckG2C(const HonorEquipActiveAckG2C& msg);

  // Each of the two badges has one condition at most, under the id of the role's title.
  void initRPCondition();
  void refreshRPTitleLevelup();
  void refreshRPEffectLevelup();
  bool getRedPoint();

  // The first level that has a weapon effect for the role's profession.
  std::optional<int> getMinWeaponHonorID() const;
};

}  // namespace zq
