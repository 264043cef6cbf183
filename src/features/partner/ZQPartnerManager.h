#pragma once

#include <array>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/messages.h"

class ZQActor;
class ZQActorPartner;
class ZQPartnerData;
struct ZQCsvPartnerPos;

class ZQPartnerManager final : public Singleton<ZQPartnerManager> {
 public:
  // Null for one that the player doesn't have.
  const ZQPartnerData* getPartner(int partnerId);
  // Of a star level in a profession.
  int getQuality(int star, int profession) const;
  // Stars are drawn in rows of five, whose colour follows the quality.
  int getShowStar(int star) const { return star > 0 ? (star - 1) % 5 + 1 : 0; }
  void reset();
  // The power of the battle team.
  double getPartnerScore();

  // ---- in a client-run dungeon
  void createOfflinePartner();
  // Null for an unknown one, and for a fifth.
  ZQActorPartner* addOfflinePartner(int partner);
  void removeAllOfflinePartner();
  // Their actors' ids, by profession.
  const std::vector<std::int64_t>& getOfflinePartner() const { return _listOfflinePartner; }
  void transportPartner();
  // Where that actor should stand.
  ZQVector2 getFormatPos(std::int64_t partner);
  // A monster has turned on the player or a partner.
  void addThreatId(std::int64_t monster);
  ZQActor* getThreatTarget();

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

 private:
  static constexpr int kSlots = 8;
  void assignSlots();

  std::vector<std::int64_t> _listOfflinePartner, _threatList;
  const ZQCsvPartnerPos* _partnerPosCsv = nullptr;
  std::array<std::int64_t, kSlots> _listPartnerFormation{};  // who stands there
};
