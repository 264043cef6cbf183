// A partner as the server keeps it, joined with its rows. Copies share the record, so one that was kept still
// tells how the partner was after the roster has replaced it.
#pragma once

#include <optional>
#include <vector>

#include "protocol/partner_define.h"

namespace zq {

struct ZQCsvPartner;
struct ZQCsvPartnerAdvanced;
struct ZQCsvPartnerStar;

class ZQPartnerData {
 public:
  // Equipment slots count from 1.
  static constexpr int kEquipSlots = 6;
  enum class Slot { Closed, Worn, Wearable, LevelLow, Lacking };

  ZQPartnerData() = default;
  explicit ZQPartnerData(const ClientPartnerData& record) { setClientPartnerData(record); }

  void setClientPartnerData(const ClientPartnerData& record);
  ClientPartnerData getClientPartnerData() const { return _clientPartnerData; }
  // Owned, and not known by its souls alone.
  bool getIsEnable() const { return _bEnable; }
  void setIsEnable(bool owned) { _bEnable = owned; }

  int getPartnerID() const { return _clientPartnerData.partnerid(); }
  int getLevel() const { return _clientPartnerData.level(); }
  int getExp() const { return _clientPartnerData.exp(); }
  int getTowerHP() const { return _clientPartnerData.towerhp(); }
  int getMaxHP() const { return _clientPartnerData.maxhp(); }
  int getAdvanced() const { return _clientPartnerData.advanced(); }
  int getSoulNum() const { return _clientPartnerData.soulnum(); }
  std::vector<int> getEquip() const;
  // Of ECharAttr.
  std::optional<int> getAttr(int type) const;
  // Screens show its whole part.
  double getPower() const;

  // One that isn't owned has the star that it would start with, and shows none.
  int getStar() const;
  int getShowStar() const;
  int getQuality() const;

  // Null without a row. The top star has no next one.
  const ZQCsvPartner* getCsv() const;
  const ZQCsvPartnerStar* getStarCsv() const;
  const ZQCsvPartnerStar* getStarNextCsv() const;
  const ZQCsvPartnerAdvanced* getAdvancedCsv() const;

  // Those that its stars have unlocked.
  std::vector<int> getSkill() const;
  bool hasSkill(int skill) const;
  std::vector<int> getSpeciality() const;

  // The item that its advance level asks for; 0 for a closed slot.
  int getSlotItem(int slot) const;
  Slot getSlotState(int slot) const;
  int countSlots(Slot state) const;

  bool isCanBeActivated() const;

  // Only those of the battle team carry a tip; the EX forms leave that out.
  bool getIsShowRedTip() const { return getIsShowAddStar() || getIsShowAdvance() || getIsShowEquip(); }
  bool getIsShowAddStar() const { return isFighting() && getIsShowAddStarEX(); }
  bool getIsShowAddStarEX() const;
  bool getIsShowAdvance() const { return isFighting() && getIsShowAdvanceEX(); }
  bool getIsShowAdvanceEX() const;
  bool getIsShowEquip() const;

 private:
  bool isFighting() const;

  ClientPartnerData _clientPartnerData = noRecord;
  mutable const ZQCsvPartner* _partnerCsv = nullptr;
  mutable const ZQCsvPartnerAdvanced* _partnerAdvancedCsv = nullptr;
  bool _bEnable = true;
};

}  // namespace zq
