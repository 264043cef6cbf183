// Awards that have just been earned, offered one at a time.
#pragma once

#include <deque>

#include "manor/uimanorawardnoticeauto.h"

namespace zq {

struct ZQCsvManoraward;

class uimanorawardnotice final : public uimanorawardnoticeauto<uimanorawardnotice> {
 public:
  void show(const std::vector<int>& awards);
  void onShow() override { refresh(); }
  void onHide() override { _queue.clear(); }
  void refresh();

 private:
  void onbutton_recieved(const UIObject&) override;

  std::deque<const ZQCsvManoraward*> _queue;
};

}  // namespace zq
