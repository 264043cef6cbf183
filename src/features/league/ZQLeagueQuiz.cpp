/*
 * Takes the league quiz from question to result on the client. An arriving question fills the
 * ZQLeague fields that describe it, then the bonfire panel is redrawn, the question window opens
 * if the player is on the city map, and a line goes to league chat. An answer goes out as a
 * request, and its result updates the same fields before both views redraw. The end notice just
 * sets a flag, which the next question consumes.
 */
#include <utility>

#include "activity/ZQActivity.h"
#include "activity/uibonfire.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "league/ZQCsvLeaguequestion.h"
#include "league/ZQLeague.h"
#include "league/uiquestion.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/league_protocol.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {

void ZQLeague::onQuestionNtfG2C(const QuestionNtfG2C& msg) {
  // A question after the end begins the next quiz.
  if (std::exchange(bQuestionEnd, false)) iRightNum = 0;
  iQuestionID = msg.questionid();
  // Options are appended, so the previous question's must go first; a question with two options
  // then gives a list of two.
  listOptions.clear();
  if (msg.has_option1()) listOptions.push_back(msg.option1());
  if (msg.has_option2()) listOptions.push_back(msg.option2());
  if (msg.has_option3()) listOptions.push_back(msg.option3());
  if (msg.has_option4()) listOptions.push_back(msg.option4());
  iRound = msg.round();
  iAnswerEndTime = msg.answerendtime().value();
  iLeagueRightNum = msg.leaguerightnum();
  // Drops the answer given to the previous question before anything redraws.
  iAnswer = 0;
  uibonfire::Instance().refreshQuestionProgress();
  if (ZQSceneManager::Instance().getMapID() == CityMapId) uiquestion::Instance().show();

  // The chat line needs the question's text from the table. Without a row it is left out, though
  // the window may already be showing.
  const auto* row = ZQCsvLeaguequestionManager::Instance().getDataByID(iQuestionID);
  if (!row) return;
  const std::string link = ZQLinkManager::createLeagueQuestion(iQuestionID).richtext;
  if (link.empty()) return;
  ZQChat::Instance().addChatData(link + gameText("league_bonfire_question_text", iRound, row->strQuestion),
                                 EChatChannel::EChatChannel_League);
}

void ZQLeague::reqAnswerQuestion(int question, int answer) {
  // Another answer would be judged too.
  if (ZQDrovNetwork::Instance().awaitsAnswer<AnswerQuestionReqC2G>()) return;
  AnswerQuestionReqC2G req;
  req.set_questionid(question);
  req.set_answer(answer);
  send(req);
}

void ZQLeague::onAnswerResultAckG2C(const AnswerResultAckG2C& msg) {
  // The return value isn't used: a refusal other than a late answer still goes on to redraw and
  // close the window.
  refused(msg.result());
  if (msg.result() == ESysErrorType::ELeagueQuestion_TimeUp) return;
  // A refusal comes without these.
  if (msg.has_correct() || msg.has_answer()) bCorrect = msg.correct() > 0;
  // Fields missing from the message keep their earlier values.
  if (msg.has_questionid()) iQuestionID = msg.questionid();
  if (msg.has_answer()) iAnswer = msg.answer();
  if (msg.has_rightnum()) iRightNum = msg.rightnum();
  uibonfire::Instance().refreshQuestionProgress();
  uiquestion::Instance().refresh();
  uiquestion::Instance().delay_close();
}

void ZQLeague::onQuestionEndNtfG2C(const QuestionEndNtfG2C&) {
  // iRightNum is left as it is, so the final count stays readable until another question arrives.
  bQuestionEnd = true;
  uiquestion::Instance().delay_close();
}

void ZQLeague::onLinkGoToBonfireConfirm(int result) {
  if (result != UIConstants::Answer_OK) return;
  ZQActorMain::Instance().cutPathFind();
  ZQActivity::Instance().join(BonfireActivityID);
}

}  // namespace zq
