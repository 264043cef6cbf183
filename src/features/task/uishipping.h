// A league member's shipping: the board of its tasks while it runs, a preview before it has begun.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "task/uishippingauto.h"

namespace zq {

class PrayTaskEntry;

class uishipping final : public uishippingauto<uishipping> {
 public:
  void show(std::optional<int> prayTask);
  void refresh();
  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  void onInit() override;
  void onbutton_start(const UIObject&) override;
  void onbutton_pack(const UIObject&) override;
  void onbutton_packhelp(const UIObject& button) override { onbutton_pack(button); }
  void onbutton_help(const UIObject&) override;
  void onbutton_final(const UIObject&) override;
  void onbutton_ok(const UIObject&) override;

  void refreshMain();
  void refreshNext();
  void onUpdate();
  void onToggle(int index);
  void showSelected();
  static void setGroupItem(const UIObject& cell, const PrayTaskEntry& entry);
  // Empty when the list is shorter.
  PrayTaskEntry selected() const;
  bool canPack() const;
  bool canHelp() const;
  static bool canFinish();

  int _nSelectIndex = 1;  // in the server's list, from 1
  std::optional<int> autojumppraytaskid;
  Timer _updateTimer;
  EventListener _onItemChange{[this](const ZQEvent&) { refreshMain(); }};
};

}  // namespace zq
