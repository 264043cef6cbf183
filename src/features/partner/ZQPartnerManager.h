// The player's partners, their two teams and the common soul stones. The server pushes the roster and
// replaces a partner with each answer about it: keep its id, and look it up at each use.
#pragma once

#include <array>
#include <map>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "partner/ZQPartnerData.h"
#include "protocol/partner_define_fwd.h"
#include "protocol/partner_protocol_fwd.h"

namespace zq {

class ItemData;
class ZQActor;
class ZQActorPartner;
struct ZQCsvPartnerPos;

// As the servers tell it to whoever enters the world, and those in a dungeon that the client runs.
struct ToldPartners {
  // The help for a first star-up with common souls is still to come.
  bool bFirstNoviceHelp = true;

 protected:
  static constexpr int kSlots = 8;
  std::vector<std::int64_t> _listOfflinePartner, _threatList;
  const ZQCsvPartnerPos* _partnerPosCsv = nullptr;
  std::array<std::int64_t, kSlots> _listPartnerFormation{};  // who stands there
};

// The client can't ask for these: they stay until the next roster arrives.
struct OwnPartners {
  std::map<int, ZQPartnerData> _dicPartner;
  std::vector<int> _listBattle, _listTower;
  std::map<int, int> _listCommonSoul;  // by grade
};

class ZQPartnerManager final : public Singleton<ZQPartnerManager>, public ToldPartners, OwnPartners {
 public:
  void reset();
  void forgetRole() { static_cast<OwnPartners&>(*this) = {}; }

  // ---- rules
  // Of a star level in a profession.
  int getQuality(int star, int professional) const;
  // Stars are drawn in rows of five, whose colour follows the quality.
  static int getShowStar(int star) { return star > 0 ? (star - 1) % 5 + 1 : 0; }

  // ---- the roster
  // Owned or known by its souls; null for any other.
  const ZQPartnerData* getPartner(std::optional<int> partnerID) const;
  // The owned ones, by id.
  std::vector<const ZQPartnerData*> getEnablePartnerList() const;
  // Those of these ids that the roster knows, in the same order.
  std::vector<const ZQPartnerData*> getPartners(const std::vector<int>& ids) const;
  int getCommonSoul(int grade) const;
  static ClientPartnerData newClientPartnerData();
  void refreshRedTip();

  void onPartnerListNtfG2C(const PartnerListNtfG2C& msg);
  void onAddPartnerNtfG2C(const AddPartnerNtfG2C& msg);
  void onUpdatePartnerNtfG2C(const UpdatePartnerNtfG2C& msg);
  void onPartnerRecoverTowerHPNtfG2C(const PartnerRecoverTowerHPNtfG2C& msg);

  // ---- the teams
  std::vector<int> getBattleList() const { return _listBattle; }
  bool isInBattle(int partnerID) const;
  // Without its empty slots.
  std::vector<int> getTowerList() const;
  int getMaxBattleCount() const;
  // The power of the battle team.
  double getPartnerScore() const;
  // Zeros are left out.
  void reqPartnerSetBattle(const std::vector<int>& partners);
  void reqPartnerSetTower(const std::vector<int>& partners);
  // A slot that has just opened gets the strongest of the others.
  void onLevelUp();

  void onPartnerSetBattleAckG2C(const PartnerSetBattleAckG2C& msg);
  void onPartnerSetBattleTowerAckG2C(const PartnerSetBattleTowerAckG2C& msg);

  // ---- growth
  // The index of the slot counts from 0.
  void reqPartnerAddEquip(int partnerID, int itemID, int index);
  void reqPartnerAddStar(int partnerID, bool usecommonsoul);
  void reqPartnerAdvanced(int partnerID);
  void reqPartnerAddExp(int partnerID, const std::vector<ItemData>& items);
  void reqPartnerActive(int partnerID);
  void reqPartnerStoneComose(int formulaid, int num);

  void onPartnerAddEquipAckG2C(const PartnerAddEquipAckG2C& msg);
  void onPartnerAddStarAckG2C(const PartnerAddStarAckG2C& msg);
  void onPartnerAdvancedAckG2C(const PartnerAdvancedAckG2C& msg);
  void onPartnerAddExpNtfG2C(const PartnerAddExpNtfG2C& msg);
  void onPartnerLevelUpNtfG2C(const PartnerLevelUpNtfG2C& msg);
  void onPartnerActiveAckG2C(const PartnerActiveAckG2C& msg);
  void onPartnerAddSoulNtfG2C(const PartnerAddSoulNtfG2C& msg);
  void onPartnerAddCommonSoulNtfG2C(const PartnerAddCommonSoulNtfG2C& msg);
  void onPartnerStoneComoseAckG2C(const PartnerStoneComoseAckG2C& msg);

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
  void reqPartnerSingleEctypeRelive(int partnerID);
  void onPartnerSingleEctypeReliveAckG2C(const PartnerSingleEctypeReliveAckG2C& msg);

 private:
  const ZQPartnerData& store(const ClientPartnerData& record);
  const ZQPartnerData& storeUnowned(int partnerID);
  void setCommonSouls(const RecordList<PartnerSoulData>& souls);
  void onRosterChange();
  void initRPCondition();
  void refreshRPPartnerInfo();
  static bool checkRPPartnerSystem();
  bool checkRPPartnerInfo(int partnerID) const;
  void assignSlots();

  mutable std::map<std::pair<int, int>, int> _qualities;  // of the table
};
extern template class Singleton<ZQPartnerManager>;

}  // namespace zq
