/*
 * Shows a partner before and after an advance: show stores both states, then refresh fills the two
 * heads from them, for instance with +2 and +3.
 */
#include "partner/uipartneradvancesuccess.h"

#include "common/Format.h"
#include "partner/PartnerViews.h"

namespace zq {

void uipartneradvancesuccess::show(const ZQPartnerData& now, const ZQPartnerData& before) {
  _curData = now;
  _oldData = before;
  showOrRedraw();
}

void uipartneradvancesuccess::refresh() {
  if (!IsShow()) return;
  showBeforeAndAfter(*this, _oldData, _curData);
  _group_head1->FindChild("text_advance")->SetPureText(formatText("+%d", _oldData.getAdvanced()));
  _group_head2->FindChild("text_advance")->SetPureText(formatText("+%d", _curData.getAdvanced()));
}

}  // namespace zq
