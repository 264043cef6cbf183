/*
 * Shows the entries of ZQActivity's shared news list that have a table row and pass the server-day
 * test, as a count or as a list. Every change ends in refresh, which recounts, redraws and hides
 * the panel at zero. Two things remove single entries: a repeating check drops those whose time
 * slot is over, and a tap drops the one that was followed. A tap leads either to code chosen by
 * activity id or to the destinations in the row's columns.
 */
#include "activity/uinews.h"

#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvActivitynews.h"
#include "activity/ZQCsvDayactivity.h"
#include "actor/ZQActorMain.h"
#include "common/Format.h"
#include "common/Text.h"
#include "league/ZQLeague.h"
#include "manor/ZQManor.h"
#include "relation/ZQTeacher.h"
#include "relation/relation.enums.h"
#include "relation/uifriends.h"
#include "relation/uiteacher.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// A reference to the list owned by ZQActivity, so erasing here changes it for every user of it.
std::vector<ActivityNews>& entries() { return ZQActivity::Instance().listNews; }

const ZQCsvActivitynews* rowOf(const ActivityNews& news) {
  return ZQCsvActivitynewsManager::Instance().getDataByNewsID(news.newsid);
}

// The row can be missing from the table, and such an entry is neither counted nor listed.
// refreshList relies on this test when it uses the row without a null check.
bool isShown(const ActivityNews& news) {
  const ZQCsvActivitynews* row = rowOf(news);
  return row && ZQActivity::meetServerDay(*row);
}

// For two activities the description is a format whose placeholder takes the entry's optstring.
// The others are returned untouched, so a percent sign in them is not read as a format.
std::string describe(const ZQCsvActivitynews& row, const ActivityNews& news) {
  if (row.iActivityID != ZQActivity::DefendManorId && row.iActivityID != ZQActivity::StudentTaskReport)
    return row.strActivityDescription;
  return formatText(row.strActivityDescription, defuse(news.optstring));
}

// The meaning of value depends on the activity: it goes to the manor's defence, to the league
// build notice as an int, or names the student to report on. The default branch ignores it.
void goByActivity(int activity, std::int64_t value) {
  switch (activity) {
    case ZQActivity::DefendManorId:
      ZQActorMain::Instance().endWalk();
      return ZQManor::Instance().reqEnterDefend(value);
    case ZQActivity::LeagueBuildSpeedUp:
      return ZQLeague::Instance().reqLeagueBuildNotice(static_cast<int>(value));
    case ZQActivity::StudentTaskReport:
      uiteacher::Instance().hide();  // open already, it would stay on the apprentice that it shows
      ZQTeacher::Instance().curReportStudentId = value;
      return uifriends::Instance().show(EFriends::Master);
    default:
      return ZQActivity::Instance().join(activity);
  }
}

// The columns are independent of each other, so one row may start a walk, open a panel and notify
// the script. A place counts only with exactly three numbers.
void goByColumns(const ZQCsvActivitynews& row) {
  ZQActorMain& player = ZQActorMain::Instance();
  const std::vector<int>& place = row.listIGotoPosition;
  if (row.iGotoNPC > 0) player.findPathCsv(row.iGotoNPC, EDstCharType::NPC);
  if (row.iUIID > 0) ZQOpenUIAction::Instance().openUI(row.iUIID);
  if (place.size() == 3) {
    player.findPathToMap(place[0], place[1], place[2]);
    // At that place the player speaks to the NPC.
    player.setDestNpcCsvID(row.iGotoNPC);
  }
  if (row.bScript) ZQActivity::Instance().reqOnJoinActivityForScript(row.iActivityID);
}

}  // namespace

// May be called with nothing to show: refresh then hides the panel again.
void uinews::check() {
  showOrRedraw([this] { refresh(); });
}

void uinews::onShow() {
  _updateTimer.repeat(CHECK_INTERVAL, [this] { checkNewsVaild(); });
  setListMode(false);
}

void uinews::setListMode(bool list) {
  _group_buttonicon->SetActive(!list);
  _group_activity->SetActive(list);
  refresh();
}

void uinews::refresh() {
  if (!IsShow()) return;
  // The count must be renewed before refreshIcon and the zero test below, which both read it.
  _nShowNewsNum = static_cast<int>(std::ranges::count_if(entries(), isShown));
  refreshIcon();
  refreshList();
  if (_nShowNewsNum == 0) SetShow(false);
}

void uinews::refreshIcon() {
  _button_news->SetActive(_nShowNewsNum > 0);
  _text_number->SetPureText(std::to_string(_nShowNewsNum));
}

void uinews::refreshList() {
  // The list is built only while it is unfolded; setListMode activates the group first and then
  // calls refresh, which fills it.
  if (!_group_activity->IsActive()) return;
  for (const ActivityNews& news : entries()) {
    if (!isShown(news)) continue;
    const ZQCsvActivitynews* row = rowOf(news);
    const auto* activity = ZQCsvDayactivityManager::Instance().getDataByActivityID(row->iActivityID);
    const UIObject item = _uilist_activity->TryAddListItem();
    const UIObject icon = item->FindChild("image_activityicon"), go = item->FindChild("button_yellow");
    item->FindChild("text_activity")->SetText(row->strActivityName);
    item->FindChild("text_introduce")->SetText(describe(*row, news));
    icon->SetActive(activity != nullptr);
    if (activity) icon->SetSprite(activity->strIcon);
    go->SetUserDataNumber(news.newsid);
    // Captures the table row and a copy of the value, not the news entry, because entries may be
    // erased while the button still exists.
    onClick(go, [this, row, value = news.optvalue] { onbutton_yellow(*row, value); });
  }
  _uilist_activity->EndTryAddListItem();
}

void uinews::checkNewsVaild() {
  // Entries without a row are not treated as over; they stay in the list, unseen.
  const auto isOver = [](const ActivityNews& news) {
    const ZQCsvActivitynews* row = rowOf(news);
    return row && !ZQActivity::meetTimeSlot(*row);
  };
  if (std::erase_if(entries(), isOver) > 0) refresh();
}

void uinews::onbutton_remove(const UIObject&) {
  // Clearing is enough to close the panel: setListMode calls refresh, which counts zero and hides
  // it.
  entries().clear();
  setListMode(false);
}

// The reports of several apprentices share a row: the value tells which was tapped.
void uinews::onbutton_yellow(const ZQCsvActivitynews& row, std::int64_t value) {
  row.iCategory == 0 ? goByActivity(row.iActivityID, value) : goByColumns(row);
  if (!ZQSceneManager::Instance().csvEctypeBaseInfo)
    std::erase_if(entries(), [&](const ActivityNews& news) {
      // Both parts must match. With values 5 and 8 under one news id, tapping 5 leaves 8 in the
      // list.
      return news.newsid == row.iNewsID && news.optvalue == value;
    });
  // Redraws through a timer instead of directly, so the list is not rebuilt inside the click
  // handler of one of its own items. If the panel is hidden by then, refresh returns at once.
  _refreshTimer.once(0, [this] { refresh(); });
}

}  // namespace zq
