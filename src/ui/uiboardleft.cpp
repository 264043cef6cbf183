/*
 * Stores the text first, since onShow reads it both on opening and on redrawing.
 */
#include "ui/uiboardleft.h"

namespace zq {

void uiboardleft::show(const std::string& text) {
  _text = text;
  showOrRedraw();
}

}  // namespace zq
