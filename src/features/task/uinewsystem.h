// A newly opened function or skill shows itself and flies to its button.
#pragma once

#include "task/FlyIn.h"
#include "task/uinewsystemauto.h"

namespace zq {

class uinewsystem final : public uinewsystemauto<uinewsystem> {
 public:
  void playFuncOpen(const ZQCsvNovicehelp& step);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _flight.stop(); }

 private:
  void onInit() override { _flight.setEmblem(_group_move); }
  void onbutton_go(const UIObject&) override { _flight.hurry(); }

  // In the look that the step's row gives, or in that of the button.
  void startCsvShow();
  void startSystemFuncShow();
  // Answers the look's icon.
  const UIObject& _showLook(bool skill);

  const ZQCsvNovicehelp* _csv = nullptr;
  FlyIn _flight{*this, "fx_ui_newsystem", "fx_ui_newsystem_xiaoshi"};
};

}  // namespace zq
