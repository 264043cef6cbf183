#include "ui/ZQOpenUIAction.h"

#include "ui/ZQCsvOpenui.h"

namespace zq {

template class Singleton<ZQOpenUIAction>;

namespace {

// Emptied after the call: what the callback sets in its own place is lost with it.
void runOnce(std::function<void()>& slot) {
  if (const auto callback = slot) callback();
  slot = nullptr;
}

}  // namespace

void ZQOpenUIAction::reset() { _funcUIBack = _funcMapChangeFinish = nullptr; }

bool ZQOpenUIAction::openUI(std::optional<int> id, const Arguments& arguments) {
  const auto* row = id ? ZQCsvOpenuiManager::Instance().getDataByID(*id) : nullptr;
  return row && open(row->strUIName, arguments);
}

void ZQOpenUIAction::doUIBack() { runOnce(_funcUIBack); }
void ZQOpenUIAction::onMapChangeFinish() { runOnce(_funcMapChangeFinish); }

}  // namespace zq
