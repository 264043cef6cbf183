// Everybody's part in the fight that has ended.
#pragma once

#include "league/uileaguefightendauto.h"
#include "protocol/war_protocol.h"

namespace zq {

class uileaguefightend final : public uileaguefightendauto<uileaguefightend> {
 public:
  void show(const LeagueFightEndNtfG2C& msg);
  bool IsNeeded() const override { return true; }
  void onShow() override { refresh(); }

 private:
  void refresh();
  void onbutton_ok(const UIObject&) override;

  LeagueFightEndNtfG2C _msg = noRecord;
};

}  // namespace zq
