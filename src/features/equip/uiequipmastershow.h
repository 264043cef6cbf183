// Announces a master level that was just reached, with the bonus before and after.
#pragma once

#include <vector>

#include "equip/MasterLevel.h"
#include "equip/uiequipmastershowauto.h"

namespace zq {

class uiequipmastershow final : public uiequipmastershowauto<uiequipmastershow> {
 public:
  using ShowType = MasterKind;

  void show(ShowType type) { show(std::vector{type}); }
  // One after the other, as the player closes them. Those that wait already come last.
  void show(const std::vector<ShowType>& types);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override;

  ShowType _type = ShowType::Strengthen;
  std::vector<ShowType> _next;
};

}  // namespace zq
