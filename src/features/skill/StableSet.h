// An actor's skills or buffs by id, in the order of arrival. They are replaced from inside their own
// operations, so an entry that is taken out stays untouched while anybody holds the set; after that its
// memory serves a later one, through `reset`.
#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

namespace zq {

template <class T>
class StableSet {
  struct Slot {
    int id = 0;
    bool live = false;
    std::unique_ptr<T> entry;
  };

 public:
  class [[nodiscard]] Hold {
   public:
    explicit Hold(const StableSet& set) : _set(set) { ++_set._holds; }
    ~Hold() { --_set._holds; }
    Hold(const Hold&) = delete;

   private:
    const StableSet& _set;
  };

  // A loop over the set holds it. Entries added meanwhile are not visited, those removed no longer.
  class Iterator {
   public:
    explicit Iterator(const StableSet& set) : _set(set), _hold(set), _end(set._used) { skip(); }
    T& operator*() const { return *_set._slots[_at].entry; }
    void operator++() {
      ++_at;
      skip();
    }
    bool operator==(std::nullptr_t) const { return _at == _end; }

   private:
    void skip() {
      while (_at < _end && !_set._slots[_at].live) ++_at;
    }
    const StableSet& _set;
    Hold _hold;
    std::size_t _at = 0, _end;
  };
  Iterator begin() const { return Iterator(*this); }
  std::nullptr_t end() const { return nullptr; }

  bool empty() const { return _size == 0; }
  int size() const { return _size; }
  T* find(int id) const {
    for (std::size_t i = 0; i < _used; ++i)
      if (_slots[i].id == id && _slots[i].live) return _slots[i].entry.get();
    return nullptr;
  }

  // In place of the entry of that id, if there is one.
  template <class... Args>
  T& add(int id, Args&&... args) {
    remove(find(id));
    closeGaps();
    if (_used == _slots.size()) _slots.push_back({.entry = std::make_unique<T>()});
    Slot& slot = _slots[_used++];
    slot.id = id;
    slot.live = true;
    ++_size;
    slot.entry->reset(std::forward<Args>(args)...);
    return *slot.entry;
  }
  // False when it isn't in the set, or no longer.
  bool remove(const T* entry) {
    Slot* slot = slotOf(entry);
    if (!slot) return false;
    slot->live = false;
    --_size;
    return true;
  }
  void clear() {
    for (Slot& slot : _slots) slot.live = false;
    _size = 0;
  }
  void rekey(const T* entry, int id) {
    if (Slot* slot = slotOf(entry)) slot->id = id;
  }

 private:
  Slot* slotOf(const T* entry) {
    for (std::size_t i = 0; i < _used; ++i)
      if (_slots[i].live && _slots[i].entry.get() == entry) return &_slots[i];
    return nullptr;
  }
  void closeGaps() {
    if (_holds > 0) return;
    std::size_t kept = 0;
    for (std::size_t i = 0; i < _used; ++i)
      if (_slots[i].live) std::swap(_slots[kept++], _slots[i]);
    _used = kept;
  }

  std::vector<Slot> _slots;  // spare ones from `_used` on
  std::size_t _used = 0;
  int _size = 0;
  mutable int _holds = 0;
};

}  // namespace zq
