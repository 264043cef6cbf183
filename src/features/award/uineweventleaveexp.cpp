/*
 * Claims offline experience in a chosen mode. The button passes the view's chosen offer to
 * confirm, which asks the player, and onCallbackGetexp claims once the answer comes and the price
 * still holds.
 */
#include "award/uineweventleaveexp.h"

#include "award/ZQAward.h"
#include "core/ZQGameString.h"
#include "login/ZQUserConfig.h"
#include "ui/ask.h"

namespace zq {

void uineweventleaveexp::onShow() {
  _view.refresh(static_cast<OfflineExpMode>(ZQUserConfig::Instance().getOfflineExp()));
}

void uineweventleaveexp::refresh() {
  if (!IsShow()) return;
  const auto offer = _view.chosen();
  _view.refresh(offer ? offer->mode : OfflineExpMode::Free);
}

bool uineweventleaveexp::getIsLock() const { return !ZQAward::Instance().hasOfflineExp(); }

void uineweventleaveexp::onbutton_getexp(const UIObject&) {
  if (const auto offer = _view.chosen()) confirm(*offer);
}

void uineweventleaveexp::confirm(const OfflineExpOffer& offer) {
  if (!offer.checkAffordable()) return;
  ask(offer.mode == OfflineExpMode::Free ? gameText("uiaward_offlineexp_free_confirm")
                                         : gameText("uiaward_offlineexp_pay_confirm", offer.price),
      [this, offer] { onCallbackGetexp(offer); });
}

// The question may stay open while things change, so lock and price are read again. Asked at 50
// and now at 60, the player is asked anew at 60.
void uineweventleaveexp::onCallbackGetexp(const OfflineExpOffer& asked) {
  if (getIsLock()) return;
  // The request names no price, and the server takes the present one.
  if (const auto offer = OfflineExpOffer::of(asked.mode); offer.price != asked.price) return confirm(offer);
  // onShow reads this mode back.
  ZQUserConfig::Instance().setOfflineExp(static_cast<int>(asked.mode));
  asked.claim();
}

}  // namespace zq
