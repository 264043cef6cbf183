// Shows the effect of each star master level on the role's model. Nothing is chosen for good here.
#pragma once

#include <vector>

#include "equip/uiequipstarnewshowauto.h"

namespace zq {

class uiequipstarnewshow final : public uiequipstarnewshowauto<uiequipstarnewshow> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override;

 private:
  void onToggleChoseEffect(const UIObject& toggle);
  void preview(int level);

  std::vector<UIObject> _listGroupEffect;  // the first is level 1's
};

}  // namespace zq
