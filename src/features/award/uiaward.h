// The award center: sign-in, online and level awards and offline experience in one window. Only a row of the
// table of screens opens it.
#pragma once

#include "award/OfflineExpView.h"
#include "award/OnlineAwardView.h"
#include "award/uiawardauto.h"
#include "common/Timer.h"

namespace zq {

class uiaward final : public uiawardauto<uiaward> {
 public:
  void refresh();
  void onShow() override;
  void onHide() override;

 private:
  void onInit() override { _online.bind(*this); }
  void select(int type);
  void refreshTabs();
  void refreshPage();
  void refreshOffline();
  void centreLevelAwards();
  void onUpdate();
  void onToggleType(int type);
  void ontoggle_free(const UIObject&) override { _offline.refreshOfflineExpPrice(); }
  void ontoggle_pay(const UIObject&) override { _offline.refreshOfflineExpPrice(); }
  void ontoggle_vip(const UIObject&) override { _offline.refreshOfflineExpPrice(); }
  void onbutton_getexp(const UIObject&) override;

  int _nSelectType = 1;  // of ZQAwardType
  bool _bRefresh = false;
  OnlineAwardView _online;
  OfflineExpView _offline{*this};
  Timer _updateTimer;
};

}  // namespace zq
