// A date that is matched: the way to its area, or, when both stand there, its beginning.
#pragma once

#include "activity/uiblinddateauto.h"

namespace zq {

class uiblinddate final : public uiblinddateauto<uiblinddate> {
 public:
  // Opens only when it has one of the two to offer.
  void show();
  void onShow() override;
  void onHide() override;

 private:
  void onbutton_go(const UIObject&) override;
  void onbutton_compose(const UIObject&) override;
};

}  // namespace zq
