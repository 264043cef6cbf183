// The tips that controls show when they are touched, without a line of code in their dialogs.
#pragma once

#include <string>
#include <unordered_map>

#include "common/Singleton.h"

namespace zq {

struct ZQCsvUitip;

class ZQUITipManager final : public Singleton<ZQUITipManager> {
 public:
  void init();
  void onUITouchEvent(const std::string& dialog, const std::string& control);

 private:
  std::unordered_map<std::string, const ZQCsvUitip*> _tips;  // by dialog/control
};

}  // namespace zq
