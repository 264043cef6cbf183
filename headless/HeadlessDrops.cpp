/*
 * Keeps a drop in lying under a handle counted from 1, and erases it after its delay plus its
 * life.
 */
#include "headless/HeadlessDrops.h"

#include "headless/HeadlessHost.h"

namespace zq {

int HeadlessDrops::add(const HostDrop& drop) {
  lying[++_last] = drop;
  HeadlessHost::Instance().later(drop.delay + drop.life, [this, handle = _last] { lying.erase(handle); });
  return _last;
}

int CS_AddDrop(const HostDrop& drop) { return HeadlessDrops::Instance().add(drop); }

}  // namespace zq
