// A text of the server at the left edge, until it is taken back.
#pragma once

#include <string>

#include "ui/uiboardleftauto.h"

namespace zq {

class uiboardleft final : public uiboardleftauto<uiboardleft> {
 public:
  void show(const std::string& text);
  void onShow() override { _text_notification->SetText(_text); }

 private:
  std::string _text;
};

}  // namespace zq
