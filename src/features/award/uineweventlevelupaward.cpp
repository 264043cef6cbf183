/*
 * Shows the awards for levels, and locks the page once they have all been collected.
 */
#include "award/uineweventlevelupaward.h"

#include "award/AwardLists.h"
#include "award/ZQAward.h"
#include "award/ZQCsvAwardlevel.h"

namespace zq {

void uineweventlevelupaward::refresh() {
  if (IsShow()) showLevelAwards(_uilist_levelupaward);
}

bool uineweventlevelupaward::getIsLock() const {
  // One award not yet collected keeps the page open; an empty table counts as locked.
  return std::ranges::all_of(ZQCsvAwardlevelManager::Instance().getDatas(), [](const auto* row) {
    return ZQAward::Instance().getLevelAwardGot(row->iLevel);
  });
}

bool uineweventlevelupaward::getRedpoint(int) const { return ZQAward::Instance().hasLevelAward(); }

}  // namespace zq
