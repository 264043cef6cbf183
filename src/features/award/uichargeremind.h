// A reminder from the server of something that can be bought. It stops the player where they are.
#pragma once

#include <optional>

#include "award/uichargeremindauto.h"

namespace zq {

class uichargeremind final : public uichargeremindauto<uichargeremind> {
 public:
  void show(std::optional<int> reminder);
  void onShow() override;

 private:
  void refresh();
  void onbutton_ok(const UIObject&) override;

  int _id = 0;
};

}  // namespace zq
