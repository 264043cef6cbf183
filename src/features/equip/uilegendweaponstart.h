// The guide's step that opens the legend weapon: its emblem shows, then flies to its button on the main
// screen.
#pragma once

#include "common/Timer.h"
#include "equip/uilegendweaponstartauto.h"

struct ZQCsvNovicehelp;

class uilegendweaponstart final : public uilegendweaponstartauto<uilegendweaponstart> {
 public:
  // The button is the guide's uiobjHelp.
  void playFuncOpen(const ZQCsvNovicehelp& step);

  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void onbutton_go(const UIObject&) override;
  void startMove();
  void onUpdate();
  void onDelayClose();

  const ZQCsvNovicehelp* _csv = nullptr;
  UIObject _buttonObj;
  double _moveposx = 0, _moveposy = 0, _targetPosX = 0, _targetPosY = 0;
  bool _startMoved = false;
  double _clickTime = 0, _endTime = 0;
  Timer _updateTimer;
};
