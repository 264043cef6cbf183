#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQCsvTreasure;

class ZQTreasureMap final : public Singleton<ZQTreasureMap> {
 public:
  void reset();

  void onOpenTreasureMapUsePanelNtfG2C(const OpenTreasureMapUsePanelNtfG2C& msg);
  void onTreasureMapDataNtfG2C(const TreasureMapDataNtfG2C& msg);
  const ZQCsvTreasure* getTreasureCsv(int item);
};
