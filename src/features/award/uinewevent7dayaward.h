// The hub's page of the first seven days.
#pragma once

#include "award/SevenDayView.h"
#include "award/ZQAward.h"
#include "award/uinewevent7dayawardauto.h"

namespace zq {

// Passes the hub's calls on to a SevenDayView, which does the drawing and collecting, while lock
// and red point come straight from ZQAward.
class uinewevent7dayaward final : public uinewevent7dayawardauto<uinewevent7dayaward> {
 public:
  void refresh() { _view.refresh(); }
  void onGetAward() { _view.onGetAward(); }
  void onShow() override { _view.onShow(); }
  bool getIsLock() const override { return !ZQAward::Instance().is7DayShow(); }
  bool getRedpoint(int) const override { return ZQAward::Instance().getAward7DayRedpoint(); }

 private:
  void onbutton_recieved(const UIObject&) override { _view.receive(); }

  // Tied to this very page, so the two share one lifetime.
  SevenDayView _view{*this};
};

}  // namespace zq
