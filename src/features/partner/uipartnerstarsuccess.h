// What a new star has brought: something that it unlocked, or else the rise of the attributes.
#pragma once

#include "partner/ZQPartnerData.h"
#include "partner/uipartnerstarsuccessauto.h"

namespace zq {

class uipartnerstarsuccess final : public uipartnerstarsuccessauto<uipartnerstarsuccess> {
 public:
  void show(const ZQPartnerData& now, const ZQPartnerData& before);
  void refresh();

  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  // False when the star has unlocked nothing.
  bool showUnlocked();

  ZQPartnerData _curData, _oldData;
};

}  // namespace zq
