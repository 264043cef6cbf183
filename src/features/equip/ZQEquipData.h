// The growth tables, arranged as the equipment asks for them.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"

namespace zq {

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
  // The gem that composes into this one.
  const ZQCsvGem* getLowerGem(int gemId) const;

  std::optional<std::string> getStrengthenMasterIcon() const;
  std::optional<std::string> getGemMasterIcon() const;

 private:
  struct Part {
    std::unordered_map<int, const ZQCsvStrengthen*> strengthenRows;  // by level
    int maxStrengthenLevel = 0;
    std::vector<const ZQCsvGem*> gems;
  };
  const Part& _getPart(int part) const;

  std::unordered_map<int, Part> _parts;
  std::unordered_map<int, const ZQCsvGem*> _lowerGems;
};

}  // namespace zq
