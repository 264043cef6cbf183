/*
 * Draws the current quiz question, its options and the result of the player's answer, all from the
 * state in ZQLeague. A button only sends the option; the marks appear when refresh runs with
 * iAnswer set. One timer redraws the time left while the dialog is shown, and the other closes it
 * a moment after delay_close. Hiding stops both.
 */
#include "league/uiquestion.h"

#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "league/ZQCsvLeaguequestion.h"
#include "league/ZQLeague.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

constexpr int kOptionsFromServer = 1, kOptionsFromRow = 2;
constexpr double kInterval = 0.1, kCloseDelay = 1;

}  // namespace

void uiquestion::onInit() {
  // The order matters: showMarks counts through this array to get the option numbers 1 to 4, which
  // must match what the buttons send.
  _button_answer = {_button_answer1, _button_answer2, _button_answer3, _button_answer4};
}

void uiquestion::onShow() {
  // The close that the last answer began must not take a new question with it.
  if (ZQLeague::Instance().iAnswer == 0) _delayTimer.stop();
  refresh();
  _updateTimer.repeat(kInterval, [this] { updateTimeLeft(); });
}

void uiquestion::onHide() {
  _updateTimer.stop();
  _delayTimer.stop();
}

void uiquestion::refresh() {
  if (!IsShow()) return;
  const ZQLeague& league = ZQLeague::Instance();
  const auto* row = ZQCsvLeaguequestionManager::Instance().getDataByID(league.iQuestionID);
  // An unknown question is logged, and the texts of the one before stay on screen.
  if (!row) return print(formatText("uiquestion: there is no question %d", league.iQuestionID));
  _text_number->SetPureText(gameText("league_bonfire_question_round", league.iRound));
  updateTimeLeft();
  _text_question->SetPureText(row->strQuestion);
  _text_answerright->SetPureText(gameText("league_bonfire_question_right", league.iRightNum));

  const auto showOptions = [this](const std::string& a, const std::string& b, const std::string& c,
                                  const std::string& d) {
    _text_a->SetPureText("A." + a);
    _text_b->SetPureText("B." + b);
    _text_c->SetPureText("C." + c);
    _text_d->SetPureText("D." + d);
  };
  if (row->iType == kOptionsFromServer) {
    // They may be players' names.
    const std::vector<std::string>& options = league.listOptions;
    // The four options are read by index below, so another count must end here. The marks are then
    // left undrawn as well.
    if (options.size() != _button_answer.size())
      return print(formatText("Type=1 QuesitonID: %d options invalid", league.iQuestionID));
    showOptions(defuse(options[0]), defuse(options[1]), defuse(options[2]), defuse(options[3]));
  } else if (row->iType == kOptionsFromRow) {
    showOptions(row->strAnswerA, row->strAnswerB, row->strAnswerC, row->strAnswerD);
  }
  // Runs for a row of another type too, whose option texts stay unchanged.
  showMarks();
}

void uiquestion::showMarks() {
  const ZQLeague& league = ZQLeague::Instance();
  int option = 0;
  for (const UIObject& button : _button_answer) {
    // Counts from 1, so an iAnswer of 0 matches no button and leaves them all enabled. With
    // iAnswer 2 and bCorrect false, only image_wrong2bg is shown and no button can be pressed.
    const bool chosen = ++option == league.iAnswer;
    button->SetEnabled(league.iAnswer <= 0);
    button->FindChild(formatText("image_right%dbg", option))->SetActive(chosen && league.bCorrect);
    button->FindChild(formatText("image_wrong%dbg", option))->SetActive(chosen && !league.bCorrect);
  }
}

void uiquestion::updateTimeLeft() {
  const double left = static_cast<double>(ZQLeague::Instance().iAnswerEndTime) - serverTime();
  // Once the end has passed, the last text stays, so no negative time is shown.
  if (left >= 0) _text_timeleft->SetPureText(gameText("league_bonfire_question_lefttime", left));
}

void uiquestion::answer(int option) {
  // The question's id is read at the moment of the press, not when the dialog was drawn.
  ZQLeague::Instance().reqAnswerQuestion(ZQLeague::Instance().iQuestionID, option);
}

void uiquestion::delay_close() {
  if (IsShow()) _delayTimer.once(kCloseDelay, [this] { closeui(); });
}

void uiquestion::closeui() { UIManager::Instance().onDlgClose(*this); }

}  // namespace zq
