// Ends a hug that the player's own role takes part in.
#pragma once

#include "actor/uihugauto.h"

namespace zq {

class uihug final : public uihugauto<uihug> {
 public:
  void show() { showOrRedraw(); }
  void refresh();

  void onShow() override { refresh(); }

 private:
  void onbutton_stopme(const UIObject&) override;
  void onbutton_stopother(const UIObject&) override;
};

}  // namespace zq
