// Idle records by class, the last one put back taken first. Creation has two steps, as for singletons: the
// record is made, then its owner resets it. The pool itself never touches a record.
#pragma once

#include <memory>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class ZQObjectManager final : public Singleton<ZQObjectManager> {
 public:
  template <class T>
  std::unique_ptr<T> popObject() {
    auto& idle = shelf<T>().idle;
    if (idle.empty()) return std::make_unique<T>();
    auto object = std::move(idle.back());
    idle.pop_back();
    return object;
  }

  template <class T>
  void pushObject(std::unique_ptr<T> object) {
    if (object) shelf<T>().idle.push_back(std::move(object));
  }

  // Forgets every idle record.
  void reset() {
    for (auto& shelf : _dicObjects)
      if (shelf) shelf->clear();
  }

 private:
  struct ShelfBase {
    virtual ~ShelfBase() = default;
    virtual void clear() = 0;
  };
  template <class T>
  struct Shelf final : ShelfBase {
    void clear() override { idle.clear(); }
    std::vector<std::unique_ptr<T>> idle;
  };

  static std::size_t nextIndex() {
    static std::size_t next = 0;
    return next++;
  }
  template <class T>
  Shelf<T>& shelf() {
    static const std::size_t index = nextIndex();
    if (index >= _dicObjects.size()) _dicObjects.resize(index + 1);
    if (!_dicObjects[index]) _dicObjects[index] = std::make_unique<Shelf<T>>();
    return static_cast<Shelf<T>&>(*_dicObjects[index]);
  }

  std::vector<std::unique_ptr<ShelfBase>> _dicObjects;
};

}  // namespace zq
