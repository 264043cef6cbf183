// Items of a list that come and go many times a second, such as what follows an actor on the screen. Those
// given back are hidden and used again.
#pragma once

#include <string>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

class ListItemPool {
 public:
  // Makes `ready` items ahead. `kind` is the template of a list that has several.
  void init(const UIObject& list, std::size_t ready, const std::string& kind = {});
  UIObject take();
  void giveBack(const UIObject& item);
  // Removes free items, as long as there are more than `free`.
  void trim(std::size_t free);
  std::size_t getUsed() const { return _used; }

 private:
  UIObject make();

  UIObject _list;
  std::string _kind;
  std::vector<UIObject> _free;
  std::size_t _used = 0;
};

}  // namespace zq
