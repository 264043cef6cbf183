#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPartnerData;

class ZQPartnerManager final : public Singleton<ZQPartnerManager> {
 public:
  // Null for one that the player doesn't have.
  const ZQPartnerData* getPartner(int partnerId);
  // Of a star level in a profession.
  int getQuality(int star, int profession) const;
  // Stars are drawn in rows of five, whose colour follows the quality.
  int getShowStar(int star) const { return star > 0 ? (star - 1) % 5 + 1 : 0; }
  void reset();
  void addOfflinePartner(int partner);
  // The power of the battle team.
  double getPartnerScore();

  void onPartnerListNtfG2C(const PartnerListNtfG2C& msg);
  void onAddPartnerNtfG2C(const AddPartnerNtfG2C& msg);
  void onUpdatePartnerNtfG2C(const UpdatePartnerNtfG2C& msg);
  void onPartnerSetBattleAckG2C(const PartnerSetBattleAckG2C& msg);
  void onPartnerAddStarAckG2C(const PartnerAddStarAckG2C& msg);
  void onPartnerAdvancedAckG2C(const PartnerAdvancedAckG2C& msg);
  void onPartnerAddExpNtfG2C(const PartnerAddExpNtfG2C& msg);
  void onPartnerLevelUpNtfG2C(const PartnerLevelUpNtfG2C& msg);
  void onPartnerAddEquipAckG2C(const PartnerAddEquipAckG2C& msg);
  void onPartnerAddSoulNtfG2C(const PartnerAddSoulNtfG2C& msg);
  void onPartnerRecoverTowerHPNtfG2C(const PartnerRecoverTowerHPNtfG2C& msg);
  void onPartnerActiveAckG2C(const PartnerActiveAckG2C& msg);
  void onPartnerSingleEctypeReliveAckG2C(const PartnerSingleEctypeReliveAckG2C& msg);
  void onPartnerSetBattleTowerAckG2C(const PartnerSetBattleTowerAckG2C& msg);
  void onPartnerAddCommonSoulNtfG2C(const PartnerAddCommonSoulNtfG2C& msg);
  void onPartnerStoneComoseAckG2C(const PartnerStoneComoseAckG2C& msg);
  void onLevelUp();
  bool bFirstNoviceHelp = false;
};
