// Lists that the hub's pages share with the dialogs outside it.
#pragma once

#include "host/Dialogs.h"

namespace zq {

struct ZQCsvAwardrecharge;
struct ZQCsvChargeLevelupReward;

// The award's first item. A tap claims it while it can be taken, and tells of the item otherwise.
void showAwardCell(const UIObject& cell, int kind, int position);

// Draws nothing while its module is locked.
void showSignInAwards(const UIObject& list, const UIObject& takenText);
void showLevelAwards(const UIObject& list);
// A row of the period's awards, but for its progress.
void showPeriodAward(const UIObject& item, const ZQCsvAwardrecharge& row);
// A step of a growth fund, but for its marks. True when it can be fetched.
bool showFundStep(const UIObject& item, const ZQCsvChargeLevelupReward& step);

}  // namespace zq
