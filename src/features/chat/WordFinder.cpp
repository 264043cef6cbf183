/*
 * Keeps words in a letter tree and finds the lowest number, from a given one on, among the words
 * that occur anywhere in a text.
 */
#include "chat/WordFinder.h"

#include <algorithm>

namespace zq {

void WordFinder::add(std::string_view word) {
  std::size_t node = 0;
  for (const char letter : word) {
    const auto [next, isNew] = _next.try_emplace(step(node, letter), _wordsEndingAt.size());
    if (isNew) _wordsEndingAt.emplace_back();
    node = next->second;
  }
  // Numbers rise with each word added, so every list is sorted, as the lower_bound in find needs.
  _wordsEndingAt[node].push_back(_size++);
}

std::optional<int> WordFinder::find(std::string_view text, int first) const {
  std::optional<int> lowest;
  for (; !text.empty(); text.remove_prefix(1)) {
    std::size_t node = 0;
    for (const char letter : text) {
      const auto next = _next.find(step(node, letter));
      if (next == _next.end()) break;
      node = next->second;
      const std::vector<int>& words = _wordsEndingAt[node];
      const auto word = std::ranges::lower_bound(words, first);
      // With "ab" as 0 and "b" as 1, the text "ab" gives 0 from 0 on, and 1 from 1 on.
      if (word != words.end() && (!lowest || *word < *lowest)) lowest = *word;
    }
  }
  return lowest;
}

}  // namespace zq
