/*
 * Shows one of several numbered children and hides the rest; a number out of range, such as rank 4
 * among three medals, hides them all.
 */
#include "ui/Medals.h"

namespace zq {

void showNumbered(const UIObject& parent, const std::string& prefix, int number, int count) {
  for (int i = 1; i <= count; ++i) parent->FindChild(prefix + std::to_string(i))->SetActive(i == number);
}

void showPlace(const UIObject& row, int rank, const std::string& medalPrefix, const std::string& label) {
  constexpr int kMedals = 3;
  showNumbered(row, medalPrefix, rank, kMedals);
  const UIObject text = row->FindChild(label);
  text->SetPureText(std::to_string(rank));
  // Rank 0 gets neither medal nor text.
  text->SetActive(rank > kMedals);
}

}  // namespace zq
