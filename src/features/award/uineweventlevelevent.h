// The hub's page of the three events that have steps: levels, passed-on experience and chests.
#pragma once

#include <vector>

#include "award/EventViews.h"
#include "award/uineweventleveleventauto.h"

namespace zq {

class uineweventlevelevent final : public uineweventleveleventauto<uineweventlevelevent> {
 public:
  void refresh();
  void onShow() override;
  bool getRedpoint(int row) const override;

 private:
  void onInit() override;
  void onLoopSetData(const UIObject& item, int index);

  int _event = 0;  // whose steps are listed
  std::vector<EventStep> _listShow;
};

}  // namespace zq
