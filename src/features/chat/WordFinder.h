// Finds which of many words a text holds, at a cost that grows with the text and not with the words.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace zq {

class WordFinder {
 public:
  // Words are numbered from 0 as they are added. An empty one is never found.
  void add(std::string_view word);
  int size() const { return _size; }
  // The lowest number, from `first` on, of a word that the text holds, byte for byte.
  std::optional<int> find(std::string_view text, int first = 0) const;

 private:
  static std::uint64_t step(std::size_t node, char letter) {
    return std::uint64_t{node} << 8 | static_cast<unsigned char>(letter);
  }

  // A tree of the words' beginnings, whose root is node 0.
  std::unordered_map<std::uint64_t, std::size_t> _next;
  std::vector<std::vector<int>> _wordsEndingAt = {std::vector<int>()};
  int _size = 0;
};

}  // namespace zq
