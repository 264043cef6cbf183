// A vector for the length of a call, on a hot path: it takes over the memory of one that has gone and leaves
// its own behind, so a warm program allocates nothing for it. Any number may live at once.
#pragma once

#include <utility>
#include <vector>

namespace zq {

template <class T>
class Scratch : public std::vector<T> {
 public:
  Scratch() {
    if (idle().empty()) return;
    this->swap(idle().back());
    idle().pop_back();
  }
  explicit Scratch(const std::vector<T>& values) : Scratch() { this->assign(values.begin(), values.end()); }
  Scratch(Scratch&&) = default;
  Scratch& operator=(Scratch&& other) noexcept {
    this->swap(other);
    return *this;
  }
  ~Scratch() {
    if (this->capacity() == 0) return;
    this->clear();
    idle().emplace_back().swap(*this);
  }

 private:
  static std::vector<std::vector<T>>& idle() {
    static std::vector<std::vector<T>> lists;
    return lists;
  }
};

}  // namespace zq
