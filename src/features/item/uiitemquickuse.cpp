/*
 * Answers the close button with a log line, nothing else.
 */
#include "item/uiitemquickuse.h"

#include "common/Log.h"

namespace zq {

void uiitemquickuse::onbutton_close(const UIObject&) {
  print("uiitemquickuse.onbutton_close(uiobj), no custom function override!");
}

}  // namespace zq
