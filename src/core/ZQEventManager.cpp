#include "core/ZQEventManager.h"

namespace zq {

template class Listener<const ZQEvent&>;
template class ListenerList<const ZQEvent&>;
template class Singleton<ZQEventManager>;

void ZQEventManager::update() {
  // Both lists keep their room, so that a busy frame allocates nothing.
  std::swap(_listCurEvent, _dispatched);
  for (const ZQEvent& event : _dispatched) boardcastEvent(event);
  _dispatched.clear();
}

}  // namespace zq
