// Where the player's treasure maps lead: the server gives each a value, and the table that value's spot.
#pragma once

#include <unordered_map>

#include "common/Singleton.h"
#include "protocol/item_protocol_fwd.h"

namespace zq {

struct ZQCsvTreasure;

class ZQTreasureMap final : public Singleton<ZQTreasureMap> {
 public:
  void reset() { _dicTreasureMapData.clear(); }
  // Null without a value, or without a spot for it.
  const ZQCsvTreasure* getTreasureCsv(int item) const;

  void onOpenTreasureMapUsePanelNtfG2C(const OpenTreasureMapUsePanelNtfG2C& msg);
  void onTreasureMapDataNtfG2C(const TreasureMapDataNtfG2C& msg);

 private:
  std::unordered_map<int, int> _dicTreasureMapData;  // by item id
};

}  // namespace zq
