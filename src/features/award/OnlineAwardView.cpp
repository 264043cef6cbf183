/*
 * Fills seven fixed slots with the online awards and runs their countdowns. bind looks up the
 * controls once and must come before refresh and onUpdate, which use the stored ones. refresh sets
 * what doesn't move with time, then calls onUpdate for what does.
 */
#include "award/OnlineAwardView.h"

#include "award/AwardLists.h"
#include "award/AwardViews.h"
#include "award/ZQAward.h"
#include "award/award.enums.h"
#include "core/ZQCommon.h"
#include "mainscreen/uimainsystembutton.h"

namespace zq {
namespace {
const std::vector<ZQAwardData>& listOnline() {
  return *ZQAward::Instance().getListByAwardType(ZQAwardConstants::Online);
}
}  // namespace

void OnlineAwardView::bind(uibase& dialog) {
  int n = 0;
  for (Slot& slot : _slots) {
    ++n;
    slot = {controlOf(dialog, "group_item", n), controlOf(dialog, "image_recieved", n),
            controlOf(dialog, "image_canrecieved", n), controlOf(dialog, "image_timebg", n),
            controlOf(dialog, "text_time", n)};
  }
  _text_onlinetime = controlOf(dialog, "text_onlinetime");
}

void OnlineAwardView::refresh() {
  const auto& awards = listOnline();
  for (std::size_t i = 0; i < _slots.size(); ++i) {
    const Slot& slot = _slots[i];
    const bool there = i < awards.size();
    slot.cell->SetActive(there);
    slot.received->SetActive(there && awards[i].isGotAward());
    // Both marks start hidden because onUpdate skips awards already taken and slots without one,
    // and would leave an old mark standing there.
    slot.canReceive->SetActive(false);
    slot.timeBackground->SetActive(false);
    showAwardCell(slot.cell, ZQAwardConstants::Online, static_cast<int>(i) + 1);
  }
  onUpdate();
}

void OnlineAwardView::onUpdate() {
  _text_onlinetime->SetPureText(ZQCommon::getTimeMiniStr(ZQAward::Instance().getTotalOnlineTime()));
  const auto& awards = listOnline();
  for (std::size_t i = 0; i < std::min(_slots.size(), awards.size()); ++i) {
    const ZQAwardData& award = awards[i];
    if (award.isGotAward()) continue;
    const Slot& slot = _slots[i];
    const double left = award.getOnlineLeftTime();
    // Both ends are left out: with a span of 300, the background shows at 299 left, but not at 300
    // or at 0.
    slot.timeBackground->SetActive(left > 0 && left < award.getOnlineSpan());
    slot.time->SetPureText(ZQCommon::getTimeMiniStr(left));
    const bool due = award.isCanGetAward();
    slot.canReceive->SetActive(due);
    if (due) uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Award);
  }
}

}  // namespace zq
