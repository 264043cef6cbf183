/*
 * Fills the journey window: a tab of achievements for each day, a points bar with rewards, the
 * time left and a ticker of player names. onInit wires the controls and creates the ticker's
 * lines, onShow chooses the current day and starts the timers, and onHide stops them. State is
 * read from ZQJourney, to which clicks send their requests, and refresh redraws the tabs, the list
 * and the points from it. Names wait in _waitingLines until updateTicker has room for one.
 */
#include "task/uijourney.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/protocol.enums.h"
#include "task/ZQCsvJourneyachievement.h"
#include "task/ZQCsvJourneyachievementreward.h"
#include "task/ZQJourney.h"
#include "ui/ModelPreview.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kUndone = EAchievementState::eAchievementState_undone,
              kDone = EAchievementState::eAchievementState_done,
              kFetched = EAchievementState::eAchievementState_fetched;
constexpr int kDays = 5, kRewards = 5;
constexpr double kFullBar = 100, kTimeInterval = 0.5;
constexpr int kNoParameter = 834652;  // the table's way to say so
constexpr const char* kModel = "journey_guide";

ZQJourney& journey() { return ZQJourney::Instance(); }

// An achievement the journey holds no record of counts as undone.
int stateOf(const ZQCsvJourneyachievement& csv) {
  const auto* held = journey().getInfo(csv.iAchievementID);
  return held ? held->status : kUndone;
}

// 9999 is written out, while 25000 goes into the format as 2, since the division drops the rest.
void showAward(const UIObject& cell, int item, int count) {
  constexpr int kUnit = 10000;
  UIManager::Instance().quickSetItemByItemID(
      cell, item,
      {.countText = count < kUnit ? std::to_string(count) : gameText("money_text_format", count / kUnit)});
}

std::string tickerLine(const std::string& name) { return gameText("uijourney_names", defuse(name), 1); }

// The first column that is filled decides, in the order window, NPC, activity, place. A place
// needs three numbers, the map and two coordinates, and a shorter list leads nowhere.
void goTo(const ZQCsvJourneyachievement& csv) {
  ZQActorMain& role = ZQActorMain::Instance();
  if (csv.iOpenUI != 0) {
    ZQOpenUIAction::Instance().openUI(csv.iOpenUI, csv.iOpenUIParam == kNoParameter
                                                       ? ZQOpenUIAction::Arguments()
                                                       : ZQOpenUIAction::Arguments{csv.iOpenUIParam});
  } else if (csv.iGotoNPC != 0) {
    role.findPathCsv(csv.iGotoNPC, EDstCharType::NPC);
  } else if (csv.iJoinActivity != 0) {
    ZQActivity::Instance().join(csv.iJoinActivity);
  } else if (const auto& place = csv.listIGotoPos; place.size() >= 3) {
    role.findPathToMap(place[0], place[1], place[2]);
  }
}

}  // namespace

UIObject uijourney::numbered(const char* prefix, int number) {
  return GetUIObject(prefix + std::to_string(number));
}

void uijourney::onInit() {
  for (int day = 1; day <= kDays; ++day)
    onToggleOn(numbered("toggle_day", day), [this, day] {
      // Choosing the day already shown does nothing, which also means that setting the toggle in
      // onShow draws nothing by itself.
      if (std::exchange(_day, day) != day) refresh();
    });
  for (int reward = 1; reward <= kRewards; ++reward)
    onClick(numbered("button_getreward", reward), [reward] { journey().reqPointAward(reward); });

  // There must be at least NOTI_COUNT names, as each line takes one by its index.
  const auto names = ZQJourney::getInitRandomNames();
  for (int i = 0; i < NOTI_COUNT; ++i) {
    _lines[i] = {_uilist_notification->AddListItem()};
    _lines[i].item->FindChild("text")->SetText(tickerLine(names[i]));
  }
  _tickerFree = false;
}

void uijourney::onShow() {
  // Each opening starts on the current day, whichever tab was left open before.
  _day = journey().iCurrentDay;
  showModel(_uiactor_partner, kModel);
  for (int reward = 1; reward <= kRewards; ++reward)
    if (const auto* row = ZQCsvJourneyachievementrewardManager::Instance().getDataByRewardID(reward))
      showAward(numbered("group_reward", reward)->FindChild("group_item"), row->iItemID, row->iItemNum);
  showTime();
  _timeTimer.repeat(kTimeInterval, [this] { showTime(); });
  _tickerTimer.repeat(UPDATE_INTERVAL, [this] { updateTicker(); });
  // Names left over from the last time are used up before new ones are requested.
  if (_waitingLines.empty()) journey().reqRandOnlinePlayerName();
  numbered("toggle_day", _day)->SetToggleOn(true);
  // Needed because _day already equals the toggle's day, so its handler skips the refresh.
  refresh();
}

// The timers' callbacks hold this dialog and would go on working on it while it is hidden.
void uijourney::onHide() {
  _timeTimer.stop();
  _tickerTimer.stop();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Journey);
}

void uijourney::showTime() {
  _text_timeleft->SetText(gameText("uijourney_time", ZQCommon::getTimeStr(journey().getLeftTime())));
}

void uijourney::refresh() {
  // A call while hidden can be dropped, because onShow refreshes anyway.
  if (!IsShow()) return;
  for (int day = 1; day <= kDays; ++day) {
    // On day 3 the tabs 1 to 3 show and the later ones are hidden.
    const bool open = day <= journey().iCurrentDay;
    numbered("toggle_day", day)->SetActive(open);
    numbered("image_redpoint", day)->SetActive(open && journey().getRPByTabID(day));
  }
  auto rows = ZQJourney::getAwardDatasByTabID(_day);
  // False sorts before true, so achievements ready to be claimed come first. The rest follow by
  // the value of their state, and equal ones by id.
  std::ranges::sort(rows, {}, [](const ZQCsvJourneyachievement* csv) {
    const int state = stateOf(*csv);
    return std::tuple(state != kDone, state, csv->iAchievementID);
  });
  for (const auto* csv : rows) fillAchievement(_uilist_achievementlist->TryAddListItem(), *csv);
  _uilist_achievementlist->EndTryAddListItem();
  showPoints();
}

void uijourney::fillAchievement(const UIObject& row, const ZQCsvJourneyachievement& csv) {
  const auto* held = journey().getInfo(csv.iAchievementID);
  const int state = stateOf(csv);
  showAward(row->FindChild("group_item"), csv.iItemID, csv.iItemNum);
  row->FindChild("text_achievement")->SetText(csv.strTips);
  row->FindChild("text_score")->SetPureText(std::to_string(csv.iAchievementScore));
  row->FindChild("text_complete")
      ->SetPureText(formatText("%d/%d", held ? held->currentvalue : 0, csv.iRequireParam));
  row->FindChild("image_done")->SetActive(state == kFetched);
  row->FindChild("image_redpoint")->SetActive(state == kDone);
  const UIObject button = row->FindChild("button_action");
  button->SetActive(state != kFetched);
  button->FindChild("text")->SetPureText(gameText(state == kDone      ? "uijourney_canget"
                                                  : state == kFetched ? "uijourney_got"
                                                                      : "uijourney_goto"));
  // The row is captured by reference, so it must be one that outlives the button, as the table's
  // rows do, and not a local copy.
  onClick(button, [this, &csv] { onAction(csv); });
}

void uijourney::showPoints() {
  const std::string points = std::to_string(journey().iPoint);
  _text_score->SetPureText(points);
  _slider_scorebar->FindChild("text_score")->SetPureText(points);
  // 40 points fill 0.4 of the bar, and anything above 100 leaves it full.
  _slider_scorebar->SetSliderValue(std::clamp(static_cast<double>(journey().iPoint) / kFullBar, 0.0, 1.0));
  for (int reward = 1; reward <= kRewards; ++reward) {
    const UIObject group = numbered("group_reward", reward);
    const int state = journey().getPointAwardStatus(reward);
    group->FindChild("group_canget")->SetActive(state == kDone);
    group->FindChild("group_got")->SetActive(state == kFetched);
  }
}

// The state is read again at the click, as it may have changed since the row was drawn. Claiming
// keeps the window open, while going to an undone goal closes it. Without a record nothing
// happens.
void uijourney::onAction(const ZQCsvJourneyachievement& csv) {
  const auto* held = journey().getInfo(csv.iAchievementID);
  if (!held) return;
  if (held->status == kDone) return journey().reqAward(csv.iAchievementID);
  if (held->status != kUndone) return;
  goTo(csv);
  SetShow(false);
}

// Names that arrive while the window is hidden are not queued.
void uijourney::refreshRandomNames() {
  if (!IsShow()) return;
  for (const std::string& name : journey().listRandomNames) _waitingLines.push_back(tickerLine(name));
}

// Moves the ticker by one step. A new line enters at the top only when there is both room and a
// waiting name, and pushes the others down.
void uijourney::updateTicker() {
  if (_tickerFree && _waitingLines.empty()) journey().reqRandOnlinePlayerName();
  if (_tickerFree && !_waitingLines.empty()) {
    // The last line moves to the front and is reused for the new name, so no list items are
    // created while the ticker runs.
    std::ranges::rotate(_lines, _lines.end() - 1);
    for (int i = 1; i < NOTI_COUNT; ++i) _lines[i].item->BringToBack();
    _lines[0].item->FindChild("text")->SetText(_waitingLines.front());
    _lines[0].y = 0;
    _waitingLines.pop_front();
  }
  _lines[0].y = std::min(_lines[0].y + NOTI_MOVESPEED * UPDATE_INTERVAL, NOTI_MOVEDIST);
  // Each line keeps at least NOTI_HEIGHT from the one above and never moves back up. If that were
  // 30 and the top line stood at 10, a second line at 30 would go to 40 and one at 50 would stay.
  // The loop must run from the top, as each step uses the line just placed.
  for (int i = 1; i < NOTI_COUNT; ++i) _lines[i].y = std::max(_lines[i].y, _lines[i - 1].y + NOTI_HEIGHT);
  for (const Line& line : _lines) {
    line.item->SetActive(true);
    line.item->SetPos(line.item->GetPosX(), line.y);
  }
  // There is room once the top line has come down by its full height. NOTI_MOVEDIST must therefore
  // not be less than NOTI_HEIGHT, or no new line would ever enter.
  _tickerFree = _lines[0].y >= NOTI_HEIGHT;
}

}  // namespace zq
