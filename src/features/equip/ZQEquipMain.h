// The role's equipment as the server reports it. Growth (strengthening, stars, gems) belongs to a part and
// stays there when the piece changes; a piece carries only its random lines and its skills.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "network/protocol.enums.h"
#include "protocol/item_define.h"
#include "protocol/item_protocol_fwd.h"

namespace zq {

class ZQItem;
struct RPCondition;
struct ZQCsvEquipgemcount;
struct ZQCsvRandomattrcost;

struct PartInfo {
  int part = 0;
  int strengthen = 0;
  int starlv = 0;
  std::vector<int> gems;  // item ids, 0 for an empty slot; may be shorter than the open slots

  // Takes over what the record carries.
  void merge(const EquipPartInfo& record);
};

// For the length of a call: the next answer of the server may take the piece off.
struct WornPiece {
  ItemData record = noRecord;
  const ZQItem* item = nullptr;  // has an equip row
  explicit operator bool() const { return item != nullptr; }
};

// As the servers tell it to whoever enters the world.
struct ToldEquipment {
  int iStarPoint = 0;  // not spent yet

 protected:
  template <class T>
  using ByPart = std::array<T, EquipPart::Equip_Max>;

  ByPart<std::optional<PartInfo>> _equipParts;
  ByPart<WornPiece> _equipItems;
  ByPart<std::optional<ItemData>> _listRecastEquipInfos;
};

class ZQEquipMain final : public Singleton<ZQEquipMain>, public ToldEquipment {
 public:
  static constexpr int EquipStartPart = EquipPart::Equip_Weapon;
  static constexpr int EquipEndPart = EquipPart::Equip_Max - 1;
  // A piece must lie above this equipment level to be offered a recast.
  static constexpr int MinRecastLevel = 40;
  static constexpr int EternalSkillCount = 2;

  static constexpr bool isPart(int part) { return part >= EquipStartPart && part <= EquipEndPart; }

  void reset();

  // ---- lookups; null or empty when there is none
  const PartInfo* getPartInfo(int part) const;
  ItemData getEquipInfo(int part) const { return getWornPiece(part).record; }
  const WornPiece& getWornPiece(int part) const;
  ItemData getEquipByOnlyId(const UInt64& guid) const { return getEquipInfo(_findPart(guid)); }
  // The lines that the server has rolled for the worn piece and that wait to be saved.
  ItemData getRecastEquipInfoByPart(int part) const;
  static bool isEquipEternal(const ItemData& record);

  // ---- wearing
  struct Check {
    int result;     // ECheckEquipResult
    int value = 0;  // the profession or the level that the piece asks for
  };
  Check checkCanEquip(const UInt64& guid) const;
  Check checkCanUnEquip(const UInt64& guid) const;
  static void printErrorInfo(int result, int value);
  void equip(const UInt64& guid);
  void unEquipByPart(int part);

  // ---- requests. Balls, slots and locked lines count from 1.
  void reqStrengthen(int part, int times);
  void reqStar(int ball, int times);
  // With a zero guid the server picks the gems.
  void reqInsertGem(int part, const UInt64& guid);
  void reqRemoveGem(int part, int slot);
  void reqPartGemLevelUp(int part, int slot);
  void reqOldRecast();
  void reqRecast(int part, const std::vector<int>& locked);
  void reqRecastSave(int part);
  void reqTransfer(const UInt64& guid, const UInt64& costguid);

  // ---- scores. An empty record scores 0.
  // A base line, from 1, with the strengthening of the role's part: of the worn piece, or of any.
  std::optional<int> getEquipAttrValue(int part, int index) const;
  std::optional<int> getEquipShowAttrValue(int itemId, int index) const;
  int getEquipSetCount(int setId) const;
  // Six orange lines make 100.
  static int getEquipRecastPercent(const ItemData& record);
  static std::int64_t getEquipBaseScoreByItemID(int itemId);
  static std::int64_t getEquipBaseScore(const ItemData& record);
  static int getEquipRecastScore(const ItemData& record);
  static int getEquipSkillScore(const ItemData& record);
  static std::int64_t getEquipScore(const ItemData& record);
  // Decides which of two pieces is the better one; random lines don't count.
  static int getEquipQuickUseScore(const ItemData& record);
  // The base lines with the strengthening and the stars of their part.
  int getEquipAndPartScore(const ItemData& record) const;

  int getTotalStrengthenLevel() const;
  int getTotalStarLevel() const;
  int getTotalGemScore() const;
  int getAllEquipFightPower() const;
  int getAllEquipRandomAttrFightPower() const;
  int getAllEquipSkillScore() const;

  static int getMaxGemSlotCount();
  // Null once all slots are open.
  static const ZQCsvEquipgemcount* getNextGemSlotData();

  // ---- master levels, 0 for none
  int getStrengthenSetLevel() const;
  int getStarSetLevel() const;
  int getGemSetLevel() const;
  // How many parts have reached a level: countParts(&PartInfo::strengthen, 20).
  int countParts(int PartInfo::*growth, int level) const;

  // ---- what can grow now
  // A part may be strengthened while it is below this level.
  static int getCurMaxStrengthenLevel();
  // With the cheaper materials that stand in for it.
  static std::int64_t getTotalReplaceableItemCount(int itemId);
  static bool lacksMoney(int cost);
  // The first slot, from 1, whose material is short for the step from this level.
  static std::optional<int> findLackingMaterial(int level);
  static int getEmbedablePartMaxGemLevel(int part);
  bool checkCanAutoEmbedGem(int part) const;
  struct GemComposeCost {
    int materials = 0;
    int lockGold = 0;  // for the gems that the bag can't make
  };
  // Of levelling up an inlaid gem; nothing for what is no gem.
  static std::optional<GemComposeCost> getGemComposeCost(int gemId);
  // The gem that an inlaid one would become, and whether the role and the bag are ready for that.
  static const ZQItem* getGemProduct(int gemId);
  static bool canLevelUpGem(int gemId);
  // Null for a piece that can't be recast.
  static const ZQCsvRandomattrcost* getRecastCost(const WornPiece& piece);

  // ---- badges
  void initRPCondition();
  bool checkStrengthenCondition(const RPCondition& condition) const;
  bool checkGemCondition(const RPCondition& condition) const;
  bool checkGemComposeCondition(const RPCondition& condition) const;

  // ---- messages
  void onEquipInfoNtfG2C(const EquipInfoNtfG2C& msg);
  void onPartChangeNtfG2C(const PartChangeNtfG2C& msg);
  // Handed on by the bag, for the five reasons of EItemChange that concern equipment.
  void onItemChangeAckG2C(int reason, const std::vector<ItemData>& changed);
  void onStrengthenAckG2C(const StrengthenAckG2C& msg);
  void onStarAckG2C(const StarAckG2C& msg);
  void onGemUpAckG2C(const GemUpAckG2C& msg);
  void onGemDownAckG2C(const GemDownAckG2C& msg);
  void onSmartUpgradeGemAckG2C(const SmartUpgradeGemAckG2C& msg);
  void onEquipRecastOldDataAckG2C(const EquipRecastOldDataAckG2C& msg);
  void onEquipRecastAckG2C(const EquipRecastAckG2C& msg);
  void onEquipRecastSaveAckG2C(const EquipRecastSaveAckG2C& msg);
  void onEquipTransSkillAckG2C(const EquipTransSkillAckG2C& msg);

 private:
  // Equip_ErrorPart for a piece that isn't worn.
  int _findPart(const UInt64& guid) const;
  // The key of the text that tells why a part can go no further; null when it can.
  static const char* _findStrengthenLimit(const PartInfo& info);
  // Empty for a record that is no equipment of a known part.
  static WornPiece _asPiece(const ItemData& record);
  // Gives the piece that was worn there.
  WornPiece _exchangePiece(int part, WornPiece piece);
  void _applyPartChanges(const PartChangeNtfG2C& msg);
  void _wear(const std::vector<ItemData>& changed);
  void _takeOff(const std::vector<ItemData>& changed);
  // Gives the part of the last record that named a worn piece.
  int _changeWornPieces(int reason, const std::vector<ItemData>& changed);
  int _keepRecast(const ItemData& result);
  void _updateCondition(int part);
  void _updateRandomAttrConditions(int part);
};
extern template class Singleton<ZQEquipMain>;

}  // namespace zq
