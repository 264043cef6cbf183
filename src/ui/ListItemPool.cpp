/*
 * Keeps hidden list items on a stack for reuse, and makes a new one only when the stack is empty.
 */
#include "ui/ListItemPool.h"

namespace zq {

void ListItemPool::init(const UIObject& list, std::size_t ready, const std::string& kind) {
  _list = list;
  _kind = kind;
  _free.clear();
  _used = 0;
  for (std::size_t i = 0; i < ready; ++i) _free.emplace_back(make())->SetVisible(false);
}

UIObject ListItemPool::make() { return _kind.empty() ? _list->AddListItem() : _list->AddMultiItem(_kind); }

UIObject ListItemPool::take() {
  ++_used;
  if (_free.empty()) return make();
  // A reused item is still hidden, and it isn't shown here: that is up to the caller.
  const UIObject item = _free.back();
  _free.pop_back();
  return item;
}

void ListItemPool::giveBack(const UIObject& item) {
  item->SetVisible(false);
  item->SetTraceOff();
  _free.push_back(item);
  --_used;
}

void ListItemPool::trim(std::size_t free) {
  while (_free.size() > free) {
    _list->RemoveListItem(_free.back());
    _free.pop_back();
  }
}

}  // namespace zq
