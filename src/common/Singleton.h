// Managers and dialogs: created on first use, a plain pointer read after that. One registry owns them all and
// destroys them in reverse order, so that a test starts with a fresh client and leaks show.
//
// Every file that asks for an instance compiles the making and destroying of all its members. A class that
// many files use spares them that with `extern template class Singleton<X>;`, and instantiates it in its own
// file.
#pragma once

#include <concepts>
#include <new>

namespace zq {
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
  // Makes it anew in its place: it forgets everything, and what points to it stays valid.
  static void renew();
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

 protected:
  Singleton() = default;
  ~Singleton() = default;

 private:
  static void create();
  static inline T* _instance = nullptr;
};

template <class T>
void Singleton<T>::create() {
  _instance = new T;
  singletons::add([] {
    delete _instance;
    _instance = nullptr;
  });
  // Published first: reset may call other managers, and they may call back.
  if constexpr (requires { _instance->reset(); }) _instance->reset();
}

template <class T>
void Singleton<T>::renew() {
  if (!_instance) return;
  _instance->~T();
  new (_instance) T;
  if constexpr (requires { _instance->reset(); }) _instance->reset();
}

}  // namespace zq
