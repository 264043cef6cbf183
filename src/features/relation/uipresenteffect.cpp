/*
 * Shows gift effects as rows in four lists, one list for each group, and closes itself when none
 * is left. A request joins a queue; the first goes up at once and later ones follow at a fixed
 * spacing. One timer counts the rows' seconds down, another sweeps out those that ran out, and a
 * third feeds the queue.
 */
#include "relation/uipresenteffect.h"

#include "core/ZQConfig.h"
#include "relation/relation.enums.h"
#include "ui/UIManager.h"

namespace zq {
namespace {
constexpr double kSweepInterval = 0.1;
}

void uipresenteffect::show(int group) {
  _eGroupType = group;
  showOrRedraw([this] { _addEffectItem(); });
}

void uipresenteffect::onShow() {
  _cutDownTimer.repeat(1, [this] { onCutDownTimer(); });
  _addEffectItem();
  onUpdate();
}

void uipresenteffect::onHide() {
  for (Timer* timer : {&_updateTimer, &_cutDownTimer, &_delayTimer}) timer->stop();
  // The flags say whether a timer runs, so they must fall together with the timers or the next
  // opening wouldn't start them.
  _sweeping = _spacing = false;
  _listShowType.clear();
  for (const Shown& shown : std::exchange(_dicShowTime, {})) shown.list->RemoveListItem(shown.item);
}

void uipresenteffect::_addEffectItem() {
  const ZQConfig& config = ZQConfig::Instance();
  if (!std::exchange(_sweeping, true)) _updateTimer.repeat(kSweepInterval, [this] { onUpdate(); });
  // Waiting effects count towards the limit together with those on screen; past it a request is
  // dropped.
  if (getTotalListCount() + std::ssize(_listShowType) >= config.nUIPresentEffecMaxNum) return;
  _listShowType.push_back(_eGroupType);
  if (getTotalListCount() == 0) return _delayAddItem();
  if (!std::exchange(_spacing, true))
    _delayTimer.repeat(config.fUIPresentEffectSpaceTime, [this] { _delayAddItem(); });
}

void uipresenteffect::_delayAddItem() {
  const ZQConfig& config = ZQConfig::Instance();
  if (getTotalListCount() >= config.nUIPresentEffecMaxNum) return;
  // With nothing waiting the spacing timer stops itself, and the cleared flag lets the next
  // request start it again.
  if (_listShowType.empty()) {
    _spacing = false;
    return _delayTimer.stop();
  }
  const int group = _listShowType.front();
  _listShowType.pop_front();
  // Groups count from 1 and the array from 0, so group 3 takes _uilist_3 at index 2. A group out
  // of range has left the queue already and is skipped.
  if (group < 1 || group > EGroupType::MAX) return;
  const UIObject list = std::array{_uilist_1, _uilist_2, _uilist_3, _uilist_4}[group - 1];
  _dicShowTime.push_back({list, list->AddListItem(), config.fUIPresentEffectDisappearTime});
}

void uipresenteffect::onCutDownTimer() {
  for (Shown& shown : _dicShowTime) shown.secondsLeft -= 1;
}

void uipresenteffect::onUpdate() {
  if (_dicShowTime.empty()) {
    _sweeping = false;
    _updateTimer.stop();
    return UIManager::Instance().onDlgClose(*this);
  }
  // The rows go first, while their records still exist; the erase then uses the same test.
  for (const Shown& shown : _dicShowTime)
    if (shown.secondsLeft <= 0) shown.list->RemoveListItem(shown.item);
  std::erase_if(_dicShowTime, [](const Shown& shown) { return shown.secondsLeft <= 0; });
}

}  // namespace zq
