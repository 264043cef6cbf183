#pragma once

#include "league/ZQCsvLeagueinfo.h"

// What holds for all leagues; null when the table is empty.
inline const ZQCsvLeagueinfo* leagueRules() {
  return ZQCsvLeagueinfoManager::Instance().getDataByCsvIndex(1);
}
