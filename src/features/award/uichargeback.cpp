/*
 * Shows the player's total recharge and that total times a configured factor, redrawn on each
 * TotalRecharge event while the window is open.
 */
#include "award/uichargeback.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "trade/uimallmain.h"
#include "ui/UIManager.h"

namespace zq {

void uichargeback::onInit() {
  // onDestroy removes this listener; until then, refresh ignores events while the window is
  // hidden.
  ZQEventManager::Instance().addEventListener(ZQEventConstants::TotalRecharge, _onTotalRecharge);
}

void uichargeback::refresh() {
  if (!IsShow()) return;
  const int total = ZQActorMain::Instance().getTotalRecharge();
  _text_charge->SetText(gameText("uichargeback_realcharge", total));
  _text_chargeback->SetText(
      gameText("uichargeback_chargeback", total * ZQConfig::Instance().fChargeBackFactor));
}

void uichargeback::onbutton_ok(const UIObject&) {
  uimallmain::Instance().jumpToRecharge(*this);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq
