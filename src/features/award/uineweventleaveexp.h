// The hub's page of the experience gathered offline. It opens on the way that the player took last.
#pragma once

#include "award/OfflineExpView.h"
#include "award/uineweventleaveexpauto.h"

namespace zq {

class uineweventleaveexp final : public uineweventleaveexpauto<uineweventleaveexp> {
 public:
  void refresh();
  void onShow() override;
  bool getIsLock() const override;
  bool getRedpoint(int) const override { return !getIsLock(); }

 private:
  void ontoggle_free(const UIObject&) override { _view.refreshOfflineExpPrice(); }
  void ontoggle_pay(const UIObject&) override { _view.refreshOfflineExpPrice(); }
  void ontoggle_vip(const UIObject&) override { _view.refreshOfflineExpPrice(); }
  void onbutton_getexp(const UIObject&) override;
  void confirm(const OfflineExpOffer& offer);
  void onCallbackGetexp(const OfflineExpOffer& asked);

  OfflineExpView _view{*this};
};

}  // namespace zq
