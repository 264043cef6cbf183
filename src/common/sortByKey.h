#pragma once

#include <algorithm>
#include <vector>

namespace zq {

// The smallest key first, each worked out once. Equal ones keep their order.
template <class T, class KeyOf>
void sortByKey(std::vector<T>& list, KeyOf keyOf) {
  std::vector<std::pair<decltype(keyOf(list.front())), std::size_t>> keys;
  keys.reserve(list.size());
  for (const T& entry : list) keys.emplace_back(keyOf(entry), keys.size());
  std::sort(keys.begin(), keys.end());
  const std::vector<T> before = list;
  for (std::size_t i = 0; i < keys.size(); ++i) list[i] = before[keys[i].second];
}

}  // namespace zq
