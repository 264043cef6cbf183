// All attributes of the advance dialog's partner. It takes the star panel's place.
#pragma once

#include "partner/uipartnerattrauto.h"

namespace zq {

class uipartnerattr final : public uipartnerattrauto<uipartnerattr> {
 public:
  void refresh();

  void onShow() override;
  void onHide() override;

 private:
  void onbutton_close(const UIObject&) override;
};

}  // namespace zq
