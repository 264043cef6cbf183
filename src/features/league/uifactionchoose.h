// Joining one of the two factions. A first tap picks one, a second asks to confirm it.
#pragma once

#include <optional>

#include "league/uifactionchooseauto.h"

namespace zq {

class uifactionchoose final : public uifactionchooseauto<uifactionchoose> {
 public:
  void show(std::optional<int> faction = std::nullopt);
  void refresh();
  void onConfirmCallback(int answer, int faction);

  void onShow() override { refresh(); }
  void onHide() override { _nChosenFactionID.reset(); }

 private:
  void onInit() override;
  void pick(int faction);
  void confirm(const std::string& question, int faction);
  void onfaction2click();
  void onfaction3click();
  void onbutton_choose(const UIObject&) override;
  void onbutton_random(const UIObject&) override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void ontoggle_faction2(const UIObject&) override {}
  void ontoggle_faction3(const UIObject&) override {}

  std::optional<int> _nChosenFactionID;  // EFactionID
};

}  // namespace zq
