#include "ectype/ZQTreasureMap.h"

#include "common/NotBuilt.h"

void ZQTreasureMap::reset() { NOT_BUILT; }
void ZQTreasureMap::onOpenTreasureMapUsePanelNtfG2C(const OpenTreasureMapUsePanelNtfG2C&) { NOT_BUILT; }
void ZQTreasureMap::onTreasureMapDataNtfG2C(const TreasureMapDataNtfG2C&) { NOT_BUILT; }
const ZQCsvTreasure* ZQTreasureMap::getTreasureCsv(int item) { NOT_BUILT; }
