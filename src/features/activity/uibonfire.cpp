/*
 * Shows the bonfire's figures, a countdown to its end and the state of the quiz. The figures come
 * in through show, the end from the activity's current time slot, and the quiz from ZQLeague. A
 * timer drives update, which redraws just when the second has changed, while refresh and
 * refreshQuestionProgress clear the remembered second to force a redraw.
 */
#include "activity/uibonfire.h"

#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "core/Calendar.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/dateText.h"
#include "csvtable/ZQCsvConfig.h"
#include "league/ZQLeague.h"
#include "league/uiquestion.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/activity_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The league's activity. Whether the panel opens with the map goes by ZQActivityID::Bonfire, another row.
std::optional<ActivitySlot> burningSlot() {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(ZQLeague::BonfireActivityID);
  return row ? ZQActivity::getCurTimeSlot(*row) : std::nullopt;
}

// 2030 is half past eight.
int secondOf(int clock) { return (clock / 100 * 60 + clock % 100) * 60; }

// Goes through the evening in order: a countdown to the quiz, the quiz itself until bQuestionEnd
// is set, then a countdown to the fire's end, and nothing after that. With a start of 2030, which
// is second 73800, a time of 73710 leaves 90 and shows 1 minute 30.
std::string quizNotice(int now) {
  const ZQCsvConfig* config = ZQCommon::getSharedConfig();
  if (!config) return {};
  if (const int left = secondOf(config->iQuestionStartTime) - now; left >= 0)
    return gameText("league_bonfire_question_notice_before", left / 60, left % 60);
  if (!ZQLeague::Instance().bQuestionEnd) return gameText("league_bonfire_question_notice_ongoing");
  if (const int left = secondOf(config->iLeagueFireEnd) - now; left >= 0)
    return gameText("league_bonfire_question_notice_after", left / 60, left % 60);
  return {};
}

std::string quizProgress(const ZQLeague& league) {
  // The end is tested first, because iRound may still be above 0 once the quiz is over.
  if (league.bQuestionEnd) return gameText("league_bonfire_question_end");
  if (league.iRound > 0) return gameText("league_bonfire_question_progress", league.iRound);
  return gameText("league_bonfire_question_notstart");
}

}  // namespace

void uibonfire::show(int players, int expAdd, int rolls) {
  _nPlayerNum = players;
  _nExpAdd = expAdd;
  _nRollerNum = rolls;
  if (burningSlot()) showOrRedraw([this] { refresh(); });
}

void uibonfire::onShow() {
  // An end kept from an earlier showing would count down to the wrong time if no slot is found
  // now.
  _nEndTime.reset();
  _updateTimer.repeat(0.1, [this] { update(); });
  refresh();
}

void uibonfire::refresh() {
  // The slot ends on a minute of the day, so 21:00 is 1260 and becomes second 75600. Without a
  // current slot the end already known stays in use.
  if (const auto slot = burningSlot()) _nEndTime = slot->end * 60;
  if (!_nEndTime) return;
  _text_num->SetPureText(std::to_string(_nPlayerNum));
  _text_expadd->SetPureText(std::to_string(_nExpAdd));
  _text_timesofdice->SetPureText(std::to_string(_nRollerNum));
  // Must come before update: it clears the remembered second, and without that new figures could
  // leave the old notice standing until the next second.
  refreshQuestionProgress();
  update();
}

void uibonfire::update() {
  const int now = Calendar::secondOfDay(serverTime());
  // The timer ticks ten times a second, but the first tick in a new second is the one that draws.
  // Without an end time the remembered second is left alone.
  if (!_nEndTime || std::exchange(_shownSecond, now) == now) return;
  const int left = std::max(*_nEndTime - now, 0);
  for (const UIObject& label : {_text_time, _text_time_reduce}) label->SetPureText(minutesText(left));
  _text_notice->SetText(quizNotice(now));
  // Time left is held at 0 or above, so a late tick past the end still hides the panel.
  if (left == 0) SetShow(false);
}

void uibonfire::refreshQuestionProgress() {
  if (!IsShow()) return;
  const ZQLeague& league = ZQLeague::Instance();
  _text_questionstatic->SetText(quizProgress(league));
  _text_questionrightstatic->SetPureText(std::to_string(league.iRightNum));
  _text_questionrightstaticleague->SetPureText(std::to_string(league.iLeagueRightNum));
  // The notice depends on the quiz too.
  _shownSecond.reset();
}

void uibonfire::onbutton_add(const UIObject&) { send(AddFireReqC2G()); }

void uibonfire::onbutton_answer(const UIObject&) {
  const ZQLeague& league = ZQLeague::Instance();
  if (league.bQuestionEnd) return notify("league_bonfire_question_endprompt");
  if (league.iRound <= 0) return notify("league_bonfire_question_notstartprompt");
  uiquestion::Instance().show();
}

}  // namespace zq
