// Paying and rewarding the role, as several servers do it.
#pragma once

#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "sample/servers/SampleRole.h"

namespace zq {

// Gold makes up for lock gold that is lacking, as the player has agreed by then.
inline void exchangeUpTo(std::int64_t lockGold) {
  SampleRole& role = SampleRole::Instance();
  const std::int64_t rate = std::max(ZQConfig::Instance().nGoldToLockGold, 1);
  const std::int64_t gold = (lockGold - role.lockGold + rate - 1) / rate;
  if (gold > 0 && role.pay({{ZQConstants::GoldItemID, gold}}))
    role.give(ZQConstants::LockGoldItemID, gold * rate);
}

// The parallel columns of a row.
inline void giveColumns(const std::vector<int>& ids, const std::vector<int>& counts) {
  for (std::size_t i = 0; i < std::min(ids.size(), counts.size()); ++i)
    SampleRole::Instance().give(ids[i], counts[i]);
}

}  // namespace zq
