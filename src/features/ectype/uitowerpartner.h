// Picks the partners that climb the tower. Nothing changes until the choice is confirmed.
#pragma once

#include <functional>
#include <vector>

#include "common/Timer.h"
#include "ectype/uitowerpartnerauto.h"

namespace zq {

class uitowerpartner final : public uitowerpartnerauto<uitowerpartner> {
 public:
  // The callback follows a confirmed team.
  void show(std::function<void()> callback = nullptr);
  void refresh();
  void onShow() override { refresh(); }
  void onHide() override { _redrawTimer.stop(); }

 private:
  void onbutton_teamclose(const UIObject&) override { SetShow(false); }
  void onbutton_teamok(const UIObject&) override;
  void onTogglePuton(const UIObject& toggle, int partner);
  void onButtonPutoff(int partner);
  void refreshTeam();
  void _refreshTeamUI();
  // A handler mustn't rebuild the list that it lies in.
  void redrawSoon();
  void setToggle(const UIObject& toggle, bool on);

  std::function<void()> _funcCallback;
  std::vector<int> _listAllPartner, _listTempTeam;
  bool _settingToggle = false;
  Timer _redrawTimer;
};

}  // namespace zq
