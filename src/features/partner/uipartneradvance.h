// One owned partner with its six slots. One button puts on what can be worn, and advances it once all is.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "partner/uipartneradvanceauto.h"

namespace zq {

class ZQPartnerData;

class uipartneradvance final : public uipartneradvanceauto<uipartneradvance> {
 public:
  void showByPartnerID(int partnerID);
  // What was about to be sent for the last one is dropped.
  void setNewPartnerID(int partnerID);
  // Null unless it is owned and has its row.
  const ZQPartnerData* getPartner() const;
  void refresh();
  // What growth changes.
  void refreshDynamic();
  // Slots count from 1.
  void playEquipEffect(int slot);
  void hideEffect();
  bool canAdvanced() const;

  void onShow() override;
  void onHide() override;

  // The panels beside this dialog and the level-up page follow it.
  std::optional<int> iPartnerid;

 private:
  void onbutton_close(const UIObject&) override;
  void onbutton_advance(const UIObject&) override;
  void onbutton_property(const UIObject&) override;
  void onbutton_right(const UIObject&) override;
  void onbutton_left(const UIObject&) override;
  void onbutton_voice(const UIObject&) override;
  void onButtonEquip(int slot);
  void _doAdvance(bool advancing);
  void drawSlot(const ZQPartnerData& partner, int slot);
  UIObject slotEffect(int slot);

  std::optional<Timer> _doadvanceTimer;
};

}  // namespace zq
