/*
 * Keeps a stack of destroy functions.
 */
#include "common/Singleton.h"

#include <vector>

namespace zq {
namespace singletons {
namespace {
std::vector<void (*)()> owned;
}

void add(void (*destroy)()) { owned.push_back(destroy); }

void destroyAll() {
  while (!owned.empty()) {
    const auto destroy = owned.back();
    // Taken off first: a destructor may create a singleton, whose entry the loop then finds too.
    owned.pop_back();
    destroy();
  }
}
}  // namespace singletons
}  // namespace zq
