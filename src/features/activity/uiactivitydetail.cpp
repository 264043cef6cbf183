/*
 * Shows one row of the activity table as a dialog. show finds the row and stores it before
 * drawing, onShow fills every field from it, and hiding lets go of it, so each opening has to go
 * through show.
 */
#include "activity/uiactivitydetail.h"

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "common/Log.h"
#include "core/ZQGameString.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"

namespace zq {

void uiactivitydetail::show(int activity) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  // An unknown activity is only logged; a dialog already open keeps the row it was showing.
  if (!row) return printError("uiactivitydetail.show: there is no activity %d", activity);
  _activityCsv = row;
  showOrRedraw();
}

void uiactivitydetail::onShow() {
  // Opened by some way other than show, the dialog has no row and is left unfilled.
  if (!_activityCsv) return;
  const ZQCsvDayactivity& row = *_activityCsv;
  _image_activityicon->SetSprite(row.strIcon);
  _text_activityname->SetText(ZQActivity::getActivityName(&row));
  _text_time->SetText(ZQActivity::getTimeText(row));
  _text_type->SetText(row.strActivityBriefing);
  _text_limit->SetText(gameText("uiactivitydetail_levellimit", row.iActivityLv));
  _text_description->SetText(ZQActivity::getActivityDescription(&row));
  _text_score->SetPureText(std::to_string(row.iAddScorePerTime));
  _text_energy->SetPureText(std::to_string(row.iAddEnergyPerTime));
  fillItemCells(_uilist_item, row.listIRewardItemID, {}, {.cell = "group_activityicon"});
  UIManager::Instance().quickSetListCount(_uilist_star, row.iStar);
}

}  // namespace zq
