// The player's proposal: to whom, with which gift, and his vows.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "relation/uiaskformarriageauto.h"

namespace zq {

class uiaskformarriage final : public uiaskformarriageauto<uiaskformarriage> {
 public:
  void show(std::int64_t spouse, const std::string& name);
  void refresh();
  void refreshGift();
  void onShow() override { refresh(); }

 private:
  void onbutton_yes(const UIObject&) override;
  void onbutton_add(const UIObject&) override;
  void onbutton_item(const UIObject&) override {}
  // Of the shop's gifts in the bag, the one that it lists last; 0 for none.
  static int _getCurGift();

  std::optional<std::int64_t> _spouseID;
  std::string _spouseName;
};

}  // namespace zq
