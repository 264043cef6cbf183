/*
 * Shows the text and the items of one reward row, or an empty window if the ID is unknown.
 */
#include "arena/uirankreward.h"

#include <algorithm>

#include "arena/ZQCsvRankingreward.h"
#include "ui/ItemCells.h"

namespace zq {

void uirankreward::show(int rewardId) {
  _iCsvId = rewardId;
  showOrRedraw();
}

void uirankreward::onShow() {
  const auto* row = ZQCsvRankingrewardManager::Instance().getDataById(_iCsvId);
  _text_info->SetPureText(row ? row->strTextinfo : "");
  std::vector<int> ids, counts;
  // Pairs stop at the shorter list. A count of 1 is passed on as 0, so counts 5 and 1 become 5 and
  // 0.
  for (std::size_t i = 0; row && i < std::min(row->listIReward.size(), row->listINum.size()); ++i) {
    ids.push_back(row->listIReward[i]);
    counts.push_back(row->listINum[i] > 1 ? row->listINum[i] : 0);
  }
  fillItemCells(_uilist_item, ids, counts);
  _uilist_item->SetListReposition(true);
}

}  // namespace zq
