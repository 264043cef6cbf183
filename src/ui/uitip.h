// A title and a text about a control.
#pragma once

#include "ui/uitipauto.h"

namespace zq {

class uitip final : public uitipauto<uitip> {
 public:
  void show(const std::string& title, const std::string& text);
  void onShow() override;

 private:
  std::string _title, _content;
};

}  // namespace zq
