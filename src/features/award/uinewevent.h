// The events in one window, each drawn in the group that its row names. Only a row of the table of screens
// opens it.
#pragma once

#include <optional>
#include <string>
#include <unordered_map>

#include "award/uineweventauto.h"
#include "core/Throttle.h"

namespace zq {

class uinewevent final : public uineweventauto<uinewevent> {
 public:
  // Without the events' data it only asks for that.
  void show();
  void refresh();
  void onShow() override;
  void onHide() override;

 private:
  void refreshTab();
  void refreshSteps(int event);
  void ontoggle_chosennewevent(int id);
  void onbutton_reward(const UIObject&) override;

  std::optional<int> _iSelectNewEventID;
  std::string _strSelectGroup;
  bool _bOnShow = false;  // nothing has been selected since it opened
  bool _bRefresh = false;
  std::unordered_map<int, Throttle> _dicReqTime;
};

}  // namespace zq
