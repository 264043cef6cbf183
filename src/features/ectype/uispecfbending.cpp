/*
 * Shows the result of the fight and both sides' damage lists. onShow fills the lists and collects
 * the bar and label of each row in _rows; one timer then sets the bars once, and another counts
 * the labels up. onHide stops both.
 */
#include "ectype/uispecfbending.h"

#include <algorithm>

#include "ectype/ZQSpecFbEnter.h"

namespace zq {
namespace {

constexpr double kBarDelay = 0.04, kTick = 0.03;
constexpr int kSteps = 50;
constexpr double kEmptyBar = 0.001;

}  // namespace

void uispecfbending::onShow() {
  const DamageReport& report = ZQSpecFbEnter::Instance();
  // fill appends, so the rows of an earlier showing have to go first, or the timers would work on
  // them too.
  _rows.clear();
  _iTextNum = 0;
  // This is the amount at which a bar is full and the counting ends.
  _highest = report.iTotalDamage;
  _group_win->SetActive(report.bResult);
  _group_lose->SetActive(!report.bResult);
  fill(_uilist_mydps, report.listSelfHurtPart);
  fill(_uilist_enemydps, report.listEnemyHurtPart);
  _delayTimer.once(kBarDelay, [this] { setBars(); });
  _updateSliderText();
  _updateTimer.repeat(kTick, [this] { _updateSliderText(); });
}

void uispecfbending::onHide() {
  _delayTimer.stop();
  _updateTimer.stop();
}

void uispecfbending::fill(const UIObject& list, const std::vector<DamageEntry>& entries) {
  for (const DamageEntry& entry : entries) _setDpsInfo(list->TryAddListItem(), entry);
  list->EndTryAddListItem();
  list->SetListReposition(true);
}

void uispecfbending::_setDpsInfo(const UIObject& item, const DamageEntry& entry) {
  showFighterHead(item, entry);
  item->FindChild("group_mvp")->SetActive(entry.index == ZQSpecFbEnter::Instance().iMvpIndex);
  _rows.push_back({item->FindChild("slider_dps"), item->FindChild("text_mp"), entry.damage()});
}

// From 0, so that the design's bar runs up to its value.
void uispecfbending::setBars() {
  for (const Row& row : _rows) {
    row.bar->SetSliderValue(0);
    row.bar->SetSliderValue(_highest > 0 ? static_cast<double>(row.damage) / static_cast<double>(_highest)
                                         : kEmptyBar);
  }
}

void uispecfbending::_updateSliderText() {
  // Each tick adds a fiftieth, at least 1, and the last step is cut to land exactly on the end:
  // 120 goes up by 2 in 60 ticks, and 30 by 1 in 30.
  _iTextNum += std::min(std::max<std::int64_t>(_highest / kSteps, 1), _highest - _iTextNum);
  if (_iTextNum == _highest) _updateTimer.stop();
  // All labels share one counter, and each stops at its own row's damage.
  for (const Row& row : _rows) row.label->SetPureText(std::to_string(std::min(_iTextNum, row.damage)));
}

void uispecfbending::onbutton_ok(const UIObject&) {
  ZQSpecFbEnter::Instance().reqShowSpeEnter();
  ZQSpecFbEnter::Instance().reqExitSpFb();
}

}  // namespace zq
