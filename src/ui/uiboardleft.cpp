#include "ui/uiboardleft.h"

void uiboardleft::show(const std::string& text) {
  _text = text;
  showOrRedraw();
}
