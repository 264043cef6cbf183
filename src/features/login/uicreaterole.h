// The first screen of role creation: profession, sex and name. The appearance follows on the second.
#pragma once

#include <optional>
#include <string>

#include "common/Timer.h"
#include "core/Throttle.h"
#include "login/uicreateroleauto.h"

namespace zq {

class uicreaterole final : public uicreateroleauto<uicreaterole> {
 public:
  uicreaterole();
  // The first choice anew.
  void show();
  // Without a name, one is drawn.
  void show(int profession, int sex, std::optional<std::string> manualName,
            std::optional<std::string> autoName);
  int getPro() const { return _iPro; }
  int getSex() const { return _iSex; }

 private:
  void onInit() override;
  void onShow() override;
  void onHide() override;
  void onbutton_randomname(const UIObject&) override;
  void onbutton_create(const UIObject&) override;
  void onbutton_back(const UIObject&) override;
  void oninputfield_name(const UIObject&) override;
  // Only the player's own taps count: the toggles also change when a choice is shown.
  void ontoggle_pro1(const UIObject&) override {}
  void ontoggle_pro2(const UIObject&) override {}
  void ontoggle_pro3(const UIObject&) override {}
  void ontoggle_pro4(const UIObject&) override {}
  void ontoggle_male(const UIObject&) override {}
  void ontoggle_female(const UIObject&) override {}

  void selectPro(int profession);
  void selectSex(int sex, bool forced);
  void refreshPro();
  void refreshActor();
  void update();

  int _iPro, _iSex;
  // At most one of the two: the typed name, or the drawn one.
  std::optional<std::string> _strManuName, _strAutoName;
  bool _maskName = false;
  Throttle _fSelectProTime, _fSelectSexTime;
  bool _hasRefresh = false;
  Timer _updateTimer;
};

}  // namespace zq
