// The title screen: the role's title beside the next with what that takes, and a panel for the weapon effect.
#pragma once

#include "core/ZQEventManager.h"
#include "fashion/uihonorarytitleauto.h"

namespace zq {

class TitleLevel;

class uihonorarytitle final : public uihonorarytitleauto<uihonorarytitle> {
 public:
  // Does nothing while it is hidden.
  void refresh();

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _listener.remove(); }

 private:
  enum class View { Model, Attributes };

  void onInit() override { ZQEventManager::Instance().addListener(_listener); }
  void onEvent(const ZQEvent& event);
  void resetBrowsing();
  void refreshLevels(const TitleLevel& current, const TitleLevel& next);
  void refreshNeeds(const TitleLevel& next);
  void refreshNeededItem(const TitleLevel& next);
  void refreshWeapon();
  void refreshWeaponView();
  void refreshWeaponLines(const TitleLevel& shown);
  void browse(int levels);

  void onbutton_titlelevelup(const UIObject&) override;
  void onbutton_effectlevelup(const UIObject&) override;
  void onbutton_attr(const UIObject&) override;
  void onbutton_next(const UIObject&) override { browse(1); }
  void onbutton_last(const UIObject&) override { browse(-1); }

  std::optional<double> _fReqLevelupTitleTime;
  std::optional<int> _iConfigMinWeaponHonorID;
  View _iShowWeaponType = View::Model;
  // The levels of the weapon effect that can be browsed, and the one shown; all 0 while there is none.
  int _iMinWeaponHonorID = 0, _iMaxWeaponHonorID = 0, _iShowWeaponHonorID = 0;
  EventListener _listener{[this](const ZQEvent& event) { onEvent(event); }};
};

}  // namespace zq
