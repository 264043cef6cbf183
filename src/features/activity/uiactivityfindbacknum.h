// How many times one missed activity is to be made up for.
#pragma once

#include "activity/uiactivityfindbacknumauto.h"

namespace zq {

struct ZQCsvDayactivity;

class uiactivityfindbacknum final : public uiactivityfindbacknumauto<uiactivityfindbacknum> {
 public:
  // `payType` is of EActivityFindPayType.
  void show(int activity, int payType);
  void onShow() override;

 private:
  void onbutton_add1(const UIObject&) override;
  void onbutton_sub1(const UIObject&) override;
  void onbutton_addmax(const UIObject&) override { choose(_nFindBackCount); }
  void onbutton_submin(const UIObject&) override { choose(1); }
  void onbutton_confirm(const UIObject&) override;
  void choose(int count);
  void _refreshNum();

  const ZQCsvDayactivity* _activityCsv = nullptr;
  int _nFindBackType = 0, _nFindBackCount = 1, _nFindNum = 1;
};

}  // namespace zq
