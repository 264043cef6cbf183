#pragma once

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "network/protocol.enums.h"
#include "protocol/item_define.h"
#include "protocol/messages.h"

class ZQEquipMain final : public Singleton<ZQEquipMain> {
 public:
  static constexpr int EquipStartPart = EquipPart::Equip_Weapon;
  static constexpr int EquipEndPart = EquipPart::Equip_Max - 1;

  // The worn item, empty when there is none.
  ItemData getEquipInfo(int part);
  ItemData getEquipByOnlyId(const UInt64& guid);
  void reset();

  void onEquipInfoNtfG2C(const EquipInfoNtfG2C& msg);
  void onPartChangeNtfG2C(const PartChangeNtfG2C& msg);
  void onEquipTransSkillAckG2C(const EquipTransSkillAckG2C& msg);
  void onStarAckG2C(const StarAckG2C& msg);
  void onStrengthenAckG2C(const StrengthenAckG2C& msg);
  void onGemUpAckG2C(const GemUpAckG2C& msg);
  void onGemDownAckG2C(const GemDownAckG2C& msg);
  void onEquipRecastOldDataAckG2C(const EquipRecastOldDataAckG2C& msg);
  void onEquipRecastSaveAckG2C(const EquipRecastSaveAckG2C& msg);
  void onEquipRecastAckG2C(const EquipRecastAckG2C& msg);
  void onSmartUpgradeGemAckG2C(const SmartUpgradeGemAckG2C& msg);
};
