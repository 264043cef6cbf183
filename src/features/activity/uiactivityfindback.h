// The activities that were missed on earlier days, whose rewards can still be bought.
#pragma once

#include <vector>

#include "activity/uiactivityfindbackauto.h"
#include "core/ZQEventManager.h"

namespace zq {

struct ZQCsvDayactivity;

class uiactivityfindback final : public uiactivityfindbackauto<uiactivityfindback> {
 public:
  // With nothing to find back, it hides.
  void show();
  void autoShow();
  void refresh();
  void onShow() override;
  void onDestroy() override { _onPurse.remove(); }

 private:
  struct Missed {
    const ZQCsvDayactivity* row;
    int awardCount;
  };

  void onInit() override;
  void onbutton_close(const UIObject&) override;
  void onbutton_usemoneyall(const UIObject&) override;
  void onbutton_usegoldall(const UIObject&) override;
  void onLoopSetData(const UIObject& cell, int index);
  void showPurse();
  void takeAll(int payType);

  std::vector<Missed> _listFindDatas;
  // The mall opens over this dialog, which stays.
  EventListener _onPurse{[this](const ZQEvent&) { showPurse(); }};
};

}  // namespace zq
