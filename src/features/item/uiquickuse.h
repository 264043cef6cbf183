// Offers a gain that can be used at once, or a piece better than the one worn. Some offers accept themselves.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "core/LateTouch.h"
#include "item/uiquickuseauto.h"
#include "ui/Countdown.h"

namespace zq {

class uiquickuse final : public uiquickuseauto<uiquickuse> {
 public:
  // The bag calls it in every frame in which it has an offer.
  void show(const UInt64& guid);
  void refresh(bool sameItem = false);

  void onShow() override { refresh(); }
  void onHide() override { _guid = UInt64::zero; }

 private:
  void onbutton_ok(const UIObject& button) override;
  void onbutton_close(const UIObject&) override { answer(false); }
  void onbutton_item(const UIObject& button) override;
  void answer(bool use);
  void expectTouchFor(int kind);
  bool needsComparison() const;
  void showCaption(std::optional<double> secondsLeft);

  UInt64 _guid;
  int _shownCount = 0;
  // Item ids: of the offer, and of the kind that takes the next touch without a wait, 0 for none.
  int _kind = 0, _touchedKind = 0;
  LateTouch _lateTouch;
  Countdown _timer{*this};
};

}  // namespace zq
