// The awards of the first seven days, opened from the main screen.
#pragma once

#include "award/SevenDayView.h"
#include "award/uiaward7dayauto.h"

namespace zq {

class uiaward7day final : public uiaward7dayauto<uiaward7day> {
 public:
  void refresh() { _view.refresh(); }
  void onGetAward() { _view.onGetAward(); }
  void onShow() override { _view.onShow(); }

 private:
  void onbutton_recieved(const UIObject&) override { _view.receive(); }

  SevenDayView _view{*this};
};

}  // namespace zq
