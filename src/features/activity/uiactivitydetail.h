// What an activity is, when it opens and what it yields.
#pragma once

#include "activity/uiactivitydetailauto.h"

namespace zq {

struct ZQCsvDayactivity;

class uiactivitydetail final : public uiactivitydetailauto<uiactivitydetail> {
 public:
  void show(int activity);
  void onShow() override;
  void onHide() override { _activityCsv = nullptr; }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  const ZQCsvDayactivity* _activityCsv = nullptr;
};

}  // namespace zq
