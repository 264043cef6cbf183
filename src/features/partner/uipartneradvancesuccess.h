// A partner before and after its advance.
#pragma once

#include "partner/ZQPartnerData.h"
#include "partner/uipartneradvancesuccessauto.h"

namespace zq {

// The class holds both records as members of its own rather than as pointers to a roster's
// entries, and showing it by any way redraws it.
class uipartneradvancesuccess final : public uipartneradvancesuccessauto<uipartneradvancesuccess> {
 public:
  void show(const ZQPartnerData& now, const ZQPartnerData& before);
  void refresh();

  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  ZQPartnerData _curData, _oldData;
};

}  // namespace zq
