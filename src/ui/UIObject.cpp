/*
 * Sends calls on a control that has gone to one shared default HostControl, so callers needn't
 * test for null.
 */
#include "host/Dialogs.h"

namespace zq {

std::shared_ptr<HostControl> UIObject::operator->() const {
  static const auto none = std::make_shared<HostControl>();
  auto control = _control.lock();
  return control ? control : none;
}

}  // namespace zq
