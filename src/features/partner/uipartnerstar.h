// The star-up panel beside the advance dialog, whose partner it shows.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "partner/uipartnerstarauto.h"

namespace zq {

class ZQPartnerData;

class uipartnerstar final : public uipartnerstarauto<uipartnerstar> {
 public:
  void refresh();
  void refreshStone();
  // A star-up whose effect is still playing is never sent.
  void cancel() { _addstarTimer.reset(); }

  void onShow() override;
  void onHide() override { cancel(); }

 private:
  void onbutton_star(const UIObject&) override;
  void onbutton_source(const UIObject& button) override;
  void ontoggle_auto(const UIObject&) override { refreshStone(); }
  void _doAddstar(int partnerID, int star);
  void playEffect(const ZQPartnerData& partner);
  static void hideEffect(const UIObject& item);
  std::int64_t availableSouls(const ZQPartnerData& partner) const;

  std::optional<Timer> _addstarTimer;
};

}  // namespace zq
