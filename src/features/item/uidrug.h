// The two potions that the server gives the role by itself, and below which share of its HP.
#pragma once

#include <array>
#include <optional>

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "item/uidrugauto.h"

namespace zq {

class AutoRestoreItemSetting;

class uidrug final : public uidrugauto<uidrug> {
 public:
  void reset();
  void show() { SetShow(true); }
  // Kept for the next drawing.
  void showSetting(const AutoRestoreItemSetting& setting);
  void setHPCD1(int seconds);
  void setHPCD2(int seconds);
  void refreshItem();

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  // A slot takes the potions of its own iType.
  enum Kind { None, Small, Large };
  struct Slot {
    int item = 0, percent = 0;
  };

  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_closelist(const UIObject&) override { openList(None); }
  void onSlide(Kind kind);
  void pick(int item);

  Slot slot(Kind kind) const { return _restoreSetting ? (*_restoreSetting)[kind - Small] : Slot(); }
  const UIObject& slider(Kind kind) const { return kind == Small ? _slider_drugset1 : _slider_drugset2; }
  const UIObject& cell(Kind kind) const { return kind == Small ? _group_drugitem1 : _group_drugitem2; }
  void showPercent(Kind kind);
  void showSlots();
  void openList(Kind kind);
  void fillList();
  void update();
  void sendSetting();

  // Nothing can be changed before the server has told it: what was sent would overwrite what it keeps.
  std::optional<std::array<Slot, 2>> _restoreSetting;
  Kind _drugType = None;  // whose list is open
  double _fHPCD1 = 0, _fHPCD2 = 0, _fStartCDTime1 = 0, _fStartCDTime2 = 0;
  bool _bChangeSetting = false;
  double _fLastSyncTime = 0;
  Timer _updateTimer;
  EventListener _onItemChange{[this](const ZQEvent&) {
    refreshItem();
    fillList();
  }};
};

}  // namespace zq
