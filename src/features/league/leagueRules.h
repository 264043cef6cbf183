#pragma once

#include "league/ZQCsvLeagueinfo.h"

namespace zq {

// What holds for all leagues; null when the table is empty.
inline const ZQCsvLeagueinfo* leagueRules() {
  return ZQCsvLeagueinfoManager::Instance().getDataByCsvIndex(1);
}

}  // namespace zq
