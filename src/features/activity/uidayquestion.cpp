/*
 * Runs the dialog of the daily questions on the state that ZQQuestion keeps for one activity.
 * Showing it sends a request, and the public methods then fill in the countdown, the question, the
 * rewards or the end page. Nearly all of them go through data, which is null while the dialog is
 * hidden, so late calls fall away. A question can be answered only after _refresh has laid it out
 * and noted its id.
 */
#include "activity/uidayquestion.h"

#include "activity/ZQQuestion.h"
#include "actor/ZQActorMain.h"
#include "chat/uichatmain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "league/ZQLeague.h"
#include "league/uileaguecreate.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {

void uidayquestion::onInit() {
  // The buttons and their texts must be listed in the same order, since answer uses the button's
  // index to look up the order laid out.
  _panel = {_text_question,
            {_button_answer1, _button_answer2, _button_answer3, _button_answer4},
            {_text_a, _text_b, _text_c, _text_d}};
}

void uidayquestion::show(int activity) {
  _activityId = activity;
  showOrRedraw();
}

void uidayquestion::onShow() {
  // With no question noted, answer sends nothing until _refresh has run in this showing.
  _shownQuestion.reset();
  _updateTimer.stop();
  ZQQuestion::Instance().reqDayQuestion(_activityId);
}

void uidayquestion::onHide() {
  // A delay left running could otherwise fire in the next showing, when data is there again.
  _delayShowTimer.stop();
  _delayHideQuestionTimer.stop();
}

const ZQQuestionData* uidayquestion::data() {
  return IsShow() ? ZQQuestion::Instance().getQuestionData(_activityId) : nullptr;
}

void uidayquestion::startUpdateFinishTimer() {
  const ZQQuestionData* state = data();
  if (!state) return;
  // With no time left there is nothing to count down, so the dialog closes at once.
  if (state->getLeftTime() <= 0) return SetShow(false);
  _updateTimer.start(
      state->getLeftTime(),
      [this](double left) { _text_time->SetPureText(ZQCommon::getColonTimeStr(roundHalfUp(left))); },
      [this] { SetShow(false); });
}

void uidayquestion::initQuestionState() {
  // The quiz is over when the current round has passed the total: of 10 rounds, round 10 is still
  // open and 11 is the end. A final award other than 0 counts as fetched.
  if (const ZQQuestionData* state = data())
    showEnd(state->iCurRound > state->iTotalRound, state->iFinalAward != 0);
}

// The button for the award and the text that it was fetched exclude each other, and both are
// hidden while questions go on.
void uidayquestion::showEnd(bool ended, bool fetched) {
  _group_question->SetActive(!ended);
  _group_end->SetActive(ended);
  _group_get->SetActive(ended && !fetched);
  _text_haveget->SetActive(ended && fetched);
}

void uidayquestion::buttonGetBoxActive(bool active) {
  if (!data()) return;
  _group_get->SetActive(active);
  _text_haveget->SetActive(!active);
}

void uidayquestion::delayShowQuestion(double seconds) {
  if (data()) _delayShowTimer.once(seconds, [this] { _refresh(); });
}

void uidayquestion::delayHideQuestion(double seconds, int round) {
  if (!data()) return;
  _delayHideQuestionTimer.once(seconds, [this, round] {
    // The state is read again when the delay ends, as the dialog may have closed. Here the last
    // round itself is enough: round 10 of 10 brings the end page, while round 9 leaves the
    // question group up.
    if (const ZQQuestionData* state = data()) showEnd(round >= state->iTotalRound, false);
  });
}

void uidayquestion::_refresh() {
  const ZQQuestionData* state = data();
  if (!state) return;
  _shownQuestion = state->iCurQuestionId;
  // A new question can be answered at once, without waiting out the pause from the last answer.
  _answered.clear();
  _panel.layOut(state->iCurQuestionId, ZQQuestion::getRandomAnswer());
  _text_number->SetPureText(gameText("uidayquestion_ask_round", state->iCurRound));
  _text_answer->SetPureText("");
  refreshHelperBtnText();
  // The current round is not answered yet, so it is left out of the total: in round 3 with 2
  // right, the text reads 2/2.
  refreshQuestionContent(0, 0, state->iCurRound - 1);
}

void uidayquestion::refreshQuestionContent(int answer, int result, int round) {
  const ZQQuestionData* state = data();
  if (!state) return;
  _text_right->SetPureText(formatText("%d/%d", state->iRightNum, round));
  _panel.mark(answer, result);
}

void uidayquestion::refresQuestionReward() {
  const ZQQuestionData* state = data();
  if (!state) return;
  // One cell is filled for each item and its count. The list is closed after the last one.
  for (const auto& [item, count] : state->dicQuestionReward)
    UIManager::Instance().quickSetItemByItemID(_uilist_item->TryAddListItem(), item,
                                               {.countText = std::to_string(count), .inBag = true});
  _uilist_item->EndTryAddListItem();
  _uilist_item->SetListReposition(true);
}

// The server may be a question ahead of what shows.
void uidayquestion::answer(std::size_t button) {
  // The id laid out must match the current one, and an empty id matches none. The pause is tested
  // last, so presses refused for other reasons never reach it. The answers are shuffled, so what
  // is sent is the entry of the order at this button, not the button's index.
  if (const ZQQuestionData* state = data();
      state && _shownQuestion == state->iCurQuestionId && _answered.atLeast(Throttle::kAnswerWait))
    ZQQuestion::Instance().reqAnswerDayQuestion(*_shownQuestion, _activityId, _panel.order[button]);
}

void uidayquestion::onbutton_getbox(const UIObject&) {
  if (data()) ZQQuestion::Instance().reqFetchFinalAward(_activityId);
}

void uidayquestion::refreshHelperBtnText() {
  const ZQQuestionData* state = data();
  if (!state) return;
  // Once help has been asked for, the button leads to the league chat, so the number of uses no
  // longer matters and the gray state is left as it is.
  if (state->bHaveAsked) return _text_yellow->SetPureText(gameText("uidayquestion_helper_look"));
  _text_yellow->SetPureText(gameText("uidayquestion_helper_times", state->iHelpTimes, state->iHelpnNum));
  _button_yellow->SetImageGray(state->iHelpTimes >= state->iHelpnNum);
}

void uidayquestion::onbutton_yellow(const UIObject&) {
  const ZQQuestionData* state = data();
  if (!state) return;
  // The cases follow refreshHelperBtnText: help already asked for opens the chat, even with no
  // uses left. Then the limit is tested, and a player without a league is sent to apply for one.
  if (state->bHaveAsked) return uichatmain::Instance().show(EChatChannel::EChatChannel_League);
  if (state->iHelpTimes >= state->iHelpnNum) return notify("uidayquestion_ask_no_times");
  if (ZQLeague::Instance().iLeagueID == 0)
    return uileaguecreate::Instance().show(uileaguecreate::ShowType::Apply);
  ZQQuestion::Instance().reqAskForHelp(state->iCurQuestionId, _activityId, ZQActorMain::Instance().getID());
}

void uidayquestion::refreshHelperAnswer(const std::string& helper, int question, int answer) {
  // The helper's answer is shown by its text, and nothing changes if there is no text for that
  // question and number.
  if (const auto text = QuestionPanel::answerText(question, answer); text && data())
    _text_answer->SetPureText(gameText("uidayquestion_helper_answer", defuse(helper), *text));
}

}  // namespace zq
