// A callback with an identity. It is a member of its owner, stands in a list once however often it is added,
// and leaves every list when it is removed or destroyed. Lists allow adding and removing while they call.
#pragma once

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

namespace zq {

template <class... Args>
class ListenerList;

template <class... Args>
class Listener {
 public:
  explicit Listener(std::function<void(Args...)> call) : _call(std::move(call)) {}
  template <class Owner>
  Listener(Owner* owner, void (Owner::*operation)(Args...))
      : _call([owner, operation](Args... args) { (owner->*operation)(args...); }) {}
  Listener(const Listener&) = delete;
  Listener& operator=(const Listener&) = delete;
  ~Listener() { remove(); }

  void remove() {
    while (!_lists.empty()) _lists.back()->remove(*this);
  }

 private:
  friend class ListenerList<Args...>;
  std::function<void(Args...)> _call;
  std::vector<ListenerList<Args...>*> _lists;
};

template <class... Args>
class ListenerList {
 public:
  ListenerList() = default;
  ListenerList(const ListenerList&) = delete;
  ListenerList& operator=(const ListenerList&) = delete;
  ~ListenerList() {
    for (auto* listener : _listeners)
      if (listener) std::erase(listener->_lists, this);
  }

  // A listener that is in the list already moves to its end.
  void add(Listener<Args...>& listener) {
    remove(listener);
    _listeners.push_back(&listener);
    listener._lists.push_back(this);
  }

  void remove(Listener<Args...>& listener) {
    const auto at = std::find(_listeners.begin(), _listeners.end(), &listener);
    if (at == _listeners.end()) return;
    if (_calling > 0) {
      *at = nullptr;
      _gaps = true;
    } else {
      _listeners.erase(at);
    }
    std::erase(listener._lists, this);
  }

  // Those added during the call wait for the next one.
  void call(Args... args) {
    ++_calling;
    const std::size_t count = _listeners.size();
    for (std::size_t i = 0; i < count; ++i)
      if (_listeners[i]) _listeners[i]->_call(args...);
    if (--_calling == 0 && std::exchange(_gaps, false)) std::erase(_listeners, nullptr);
  }

  bool empty() const { return _listeners.empty(); }

 private:
  std::vector<Listener<Args...>*> _listeners;
  int _calling = 0;
  bool _gaps = false;
};

}  // namespace zq
