/*
 * Runs a timed bar for one stack of the bag and asks for its use at the end. playSing notes the
 * stack and count, onShow starts the countdown, showProgress draws it, and finish sends the use
 * and hides the bar.
 */
#include "item/uiitemuseslider.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGameString.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"

namespace zq {
namespace {

constexpr double kStep = 0.05;

}  // namespace

bool uiitemuseslider::playSing(const UInt64& guid, int count) {
  if (count <= 0 || !ZQPackageMain::Instance().getItemByOnlyId(guid)) return false;
  _guid = guid;
  _nUseCount = count;
  showOrRedraw();
  return true;
}

void uiitemuseslider::onShow() {
  const ZQItem* item = ZQPackageMain::Instance().getKindByOnlyId(_guid);
  if (!item) return SetShow(false);
  const ZQCsvItem& row = *item->itemCsv;
  // The row holds milliseconds: 1500 becomes 1.5 seconds.
  _fSingInterval = row.iSing / 1000.0;
  _text_collection->SetPureText(gameText("ItemSingDesc_" + std::to_string(row.iSingTips)));
  if (ZQActorMain& player = ZQActorMain::Instance(); row.iSingTipEffect > 0)
    player.playEffect(row.iSingTipEffect, player.getID(), 1);
  _updateTimer.start(
      _fSingInterval, [this](double left) { showProgress(left); }, [this] { finish(); }, kStep);
}

void uiitemuseslider::showProgress(double left) {
  _text_progress->SetPureText(left > 0 ? formatText("%.2f", left) : "");
  // With 0.5 left of 2 the slider stands at 0.75.
  _slider_collection->SetSliderValue(left > 0 ? (_fSingInterval - left) / _fSingInterval : 1);
}

void uiitemuseslider::finish() {
  // _guid is cleared before the operation runs.
  ZQPackageMain::Instance().doItemUseOperation(std::exchange(_guid, UInt64::zero), _nUseCount);
  SetShow(false);
}

}  // namespace zq
