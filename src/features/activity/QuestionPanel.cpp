/*
 * Fills a question's texts in a given order of answers and marks the chosen one. layOut() stores
 * the order that mark() later needs to find the button of an answer.
 */
#include "activity/QuestionPanel.h"

#include "activity/ZQCsvDayquestion.h"
#include "activity/activity.enums.h"
#include "common/Format.h"

namespace zq {

std::optional<std::string> QuestionPanel::answerText(int question, int answer) {
  const auto* row = ZQCsvDayquestionManager::Instance().getDataByID(question);
  if (!row || answer < 1 || answer > 4) return std::nullopt;
  const std::string* columns[] = {&row->strAnswerA, &row->strAnswerB, &row->strAnswerC, &row->strAnswerD};
  return *columns[answer - 1];
}

void QuestionPanel::layOut(int id, const std::array<int, 4>& answers) {
  order = answers;
  clearMarks();
  const auto* row = ZQCsvDayquestionManager::Instance().getDataByID(id);
  if (!row) return;
  question->SetPureText(row->strQuestion);
  // Each entry of order must be 1 to 4 here, since answerText() gives nothing for others and its
  // result is dereferenced.
  for (std::size_t i = 0; i < texts.size(); ++i) texts[i]->SetPureText(*answerText(id, order[i]));
}

void QuestionPanel::mark(int answer, int result) const {
  for (std::size_t i = 0; i < buttons.size(); ++i) {
    buttons[i]->SetEnabled(answer <= 0);
    // Only the chosen button gets a mark. With order {3, 1, 4, 2} and answer 4 that is the third,
    // so image_right3 and image_right3bg show if the result is Right.
    const bool chosen = answer > 0 && order[i] == answer, right = result == ZQQuestionResult::Right;
    for (const char* layer : {"", "bg"}) {
      buttons[i]->FindChild(formatText("image_right%d%s", i + 1, layer))->SetActive(chosen && right);
      buttons[i]->FindChild(formatText("image_wrong%d%s", i + 1, layer))->SetActive(chosen && !right);
    }
  }
}

}  // namespace zq
