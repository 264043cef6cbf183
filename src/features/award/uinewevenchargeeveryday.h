// The hub's page of the awards for what was paid today.
#pragma once

#include <vector>

#include "award/uinewevenchargeeverydayauto.h"

namespace zq {

struct ZQCsvChargetotaleveryday;

class uinewevenchargeeveryday final : public uinewevenchargeeverydayauto<uinewevenchargeeveryday> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  bool getIsLock() const override;

 private:
  void onInit() override;
  void onLoopSetData(const UIObject& item, int index);
  void onbutton_charge(const UIObject&) override;

  std::vector<const ZQCsvChargetotaleveryday*> _showList;
};

}  // namespace zq
