#include "item/uiitemquickuse.h"

#include "common/Log.h"

void uiitemquickuse::onbutton_close(const UIObject&) {
  print("uiitemquickuse.onbutton_close(uiobj), no custom function override!");
}
