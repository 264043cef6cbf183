// A question with its four answers on buttons, as both dialogs of the daily questions have it.
#pragma once

#include <array>
#include <optional>
#include <string>

#include "host/Dialogs.h"

namespace zq {

struct QuestionPanel {
  // Nothing for a question without a row, and for an answer that isn't 1 to 4.
  static std::optional<std::string> answerText(int question, int answer);

  // The answers in this order, without marks. The texts stay as they are for a question without a row.
  void layOut(int question, const std::array<int, 4>& answers);
  // With an answer above 0 no button can be pressed. The result is of ZQQuestionResult.
  void mark(int answer, int result) const;
  void clearMarks() const { mark(0, 0); }

  UIObject question;
  std::array<UIObject, 4> buttons, texts;
  std::array<int, 4> order = {};  // the answer on each button
};

}  // namespace zq
