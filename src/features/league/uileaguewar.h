// The map of the war's sections, with the league's advice and the way in.
#pragma once

#include "league/uileaguewarauto.h"
#include "protocol/war_protocol_fwd.h"
#include "ui/Countdown.h"

namespace zq {

class uileaguewar final : public uileaguewarauto<uileaguewar> {
 public:
  void refresh();
  void refreshSectionResult(const LeagueWarFightInfoAckM2C& msg);
  // The advice, and what may be entered. Not while the advice is being chosen.
  void refreshSections();
  void onShow() override;

 private:
  void onbutton_leaderadvice(const UIObject&) override;
  void onbutton_leaderok(const UIObject&) override;
  void onbutton_closeectype(const UIObject&) override { _closePanel(); }
  void onbutton_enter(const UIObject&) override;

  // Its panel opens with the answer.
  void _askFor(int section);
  void _closePanel();
  // Empty for a section that the design lacks.
  UIObject _sectionGroup(int section);
  void _offerSection(int section);
  void _showTime();
  void _onSelect(int section);
  void _setEditing(bool editing);

  bool _bEdit = false;
  int _iCurSelect = 1;  // as the advice
  // In the panel, and the one that it waits for.
  int _iShownSection = 0, _iAskedSection = 0;
  Countdown _timer{*this};
};

}  // namespace zq
