// The hub's page on which partners are fed experience, up to the player's own level.
#pragma once

#include <optional>
#include <vector>

#include "partner/uipartnerlevelupauto.h"
#include "ui/UIManager.h"

namespace zq {

class uipartnerlevelup final : public uipartnerlevelupauto<uipartnerlevelup> {
 public:
  void refresh();
  void refreshItem();
  // Its bar runs to what it has now.
  void refreshPartner(int partnerID);

  void onShow() override;

 private:
  void onbutton_cost1(const UIObject& button) override { onButtonUseExpItem(button); }
  void onbutton_cost2(const UIObject& button) override { onButtonUseExpItem(button); }
  void onbutton_cost3(const UIObject& button) override { onButtonUseExpItem(button); }
  void onButtonUseExpItem(const UIObject& button);
  void onbutton_yellow(const UIObject&) override;
  void onToggleChosen(const UIObject& toggle);

  void sort();
  void fillPartner(const UIObject& item, const ZQPartnerData& partner);
  UIObject itemOf(int partnerID) const;
  // The value is a level, with the share of its bar as the fraction.
  void setProgress(double value, std::int64_t partnerID);
  // Null when there is none, or it has caught up with the player, who is then told.
  const ZQPartnerData* hungryPartner() const;
  static std::int64_t getItemMaxCount();

  std::optional<int> _nChosenPartnerID;
  std::vector<int> _listPartner;
  bool _bRefresh = false;
  AnimeListener _onProgress{this, &uipartnerlevelup::setProgress};
};

}  // namespace zq
