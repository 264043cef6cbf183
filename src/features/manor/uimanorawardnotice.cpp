/*
 * Queues earned awards and offers the front one. The button requests that award, drops it without
 * waiting for an answer and draws the next; an empty queue hides the dialog. Hiding clears the
 * queue, so awards still waiting are not offered again from here.
 */
#include "manor/uimanorawardnotice.h"

#include "manor/ManorAwardView.h"
#include "manor/ZQCsvManoraward.h"
#include "manor/ZQManor.h"

namespace zq {

void uimanorawardnotice::show(const std::vector<int>& awards) {
  for (const int id : awards) {
    const auto* award = ZQCsvManorawardManager::Instance().getDataByID(id);
    // Ids without a row are skipped, and an award already waiting is not queued twice.
    if (award && std::ranges::find(_queue, award) == _queue.end()) _queue.push_back(award);
  }
  if (_queue.empty()) return SetShow(false);
  showOrRedraw();
}

void uimanorawardnotice::refresh() {
  if (_queue.empty()) return SetShow(false);
  drawManorAward(*_queue.front(), [this](const std::string& name) { return GetUIObject(name); });
}

void uimanorawardnotice::onbutton_recieved(const UIObject&) {
  if (!_queue.empty()) {
    ZQManor::Instance().reqManorAward(_queue.front()->iID);
    _queue.pop_front();
  }
  refresh();
}

}  // namespace zq
