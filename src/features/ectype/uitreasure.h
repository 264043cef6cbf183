// The banner of a lucky find.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "ectype/uitreasureauto.h"

namespace zq {

class uitreasure final : public uitreasureauto<uitreasure> {
 public:
  enum Kind { Book = 1, Equipment, Hero };

  // A second find takes the first one's place for the rest of its time.
  void show(int kind, std::optional<int> itemId);
  void onShow() override;
  void onHide() override { _delayTimer.stop(); }

 private:
  void refresh();

  int _eType = 0;
  std::optional<int> _iItemId;
  Timer _delayTimer;
};

}  // namespace zq
