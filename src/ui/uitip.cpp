/*
 * Keeps a title and a text and puts them on their labels in onShow, so both are stored before
 * showOrRedraw.
 */
#include "ui/uitip.h"

namespace zq {

void uitip::show(const std::string& title, const std::string& text) {
  _title = title;
  _content = text;
  showOrRedraw();
}

void uitip::onShow() {
  _text_title->SetText(_title);
  _text_info->SetText(_content);
}

}  // namespace zq
