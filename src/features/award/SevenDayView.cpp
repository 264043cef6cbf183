/*
 * Shows the awards of seven login days as toggles, with the chosen day's model, items and button.
 * _selectIndex, counted from 1, ties it together: onShow, onGetAward and a tap on a toggle set it,
 * and refreshDetail draws from it. refresh redraws the days and then the detail, while a tap
 * redraws the detail alone.
 */
#include "award/SevenDayView.h"

#include "actor/ZQAvatar.h"
#include "award/AwardViews.h"
#include "award/ZQAward.h"
#include "award/ZQCsvAward.h"
#include "award/award.enums.h"
#include "csvtable/Columns.h"
#include "ui/ItemCells.h"
#include "ui/ModelPreview.h"
#include "ui/listen.h"
#include "ui/uibase.h"

namespace zq {
namespace {

constexpr int kExtraItems = 3;

const std::vector<ZQAwardData>& listData() {
  return *ZQAward::Instance().getListByAwardType(ZQAwardConstants::Award7Day);
}

}  // namespace

void SevenDayView::onShow() {
  // With day 3 taken it opens on 4; with all seven taken it stays on 7.
  _selectIndex = std::min(ZQAward::Instance().getMaxGotReward7Day() + 1, kDays);
  refresh();
}

void SevenDayView::onGetAward() {
  if (!_dialog.IsShow()) return;
  // Moves on only from the latest day taken, so a player looking at another day isn't pulled away.
  // The award data must be updated before this call.
  if (_selectIndex == ZQAward::Instance().getMaxGotReward7Day())
    _selectIndex = std::min(_selectIndex + 1, kDays);
  refresh();
}

void SevenDayView::receive() { ZQAward::Instance().reqLoginAward(ZQAwardConstants::Award7Day); }

void SevenDayView::refresh() {
  if (!_dialog.IsShow()) return;
  controlOf(_dialog, "slider_line")
      ->SetSliderValue(ZQAward::Instance().getLoginLoginDays(ZQAwardConstants::Award7Day) - 1.0);
  // SetToggleOn may call back into onToggleDay. Without the flag that could change _selectIndex in
  // mid-loop, and later days would be compared with the wrong one.
  _bRefresh = true;
  int position = 0;
  for (const ZQAwardData& award : listData()) {
    const UIObject day = controlOf(_dialog, "group_day", award.csv->iLoginTotal);
    const UIObject toggle = day->FindChild("toggle_aorb");
    bindToggle(toggle, ++position, [this](int chosen) { onToggleDay(chosen); });
    toggle->SetToggleOn(position == _selectIndex);
    if (const int item = entryOf(award.getItemIDList(), 1))
      fillItemCell(day, item, entryOf(award.getItemNumList(), 1));
    day->FindChild("image_redpoint")->SetActive(award.isCanGetAward());
    day->FindChild("group_get")->SetActive(award.isGotAward());
    day->FindChild("image_icon")->SetImageGray(award.isGotAward());
  }
  _bRefresh = false;
  refreshDetail();
}

void SevenDayView::onToggleDay(int position) {
  if (_bRefresh) return;
  _selectIndex = position;
  refreshDetail();
}

void SevenDayView::refreshDetail() {
  const UIObject button = controlOf(_dialog, "button_recieved");
  // A list shorter than seven can leave the choice beyond its end. The button is switched off and
  // the rest keeps its last look.
  if (_selectIndex > std::ssize(listData())) return button->SetEnabled(false);
  const ZQAwardData& award = listData()[_selectIndex - 1];
  const ZQCsvAward& row = *award.csv;

  const UIObject model = controlOf(_dialog, "uiactor_award");
  if (row.iAvatarId > 0)
    ZQAvatar::changeUIActorByAvatarSetting(row.iAvatarId, model);
  else
    showModel(model, row.strAwardAvatar);
  model->SetActorScale(row.fScale);

  const std::vector<int> ids = award.getItemIDList(), counts = award.getItemNumList();
  for (int extra = 1; extra <= kExtraItems; ++extra) {
    const UIObject cell = controlOf(_dialog, "awarditem", extra);
    // The first item is in the day's own cell, so the extra cells 1 to 3 take entries 2 to 4.
    const int item = entryOf(ids, extra + 1);
    cell->SetActive(item != 0);
    if (item == 0) continue;
    fillItemCell(cell, item, entryOf(counts, extra + 1));
    cell->FindChild("image_received")->SetActive(award.isGotAward());
  }
  for (int day = 1; day <= kDays; ++day)
    controlOf(_dialog, "image_textaward", day)->SetActive(day == row.iLoginTotal);
  button->SetEnabled(award.isCanGetAward());
}

}  // namespace zq
