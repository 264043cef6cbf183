// Managers and dialogs: created on first use, a plain pointer read after that. One registry owns them all and
// destroys them in reverse order, so that a test starts with a fresh client and leaks show.
#pragma once

#include <concepts>

namespace singletons {
void add(void (*destroy)());
void destroyAll();
}  // namespace singletons

template <class T>
class Singleton {
 public:
  static T& Instance() {
    if (!_instance) [[unlikely]]
      create();
    return *_instance;
  }
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

 protected:
  Singleton() = default;
  ~Singleton() = default;

 private:
  static void create() {
    _instance = new T;
    singletons::add([] {
      delete _instance;
      _instance = nullptr;
    });
    // Published first: reset may call other managers, and they may call back.
    if constexpr (requires { _instance->reset(); }) _instance->reset();
  }
  static inline T* _instance = nullptr;
};
