// The growth tables, arranged as the equipment asks for them.
#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "common/Singleton.h"

struct ZQCsvEquip;
struct ZQCsvGem;
struct ZQCsvStrengthen;

class ZQEquipData final : public Singleton<ZQEquipData> {
 public:
  // After the tables and the item registry.
  void loadData();

  const ZQCsvStrengthen* getStrengthenData(int part, int level) const;
  // The last level that the part's rows reach from 1 without a gap.
  int getMaxStrengthenLevel(int part) const;
  // A base line of a piece, from 1, with the bonus of a part at that level. An empty line gets none.
  int getStrengthenedValue(const ZQCsvEquip& equip, int index, int part, int level) const;
  static bool isBreakThroughLevel(int level);

  // The gems that fit a part, the highest level first.
  std::span<const ZQCsvGem* const> getGemsByLevel(int part) const;

  std::optional<std::string> getStrengthenMasterIcon() const;
  std::optional<std::string> getGemMasterIcon() const;

 private:
  std::map<std::pair<int, int>, const ZQCsvStrengthen*> _strengthenRows;  // by part and level
  std::map<int, std::vector<const ZQCsvGem*>> _gemsByPart;
};
