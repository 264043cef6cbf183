// Closes a screen by its id.
#pragma once

#include <optional>

#include "common/Singleton.h"

namespace zq {

class ZQCloseUIAction final : public Singleton<ZQCloseUIAction> {
 public:
  // False when no dialog has the id.
  bool closeUI(int id);
};

}  // namespace zq
