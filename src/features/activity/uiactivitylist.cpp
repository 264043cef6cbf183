/*
 * Fills two scrolling lists of activities, one for those with time slots, and draws the score bar
 * with its chests beside them. A refresh filters the table rows into _listActivity and
 * _listActivityTime and gives each list its row count; the loop events then ask for rows by index
 * and _setActivityListItem() draws them. Both lists share one selection and one wished activity,
 * which showRows() settles in whichever list holds it. Most refresh methods do nothing while the
 * dialog is hidden, so they can be called at any time.
 */
#include "activity/uiactivitylist.h"

#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvDayactivityscoreaward.h"
#include "activity/activity.enums.h"
#include "activity/uiactivitydetail.h"
#include "activity/uiactivityfindback.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/protocol.enums.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uirewardpreview.h"

namespace zq {
namespace {

constexpr int kPreviewDays = 7;
// The items that each list holds when it is full.
constexpr int kActivityItems = 6, kTimeItems = 4;

ZQActivity& activities() { return ZQActivity::Instance(); }
int serverDay() { return ZQGameClient::Instance().getServerDay(); }

// The list previews an activity a day sooner than ZQActivity::isOffered does.
bool isInSight(const ZQCsvDayactivity& row) {
  // A row for server day 10 comes into sight on day 3, since 3 >= 10 - 7. Rows for day 7 or
  // earlier pass without a look at the server day.
  return ZQActivity::meetShowLevel(row) &&
         (row.iServerDay <= kPreviewDays || serverDay() >= row.iServerDay - kPreviewDays);
}

ZQActivity::Rows rowsOf(int category) {
  switch (category) {
    case uiactivitylist::All:
      return activities().getTotalCsvList();
    case uiactivitylist::Exp:
      return activities().getCsvListByCategory(ZQActivityType::Exp);
    case uiactivitylist::Money:
      return activities().getCsvListByCategory(ZQActivityType::Money);
    case uiactivitylist::Item:
      return activities().getCsvListByCategory(ZQActivityType::Item);
    case uiactivitylist::TimeLimit:
      return activities().getTimeLimitCsvList();
    case uiactivitylist::Festival:
      return activities().getCsvListByCategory(ZQActivityType::Festival);
    default:
      // An unknown category gives an empty list, not the full one.
      return {};
  }
}

// Counts from 0, as the list's own positions do; findListLoopIndexByID() adds 1 for its callers.
std::optional<int> indexOf(const ZQActivity::Rows& rows, int activity) {
  const auto found = std::ranges::find(rows, activity, &ZQCsvDayactivity::iActivityID);
  return found == rows.end() ? std::nullopt : std::optional(static_cast<int>(found - rows.begin()));
}

std::string _getConditionText(const ZQCsvDayactivity& row, const ActivityStatus& status) {
  // Gives the days still to wait, not the day itself: a row for day 10 seen on day 7 shows 3. The
  // subtraction is done in 64 bits, so it cannot overflow.
  const auto opensOn = [](int day) {
    return gameText("uiactivitylist_openserverday", std::int64_t{day} - serverDay());
  };
  switch (status.state) {
    case ZQActivityState::HasTimeSlot:
      // The slot is read in this state alone; in the others it must not be relied on.
      return std::string(status.slot->text);
    case ZQActivityState::LevelNotMeet:
      return gameText("uiactivitylist_openlevel", row.iActivityLv);
    case ZQActivityState::NotToday:
      return row.strNotTodayText;
    case ZQActivityState::NotTodaySpecialServerDay: {
      const int day = ZQActivity::getLatestSpecialOpenServerDay(row);
      // A day of 0 or less means that no special day can be named, so a plain text takes the place
      // of the countdown.
      return day > 0 ? opensOn(day) : gameText("uiactivitylist_notopen");
    }
    case ZQActivityState::NotServerDay:
      return opensOn(row.iServerDay);
    case ZQActivityState::Closed:
      return gameText("uiactivitylist_activityclosed");
    case ZQActivityState::Done:
      return gameText("uiactivitylist_activitydone");
    default:
      return {};
  }
}

bool showsCount(const ZQCsvDayactivity& row, const ActivityStatus& status) {
  if (row.bHideCount) return false;
  // An activity with time slots shows its count just while it can be joined. One without slots
  // hides it only when closed or when the level is too low, so a finished one still shows a count
  // such as 3/3.
  if (!ZQActivity::getTimeSlot(row).empty()) return status.joinable();
  return status.state != ZQActivityState::Closed && status.state != ZQActivityState::LevelNotMeet;
}

std::string earned(std::int64_t count, int each, int most) {
  // The count is 64 bits wide, so the product cannot overflow before it is capped. Five runs of 10
  // points with a limit of 40 give 40/40.
  return formatText("%d/%d", std::min<std::int64_t>(count * each, most), most);
}

// Visits the items that the lists hold at the moment. Rows scrolled out of sight may have no item,
// and get their state when they are filled again.
template <class Visit>
void eachItem(std::initializer_list<UIObject> lists, Visit visit) {
  for (const UIObject& list : lists)
    for (int i = 0; i < list->GetListItemCount(); ++i) visit(list->GetListItemByIndex(i));
}

}  // namespace

void uiactivitylist::show(std::optional<int> category, std::optional<int> activity) {
  // An empty optional compares as less than 0, so no category, 0 and negative values all become
  // All, and the optional is read only when it has a value.
  _nSelectCategory = category > 0 ? *category : All;
  _nAutoSelectActivity = activity;
  showOrRedraw([this] {
    showCategory();
    refresh();
  });
}

void uiactivitylist::onInit() {
  _uilist_activitylist->RegListener(UIConstants::EVENT_LoopSetData,
                                    [this](const UIEvent& event) { onLoopSetDataActivity(event); });
  _uilist_activitylist_timelimit->RegListener(UIConstants::EVENT_LoopSetData,
                                              [this](const UIEvent& event) { onLoopSetDataTime(event); });
}

void uiactivitylist::onShow() {
  // 0 means that nothing is selected, which lets showRows() take the first row of the first list
  // that has one.
  _selectActivityID = 0;
  showCategory();
  // Set before refresh(), because the rows filled from then on report here whether their list is
  // complete.
  _bNeedAdjust = Filled{};
  refresh();
}

void uiactivitylist::onHide() {
  // Opening rows may have cleared new marks, so the main screen's button is brought up to date
  // when the dialog closes.
  uimainsystembutton::Instance().refreshActivityNew();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Activity);
}

void uiactivitylist::showCategory() {
  // The order must follow UIType, since entryOf() counts from 1: All is 1 and takes the first
  // toggle.
  const std::vector toggles{_toggle_all, _toggle_category_exp, _toggle_category_money, _toggle_category_item};
  entryOf(toggles, _nSelectCategory)->SetToggleOn(true);
}

void uiactivitylist::refresh() {
  refreshCategoryList();
  refreshFindBackRP();
}

void uiactivitylist::refreshCategoryList() {
  refreshActivityList();
  refreshTimelimitList();
  refreshScoreReward();
  refreshActivityEnergy();
  uimainsystembutton::Instance().refreshWhiteBoss();
}

// ---- the two lists

void uiactivitylist::refreshActivityList() {
  if (!IsShow()) return;
  // The list must be filtered before showRows() sets the count, because onLoopSetDataActivity()
  // looks rows up in it by index. Rows with a time slot are dropped here, as they belong to the
  // other list.
  _listActivity = rowsOf(_nSelectCategory);
  std::erase_if(_listActivity, [](const Row* row) {
    return !ZQActivity::getTimeSlot(*row).empty() || !isInSight(*row) || !activities().meetPreActivity(*row);
  });
  showRows(_uilist_activitylist, _listActivity);
}

void uiactivitylist::refreshTimelimitList() {
  if (!IsShow()) return;
  _listActivityTime = activities().getTimeLimitCsvList();
  std::erase_if(_listActivityTime,
                [](const Row* row) { return !activities().meetTask(*row) || !isInSight(*row); });
  // Chosen here, since a row is filled anew whenever it scrolls into sight.
  const auto next = std::ranges::find(_listActivityTime, ZQActivityState::HasTimeSlot, [](const Row* row) {
    return activities().getActivityState(*row).state;
  });
  // The first row in list order wins, and null means that none has a slot to come. It has to be
  // set before showRows(), since the filling of a row compares against it.
  _openSoon = next == _listActivityTime.end() ? nullptr : *next;
  showRows(_uilist_activitylist_timelimit, _listActivityTime);
}

// Called for each list in turn. A list without the wished activity leaves the wish standing, so
// that the other list, or a later refresh, can still meet it. With no wish, the first row is taken
// only if nothing is selected yet, so a refresh keeps the player's selection.
void uiactivitylist::showRows(const UIObject& list, const Rows& rows) {
  list->SetListLoopModeCount(static_cast<int>(rows.size()));
  if (!_nAutoSelectActivity) {
    if (_selectActivityID == 0 && !rows.empty()) _selectActivityID = rows.front()->iActivityID;
  } else if (const auto index = indexOf(rows, *_nAutoSelectActivity)) {
    _selectActivityID = *_nAutoSelectActivity;
    list->SetListItemInMaskCenter(*index);
    // What the server changes later must not scroll the list back.
    _nAutoSelectActivity.reset();
  }
}

std::optional<int> uiactivitylist::findListLoopIndexByID(const UIObject& list, int activity) {
  if (!IsShow()) return std::nullopt;
  // Any list other than the time slot list is looked up as the activity list.
  const auto index =
      indexOf(list == _uilist_activitylist_timelimit ? _listActivityTime : _listActivity, activity);
  return index ? std::optional(*index + 1) : std::nullopt;
}

void uiactivitylist::onLoopSetDataActivity(const UIEvent& event) {
  // The event counts from 0 and entryOf() from 1. An index beyond the filtered rows gives null,
  // and the event is then ignored.
  const Row* row = entryOf(_listActivity, event.index + 1);
  if (!row || !IsShow()) return;
  _setActivityListItem(event.item, *row);
  // The flag is raised once the list holds its 6 items; by then the frames of the earlier ones
  // have been running for different times.
  if (_bNeedAdjust && _uilist_activitylist->GetListItemCount() >= kActivityItems)
    _bNeedAdjust->activity = true;
  synchroniseFrames();
}

void uiactivitylist::onLoopSetDataTime(const UIEvent& event) {
  const Row* row = entryOf(_listActivityTime, event.index + 1);
  if (!row || !IsShow()) return;
  _setActivityListItem(event.item, *row);
  if (_bNeedAdjust && _uilist_activitylist_timelimit->GetListItemCount() >= kTimeItems)
    _bNeedAdjust->time = true;
  synchroniseFrames();
}

void uiactivitylist::synchroniseFrames() {
  // Waits until both lists are full, then restarts every frame in one pass so that they pulse
  // together. The reset makes this happen once for each opening; later scrolling finds no value
  // and leaves at once.
  if (!_bNeedAdjust || !_bNeedAdjust->activity || !_bNeedAdjust->time) return;
  _bNeedAdjust.reset();
  eachItem({_uilist_activitylist, _uilist_activitylist_timelimit}, [](const UIObject& item) {
    const UIObject frame = item->FindChild("group_kuang");
    frame->StopAnimator();
    frame->PlayAnimator("");
  });
}

void uiactivitylist::_setActivityListItem(const UIObject& item, const Row& row) {
  const int id = row.iActivityID, count = activities().getCount(id);
  const ActivityStatus status = activities().getActivityState(row);
  // onChest(), eachItem() users and others find their target by such a number; here
  // _refreshNewState() compares it with the selected activity.
  item->SetUserDataNumber(id);
  item->FindChild("text_activityname")->SetText(ZQActivity::getActivityName(&row));
  item->FindChildEX("group_activityicon/image_icon")->SetSprite(row.strIcon);

  // At most one of the two flags shows. Both need a flag text, and the bonus decides which of them
  // it is.
  const bool bonus = ZQActivity::needShowBonusFlag(row), flagged = !row.strFlagText.empty();
  const UIObject bonusFlag = item->FindChild("group_bonusflag"), flag = item->FindChild("group_flag");
  bonusFlag->SetActive(flagged && bonus);
  bonusFlag->FindChild("text_bonusflag")->SetText(row.strBonusText);
  flag->SetActive(flagged && !bonus);
  flag->FindChild("text_flag")->SetText(row.strFlagText);

  const UIObject counter = item->FindChild("text_countvalue"),
                 condition = counter->FindChild("text_condition");
  // The condition text is a child of the counter, so the counter is emptied instead of hidden;
  // hiding it would take the condition away too.
  counter->SetPureText(showsCount(row, status) ? formatText("%d/%d", count, ZQActivity::getMaxCount(row))
                                               : "");
  condition->SetActive(!status.joinable());
  condition->SetText(_getConditionText(row, status));
  item->FindChild("text_scorevalue")->SetPureText(earned(count, row.iAddScorePerTime, row.iScoreAll));
  item->FindChild("text_energyvalue")->SetPureText(earned(count, row.iAddEnergyPerTime, row.iEnergyAll));
  item->FindChild("group_done")->SetActive(status.state == ZQActivityState::Done);
  item->FindChild("group_opening")->SetActive(status.joinable());
  // Comparing addresses works because the lists hold pointers to the rows and do not copy them.
  // The state is asked again, as it may have changed since the list was refreshed.
  item->FindChild("group_opensoon")
      ->SetActive(&row == _openSoon && status.state == ZQActivityState::HasTimeSlot);

  const UIObject mark = item->FindChild("button_new"), join = item->FindChild("button_join"),
                 detail = item->FindChild("button_showdetail");
  mark->SetActive(activities().canShowNew(row));
  join->SetActive(status.joinable());
  // Bound at each filling, since the same item can show another activity after scrolling.
  bindButton(mark, id, [this, mark](int activity) { onbutton_new(activity, mark); });
  bindButton(join, id, [this](int activity) { onbutton_join(activity); });
  bindButton(detail, id, [this](int activity) { onbutton_showdetail(activity); });
}

void uiactivitylist::onCategory(const UIObject& toggle, int category) {
  // A toggle also reports when it goes off, and that must not write the category, so it is tested
  // first. Going from Exp to Money, the exchange returns 2, which differs from 3, and the list is
  // redrawn. Choosing the current category again does nothing. The time slot list does not depend
  // on the category.
  if (toggle->GetToggleOn() && std::exchange(_nSelectCategory, category) != category) refreshActivityList();
}

void uiactivitylist::select(int activity) {
  _selectActivityID = activity;
  const Row* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  // The request goes out only while the activity still counts as new, so further clicks on the
  // same row send nothing.
  if (!row || !activities().canShowNew(*row)) return;
  activities().reqSetActivityState(activity);
  _refreshNewState();
}

// Hides the mark in the items directly, without filling the rows again or waiting for an answer
// from the server.
void uiactivitylist::_refreshNewState() {
  eachItem({_uilist_activitylist, _uilist_activitylist_timelimit}, [this](const UIObject& item) {
    if (item->GetUserDataNumber() == _selectActivityID) item->FindChild("button_new")->SetActive(false);
  });
}

void uiactivitylist::onbutton_showdetail(int activity) {
  uiactivitydetail::Instance().show(activity);
  select(activity);
}

void uiactivitylist::onbutton_join(int activity) {
  select(activity);
  // Joining comes after select(), so an activity entered from its join button loses its new mark
  // as well.
  activities().join(activity);
  SetShow(false);
}

void uiactivitylist::onbutton_new(int activity, const UIObject& mark) {
  select(activity);
  mark->SetActive(false);
}

// ---- around the lists

void uiactivitylist::refreshScoreReward() {
  if (!IsShow()) return;
  const auto& awards = ZQCsvDayactivityscoreawardManager::Instance().getDatas();
  // The full length of the bar is read from the first award. An empty table gives 0, which skips
  // the bar and avoids a division by zero.
  const int score = activities().nActivityScore, most = awards.empty() ? 0 : awards.front()->iScoreMax;
  _text_score->SetActive(score > 0);
  _text_score->SetPureText(std::to_string(score));
  if (most > 0) {
    const double share = std::clamp(static_cast<double>(score) / most, 0.0, 1.0);
    const double width = _slider_scorebar->GetWidth();
    // The left edge of the bar, measured from _image_score, since the score text is placed
    // relative to it. With the bar at 300, a width of 200 and the image at 50, the start is 150,
    // and half the score puts the text at 250.
    const double start = _slider_scorebar->GetPosX() - width / 2 - _image_score->GetPosX();
    _slider_scorebar->SetSliderValue(share);
    _text_score->SetPos(start + width * share, _text_score->GetPosY());
  }
  const UIObject chests[] = {_button_chest1, _button_chest2, _button_chest3, _button_chest4, _button_chest5};
  const UIObject stars[] = {_image_star1, _image_star2, _image_star3, _image_star4, _image_star5};
  // The smaller of the two counts is the limit, so a table with more than five awards cannot run
  // past the chests.
  for (std::size_t i = 0; i < std::min(awards.size(), std::size(chests)); ++i) {
    const bool reached = score >= awards[i]->iRewardScore;
    const bool fetched =
        activities().getScoreRewardState(awards[i]->iRewardID) == EActivityAwardState::eActivityAward_Fetched;
    const UIObject closed = chests[i]->FindChild("group_close");
    // onChest() reads this number to learn which award was clicked, so a chest must be drawn here
    // before it can be used.
    chests[i]->SetUserDataNumber(awards[i]->iRewardID);
    chests[i]->FindChild("group_open")->SetActive(fetched);
    closed->SetActive(!fetched);
    // The effect runs only on a chest that can be opened now: its score is reached and its award
    // not yet fetched.
    closed->FindChildEX("group_fxfather/group_fx")->SetActive(reached && !fetched);
    stars[i]->SetActive(reached);
  }
}

void uiactivitylist::onChest(const UIObject& chest) {
  const int award = numberOf(chest);
  const int state = activities().getScoreRewardState(award);
  const auto* row = ZQCsvDayactivityscoreawardManager::Instance().getDataByRewardID(award);
  // A chest that can be fetched sends the request, and one out of reach shows a preview if its row
  // exists. One already fetched does nothing.
  if (state == EActivityAwardState::eActivityAward_CanFetch)
    activities().reqFetchScoreAward(award);
  else if (state == EActivityAwardState::eActivityAward_CanNotFetch && row)
    uirewardpreview::Instance().show(row->iPreviewID, chest);
}

void uiactivitylist::refreshActivityEnergy() {
  if (IsShow()) _text_energy->SetPureText(std::to_string(activities().nActivityEnergy));
}

void uiactivitylist::refreshFindBackRP() {
  if (IsShow()) _image_redpoint->SetActive(activities().hasUnseenFindBack());
}

void uiactivitylist::onbutton_rewardgetback(const UIObject&) {
  if (activities().getFindDatas().empty()) notify("uiactivityfindback_nodata");
  uiactivityfindback::Instance().show();
}

}  // namespace zq
